#pragma once

#include "kit/kit.h"
#include "run/rules/run_core.h"
#include "ui/reward/special_pack_open_view.h"

namespace ui {

/// Relics or marks side by side, of which the player takes one. First they fly out of their pack,
/// or each out of a chest.
class ItemChoiceView : public kit::Control {
public:
    explicit ItemChoiceView(const run::RunCore& run) : run_(run)
    {
        fill().pointer(kit::Pointer::TAKE);
    }

    /// Answers `RelicChoice` and `MarkChoice`.
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    struct Card {
        kit::Control* panel = nullptr;
        kit::Control* content = nullptr;
        kit::Control* icon = nullptr;
    };
    Card add_card(kit::Row& row, const PackItem& item, const std::string& button,
                  const run::Pick& pick);
    kit::Task<> bring_out(std::string pack_id, std::vector<PackItem> items);

    const run::RunCore& run_;
    kit::Signal<run::Answer> answered_;
    kit::Button* decline_ = nullptr;
    std::vector<Card> cards_;
    kit::Control* outlines_ = nullptr; // of the cards, while there are none
};

} // namespace ui
