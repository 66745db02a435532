#pragma once

#include "kit/drawing/texture.h"
#include "kit/tree/control.h"

#include <string>

namespace ui {

/// The room of a shop with its shelves. It covers the window; what stands in it belongs to the
/// sheet of 1280 × 720 in its middle.
class ShopRoom : public kit::Fluent<ShopRoom> {
public:
    /// Without a picture there is a plain wall.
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

    const Look& look_;
    kit::Texture painted_;
};

} // namespace ui
