/*
 * Plays a unit's evolution as a cut scene and, for a super evolution with an ability, the strike
 * that follows. evolve() gathers the figures in a Cast, opens the scene and runs perform() until
 * it ends or skipping begins. ability() handles a later event and goes on in the same scene, so
 * the scene, the caption, the great card and the running presentations are kept in members between
 * the two. close_scene() follows either one and looks at the next event to decide whether the
 * scene stays.
 */
#include "ui/battle/events/evolve_animator.h"

#include "base/format.h"
#include "battle/rules/evolve_rules.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/evolve_caption.h"
#include "ui/battle/events/showcase_card.h"
#include "ui/battle/events/turning_card.h"
#include "ui/battle/moves/cut_scene.h"
#include "ui/fx/evolve_fx.h"
#include "ui/fx/fx_shapes.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/text_styles.h"
#include "ui/sound/music_player.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr Color NIGHT{.02f, 0, .08f};
constexpr float NIGHT_OPACITY = .6f;
constexpr float SHAKE = 5, SUPER_SHAKE = 12;
constexpr double MUSIC_FADE_SEC = 2;

constexpr double GATHER_SEC = .72, DIVE_SEC = .28;
constexpr float VEIL_OPACITY = .4f, IMPACT_SHAKE = 148;
constexpr int CARD_DEPTH = 4, TEXT_DEPTH = 6; // the character stands below both
constexpr float STEP_HASTE = 2;               // a first step is over sooner
constexpr double CAPTION_SEC = 1.5, LIGHTS_SEC = 1.5, LONGEST_WAIT = 8;

// A card with no text for this step gives its general text. That can be empty too, which
// coming_abilities() leaves out.
const std::string& ability_text(const event::EvolveAbility& ability)
{
    const CardDef& card = *ability.card;
    const std::string& own =
        ability.kind == EvolveKind::SUPER_EVOLVE ? card.sp_evolve_text : card.evolve_text;
    return own.empty() ? card.text : own;
}

} // namespace

// Coroutines take it by value, so that it lives as long as they do. make_room() needs this, as it
// runs on after perform() has returned.
struct EvolveAnimator::Cast {
    SlotView* slot;
    UnitId unit;
    const CardDef* card;
    CardInfo before{};
    int atk_gain = 0;
    bool is_super = false;
    bool own = false;
    bool has_ability = false; // that comes with its second step and has a great moment of its own

    Color color() const { return is_super ? SUPER_EVOLVE_COLOR : EVOLVE_COLOR; }
    Vec2 center() const { return slot->canvas_center(); }
};

EvolveAnimator::Cast EvolveAnimator::cast(const event::Evolved& event, SlotView& slot) const
{
    const UnitInfo& unit = *room_.session->log().unit(event.unit);
    const Balance& balance = room_.session->plan().balance;
    Cast cast{.slot = &slot,
              .unit = unit.id,
              .card = unit.card,
              .before = slot.face().info(),
              .is_super = event.kind == EvolveKind::SUPER_EVOLVE,
              .own = unit.owner == Side::PLAYER};
    cast.has_ability = cast.is_super && unit.card->has_evolve_ability(true);
    // The log's record holds the values after the step. What the card showed before is found by
    // taking the gain away again, never going below zero.
    EvolveGain gain = EvolveGain::of(*unit.card, cast.is_super, balance);
    // A direct super evolution takes both steps at once, so the first step's attack counts too.
    // With gains of 2 and 1 and an attack of 7 now, the card starts at 4 and the words say +3.
    if (event.direct)
        gain.atk += EvolveGain::of(*unit.card, false, balance).atk;
    cast.atk_gain = gain.atk;
    // Only a super evolution that came after a separate first step starts from the evolved look;
    // the others start from the plain card.
    cast.before.evolved = cast.is_super && !event.direct ? 1 : 0;
    cast.before.close_up = false;
    // HIDDEN marks an attack that is not shown. Calculating a value here would make it appear on
    // the turning card.
    if (cast.before.atk != CardInfo::HIDDEN)
        cast.before.atk = std::max(0, unit.atk - gain.atk);
    cast.before.hp = std::max(0, unit.hp - gain.hp);
    return cast;
}

// ---- The course of it

void EvolveAnimator::change_music(const event::Evolved& event) const
{
    const UnitInfo& unit = *room_.session->log().unit(event.unit);
    if (event.kind != EvolveKind::SUPER_EVOLVE || unit.owner != Side::PLAYER ||
        !unit.card->has_evolve_ability(true))
        return;
    // Without a track for this scene the present music simply plays on.
    if (const Track* track = app().music.scene(MusicLibrary::Scene::SUPER_EVOLVE))
        room_.music->play(track, {.fade_out = MUSIC_FADE_SEC, .crossfade = true});
}

Task<> EvolveAnimator::evolve(event::Evolved event)
{
    SlotView* slot = places_.slot(event.unit);
    // Two steps at once are shown as one, with the second.
    if (!slot || (event.direct && event.kind == EvolveKind::EVOLVE))
        co_return;
    const Cast cast = this->cast(event, *slot);
    // When playback is hurried no scene is opened, but close_scene() must still run to clear away
    // what an earlier event left and to end skipping.
    if (!room_.pace.hurried()) {
        open_scene(cast.is_super ? 1 : STEP_HASTE);
        co_await first_of(perform(cast), room_.pace.skipping_began);
    }
    close_scene();
}

CutScene& EvolveAnimator::open_scene(float haste)
{
    // One scene at a time: an older one that is still standing goes before the new one takes its
    // place in scene_.
    if (scene_)
        scene_->free();
    CutScene& scene = room_.widgets.anim_layer->add<CutScene>(room_.pace.speed() * haste);
    scene.pressed.connect(&scene, [this] {
        // This must be read before skipping is switched on, or it would always say that skipping
        // was on already. close_scene() uses it to end a skipping that began with a press here and
        // to leave alone one that began elsewhere.
        skipped_ = !room_.pace.skipping();
        room_.pace.skipping(true);
    });
    scene_ = scene;
    return scene;
}

/// The abilities still belong to it. What the player has skipped ends with them; their effects play
/// as ever.
void EvolveAnimator::close_scene()
{
    // The following event decides. The index is checked against the batch's end first, because
    // this event may be the last one.
    const int next = room_.playback_state.index + 1;
    const bool goes_on =
        next < room_.playback_state.batch.end && room_.event(next).is<event::EvolveAbility>();
    if (scene_ && (!goes_on || room_.pace.hurried()))
        scene_->free();
    if (caption_ && room_.pace.hurried())
        caption_->free();
    // The exchange clears the flag along with the skipping, so it is withdrawn once. While
    // abilities follow, both stay as they are.
    if (!goes_on && std::exchange(skipped_, false))
        room_.pace.skipping(false);
}

Task<> EvolveAnimator::perform(Cast cast)
{
    const Pace& pace = room_.pace;
    const FxLayer ground{scene_->ground(), pace.speed()};
    // This only starts the character, the caption and the great card, which run beside the turning
    // card. presentation_over() waits for the character and the great card later.
    if (cast.own)
        present(cast);
    if (cast.is_super) {
        ColorRect& night = scene_->ground().add<ColorRect>(NIGHT).fill().opacity(0);
        pace.tween(night).opacity(NIGHT_OPACITY, .25);
        night_ = night;
        // Rays and charge last as long as a super evolution's card is in the air, so they are over
        // when it comes down.
        const double seconds = TurningCard::air_seconds(true);
        ground.draw(cast.center(), seconds,
                    [color = SUPER_EVOLVE_COLOR.lightened(.5f)](Painter& painter, float progress) {
                        draw_fx_rays(painter, progress, 260, color, 14);
                    });
        EvolveFx::charge(ground, cast.center(), SUPER_EVOLVE_COLOR, seconds);
    }
    TurningCard& card = scene_->add<TurningCard>(
        *cast.slot, TurningCard::Look{cast.before, cast.color(), cast.is_super});
    card.depth(CARD_DEPTH);
    // From here the turning card is seen in place of the cell. When an ability follows,
    // make_room() gives the cell back.
    scene_->stand_in_for(*cast.slot);
    room_.effects->play_sound(cast.is_super ? "super_evolve" : "evolve", cast.card,
                              cast.own ? Side::PLAYER : Side::ENEMY);
    co_await card.turn(pace);
    if (cast.is_super)
        co_await pace.wait(.06);
    // The landing effects begin before slam_down(), so light, shaking and the attack gain
    // accompany the card's last drop instead of trailing it.
    land(cast);
    // The slam is started on the scene and not awaited. evolve() can then finish and the ability's
    // event can begin while the card is still coming down.
    if (cast.has_ability) {
        scene_->start(make_room(cast, card));
        co_return;
    }
    co_await card.slam_down(pace); // and stays above the lights until all is over
    co_await pace.wait(cast.is_super ? .9 : .12);
    co_await presentation_over();
}

Task<> EvolveAnimator::presentation_over()
{
    // The limit counts in real time, so a presentation that does not end holds up playback for 8
    // seconds at most.
    co_await first_of(all_of(cut_in_play_, showcase_play_), wait_real(LONGEST_WAIT));
}

void EvolveAnimator::present(const Cast& cast)
{
    Control& layer = *room_.widgets.anim_layer;
    if (caption_)
        caption_->free();
    cut_in_play_ = scene_->start(cut_in_.evolve(*scene_, *cast.slot, cast.is_super));
    EvolveCaption& caption = layer.add<EvolveCaption>(
        EvolveCaption::Text{.is_super = cast.is_super,
                            .abilities = coming_abilities(cast.unit),
                            .width = room_.side_edge(),
                            .speed = room_.pace.speed(),
                            .title_haste = cast.is_super ? 1 : STEP_HASTE});
    // free_band() reads the positions of the caption's labels, and the layer's height is needed as
    // well. Both are settled by the layout, so it has to run before the great card is made.
    layer.layout_now();
    ShowcaseCard& card = scene_->add<ShowcaseCard>(*cast.slot, caption.free_band(), layer.size().y,
                                                   cast.has_ability);
    // Before an ability the words are held for 1.5 + .72 = 2.22 seconds, which adds the time in
    // which the light gathers.
    caption.start(caption.play(CAPTION_SEC + (cast.has_ability ? GATHER_SEC : 0)));
    showcase_play_ = card.start(show_card(card, cast.has_ability));
    caption_ = caption;
    // Only a card that waits for its ability is remembered. strike() takes a set showcase_ as the
    // sign that there is a card to dive.
    if (cast.has_ability)
        showcase_ = card;
}

Task<> EvolveAnimator::show_card(ShowcaseCard& card, bool stays)
{
    const Pace& pace = scene_->pace();
    co_await card.spin_in(pace);
    // The card stays in full view here, and strike() later lets it dive and frees it. Otherwise it
    // fades after .9 seconds.
    if (stays)
        co_return;
    co_await pace.wait(.9);
    co_await pace.tween(card).opacity(0, .2);
}

/// What this evolution is about to set off, in the words of the card.
std::vector<std::string> EvolveAnimator::coming_abilities(UnitId unit) const
{
    std::vector<std::string> texts;
    for (int number = room_.playback_state.index + 1; number < room_.playback_state.batch.end;
         ++number) {
        const Event& event = room_.event(number);
        const event::EvolveAbility* ability = event.as<event::EvolveAbility>();
        // The search ends at the first event that is neither an evolution nor an ability, as what
        // comes later belongs to something else. For unit A, the row evolved A, ability B, ability
        // A, removal, ability A gives one text, that of the first ability of A.
        if (!ability && !event.is<event::Evolved>())
            break;
        if (!ability || room_.session->log().unit(ability->unit)->id != unit)
            continue;
        if (const std::string& text = ability_text(*ability); !text.empty())
            texts.push_back(text);
    }
    return texts;
}

void EvolveAnimator::land(const Cast& cast)
{
    if (night_)
        room_.pace.tween(*night_).opacity(0, .3);
    // The lights hang in the animation layer and not in the scene, so they can burn out after the
    // scene has been closed. They are freed after LIGHTS_SEC.
    Control& lights = room_.widgets.anim_layer->add<Control>().fill();
    const FxLayer layer{lights, room_.pace.speed()};
    layer.after(LIGHTS_SEC, [&lights] { lights.free(); });
    const Vec2 center = cast.center();
    // With an ability to come, the burst is left out here, since strike() brings the big bang.
    if (!cast.has_ability)
        RarityFx::burst(layer, center, cast.is_super ? Rarity::BALANCE_BREAKER : Rarity::GOLD,
                        cast.is_super ? 1.5f : .9f);
    if (cast.is_super && !cast.has_ability)
        EvolveFx::land(layer, center, SUPER_EVOLVE_COLOR);
    const Rect cell = cast.slot->canvas_rect();
    // The ripple spreads at the foot of the cell, 6 above its lower edge: a cell at y 100 with
    // height 150 has it at 244.
    EvolveFx::ground_ripple(layer, {center.x, cell.y + cell.h - 6}, cast.color(),
                            cast.is_super ? 2 : 1);
    room_.effects->shake(cast.is_super ? SUPER_SHAKE : SHAKE);
    float_gain(cast);
    // The player's own evolution has its title from present(), so only the enemy's needs these
    // words.
    if (cast.is_super && !cast.own)
        announce_enemy(*cast.card);
}

/// The cell shows itself before its ability strikes.
Task<> EvolveAnimator::make_room(Cast cast, TurningCard& card)
{
    co_await card.slam_down(room_.pace);
    // The cell comes back before the card is freed, or there would be a moment with neither of
    // them to see.
    scene_->give_back(*cast.slot);
    card.free();
}

// ---- Its ability

Task<> EvolveAnimator::ability(event::EvolveAbility event)
{
    if (event.kind == EvolveKind::SUPER_EVOLVE && !room_.pace.hurried()) {
        // The scene of evolve() is normally still open. It is missing when that evolution was
        // hurried past or not shown, and then a new one at normal haste serves.
        if (!scene_)
            open_scene();
        co_await first_of(strike(places_.slot(event.unit), event.card), room_.pace.skipping_began);
    }
    close_scene();
}

/// Light gathers, the great card dives into its cell, and everything shakes.
Task<> EvolveAnimator::strike(SlotView* slot, const CardDef* card)
{
    const Pace& pace = room_.pace;
    // A unit that is no longer on the board still has its ability shown, at the middle of the
    // board.
    const Vec2 target = slot ? slot->canvas_center() : room_.effects->board_center();
    room_.effects->play_sound("sp_evolve_meteor", card);
    ColorRect& veil = scene_->ground().add<ColorRect>(NIGHT).fill().opacity(0);
    pace.tween(veil).opacity(VEIL_OPACITY, GATHER_SEC / 2);

    // Both branches lead to the impact after GATHER_SEC and DIVE_SEC, together 1 second. Without a
    // great card the light gathers at the target itself and that time is just waited out.
    if (showcase_ && slot) {
        EvolveFx::gather(room_.effects->layer(), showcase_->canvas_center(), showcase_->radius(),
                         SUPER_EVOLVE_COLOR, GATHER_SEC);
        co_await pace.wait(GATHER_SEC);
        co_await showcase_->dive(*slot, pace, DIVE_SEC);
        showcase_->free();
    } else {
        // Half the cell's diagonal, so the circle reaches its corners: a cell of 90 by 120 gives
        // 75.
        const float radius = slot ? slot->canvas_rect().size().length() / 2 : 120;
        EvolveFx::gather(room_.effects->layer(), target, radius, SUPER_EVOLVE_COLOR,
                         GATHER_SEC + DIVE_SEC / 2);
        co_await pace.wait(GATHER_SEC + DIVE_SEC);
    }

    room_.effects->play_sound("sp_evolve_impact", card);
    room_.effects->shake_big(IMPACT_SHAKE);
    if (slot) {
        room_.effects->flash(*slot, SUPER_EVOLVE_COLOR);
        room_.effects->pop(*slot);
    }
    EvolveFx::big_bang(room_.effects->layer(), target, SUPER_EVOLVE_COLOR);
    EvolveFx::edge_lightning(room_.effects->layer(), SUPER_EVOLVE_COLOR, .3, 2);
    pace.tween(veil).opacity(0, .6);
    co_await pace.wait(.45);
    // The character may still be on the screen. The caller closes the scene after this, which
    // would cut it short.
    co_await presentation_over();
}

// ---- Words

void EvolveAnimator::float_gain(const Cast& cast)
{
    Label& label = room_.widgets.anim_layer->add<Label>(
        format(tr("ATK +%d"), cast.atk_gain), TextStyle{.size = cast.is_super ? 64.f : 44.f,
                                                        .weight = 900,
                                                        .font = Font::NUMBER,
                                                        .color = cast.color(),
                                                        .outline = 10,
                                                        .outline_color = INK});
    // The label is centred by hand, so its size has to be known before its place can be worked
    // out.
    const Vec2 size = label.needed_size();
    Vec2 place = cast.center() - Vec2{0, 30} - size / 2;
    place.x = std::max(WORDS_MARGIN, place.x); // large ones are wider than the first column
    label.position(place).size(size).depth(TEXT_DEPTH).scale(1.8f).opacity(0);
    // Three tweens run side by side: it pops in, rises after .15 seconds and fades after .7. The
    // rise ends at .15 + .9 = 1.05 and the label is freed at .7 + .3 + .05, also 1.05, so it is
    // not freed while still moving.
    room_.pace.tween(label).opacity(1, .06).scale(1, .22, BACK_OUT);
    room_.pace.tween(label).pause(.15).y(place.y - 50, .9);
    room_.pace.tween(label).pause(.7).opacity(0, .3).then().pause(.05).free();
}

void EvolveAnimator::announce_enemy(const CardDef& card)
{
    Column& words = room_.widgets.anim_layer->add<Column>(0);
    TextStyle title = title_style(84);
    title.color = SUPER_EVOLVE_COLOR.lightened(.3f);
    title.outline = 16;
    title.outline_color = {.25f, 0, .2f};
    words.add<Label>("超進化!", title).align(CENTER, CENTER);
    TextStyle name = title_style(30);
    name.color = WHITE;
    name.outline = 8;
    words.add<Label>("★★ " + card.card_name, name).align(CENTER, CENTER);
    const Vec2 size = words.needed_size();
    // The words stand over the middle of the enemy's field, whichever cell evolved, and 40 above
    // the centre of column 2.
    const Vec2 middle = room_.slot(ROW_ENEMY_FIELD, 2)->canvas_center() - Vec2{0, 40};
    words.position(middle - size / 2).size(size).depth(TEXT_DEPTH).scale(1.7f).opacity(0);
    // Appearing, holding and fading follow one another, and after .25 + .55 + .3 = 1.1 seconds the
    // column frees itself.
    room_.pace.tween(words)
        .opacity(1, .08)
        .scale(1, .25, BACK_OUT)
        .then()
        .pause(.55)
        .opacity(0, .3)
        .free();
}

} // namespace ui
