#pragma once

#include "kit/kit.h"
#include "profile/sortie_plan.h"
#include "ui/look/page_view.h"

#include <map>

namespace ui {

class CharacterArt;
class SortieGround;

/// The last screen before a run: who climbs, with which deck, special move and charms, how hard and
/// under which contracts. Each choice goes into the profile at once.
class CharacterSelectView : public PageView {
public:
    kit::Signal<std::string> confirmed; // character id; all else stands in the profile

    /// The profile stays as long as the screen.
    CharacterSelectView(std::shared_ptr<const profile::ProfileData> data,
                        profile::PlayerProfile& profile)
        : data_(std::move(data)), profile_(profile)
    {
    }

    void select_character(const std::string& character_id);
    const std::string& selected_id() const { return selected_id_; }

protected:
    void build() override;

private:
    profile::SortiePlan plan() const { return {*data_, profile_, selected_id_}; }
    void add_actions(kit::Column& page);
    void add_roster(kit::Column& page);
    void add_tools(kit::Row& row);

    void refresh();
    void show_detail();
    void add_head();
    void add_stats();
    void add_deck_button();
    void add_charms();
    void add_charm_slot(kit::Row& row, int slot, bool hinted);

    void open_deck();
    void open_contracts();
    void open_picker(int slot);
    void open_inventory();
    void grant_debug_charms(int count);
    void confirm();

    std::shared_ptr<const profile::ProfileData> data_;
    profile::PlayerProfile& profile_;
    std::string selected_id_;

    std::map<std::string, kit::Button*> tiles_;
    std::string contract_read_; // the one told about last
    bool pool_open_ = false;    // the cards that may join a deck
    SortieGround* ground_ = nullptr;
    CharacterArt* art_ = nullptr;
    kit::Column* detail_ = nullptr;
    kit::Button* contracts_ = nullptr;
    kit::Label* danger_ = nullptr;
    kit::Label* hint_ = nullptr;
    kit::Panel* hint_ground_ = nullptr;
    kit::Button* sortie_ = nullptr;
    kit::Button* inventory_ = nullptr;
};

} // namespace ui
