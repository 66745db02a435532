/*
 * Keeps the player's choices in one section of the settings file and passes on those that the
 * window and tooltips need. The OPTIONS table describes each option with its key, choices and
 * usual one; choices(), chosen() and choose() look things up there by the option's number. Setters
 * save at once. tell_kit() hands over the frame limit and tooltip delay, and follows each change
 * that may touch them. The window's size goes its own way through show_resolution().
 */
#include "ui/settings/game_settings.h"

#include "base/json.h"
#include "base/platform.h"
#include "kit/machine/platform.h"
#include "kit/widgets/tooltip_view.h"
#include "ui/app.h"

#include <algorithm>
#include <array>

namespace ui {

namespace {

constexpr std::string_view SECTION = "game";
constexpr std::string_view CONFIRM_PICKS = "confirm_picks", NAVI_TIPS = "navi_tips";

using Choice = GameSettings::Choice;
using enum GameSettings::Option;

struct OptionDef {
    GameSettings::Option option;
    std::string_view key;
    std::array<Choice, 3> choices; // without an id: no further ones
    // Index into choices of the one that holds while the file names no valid id.
    size_t usual;
};

constexpr std::array<OptionDef, GameSettings::OPTION_COUNT> OPTIONS{{
    {SUPER_HOLD,
     "super_hold",
     {{{"fast", "早い", .5}, {"normal", "普通", .75}, {"slow", "遅い", 1}}},
     1},
    {LONG_PRESS,
     "long_press",
     {{{"short", "短い", .3}, {"normal", "普通", .45}, {"long", "長い", .7}}},
     1},
    {BATTLE_SPEED, "battle_speed", {{{"x1", "×1", 1}, {"x2", "×2", 2}, {"x4", "×4", 4}}}, 0},
    {CONVERT_REACH, "convert_reach", {{{"short", "短い", 35}, {"long", "長い", 90}}}, 0},
    {CONVERT_MODE, "convert_mode", {{{"pull", "下に引くだけ"}, {"release", "下に引いて離す"}}}, 0},
    {FRAME_RATE, "frame_rate", {{{"fps30", "30fps", 30}, {"fps60", "60fps", 60}}}, 1},
    {SHAKAPACHI, "shakapachi", {{{"on", "する"}, {"off", "しない"}}}, 0},
    {FLASHY_FX, "flashy_fx", {{{"on", "オン"}, {"off", "オフ"}}}, 0},
    {ENEMY_DAMAGE, "enemy_damage", {{{"always", "常時"}, {"confirm", "確認"}, {"off", "オフ"}}}, 1},
    {PACK_OPEN, "pack_open", {{{"auto", "自動"}, {"click", "クリック"}, {"choose", "選ぶ"}}}, 2},
    {RESOLUTION,
     "resolution",
     {{{"hd", "1280x720"}, {"fhd", "1920x1080"}, {"fullscreen", "フルスクリーン"}}},
     0},
}};

// The table is indexed directly with an Option, so row i must describe option i. A row missing at
// the end would be zero-filled, read as SUPER_HOLD, and fail here too.
constexpr bool stands_in_order()
{
    for (size_t i = 0; i < OPTIONS.size(); ++i)
        if (OPTIONS[i].option != i)
            return false;
    return true;
}
static_assert(stands_in_order(), "an option's number is its row");

const Choice* find_choice(GameSettings::Option option, std::string_view id)
{
    for (const Choice& choice : GameSettings::choices(option))
        if (choice.id == id)
            return &choice;
    return nullptr;
}

} // namespace

GameSettings game_settings()
{
    return GameSettings(app().settings);
}

std::span<const Choice> GameSettings::choices(Option option)
{
    const std::array<Choice, 3>& all = OPTIONS[option].choices;
    // Only the last place may be left out, so an option has two or three choices: FRAME_RATE gives
    // 2, BATTLE_SPEED 3.
    return {all.data(), all.back().id.empty() ? all.size() - 1 : all.size()};
}

const Choice& GameSettings::chosen(Option option) const
{
    const OptionDef& def = OPTIONS[option];
    // A saved id that the option does not have gives the usual choice. The result refers to the
    // static table and stays valid.
    const Choice* const saved =
        find_choice(option, base::get_text(file_.section(SECTION), def.key, ""));
    return saved ? *saved : def.choices[def.usual];
}

bool GameSettings::confirm_picks() const
{
    return base::get_bool(file_.section(SECTION), CONFIRM_PICKS, true);
}

bool GameSettings::navi_tips_on() const
{
    return base::get_bool(file_.section(SECTION), NAVI_TIPS, true);
}

// For RESOLUTION this only saves; the window changes through show_resolution().
void GameSettings::choose(Option option, std::string_view id)
{
    if (!find_choice(option, id))
        return;
    file_.set_text(SECTION, OPTIONS[option].key, id);
    file_.save();
    tell_kit();
}

void GameSettings::show_resolution(std::string_view id)
{
    kit::Window::set_fullscreen(id == "fullscreen");
    // Any id other than these two gives 1280x720.
    if (id != "fullscreen")
        id == "fhd" ? kit::Window::resize(1920, 1080) : kit::Window::resize(1280, 720);
}

// With the usual long press of .45 s, tooltips wait .5 s.
void GameSettings::tell_kit() const
{
    kit::Window::set_frame_limit(frame_rate());
    // Whatever opens large under a finger does so first, and needs no words then.
    kit::TooltipView::finger_rests(long_press_sec() + .05);
}

void GameSettings::apply() const
{
    tell_kit();
    if (!base::IS_WEB) // there the page has the say
        show_resolution(chosen(RESOLUTION).id);
}

void GameSettings::set_confirm_picks(bool on)
{
    file_.set_bool(SECTION, CONFIRM_PICKS, on);
    file_.save();
}

void GameSettings::set_navi_tips(bool on)
{
    file_.set_bool(SECTION, NAVI_TIPS, on);
    file_.save();
}

void GameSettings::reset_to_default()
{
    // The same values that confirm_picks() and navi_tips_on() assume when nothing is saved.
    file_.set_bool(SECTION, CONFIRM_PICKS, true);
    file_.set_bool(SECTION, NAVI_TIPS, true);
    for (const OptionDef& def : OPTIONS)
        if (def.option != RESOLUTION)
            file_.set_text(SECTION, def.key, def.choices[def.usual].id);
    file_.save();
    tell_kit();
}

} // namespace ui
