#pragma once

#include "battle/data/character.h"
#include "kit/tree/control.h"

namespace ui {

/// The special moves of a character on a small drum: the chosen one in front, the others peek out
/// behind it. A click turns it one plate on.
class SpecialReel : public kit::Fluent<SpecialReel> {
public:
    static constexpr kit::Vec2 PLATE_SIZE{352, 60};

    kit::Signal<std::string> changed; // id; before the drum has turned

    SpecialReel(const battle::Character& character, const std::string& selected_id);

    std::string selected_id() const;
    void spin();

protected:
    void on_frame(double seconds) override;
    void on_input(kit::InputEvent& event) override;

private:
    void add_plate(const battle::SpecialMove& move);
    void tell();
    void lay_out();

    std::vector<std::string> ids_, texts_;
    std::vector<kit::Control*> plates_;
    int target_ = 0;    // plates turned; grows without end
    double offset_ = 0; // on the way there
    double from_ = 0;   // where the present turn began
    double turned_ = 1; // share of its time
};

} // namespace ui
