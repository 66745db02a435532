/*
 * Runs one battle from its plan: a command is checked, carried out by short-lived rule objects
 * that work on the one core_, and then written into the command log. The caller gets the events
 * that were added meanwhile. The plan holds the seed and the state its generators, so the same
 * commands lead to the same battle; taking a turn back and loading rest on that, by starting anew
 * and submitting commands again. The questions of the screens go to the rule classes too. The
 * debug functions act outside the command log.
 */
#include "battle/battle_session.h"

#include "base/hash.h"
#include "base/log.h"
#include "base/number.h"
#include "battle/rules/advance_rules.h"
#include "battle/rules/attack_rules.h"
#include "battle/rules/board_rules.h"
#include "battle/rules/boss_rules.h"
#include "battle/rules/damage_rules.h"
#include "battle/rules/effect_queue.h"
#include "battle/rules/ender_rules.h"
#include "battle/rules/enemy_buff_rules.h"
#include "battle/rules/pile_rules.h"
#include "battle/rules/play_rules.h"
#include "battle/rules/resource_rules.h"
#include "battle/rules/spawn_rules.h"
#include "battle/rules/status_rules.h"
#include "battle/rules/trigger_rules.h"
#include "battle/rules/turn_rules.h"
#include "battle/rules/value_rules.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

// ---- The beginning

namespace {

BattleHero enemy_hero(const BattlePlan& plan)
{
    const EnemyDef& enemy = *plan.setup->enemy;
    BattleHero hero;
    hero.owner = Side::ENEMY;
    hero.unbeatable = enemy.hero_unbeatable;
    hero.status_immune = enemy.hero_status_immune;
    hero.invulnerable = enemy.hero_invulnerable;
    for (int bar : enemy.hp_bars) {
        // Each bar is scaled for itself and never falls below 1: 250 at 20 percent becomes 300, at
        // -100 percent 1. An unbeatable hero keeps his bars as they are.
        if (!hero.unbeatable && plan.enemy_hero_hp_percent != 0)
            bar = std::max(1, round_to_int(bar * (1.0 + plan.enemy_hero_hp_percent / 100.0)));
        hero.bars.push_back(bar);
    }
    // Counted before the first bar is taken out below: bar_count includes the bar in use, `bars`
    // holds only those still to come.
    hero.bar_count = hero.bars.size();
    // The flat bonus goes to the first bar alone and may be negative, hence the floor of 1. Bars
    // of 300 and 200 with a bonus of 50 give 350 hp, with 200 left in `bars` and a bar_count of 2.
    // There has to be a first bar to take.
    hero.hp = std::max(1, hero.bars.take_at(0) + (hero.unbeatable ? 0 : plan.enemy_hero_hp));
    hero.max_hp = hero.hp;
    hero.keywords = enemy.hero_keywords;
    // Contracts add to the keywords the enemy brings along, so those have to be copied first.
    for (const Contract& contract : plan.setup->contracts)
        if (contract.kind == ContractKind::HERO_KEYWORD)
            plan.data.keywords.add_to(hero.keywords, contract.keyword, contract.value);
    return hero;
}

} // namespace

std::unique_ptr<BattleSession> BattleSession::create(std::shared_ptr<const BattleSetup> setup)
{
    return start(BattlePlan::make(std::move(setup)));
}

std::unique_ptr<BattleSession> BattleSession::start(std::shared_ptr<const BattlePlan> plan)
{
    std::unique_ptr<BattleSession> session(new BattleSession(std::move(plan)));
    // The constructor alone does not set up a battle: clone() uses it bare and fills the session
    // by copying.
    session->initialise();
    return session;
}

// The order of the steps is part of the battle: seeds before the shuffle, hand, AP and barrier
// before the relics act, the first turn last. Another order could make a saved list of commands
// lead elsewhere.
void BattleSession::initialise()
{
    const BattlePlan& plan = *core_.plan;
    const BattleSetup& setup = *plan.setup;
    BattleState& state = core_.state;
    core_.work.start_command();

    state.rng.seed(setup.rng_seed);
    // A generator of its own: one more draw from the battle's would change every later shuffle.
    state.loot_rng.seed(hash_of(setup.rng_seed, "loot_chest"));
    state.relic_uses_battle.resize(int(plan.limited_effects.size()));
    state.relic_uses_turn.resize(int(plan.limited_effects.size()));
    state.player_hero.max_hp = setup.stats.max_hp;
    // A player_hp of 0 or less means full health.
    state.player_hero.hp = setup.player_hp > 0 ? setup.player_hp : setup.stats.max_hp;
    state.enemy_hero = enemy_hero(plan);
    if (!setup.special.id.empty()) {
        // The state only points at the move inside the setup, as it does at the spawns below. The
        // plan in core_ keeps both alive, so a state is good only together with its plan.
        state.special = &setup.special;
        // At least 1, so that the clamp below has a valid range and a special_max above 0 tells
        // that there is a gauge.
        state.special_max = std::max(1, plan.balance.special_gauge.max);
        state.special_gauge = std::clamp(setup.special_gauge, 0, state.special_max);
    }
    for (const CardCopy& copy : plan.deck) {
        // The deck holds places in state.cards and not the cards themselves; the copy just added
        // is at size() - 1.
        state.cards.add() = copy;
        state.deck.push_back(state.cards.size() - 1);
    }
    for (const SpawnRecord& spawn : plan.spawns)
        state.pending_spawns.push_back({&spawn, spawn.announce_turn, spawn.column});
    state.enemy_remaining_last = enemy_remaining();
    // Goes out before hand, AP and barrier, so that whoever follows the events knows the first
    // values before they change.
    core_.report(event::BattleStart{setup.rng_seed, state.player_hero.hp, state.player_hero.max_hp,
                                    state.enemy_hero.hp, state.enemy_hero.bar_count,
                                    state.enemy_remaining_last});

    draw_opening_hand();
    // An override of 0 counts; only a negative one means that there is none. Without it contracts
    // may lower the AP, but not below 0: 3 with a contract of -5 gives 0.
    const int ap = setup.initial_ap_override >= 0
                       ? setup.initial_ap_override
                       : std::max(0, setup.stats.initial_ap + plan.contract_ap);
    PileRules(core_).change_ap(ap, ApReason::INITIAL);
    if (setup.player_barrier > 0)
        StatusRules(core_).grant_keyword(Target::of_hero(Side::PLAYER), KeywordId::BARRIER,
                                         setup.player_barrier);

    TriggerRules(core_).fire_relics(Trigger::ON_BATTLE_START);
    if (plan.ignores_enemy_buffs && !setup.enemy_buffs.empty())
        TriggerRules(core_).report_modifier(ModifierKind::IGNORE_ENEMY_BUFFS);
    // Settled before the enemy's buffs and contracts act, so that they meet the battle as the
    // relics have left it.
    EffectQueue(core_).settle();
    EnemyBuffRules(core_).battle_start();
    EnemyBuffRules(core_).contracts_battle_start();
    TurnRules(core_).begin_turn();
}

// There are three ways. Without a given hand the deck is shuffled and drawn from. With a hand from
// the deck, the named cards are taken out before the shuffle. With any other given hand the deck
// keeps its order. A given hand is made of new copies in both cases.
void BattleSession::draw_opening_hand()
{
    const BattleSetup& setup = *core_.plan->setup;
    PileRules piles(core_);
    if (setup.initial_hand.empty()) {
        shuffle(core_.state.deck, core_.state.rng);
        // After the shuffle, which would otherwise mix these cards in again.
        piles.put_on_deck_top(setup.deck_top);
        // Taken before the draw and added after it, so that they come on top of the usual number
        // of cards.
        const CardList revelations = piles.take_revelation_cards();
        piles.draw_cards(std::max(0, setup.stats.initial_draw + core_.plan->contract_draw),
                         DrawReason::INITIAL);
        for (const CardCopyId card : revelations)
            piles.add_to_hand(card, DrawReason::REVELATION);
        return;
    }
    if (setup.initial_hand_from_deck) {
        for (const std::string& id : setup.initial_hand)
            piles.take_from_deck(id);
        shuffle(core_.state.deck, core_.state.rng);
        piles.put_on_deck_top(setup.deck_top);
    }
    // An id without a player's card behind it is passed over.
    for (const std::string& id : setup.initial_hand)
        if (const CardDef* card = piles.player_card(core_.data().cards.find_card(id)))
            piles.add_to_hand(core_.add_card(*card), DrawReason::INITIAL);
}

// ---- Playing

CommandError BattleSession::validate(const BattleCommand& command) const
{
    // Asked before the phase, so a finished battle gives this answer whatever phase it ended in.
    if (core_.state.finished)
        return CommandError::BATTLE_FINISHED;
    if (core_.state.phase != BattlePhase::STANDBY)
        return CommandError::NOT_STANDBY_PHASE;
    switch (command.kind) {
    case CommandKind::PLAY_CARD:
        return PlayRules(rules()).validate(command);
    case CommandKind::EVOLVE:
        return EvolveRules(rules()).validate(command);
    case CommandKind::CONVERT_CARD:
        return ResourceRules(rules()).validate_convert(command);
    case CommandKind::USE_SPECIAL:
        return ResourceRules(rules()).validate_special();
    // Both need only the phase. A battle rebuilt at the start of its turn has no command after its
    // mark, so can_restore_turn() is false there, yet it accepts RESTORE_TURN.
    case CommandKind::END_STANDBY:
    case CommandKind::RESTORE_TURN:
        return CommandError::NONE;
    case CommandKind::UNKNOWN:
        break;
    }
    return CommandError::UNKNOWN_COMMAND;
}

CommandResult BattleSession::submit(const BattleCommand& command)
{
    // Refused before anything changes: the log holds only commands that were accepted, and so can
    // be submitted again.
    if (const CommandError error = validate(command); error != CommandError::NONE)
        return {error, {}};

    const int first_event = event_count();
    core_.work.start_command();
    if (command.kind == CommandKind::END_STANDBY) {
        TurnRules(core_).end_standby();
    } else {
        // Covers one whole command of the player and ends before that is logged. The end of
        // standby runs without it here.
        OverkillScope scope(core_);
        run(command);
    }
    command_log_.push_back(command);
    // The mark stands behind the last command that cannot be taken back. After a card, END_STANDBY
    // and another card the log has 3 entries and the mark is 2, so only the last card can go.
    // RESTORE_TURN moves it as well, so what that cost stays paid.
    if (command.kind == CommandKind::END_STANDBY || command.kind == CommandKind::RESTORE_TURN)
        turn_mark_ = command_log_.size();
    return {CommandError::NONE, core_.log.from(first_event)};
}

void BattleSession::run(const BattleCommand& command)
{
    switch (command.kind) {
    case CommandKind::PLAY_CARD:
        PlayRules(core_).play(command);
        break;
    case CommandKind::EVOLVE:
        EvolveRules(core_).evolve(command);
        break;
    case CommandKind::CONVERT_CARD:
        ResourceRules(core_).convert_card(command);
        break;
    case CommandKind::USE_SPECIAL:
        ResourceRules(core_).use_special();
        break;
    case CommandKind::RESTORE_TURN:
        ResourceRules(core_).pay_restore();
        break;
    // submit() handles END_STANDBY itself and validate() refuses UNKNOWN, so no kind is left for
    // this.
    default:
        assert(false);
    }
}

namespace {

/// Every unit, cell and hero that a card could be aimed at; most are refused at once.
template <class Try>
void try_targets(const BattleSession& session, const CardDef& card, int hand_index, int mode,
                 Try try_command)
{
    const BattleState& state = session.state();
    const int columns = session.plan().columns;
    // Anything but a spell is put on a column, whatever its target_mode says.
    if (card.type != CardType::SPELL) {
        for (int column = 0; column < columns; ++column)
            try_command(BattleCommand::play_card(hand_index, column, NO_UNIT, mode));
        return;
    }
    switch (card.target_mode) {
    case AimMode::NONE:
        try_command(BattleCommand::play_card(hand_index, -1, NO_UNIT, mode));
        break;
    case AimMode::ENEMY_CELL:
    case AimMode::ENEMY_SLOT:
        for (const int row : {ROW_ENEMY_FIELD, ROW_ENEMY_STANDBY})
            for (int column = 0; column < columns; ++column) {
                BattleCommand command = BattleCommand::play_card_cell(hand_index, row, column);
                command.mode = mode;
                // ENEMY_CELL leaves the standby row out, ENEMY_SLOT takes both rows: with 5
                // columns that makes 5 or 10 tries.
                if (card.target_mode == AimMode::ENEMY_SLOT || row == ROW_ENEMY_FIELD)
                    try_command(command);
            }
        break;
    default:
        // The hero stands in no row, so he is tried on his own. The other modes try each unit in
        // these three rows and leave the choice to the command's check.
        if (card.target_mode == AimMode::ENEMY_ANY)
            try_command(BattleCommand::play_card(hand_index, -1, ENEMY_HERO, mode));
        for (const int row : {ROW_PLAYER_FIELD, ROW_ENEMY_FIELD, ROW_ENEMY_STANDBY})
            for (int column = 0; column < columns; ++column)
                if (const UnitId unit = state.row(row)[size_t(column)]; unit != NO_UNIT)
                    try_command(BattleCommand::play_card(hand_index, -1, unit, mode));
    }
}

} // namespace

std::vector<BattleCommand> BattleSession::legal_commands() const
{
    std::vector<BattleCommand> legal;
    if (is_finished())
        return legal;
    // Candidates go through the same check as in submit(), so that the list cannot offer a card or
    // target which that would refuse.
    const auto try_command = [&](const BattleCommand& command) {
        if (validate(command) == CommandError::NONE)
            legal.push_back(command);
    };
    const BattleState& state = core_.state;
    for (int i = 0; i < state.hand.size(); ++i) {
        const CardDef& card = *core_.card(state.hand[i]).card;
        // Asked once a card, which spares one that cannot be paid for the tries of all modes and
        // targets. A card without modes still gets one round, with mode 0.
        if (play_cost_error(i) == CommandError::NONE)
            for (int mode = 0; mode < std::max<int>(1, int(card.modes.size())); ++mode)
                try_targets(*this, card, i, mode, try_command);
        // Outside the question of cost: a card too dear to play may still be converted.
        try_command(BattleCommand::convert_card(i));
    }
    // A unit that has evolved already is tried for the step after that: the last argument is true
    // once `evolved` is above 0.
    for (int column = 0; column < core_.columns(); ++column)
        if (const UnitId unit = state.player_field[size_t(column)]; unit != NO_UNIT)
            try_command(BattleCommand::evolve(unit, {}, core_.unit(unit).evolved > 0));
    try_command(BattleCommand::use_special());
    // An unfinished battle thus gives at least one command. RESTORE_TURN is not in the list;
    // can_restore_turn() tells about that.
    legal.push_back(BattleCommand::end_standby());
    return legal;
}

const BattleUnit* BattleSession::find_unit(UnitId id) const
{
    return rules().find_unit(id);
}

// ---- Taking the turn back

bool BattleSession::can_restore_turn() const
{
    return !is_finished() && command_log_.size() > turn_mark_;
}

int BattleSession::restore_turn_damage() const
{
    return ResourceRules(rules()).restore_turn_damage();
}

int BattleSession::restore_turn_cost() const
{
    // Turning cards into something else is taken back for nothing. One other command since the
    // mark is enough for the full price; with no command at all all_of() is true, and the cost is
    // 0.
    const bool only_conversions = std::all_of(
        command_log_.begin() + ptrdiff_t(turn_mark_), command_log_.end(),
        [](const BattleCommand& command) { return command.kind == CommandKind::CONVERT_CARD; });
    return only_conversions ? 0 : restore_turn_damage();
}

std::unique_ptr<BattleSession> BattleSession::rebuilt_at_turn_start() const
{
    // This battle stays as it is. The new one has not paid restore_turn_cost() yet. Null when
    // there is nothing to take back or the commands no longer work.
    return can_restore_turn() ? rebuilt(turn_mark_, "rebuilt_at_turn_start") : nullptr;
}

std::unique_ptr<BattleSession> BattleSession::replay_copy() const
{
    // Plays everything again from the beginning, where clone() copies the state as it stands.
    return rebuilt(command_log_.size(), "replay_copy");
}

std::unique_ptr<BattleSession> BattleSession::rebuilt(size_t command_count,
                                                      const char* caller) const
{
    // The same plan brings the same seed, so each logged command meets the state that it met the
    // first time.
    std::unique_ptr<BattleSession> session = start(core_.plan);
    for (size_t i = 0; i < command_count; ++i)
        if (const CommandResult result = session->submit(command_log_[i]); !result.ok()) {
            // Each of these was accepted once, so a refusal means that the battle went another
            // way, as it can when a card came from debug_add_to_hand(), which is not logged. Half
            // a battle helps nobody: the caller gets null.
            log_warning("BattleSession: %s: command %d rejected (%s)", caller, int(i),
                        error_code(result.error));
            return nullptr;
        }
    return session;
}

// ---- Saving and copying

namespace {

/// Stands in the last saved command. Where the game has learned new rules since, or a card other
/// numbers, the same commands may lead to another battle: that one is nobody's.
constexpr const char* LEADS_TO = "leads_to";

int mark_of(const BattleState& state)
{
    // Of 64 bits 31 are left, so the mark fits an int and is never negative.
    return int(digest(state) >> 33); // every JSON reader keeps it exact
}

} // namespace

Json BattleSession::command_dicts() const
{
    Json commands = Json::array();
    for (const BattleCommand& command : command_log_)
        commands.push_back(command.to_json());
    // One mark is enough, as it covers the state after all commands. An empty log has no record to
    // carry it.
    if (!commands.empty())
        commands.back()[LEADS_TO] = mark_of(core_.state);
    return commands;
}

// Meant for a battle just started from the same plan, since the commands are added to what is
// there. After false the ones before the bad record have been carried out, so the session is no
// longer of use.
bool BattleSession::replay_commands(const Json& commands)
{
    for (const Json& record : commands) {
        if (!record.is_object())
            return false;
        if (const CommandResult result = submit(BattleCommand::from_json(record)); !result.ok()) {
            log_warning("BattleSession: replay_commands: command rejected (%s)",
                        error_code(result.error));
            return false;
        }
        // Compared right after the command that carries it. A record without a mark passes, as all
        // but the last one do.
        if (record.contains(LEADS_TO) && get_int(record, LEADS_TO) != mark_of(core_.state)) {
            log_warning("BattleSession: replay_commands: it leads to another battle than it did");
            return false;
        }
    }
    return true;
}

std::unique_ptr<BattleSession> BattleSession::clone() const
{
    std::unique_ptr<BattleSession> copy(new BattleSession(core_.plan));
    // Takes the place of initialise(), which would shuffle, draw and report a second beginning.
    copy->copy_from(*this);
    return copy;
}

void BattleSession::copy_from(const BattleSession& other)
{
    // Work still waiting is not copied but begun afresh below, so there must be none, unless the
    // battle is over and it no longer matters.
    assert(other.core_.work.is_empty() || other.core_.state.finished);
    // Has to come along with the state, which points at spawns and the special move inside it.
    core_.plan = other.core_.plan;
    core_.state = other.core_.state;
    core_.log.continue_from(other.core_.log);
    core_.result = other.core_.result;
    core_.work.start_command();
    command_log_ = other.command_log_;
    turn_mark_ = other.turn_mark_;
}

// ---- What screens ask the rules

int BattleSession::card_cost(const CardDef& card, CardCopyId copy) const
{
    // Like the questions that follow, this is handed on unchanged, so that the number on a screen
    // comes from the class that also judges the command.
    return PlayRules(rules()).card_cost(card, copy);
}

CommandError BattleSession::play_cost_error(int hand_index) const
{
    return PlayRules(rules()).play_cost_error(hand_index);
}

UnitId BattleSession::devour_target(CardCopyId copy, int column) const
{
    return PlayRules(rules()).devour_target(copy, column);
}

CardList BattleSession::would_exile(CardCopyId copy) const
{
    return PlayRules(rules()).would_exile(copy);
}

EvolveCost BattleSession::evolve_cost_for(const BattleUnit& unit, bool to_super) const
{
    return EvolveRules(rules()).cost_for(unit, to_super);
}

ColumnList BattleSession::pick_evolve_discards(int count) const
{
    return EvolveRules(rules()).pick_discards(count);
}

bool BattleSession::special_ready() const
{
    return ResourceRules(rules()).special_ready();
}

int BattleSession::next_fatigue_damage() const
{
    return PileRules(rules()).next_fatigue_damage();
}

int BattleSession::weapon_damage_bonus(CardCopyId copy) const
{
    return ValueRules(rules()).weapon_damage_bonus(copy);
}

int BattleSession::attack_power(const BattleUnit& unit) const
{
    return AttackRules(rules()).attack_power(unit);
}

int BattleSession::battle_count(ValueKey key) const
{
    return ValueRules(rules()).battle_count(key);
}

int BattleSession::enemy_remaining() const
{
    return SpawnRules(rules()).enemy_remaining();
}

int BattleSession::rear_shift_need() const
{
    return AdvanceRules(rules()).rear_shift_need();
}

int BattleSession::game_ender_turns_left() const
{
    return EnderRules(rules()).turns_left();
}

int BattleSession::boss_skill_turns_left(const BossSkill& skill) const
{
    return BossRules(rules()).skill_turns_left(skill);
}

int BattleSession::enemy_atk_bonus() const
{
    return EnemyBuffRules(rules()).atk_bonus();
}

int BattleSession::enemy_hp_bonus() const
{
    return EnemyBuffRules(rules()).hp_bonus();
}

// ---- For trying things out

std::span<const Event> BattleSession::debug_add_to_hand(std::string_view card_id)
{
    PileRules piles(core_);
    const int first_event = event_count();
    // An unknown id or a finished battle adds nothing, and the span is empty. It looks into the
    // battle's log without owning the events.
    if (const CardDef* card = piles.player_card(core_.data().cards.find_card(card_id));
        card && !is_finished())
        piles.add_to_hand(core_.add_card(*card), DrawReason::DEBUG);
    return core_.log.from(first_event);
}

std::span<const Event> BattleSession::debug_summon_enemy_standby(std::string_view card_id,
                                                                 int column)
{
    SpawnRules spawns(core_);
    const CardDef* card = core_.data().cards.known_card(card_id);
    if (!card || is_finished())
        return {};
    // A column that is taken or does not exist is exchanged for a random free one; a number below
    // 0 then means that none is free.
    if (!spawns.free_standby_columns().contains(column))
        column = spawns.random_free_standby_column();
    if (column < 0)
        return {};

    const int first_event = event_count();
    core_.work.start_command();
    BattleUnit& unit = spawns.create_enemy_unit(*card, column);
    // Placed before the report and the trigger, so that both find the unit on the board.
    BoardRules(core_).place(unit, ROW_ENEMY_STANDBY, column);
    core_.report(event::UnitSummoned{core_.record(unit.instance_id), SummonReason::DEBUG});
    TriggerRules(core_).fire(unit.instance_id, Trigger::ON_STANDBY);
    // Comes before the events are collected, so that what the trigger set going, even the end of
    // the battle, is among them.
    DamageRules(core_).settle_and_check_end();
    return core_.log.from(first_event);
}

std::span<const Event> BattleSession::debug_fill_ap(int ap)
{
    const int first_event = event_count();
    // Only ever adds: with 7 AP and 5 asked for, the change is 0.
    PileRules(core_).change_ap(std::max(0, ap - core_.state.ap), ApReason::DEBUG);
    return core_.log.from(first_event);
}

std::span<const Event> BattleSession::debug_set_special(const SpecialMove& special)
{
    BattleState& state = core_.state;
    if (!special.id.empty()) {
        // The setup is shared and const, so a changed copy takes its place. The state then points
        // into that copy, which the new plan keeps alive.
        const auto setup = std::make_shared<BattleSetup>(*core_.plan->setup);
        setup->special = special;
        changed_plan().setup = setup;
        state.special = &setup->special;
        state.special_max = std::max(1, core_.balance().special_gauge.max);
    }
    // An empty id keeps the move there is and just fills its gauge. A battle without a move has no
    // gauge to fill.
    if (state.special_max <= 0)
        return {};
    const int first_event = event_count();
    state.special_gauge = state.special_max;
    core_.report(event::SpecialGaugeChanged{state.special_gauge, state.special_max, 0});
    return core_.log.from(first_event);
}

void BattleSession::debug_add_calamity(EnemyBuff calamity)
{
    // Overrides whatever turn it came with, so that it is dated to the next one. It goes into the
    // plan, and a battle rebuilt from that has it too.
    calamity.turn = core_.state.turn + 1;
    changed_plan().enemy_buffs.push_back(std::move(calamity));
}

void BattleSession::debug_change_luck(uint64_t seed)
{
    core_.state.rng.seed(seed);
    // The new seed alone would leave the cards in the deck in their old order, and the next draws
    // as they were.
    shuffle(core_.state.deck, core_.state.rng);
}

BattlePlan& BattleSession::changed_plan()
{
    // A copy, so that other battles with the same plan, such as clones, notice nothing. The plan
    // before stays in `original`, since the state still points at its spawns.
    const auto changed = std::make_shared<BattlePlan>(*core_.plan);
    changed->original = std::exchange(core_.plan, changed);
    return *changed;
}

} // namespace battle
