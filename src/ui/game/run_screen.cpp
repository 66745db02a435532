#include "ui/game/run_screen.h"

#include "base/format.h"
#include "base/log.h"
#include "i18n/i18n.h"
#include "run/deck_pick.h"
#include "run/map_scenes.h"
#include "run/reward_scenes.h"
#include "run/shop_scenes.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/card/deck_picker.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/reward/mark_slot_view.h"
#include "ui/run/event_view.h"
#include "ui/run/god_gate_view.h"
#include "ui/run/god_talk_view.h"
#include "ui/run/map_view.h"
#include "ui/run/pack_open_view.h"
#include "ui/run/relic_sale_view.h"
#include "ui/run/shop_view.h"
#include "ui/run/step_views.h"

namespace ui {

using namespace kit;
using run::Answer;

Task<> RunScreen::play()
{
    while (!run_->over()) {
        tell(run_->take_news());
        const run::Place place = run_->core().place;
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

void RunScreen::tell(const std::vector<run::News>& all)
{
    for (const run::News& news : all) {
        if (!news.sound.empty())
            app().sfx.play(news.sound);
        if (battle_)
            battle_->log(news.text);
        const run::Place place = run_->core().place;
        if (place == run::Place::EVENT || place == run::Place::REST)
            kept(event_).tell(news);
        told.emit(news);
    }
}

void RunScreen::on_frame(double seconds)
{
    run_->pass_time(int64_t(seconds * 1e6));
    if (battle_)
        battle_->show_run_time(double(run_->core().state.play_usec) / 1e6);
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
        return show_row(now);
    if (now.as<run::PackOpen>() || now.as<run::PackTaken>())
        return kept(pack_).ask(now);
    return show_missing(now);
}

Task<Answer> RunScreen::fight(const run::Moment& now)
{
    const run::BattleDue& due = *now.as<run::BattleDue>();
    if (!battle_) {
        battle_ = &add<BattleScreen>();
        battle_->fill();
        battle_->commands_changed.connect(
            this, [this](const battle::BattleSession& session) { run_->battle_moved(session); });
        battle_->unlock_seen.connect(this, [this](const std::string& card, int level) {
            run_->see_unlock(card, level);
        });
        battle_->give_up_requested.connect(this, &RunScreen::give_up);
        battle_->show_run_time(double(run_->core().state.play_usec) / 1e6);
        co_await next_frame(); // it builds its parts
    }
    battle_->start_stage({.setup = due.setup,
                          .character_id = run_->core().state.character_id,
                          .label = due.label,
                          .floor = due.floor,
                          .run = &run_->core().state,
                          .resume_commands = due.commands});
    co_await battle_->battle_over;
    Answer answer;
    answer.battle = battle_->session();
    co_return answer;
}

Task<Answer> RunScreen::celebrate(const run::Moment& now)
{
    if (const auto& settled = *now.as<run::BattleSettled>(); settled.won && battle_)
        co_await battle_->celebrate(settled);
    co_return Answer();
}

template <class View> View& RunScreen::kept(View*& view)
{
    if (!view)
        view = &add<View>(run_->core());
    return *view;
}

void RunScreen::leave_place()
{
    free_children();
    battle_ = nullptr;
    map_ = nullptr;
    shop_ = nullptr;
    slot_ = nullptr;
    pack_ = nullptr;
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
    View& view = add<View>(run_->core());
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
    return map.ask(now);
}

Task<Answer> RunScreen::show_row(const run::Moment& now)
{
    const run::RewardRow& row = *now.as<run::RewardRow>();
    Control& screen = add<Control>();
    screen.fill().pointer(Pointer::TAKE).name("row");
    screen.add<ColorRect>(rgb(0x12142c)).fill();
    Row& packs = screen.add<Center>().fill().add<Row>(24);
    Signal<int> chosen;
    for (const run::Option& option : now.options) {
        Button& pack = packs.add<Button>("", ButtonLook::bare());
        pack.min_size({240, 324}).name(format("pack%d", option.pick.index));
        pack.add<Picture>("assets/packs/_default.png").fill();
        pack.add<Label>(row.packs[size_t(option.pick.index)], strong_style(24))
            .align(CENTER)
            .fill();
        pack.pressed.connect([&chosen, i = option.pick.index] { chosen.emit(i); });
    }
    const std::optional<int> pick = co_await chosen;
    screen.free();
    Answer answer;
    answer.picks.push_back({*pick});
    co_return answer;
}

} // namespace ui
