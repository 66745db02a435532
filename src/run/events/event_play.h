#pragma once

#include "run/events/event_changes.h"
#include "run/events/event_scenes.h"
#include "run/rules/relic_gain.h"

namespace run {

/// One event under way: what its operations share.
class EventPlay {
public:
    EventPlay(RunCore& core, const EventDef& event, int seed)
        : core(core), event(event), random(uint64_t(seed))
    {
    }

    RunCore& core;
    const EventDef& event;
    base::Random random;       // decides all that happens here, in the order of the player's way
    bool can_cancel = false;   // nothing of this choice has been carried out yet
    int still_due = 0;         // money that the choice takes after this operation
    int round = 1, rounds = 1; // of a choice that does the same more than once

    EventLogic logic() const { return EventLogic(core); }
    EventChanges changes() const { return EventChanges(core); }
    const battle::BattleData& data() const { return *core.data->battle; }
    int floor_no() const { return core.map_index + 1; }
    std::string title(const std::string& otherwise) const;
    std::string card_name(int place) const;

    // ---- Paying and gaining. All of it is told in the log.
    void say(Tone tone, std::string text) const { core.say(tone, std::move(text)); }
    void pay_money(int amount, Tone tone = Tone::BAD) const;
    void pay_price(const EventChoiceDef& choice) const;
    /// Money and HP.
    void pay_price(const EventOpDef& op) const;
    void gain_money(int amount, int shares = 1) const;
    void add_max_hp(int change) const;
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

/// What the operations of a choice take, added up: nothing is paid with money that is gone.
struct EventBill {
    int64_t money = 0, max_hp = 0, hp = 0;
};

/// Something that events do. `{"op": "card_fuse"}` finds it by its name.
struct EventOp {
    std::string_view name;
    /// Gives false when the player backed out.
    Flow<bool> (*play)(EventPlay& play, const EventOpDef& op);
    /// Why this run cannot do it; empty when it can. Its price is on the bill.
    std::string (*obstacle)(const EventLogic& logic, const EventOpDef& op,
                            EventBill& bill) = nullptr;
    /// It takes the price itself, and alone may cost maximum HP. Others are paid afterwards.
    bool charges = false;
    static constexpr bool CHARGES = true;
};

// The rows, by source.
std::span<const EventOp> hero_ops();
std::span<const EventOp> card_ops();
std::span<const EventOp> upgrade_ops();
std::span<const EventOp> mark_ops();
std::span<const EventOp> treasure_ops();
/// Null for an unknown name.
const EventOp* find_event_op(std::string_view name);

} // namespace run
