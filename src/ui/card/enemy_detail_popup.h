#pragma once

#include "kit/kit.h"
#include "run/map/enemy_codex.h"
#include "ui/card/card_detail_popup.h"

namespace ui {

/// All there is to know about an enemy, beside the monsters that it brings, as strong as they are
/// where it stands. Arrows lead through the list; a monster's card opens large.
class EnemyDetailPopup : public kit::Fluent<EnemyDetailPopup, LeafingOverlay> {
public:
    using Entry = run::EnemyCodex::Entry;

    EnemyDetailPopup();

    void open(std::vector<Entry> entries, int at);
    int entry_count() const override { return int(entries_.size()); }
    void show_index(int at) override; // the nearest one, for a place outside the list
    void show_card(int at);           // the monster at that place in order of arrival

private:
    void add_spawn(const Entry& entry, const battle::SpawnRecord& spawn);

    std::vector<Entry> entries_;
    std::vector<CardEntry> spawn_cards_;

    kit::Picture* face_ = nullptr;
    kit::Label* title_ = nullptr;
    kit::Label* position_ = nullptr;
    kit::ScrollArea* text_scroll_ = nullptr;
    kit::RichText* text_ = nullptr;
    kit::ScrollArea* spawn_scroll_ = nullptr;
    kit::Flow* spawns_ = nullptr;
    kit::Label* hint_ = nullptr;
    CardDetailPopup& cards_;
};

} // namespace ui
