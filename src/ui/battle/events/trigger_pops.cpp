/*
 * Names what has just triggered in big letters over the board, and keeps a short list of
 * explanations beside it. Each event is first turned into a text, colour, explanation and source,
 * or into nothing if it needs no name. A source that repeats directly is left out, and the others
 * are spaced in real time, so that show may hold up the playback for a moment. The letters remove
 * themselves, while the list stays until clear lets it fade. Nothing is shown while the pace is
 * hurried.
 */
#include "ui/battle/events/trigger_pops.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/header/detail_bubble.h"
#include "ui/battle/header/player_side.h"
#include "ui/card/card_text.h"
#include "ui/look/character_art.h"
#include "ui/look/color_code.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

// The intervals are divided by the playback speed. The life of a pop is longer than either, so
// neighbours overlap in time and need different lanes.
constexpr double INTERVAL_SEC = .5, FAST_INTERVAL_SEC = .35, LIFE_SEC = .85, BEAT_SEC = .12;
constexpr int MANY_POPS = 6;
constexpr float LANES[] = {0, -58, 58};
constexpr float BELOW_TRIUMPH = 150; // the words about the last blow stay readable
constexpr Color SKILL_COLOR{1, .69f, .18f}, ENEMY_COLOR{1, .62f, .6f};

constexpr int MOST_ENTRIES = 5;
constexpr double FEED_HOLD_SEC = .5;
constexpr float BUBBLE_HEIGHT = 176, GAP = 6;
constexpr Color FEED_CLOTH = rgb(0x1a1644, .93f);

// Such a modifier without a label works unannounced; with a label it is named like any other.
bool is_silent(ModifierKind kind)
{
    return kind == ModifierKind::CARD_COST_REDUCTION ||
           kind == ModifierKind::DAMAGE_TAKEN_REDUCTION ||
           kind == ModifierKind::DAMAGE_TAKEN_INCREASE;
}

} // namespace

// ---- What is named

std::optional<TriggerPops::Pop> TriggerPops::pop_of(const Event& event) const
{
    if (const event::EffectTriggered* effect = event.as<event::EffectTriggered>())
        return effect_pop(*effect);
    if (const event::RelicTriggered* relic = event.as<event::RelicTriggered>())
        return relic_pop(*relic);
    if (const event::EvolveAbility* ability = event.as<event::EvolveAbility>())
        return ability_pop(*ability);
    // A buff without a name falls through to the end and gives no pop.
    if (const event::EnemyBuffTriggered* buff = event.as<event::EnemyBuffTriggered>();
        buff && !buff->buff->name.empty())
        return Pop{buff_label(*buff->buff), ALERT_COLOR, "buff:" + buff_label(*buff->buff),
                   CardText::rich(tr(buff->buff->text))};
    if (const event::ContractTriggered* signed_one = event.as<event::ContractTriggered>()) {
        const Contract& contract = *signed_one->contract;
        return Pop{format(tr("契約: %s"), contract.name), ALERT_COLOR, "contract:" + contract.id,
                   CardText::rich(contract.text)};
    }
    return {};
}

/// The player's own stand in great letters over the screen, and a second step has its own moment.
std::optional<TriggerPops::Pop> TriggerPops::ability_pop(const event::EvolveAbility& event) const
{
    const UnitInfo& unit = *room_.session->log().unit(event.unit);
    if (unit.owner == Side::PLAYER || event.kind == EvolveKind::SUPER_EVOLVE)
        return {};
    // Cards without a text for evolving use their general one. The explanation stays empty, as the
    // words are already in the title.
    const std::string& own = event.card->evolve_text;
    return Pop{
        own.empty() ? event.card->text : own, EVOLVE_COLOR, format("evolve:%d", unit.id), {}};
}

std::optional<TriggerPops::Pop> TriggerPops::effect_pop(const event::EffectTriggered& event) const
{
    const CardDef* card = event.source_card;
    // Abilities of evolving have their own event and would be named twice.
    if (!card || event.evolve_ability || event.special)
        return {};
    const Color color = rarity_tint(card->rarity);
    const std::string trigger(name_of(event.trigger));
    // A negative id means that no unit stands behind the effect. Then only being exiled or drawn
    // is worth a name.
    if (event.source_id < 0) {
        if (event.trigger != Trigger::ON_EXILED && event.trigger != Trigger::ON_DRAWN)
            return {};
        return Pop{card->card_name, color, format("card:%s:%s", card->id, trigger),
                   CardText::rich(card->text)};
    }
    const KeywordId keyword = event.effect ? event.effect->keyword : KeywordId::NONE;
    const ViewUnit* unit = room_.view.unit(event.source_id);
    const std::string name =
        keyword == KeywordId::NONE
            ? card->card_name
            : card->card_name + format(tr("(%s)"), app().data->keywords.display_name(keyword));
    // The unit may have left the view already; then the tint of the rarity is used. The source
    // joins unit and trigger, so several effects of one trigger in a row are called out once,
    // while another trigger of the same unit is named again.
    return Pop{name, unit && unit->owner == Side::ENEMY ? ENEMY_COLOR : color,
               format("unit:%d:%s", event.source_id, trigger), CardText::rich(card->text)};
}

std::optional<TriggerPops::Pop> TriggerPops::relic_pop(const event::RelicTriggered& event) const
{
    std::string label;
    bool skill = false;
    // With an effect, its details give the label. Without one, the relic's modifiers are searched
    // for the kind in the event, and if several match, the last one counts.
    if (event.effect) {
        label = event.effect->details->label;
        skill = event.effect->details->skill;
    } else {
        for (const RelicModifier& modifier : event.relic->modifiers)
            if (modifier.kind == event.modifier) {
                label = modifier.label;
                skill = modifier.skill;
            }
        if (label.empty() && is_silent(event.modifier))
            return {};
    }
    // The text is part of the source below, so two differently labelled effects of one relic both
    // appear.
    const std::string& text = label.empty() ? event.relic->relic_name : label;
    return Pop{text, skill ? SKILL_COLOR : rarity_tint(event.relic->rarity),
               format("relic:%s:%s", event.relic->id, text), CardText::rich(event.relic->text)};
}

// ---- Calling it out

double TriggerPops::interval() const
{
    const EventBatch batch = room_.playback_state.batch;
    int pops = 0;
    // Counts over the whole batch, including what is already past, so the rhythm stays the same
    // from start to end. More than six names use the shorter interval.
    for (int number = batch.first; number < batch.end; ++number)
        pops += names(number);
    return pops > MANY_POPS ? FAST_INTERVAL_SEC : INTERVAL_SEC;
}

Task<> TriggerPops::show(int number)
{
    if (room_.pace.hurried())
        co_return;
    // The first event number identifies the batch. A new one gets its own interval, and may name
    // the source that ended the last batch.
    if (batch_ != room_.playback_state.batch.first) {
        batch_ = room_.playback_state.batch.first;
        interval_ = interval();
        last_source_.clear();
    }
    const std::optional<Pop> pop = pop_of(room_.event(number));
    if (!pop || pop->source == last_source_)
        co_return;
    last_source_ = pop->source;

    const double speed = std::max(1.f, room_.pace.speed());
    // Only the rest of the interval is waited. At speed 2 names are .25 s apart, so if the last
    // came .1 s ago, .15 s remain.
    if (const double left = last_time_ + interval_ / speed - tree().real_time(); left > 0)
        co_await wait_real(left);
    // The player may have hurried during the wait.
    if (room_.pace.hurried())
        co_return;
    const double now = tree().real_time();
    // After a long enough break, 1.275 s at speed 1, the words return to the middle. Otherwise the
    // lane moves on in turn, so a new name does not cover the one before it.
    lane_ = now - last_time_ > LIFE_SEC * 1.5 / speed ? 0 : (lane_ + 1) % 3;
    last_time_ = now;
    spawn(*pop);
    explain(pop->text, pop->color, pop->explanation);
    room_.effects->play_sound("effect_pop");
    co_await room_.pace.wait(BEAT_SEC);
}

void TriggerPops::spawn(const Pop& pop)
{
    constexpr Vec2 BOX{760, 64};
    const Control& layer = *room_.widgets.anim_layer;
    const float drop = room_.view.enemy.hp <= 0 ? BELOW_TRIUMPH : 0;
    const Vec2 center{room_.side_edge() / 2, layer.size().y * .34f + LANES[lane_] + drop};
    TextStyle style = title_style(46);
    style.color = pop.color;
    style.outline = 12;
    // Long names shrink to fit the box less a margin of 24.
    style.size = fitting_size(pop.text, style, BOX.x - 24, 24);
    Label& label = room_.widgets.anim_layer->add<Label>().as_typed(pop.text).style(style).align(
        CENTER, CENTER);
    label.size(BOX).position(center - BOX / 2).depth(20).scale(.5f).opacity(0);
    // The chain ends by freeing the label, so nobody has to keep hold of it.
    room_.pace.tween(label)
        .opacity(1, .06)
        .scale(1.2f, .1)
        .then()
        .scale(1, .07)
        .then()
        .pause(LIFE_SEC - .5)
        .opacity(0, .25)
        .free();
}

// ---- The list of explanations

class TriggerPops::Entry : public Fluent<Entry, Panel> {
public:
    Entry(const std::string& title, const Color& color, const std::string& markup)
    {
        Box cloth;
        cloth.fill = FEED_CLOTH;
        cloth.radius = 4;
        cloth.margin = {14, 6, 10, 8};
        box(cloth);
        color_ = color;
        // The line break is added only if there is an explanation, or a title alone would leave an
        // empty line below it.
        RichText& text = add<RichText>(format("[b][color=%s]%s[/color][/b]%s%s",
                                              color_code(color.lightened(.35f)), title,
                                              markup.empty() ? "" : "\n", markup));
        text.style(body_style(13), strong_style(16)).wrap(Wrap::PHRASES);
        // Whoever plays on meanwhile never presses what was only told.
        text.pointer(Pointer::IGNORE);
        pointer(Pointer::IGNORE);
    }

    // Set once by clear. The entry is still a child while it fades, but explain no longer counts
    // it.
    bool leaving = false;

protected:
    void draw(Painter& painter) override
    {
        Panel::draw(painter);
        // Drawn after the panel, or the cloth would cover the stripe.
        painter.rect({0, 0, 4, size().y}, color_.with_alpha(.9f), 2);
    }

private:
    Color color_;
};

void TriggerPops::explain(const std::string& title, const Color& color, const std::string& markup)
{
    if (room_.pace.hurried())
        return;
    // The column is made with the first entry and then reused, so the bubble's signal is connected
    // only once.
    if (!feed_) {
        feed_ = room_.widgets.anim_layer->add<Column>(6);
        feed_->depth(15);
        room_.widgets.side->bubble().resized.connect(
            &*feed_, [this] { feed_->defer([this] { place_feed(); }); });
    }
    // Counted beforehand, because the second pass goes from the oldest on and must know how many
    // follow. With five staying only the oldest goes, which makes room for the new one to be the
    // fifth.
    int staying = 0;
    feed_->each<Entry>([&](Entry& entry) { staying += !entry.leaving; });
    feed_->each<Entry>([&](Entry& entry) {
        if (!entry.leaving && staying-- >= MOST_ENTRIES)
            entry.free();
    });
    Entry& entry = feed_->add<Entry>(title, color, markup);
    entry.opacity(0);
    room_.pace.tween(entry).opacity(1, .12);
    place_feed();
}

/// It grows upward from the bubble below the character; cards played ahead wait above.
void TriggerPops::place_feed()
{
    if (feed_->children().empty())
        return;
    const Rect window = room_.widgets.side->window().canvas_rect();
    const float bubble = room_.widgets.side->bubble().canvas_rect().y;
    // The lower edge is the higher of two lines: a fixed height above the window's bottom, or just
    // above the bubble. With no height of its own and the end kept, the column grows upward from
    // there.
    feed_
        ->place({window.x + 6, std::min(window.bottom() - BUBBLE_HEIGHT, bubble - GAP),
                 window.w - 12, 0})
        .keep(BEGIN, END);
    // The oldest go before they cover the hero's HP.
    room_.widgets.anim_layer->layout_now();
    // The rectangles are valid only after the layout just above. The newest entry is spared even
    // if it reaches too high by itself, or a long text would never be seen.
    const Node* const newest = feed_->children().back().get();
    feed_->each<Entry>([&](Entry& entry) {
        if (&entry != newest && entry.canvas_rect().y < window.y)
            entry.free();
    });
}

void TriggerPops::clear()
{
    if (!feed_)
        return;
    feed_->each<Entry>([&](Entry& entry) {
        // Calling clear again must not start a second fade on an entry that is already going.
        if (std::exchange(entry.leaving, true))
            return;
        // Runs at the base speed instead of the room's pace, so a burst or a hurried stretch does
        // not shorten the time for reading.
        Tween(entry, room_.playback->base_speed()).pause(FEED_HOLD_SEC).opacity(0, .25).free();
    });
}

} // namespace ui
