/*
 * Declares the printer page, whose printed_ carries a print from payment to tray and popup.
 * select_character and set_count make the choices, start_print turns them into cards at once, and
 * the tasks only play the reveal. Input handlers talk to the running print through skipping_, and
 * busy_ tells them that there is one. The widget pointers do not own anything: build fills them in
 * and the control tree keeps the widgets, so build has to run before methods that touch them.
 */
#pragma once

#include "kit/kit.h"
#include "profile/profile_data.h"
#include "ui/look/page_view.h"

#include <map>

namespace ui {

class CardDetailPopup;
class DeckTile;

/// The card printer of the island's shop: shop money in, cards of one character out. Everything is
/// the player's before the first card flies.
class CardPrinterView : public PageView {
public:
    /// The profile stays as long as the screen.
    CardPrinterView(std::shared_ptr<const profile::ProfileData> data,
                    profile::PlayerProfile& profile);

    void select_character(const std::string& character_id);
    void set_count(int count);
    void start_print();
    /// Shows all cards at once.
    void skip() { skipping_ = true; }

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;
    void leave() override;

private:
    // One card of the current print. The tile belongs to the tray, is null until the tray is laid
    // out and is gone with the next print.
    struct Printed {
        const battle::CardDef* card = nullptr;
        bool premium = false;
        // The first plain copy the player has got; not set for premium ones.
        bool is_new = false;
        DeckTile* tile = nullptr;

        battle::Rarity fanfare() const; // BRONZE: none
    };

    void add_controls(kit::Row& body);
    void add_count_buttons(kit::Column& column);
    void add_machine(kit::Row& body);
    void show_rates();
    void refresh();
    int affordable() const;

    kit::Task<> print_out();
    kit::Task<> wait_or_skip(double seconds);
    kit::Task<> fly(kit::Weak<DeckTile> target, bool premium, double seconds);
    kit::Task<> celebrate(Printed special, double flight, double hold_scale);
    void lay_out_tray(kit::Vec2 room);
    void add_tile(Printed& printed, int index);
    void finish();
    void lamp(const char* text, const kit::Color& color);
    std::string summary(size_t shown) const;
    void show_detail(int index);

    // Declared before collection_, which the constructor takes from it.
    std::shared_ptr<const profile::ProfileData> data_;
    const collection::CardCollection& collection_;
    profile::PlayerProfile& profile_;
    base::Random random_;
    std::string character_id_;
    // Changes together with character_id_.
    collection::CardPool pool_;
    int count_ = 1;
    std::vector<Printed> printed_;
    bool busy_ = false; // cards are coming
    bool skipping_ = false;
    kit::Routine printing_;

    std::map<std::string, kit::Button*> characters_;
    kit::ButtonGroup character_group_;
    kit::Label* money_ = nullptr;
    kit::Column* rates_ = nullptr;
    kit::Label* count_label_ = nullptr;
    kit::Label* price_ = nullptr;
    kit::Button* print_ = nullptr;
    kit::Label* message_ = nullptr;
    kit::Label* lamp_ = nullptr;
    kit::Control* slot_ = nullptr;
    kit::Button* skip_ = nullptr;
    kit::Label* summary_ = nullptr;
    kit::Picture* idle_ = nullptr;
    kit::ScrollArea* scroll_ = nullptr;
    kit::Control* above_tray_ = nullptr;
    kit::Flow* tray_ = nullptr;
    // Shared by the tiles of a print and their flying copies.
    kit::Vec2 tile_size_{};
    kit::Button* back_ = nullptr;
    kit::ScrollArea* text_scroll_ = nullptr;
    kit::Label* text_ = nullptr;
    kit::Control* effects_ = nullptr;
    CardDetailPopup* detail_ = nullptr;
};

} // namespace ui
