#pragma once

#include "battle/data/ids.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"
#include "run/rules/prize.h"

namespace ui {

/// The picture of a prize: an icon this wide, a small card, or a coin.
kit::Control& add_prize_picture(kit::Control& place, const run::Prize& prize, float icon,
                                kit::Vec2 card);

/// Something to win, large enough to read what it does.
class PrizeTile : public kit::Fluent<PrizeTile, kit::Panel> {
public:
    enum class Form : uint8_t {
        USUAL,
        NARROW, // with smaller letters
        SLIM,   // the same, where no cards are among them; has its size already
        TALL,   // the picture decides; as large as `TALL_SIZE`
    };
    static constexpr kit::Vec2 TALL_SIZE{236, 452};

    explicit PrizeTile(Form form = Form::USUAL) : form_(form) {}

    /// `caption` stands above the picture; empty: the rarity.
    void show_prize(const run::Prize& prize, const std::string& caption = {});
    enum class State : uint8_t { OPEN, CHOSEN, PASSED_OVER };
    void state(State state);
    /// Whether there was no room for all that it does.
    bool text_cut() const { return text_ && text_->layout().cut(); }

private:
    void fill_usual(const run::Prize& prize, const std::string& caption);
    void fill_tall(const run::Prize& prize);

    class Halo;

    kit::Label* text_ = nullptr;
    kit::Label* name_ = nullptr; // of a tall one
    Halo* halo_ = nullptr;       // behind its picture
    Form form_;
    battle::Rarity rarity_ = battle::Rarity::BRONZE;
};

} // namespace ui
