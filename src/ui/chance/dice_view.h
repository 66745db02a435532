#pragma once

#include "kit/kit.h"

#include <string>
#include <vector>

namespace ui {

class DiceDie;

/// Shows what each face of a die would bring, then rolls it onto a tray, to the face that it was
/// told.
class DiceView : public kit::Control {
public:
    enum class Kind { JACKPOT, GOOD, BAD };
    struct Outcome {
        Kind kind = Kind::GOOD;
        std::string label{};
    };
    struct Roll {
        std::vector<Outcome> outcomes{}; // by face; unless there are six, only the result shows
        int face = 1;
        std::string title{}, subtitle{}; // empty: the usual ones
        bool by_itself = false;          // rolls and closes without a button
        kit::Texture place{};            // behind all of it; empty: dusk
    };

    explicit DiceView(Roll roll) : roll_(std::move(roll)) {}

    /// Until the player has seen, or taken, the result. The caller frees the view.
    kit::Task<> play();

protected:
    void on_early_input(kit::InputEvent& event) override;

private:
    bool has_table() const { return roll_.outcomes.size() == 6; }
    void lay_out();
    void add_ground();
    kit::Panel& add_tile(kit::Control& page, int face);
    void show_result();

    Roll roll_;
    std::vector<kit::Panel*> tiles_;
    DiceDie* die_ = nullptr;
    kit::Label* result_ = nullptr;
    kit::Button* button_ = nullptr;
    bool holding_ = false;
    kit::Signal<> hold_ended_;
};

} // namespace ui
