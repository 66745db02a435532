#pragma once

#include "battle/battle_data.h"
#include "kit/kit.h"
#include "kit/pace.h"
#include "run/pack_info.h"

namespace ui {

/// A relic, or a mark as it is printed on cards.
struct PackItem {
    const battle::RelicDef* relic = nullptr;
    battle::MarkId mark = battle::MarkId::NONE;

    battle::Rarity rarity() const;
};

/// A pack of relics or marks bursts; its items fly out over the top of the screen and fall down one
/// by one onto their places. A press hurries it.
class SpecialPackOpenView : public kit::Control {
public:
    kit::Signal<int> landed; // in order
    kit::Signal<> finished;  // once; the owner frees it

    /// `targets` are points of the canvas.
    SpecialPackOpenView(run::PackInfo pack, std::vector<PackItem> items,
                        std::vector<kit::Vec2> targets, float land_size);

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    kit::Task<> run();
    kit::Task<> burst(kit::Vec2 mouth);
    kit::Control& add_tile(const PackItem& item);
    kit::Task<> fall(size_t item);
    void play(const char* sound) const;

    run::PackInfo pack_;
    std::vector<PackItem> items_;
    std::vector<kit::Vec2> targets_;
    float land_size_;
    kit::Pace pace_;
    kit::Control* body_ = nullptr;
    std::vector<kit::Control*> tiles_;
};

} // namespace ui
