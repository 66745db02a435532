/*
 * Leads a run from node to node and floor to floor as a chain of coroutines over the shared state
 * in core_. play() enters at the saved phase, then repeats choose_node() until core_.end is set. A
 * turn saves, asks the player, moves and enters the node; a beaten boss leads on through
 * claim_victory() and after_boss() to a new map or to the gate of the gods. Events and quests are
 * rolled from seeds tied to the map or node, so a resumed run meets the same ones. finish() and
 * give_up() close the run.
 */
#include "run/course.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/hash.h"
#include "base/log.h"
#include "i18n/i18n.h"
#include "run/events/event_changes.h"
#include "run/events/event_visit.h"
#include "run/map/alert_system.h"
#include "run/map/god_floor.h"
#include "run/map/map_generator.h"
#include "run/rewards/rewards.h"
#include "run/rewards/settlement.h"
#include "run/rules/level_up.h"
#include "run/rules/makers_wishes.h"
#include "run/rules/node_battle.h"
#include "run/rules/run_rules.h"
#include "run/run_opening.h"
#include "run/shop/shop_config.h"
#include "run/shop/shop_visit.h"
#include "run/state/run_quests.h"
#include "run/state/run_save.h"
#include "run/state/run_stats.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace run {

namespace {

/// 0 would be a random one.
int seed_from(base::Random& random)
{
    // Shifting 64 bits by 33 leaves 31, which fit an int without touching its sign. A roll of 0
    // becomes 1.
    return std::max(1, int(random.next() >> 33));
}

/// As records of runs tell it.
const char* reason_of(battle::EndReason reason)
{
    // Any reason other than these two is told as "hp".
    return reason == battle::EndReason::FATIGUE   ? "fatigue"
           : reason == battle::EndReason::TIME_UP ? "time_up"
                                                  : "hp";
}

} // namespace

void Course::begin_run()
{
    // The opening is applied before the map is made. Nothing is saved here; that comes when play()
    // reaches its first save point.
    RunOpening(core_).apply();
    core_.map_index = 0;
    new_map();
}

Flow<> Course::play(std::string phase)
{
    // Any other phase, PHASE_MAP among them, goes to begin_floor(). It can be repeated for the
    // same floor, since quests and the floor event each keep track of the floor they were done
    // for.
    if (phase == RunSave::PHASE_NODE)
        co_await enter_node();
    else if (phase == RunSave::PHASE_REWARD)
        co_await claim_victory();
    else if (phase == RunSave::PHASE_GOD_GATE)
        co_await god_gate();
    else
        co_await begin_floor();
    while (!core_.end)
        co_await choose_node();
}

Flow<> Course::leave_floor()
{
    // Skips the rewards of the boss and goes straight to what follows them; after that the loop is
    // the same as in play().
    co_await after_boss();
    while (!core_.end)
        co_await choose_node();
}

// ---- Floors

const God* Course::god() const
{
    // Null on a usual floor, so callers can use it as the test for a god's floor with a god
    // chosen.
    return core_.on_god_floor() ? core_.data->god_floor->god(core_.state.final_god) : nullptr;
}

std::shared_ptr<const MapConfig> Course::floor_config() const
{
    // Depends on the chosen god, so final_god has to be set before a map of her floor is made.
    const std::shared_ptr<const MapConfig>& usual = core_.data->map;
    return god() ? core_.data->god_floor->map_config(*usual, *god()) : usual;
}

/// Relics make rests more likely from the first choice on; the first offers come without them.
void Course::new_map()
{
    // The stock belongs to the old map; left in place, it would offer a way back into a shop that
    // is gone.
    core_.shop = ShopStock();
    core_.map =
        MapGenerator::generate(floor_config(), core_.map_index, base::fresh_seed(),
                               [this](const RunMap& map, MapNode& node, base::Random& random) {
                                   dress_offer(map, node, random);
                               });
    // Comes after the assignment above, which replaces the whole map and any hooks it had.
    attach_hooks();
}

void Course::attach_hooks()
{
    // The hooks capture the core and not this Course, which may be gone by the time the map calls
    // them. They build a new Course when they need one.
    RunCore& core = core_;
    core.map.config = floor_config();
    core.map.offer_hook = [&core](const RunMap& map, MapNode& node, base::Random& random) {
        Course(core).dress_offer(map, node, random);
    };
    core.map.extra_chance = [&core](NodeKind kind) {
        // Worked out at each call, so a relic gained on the way counts from the next offers on.
        return kind == NodeKind::REST
                   ? RunFigures(*core.data->battle, core.state).map_rest_chance_bonus()
                   : 0.0;
    };
}

/// Events that are offered side by side differ, and those of one floor as well if chance allows it.
void Course::dress_offer(const RunMap& map, MapNode& node, base::Random& random) const
{
    if (node.kind == NodeKind::SHOP) {
        // Taken from the map's seed and the node's id instead of the passed random, so the same
        // node gets the same roll. A remainder of 2500 becomes 0.25; the highest is 0.9999.
        const int roll = base::seed_of(map.seed, map.map_index, node.id, "shop") % 10000;
        node.shop_type = core_.data->shop->roll_type(node.row == map.steps - 1, roll / 10000.0);
    }
    if (node.kind != NodeKind::EVENT)
        return;
    // Handed to each roll so that it can steer clear of the events on offer.
    std::vector<std::string> others;
    for (const int id : map.offers)
        if (!map.nodes[size_t(id)].event_id.empty())
            others.push_back(map.nodes[size_t(id)].event_id);
    const auto is_known = [&](const MapNode& other) { return other.event_id == node.event_id; };
    constexpr int TRIES = 6;
    // A roll ends the search when no node of the map bears its event. After six tries the last one
    // stands, even if it repeats.
    for (int i = 0; i < TRIES; ++i) {
        node.event_id =
            EventLogic(*core_.data, core_.state).roll_node_event(map.map_index, random, others);
        if (std::none_of(map.nodes.begin(), map.nodes.end(), is_known))
            return;
    }
}

Flow<> Course::begin_floor()
{
    LevelUp(core_).sync_cards(core_.map_index + 1);
    ensure_quests();
    // floor_event_done is the index of the last floor whose event is over, so a floor that was
    // resumed after its event does not play it twice.
    if (core_.state.floor_event_done < core_.map_index &&
        EventLogic(*core_.data, core_.state).has_floor_event(core_.map_index))
        co_await play_floor_event();
}

/// A god gives none.
void Course::ensure_quests()
{
    RunState& run = core_.state;
    RunQuests quests(*core_.data->quests, run);
    if (!core_.on_god_floor()) {
        // Seeded by map and floor, so a run that is resumed here draws the same numbers.
        base::Random random(base::hash_of(core_.map.seed, core_.map_index, "quests"));
        quests.ensure_floor(core_.map_index, random);
    } else if (run.quest_floor != core_.map_index) {
        // Quests that are fulfilled are claimed before the list is cleared, or their rewards would
        // be lost. Setting quest_floor makes this happen once.
        quests.claim_all();
        run.quest_floor = core_.map_index;
        run.quests.clear();
    }
}

/// After a break it comes again, the same from the map's seed.
Flow<> Course::play_floor_event()
{
    core_.save(RunSave::PHASE_MAP);
    base::Random random(base::hash_of(core_.map.seed, core_.map_index, "floor_event"));
    const EventDef* event =
        EventLogic(*core_.data, core_.state).roll_floor_event(core_.map_index, random);
    if (event) {
        const auto stay = core_.stay_at(Place::EVENT);
        co_await EventVisit(core_, *event, seed_from(random)).play();
    }
    // Set after the visit, so a break in the middle brings the event back. It is also set when no
    // event was found, and the floor does not ask again.
    core_.state.floor_event_done = core_.map_index;
}

Flow<> Course::after_boss()
{
    RunState& run = core_.state;
    // Written by index rather than appended: on map_index 1 the list gets two entries and the boss
    // goes into the second. It has to happen before map_index moves on.
    run.defeated_bosses.resize(size_t(core_.map_index) + 1);
    run.defeated_bosses.back() = core_.map.current().enemy_id;
    ++core_.map_index;
    // The index already points to the next floor here. No map is made yet for a god's floor, as
    // its config depends on the god chosen at the gate.
    if (core_.on_god_floor()) {
        if (run.clear_usec <= 0)
            run.clear_usec = run.play_usec;
        co_await god_gate();
        co_return;
    }
    new_map();
    // Collected before the save and shown after it: a run that breaks off at this screen resumes
    // in begin_floor() and does not collect again.
    FloorCleared cleared = LevelUp(core_).collect(core_.map_index + 1);
    core_.save(RunSave::PHASE_MAP);
    co_await core_.show(cleared);
    co_await begin_floor();
}

Flow<> Course::god_gate()
{
    // Emptied before the save, so a run resumed at the gate has no god yet and chooses anew.
    core_.state.final_god.clear();
    core_.save(RunSave::PHASE_GOD_GATE);
    const std::vector<God>& gods = core_.data->god_floor->gods;
    Moment moment{.scene = GodGate{}};
    // The pick carries the index into gods, not into the options. If the second of three is not
    // available, the picks are 0 and 2, and the answer still finds the right one.
    for (size_t i = 0; i < gods.size(); ++i)
        if (gods[i].available)
            moment.options.push_back({.pick = {int(i)}});
    if (moment.options.empty()) { // nobody is home: the tale is told all the same
        RunEnd end;
        co_await finish(end);
        co_return;
    }
    const Answer answer = co_await core_.ask(moment);
    core_.state.final_god = gods[size_t(answer.picks[0].index)].id;
    // Needs final_god from the line above, from which floor_config() takes the god's map.
    new_map();
    co_await begin_floor();
}

// ---- The map

Moment Course::map_moment(MapOpen open) const
{
    const RunMap& map = core_.map;
    Moment moment{.scene = std::move(open), .purse = core_.state.money};
    for (const int id : map.offers)
        moment.options.push_back({.pick = {id}});
    if (map.can_reroll())
        moment.options.push_back(
            {.pick = {0, Act::REROLL},
             .price = map.reroll_price(RunFigures(core_).map_reroll_free_bonus())});
    // The stock lasts until the next move, so the shop just left can be entered again from the
    // map.
    if (!core_.shop.type.empty())
        moment.options.push_back({.pick = {0, Act::REENTER}});
    return moment;
}

std::vector<QuestClaim> Course::claim_quests()
{
    // Claiming changes the run at once; what is returned is for display. A relic pack is marked as
    // coming with the next battle's rewards.
    std::vector<QuestClaim> claims = RunQuests(*core_.data->quests, core_.state).claim_all();
    for (QuestClaim& claim : claims)
        if (claim.relic_pack)
            claim.reward_text =
                format_named(tr("{reward}(次の戦闘の報酬)"), {{"reward", claim.reward_text}});
    return claims;
}

void Course::reroll()
{
    const int free_bonus = RunFigures(core_).map_reroll_free_bonus();
    // Read before the map rerolls, with the same bonus for free rerolls that the map then gets, so
    // the price charged is the one that was offered.
    const int price = core_.map.reroll_price(free_bonus);
    core_.state.money -= price;
    core_.map.reroll(free_bonus);
    core_.say(Tone::NORMAL, {}, price > 0 ? "shop_buy" : "gacha_turn");
}

Flow<> Course::choose_node()
{
    if (core_.map.offers.empty()) { // only a damaged save leaves nobody but the boss to go to
        co_await enter_node();
        co_return;
    }
    // Both are news for the first showing. The exchange in the loop empties them, so after a
    // reroll they do not appear a second time.
    MapOpen open{.claims = claim_quests(), .alert = std::exchange(alert_, {})};
    for (;;) {
        // Within the loop, so that a reroll and the money paid for it are saved before the player
        // sees the new offers.
        core_.save(RunSave::PHASE_MAP);
        Moment moment = map_moment(std::exchange(open, {}));
        const Answer answer = co_await core_.ask(moment);
        const Pick pick = answer.picks[0];
        if (pick.act == Act::REENTER) {
            // No move and no step_done(): the step was counted on the first visit. The caller's
            // loop then comes back to the map.
            co_await ShopVisit(core_).stay();
            co_return;
        }
        if (pick.act == Act::REROLL) {
            reroll();
            continue;
        }
        move_to(pick.index);
        break;
    }
    // Saved after the move, so a break inside the node resumes at the node and not at the choice.
    core_.save(RunSave::PHASE_NODE);
    co_await enter_node();
}

/// From an event or a rest the player may turn back to the same offers, and finds behind each what
/// was there before. Where there is no other way, he goes on past it.
void Course::move_to(int node)
{
    const NodeKind kind = core_.map.node(node)->kind;
    const bool stops = kind == NodeKind::EVENT || kind == NodeKind::REST;
    // Copied before the map moves. With an event beside a shop the copy is kept; with the event as
    // the sole offer the box stays empty, which later means that there is no turning back.
    core_.retreat_map =
        stops && core_.map.offers.size() > 1 ? base::JsonBox(core_.map.to_json()) : base::JsonBox();
    core_.map.move_to(node);
    core_.shop = ShopStock();
    // Derived from map and node alone, so a node entered again after a retreat has the same seed.
    // At least 1, as retreat() uses 0 for being in no node.
    core_.seeds.set_node_seed(std::max(1, base::seed_of(core_.map.seed, node, "node")));
}

void Course::step_done()
{
    // A finished step is final: without the copy there is no way back to the earlier offers. The
    // alert change waits in alert_ until the next map is shown.
    core_.retreat_map = base::JsonBox();
    const AlertSystem& alert = *core_.data->alert;
    alert_ = alert.add_points(core_.state, alert.points_per_step(core_.map_index));
}

// ---- Nodes

Flow<> Course::enter_node()
{
    // Hands back the flow of the node for the caller to await. Whatever is not a shop, event or
    // rest is a battle, the boss included.
    switch (core_.map.current().kind) {
    case NodeKind::SHOP:
        return visit_shop();
    case NodeKind::EVENT:
        return visit_event();
    case NodeKind::REST:
        return rest();
    default:
        return fight();
    }
}

Flow<> Course::visit_shop()
{
    ShopVisit visit(core_);
    // Rolled just on arrival. Coming back from the map calls stay() alone and so finds the stock
    // as it was left.
    visit.roll(core_.map.current().shop_type);
    co_await visit.stay();
    step_done();
}

const EventDef* Course::node_event(base::Random& random)
{
    const EventLogic events(*core_.data, core_.state);
    std::string id = core_.map.current().event_id;
    if (const MakersWishes::Event& wish = core_.data->debug->event; wish.enabled) {
        // Marked as soon as the wish is enabled, even if it names neither event nor rarity. An id
        // takes precedence over a rarity.
        core_.state.debug_used = true;
        if (!wish.event_id.empty())
            id = wish.event_id;
        else if (!wish.rarity.empty())
            return events.pick_event(find_event_rarity(wish.rarity), core_.map_index, random);
    }
    return events.roll_event(id, core_.map_index, random);
}

Flow<> Course::visit_event()
{
    // One generator, seeded by the node, picks the event and then the seed of the visit. The order
    // of the two draws has to stay, or a resumed visit would differ.
    base::Random random(uint64_t(core_.seeds.node_seed()));
    const EventDef* event = node_event(random);
    if (!event) {
        base::log_error("Course: no event fits floor %d", core_.map_index + 1);
        // The step still counts, so the run goes on instead of being stuck at this node.
        step_done();
        co_return;
    }
    // What entering it changes, for those who turn back.
    RunState& run = core_.state;
    // These copies have to be taken before enter_event() and the statistics below change the run.
    // Anything new that entering changes needs its copy here and its way back further down.
    const RunState::Texts seen = run.seen_events;
    const std::string last = run.last_event;
    const RunState::Counts stats = run.stats;
    const std::vector<Quest> quests = run.quests;

    EventChanges(core_).enter_event(*event);
    RunStats::add(run.stats, "events", 1);
    const int paid = RunRules(core_).gain_event_enter_money();
    const int seed = seed_from(random);
    const auto stay = core_.stay_at(Place::EVENT);
    const bool stayed =
        co_await EventVisit(core_, *event, seed, !core_.retreat_map->empty()).play();
    if (stayed) {
        step_done();
        co_return;
    }
    run.seen_events = seen;
    run.last_event = last;
    run.stats = stats;
    run.quests = quests;
    // Takes back the money given for entering, or going in and out would earn it again and again.
    // With 30 paid and 20 left the player ends at 0, not at -10.
    run.money = std::max(0, run.money - paid);
    retreat();
}

Flow<> Course::rest()
{
    const auto stay = core_.stay_at(Place::REST);
    const EventDef& event = core_.data->events->rest_event;
    // Without choices a rest just heals and counts as a step; turning back is not offered.
    if (event.choices.empty()) {
        Rested rested{.healed = RunRules(core_).heal_percent(core_.map.config->rest_heal_percent)};
        co_await core_.show(rested);
        step_done();
        co_return;
    }
    base::Random random(uint64_t(core_.seeds.node_seed()));
    const int seed = seed_from(random);
    const bool stayed = co_await EventVisit(core_, event, seed, !core_.retreat_map->empty()).play();
    if (stayed)
        step_done();
    else
        retreat();
}

void Course::retreat()
{
    // If the copy cannot be read, the player stays where he is on the present map.
    if (std::optional<RunMap> before = RunMap::from_json(*core_.retreat_map, core_.map.config)) {
        core_.map = std::move(*before);
        // The map was built from JSON, so its hooks have to be set again before it can make
        // offers.
        attach_hooks();
    }
    core_.retreat_map = base::JsonBox();
    core_.seeds.set_node_seed(0);
}

/// How the makers want this battle to begin, if they do.
std::optional<BattleOpening> Course::wished_opening()
{
    const MakersWishes::Opening& wish = core_.data->debug->opening;
    // Battles count from 1: with two recorded this is the third. An empty list of stages means
    // every battle.
    const int battle = int(core_.state.battle_times->size()) + 1;
    if (!wish.enabled || (!wish.stages.empty() && !base::contains(wish.stages, battle)))
        return std::nullopt;
    core_.state.debug_used = true;
    return BattleOpening{wish.initial_hand, wish.deck_top, wish.initial_ap};
}

BattleDue Course::node_battle(const std::optional<BattleOpening>& wish)
{
    const MapConfig& config = *core_.map.config;
    const MapNode& node = core_.map.current();
    const AlertSystem& alert = *core_.data->alert;
    BattleDue due{.label = format(tr("地図%d・%d歩目(%s)"), core_.map_index + 1, node.row,
                                  name_of(node.kind)),
                  .kind = text_of(node.kind),
                  .floor = core_.map_index + 1,
                  .alert_points = alert.points_per_step(core_.map_index)};
    if (const EmergencyQuest* quest = config.emergency.find(node.emergency))
        due.label = format(tr("地図%d・%d歩目(%s・緊急「%s」)"), core_.map_index + 1, node.row,
                           name_of(node.kind), quest->name);
    // Elites and emergencies add a share of the gap to the next alert level. A gap of 45 at a rate
    // of 0.5 adds 22, as the fraction is cut off; a negative result adds nothing.
    if (node.kind == NodeKind::ELITE || node.is_emergency())
        due.alert_points +=
            std::max(0, int(alert.next_gap(core_.state.alert_points) * config.elite_alert_rate));
    const int seed = core_.seeds.next_seed();
    due.setup = node_battle_setup(core_, node, seed, wish);
    return due;
}

/// Gods never grow.
BattleDue Course::god_battle(const God& god, const std::optional<BattleOpening>& wish)
{
    const battle::EnemyDef* usual = core_.data->battle->cards.enemies().find(god.enemy_id);
    assert(usual);
    // A copy, because the definition in the database is shared and the challenger's cards must not
    // stay in it after this battle.
    const auto enemy = std::make_shared<battle::EnemyDef>(*usual);
    enemy->player_bonus_cards = core_.data->god_floor->challenger_cards;
    return {.setup = make_battle_setup(*core_.data, core_.state,
                                       {.enemy = enemy,
                                        .relics = core_.start.relics,
                                        .floor = core_.pack_floor(),
                                        .shown_floor = core_.map_index + 1,
                                        .special_level = core_.pack_floor(),
                                        .seed = core_.seeds.next_seed(),
                                        .opening = wish}),
            .label = format_named(tr("{floor}階層・神"), {{"floor", core_.map_index + 1}}),
            .kind = "final",
            .floor = core_.map_index + 1};
}

Flow<> Course::fight()
{
    const God* god = core_.map.is_at_boss() ? this->god() : nullptr;
    // Commands from a save mean that this battle had already begun, so the god does not speak her
    // opening words again.
    const bool goes_on = core_.resumed_commands && !core_.resumed_commands->empty();
    if (god && !god->talk.empty() && !goes_on) {
        GodTalk talk;
        co_await core_.show(talk);
    }
    const std::optional<BattleOpening> wish = wished_opening();
    BattleDue due = god ? god_battle(*god, wish) : node_battle(wish);
    due.is_wished = wish.has_value();
    // Moved out of the core, so that they are replayed in this battle and not in the next one as
    // well.
    due.commands = std::exchange(core_.resumed_commands, nullptr);
    // Replaces the reward of the last battle before the new one is fought.
    core_.reward = {.guaranteed = core_.map.current().kind == NodeKind::ELITE &&
                                  core_.map.config->elite_guaranteed_relic};
    const BattleSettled settled = co_await Settlement(core_).fight(due);
    if (settled.won) {
        co_await claim_victory();
        co_return;
    }
    RunEnd end{.blessed = settled.blessed, .reason = reason_of(settled.reason)};
    if (god)
        end.god_result = "lost";
    co_await finish(std::move(end));
}

/// Packs and what follows them, then the way on. Behind a god there is only the end.
Flow<> Course::claim_victory()
{
    // A resumed run may come here directly from PHASE_REWARD, so the test relies on map and god
    // and not on what fight() knew.
    if (god() && core_.map.is_at_boss()) {
        RunEnd end{.blessed = core_.reward.blessed, .god_result = "slain"};
        co_await finish(std::move(end));
        co_return;
    }
    co_await Rewards(core_).play();
    if (core_.map.is_at_boss())
        co_await after_boss();
}

// ---- The end

/// A god speaks once more. Whoever reached her floor has cleared the run.
Flow<> Course::finish(RunEnd end)
{
    RunState& run = core_.state;
    end.cleared = core_.on_god_floor();
    // after_boss() has normally set the time already; the first value stays, so the god's battle
    // does not lengthen it.
    if (end.cleared && run.clear_usec <= 0)
        run.clear_usec = run.play_usec;
    if (end.god_result == "slain" && run.god_usec <= 0) {
        run.god_usec = run.play_usec;
        run.god_turns = int(RunStats::get_value(run.stats, "turns"));
    }
    // Kept before the god speaks, so that give_up() during her words finds the result that was
    // already decided.
    core_.last_words = end;
    GodTalk talk{end.god_result == "slain" ? GodTalk::When::WON : GodTalk::When::LOST};
    const God* god = end.god_result.empty() ? nullptr : this->god();
    if (god && !(end.god_result == "slain" ? god->win_talk : god->lose_talk).empty())
        co_await core_.show(talk);
    // Set last, since play() stops as soon as it sees an end.
    core_.end = end;
}

Flow<> Course::give_up()
{
    RunEnd end = core_.last_words.value_or(RunEnd{});
    end.gave_up = true;
    // The exchange stands first in the condition, so the place is reset to the map whatever the
    // other tests say.
    const bool fights_god =
        std::exchange(core_.place, Place::MAP) == Place::BATTLE && core_.map.is_at_boss() && god();
    // If last words exist, their result stands and just gave_up is added: a god slain stays slain.
    // Elsewhere the run ends without a scene.
    if (core_.last_words || !fights_god) { // also in the middle of the god's last words
        end.cleared = core_.on_god_floor();
        core_.end = end;
        co_return;
    }
    // Leaving a battle against a god counts as losing it, so finish() lets her have her words.
    end.god_result = "lost";
    co_await finish(end);
}

} // namespace run
