/*
 * Turns the parsed events.json into an `EventConfig`, checking many of its names against the
 * battle data. `EventConfig::read` takes the plain numbers first, because one of them is a default
 * for the operations. It then passes the ordinary events, the floor events and the rest event
 * through one `EventReader`, and last matches the floor lists against the events already read. An
 * unknown name is logged and then dropped, replaced by a default or kept, depending on the field.
 * The small functions at the end answer questions on the finished config.
 */
#include "run/events/event_def.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "base/number.h"
#include "base/record.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "run/events/event_play.h"

#include <algorithm>

namespace run {

namespace {

using battle::read_texts;

/// What an operation may say, but for that which stands for something; see `read_op`.
const Field<EventOpDef> OP_FIELDS[] = {
    {"price", &EventOpDef::price},
    {"max_hp_cost", &EventOpDef::max_hp_cost},
    {"max_hp_cost_step", &EventOpDef::max_hp_cost_step},
    {"cost_key", &EventOpDef::cost_key},
    {"min_max_hp", &EventOpDef::min_max_hp},
    {"sacrifice_legend", &EventOpDef::sacrifice_legend},
    {"amount", &EventOpDef::amount},
    {"percent", &EventOpDef::percent},
    {"per", &EventOpDef::per},
    {"per_floor", &EventOpDef::per_floor},
    {"money", &EventOpDef::money},
    {"money", &EventOpDef::chest_money}, // where it is a list
    {"fallback_money", &EventOpDef::fallback_money},
    {"decline_money", &EventOpDef::decline_money},
    {"sell_money", &EventOpDef::sell_money},
    {"max_cards", &EventOpDef::max_cards},
    {"steps", &EventOpDef::steps},
    {"to_legend", &EventOpDef::to_legend},
    {"dice_fail_at_or_below", &EventOpDef::dice_fail_at_or_below},
    {"super_lucky_chance", &EventOpDef::super_lucky_chance},
    {"super_lucky_per_luck", &EventOpDef::super_lucky_per_luck},
    {"multiplier", &EventOpDef::multiplier},
    {"ignore_limit", &EventOpDef::ignore_limit},
    {"slot_machine", &EventOpDef::slot_machine},
};

// Fields copied as they stand. What needs converting, checking or a nested record, such as the
// rarity, the choices and the intro, is added by `read_event`.
const Field<EventDef> EVENT_FIELDS[] = {
    {"id", &EventDef::id},
    {"title", &EventDef::title},
    {"subtitle", &EventDef::subtitle},
    {"description", &EventDef::description},
    {"summary", &EventDef::summary},
    {"group", &EventDef::group},
    {"floors", &EventDef::floors},
    {"weight", &EventDef::weight},
    {"repeatable", &EventDef::repeatable},
    {"bounty_sell", &EventDef::bounty_sell},
    {"lines", &EventDef::lines},
    {"background", &EventDef::background},
    {"portrait", &EventDef::portrait},
    {"boss", &EventDef::boss},
    {"slot_machine", &EventDef::slot_machine},
    {"bgm", &EventDef::bgm},
};

// Reads one event at a time: `event_` holds the id of the current one, and the private methods put
// it into their warnings. It keeps a reference to the battle data, which must outlive it.
class EventReader {
public:
    // `min_max_hp` becomes the limit of those operations that name none of their own, so it must
    // be known before the first event is read.
    EventReader(const battle::BattleData& data, int min_max_hp)
        : data_(data), min_max_hp_(min_max_hp)
    {
    }

    std::vector<EventDef> read_events(const Json& list)
    {
        std::vector<EventDef> events;
        for (const Json& record : list)
            events.push_back(read_event(record));
        return events;
    }

    EventDef read_event(const Json& record)
    {
        EventDef event = read_record(EVENT_FIELDS, record);
        // Set before the checks below, so that their warnings name this event and not the one read
        // before it.
        event_ = event.id;
        const std::string rarity = get_text(record, "rarity", "common");
        event.rarity = find_event_rarity(rarity);
        // `find_event_rarity` gives COMMON for an unknown text too, so the text itself has to be
        // compared: "common" passes, while "epic" is read as COMMON and logged.
        expect(event.rarity != EventRarity::COMMON || rarity == "common", "rarity", rarity);
        // No boss is fine. An unknown one is logged but stays in the event.
        expect(event.boss.empty() || data_.cards.enemies().find(event.boss), "boss", event.boss);
        // A game changer can be repeated whatever the file says; for other rarities the file
        // decides.
        event.repeatable |= event.rarity == EventRarity::GAME_CHANGER;
        for (const Json& choice : get_list(record, "choices"))
            event.choices.push_back(read_choice(choice));
        const Json& offers = get_object(record, "offers");
        // Without a count the default of `EventDef` stays; a negative one becomes 0.
        event.offer_count = std::max(0, get_int(offers, "count", event.offer_count));
        for (const Json& offer : get_list(offers, "pool"))
            read_offer(offer, event.offers);
        event.bounties = BountyBoard::read(get_object(record, "bounties"));

        const Json& npc = get_object(record, "npc");
        event.speaker = get_text(npc, "name");
        event.speaker_color = battle::read_rgb(npc, "color");
        event.text_color = battle::read_rgb(record, "text_color");
        // Where the file does not mention it, the default stays.
        if (base::find(record, "sky_time"))
            event.sky_time = get_real(record, "sky_time");
        // Without an intro record, or with an empty one, `event.intro` is left unset. A record
        // that gives just a colour plays as a flash of 2 seconds.
        if (const Json& intro = get_object(record, "intro"); !intro.empty()) {
            const std::string look = get_text(intro, "anim", "flash");
            event.intro = {.color = battle::read_rgb(intro, "color"),
                           .seconds = get_real(intro, "duration", 2),
                           .sound = get_text(intro, "sfx"),
                           .descends = look == "god_descend"};
            // Two looks are known. Another one is logged and treated as a flash, because
            // `descends` is then false.
            expect(event.intro->descends || look == "flash", "intro", look);
        }
        return event;
    }

private:
    // Logs and nothing more: the caller decides whether the unknown name is dropped, replaced or
    // kept.
    void expect(bool known, const char* what, const std::string& name) const
    {
        if (!known)
            log_warning("events.json %s: unknown %s '%s'", event_, what, name);
    }

    // Whatever is neither a card nor a relic is looked up as a mark, so a new prize kind with ids
    // of its own needs a branch here.
    bool exists(PrizeKind kind, const std::string& id) const
    {
        return kind == PrizeKind::CARD    ? data_.cards.find_card(id) != battle::CardId::NONE
               : kind == PrizeKind::RELIC ? data_.cards.relics().find(id) != nullptr
                                          : data_.marks.parse(id).id != battle::MarkId::NONE;
    }
    // Ids that the battle data does not know are logged under their key and removed; the others
    // keep their order. `["a", "typo", "b"]` gives "a" and "b".
    std::vector<std::string> read_ids(const Json& record, const char* key, PrizeKind kind) const
    {
        std::vector<std::string> ids = read_texts(record, key);
        std::erase_if(ids, [&](const std::string& id) {
            const bool known = exists(kind, id);
            expect(known, key, id);
            return !known;
        });
        return ids;
    }
    // The first id that is known, or an empty text. Unknown ones are removed beforehand, so
    // `["typo", "b"]` gives "b".
    std::string read_id(const Json& record, const char* key, PrizeKind kind) const
    {
        const std::vector<std::string> ids = read_ids(record, key, kind);
        return ids.empty() ? std::string() : ids[0];
    }

    EventChoiceDef read_choice(const Json& record) const
    {
        // The price is held at 0 or more, so that a negative number in the file cannot turn paying
        // into a gain.
        EventChoiceDef choice{.text = get_text(record, "text"),
                              .detail = get_text(record, "detail"),
                              .price = std::max(0, get_int(record, "price")),
                              .price_doubles = get_text(record, "price_doubles"),
                              .retreat = get_bool(record, "retreat")};
        const Json& needs = get_object(record, "requires");
        choice.least_money = get_int(needs, "money");
        // May be a number or a plain yes: 3 stays 3, and `true` becomes 1 through the second
        // argument.
        if (const Json* over = base::find(needs, "deck_over"))
            choice.spare_cards = as_int(*over, as_bool(*over));

        const Json& hidden = get_object(record, "shows_if");
        choice.shows_if = {.cards = read_ids(hidden, "cards", PrizeKind::CARD),
                           .relics = read_ids(hidden, "relics", PrizeKind::RELIC),
                           .marks = read_ids(hidden, "marks", PrizeKind::MARK),
                           .characters = read_texts(hidden, "character")};
        // Unlike the ids above, an unknown character is logged but stays in the list.
        for (const std::string& id : choice.shows_if.characters)
            expect(data_.cards.characters().find(id), "character", id);
        for (const Json& line : get_list(record, "say"))
            choice.say.push_back(
                {read_tone(get_text(line, "who", "narr")), get_text(line, "text")});
        // The order of the file is kept, as the operations are played in that order. An unknown
        // one is logged and left out together with its price, while the rest of the choice
        // remains.
        for (const Json& op : get_list(record, "do"))
            if (const EventOp* kind = find_event_op(get_text(op, "op")))
                choice.ops.push_back(read_op(*kind, op));
            else
                expect(false, "operation", get_text(op, "op"));
        return choice;
    }

    Tone read_tone(const std::string& who) const
    {
        constexpr std::pair<std::string_view, Tone> TONES[] = {
            {"npc", Tone::SPEAKER},   {"you", Tone::PLAYER}, {"narr", Tone::NARRATOR},
            {"choice", Tone::CHOICE}, {"good", Tone::GOOD},  {"bad", Tone::BAD}};
        for (const auto& [name, tone] : TONES)
            if (name == who)
                return tone;
        // Reached by a speaker that is written but unknown. A line without `who` comes in as
        // "narr" and is the narrator's.
        expect(false, "speaker", who);
        return Tone::NORMAL;
    }

    EventOpDef read_op(const EventOp& kind, const Json& record) const
    {
        // The record is read over a starting value that holds the general HP limit, so an
        // operation's own `min_max_hp` wins over it.
        EventOpDef op = read_record(OP_FIELDS, record, EventOpDef{.min_max_hp = min_max_hp_});
        // Points at the row itself. `EventVisit` compares these pointers to see whether two
        // operations are of the same kind, so a name must lead to the same address each time.
        op.kind = &kind;
        op.price = std::max(0, op.price);
        // An operation takes at least one step, even where the file says 0.
        op.steps = std::max(1, op.steps);
        if (base::find(record, "count"))
            op.count = get_int(record, "count");
        if (const std::string stat = get_text(record, "key"); !stat.empty()) {
            op.stat = battle::find_stat(stat);
            // Just these two stats are accepted. An unknown name leaves `op.stat` empty, which
            // differs from both, so it ends here as well, together with known stats that events
            // may not change.
            if (op.stat != battle::Stat::INITIAL_AP && op.stat != battle::Stat::INITIAL_DRAW) {
                expect(false, "stat", stat);
                op.stat.reset();
            }
        }
        // These three come out empty when they are missing or unknown; `gifts` in event_visit.cpp
        // skips the empty ones.
        op.card = read_id(record, "card", PrizeKind::CARD);
        op.relic = read_id(record, "relic", PrizeKind::RELIC);
        op.mark = read_id(record, "ability", PrizeKind::MARK);
        // A pool may mix relics and marks. Just the id and its weight are stored, not the kind, so
        // whoever draws from the pool has to find out which of the two it got.
        for (const auto& [id, weight] : entries(get_object(record, "pool"), [&](const auto& name) {
                 const bool known = exists(PrizeKind::RELIC, name) || exists(PrizeKind::MARK, name);
                 return known ? std::optional(name) : std::nullopt;
             }))
            op.pool.emplace_back(id, as_real(weight));
        op.bounty = Bounty::read(get_object(record, "bounty"));

        op.kinds = battle::read_kinds(read_texts(record, "types"), "events.json " + event_);
        if (const std::string most = get_text(record, "max_rarity"); !most.empty()) {
            const std::optional<battle::Rarity> rarity = battle::find_rarity(most);
            expect(rarity.has_value(), "rarity", most);
            // The file can lower the bound but not raise it: the smaller of the default and the
            // written rarity is kept. This relies on the enum going from lower to higher. An
            // unknown rarity changes nothing.
            op.max_rarity = std::min(op.max_rarity, rarity.value_or(op.max_rarity));
        }
        // Rarities that are not listed keep their default price; a negative price becomes 0.
        for (const auto& [rarity, price] :
             entries(get_object(record, "price_by_rarity"), battle::find_rarity))
            op.price_by_rarity[size_t(rarity)] = std::max(0, as_int(price));
        op.random_from = read_ids(record, "random_from", PrizeKind::MARK);
        // The keys are numbers written as text. Limiting them to these three means that
        // `std::stoi` meets nothing but digits. `{"1": 70, "3": 30}` gives the pairs (1, 70) and
        // (3, 30).
        for (const auto& [count, weight] :
             entries(get_object(record, "random_legend"), {"1", "2", "3"}))
            op.random_legend.emplace_back(std::stoi(count), as_real(weight));
        return op;
    }

    void read_offer(const Json& record, std::vector<Prize>& offers) const
    {
        constexpr std::pair<std::string_view, PrizeKind> KINDS[] = {
            {"card", PrizeKind::CARD},
            {"relic", PrizeKind::RELIC},
            {"mark", PrizeKind::MARK},
            {"money_dice", PrizeKind::MONEY_DIE}};
        const std::string wanted = get_text(record, "kind");
        for (const auto& [name, kind] : KINDS)
            if (name == wanted) {
                // `per` becomes the amount of the prize: `{"kind": "money_dice", "per": 30}` is a
                // die that pays 30 times its roll. An offer of unknown kind falls through to the
                // warning and is left out.
                offers.push_back({kind, read_id(record, "id", kind), get_int(record, "per")});
                return;
            }
        expect(false, "offer", wanted);
    }

    const battle::BattleData& data_;
    int min_max_hp_;
    std::string event_; // that is being read, for the log
};

// Types that the file does not list are absent from the map, which `EventConfig::rise` and the
// merge in `EventConfig::read` rely on.
std::map<battle::CardType, EventConfig::Rise> read_rises(const Json& types)
{
    std::map<battle::CardType, EventConfig::Rise> rises;
    for (const auto& [type, record] : entries(types, battle::known_id<battle::CardType>))
        rises[type] = {get_int(record, "atk"), get_int(record, "hp"), get_int(record, "cost")};
    return rises;
}

} // namespace

// An unknown text cannot be told from "common" by the result; a caller that cares must compare the
// text, as `read_event` does.
EventRarity find_event_rarity(std::string_view text)
{
    return text == "rare"              ? EventRarity::RARE
           : text == "balance_breaker" ? EventRarity::GAME_CHANGER
                                       : EventRarity::COMMON;
}

// A copy for the given floor, with the definition itself unchanged. If `per_floor` is set,
// `amount` and `per` are multiplied: 50 on floor 3 is 150. The price is not scaled, and
// `EventVisit::run_ops` needs that, because it adds up the written prices and subtracts those of
// the copies.
EventOpDef EventOpDef::on_floor(int floor_no) const
{
    EventOpDef op = *this;
    // Multiplied in 64 bits and then saturated, so a large amount on a high floor cannot wrap
    // around. A floor below 1 counts as 1.
    if (per_floor)
        for (int* value : {&op.amount, &op.per})
            *value = saturate(int64_t(*value) * std::max(1, floor_no));
    return op;
}

EventConfig EventConfig::read(const Json& file, const battle::BattleData& data)
{
    EventConfig config;
    config.rare_chance = get_real(file, "rare_chance", config.rare_chance);
    config.game_changer_chance = get_real(file, "game_changer_chance");
    config.min_deck = get_int(file, "min_deck", config.min_deck);
    config.min_max_hp = get_int(file, "min_max_hp", config.min_max_hp);
    for (const auto& [stat, least] : entries(get_object(file, "stat_min"), battle::find_stat))
        config.stat_min[stat] = as_int(least);
    config.upgrade = read_rises(get_object(file, "upgrade"));
    config.upgrade_to_legend = read_rises(get_object(file, "upgrade_to_legend"));
    // `insert` leaves existing keys alone, so a type without a legend entry takes its normal rise.
    // This goes by whole entries: a type listed with `atk` alone does not inherit `hp` or `cost`.
    config.upgrade_to_legend.insert(config.upgrade.begin(), config.upgrade.end());

    // Takes its limit by value, so `min_max_hp` has to be read before this.
    EventReader reader(data, config.min_max_hp);
    config.events = reader.read_events(get_list(file, "events"));
    const Json& openings = get_object(file, "floor_events");
    config.floor_events = reader.read_events(get_list(openings, "events"));
    for (EventDef& event : config.floor_events)
        event.opens_floor = true;
    config.rest_event = reader.read_event(get_object(file, "rest_event"));

    // Comes after all events are read, because `find` searches them. A place is added for a floor
    // before its ids are checked, so the index stays that of the floor even if none of its events
    // is known.
    for (const Json& floor : get_list(openings, "floors")) {
        config.blessings.emplace_back();
        for (std::string& id : read_texts(floor))
            if (config.find(id))
                config.blessings.back().push_back(std::move(id));
            else
                log_warning("events.json floor_events: unknown event '%s'", id);
    }
    for (const Json& floor : get_list(openings, "boss_boon_floors"))
        config.boon_floors.push_back(as_int(floor));
    return config;
}

// A type without an entry gets a default `Rise`. For legends the normal rise was already merged in
// by `read`, so no second search is needed.
EventConfig::Rise EventConfig::rise(battle::CardType type, bool to_legend) const
{
    const auto& rises = to_legend ? upgrade_to_legend : upgrade;
    const auto found = rises.find(type);
    return found == rises.end() ? Rise() : found->second;
}

// On a duplicate id the first one wins, ordinary events before floor events, and the rest event
// comes last. The pointer leads into this config and does not survive a change to its lists.
const EventDef* EventConfig::find(std::string_view event_id) const
{
    // Without this, an empty id would match an event that has none, such as a rest event the file
    // leaves out.
    if (event_id.empty())
        return nullptr;
    for (const std::vector<EventDef>* list : {&events, &floor_events})
        for (const EventDef& event : *list)
            if (event.id == event_id)
                return &event;
    return rest_event.id == event_id ? &rest_event : nullptr;
}

} // namespace run
