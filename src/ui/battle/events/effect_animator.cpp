/*
 * Shows one triggered effect: it finds out whether an earlier effect has already drawn it, gathers
 * the points it strikes, plays picture and sound, and waits until the picture is over. The events
 * are read from the log by number, and the grouping looks back and ahead within the current batch.
 * The first effect of a group draws for the later ones, which then take no time, so leader_of,
 * is_follower and all_targets have to agree on where a group ends. Special moves take a path of
 * their own, and a cleaving blow shows the fate of its victims at the moment it hits.
 */
#include "ui/battle/events/effect_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/death_animator.h"
#include "ui/battle/events/turn_parts.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/look/text_styles.h"
#include "ui/show_data.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr double LEAST_SEC = .3;
constexpr int TEXT_DEPTH = 16; // above the halves of whoever was cut down

/// After these, an effect belongs to a new moment.
bool begins_anew(const Event& event)
{
    return begins_turn_part(event) || event.is<event::UnitSummoned>() ||
           event.is<event::Evolved>() || event.is<event::EvolveAbility>() ||
           event.is<event::RelicTriggered>() || event.is<event::EnemyBuffTriggered>();
}

// The trigger counts as well: two effects of the same card and unit that were set off differently
// are two moments.
bool same_moment(const event::EffectTriggered& a, const event::EffectTriggered& b)
{
    return a.source_card == b.source_card && a.source_id == b.source_id && a.trigger == b.trigger &&
           a.evolve_ability == b.evolve_ability;
}

const std::string& fx_of(const event::EffectTriggered& effect)
{
    // Static, because a reference to it is returned; it must outlive the call.
    static const std::string none;
    return effect.effect ? effect.effect->details->fx : none;
}

/// Struck once over everybody, however many effects it takes.
bool merges(const std::string& fx)
{
    // An effect named here must look right with the targets of several events at once, since its
    // followers draw nothing themselves.
    return fx == "burn" || fx == "thunder" || fx == "blood_river" || fx == "blood_slash";
}

bool is_sized_explosion(const std::string& fx)
{
    return fx == "explosion_small" || fx == "explosion_medium" || fx == "explosion_large";
}

} // namespace

// ---- What belongs together

const EffectAnimator::Effect* EffectAnimator::effect(int number) const
{
    // Null for an event of another kind. Those who dereference the result rely on the number being
    // that of an effect.
    return room_.event(number).as<Effect>();
}

const EffectAnimator::Effect* EffectAnimator::leader_of(int number) const
{
    // The nearest effect before decides alone; if it is of another moment, the search does not go
    // on behind it. Other events, such as damage, are passed over. With effects at 10 and 12 and
    // damage at 11, the leader of 12 is 10; had a unit been summoned at 11, there would be none.
    for (int before = number - 1; before >= room_.playback_state.batch.first; --before) {
        if (const Effect* earlier = effect(before))
            return same_moment(*earlier, *effect(number)) ? earlier : nullptr;
        if (begins_anew(room_.event(before)))
            return nullptr;
    }
    return nullptr;
}

bool EffectAnimator::is_follower(int number) const
{
    const Effect* follower = effect(number);
    if (!follower || !merges(fx_of(*follower)))
        return false;
    // The leader may be a follower itself. Of three burns of one moment at 10, 12 and 14, the last
    // follows 12 and 12 follows 10, so only 10 is drawn.
    const Effect* leader = leader_of(number);
    return leader && fx_of(*leader) == fx_of(*follower);
}

/// Those of its followers, too.
std::vector<EventTarget> EffectAnimator::all_targets(int number) const
{
    const EventLog& log = room_.session->log();
    const auto own = log.list(effect(number)->targets);
    // Nothing is sorted out: a target struck by two effects of the group is in the list twice.
    std::vector<EventTarget> targets(own.begin(), own.end());
    if (!merges(fx_of(*effect(number))))
        return targets;
    // Ends at the first effect that is no follower, or at a new beginning. Events in between that
    // are neither, such as damage, do not end the group.
    for (int next = number + 1; next < room_.playback_state.batch.end; ++next) {
        if (effect(next)) {
            if (!is_follower(next))
                break;
            const auto more = log.list(effect(next)->targets);
            targets.insert(targets.end(), more.begin(), more.end());
        } else if (begins_anew(room_.event(next))) {
            break;
        }
    }
    return targets;
}

// ---- Where it strikes

std::vector<Vec2> EffectAnimator::cell_centers(int row, int column) const
{
    std::vector<Vec2> centers;
    for (const SlotView* slot : room_.widgets.board->slots())
        if (slot->cell().row == row && (column < 0 || slot->cell().column == column))
            centers.push_back(slot->canvas_center());
    return centers;
}

std::vector<Vec2> EffectAnimator::target_points(int number,
                                                const std::vector<EventTarget>& targets) const
{
    const Effect& event = *effect(number);
    const std::string& fx = fx_of(event);
    const ViewUnit* source = room_.view.unit(event.source_id);
    // An effect whose unit is no longer in the view counts as the player's, and so aims at the
    // enemy's side.
    const bool by_enemy = source && source->owner == Side::ENEMY;
    if (fx == "row_slash")
        return cell_centers(by_enemy ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD);
    // Without a source there is no column to go by, and the effect is treated like the others
    // below.
    if (fx == "column_blast" && source) {
        std::vector<Vec2> column =
            cell_centers(by_enemy ? ROW_PLAYER_FIELD : ROW_ENEMY_FIELD, source->column);
        // The player's blast also reaches the standby row behind the enemy field; the enemy's
        // stays on the player field.
        if (!by_enemy)
            for (const Vec2 behind : cell_centers(ROW_ENEMY_STANDBY, source->column))
                column.push_back(behind);
        return column;
    }
    std::vector<Vec2> points;
    // Named cells go before targets: once the event has some, its units and heroes add no points.
    if (const auto cells = room_.session->log().list(event.cells); !cells.empty()) {
        for (const Cell cell : cells)
            if (const SlotView* slot = room_.slot(cell.row, cell.column))
                points.push_back(slot->canvas_center());
        return points;
    }
    // The cards in the hand are added to the targets and do not replace them, so this case does
    // not return.
    if (event.effect && event.effect->action == Action::DESTROY_HAND) {
        const HandFan& hand = room_.widgets.hand->fan();
        for (int place = 0; place < hand.card_count(); ++place)
            points.push_back(hand.resting_center(place));
    }
    for (const EventTarget& target : targets)
        if (target.kind == EventTarget::Kind::UNIT ||
            (target.kind == EventTarget::Kind::HERO && app().shows->effects.hits_hero(fx)))
            if (const std::optional<Vec2> center = places_.center(target))
                points.push_back(*center);
    return points;
}

std::vector<Vec2> EffectAnimator::hero_points(const std::vector<EventTarget>& targets) const
{
    std::vector<Vec2> points;
    for (const EventTarget& target : targets) {
        // One unit among the targets empties the list, because only an effect on heroes alone is
        // to burst upon them.
        if (target.kind == EventTarget::Kind::UNIT)
            return {};
        if (target.kind == EventTarget::Kind::HERO)
            points.push_back(*places_.center(target));
    }
    return points;
}

// ---- Showing it

Task<> EffectAnimator::show(int number)
{
    // A copy, so that its values hold through the waits below.
    const Effect event = *effect(number);
    if (event.special) {
        co_await show_special(number);
        co_return;
    }
    // From here on the card is dereferenced for its rarity, so an effect without one has to end
    // here.
    if (!event.source_card) {
        co_await room_.pace.wait(.15);
        co_return;
    }
    if (is_follower(number))
        co_return;

    const std::string& fx = fx_of(event);
    const bool destroys = event.effect && event.effect->action == Action::DESTROY;
    const bool cleaves = destroys && fx == "cleave" && !room_.pace.hurried();
    const bool goes_on = leader_of(number) != nullptr;
    const ViewUnit* source = room_.view.unit(event.source_id);
    const Side side = source ? source->owner : Side::PLAYER;
    SlotView* slot = source ? room_.slot_of(event.source_id) : nullptr;
    if (slot && !goes_on)
        room_.effects->flash(*slot, {1, 1, .7f});
    // A cleave leaves out this flash, because its victims are dealt with when the blade hits.
    if (destroys && !cleaves)
        for (const EventTarget& target : room_.session->log().list(event.targets))
            if (SlotView* victim =
                    target.kind == EventTarget::Kind::UNIT ? places_.slot(target.unit) : nullptr)
                room_.effects->flash(*victim, DAMAGE_COLOR);

    std::string id = EffectFx::barrel_blast_fx(fx, event.value);
    const std::string own_sound = event.effect ? event.effect->details->sfx : "";
    // A further effect of the same moment with neither picture nor sound is just a short beat.
    // This has to come before the pulse is chosen, or a card of special rarity would pulse again
    // for it.
    if (goes_on && id.empty() && !cleaves && own_sound.empty()) {
        co_await room_.pace.wait(.05);
        co_return;
    }
    if (id.empty() && is_special(event.source_card->rarity))
        id = "pulse";
    if (const std::string sound =
            app().shows->effects.card_sfx(id, own_sound, event.source_card->rarity);
        !sound.empty())
        room_.effects->play_sound(sound, event.source_card, side);
    double seconds = 0;
    if (EffectFx::has_fx(id) && !room_.pace.hurried()) {
        draw(number, id, slot ? slot->canvas_center() : room_.effects->board_center(),
             source != nullptr);
        seconds = EffectFx::duration(id);
    }
    // cleave has already waited until the hit, so that time is taken off the rest. The least time
    // below also catches a result under zero, as when the picture is not in the catalogue.
    if (cleaves) {
        co_await cleave(number);
        seconds -= EffectFx::CLEAVE_HIT_SEC;
    }
    co_await room_.pace.wait(std::max(seconds, LEAST_SEC));
}

void EffectAnimator::draw(int number, const std::string& id, Vec2 origin, bool from_unit)
{
    const Effect& event = *effect(number);
    const std::vector<EventTarget> targets = all_targets(number);
    EffectAim aim{.source = origin,
                  .targets = target_points(number, targets),
                  .board_center = room_.effects->board_center(),
                  .color = rarity_tint(event.source_card->rarity)};
    if (event.effect && event.effect->action == Action::DESTROY_HAND)
        aim.target_size = CardView::SIZE;

    // A barrel goes off where it stands; what is thrown, where it lands.
    std::vector<Vec2> sources{origin};
    // An explosion on heroes alone, with no cells named, goes off at the heroes. Otherwise one
    // that comes from no unit goes off at its targets, and one from a unit stays at the origin.
    if (is_sized_explosion(id)) {
        const std::vector<Vec2> heroes =
            event.cells.count == 0 ? hero_points(targets) : std::vector<Vec2>{};
        if (!heroes.empty())
            sources = heroes;
        else if (!from_unit && !aim.targets.empty())
            sources = aim.targets;
    }
    // Three sources give three explosions, but the board shakes once, after the loop.
    for (const Vec2 source : sources) {
        aim.source = source;
        EffectFx::play(room_.effects->blow_layer(), id, aim);
    }
    room_.effects->shake_with(id);
}

/// The cells that the move is about, else those of its units; with those of its followers.
std::vector<Vec2> EffectAnimator::special_points(int number) const
{
    const EventLog& log = room_.session->log();
    std::vector<Vec2> points;
    for (int next = number; next < room_.playback_state.batch.end; ++next) {
        const Effect* part = effect(next);
        // The group has to end where all_targets would end it; else a later effect would be drawn
        // twice or not at all.
        if (next > number && (part ? !is_follower(next) : begins_anew(room_.event(next))))
            break;
        if (!part)
            continue;
        const auto cells = log.list(part->cells);
        for (const Cell cell : cells)
            if (const SlotView* slot = room_.slot(cell.row, cell.column))
                points.push_back(slot->canvas_center());
        // Decided for each part on its own: one may give cells and the next its units. Heroes give
        // no point here.
        if (cells.empty())
            for (const EventTarget& target : log.list(part->targets))
                if (const SlotView* slot = target.kind == EventTarget::Kind::UNIT
                                               ? places_.slot(target.unit)
                                               : nullptr)
                    points.push_back(slot->canvas_center());
    }
    return points;
}

Task<> EffectAnimator::show_special(int number)
{
    const Effect& event = *effect(number);
    const std::string& fx = fx_of(event);
    // show sends special moves here before its own check for followers, so it has to be made
    // again.
    if (is_follower(number))
        co_return;
    const std::vector<Vec2> points = special_points(number);
    if (room_.pace.hurried() || !EffectFx::has_fx(fx) || points.empty()) {
        co_await room_.pace.wait(.1);
        co_return;
    }
    EffectFx::play(room_.effects->blow_layer(), fx,
                   {.source = room_.widgets.hand->deck().canvas_center(),
                    .targets = points,
                    .board_center = room_.effects->board_center(),
                    .color = BUFF_COLOR});
    room_.effects->shake_with(fx);
    co_await room_.pace.wait(std::max(EffectFx::duration(fx), LEAST_SEC));
}

// ---- A blade that cuts through

Task<> EffectAnimator::cleave(int number)
{
    // The blade needs this time to arrive. Only then are the units cut down or declared
    // unbreakable, in the middle of the picture that show has started.
    co_await room_.pace.wait(EffectFx::CLEAVE_HIT_SEC);
    const EventLog& log = room_.session->log();
    for (const EventTarget& target : log.list(effect(number)->targets)) {
        const UnitInfo* unit = log.unit(target);
        if (!unit)
            continue;
        if (const event::DestroyPrevented* saved = saved_ahead(number, unit->id))
            tell_unbreakable(saved->keyword);
        else
            deaths_.cut_down(*unit);
    }
}

const event::DestroyPrevented* EffectAnimator::saved_ahead(int number, UnitId id) const
{
    for (int next = number + 1; next < room_.playback_state.batch.end; ++next) {
        const Event& event = room_.event(next);
        // The next effect or part of the turn ends the search, so that a rescue from a later blow
        // is not credited to this one.
        if (event.is<Effect>() || begins_turn_part(event))
            break;
        if (const event::DestroyPrevented* saved = event.as<event::DestroyPrevented>();
            saved && room_.session->log().unit(saved->unit)->id == id)
            return saved;
    }
    return nullptr;
}

void EffectAnimator::tell_unbreakable(KeywordId keyword) const
{
    constexpr Vec2 BOX{620, 130};
    const bool by_keyword = keyword != KeywordId::NONE;
    const std::string reason =
        by_keyword
            ? "\n" + format(tr("キーワード能力「%s」"), app().data->keywords.display_name(keyword))
            : "";
    TextStyle style = title_style(44);
    style.color = by_keyword ? keyword_color(keyword) : BUFF_COLOR;
    style.outline = 10;
    Label& label =
        room_.widgets.anim_layer->add<Label>().as_typed(tr("破壊できない!") + reason).style(style);
    label.align(CENTER, CENTER)
        .size(BOX)
        .position(room_.effects->board_center() - BOX / 2)
        .depth(TEXT_DEPTH)
        .scale(1.5f);
    // The tween is not waited for: it runs on while cleave goes to the next target, and frees the
    // label at its end.
    room_.pace.tween(label)
        .scale(1, .15, BACK_OUT)
        .then()
        .pause(.75) // what the others broke for is told next
        .opacity(0, .2)
        .free();
}

} // namespace ui
