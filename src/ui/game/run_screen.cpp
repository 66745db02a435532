#include "ui/game/run_screen.h"

#include "base/format.h"
#include "base/log.h"
#include "i18n/i18n.h"
#include "kit/machine/load_ahead.h"
#include "run/events/event_logic.h"
#include "run/events/event_scenes.h"
#include "run/map/map_scenes.h"
#include "run/rewards/battle_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/deck_pick.h"
#include "run/shop/shop_scenes.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/battle_tips.h"
#include "ui/card/deck_picker.h"
#include "ui/look/raised_button_style.h"
#include "ui/news/alert_bulletin.h"
#include "ui/news/run_notices.h"
#include "ui/reward/cooking_view.h"
#include "ui/reward/item_choice_view.h"
#include "ui/reward/mark_slot_view.h"
#include "ui/reward/pack_open_view.h"
#include "ui/reward/reward_row_view.h"
#include "ui/reward/treasure_view.h"
#include "ui/reward/way_choice_view.h"
#include "ui/run/event_view.h"
#include "ui/run/god_gate_view.h"
#include "ui/run/god_talk_view.h"
#include "ui/run/map_view.h"
#include "ui/run/relic_sale_view.h"
#include "ui/run/run_bar.h"
#include "ui/run/shop_view.h"
#include "ui/run/step_views.h"
#include "ui/sound/music_player.h"

#include <algorithm>

namespace ui {

using namespace kit;
using run::Answer;

namespace {

/// What the next step may show, while the player still chooses.
void load_offers_ahead(const run::RunMap& road)
{
    for (const int offer : road.offers) {
        const run::MapNode& node = road.nodes[size_t(offer)];
        if (node.is_battle())
            load_ahead(Texture::load("assets/enemies/" + node.enemy_id + ".png"));
        else if (!node.event_id.empty())
            for (const char* folder : {"bg/", "portrait/"})
                load_ahead(Texture::load("assets/events/" + (folder + node.event_id) + ".png"));
    }
}

/// Gains have a scene of their own, and purchases are heard.
bool shows_nowhere_else(const run::News& news, run::Place place)
{
    return !news.text.empty() &&
           (news.tone == run::Tone::WARNING || news.tone == run::Tone::FADED ||
            (place == run::Place::SHOP && news.sound.empty()));
}

} // namespace

void RunScreen::build()
{
    music_ = &add<MusicPlayer>();
    views_ = &add<Control>();
    views_->fill();
    notices_ = &add<RunNotices>();
    playing_ = start(play());
    every_frame(true);
}

Task<> RunScreen::play()
{
    while (!run_->over()) {
        tell(run_->take_news());
        const run::Place place = run_->core().place;
        prepare(run_->now());
        Answer answer = co_await show(run_->now());
        if (run_->answer(std::move(answer)) != run::AnswerError::NONE) {
            base::log_error("RunScreen: the answer to %s is not allowed",
                            run_->now().scene.type().name());
            co_await next_frame();
        }
        if (run_->core().place != place)
            leave_place();
    }
    tell(run_->take_news());
    finished.emit();
}

/// Levels of the cards, music, the bar on top, and what the guide may explain.
void RunScreen::prepare(const run::Moment& now)
{
    app().unlock_levels.clear();
    for (const auto& [card, level] : run_->core().state.unlock_seen)
        app().unlock_levels[card] = int(level);
    play_music(now);
    if (const auto* due = now.as<run::BattleDue>())
        enemy_met.emit(due->setup->enemy->id);
    if (run_->core().place == run::Place::EVENT) { // a rest is none
        if (const auto* event = now.as<run::EventOpen>())
            event_met.emit(event->event_id);
        else if (const auto* offers = now.as<run::EventOffers>())
            event_met.emit(offers->event_id);
    }
    const bool rewards = run_->core().place == run::Place::REWARD;
    if (rewards && !bar_) {
        bar_ = &views_->add<RunBar>(run_->core(), *this);
        bar_->depth(20);
    }
    if (rewards && !now.as<run::DishCooked>()) // who eats feels better after the cooking
        bar_->refresh();
    if (slot_ && !now.as<run::SlotRolled>() && !now.as<run::DeckPick>())
        std::exchange(slot_, nullptr)->free();
}

/// Battles choose their own.
void RunScreen::play_music(const run::Moment& now)
{
    using Scene = MusicLibrary::Scene;
    const run::Place place = run_->core().place;
    if (place == run::Place::BATTLE)
        return;
    const bool cook = now.as<run::CookVisit>() || now.as<run::DishCooked>();
    const bool gods = now.as<run::GodGate>() || now.as<run::GodTalk>();
    if (const auto* event = now.as<run::EventOpen>()) // plays until the event is over
        event_track_ = app().music.track(get_text(
            run::EventLogic(*run_->core().data, run_->core().state).get_event(event->event_id),
            "bgm"));
    const Track* track = event_track_ ? event_track_
                         : gods       ? app().music.track(run_->core().data->god_floor->gate.bgm)
                         : place == run::Place::SHOP || cook ? app().music.scene(Scene::SHOP)
                         : place == run::Place::REWARD       ? app().music.scene(Scene::VICTORY)
                                                             : nullptr;
    music_->play(track ? track : app().music.map(run_->core().pack_floor()), {.crossfade = true});
}

void RunScreen::tell(const std::vector<run::News>& all)
{
    const run::Place place = run_->core().place;
    for (const run::News& news : all) {
        if (!news.sound.empty())
            app().sfx.play(news.sound);
        if (battle_)
            battle_->log(news.text);
        if (place == run::Place::EVENT || place == run::Place::REST)
            kept(event_).tell(news);
        else if (shows_nowhere_else(news, place))
            unread_.push_back(plain_text(news.text));
        told.emit(news);
    }
    if (place == run::Place::BATTLE) // what a victory used up is told after it
        return;
    notices_->stand(place == run::Place::SHOP);
    for (const std::string& line : std::exchange(unread_, {}))
        notices_->say(line);
}

void RunScreen::on_frame(double)
{
    run_->pass_time(clock_.lap());
    if (!battle_)
        return;
    battle_->show_run_time(double(run_->core().state.play_usec) / 1e6);
    for (const std::string_view tip : due_battle_tips(battle_->room()))
        if (battle_tips_.insert(tip).second)
            tip_due.emit(std::string(tip));
}

/// One row a scene.
Task<Answer> RunScreen::show(const run::Moment& now)
{
    if (now.as<run::BattleDue>())
        return fight(now);
    if (now.as<run::BattleSettled>())
        return celebrate(now);
    if (now.as<run::MapOpen>())
        return show_map(now);
    if (now.as<run::Rested>())
        return ask_once<RestedView>(now);
    if (now.as<run::FloorCleared>())
        return ask_once<FloorClearedView>(now);
    if (now.as<run::GodGate>())
        return ask_once<GodGateView>(now);
    if (now.as<run::GodTalk>())
        return ask_once<GodTalkView>(now);
    if (now.as<run::ShopOpen>() || now.as<run::RelicOrMoney>())
        return kept(shop_).ask(now);
    if (EventView::shows(now))
        return kept(event_).ask(now);
    if (now.as<run::DeckPick>())
        return ask_once<DeckPicker>(now);
    if (now.as<run::RelicSale>())
        return ask_once<RelicSaleView>(now);
    if (now.as<run::SlotRolled>())
        return kept(slot_).ask(now);
    if (now.as<run::RewardRow>())
        return ask_once<RewardRowView>(now);
    if (now.as<run::PackOpen>() || now.as<run::PackTaken>())
        return kept(pack_).ask(now);
    if (now.as<run::CookVisit>() || now.as<run::DishCooked>())
        return kept(cook_).ask(now);
    if (now.as<run::RelicModes>() || now.as<run::ChestKinds>())
        return ask_once<WayChoiceView>(now);
    if (now.as<run::RelicChoice>() || now.as<run::MarkChoice>())
        return ask_once<ItemChoiceView>(now);
    if (now.as<run::ChestsClosed>() || now.as<run::ChestsOpened>())
        return kept(chests_).ask(now);
    return show_missing(now);
}

Task<Answer> RunScreen::fight(const run::Moment& now)
{
    const run::BattleDue& due = *now.as<run::BattleDue>();
    if (!battle_) {
        battle_ = &views_->add<BattleScreen>(music_);
        battle_->fill().opacity(0); // until the opening lies over it
        battle_->commands_changed.connect(
            this, [this](const battle::BattleSession& session) { run_->battle_moved(session); });
        battle_->unlock_seen.connect(
            this, [this](const std::string& card, int level) { run_->see_unlock(card, level); });
        battle_->give_up_requested.connect(this, &RunScreen::give_up);
        battle_->save_quit_requested.connect(this, [this] { save_quit_requested.emit(); });
        battle_->language_changed.connect(this, [this] { language_changed.emit(); });
        battle_->debug_used.connect(this, [this] { run_->mark_debug_used(); });
        battle_->show_run_time(double(run_->core().state.play_usec) / 1e6);
        co_await next_frame(); // it builds its parts
    }
    battle_->start_stage({.setup = due.setup,
                          .character_id = run_->core().state.character_id,
                          .label = due.label,
                          .floor = due.floor,
                          .run = &run_->core().state,
                          .resume_commands = due.commands});
    battle_->opacity(1);
    co_await battle_->battle_over;
    Answer answer;
    answer.battle = battle_->session();
    co_return answer;
}

Task<Answer> RunScreen::celebrate(const run::Moment& now)
{
    const run::BattleSettled settled = *now.as<run::BattleSettled>();
    if (!settled.won || !battle_)
        co_return Answer();
    co_await battle_->celebrate(settled);
    if (settled.alert.new_buffs > 0) {
        const run::RunCore& core = run_->core();
        const AlertBulletin::Rise rise{settled.alert.before_points, settled.alert.after_points,
                                       settled.alert.new_buffs};
        AlertBulletin& bulletin =
            views_->add<AlertBulletin>(*core.data, core.state, rise, "報酬を選ぶ");
        tip_due.emit("alert");
        co_await bulletin.closed;
        bulletin.free();
    }
    co_return Answer();
}

template <class View> View& RunScreen::kept(View*& view)
{
    if (!view) {
        view = &views_->add<View>(run_->core());
        if constexpr (std::is_same_v<View, EventView>)
            view->tip_wanted.connect(this, [this](const std::string& tip) { tip_due.emit(tip); });
        if constexpr (std::is_same_v<View, CookingView>)
            view->served.connect(this, [this] { bar_->refresh(); });
        if constexpr (std::is_same_v<View, MarkSlotView>)
            view->intro_finished.connect(this, [this] {
                if (!run_->core().reward.strong)
                    tip_due.emit("lucky_slot");
            });
    }
    return *view;
}

void RunScreen::leave_place()
{
    event_track_ = nullptr;
    show_whole();
    views_->free_children();
    bar_ = nullptr;
    battle_ = nullptr;
    map_ = nullptr;
    shop_ = nullptr;
    slot_ = nullptr;
    pack_ = nullptr;
    cook_ = nullptr;
    chests_ = nullptr;
    event_ = nullptr;
}

/// What asks has its signals in the routine: that goes first.
void RunScreen::give_up()
{
    turn([this] { run_->give_up(); });
}

void RunScreen::turn(const std::function<void()>& change)
{
    playing_.stop();
    leave_place();
    change();
    playing_ = start(play());
}

template <class View> Task<Answer> RunScreen::ask_once(const run::Moment& now)
{
    View& view = views_->add<View>(run_->core());
    if constexpr (std::is_same_v<View, RewardRowView>)
        view.activated.connect(this, [this] { tip_due.emit("card_pack"); });
    Answer answer = co_await view.ask(now);
    view.free();
    co_return answer;
}

Task<Answer> RunScreen::show_missing(const run::Moment& now)
{
    base::log_error("RunScreen: nothing shows %s", now.scene.type().name());
    co_await next_frame();
    Answer answer;
    for (int i = 0; i < now.least; ++i)
        answer.picks.push_back(now.options[size_t(i)].pick);
    co_return answer;
}

Task<Answer> RunScreen::show_map(const run::Moment& now)
{
    const bool is_new = !map_;
    MapView& map = kept(map_);
    if (is_new) {
        map.elite_wanted.connect(
            this, [this](const std::string& enemy) { turn([&] { run_->force_elite(enemy); }); });
        map.gods_wanted.connect(this, [this] { turn([&] { run_->jump_to_gods(); }); });
    }
    tip_due.emit("map");
    const run::RunMap& road = run_->core().map;
    if (std::any_of(road.offers.begin(), road.offers.end(), [&](int offer) {
            return road.nodes[size_t(offer)].kind == run::NodeKind::ELITE;
        }))
        tip_due.emit("elite");
    load_offers_ahead(road);
    return map.ask(now);
}

} // namespace ui
