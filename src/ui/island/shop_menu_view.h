#pragma once

#include "kit/kit.h"
#include "profile/profile_data.h"
#include "ui/look/page_view.h"

namespace ui {

class SpeechBubble;

/// The island's shop between runs, seen from outside: a printer for cards, a machine for charms,
/// and its keeper, a small fairy who says what she thinks.
class ShopMenuView : public PageView {
public:
    kit::Signal<> printer_pressed;
    kit::Signal<> gacha_pressed;
    kit::Signal<> cards_pressed;
    kit::Signal<> charms_pressed;

    /// The profile stays as long as the screen.
    ShopMenuView(std::shared_ptr<const profile::ProfileData> data, profile::PlayerProfile& profile)
        : data_(std::move(data)), profile_(profile)
    {
    }

    /// After something was sold, say.
    void refresh();

protected:
    void build() override;

private:
    void add_machine(kit::Control& sheet, const char* picture, const char* caption,
                     const char* tooltip, const kit::Rect& place, kit::Signal<>& signal);
    void add_keeper(kit::Control& sheet);
    void add_makers_button(kit::Control& sheet);
    void press_keeper();
    void talk();
    std::vector<const char*> lines() const;

    std::shared_ptr<const profile::ProfileData> data_;
    profile::PlayerProfile& profile_;
    kit::Label* money_ = nullptr;
    kit::Label* cards_ = nullptr;
    kit::Label* charms_ = nullptr;
    SpeechBubble* bubble_ = nullptr;
    const char* line_ = nullptr;
    int said_ = 0; // a line that was answered keeps the next one from coming early
};

} // namespace ui
