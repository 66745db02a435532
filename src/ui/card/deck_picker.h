#pragma once

#include "kit/kit.h"
#include "run/rules/run_core.h"

#include <map>

namespace ui {

class CardDetailPopup;

/// The whole deck, of which some cards may be taken. It tells beforehand what becomes of a card and
/// what that costs; a right click or a long press shows any card large.
class DeckPicker : public kit::Control {
public:
    explicit DeckPicker(const run::RunCore& run) : run_(run) {}
    /// Answers a `DeckPick`. The caller frees the picker.
    kit::Task<run::Answer> ask(const run::Moment& moment);

protected:
    void on_late_input(kit::InputEvent& event) override;

private:
    class Tile;

    void lay_out();
    kit::Task<> scroll_to(kit::ScrollArea& cards, const Tile& tile);
    void toggle(int place);
    void refresh(int pressed);
    void zoom(int place);
    const run::Option* option(int place) const;
    int most() const; // that can be taken
    std::string card_name(int place) const;
    std::string explanation(const run::Option& option) const;

    const run::RunCore& run_;
    run::Moment moment_;
    std::vector<int> picks_; // in the order of the presses
    std::map<int, Tile*> tiles_;
    kit::Label* note_ = nullptr;
    kit::Label* count_ = nullptr;
    kit::Label* money_ = nullptr;
    kit::Button* confirm_ = nullptr;
    CardDetailPopup* detail_ = nullptr;
    kit::Signal<run::Answer> answered_;
};

} // namespace ui
