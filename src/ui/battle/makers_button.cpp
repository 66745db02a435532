/*
 * A menu of debugging actions for a running battle. open() rebuilds the menu each time, and item()
 * ties each entry to a function by its index in actions_. The actions fall in two groups: those
 * that change the session pass through may_change() first and then bring the room's view up to
 * date, while those that only show something start an animation and leave the session alone.
 */
#include "ui/battle/makers_button.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/popup_menu.h"
#include "run/map/alert_system.h"
#include "run/rules/run_data.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board_fx.h"
#include "ui/battle/enemy_texts.h"
#include "ui/battle/events/event_animator.h"
#include "ui/battle/header/header_keeper.h"
#include "ui/look/ember_ui.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace battle;

namespace {

/// As the island's alert would bring it, but on that turn.
std::optional<EnemyBuff> make_calamity(CalamityType type, int turn, const BattleData& data)
{
    for (const run::AlertSystem::BuffKind& kind : ui::app().run_data->alert->buffs())
        for (run::AlertBuff level : kind.levels) {
            (*level.params)["turn"] = turn;
            // The text is filled in after the turn was set, so that it names the turn asked for.
            level.text = run::AlertSystem::format_text(level.text, *level.params);
            EnemyBuff buff = read_enemy_buff(level.to_json(), data);
            // The first level of this calamity wins; if no kind has one, the caller gets nothing.
            if (buff.calamity == type)
                return buff;
        }
    return std::nullopt;
}

} // namespace

MakersButton::MakersButton(BattleRoom& room)
    : Fluent("D", EmberUi::button(ButtonSize::SMALL, 15)), room_(room), menu_(add<kit::PopupMenu>())
{
    min_width(40).name("makers");
    pressed.connect(this, &MakersButton::open);
    // The item's id is used as an index without a check, so ids must come from item() alone.
    menu_.chosen.connect(this, [this](int item) { actions_[size_t(item)](); });
}

void MakersButton::open()
{
    // Menu and actions are cleared together, because the ids start again from 0.
    menu_.clear();
    actions_.clear();
    item("天災アルマゲドン(次のターンに発動)", [this] { arm(CalamityType::METEOR); });
    item("天災 死の雨(次のターンから)", [this] { arm(CalamityType::POISON_RAIN); });
    menu_.separator();
    item("演出だけ: アルマゲドン", [this] { show_meteor(); });
    item("演出だけ: 死の雨(もう一度で止める)", [this] { show_rain(); });
    menu_.separator();
    item("演出だけ: 開始時の警戒お知らせ", [this] { show_notices(); });
    item("敵バフ一覧を開く", [this] {
        // Asked when the item is chosen, not when the menu opens, since the session may be absent.
        if (room_.session)
            room_.header->open_buffs();
    });
    menu_.separator();
    // An empty move names no particular special; the log in fill_special() therefore reads the
    // name from the session.
    item("アーツのゲージを満タンにする", [this] { fill_special({}); });
    add_specials();
    const kit::Rect place = canvas_rect();
    menu_.open({place.x, place.bottom()});
}

void MakersButton::item(std::string text, std::function<void()> action)
{
    // The id is the size before the push, which is the index the action is about to get. Swapping
    // the two lines would shift every entry by one.
    menu_.item(int(actions_.size()), std::move(text));
    actions_.push_back(std::move(action));
}

void MakersButton::add_specials()
{
    const Character* character = room_.session ? room_.character() : nullptr;
    if (!character)
        return;
    // One entry for each level of each special. The action holds a reference to the move, not a
    // copy, so the character's data has to outlive the menu's entries.
    for (const Character::Special& special : character->specials)
        for (const SpecialMove& move : special.levels)
            item(format(tr("アーツ: %s LV%d にして満タン"), tr(move.name), move.level),
                 [this, &move] { fill_special(move); });
}

// ---- What changes the battle

bool MakersButton::may_change()
{
    room_.screen.debug_used.emit();
    if (room_.at_rest())
        return true;
    room_.screen.log(
        tr("[color=#ffcc66][DEBUG] 戦闘中(演出の再生が終わってから)に使ってください[/color]"));
    return false;
}

void MakersButton::arm(CalamityType type)
{
    if (!may_change())
        return;
    // The calamity is set for the turn after the current one: during turn 3 it is armed for 4.
    const int turn = room_.session->state().turn + 1;
    std::optional<EnemyBuff> buff = make_calamity(type, turn, *room_.session->setup().data);
    if (!buff)
        return;
    // Logged before the buff is handed over, because the move below empties it.
    room_.screen.log(
        format(tr("[color=#ffcc66][DEBUG] 天災「%s」を次のターン(%d)に発動します[/color]"),
               buff_title(*buff), turn));
    room_.session->debug_add_calamity(std::move(*buff));
    room_.catch_up();
}

void MakersButton::fill_special(const SpecialMove& special)
{
    // The order matters: the session is touched only once the battle is at rest. An empty answer
    // ends it without any change to the view.
    if (!may_change() || room_.session->debug_set_special(special).empty())
        return;
    // Skips the events the session has just added, so they are not played. The gauge is therefore
    // copied into the view by hand before the widgets are told.
    room_.event_cursor = room_.session->event_count();
    room_.view.special_gauge = room_.session->state().special_gauge;
    room_.changed();
    const SpecialMove& now = room_.session->setup().special;
    room_.screen.log(
        format(tr("[color=#ffcc66][DEBUG] アーツ「%s LV%d」のゲージを満タンにしました[/color]"),
               tr(now.name), now.level));
}

// ---- What only shows

void MakersButton::show_meteor()
{
    room_.effects->play_sound("calamity_warning");
    room_.screen.start(room_.animator->moments().meteor());
}

void MakersButton::show_rain()
{
    // Static, because the scene gets its address and runs on after this function has returned.
    static const EnemyBuff RAIN{.calamity = CalamityType::POISON_RAIN, .title = "死の雨"};
    // stop_rain() tells whether it was raining; only if not does a new rain begin, which makes the
    // item a switch.
    if (!room_.animator->moments().stop_rain())
        room_.screen.start(room_.animator->moments().calamity({&RAIN}));
}

void MakersButton::show_notices()
{
    if (!room_.session)
        return;
    std::vector<std::string> lines = room_.header->buff_lines();
    // With no buffs in this battle, sample lines are made for every kind of alert, at counts 1 and
    // 2.
    if (lines.empty()) // then what there could be
        for (const run::AlertSystem::BuffKind& kind : app().run_data->alert->buffs())
            for (const int count : {1, 2})
                lines.push_back("⚠ " + buff_notice(read_enemy_buff(kind.make_buff(count).to_json(),
                                                                   *room_.session->setup().data),
                                                   0, 0));
    room_.screen.start(room_.header->tell_buffs(std::move(lines)));
}

} // namespace ui
