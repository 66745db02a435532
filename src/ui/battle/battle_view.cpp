/*
 * Keeps the screen's own copy of the battle and moves it through the event log. sync copies the
 * engine's present state, wind_back turns that copy into the state before the first event, and
 * apply then sends one event at a time through a Mover. The Mover takes unit values from the log's
 * records, not from the engine, which may already be further on. difference_to builds a second
 * view with sync and compares the two, which makes sense only once all events have been applied.
 */
#include "ui/battle/battle_view.h"

#include "base/contains.h"
#include "base/format.h"
#include "i18n/i18n.h"

#include <algorithm>

namespace ui {

using namespace battle;

namespace {

// Used by sync for units that are already in play, so it also takes over how far they have
// evolved.
ViewUnit view_of(const BattleUnit& unit)
{
    return {
        .id = unit.instance_id,
        .card = unit.card,
        .owner = unit.owner,
        .row = unit.row,
        .column = unit.column,
        .hp = unit.current_hp,
        .max_hp = unit.max_hp,
        .atk = unit.current_atk,
        .evolved = unit.evolved,
        .zombie = unit.zombie,
        .game_ender = unit.game_ender,
        .copy = unit.copy,
        .halved = unit.halved,
        .alert_spawn = unit.alert_spawn,
        .abilities = unit.abilities(),
        .keywords = unit.all_keywords(),
        .statuses = unit.statuses,
    };
}

// Used for units that arrive through an event. It leaves evolved at 0; an Evolved event raises it
// later.
ViewUnit view_of(const UnitInfo& info)
{
    return {
        .id = info.id,
        .card = info.card,
        .owner = info.owner,
        .row = info.row,
        .column = info.column,
        .hp = info.hp,
        .max_hp = info.max_hp,
        .atk = info.atk,
        .zombie = info.zombie,
        .game_ender = info.game_ender,
        .copy = info.copy,
        .halved = info.halved,
        .alert_spawn = info.alert_spawn,
        .abilities = info.abilities,
        .keywords = info.keywords,
        .statuses = info.statuses,
    };
}

BattleView::HeroView view_of(const BattleHero& hero)
{
    // Filled by position, so the order must match the fields of HeroView: hp, max_hp, bars,
    // poison, barrier.
    return {hero.hp, hero.max_hp, hero.bars_left(), hero.statuses[Status::POISON],
            hero.keywords.value(KeywordId::BARRIER)};
}

/// Moves the view by one event: an overload for each kind that changes what is shown.
class Mover {
public:
    // Holds references only and lives for a single apply. An event kind without an overload of its
    // own falls to the empty template below, so a new kind that changes what is shown needs one
    // here, or the view silently drifts from the engine.
    Mover(BattleView& view, const EventLog& log) : view_(view), log_(log) {}

    void operator()(const event::TurnStart& event) { view_.turn = event.turn; }
    void operator()(const event::ApChanged& event) { view_.ap = event.ap; }
    void operator()(const event::ApBoostChanged& event) { view_.ap_boost = event.boost; }
    void operator()(const event::GoldChanged& event) { view_.gold = event.gold; }
    void operator()(const event::BattleCountChanged& event)
    {
        view_.battle_counts[event.key] = event.value;
    }
    void operator()(const event::SpecialGaugeChanged& event)
    {
        // Must be worked out before the gauge is overwritten, as it compares old with new. With a
        // maximum of 10, going from 8 to 11 gives true, and the next change from 11 to 12 gives
        // false again. A maximum of 0 never counts as filled.
        view_.special_just_filled =
            event.max > 0 && view_.special_gauge < event.max && event.value >= event.max;
        view_.special_gauge = event.value;
    }
    void operator()(const event::Fatigue& event)
    {
        // The view works out the next damage itself: after a hit of 2 with a step of 1 it shows 3.
        view_.fatigue_next = event.damage + view_.fatigue_step;
    }

    // Piles
    void operator()(const event::CardDrawn& event) { take_from_deck(event.from == Pile::DECK); }
    void operator()(const event::CardDiscarded& event)
    {
        // Only a card that went from the deck to a full hand lowers the count here; other discards
        // leave the deck as it is.
        take_from_deck(event.reason == DiscardReason::HAND_FULL && event.from == Pile::DECK);
    }
    void operator()(const event::CardMilled&) { take_from_deck(true); }
    void operator()(const event::CardExiled& event) { take_from_deck(event.from == Pile::DECK); }
    void operator()(const event::CardAdded&) { ++view_.deck; }
    void operator()(const event::CardReturned&) { ++view_.deck; }
    void operator()(const event::DeckRecycled& event) { view_.deck += event.count; }

    // Units that come, move and go
    void operator()(const event::EnemyAnnounced& event) { arrive(event.unit); }
    void operator()(const event::UnitSummoned& event)
    {
        // A unit summoned from the deck takes its card along; for other reasons the count stays.
        take_from_deck(event.reason == SummonReason::DECK);
        arrive(event.unit);
    }
    void operator()(const event::EnemyAdvanced& event) { update(event.unit); }
    void operator()(const event::GuardMoved& event) { update(event.unit); }
    void operator()(const event::MadDogMoved& event) { update(event.unit); }
    void operator()(const event::CataclysmMoved& event) { update(event.unit); }
    void operator()(const event::RearShifted& event) { update_keywords(event.unit, true); }
    void operator()(const event::UnitDied& event)
    {
        // The unit stays in the map, so it can still be found and drawn, until UnitRemoved erases
        // it.
        if (ViewUnit* unit = shown(event.unit))
            unit->dying = true;
    }
    void operator()(const event::UnitRemoved& event)
    {
        // The record is only a key into the log; the map is keyed by the unit's id, so that has to
        // be looked up first.
        if (const UnitInfo* info = log_.unit(event.unit))
            view_.units.erase(info->id);
    }

    // Numbers on units and heroes
    void operator()(const event::Damage& event)
    {
        if (event.target.kind != EventTarget::Kind::HERO) {
            update(event.target.unit);
        } else {
            hero(event.target.owner).hp = event.remaining;
            // Overkill adds up only for hits on the enemy hero; the player's own is not counted.
            view_.overkill += event.target.owner == Side::ENEMY ? event.overkill : 0;
        }
    }
    void operator()(const event::Healed& event)
    {
        if (event.target.kind == EventTarget::Kind::HERO)
            hero(event.target.owner).hp = event.remaining;
        else
            update(event.target.unit);
    }
    void operator()(const event::HeroBreak& event)
    {
        // A break replaces current and maximum HP together, since the next bar may have a
        // different size.
        BattleView::HeroView& broken = hero(event.owner);
        broken.hp = event.hp;
        broken.max_hp = event.max_hp;
        broken.bars = event.bars_left;
    }
    // Leaves just the bar in use. The HP are not touched here.
    void operator()(const event::HeavenStrike& event) { hero(event.target.owner).bars = 1; }
    void operator()(const event::HeroRevived& event) { view_.player.hp = event.hp; }
    void operator()(const event::StatsGained& event) { update(event.target.unit); }
    void operator()(const event::BuffApplied& event) { update(event.target.unit); }
    void operator()(const event::BuffExpired& event) { update(event.target.unit); }
    void operator()(const event::Evolved& event)
    {
        update(event.unit);
        // update copies place and numbers but not the evolution, so that is set here: 2 for a
        // super evolution, 1 for any other kind.
        if (ViewUnit* unit = shown(event.unit))
            unit->evolved = event.kind == EvolveKind::SUPER_EVOLVE ? 2 : 1;
    }

    // Statuses, keywords, cells
    void operator()(const event::StatusChanged& event)
    {
        if (event.target.kind == EventTarget::Kind::HERO)
            hero(event.target.owner).poison = event.value;
        else if (ViewUnit* unit = shown(event.target.unit))
            unit->statuses[event.status] = std::max(0, event.value);
    }
    void operator()(const event::KeywordGranted& event)
    {
        // The value matters only for a hero's barrier; a unit's keywords are read afresh from its
        // record.
        change_keyword(event.target, event.keyword, event.value);
    }
    void operator()(const event::KeywordExpired& event)
    {
        change_keyword(event.target, event.keyword, event.value);
    }
    void operator()(const event::KeywordDecayed& event)
    {
        change_keyword(event.target, event.keyword, event.value);
    }
    void operator()(const event::BarrierBroken& event)
    {
        change_keyword(event.target, KeywordId::BARRIER, event.value);
    }
    void operator()(const event::CountdownTick& event)
    {
        // False leaves place, HP and attack alone and refreshes only keywords and abilities.
        update_keywords(event.target.unit, false);
    }
    void operator()(const event::AwakenTick& event) { update_keywords(event.target.unit, false); }
    void operator()(const event::UnitNullified& event)
    {
        update_keywords(event.target.unit, false);
    }
    void operator()(const event::MarksDestroyed& event)
    {
        update_keywords(event.target.unit, true);
    }
    void operator()(const event::FieldStatusChanged& event)
    {
        // Both grids are indexed by row, then column. Every status but CATACLYSM lands in the fire
        // grid.
        auto& values = event.status == Status::CATACLYSM ? view_.cataclysm : view_.fire;
        values[event.cell.row][event.cell.column] = event.value;
    }

    // The enemy's side
    void operator()(const event::EnemyRemainingChanged& event)
    {
        view_.remaining = event.remaining;
    }
    void operator()(const event::GameEnderWarning& event) { view_.ender_left = event.turns_left; }
    void operator()(const event::GameEnderAppeared& event)
    {
        // The warning is over once it has appeared, and -1 hides the countdown.
        view_.ender_left = -1;
        view_.ender_wave = event.wave;
    }
    void operator()(const event::EnemyBuffTriggered& event)
    {
        // The index is checked before the cast, since a negative one would turn into a huge
        // size_t. Each warlord is noted once, even if its buff triggers again.
        if (event.buff && event.buff->kind == EnemyBuffKind::WARLORD && event.index >= 0 &&
            !view_.warlord_came(size_t(event.index)))
            view_.warlord_done.push_back(event.index);
    }
    void operator()(const event::ChestDropped& event) { view_.chests.push_back(event.rarity); }

    /// The others only have a presentation.
    template <class Other> void operator()(const Other&) {}

private:
    BattleView::HeroView& hero(Side side)
    {
        return side == Side::PLAYER ? view_.player : view_.enemy;
    }
    ViewUnit* shown(UnitRecord record)
    {
        // Null in two cases: the log has no info for the record, or the unit is not on the board
        // the view shows. Callers then skip the change.
        const UnitInfo* info = log_.unit(record);
        return info ? view_.unit(info->id) : nullptr;
    }
    // Never falls below 0. wind_back has to work around this limit when it counts cards.
    void take_from_deck(bool taken) { view_.deck = std::max(0, view_.deck - (taken ? 1 : 0)); }

    void arrive(UnitRecord record)
    {
        // Overwrites an entry with the same id, so a unit that is announced and later summoned
        // starts again from the newer record, with dying and evolved reset.
        if (const UnitInfo* info = log_.unit(record))
            view_.units[info->id] = view_of(*info);
    }
    void update(UnitRecord record)
    {
        ViewUnit* unit = shown(record);
        if (!unit)
            return;
        // shown found a unit through this same info, so the pointer is not null here.
        const UnitInfo& info = *log_.unit(record);
        unit->row = info.row;
        unit->column = info.column;
        unit->hp = info.hp;
        unit->max_hp = info.max_hp;
        unit->atk = info.atk;
    }
    void update_keywords(UnitRecord record, bool numbers_too)
    {
        if (numbers_too)
            update(record);
        // Keywords and abilities are replaced as a whole, not merged, so those missing from the
        // record disappear from the view too.
        if (ViewUnit* unit = shown(record)) {
            unit->keywords = log_.unit(record)->keywords;
            unit->abilities = log_.unit(record)->abilities;
        }
    }
    void change_keyword(const EventTarget& target, KeywordId keyword, int value)
    {
        // Of a hero's keywords the view keeps only the barrier; changes to others are dropped.
        if (target.kind == EventTarget::Kind::UNIT)
            update_keywords(target.unit, false);
        else if (target.kind == EventTarget::Kind::HERO && keyword == KeywordId::BARRIER)
            hero(target.owner).barrier = value;
    }

    BattleView& view_;
    const EventLog& log_;
};

} // namespace

void BattleView::sync(const BattleSession& session)
{
    const BattleState& state = session.state();
    // Rebuilding from nothing also drops units that were still marked as dying and pointers others
    // may hold into the map.
    units.clear();
    for (const int row : {ROW_ENEMY_STANDBY, ROW_ENEMY_FIELD, ROW_PLAYER_FIELD})
        for (const UnitId id : state.row(row))
            if (id != NO_UNIT)
                units[id] = view_of(state.units[id]);
    player = view_of(state.player_hero);
    enemy = view_of(state.enemy_hero);
    turn = state.turn;
    ap = state.ap;
    ap_boost = state.ap_boost;
    gold = state.gold;
    deck = state.deck.size();
    overkill = state.overkill_total;
    remaining = session.enemy_remaining();
    ender_wave = state.ender_wave;
    // The countdown shows only if turns are left and either the limit is near or the enemy has
    // been cleared. With warn_turns at 3, 5 turns left give -1 and 2 left give 2; once cleared, 5
    // left are shown as 5. 0 left gives -1 in both cases.
    const int left = session.game_ender_turns_left();
    const bool near =
        left <= session.plan().balance.game_ender.warn_turns || state.enemy_cleared_turn >= 0;
    ender_left = left > 0 && near ? left : -1;
    fatigue_next = session.next_fatigue_damage();
    fatigue_step = session.plan().balance.fatigue.step;
    special_gauge = state.special_gauge;
    // This marks a step from one event to the next, and a fresh copy has no step before it.
    special_just_filled = false;
    warlord_done.assign(state.warlord_done.begin(), state.warlord_done.end());
    chests.assign(state.chests.begin(), state.chests.end());
    battle_counts.clear();
    // Starts from the keyword definitions, so a count that is still 0 also gets an entry.
    for (const KeywordDef& keyword : session.setup().data->keywords.all())
        if (keyword.battle_count)
            battle_counts[keyword.count_key] = session.battle_count(keyword.count_key);
    for (int column = 0; column < MAX_COLUMNS; ++column) {
        // The engine keeps one array per row, the view one grid. The standby row has no cataclysm
        // source and is not written.
        const size_t at = size_t(column);
        fire[ROW_ENEMY_STANDBY][column] = state.enemy_standby_fire[at];
        fire[ROW_ENEMY_FIELD][column] = state.enemy_fire[at];
        fire[ROW_PLAYER_FIELD][column] = state.player_fire[at];
        cataclysm[ROW_ENEMY_FIELD][column] = state.enemy_cataclysm[at];
        cataclysm[ROW_PLAYER_FIELD][column] = state.player_cataclysm[at];
    }
}

void BattleView::wind_back(const BattleSession& session)
{
    // Comes first to fill in what the events do not give, such as the fatigue step and the
    // player's maximum HP. The lines below then reset what the events will build up again.
    sync(session);
    units.clear();
    chests.clear();
    ap = ap_boost = gold = overkill = 0;
    turn = 1;
    // The starting HP come from the log, because the engine's may have changed by now. A hero's
    // barrier that the log grants goes back to 0, or it would be on show before its own event
    // plays.
    for (const Event& event : session.log().from(0))
        if (const event::BattleStart* start = event.as<event::BattleStart>()) {
            player.hp = start->player_hp;
            enemy.hp = enemy.max_hp = start->enemy_hp;
            enemy.bars = start->enemy_bars;
        } else if (const event::KeywordGranted* granted = event.as<event::KeywordGranted>()) {
            if (granted->keyword == KeywordId::BARRIER &&
                granted->target.kind == EventTarget::Kind::HERO)
                (granted->target.owner == Side::PLAYER ? player : enemy).barrier = 0;
        }
    // The deck as it was before all that is about to be shown.
    constexpr int PLENTY = 10'000;
    // Plays the whole log on a scratch view to learn how far the events move the deck. It starts
    // with plenty of cards because a count stopped at 0 would lose draws.
    BattleView replay;
    replay.deck = PLENTY;
    for (const Event& event : session.log().from(0))
        replay.apply(session.log(), event);
    // Undoes the net change. If the engine has 35 cards left after 5 draws, the replay ends at
    // 9,995, and 35 + 10,000 - 9,995 gives the 40 from before.
    deck = std::max(0, deck + PLENTY - replay.deck);
}

void BattleView::apply(const EventLog& log, const Event& event)
{
    // visit picks the Mover overload that fits the event's kind.
    event.visit(Mover(*this, log));
}

std::string BattleView::difference_to(const BattleSession& session) const
{
    BattleView engine;
    engine.sync(session);
    // With equal counts, finding every engine id in the view below proves that both hold the same
    // units.
    if (units.size() != engine.units.size())
        return format(tr("ユニット数 %d / %d"), units.size(), engine.units.size());
    for (const auto& [id, actual] : engine.units) {
        const ViewUnit* shown = unit(id);
        if (!shown)
            return format(tr("ユニット%dが表示にない"), id);
        if (shown->row != actual.row || shown->column != actual.column)
            return format(tr("ユニット%dの位置"), id);
        // Attack comes before HP in the text, for the shown pair and for the actual one.
        if (shown->hp != actual.hp || shown->atk != actual.atk)
            return format(tr("ユニット%dの数値 表示 %d/%d 実際 %d/%d"), id, shown->atk, shown->hp,
                          actual.atk, actual.hp);
    }
    // Returns the first difference only. Values such as turn, AP, gold, statuses and keywords are
    // not compared, so an empty result says nothing about them.
    if (player.hp != engine.player.hp || enemy.hp != engine.enemy.hp ||
        enemy.bars != engine.enemy.bars)
        return tr("本体HP");
    if (deck != engine.deck)
        return format(tr("デッキの枚数 表示 %d 実際 %d"), deck, engine.deck);
    if (overkill != engine.overkill)
        return format(tr("超過ダメージ 表示 %d 実際 %d"), overkill, engine.overkill);
    return "";
}

const ViewUnit* BattleView::unit(UnitId id) const
{
    const auto found = units.find(id);
    return found == units.end() ? nullptr : &found->second;
}

ViewUnit* BattleView::unit(UnitId id)
{
    // Reuses the const lookup. Casting const away is allowed because this overload runs on a view
    // that is not const.
    return const_cast<ViewUnit*>(std::as_const(*this).unit(id));
}

const ViewUnit* BattleView::unit_at(int row, int column) const
{
    // Searches all units in id order. A dying one still holds its cell until it is removed.
    for (const auto& [id, unit] : units)
        if (unit.row == row && unit.column == column)
            return &unit;
    return nullptr;
}

bool BattleView::warlord_came(size_t buff) const
{
    return base::contains(warlord_done, int(buff));
}

} // namespace ui
