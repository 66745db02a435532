#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/flying_card.h"

namespace ui {

/// Of whatever leaves the game for good.
constexpr kit::Color EXILE_COLOR{.85f, .6f, 1};
/// Of the deck when cards come back to it.
constexpr kit::Color DECK_FLASH{1, 1, .7f};

/// What all cards that fly over the battle share: where they start, stop and land.
class CardFlights {
public:
    /// Of cards that stop at `close_up`.
    static constexpr float CLOSE_UP_SCALE = .66f;

    explicit CardFlights(BattleRoom& room) : room_(room) {}

    FlyingCard& launch(const CardInfo& info, kit::Vec2 at, float scale, bool face_up = true) const;
    FlyingCard& launch(const battle::CardDef& card, kit::Vec2 at, float scale) const
    {
        return launch(card_info(card), at, scale);
    }

    /// A drawn card looks as it will in the hand: marked, grown, cheaper.
    CardInfo info_in_hand(const battle::CardDef& card, int hand_index) const;

    kit::Vec2 deck() const;
    kit::Vec2 graveyard() const;
    kit::Vec2 pile(battle::Pile pile) const; // one of the two
    /// The middle of the board and the hand, left of the side panel.
    kit::Vec2 middle() const;
    /// Where cards stop that are added to the hand or a pile.
    kit::Vec2 close_up() const { return middle() + kit::Vec2{0, 8}; }

    void play_draw_sound(const battle::CardDef& card) const;
    /// Light behind a card that is worth it.
    void burst(const FlyingCard& card, battle::Rarity rarity, float scale = 1) const;
    /// A hole opens behind the card and takes it.
    void swallow(FlyingCard& card) const;
    /// Until open holes have swallowed what is before them, and the words rise at that point.
    kit::Task<> swallowed(kit::Vec2 at) const;
    void exile_text(kit::Vec2 at) const;

private:
    BattleRoom& room_;
};

} // namespace ui
