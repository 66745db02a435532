#include "ui/battle/event_animator.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/effect_stage.h"
#include "ui/battle/header_keeper.h"
#include "ui/battle/hp_bar.h"
#include "ui/battle/slot_view.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace battle;
using kit::Color;
using kit::Task;
using kit::Vec2;

namespace {

constexpr Color COLOR_DAMAGE{1, .4f, .4f}, COLOR_HEAL{.45f, 1, .6f}, COLOR_BUFF{1, .9f, .4f};
constexpr Color COLOR_POISON{.65f, .88f, .42f}, COLOR_FIRE{1, .55f, .2f}, COLOR_FATIGUE{.78f, .6f, 1};

/// What stands beside a number that did not come from a blow.
struct DamageTag {
    DamageCause cause;
    const char* text;
    Color color;
};
constexpr DamageTag DAMAGE_TAGS[] = {
    {DamageCause::POISON, "毒", COLOR_POISON},
    {DamageCause::FIRE, "炎", COLOR_FIRE},
    {DamageCause::FATIGUE, "疲労", COLOR_FATIGUE},
    {DamageCause::DRAIN, "吸収", {.95f, .2f, .35f}},
    {DamageCause::RESTORE_TURN, "戻す", COLOR_DAMAGE},
};

} // namespace

Task<> EventAnimator::animate(const Event& event)
{
    return event.visit([this](const auto& record) { return show(record); });
}

template <class Other> Task<> EventAnimator::show(Other)
{
    co_return;
}

// ---- Where it happens

SlotView* EventAnimator::slot_of(UnitRecord record) const
{
    const UnitInfo* unit = room_.session->log().unit(record);
    return unit ? room_.slot(unit->row, unit->column) : nullptr;
}

kit::Control* EventAnimator::control_of(const EventTarget& target) const
{
    if (target.kind == EventTarget::Kind::HERO)
        return target.owner == Side::PLAYER ? room_.widgets.player_bar : room_.widgets.enemy_bar;
    return slot_of(target.unit);
}

// ---- The course of the turn

Task<> EventAnimator::show(event::TurnStart event)
{
    if (!room_.pace.hurried())
        room_.effects->banner(event.extra ? "EXTRA TURN!" : format("TURN %d", event.turn), {.5f, .8f, 1});
    co_await room_.pace.wait(.75);
}

Task<> EventAnimator::show(event::EnemyBuffNotice)
{
    return room_.header->announce_buffs();
}

Task<> EventAnimator::show(event::CardPlayed event)
{
    if (event.column < 0) {
        room_.effects->banner(event.card->card_name, COLOR_BUFF);
        co_await room_.pace.wait(.35);
    }
}

Task<> EventAnimator::show(event::CardDrawn)
{
    co_await room_.pace.wait(.06);
}

// ---- Coming and going

Task<> EventAnimator::arrive(UnitRecord unit)
{
    if (SlotView* slot = slot_of(unit))
        room_.effects->pop(*slot);
    co_await room_.pace.wait(.22);
}

Task<> EventAnimator::show(event::UnitSummoned event)
{
    return arrive(event.unit);
}

Task<> EventAnimator::show(event::EnemyAnnounced event)
{
    return arrive(event.unit);
}

Task<> EventAnimator::show(event::EnemyAdvanced event)
{
    return arrive(event.unit);
}

Task<> EventAnimator::show(event::UnitDied event)
{
    if (SlotView* slot = slot_of(event.unit)) {
        room_.effects->impact(slot->canvas_center(), COLOR_DAMAGE);
        room_.pace.tween(*slot).opacity(0, .3).then().call([slot] { slot->opacity(1); });
    }
    co_await room_.pace.wait(.3);
}

Task<> EventAnimator::show(event::Evolved event)
{
    SlotView* slot = slot_of(event.unit);
    if (!slot)
        co_return;
    room_.effects->flash(*slot, {2.2f, 2.2f, 2.2f});
    room_.effects->impact(slot->canvas_center(), COLOR_BUFF);
    room_.effects->banner(event.kind == EvolveKind::SUPER_EVOLVE ? tr("超進化！") : tr("進化！"), COLOR_BUFF);
    co_await room_.pace.wait(.6);
}

// ---- Blows

/// Whom this attack strikes: the next attack damage that comes from the unit.
EventTarget EventAnimator::attack_target(int act) const
{
    const EventLog& log = room_.session->log();
    const UnitId attacker = log.unit(log[act].as<event::UnitAct>()->unit)->id;
    for (int number = act + 1; number < room_.playback.batch.end; ++number) {
        const event::Damage* hit = log[number].as<event::Damage>();
        if (hit && hit->cause == DamageCause::ATTACK && hit->source_id == attacker)
            return hit->target;
        if (log[number].is<event::UnitAct>())
            break;
    }
    return {};
}

Task<> EventAnimator::show(event::UnitAct event)
{
    SlotView* slot = slot_of(event.unit);
    const EventTarget target = attack_target(room_.playback.index);
    const kit::Control* goal = control_of(target);
    if (!slot || !goal)
        co_return;
    const Vec2 home = slot->position();
    const Vec2 way = goal->canvas_center() - slot->canvas_center();
    const Vec2 lunge = way * (std::min(60.f, way.length() * .5f) / std::max(1.f, way.length()));
    slot->depth(20);
    co_await room_.pace.tween(*slot).position(home - lunge * .25f, .1, kit::QUAD_OUT).then().position(home + lunge, .08, kit::QUAD_IN);
    room_.pace.tween(*slot).position(home, .18, kit::QUAD_OUT).call([slot] { slot->depth(0); });
}

Task<> EventAnimator::show(event::Damage event)
{
    kit::Control* target = control_of(event.target);
    if (!target)
        co_return;
    const Vec2 point = target->canvas_center();
    Color color = COLOR_DAMAGE;
    std::string tag;
    for (const DamageTag& entry : DAMAGE_TAGS)
        if (entry.cause == event.cause) {
            color = entry.color;
            tag = tr(entry.text);
        }
    if (event.amount > 0) {
        room_.effects->flash(*target, {1.8f, .6f, .6f});
        room_.effects->shake(std::clamp(float(event.amount), 2.f, 14.f));
    }
    number(event.amount, color, point, tag);
    co_await room_.pace.wait(.4);
}

Task<> EventAnimator::show(event::Healed event)
{
    if (const kit::Control* target = control_of(event.target))
        number(event.amount, COLOR_HEAL, target->canvas_center());
    co_await room_.pace.wait(.3);
}

void EventAnimator::number(int amount, const Color& color, Vec2 point, const std::string& tag)
{
    kit::Label& label = room_.widgets.anim_layer->add<kit::Label>(tag + std::to_string(amount));
    label.style({.size = std::min(90.f, 44 + float(amount) * 2), .weight = 900, .color = color, .outline = 9});
    label.align(kit::CENTER, kit::CENTER).position(point - Vec2{100, 50}).size({200, 100}).scale(.3f);
    room_.pace.tween(label)
        .scale(1.25f, .1, kit::QUAD_OUT)
        .then()
        .scale(1, .1)
        .then()
        .pause(.25)
        .y(point.y - 80, .3, kit::QUAD_IN)
        .opacity(0, .3)
        .then()
        .call([&label] { label.free(); });
}

// ---- Groups

Task<int> EventAnimator::animate_run(int, int)
{
    co_return 0;
}

void EventAnimator::begin_group(int, int) {}
void EventAnimator::end_group() {}

bool EventAnimator::is_follower(int) const
{
    return false;
}

} // namespace ui
