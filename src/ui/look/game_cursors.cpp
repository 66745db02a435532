/*
 * Gives cursor shapes their pictures and swaps them while a button is held. Changes go through
 * show_art(), which hands over a picture just when it differs from what shown holds; picture_of()
 * loads or derives each one once. install() sets the shapes and adds one GameCursors, which hears
 * input early, updates button_held and starts a ClickRipple on a press. The ripple frees itself
 * when it is over.
 */
#include "ui/look/game_cursors.h"

#include "base/random.h"
#include "base/resources.h"
#include "kit/drawing/painter.h"
#include "kit/machine/cursors.h"
#include "kit/tree/tree.h"

#include <map>

namespace ui {

using namespace kit;

namespace {

constexpr int LAYER = 128; // above every screen
constexpr const char* FOLDER = "assets/ui/cursor/";

struct CursorArt {
    const char* file;
    Vec2 hot_spot;
    const char* pressed = ""; // null: looks the same; empty: made from the picture
};
constexpr CursorArt ARROW_ART{"arrow", {4, 1}}, POINT{"point", {2, 2}, "point_press"},
    GRAB{"grab", {14, 16}, nullptr};
constexpr CursorArt FORBIDDEN_ART{"forbidden", {13, 13}, nullptr},
    WAIT_ART{"wait", {13, 13}, nullptr};
constexpr CursorArt SWORD_ART{"sword", {2, 2}}, AIM{"aim", {13, 13}};

// The art is kept and compared by address, so it must outlive the map, as the constants above do.
struct Shown {
    const CursorArt* art = nullptr;
    bool pressed = false;

    bool operator==(const Shown&) const = default;
};
std::map<Cursor, Shown> shown;
bool button_held = false;

Image load(const std::string& name)
{
    return Image::load(base::resource_path(FOLDER + name + ".png"));
}

/// One pixel lower and to the right, and a little darker.
Image pressed_from(const Image& picture)
{
    constexpr float DARKER = .82f;
    Image pressed(picture.width, picture.height);
    // Starts at 1, since each pixel comes from its upper left neighbour; the last row and column
    // fall away.
    for (int y = 1; y < picture.height; ++y)
        for (int x = 1; x < picture.width; ++x)
            pressed.set(x, y, picture.at(x - 1, y - 1) * DARKER);
    return pressed;
}

const Image& picture_of(const Shown& wanted)
{
    static std::map<std::string, Image> known;
    // CAN_DROP and DRAG share "grab" and so one entry. The "+" keeps a pressed picture apart from
    // the plain one.
    const auto [entry, is_new] =
        known.try_emplace(wanted.art->file + std::string(wanted.pressed ? "+" : ""));
    if (is_new) {
        // show_art() asks for a pressed picture only where art.pressed isn't null, so it can be
        // read here. If the named picture comes back empty, one is derived instead.
        if (wanted.pressed && *wanted.art->pressed)
            entry->second = load(wanted.art->pressed);
        if (entry->second.empty())
            entry->second =
                wanted.pressed ? pressed_from(load(wanted.art->file)) : load(wanted.art->file);
    }
    return entry->second;
}

void show_art(Cursor shape, const CursorArt& art)
{
    const Shown wanted{&art, button_held && art.pressed};
    Shown& now = shown[shape];
    if (wanted == now)
        return;
    now = wanted;
    set_cursor_picture(shape, picture_of(wanted), art.hot_spot);
}

} // namespace

void GameCursors::install()
{
    show_art(Cursor::ARROW, ARROW_ART);
    show_art(Cursor::HAND, POINT);
    show_art(Cursor::CAN_DROP, GRAB);
    show_art(Cursor::DRAG, GRAB);
    show_art(Cursor::FORBIDDEN, FORBIDDEN_ART);
    show_art(Cursor::WAIT, WAIT_ART);
    show_art(Cursor::BUSY, WAIT_ART);
    show_art(SWORD, SWORD_ART);

    Control& layer = tree().layer(LAYER);
    // A second one would leave two rings at each click.
    if (!layer.find("ClickFxLayer"))
        layer.add<GameCursors>();
}

void GameCursors::set_drag_forbidden(bool forbidden, bool aim)
{
    show_art(Cursor::FORBIDDEN, forbidden ? FORBIDDEN_ART : aim ? AIM : GRAB);
}

void GameCursors::set_drop_aim(bool aim)
{
    show_art(Cursor::CAN_DROP, aim ? AIM : GRAB);
}

GameCursors::GameCursors()
{
    fill().name("ClickFxLayer");
    hear_early_input(true);
}

void GameCursors::on_early_input(InputEvent& event)
{
    if (event.made_up || !(event.is_press() || event.is_release()))
        return;
    button_held = event.is_press();
    // Applies the new button state to the shapes in use, over a copy because show_art() writes to
    // shown.
    for (const auto& [shape, now] : std::map(shown))
        show_art(shape, *now.art);
    if (event.is_press())
        add<ClickRipple>(event.point);
}

// ---- Ripple

namespace {

constexpr float RIPPLE_SEC = .32f;
constexpr int SPARKS = 6;
constexpr Color PALE_GOLD{1, .93f, .62f};

} // namespace

ClickRipple::ClickRipple(Vec2 point)
{
    first_angle_ = float(base::cosmetic_random().real()) * 2 * PI;
    position(point);
    every_frame(true);
}

void ClickRipple::on_frame(double seconds)
{
    progress_ += float(seconds) / RIPPLE_SEC;
    if (progress_ >= 1)
        free();
    else
        redraw();
}

void ClickRipple::draw(Painter& painter)
{
    // Quick at first, then slow: halfway, left is .5 and spread .875, so the radius is already
    // about 14.4 of its final 16.
    const float left = 1 - progress_, spread = 1 - left * left * left;
    painter.ring({}, 3 + 13 * spread, 2 - progress_, PALE_GOLD.with_alpha(.9f * left));
    const float side = 2 * (1 - .6f * progress_);
    for (int i = 0; i < SPARKS; ++i) {
        // The sine shifts a spark by up to .2 from even spacing. It depends on first_angle_ and i
        // alone, so each spark keeps its direction from frame to frame.
        const float angle =
            first_angle_ + 2 * PI * float(i) / SPARKS + .2f * std::sin(first_angle_ * float(i + 5));
        painter.rect(Rect::around(Vec2::polar(angle, 5 + 15 * spread), {side, side}),
                     PALE_GOLD.with_alpha(left));
    }
}

} // namespace ui
