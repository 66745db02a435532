#pragma once

#include "battle/data/battle_data.h"
#include "kit/kit.h"
#include "kit/tree/pace.h"
#include "run/data/pack_config.h"

namespace ui {

/// A relic, or a mark as it is printed on cards.
struct PackItem {
    const battle::RelicDef* relic = nullptr;
    battle::MarkId mark = battle::MarkId::NONE;

    battle::Rarity rarity() const;
};

/// A pack of relics or marks bursts; its items fly out over the top of the screen and fall down one
/// by one onto their places. A press hurries it, the next one skips it.
class SpecialPackOpenView : public kit::Control {
public:
    kit::Signal<> flown_out; // above the screen, before they come down
    kit::Signal<int> landed; // in order
    kit::Signal<> finished;  // all lie there; it goes by itself

    /// `targets` are points of the canvas.
    SpecialPackOpenView(run::PackInfo pack, std::vector<PackItem> items,
                        std::vector<kit::Vec2> targets, float land_size);

protected:
    static constexpr float TILE = 96; // side of a flying item

    void build() override;
    void on_input(kit::InputEvent& event) override;

    /// Ends when all items are above the screen.
    virtual kit::Task<> bring_out();
    kit::Control& add_tile(const PackItem& item);
    void play(const char* sound) const;

    run::PackInfo pack_;
    std::vector<PackItem> items_;
    kit::Pace pace_;
    std::vector<kit::Control*> tiles_; // of the items; not to be seen yet

private:
    kit::Task<> run();
    kit::Task<> burst(kit::Vec2 mouth);
    void draw_streak(kit::Vec2 from, kit::Vec2 to, double delay);
    kit::Task<> fall(size_t item);

    std::vector<kit::Vec2> targets_;
    float land_size_;
};

/// The same with a chest for each item: they drop down in a row, and one after the other opens.
class RelicChestOpenView : public SpecialPackOpenView {
public:
    RelicChestOpenView(std::vector<PackItem> items, std::vector<kit::Vec2> targets,
                       float land_size);

protected:
    kit::Task<> bring_out() override;

private:
    void drop(size_t chest);
    kit::Task<> open(size_t chest);

    std::vector<kit::Picture*> chests_;
};

} // namespace ui
