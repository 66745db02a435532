#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/event_places.h"
#include "ui/battle/moves/character_cut_in.h"

namespace ui {

class CutScene;
class EvolveCaption;
class ShowcaseCard;
class TurningCard;

/// A unit evolves: its card turns over in the air and comes down as something greater.
class EvolveAnimator {
public:
    explicit EvolveAnimator(BattleRoom& room) : room_(room), places_(room) {}

    /// For the player's own great steps, when the card has an ability for them.
    void change_music(const battle::event::Evolved& event) const;
    kit::Task<> evolve(battle::event::Evolved event);
    kit::Task<> ability(battle::event::EvolveAbility event);

private:
    struct Cast; // who evolves into what

    Cast cast(const battle::event::Evolved& event, SlotView& slot) const;
    CutScene& open_scene(float haste = 1);
    void close_scene();
    kit::Task<> perform(Cast cast);
    /// The character, the title and the great card, for the player's own.
    void present(const Cast& cast);
    kit::Task<> show_card(ShowcaseCard& card, bool stays);
    kit::Task<> presentation_over();
    std::vector<std::string> coming_abilities(battle::UnitId unit) const;
    kit::Task<> make_room(Cast cast, TurningCard& card);
    void land(const Cast& cast);
    kit::Task<> strike(SlotView* slot, const battle::CardDef* card);
    void float_gain(const Cast& cast);
    void announce_enemy(const battle::CardDef& card);

    BattleRoom& room_;
    EventPlaces places_;
    CharacterCutIn cut_in_{room_};
    kit::Weak<CutScene> scene_;
    kit::Weak<kit::Control> night_; // darkens the screen below the cards
    kit::Weak<EvolveCaption> caption_;
    kit::Weak<ShowcaseCard> showcase_; // waits for the ability, then dives into the cell
    kit::Routine cut_in_play_, showcase_play_;
    bool skipped_ = false;
};

} // namespace ui
