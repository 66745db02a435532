#pragma once

#include "run/events/event_changes.h"
#include "run/events/event_scenes.h"
#include "run/rules/relic_gain.h"

namespace run {

/// One event under way: what its operations share.
class EventPlay {
public:
    EventPlay(RunCore& core, const Json& event, int seed)
        : core(core), event(event), random(uint64_t(seed))
    {
    }

    RunCore& core;
    const Json& event;
    base::Random random;     // decides all that happens here, in the order of the player's way
    bool can_cancel = false; // nothing of this choice has been carried out yet
    int still_due = 0;       // money that the choice takes after this operation

    EventLogic logic() const { return EventLogic(core); }
    EventChanges changes() const { return EventChanges(core); }
    const battle::BattleData& data() const { return *core.data->battle; }
    int floor_no() const { return core.map_index + 1; }
    std::string title(const std::string& otherwise) const;
    std::string card_name(int place) const;

    // ---- The log
    void say(Tone tone, std::string text) const { core.say(tone, std::move(text)); }
    void say(Tone tone, const EventLogic::Ids& lines) const;

    // ---- Paying and gaining
    void pay_money(int amount) const;
    void pay_max_hp(int amount) const;
    /// The money and the HP that the operation names.
    void pay_price(const Json& op) const;
    void gain_money(int amount) const;
    void gain_card(const std::string& id) const;
    Flow<> gain_relic(std::string id);
    /// A won mark goes on a card at once.
    Flow<> gain_mark(std::string id);

    // ---- Questions
    struct Cards {
        DeckPick scene;
        std::vector<int> places;
        int least = 1, most = 1;
        int fee = 0;
        std::function<std::string(int)> note;
        std::function<int(int)> price;
    };
    /// Places in the order of the picks; none: backed out, where that is still possible.
    Flow<std::vector<int>> pick_cards(Cards question);
    Flow<int> pick_prize(PrizePick scene);
    /// Money as it will arrive, which is what players are told.
    std::vector<Prize> as_paid(std::vector<Prize> prizes) const;
    Flow<int> roll_money_die(std::string title, int per);
    /// Shows marks pressed onto a card that already has them.
    Flow<> stamp(MarksStamped scene);
};

/// An operation that asks or shows something. It gives false when the player backed out. Those that
/// only change the run are in `EventChanges`.
struct EventOp {
    std::string_view name;
    Flow<bool> (*play)(EventPlay& play, const Json& op);
    bool charges = false; // takes the operation's price itself
};
std::span<const EventOp> card_ops();
std::span<const EventOp> mark_ops();
std::span<const EventOp> treasure_ops();
/// Whether an event may name it in "do", be it one of these or a plain one.
bool is_event_op(std::string_view name);

} // namespace run
