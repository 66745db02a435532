/*
 * Runs a battle against a configurable enemy, in which cards, enemies and AP can be added at will
 * and effects can be looked at alone. Changes go through debug calls of the session, whose events
 * play() then shows on the board, and they are made only while the room is at rest. show_effect
 * draws on the same board but leaves the battle itself as it was. The constructor starts no
 * battle; restart() does, and it also follows by itself when one is over.
 */
#include "workshop/sandbox_battle.h"

#include "base/format.h"
#include "base/random.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/hand/hand_keeper.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/fx/effect_fx.h"
#include "ui/fx/hit_fx.h"
#include "ui/look/hp_bar.h"
#include "ui/look/palette.h"
#include "ui/show_data.h"

namespace workshop {

using namespace kit;
using namespace ui;
using battle::BattleData;
using battle::CardDef;

namespace {

constexpr const char* ENEMY = "e_0001";
constexpr int PLAYER_HP = 999;

// Works on a scaled copy of the enemy, so the shared battle data stays as it is. A crowd replaces
// the enemy's own spawns with one card in the front and back place of each column.
std::shared_ptr<const battle::EnemyDef> make_enemy(const BattleData& data,
                                                   const SandboxBattle::Options& options)
{
    const auto enemy = std::make_shared<battle::EnemyDef>(
        run::scaled_enemy(*data.cards.enemies().find(ENEMY), options.scale, options.scale.hp));
    if (!options.crowd.empty()) {
        enemy->spawns.clear();
        for (int column = 0; column < battle::MAX_COLUMNS; ++column)
            for (const bool front : {true, false})
                enemy->spawns.push_back({.card = data.cards.find_card(options.crowd),
                                         .column = column,
                                         .front = front});
    }
    return enemy;
}

} // namespace

SandboxBattle::SandboxBattle(Options options)
    : options_(std::move(options)), screen_(add<BattleScreen>())
{
    fill();
    screen_.fill();
    // The end is told from within the battle.
    screen_.battle_over.connect(this, [this] { defer([this] { restart(); }); });
}

// Builds the whole setup anew with a fresh seed, so two battles with the same options can still
// run differently. The signal comes after the stage has started, when listeners can already reach
// the new battle.
void SandboxBattle::restart()
{
    const std::shared_ptr<const BattleData> data = app().data;
    const battle::Character& hero = *data->cards.characters().find(CHARACTER);
    const auto setup = std::make_shared<battle::BattleSetup>();
    setup->data = data;
    for (const battle::CardId card : hero.starter_deck("")->cards)
        setup->player_deck.push_back({.card_id = data->cards.card(card)->id});
    setup->stats = battle::PlayerStats::create(hero.stats);
    setup->player_hp = PLAYER_HP;
    setup->enemy = make_enemy(*data, options_);
    setup->rng_seed = uint32_t(base::fresh_seed());
    setup->initial_hand = options_.hand;
    // Holds only if the options name a hand; with an empty one the flag stays off.
    setup->initial_hand_from_deck = !options_.hand.empty();
    setup->initial_ap_override = FULL_AP;
    screen_.start_stage({.setup = setup, .character_id = CHARACTER, .label = options_.label});
    restarted.emit();
}

void SandboxBattle::begin_anew()
{
    if (screen_.room().at_rest()) // one that is over begins anew by itself
        restart();
}

// ---- Changing the battle

bool SandboxBattle::play(std::span<const battle::Event> events)
{
    if (events.empty())
        return false;
    BattleRoom& room = screen_.room();
    // The new events are taken to be the tail of the session's log, so play() has to follow the
    // debug call directly. With 40 events in the log and 3 new ones, the batch runs from 37 to 40,
    // its end not included.
    const int end = room.session->event_count();
    room.event_cursor = end;
    start(show_events({end - int(events.size()), end}));
    return true;
}

Task<> SandboxBattle::show_events(EventBatch batch)
{
    BattleRoom& room = screen_.room();
    // The hand has to know of the batch before it is played.
    room.hand->expect(batch);
    return room.play(batch);
}

void SandboxBattle::add_to_hand(const CardDef& card)
{
    bool drawn = false;
    if (screen_.room().at_rest()) {
        const std::span<const battle::Event> events =
            screen_.room().session->debug_add_to_hand(card.id);
        // The first event decides what is told. Other events are still played, but the message
        // then says that the card could not be added.
        drawn = !events.empty() && events[0].is<battle::event::CardDrawn>();
        play(events);
    }
    told.emit(drawn ? format_named(tr("「{name}」を手札に加えました"), {{"name", card.card_name}})
                    : tr("手札に加えられません(演出の再生中か、手札がいっぱい)"));
}

void SandboxBattle::summon(const CardDef& card, int column)
{
    // The session is not touched unless the room is at rest. No events means that nothing was
    // summoned, and play() returns false for that.
    const bool came = screen_.room().at_rest() &&
                      play(screen_.room().session->debug_summon_enemy_standby(card.id, column));
    told.emit(came
                  ? format_named(tr("「{name}」を敵の後衛に出しました"), {{"name", card.card_name}})
                  : tr("出せません(演出の再生中か、敵の後衛がいっぱい)"));
}

// Tells the user to wait if the room is not at rest, so callers simply return on false.
bool SandboxBattle::is_ready()
{
    if (screen_.room().at_rest())
        return true;
    told.emit(tr("演出の再生が終わってから押してください"));
    return false;
}

void SandboxBattle::fill_ap()
{
    if (!is_ready())
        return;
    play(screen_.room().session->debug_fill_ap(FULL_AP));
    // The text spells out the number itself, so it has to change together with FULL_AP.
    told.emit(tr("APを20にしました"));
}

void SandboxBattle::end_turn()
{
    if (is_ready())
        screen_.room().end_turn->end_turn();
}

// ---- Looking at an effect

std::vector<Vec2> SandboxBattle::points_of(Aim aim) const
{
    const BattleRoom& room = screen_.room();
    // The hero's point is the middle of the health bar; the other aims collect the places where an
    // enemy unit stands. Only Aim::ALL includes the back row.
    if (aim == Aim::HERO)
        return {room.widgets.enemy->bar().canvas_center()};
    std::vector<Vec2> points;
    for (const int row : {battle::ROW_ENEMY_FIELD, battle::ROW_ENEMY_STANDBY})
        for (int column = 0; column < battle::MAX_COLUMNS; ++column)
            if (const SlotView* slot = room.slot(row, column);
                slot && room.view.unit_at(row, column) &&
                (aim == Aim::ALL || row == battle::ROW_ENEMY_FIELD))
                points.push_back(slot->canvas_center());
    // The middle one of the list: index 1 of 3 points, index 2 of 4 or 5. With no unit on the
    // field the list stays empty.
    if (aim == Aim::ONE && points.size() > 1)
        points = {points[points.size() / 2]};
    return points;
}

// Returns false only before there is a session. An effect without anything to draw or play still
// counts as shown.
bool SandboxBattle::show_effect(const CardDef& card, const battle::EffectDetails& effect, Aim aim)
{
    // No damage is dealt here, so the choice of the blast gets a fixed number.
    constexpr int BARREL_DAMAGE = 5;
    BattleRoom& room = screen_.room();
    if (!room.session)
        return false;
    std::vector<Vec2> points = points_of(aim);
    // This one goes across the whole front row, so empty places are targets too, whatever the aim
    // says.
    if (effect.fx == "row_slash") {
        points.clear();
        for (const SlotView* slot : room.widgets.board->slots())
            if (slot->cell().row == battle::ROW_ENEMY_FIELD)
                points.push_back(slot->canvas_center());
    }
    std::string fx = EffectFx::barrel_blast_fx(effect.fx, BARREL_DAMAGE);
    // Special cards without an effect of their own still get a pulse; for other cards nothing is
    // drawn.
    if (fx.empty() && battle::is_special(card.rarity))
        fx = "pulse";
    if (const std::string sound = app().shows->effects.card_sfx(fx, effect.sfx, card.rarity);
        !sound.empty())
        room.effects->play_sound(sound, &card);

    double seconds = 0;
    if (EffectFx::has_fx(fx)) {
        const Vec2 center = room.effects->board_center();
        EffectFx::play(room.effects->blow_layer(), fx,
                       {.source = center,
                        .targets = points,
                        .board_center = center,
                        .color = rarity_tint(card.rarity)});
        room.effects->shake_with(fx);
        seconds = EffectFx::duration(fx);
    }
    // The hits wait for the length of the effect, or for 0 seconds if none was drawn. The points
    // are moved only here, after the effect has used them.
    if (!effect.hit_fx.empty() && effect.hit_fx != "none")
        start(show_hits(effect.hit_fx, std::move(points), seconds));
    return true;
}

// Style and points are taken by value, since the task goes on after show_effect has returned.
Task<> SandboxBattle::show_hits(std::string style, std::vector<Vec2> points, double delay)
{
    co_await next_frame();
    // The wait shrinks with the pace of the battle: 1.2 seconds at speed 2 become 0.6.
    co_await wait(delay / screen_.room().pace.speed());
    const FxLayer layer = screen_.room().effects->blow_layer();
    for (const Vec2 point : points)
        if (HitFx::draws(style))
            HitFx::play(layer, style, HitSize::MEDIUM, point);
        else
            EffectFx::play(layer, style,
                           {.source = point,
                            .targets = {point},
                            .board_center = screen_.room().effects->board_center()});
}

} // namespace workshop
