#pragma once

#include "kit/kit.h"
#include "run/rewards/chest_opening.h"

#include <vector>

namespace ui {

class ChestAura;

/// After a won battle its chests stand on a board and open one after the other: what a chest held
/// rises above its lid and is explained below, or in a list when there are many. Ends a moment
/// after the last one, or by a press, which first opens those that are left.
class LootChestFx : public kit::Control {
public:
    kit::Signal<> finished; // once

    /// With a picture of the place where the battle was.
    explicit LootChestFx(std::vector<run::ChestContent> contents, kit::Texture place = {})
        : contents_(std::move(contents)), place_(std::move(place))
    {
    }

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    struct Chest {
        kit::Picture* picture = nullptr;
        ChestAura* aura = nullptr;
        kit::Control* popup = nullptr;
        kit::Control* line = nullptr; // below the board, where there is more to say
    };
    /// Where a chest stands, and how wide it is.
    struct Spot {
        kit::Vec2 foot;
        float width;
    };

    bool has_list() const;
    Spot spot(size_t index) const;
    void add_boards();
    void add_list();
    void add_aura(size_t index);
    void add_chest(size_t index);
    kit::Control& add_popup(const run::ChestContent& content, const Spot& spot);
    kit::Control& add_line(const run::ChestContent& content, const Spot& spot);
    kit::Task<> run();
    void open_next(bool animated);
    void close();

    std::vector<run::ChestContent> contents_;
    kit::Texture place_;
    kit::Sheet* sheet_ = nullptr;
    std::vector<Chest> chests_;
    kit::Column* list_ = nullptr;
    size_t opened_ = 0;
    bool closed_ = false;
};

} // namespace ui
