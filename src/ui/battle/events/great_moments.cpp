/*
 * Turns a battle's largest events into cut-ins, banners, effects and music. Full scenes go through
 * open(), which skips the former one before adding the next and keeps it in scene_ for showing()
 * and clear(). When the pace is hurried the great pictures are dropped, but state that outlasts
 * the moment still changes: phase music, falling rain and the record of waves shown. shown_ holds
 * both card ids and wave keys until clear().
 */
#include "ui/battle/events/great_moments.h"

#include "base/format.h"
#include "base/resources.h"
#include "i18n/i18n.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/events/god_landing_view.h"
#include "ui/battle/events/playback.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/moves/detail_texts.h"
#include "ui/battle/moves/end_turn_keeper.h"
#include "ui/cutin/boss_cutin_view.h"
#include "ui/cutin/card_cutin_view.h"
#include "ui/fx/calamity_fx.h"
#include "ui/fx/effect_fx.h"
#include "ui/look/hp_bar.h"
#include "ui/look/text_styles.h"
#include "ui/sound/music_player.h"

#include <algorithm>

namespace ui {

using namespace battle;
using namespace kit;

namespace {

constexpr int SCENE_DEPTH = 40;
constexpr double MUSIC_FADE_SEC = 1.2;
constexpr float IMPACT_SHAKE = 22;
constexpr Color RAIN_TEXT{.6f, .8f, 1}, PALE{1, .9f, .9f}, KEYWORDS{1, .75f, .4f};
constexpr float WIDEST_KEYWORDS = 1180; // each one that falls teaches the others another
constexpr double HEAVEN_CHARGE_SEC = .35;

const Track* playable(const std::string& id)
{
    // Null for an empty id, an id the player doesn't know and a track whose file isn't there;
    // callers then start nothing.
    const Track* track = id.empty() ? nullptr : app().music.track(id);
    return track && base::resource_exists(track->file) ? track : nullptr;
}

} // namespace

template <class Scene, class... Arguments> Scene& GreatMoments::open(Arguments&&... arguments)
{
    // The former scene is skipped before scene_ is overwritten, since afterwards nothing here
    // could reach it.
    if (scene_)
        scene_->skip();
    room_.details->hide_popups(); // they would lie over it
    Scene& scene = room_.screen.add<Scene>(std::forward<Arguments>(arguments)...);
    scene.depth(SCENE_DEPTH);
    scene_ = scene;
    return scene;
}

void GreatMoments::clear()
{
    shown_.clear();
    // An open scene and the rain are children of the screen, not of this class, so emptying shown_
    // alone would carry them into the next battle.
    if (scene_)
        scene_->skip();
    if (rain_)
        rain_->free();
}

void GreatMoments::play_track(const std::string& id)
{
    if (const Track* track = playable(id))
        room_.music->play(track, {.fade_out = MUSIC_FADE_SEC});
}

// ---- Cards

Task<bool> GreatMoments::card(const CardDef* card, std::string when)
{
    if (room_.pace.hurried() || !card || !CardCutin::available(card->id))
        co_return false;
    const CardCutin cutin = CardCutin::of(card->id);
    // Checked before the id is recorded, so a request for another moment doesn't use up a
    // once-per-battle card. Once "play" was shown, a second "play" of such a card returns false.
    if (cutin.when != when || (cutin.once_per_battle && shown_.contains(card->id)))
        co_return false;
    shown_.insert(card->id);
    CardCutinView& view = open<CardCutinView>(*card, room_.pace.speed());
    view.play_sound = [this, card](const char* key) { room_.effects->play_sound(key, card); };
    // Who moves the mouse to the red button and presses has not only seen enough. Fingers tap
    // anywhere.
    view.pressed.connect(&view, [this](const InputEvent& press) {
        if (!press.touch && room_.widgets.actions->end_turn().contains(press.point))
            room_.end_turn->end_turn();
        else
            tree().ignore_stray_presses();
    });
    co_await view.finished;
    co_return true;
}

// ---- Bosses

Task<> GreatMoments::boss_skill(event::BossSkillTriggered event)
{
    play_track(event.skill->bgm);
    // This kind gets the full cut-in and nothing more. The others get a banner and half a second,
    // and only THUNDER adds an effect here.
    if (event.skill->kind == BossSkillKind::BATTLE_MEMORY) {
        co_await show_skill(event.skill->name, event.skill->text);
        co_return;
    }
    room_.effects->play_sound("calamity_warning");
    room_.effects->banner(format(tr("「%s」!"), event.skill->name), ENDER_COLOR);
    co_await room_.pace.wait(.5);
    if (event.skill->kind == BossSkillKind::THUNDER)
        co_await thunder(event.targets);
}

Task<> GreatMoments::break_skill(event::BossBreakSkill event)
{
    // Unlike in boss_skill(), the cut-in is asked for whatever the kind, and the bolts follow only
    // once it has ended.
    co_await show_skill(event.skill->name, event.skill->text);
    if (event.skill->kind == BreakSkillKind::THUNDER)
        co_await thunder(event.targets);
}

Task<> GreatMoments::show_skill(std::string name, std::string text)
{
    const std::string& enemy = room_.session->setup().enemy->id;
    // Without time or a picture the skill is told by a banner. When hurried, even the banner's
    // wait is left out; otherwise it ends early once skipping begins.
    if (room_.pace.hurried() || !Texture::exists(BossCutinView::boss_path(enemy))) {
        room_.effects->play_sound("calamity_warning");
        room_.effects->banner(format(tr("「%s」!"), name), ENDER_COLOR, plain_text(text));
        if (!room_.pace.hurried())
            co_await first_of(wait(1.2 / GreatScene::readable(room_.pace.speed())),
                              room_.pace.skipping_began);
        co_return;
    }
    CardCutinView::BossSkill skill{enemy, std::move(name), std::move(text)};
    CardCutinView& view = open<CardCutinView>(std::move(skill), room_.pace.speed());
    view.play_sound = [this](const char* key) {
        room_.effects->play_sound(key, nullptr, Side::ENEMY);
    };
    co_await view.finished;
}

Task<> GreatMoments::thunder(Entries<EventTarget> targets)
{
    if (room_.pace.hurried())
        co_return;
    // Targets for which no centre is found are left out, so the list may be empty while the sound
    // and the shake still come.
    std::vector<Vec2> points;
    for (const EventTarget& target : room_.session->log().list(targets))
        if (const std::optional<Vec2> point = places_.center(target))
            points.push_back(*point);
    room_.effects->play_sound("thunder", nullptr, Side::ENEMY);
    EffectFx::play(room_.effects->blow_layer(), "thunder",
                   {.source = room_.widgets.enemy->bar().canvas_center(),
                    .targets = points,
                    .board_center = room_.effects->board_center(),
                    .color = CATACLYSM_COLOR});
    room_.effects->shake_with("thunder");
    co_await room_.pace.wait(EffectFx::duration("thunder"));
}

Task<> GreatMoments::phase_shift(event::BossPhaseShift event)
{
    const PhaseShift& shift = *event.shift;
    // The scene would have changed the music at its end, so leaving it out means doing that here.
    if (room_.pace.hurried()) {
        play_track(shift.bgm);
        co_return;
    }
    GodLandingView::Options options{.picture = shift.image,
                                    .speaker = shift.speaker,
                                    .lines = shift.lines,
                                    .speed = room_.playback->base_speed()};
    // Impact and hush come at the landing, the music once the talk is over; the view calls each of
    // them once at most.
    options.impact = [this] {
        room_.effects->play_sound("meteor_impact");
        room_.effects->shake_big(IMPACT_SHAKE);
    };
    options.hush = [this] { room_.music->stop(GodLandingView::HUSH_SEC); };
    options.music = [this, id = shift.bgm] {
        if (const Track* track = playable(id))
            room_.music->play(track);
    };
    GodLandingView& view = open<GodLandingView>(std::move(options));
    co_await view.finished;
}

// ---- Calamities

Task<> GreatMoments::calamity(event::CalamityTriggered event)
{
    BoardFx& effects = *room_.effects;
    const std::string title = event.buff->title;
    const bool rain = event.buff->calamity == CalamityType::POISON_RAIN;
    // Rain that already falls isn't started again: a second overlay would take the first one's
    // place in rain_, and stop_rain() could no longer free it.
    if (rain && rain_) {
        effects.float_text(format(tr("%s 毒+"), title), POISON_COLOR,
                           room_.slot(ROW_ENEMY_FIELD, 2)->canvas_center());
        co_await room_.pace.wait(.25);
        co_return;
    }
    effects.play_sound("calamity_warning");
    effects.banner(format(tr("天災「%s」!"), title), rain ? RAIN_TEXT : ENDER_COLOR);
    if (rain) {
        start_rain();
        co_await room_.pace.wait(.6);
        co_return;
    }
    co_await room_.pace.wait(.5);
    co_await meteor();
}

Task<> GreatMoments::meteor()
{
    if (room_.pace.hurried())
        co_return;
    BoardFx& effects = *room_.effects;
    effects.play_sound("meteor_fall");
    // The callback belongs to the effect, while this task only waits for the fall and its
    // aftermath together, so that what follows doesn't start during them.
    MeteorFx::play(effects.blow_layer(), room_.slot(ROW_ENEMY_FIELD, 2)->canvas_center(),
                   [&effects] {
                       effects.play_sound("meteor_impact");
                       effects.shake_big(IMPACT_SHAKE);
                   });
    co_await room_.pace.wait(MeteorFx::FALL_SEC + MeteorFx::AFTER_SEC);
}

void GreatMoments::start_rain()
{
    RainOverlay& overlay = room_.screen.add<RainOverlay>();
    overlay.to_before(*room_.widgets.anim_layer);
    rain_ = overlay;
}

void GreatMoments::resume_rain()
{
    // One poison rain anywhere in the log is enough, however many times it triggered, because
    // repeats add no second overlay.
    const auto rains = [](const Event& event) {
        const event::CalamityTriggered* calamity = event.as<event::CalamityTriggered>();
        return calamity && calamity->buff->calamity == CalamityType::POISON_RAIN;
    };
    const std::span<const Event> events = room_.session->log().from(0);
    if (std::any_of(events.begin(), events.end(), rains))
        start_rain();
}

bool GreatMoments::stop_rain()
{
    // rain_ is weak, so it is empty both before the first rain and once the overlay is gone.
    if (!rain_)
        return false;
    rain_->free();
    return true;
}

// ---- What ends a battle

Task<> GreatMoments::game_ender(event::GameEnderAppeared event)
{
    if (SlotView* slot = places_.slot(event.unit))
        room_.effects->pop(*slot);
    const UnitInfo unit = *room_.session->log().unit(event.unit);
    // The key joins card and wave, such as "ogre 2": a second ogre in wave 2 finds it taken, while
    // wave 3 makes a new one. It is recorded before the hurried return, so a card and wave passed
    // in a hurry don't take the screen later.
    const bool first_of_wave = shown_.insert(format("%s %d", unit.card->id, event.wave)).second;
    if (room_.pace.hurried())
        co_return;
    room_.effects->play_sound("alert_warning");
    if (!first_of_wave) {
        co_await room_.pace.wait(.25);
        co_return;
    }
    // Everything hangs on one transparent layer, so a single fade shows or hides it and one free()
    // removes it all.
    Control& layer = room_.widgets.anim_layer->add<Control>().fill().depth(30).opacity(0);
    layer.add<ColorRect>(BLACK.with_alpha(.62f)).fill();
    const FxLayer behind(layer, GreatScene::readable(room_.pace.speed()));
    const Vec2 middle = room_.screen.size() / 2;
    behind.burst({"circle_05", middle, ENDER_COLOR.with_alpha(.5f), 500, 1300, 2});
    behind.burst({"light_03", middle, ENDER_COLOR.with_alpha(.8f), 700, 1200, 1.6, .5f});
    Column& lines = layer.add<Column>(4).place(MIDDLE, {});
    const auto line = [&](const std::string& text, float size, const Color& color) -> Label& {
        return lines
            .add<Label>(text, TextStyle{.size = size,
                                        .font = Font::TITLE,
                                        .color = color,
                                        .outline = 12,
                                        .outline_color = BLACK})
            .align(CENTER);
    };
    line("GAME ENDER", 78, ENDER_COLOR);
    line(format(tr("%s(波 %d)"), unit.card->card_name, event.wave), 34, PALE);
    line(app().data->keywords.line(unit.keywords), 28, KEYWORDS)
        .wrap(Wrap::PHRASES)
        .min_width(WIDEST_KEYWORDS);
    line(format("ATK %d / HP %d", unit.atk, unit.hp), 26, PALE);
    Pace& pace = room_.pace;
    lines.scale(1.6f);
    pace.tween(layer).opacity(1, .18);
    pace.tween(lines).scale(1, .25, BACK_OUT);
    // The text stays for a readable time or until skipping begins; the fade-out and free() run in
    // both cases, or the dark layer would stay over the board.
    co_await first_of(wait(1.2 / GreatScene::readable(pace.speed())), pace.skipping_began);
    co_await pace.tween(layer).opacity(0, .3);
    layer.free();
}

Task<> GreatMoments::heaven_strike()
{
    if (room_.pace.hurried())
        co_return;
    BoardFx& effects = *room_.effects;
    const Vec2 center = effects.board_center();
    effects.play_sound("thunder");
    EffectFx::play(effects.layer(), "heaven_strike",
                   {.source = center,
                    .targets = {room_.widgets.enemy->bar().canvas_center()},
                    .board_center = center,
                    .color = {1, .95f, .6f}});
    // The shake and the title come .35 seconds into the effect. The last wait subtracts the same
    // amount, so both waits together last as long as the effect: a duration of 1.35 would give .35
    // and then 1.
    co_await room_.pace.wait(HEAVEN_CHARGE_SEC);
    effects.shake_big(EffectFx::shake("heaven_strike"));
    Label& title = room_.widgets.anim_layer->add<Label>(tr("天撃"),
                                                        TextStyle{.size = 190,
                                                                  .font = Font::TITLE,
                                                                  .color = {1, .93f, .55f},
                                                                  .outline = 30,
                                                                  .outline_color = {.1f, .06f, 0}});
    title.align(CENTER, CENTER).shrink_to(60);
    title.place(Rect::around(center, {880, 260})).depth(30);
    title.scale(2.4f).opacity(0);
    // Not awaited: the words run on by themselves, so the chain ends by freeing the label.
    effects.tween_words(title)
        .scale(1, .18, BACK_OUT)
        .opacity(1, .08)
        .then()
        .pause(1.1)
        .opacity(0, .35)
        .free();
    co_await room_.pace.wait(EffectFx::duration("heaven_strike") - HEAVEN_CHARGE_SEC);
}

} // namespace ui
