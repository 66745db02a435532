#pragma once

#include "kit/control.h"
#include "kit/texture.h"

#include <string>

namespace ui {

/// The room of a shop: planks, awning, shelves and a window onto the night. It covers the window;
/// what stands in it belongs to the stage of 1280 × 720 in its middle.
class ShopRoom : public kit::Fluent<ShopRoom> {
public:
    /// `painted` replaces walls and window when there is such a picture.
    ShopRoom(const std::string& type, kit::Texture painted);

    /// The board in front of the keeper.
    class Counter : public kit::Fluent<Counter> {
    public:
        explicit Counter(const std::string& type);

    protected:
        void draw(kit::Painter& painter) override;

    private:
        kit::Color wood_;
    };

protected:
    void draw(kit::Painter& painter) override;

private:
    struct Look;
    static const Look& look_of(const std::string& type);
    void draw_wall(kit::Painter& painter, const kit::Rect& all) const;
    void draw_window(kit::Painter& painter) const;
    void draw_awning(kit::Painter& painter, const kit::Rect& all) const;
    void draw_things(kit::Painter& painter) const;

    const Look& look_;
    kit::Texture painted_;
};

} // namespace ui
