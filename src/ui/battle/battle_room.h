#pragma once

#include "battle/preview.h"
#include "kit/kit.h"
#include "kit/tree/pace.h"
#include "ui/battle/battle_view.h"
#include "ui/battle/board/drop_cell.h"

#include <deque>
#include <memory>
#include <vector>

/// The battle screen is one room with many jobs in it. Each job is a class of its own that holds a
/// reference to the room; what they share stands here, a struct for each concern. Whoever changes
/// any of it says `room_.changed()`.
///
/// Includes run in one order: board, hand, header, moves, events, ends. What an earlier one needs
/// of a later one is a value that stands here, or a signal.
namespace ui {

class ActionRow;
class BattleBackdrop;
class BattleLog;
class BoardView;
class CardDetailPopup;
class EndTurnHint;
class EnemyDamageOverlay;
class EnemyHeader;
class EnemyPortrait;
class HandZone;
class HintFrame;
class KeywordPopup;
class MusicPlayer;
class PilePopup;
class PlayerSide;
class SlotView;

class BattleScreen;  // the owner: what the game asks of a battle, and its signals
class BoardKeeper;   // fills the cells and arrows from the view
class CommandDesk;   // hands commands to the engine, also while events play
class DetailTexts;   // what hovering, clicking and zooming show; the piles
class DropRules;     // what may be dropped where, and what it does
class BoardFx;       // hit, death, card and special effects over the board
class EndTurnKeeper; // the end-turn button, its key, the outlook
class EnemyForecast; // what ending the turn would bring upon the player
class EventAnimator; // the presentation of each event
class EvolveDrag;    // the evolve button carried onto a unit
class HandDrag;      // a hand card carried over the screen, or put where the player taps
class HandKeeper;    // fills the fan from the engine's hand; selection
class HeaderKeeper;  // enemy, player, chips, bars and numbers
class Playback;      // walks through the events, sets the speed
class RestoreKeeper; // taking the turn back
class SpecialKeeper; // the special move: its gauge, and firing it from the deck
class StageKeeper;   // begins a battle and brings it to its end
class Targeting;     // the marker and the numbers a play would do

/// The zones of the screen and what lies over them. Each makes its own parts. The layout sets them
/// once; they live as long as the screen.
struct BattleWidgets {
    BattleBackdrop* backdrop = nullptr;
    kit::Control* shake_target = nullptr; // everything that a screen shake moves
    kit::Control* blow_layer = nullptr;   // what strikes units, below their numbers
    kit::Control* anim_layer = nullptr;   // all other effects over the board
    kit::Control* input_blocker = nullptr;

    EnemyHeader* enemy = nullptr;
    EnemyPortrait* enemy_portrait = nullptr;

    BoardView* board = nullptr;
    HintFrame* enemy_frame = nullptr;
    HintFrame* ally_frame = nullptr;
    EnemyDamageOverlay* enemy_damage = nullptr;

    ActionRow* actions = nullptr;
    EndTurnHint* end_turn_hint = nullptr;
    HandZone* hand = nullptr;
    PlayerSide* side = nullptr;

    CardDetailPopup* zoom = nullptr;
    PilePopup* pile_popup = nullptr;
    BattleLog* log = nullptr;
    KeywordPopup* keyword_popup = nullptr;
};

/// The events of one command, by their numbers in the session's log.
struct EventBatch {
    int first = 0;
    int end = 0;
};

/// The events that play now, and how fast.
struct PlaybackState {
    bool playing = false;
    bool starting = false; // the battle's opening plays
    std::deque<EventBatch> queued_batches;
    EventBatch batch;
    int index = 0;                 // number of the event being shown
    int async_anims = 0;           // animations that still run beside the events
    bool smash = false;            // several enemies are falling at once
    std::optional<int> counted_ap; // what the panel says while it counts up
    bool gaining_ap = false;
};

struct HandState {
    battle::CardCopyId selected = battle::NO_CARD;
    int hovered = -1; // hand index
    /// In the air, and can be played: the board shows where.
    battle::CardCopyId dragged = battle::NO_CARD;
    int pending_draws = 0; // cards in the engine's hand whose flight has not landed
    int opened_draws = 0;  // of those, the ones whose place in the fan is open already
    std::deque<std::pair<battle::CardCopyId, int>> boosts; // of damage, not shown yet
    /// Still shown, though the engine has taken them away.
    std::vector<const battle::CardDef*> destroyed;
};

struct TargetingState {
    battle::UnitId selected_unit = battle::NO_UNIT;
    bool evolve_hint = false;                    // the evolve button is being carried …
    battle::UnitId aimed_unit = battle::NO_UNIT; // … over this one …
    int evolve_price = 0;                        // … for so much AP, if it were let go
    bool super_armed = false;
};

struct BattleRoom {
    explicit BattleRoom(BattleScreen& screen);
    ~BattleRoom();

    BattleScreen& screen;
    std::unique_ptr<battle::BattleSession> session; // null before the first battle
    int event_cursor = 0; // events of the session already taken into the view
    BattleView view;
    BattleWidgets widgets;
    PlaybackState playback_state;
    HandState hand_state;
    TargetingState targeting_state;
    battle::TurnOutlook outlook; // what ending the turn now would lead to
    MusicPlayer* music = nullptr;
    kit::Pace pace; // waits and tweens of the presentation run through it

    std::unique_ptr<StageKeeper> stage;
    std::unique_ptr<CommandDesk> commands;
    std::unique_ptr<Playback> playback;
    std::unique_ptr<HeaderKeeper> header;
    std::unique_ptr<BoardKeeper> board;
    std::unique_ptr<HandKeeper> hand;
    std::unique_ptr<DetailTexts> details;
    std::unique_ptr<EndTurnKeeper> end_turn;
    std::unique_ptr<EnemyForecast> forecast;
    std::unique_ptr<DropRules> drops;
    std::unique_ptr<RestoreKeeper> restore;
    std::unique_ptr<HandDrag> hand_drag;
    std::unique_ptr<EvolveDrag> evolve_drag;
    std::unique_ptr<Targeting> targeting;
    std::unique_ptr<SpecialKeeper> special;
    std::unique_ptr<EventAnimator> animator;
    std::unique_ptr<BoardFx> effects;

    SlotView* slot(int row, int column) const; // null off the board
    SlotView* slot_of(battle::UnitId unit) const;
    float side_edge() const; // between the board and the player's side, on the canvas
    /// The player's; null when the data knows nobody of that name.
    const battle::Character* character() const;
    /// The place where the battle is fought.
    kit::Texture floor_picture() const;
    /// By its number in the session's log.
    const battle::Event& event(int number) const;

    /// A battle runs, and nothing plays.
    bool at_rest() const;
    /// Nothing may be done with the hand now: a pop-up is open, or the enemy's effects are being
    /// shown.
    bool hand_blocked() const;

    /// Something that shows is no longer so. Whoever shows it follows before the next frame is
    /// drawn.
    void changed();
    /// The same at once.
    void show_changes();
    /// Everything anew from the engine.
    void catch_up();
    /// Shows the events of a command, and the end of the battle if they led there.
    kit::Task<> play(EventBatch batch);

private:
    bool stale_ = false;
};

} // namespace ui
