#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/ap_animator.h"
#include "ui/battle/events/blow_animator.h"
#include "ui/battle/events/cast_animator.h"
#include "ui/battle/events/chance_animator.h"
#include "ui/battle/events/death_animator.h"
#include "ui/battle/events/draw_animator.h"
#include "ui/battle/events/effect_animator.h"
#include "ui/battle/events/event_notices.h"
#include "ui/battle/events/event_places.h"
#include "ui/battle/events/evolve_animator.h"
#include "ui/battle/events/exile_animator.h"
#include "ui/battle/events/great_moments.h"
#include "ui/battle/events/opening_animator.h"
#include "ui/battle/events/pile_animator.h"
#include "ui/battle/events/trigger_pops.h"
#include "ui/battle/events/triumph_animator.h"
#include "ui/battle/events/victory_animator.h"

namespace ui {

/// The presentation of each event: what moves, flashes and sounds.
class EventAnimator {
public:
    explicit EventAnimator(BattleRoom& room)
        : room_(room), places_(room), notices_(room), blows_(room), deaths_(room, blows_)
    {
    }

    /// Ends where the next event may begin; some of it goes on.
    kit::Task<> animate(const battle::Event& event);
    /// Shows what belongs together as one, such as the cards of the opening hand, and applies each
    /// event itself. Returns how many events that were, 0 when the event stands for itself.
    kit::Task<int> animate_run(int first, int end);
    /// An effect that only goes on with the one before it and is not shown again.
    bool is_follower(int number) const { return effects_.is_follower(number); }
    /// Several enemies that fall at once are told as one, with one sum.
    kit::Task<> smash(int money) { return triumphs_.smash(money); }
    /// Of several hits of one moment only the first is heard.
    void quiet(bool on) { blows_.quiet(on); }
    /// Forgets what the last battle left on the screen.
    void begin_battle();
    VictoryAnimator& victory() { return victory_; }
    GreatMoments& moments() { return moments_; }
    /// A scene of its own covers the board.
    bool presents() const { return moments_.showing(); }
    /// Nothing more comes for now.
    void end_playback() { pops_.clear(); }

    /// Before the view forgets what the event takes away.
    void remember(const battle::Event& event) { exiles_.keep_picture(event); }
    /// Seen already, together with an event before it.
    bool was_early(int number) const { return piles_.was_early(number); }

private:
    // One for each kind of event that is more than a change of numbers. They take the record as it
    // is: the log grows while they wait.
    kit::Task<> show(battle::event::TurnStart event);
    kit::Task<> show(battle::event::EnemyBuffNotice event);
    kit::Task<> show(battle::event::CardPlayed event);
    kit::Task<> show(battle::event::CardDrawn event);
    kit::Task<> show(battle::event::DeckTopRevealed event);
    kit::Task<> show(battle::event::CardAdded event);
    kit::Task<> show(battle::event::CardReturned event);
    kit::Task<> show(battle::event::DeckShuffled event);
    kit::Task<> show(battle::event::CardExiled event);
    kit::Task<> show(battle::event::CardDiscarded event);
    kit::Task<> show(battle::event::DevourFailed event);
    kit::Task<> show(battle::event::ApChanged event);
    kit::Task<> show(battle::event::ApBoostChanged event);
    kit::Task<> show(battle::event::UnitSummoned event);
    kit::Task<> show(battle::event::EnemyAnnounced event);
    kit::Task<> show(battle::event::EnemyAdvanced event);
    kit::Task<> show(battle::event::UnitAct event);
    kit::Task<> show(battle::event::Damage event);
    kit::Task<> show(battle::event::Healed event);
    kit::Task<> show(battle::event::UnitDied event);
    kit::Task<> show(battle::event::UnitRemoved event);
    kit::Task<> show(battle::event::ChestDropped event);
    kit::Task<> show(battle::event::AdvanceBlocked event);
    kit::Task<> show(battle::event::EffectTriggered event);
    kit::Task<> show(battle::event::EnemyBuffTriggered event);
    kit::Task<> show(battle::event::ContractTriggered event);
    kit::Task<> show(battle::event::HeroBreak event);
    kit::Task<> show(battle::event::KillCombo event);
    kit::Task<> show(battle::event::BossSkillTriggered event);
    kit::Task<> show(battle::event::BossBreakSkill event);
    kit::Task<> show(battle::event::BossPhaseShift event);
    kit::Task<> show(battle::event::CalamityTriggered event);
    kit::Task<> show(battle::event::GameEnderAppeared event);
    kit::Task<> show(battle::event::HeavenStrike event);
    kit::Task<> show(battle::event::HeroRevived event);
    kit::Task<> show(battle::event::GameEnderKilled event);
    kit::Task<> show(battle::event::MarksDestroyed event);
    kit::Task<> show(battle::event::RelicTriggered event);
    kit::Task<> show(battle::event::DiceRolled event);
    kit::Task<> show(battle::event::CoinTossed event);
    kit::Task<> show(battle::event::Evolved event);
    kit::Task<> show(battle::event::SpecialUsed event);
    kit::Task<> show(battle::event::SpecialGaugeChanged event);
    kit::Task<> show(battle::event::EvolveAbility event);
    template <class Other> kit::Task<> show(Other event);

    kit::Task<> tell(Notice notice);
    /// The last number still has to be read.
    bool just_struck() const;
    /// The first one that the attacker strikes; nobody when it strikes none.
    battle::EventTarget attack_target(int act) const;

    BattleRoom& room_;
    EventPlaces places_;
    EventNotices notices_;
    BlowAnimator blows_;
    DeathAnimator deaths_;
    EffectAnimator effects_{room_, deaths_};
    TriggerPops pops_{room_};
    DrawAnimator draws_{room_};
    OpeningAnimator openings_{room_};
    PileAnimator piles_{room_};
    ExileAnimator exiles_{room_};
    ApAnimator ap_{room_};
    EvolveAnimator evolutions_{room_};
    CastAnimator casts_{room_};
    ChanceAnimator chances_{room_};
    TriumphAnimator triumphs_{room_};
    GreatMoments moments_{room_};
    VictoryAnimator victory_{room_};
};

} // namespace ui
