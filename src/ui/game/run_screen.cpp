/*
 * Plays a run as one long routine: play() takes the current moment from run_, show() puts up the
 * matching view and waits for its Answer, and run_->answer() moves the run on. The views live
 * under views_ and are found by type through open(); kept ones can serve several scenes of a
 * place, the others go after one answer. Beside the routine, on_frame() counts play time and
 * announces battle tips. Giving up and the shortcuts of the map go through turn(), which stops the
 * routine, clears the views and starts it anew.
 */
#include "ui/game/run_screen.h"

#include "base/format.h"
#include "base/log.h"
#include "base/overloaded.h"
#include "kit/machine/load_ahead.h"
#include "run/events/event_def.h"
#include "run/events/event_scenes.h"
#include "run/map/map_scenes.h"
#include "run/rewards/battle_scenes.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/deck_pick.h"
#include "run/shop/shop_scenes.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/battle_tips.h"
#include "ui/card/card_face.h"
#include "ui/card/deck_picker.h"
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
#include "ui/run/floor_cleared_view.h"
#include "ui/run/god_gate_view.h"
#include "ui/run/god_talk_view.h"
#include "ui/run/map_view.h"
#include "ui/run/relic_sale_view.h"
#include "ui/run/rested_view.h"
#include "ui/run/run_bar.h"
#include "ui/run/shop_view.h"
#include "ui/sound/music_player.h"

#include <algorithm>

namespace ui {

using namespace kit;
using run::Answer;

namespace {

/// What the next step may show, while the player still chooses.
void load_offers_ahead(const run::RunMap& road)
{
    // A node with a known enemy needs only that enemy's picture. Otherwise an event id such as "x"
    // gives assets/events/bg/x.png and assets/events/portrait/x.png.
    for (const int offer : road.offers) {
        const run::MapNode& node = road.nodes[size_t(offer)];
        if (const auto* enemy = app().data->cards.enemies().find(node.enemy_id))
            load_ahead(Texture::load(enemy->image));
        else if (!node.event_id.empty())
            for (const char* folder : {"bg/", "portrait/"})
                load_ahead(Texture::load("assets/events/" + (folder + node.event_id) + ".png"));
    }
}

/// The player may open it anywhere, and no card of it lies there without its picture.
void load_deck_ahead(const std::vector<run::DeckEntry>& deck)
{
    for (const run::DeckEntry& entry : deck)
        load_ahead(CardFace::art_texture(entry.card_id));
}

/// Gains have a scene of their own, and purchases are heard.
bool shows_nowhere_else(const run::News& news, run::Place place)
{
    // Warnings and faded lines pass in any place. In the shop a silent line of another tone passes
    // too, while one with a sound does not.
    return !news.text.empty() &&
           (news.tone == run::Tone::WARNING || news.tone == run::Tone::FADED ||
            (place == run::Place::SHOP && news.sound.empty()));
}

} // namespace

RunScreen::RunScreen(std::unique_ptr<run::RunSession> run)
    : run_(std::move(run)), music_(add<MusicPlayer>()), views_(add<Control>()),
      notices_(add<RunNotices>())
{
    // The views have a parent of their own, so that leave_place() can free them all at once
    // without touching the music player and the notices.
    views_.fill();
}

void RunScreen::build()
{
    playing_ = start(play());
    every_frame(true);
}

Task<> RunScreen::play()
{
    // Each round tells the news of the last answer, sets the scene, asks, and hands the answer to
    // the run. After a refused answer a new round begins, so prepare() can run twice for one
    // scene.
    while (!run_->over()) {
        tell(run_->take_news());
        // Noted before asking, for the answer may move the run elsewhere; the comparison below
        // then frees the views of the old place.
        const run::Place place = run_->core().place;
        prepare(run_->now());
        Answer answer = co_await show(run_->now());
        if (run_->answer(std::move(answer)) != run::AnswerError::NONE) {
            base::log_error("RunScreen: the answer to %s is not allowed", run_->now().scene.name());
            // Without this wait, a view that answers at once and is refused each time would keep
            // the loop from ever drawing a frame.
            co_await next_frame();
        }
        if (run_->core().place != place)
            leave_place();
    }
    tell(run_->take_news());
    finished.emit();
}

/// Outside of a run cards are as printed.
void RunScreen::on_left()
{
    app().unlock_levels.clear();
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
    // The bar stays through the scenes of this place and goes with the other views in
    // leave_place(). During the cooking it keeps its old state, until CookingView signals served
    // and listen_to() has it refreshed.
    if (run_->core().place == run::Place::REWARD) {
        if (!open<RunBar>())
            views_.add<RunBar>(run_->core(), *this).depth(20);
        if (!now.as<run::DishCooked>()) // who eats feels better after the cooking
            open<RunBar>()->refresh();
    }
    // A rolled slot stays open while a card of the deck is picked, and goes when a scene of
    // another kind comes.
    if (MarkSlotView* const slot = open<MarkSlotView>();
        slot && !now.as<run::SlotRolled>() && !now.as<run::DeckPick>())
        slot->free();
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
    // Later scenes of the event find event_track_ still set; leave_place() clears it. An unknown
    // event leaves it null, so the choice below applies.
    if (const auto* open = now.as<run::EventOpen>()) { // plays until the event is over
        const run::EventDef* event = run_->core().data->events->find(open->event_id);
        event_track_ = event ? app().music.track(event->bgm) : nullptr;
    }
    // The first match wins: event, gods, shop or cook, then the victory music at the rewards. If
    // none fits or the chosen track is null, the map's music for the floor plays.
    const Track* track = event_track_ ? event_track_
                         : gods       ? app().music.track(run_->core().data->god_floor->gate.bgm)
                         : place == run::Place::SHOP || cook ? app().music.scene(Scene::SHOP)
                         : place == run::Place::REWARD       ? app().music.scene(Scene::VICTORY)
                                                             : nullptr;
    music_.play(track ? track : app().music.map(run_->core().pack_floor()), {.crossfade = true});
}

void RunScreen::tell(const std::vector<run::News>& all)
{
    const run::Place place = run_->core().place;
    BattleScreen* const fought = battle();
    for (const run::News& news : all) {
        if (!news.sound.empty())
            app().sfx.play(news.sound);
        if (fought)
            fought->log(news.text);
        if (place == run::Place::EVENT || place == run::Place::REST)
            kept<EventView>().tell(news);
        else if (shows_nowhere_else(news, place))
            unread_.push_back(plain_text(news.text));
        told.emit(news);
    }
    // A warning from a battle waits in unread_ until tell() next runs in another place, even if
    // that call brings no news of its own.
    if (place == run::Place::BATTLE) // what a victory used up is told after it
        return;
    notices_.stand(place == run::Place::SHOP);
    for (const std::string& line : std::exchange(unread_, {}))
        notices_.say(line);
}

void RunScreen::on_frame(double)
{
    run_->pass_time(clock_.lap());
    BattleScreen* const fought = battle();
    if (!fought)
        return;
    fought->show_run_time(double(run_->core().state.play_usec) / 1e6);
    // A tip can be due for many frames in a row; insert() succeeds only the first time, so each is
    // announced once in the life of this screen.
    for (const std::string_view tip : due_battle_tips(fought->room()))
        if (battle_tips_.insert(tip).second)
            tip_due.emit(std::string(tip));
}

/// One row a scene. Those without one belong to events, whose view has an overload for each.
Task<Answer> RunScreen::show(const run::Moment& now)
{
    // ask_once() serves views that are done after one answer, kept() those that go on into another
    // scene, as from ChestsClosed to ChestsOpened. The last row takes each type without its own,
    // so a new scene compiles only if it gets a row or EventView can ask it.
    return now.scene.visit(base::Overloaded{
        [&](const run::BattleDue& due) { return fight(due); },
        [&](const run::BattleSettled& settled) { return celebrate(settled); },
        [&](const run::MapOpen&) { return show_map(now); },
        [&](const run::Rested&) { return ask_once<RestedView>(now); },
        [&](const run::FloorCleared&) { return ask_once<FloorClearedView>(now); },
        [&](const run::GodGate&) { return ask_once<GodGateView>(now); },
        [&](const run::GodTalk&) { return ask_once<GodTalkView>(now); },
        [&](const run::ShopOpen&) { return kept<ShopView>().ask(now); },
        [&](const run::RelicOrMoney&) { return kept<ShopView>().ask(now); },
        [&](const run::RelicSale&) { return ask_once<RelicSaleView>(now); },
        [&](const run::DeckPick&) { return ask_once<DeckPicker>(now); },
        [&](const run::RewardRow&) { return ask_once<RewardRowView>(now); },
        [&](const run::PackOpen&) { return kept<PackOpenView>().ask(now); },
        [&](const run::PackTaken&) { return kept<PackOpenView>().ask(now); },
        [&](const run::SlotRolled&) { return kept<MarkSlotView>().ask(now); },
        [&](const run::CookVisit&) { return kept<CookingView>().ask(now); },
        [&](const run::DishCooked&) { return kept<CookingView>().ask(now); },
        [&](const run::RelicModes&) { return ask_once<WayChoiceView>(now); },
        [&](const run::ChestKinds&) { return ask_once<WayChoiceView>(now); },
        [&](const run::RelicChoice&) { return ask_once<ItemChoiceView>(now); },
        [&](const run::MarkChoice&) { return ask_once<ItemChoiceView>(now); },
        [&](const run::ChestsClosed&) { return kept<TreasureView>().ask(now); },
        [&](const run::ChestsOpened&) { return kept<TreasureView>().ask(now); },
        [&](const auto& scene) { return kept<EventView>().ask(scene, now); },
    });
}

Task<Answer> RunScreen::fight(const run::BattleDue& due)
{
    // A further battle in the same place reuses the open screen. Connecting the signals again
    // would report each move twice.
    const bool is_new = !battle();
    BattleScreen& screen = is_new ? views_.add<BattleScreen>(&music_) : *battle();
    if (is_new) {
        screen.fill().opacity(0); // until the opening lies over it
        screen.commands_changed.connect(
            this, [this](const battle::BattleSession& session) { run_->battle_moved(session); });
        screen.unlock_seen.connect(
            this, [this](const std::string& card, int level) { run_->see_unlock(card, level); });
        screen.give_up_requested.connect(this, &RunScreen::give_up);
        screen.save_quit_requested.connect(this, [this] { save_quit_requested.emit(); });
        screen.language_changed.connect(this, [this] { language_changed.emit(); });
        screen.debug_used.connect(this, [this] { run_->mark_debug_used(); });
        screen.show_run_time(double(run_->core().state.play_usec) / 1e6);
        co_await next_frame(); // it builds its parts
    }
    screen.start_stage({.setup = due.setup,
                        .character_id = run_->core().state.character_id,
                        .label = due.label,
                        .floor = due.floor,
                        .run = &run_->core().state,
                        .resume_commands = due.commands,
                        .is_wished = due.is_wished});
    screen.opacity(1);
    co_await screen.battle_over;
    Answer answer;
    answer.battle = screen.session();
    co_return answer;
}

Task<Answer> RunScreen::celebrate(const run::BattleSettled& settled)
{
    // A lost battle has nothing to celebrate, and without a battle screen there is nothing to
    // celebrate on. The empty answer lets the run go on.
    if (!settled.won || !battle())
        co_return Answer();
    co_await battle()->celebrate(settled);
    if (settled.alert.new_buffs > 0) {
        const run::RunCore& core = run_->core();
        const AlertBulletin::Rise rise{settled.alert.before_points, settled.alert.after_points,
                                       settled.alert.new_buffs};
        AlertBulletin& bulletin =
            views_.add<AlertBulletin>(*core.data, core.state, rise, "報酬を選ぶ");
        tip_due.emit("alert");
        co_await bulletin.closed;
        bulletin.free();
    }
    co_return Answer();
}

template <class View> View* RunScreen::open() const
{
    // The first child of the type, or null. Searching the tree each time means that no stored
    // pointer can outlive a freed view.
    for (const std::unique_ptr<Node>& view : views_.children())
        if (View* const found = dynamic_cast<View*>(view.get()))
            return found;
    return nullptr;
}

BattleScreen* RunScreen::battle() const
{
    return open<BattleScreen>();
}

template <class View> View& RunScreen::kept()
{
    // Signals are connected only when the view is made, so one that serves several scenes is still
    // heard once.
    if (View* const view = open<View>())
        return *view;
    View& view = views_.add<View>(run_->core());
    listen_to(view);
    return view;
}

template <class View> Task<Answer> RunScreen::ask_once(const run::Moment& now)
{
    // If turn() stops the routine during the wait, free() below is not reached; leave_place() then
    // frees this view with the others.
    View& view = views_.add<View>(run_->core());
    listen_to(view);
    Answer answer = co_await view.ask(now);
    view.free();
    co_return answer;
}

/// Most views have no more to say than their answer.
template <class View> void RunScreen::listen_to(View& view)
{
    // Chosen at compile time, since the signals belong to particular views: with a plain if, the
    // other views would not compile.
    if constexpr (std::is_same_v<View, MapView>) {
        view.elite_wanted.connect(
            this, [this](const std::string& enemy) { turn([&] { run_->force_elite(enemy); }); });
        view.gods_wanted.connect(this, [this] { turn([&] { run_->jump_to_gods(); }); });
        view.alert_rose.connect(this, [this] { tip_due.emit("alert"); });
        view.news_told.connect(this, &RunScreen::explain_road);
    }
    if constexpr (std::is_same_v<View, EventView>)
        view.tip_wanted.connect(this, [this](const std::string& tip) { tip_due.emit(tip); });
    if constexpr (std::is_same_v<View, RewardRowView>)
        view.activated.connect(this, [this] { tip_due.emit("card_pack"); });
    if constexpr (std::is_same_v<View, CookingView>)
        view.served.connect(this, [this] { open<RunBar>()->refresh(); });
    if constexpr (std::is_same_v<View, MarkSlotView>)
        view.intro_finished.connect(this, [this] {
            if (!run_->core().reward.strong)
                tip_due.emit("lucky_slot");
        });
}

void RunScreen::leave_place()
{
    event_track_ = nullptr;
    show_whole();
    views_.free_children();
}

/// What asks has its signals in the routine: that goes first.
void RunScreen::give_up()
{
    turn([this] { run_->give_up(); });
}

void RunScreen::turn(const std::function<void()>& change)
{
    // The order matters: the routine waits on signals of the views and holds references to the
    // current moment, so it stops before the views are freed and the run changes. Only then can a
    // new one ask for the moment to which the change has led.
    playing_.stop();
    leave_place();
    change();
    playing_ = start(play());
}

Task<Answer> RunScreen::show_map(const run::Moment& now)
{
    MapView& map = kept<MapView>();
    load_offers_ahead(run_->core().map);
    load_deck_ahead(run_->core().state.deck);
    return map.ask(now);
}

void RunScreen::explain_road()
{
    // The tip for the map comes first. Elites are explained only when one is among the nodes on
    // offer now, not when one merely lies somewhere on the road.
    tip_due.emit("map");
    const run::RunMap& road = run_->core().map;
    if (std::any_of(road.offers.begin(), road.offers.end(), [&](int offer) {
            return road.nodes[size_t(offer)].kind == run::NodeKind::ELITE;
        }))
        tip_due.emit("elite");
}

} // namespace ui
