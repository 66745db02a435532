/*
 * Draws one save as a large button: a picture above, and a name, a status and the time played
 * below. The constructor fills `page_` from back to front, first the picture, then the rim, the
 * lanterns and the texts, so the order of its calls decides what covers what. The content is
 * settled there once, and another save needs a new window. Later only `on_hover` changes things:
 * it lights the rim, scales the window and sets the hero moving.
 */
#include "ui/home/save_window.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/look/character_art.h"
#include "ui/look/ember_ui.h"
#include "ui/look/paper_lantern.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr float RADIUS = 14, VIEW_HEIGHT = 386;
constexpr Fill WALL{rgb(0x221e5a), rgb(0x1c194a)};
constexpr double GROW_SEC = .1;

// Both looks share one box. The glow is put in after the normal look has taken its copy, so it
// shows on hover and press alone.
ButtonLook window_look()
{
    Box box{.fill = WALL, .radius = RADIUS, .shadow = {SHADOW, {0, 10}, 20}};
    ButtonLook look;
    look.normal = look.disabled = {SharedBox(box)};
    box.glow = {rgb(0xffd36b, .8f), {}, 30};
    look.hover = look.pressed = look.hover_pressed = {SharedBox(box)};
    return look;
}

} // namespace

/// What lies behind the window: a part of a painted place, and who is there.
class SaveWindow::View : public Fluent<View> {
public:
    /// `from` is the picture's upper left corner in the window, once the picture is so wide.
    View(Texture picture, float width, Vec2 from, const Fill& dusk = CLEAR)
        : picture_(std::move(picture)), width_(width), from_(from), dusk_(dusk)
    {
        // The clip ends at 386, while `draw` paints 14 further down. That cuts off the lower round
        // corners and leaves a straight edge above the texts.
        place({0, 0, SIZE.x, VIEW_HEIGHT}).clip();
    }

protected:
    void draw(Painter& painter) override
    {
        // Turns lengths in the window into pixels of the picture. A picture of 2560 pixels shown
        // 1280 wide gives 2, so a `from_` of {466, 20} reads from pixel {932, 40}.
        const float scale = picture_.size().x / width_;
        const Rect shown{0, 0, SIZE.x, VIEW_HEIGHT + RADIUS}; // only the upper corners are round
        painter.picture(picture_,
                        {from_.x * scale, from_.y * scale, shown.w * scale, shown.h * scale}, shown,
                        WHITE, RADIUS);
        painter.rect(shown, dusk_, RADIUS);
    }

private:
    Texture picture_;
    float width_;
    Vec2 from_;
    Fill dusk_;
};

/// Around the window and below what it shows: gold while somebody points at it.
class SaveWindow::Rim : public Fluent<Rim> {
public:
    Rim() { fill(); }
    void light(bool on)
    {
        lit_ = on;
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        constexpr Color SHADE = rgb(0x1c194a, .8f);
        const Color color = lit_ ? BRIGHT_GOLD : QUIET_LINE;
        // A shade over the lowest 22% of the picture, from about y = 301 to 386, clear at its top,
        // so that the name, which begins at 358, stands out.
        painter.rect({0, VIEW_HEIGHT * .78f, SIZE.x, VIEW_HEIGHT * .22f},
                     {SHADE.with_alpha(0), SHADE});
        painter.rect({0, VIEW_HEIGHT, SIZE.x, 2}, color);
        painter.frame(area(), lit_ ? 4 : 2, color, RADIUS);
    }

private:
    bool lit_ = false;
};

SaveWindow::SaveWindow(int slot, const std::optional<profile::SaveSlots::Summary>& save, int floors)
    : Fluent("", window_look()), page_(add<Control>())
{
    add_view(save);
    rim_ = &page_.add<Rim>();
    // On floor 0 there is no run to measure, and the lanterns are left out altogether.
    if (save && save->floor > 0)
        add_lanterns(save->floor, floors);

    const Color strong = save ? TEXT : SECOND_TEXT;
    TextStyle name = title_style(36);
    name.color = save ? BRIGHT_GOLD : SECOND_TEXT;
    name.outline = 8;
    page_.add<Label>(format_named(tr("セーブ{n}"), {{"n", slot}}), name).place({20, 358, 300, 48});
    TextStyle status = strong_style(20, strong);
    status.outline = 4;
    page_.add<Label>(save ? save->status : "データなし(新しく始める)", status)
        .shrink_to(14)
        .ellipsis()
        .place({20, 412, SIZE.x - 30, 30});
    Row& time = page_.add<Row>(18).place({20, 448, SIZE.x - 30, 28});
    time.add<Label>("プレイ時間", body_style(18, SECOND_TEXT));
    time.add<Label>(save ? save->play_time : "--:--", strong_style(18, strong));
}

// Picks one of three pictures: no save gives the darkened map with a plus, a save without a
// character the campfire, and a save with one her home picture with herself in front. `hero_` is
// set in the last case alone and stays null in the others.
void SaveWindow::add_view(const std::optional<profile::SaveSlots::Summary>& save)
{
    constexpr Fill NIGHT{rgb(0x0b0826, .33f), rgb(0x0b0826, .53f)};
    if (!save) {
        page_.add<View>(Texture::load("assets/map/floor1.png"), 1280, Vec2{466, 20}, NIGHT)
            .add<Picture>(EmberUi::icon("plus", 60))
            .place({142, 160, 60, 60})
            .opacity(.75f);
    } else if (save->character_id.empty()) {
        page_.add<View>(Texture::load("assets/ui/wallpapers/campfire.png"), 980, Vec2{16, 168});
    } else {
        // She is a child of the view and so is clipped with it: of her 602 in height, what lies
        // below 386 is hidden, and about 40 on either side.
        hero_ = &page_.add<View>(CharacterArt::home(save->character_id), SIZE.x, Vec2{0, 30})
                     .add<CharacterArt>()
                     .place({-42, 2, 430, 602});
        // An id that is not among the characters gives null here, and `play` then gets no art.
        const battle::Character* hero = app().data->cards.characters().find(save->character_id);
        hero_->play(save->character_id, hero ? hero->art : nullptr);
        hero_->every_frame(false);
    }
}

/// One for each floor, lit as far as the hero came.
void SaveWindow::add_lanterns(int lit, int floors)
{
    constexpr float WIDTH = 44, STEP = 46;
    for (int floor = 0; floor < floors; ++floor) {
        PaperLantern& lantern = page_.add<PaperLantern>();
        // Counted from the right edge. With 3 floors the lanterns start at -154, -108 and -62;
        // with `lit` = 2 the first two burn and the last is put out.
        lantern.place(TOP_RIGHT, {-16 - STEP * float(floors - floor), -12, WIDTH, 2 * WIDTH});
        if (floor >= lit)
            lantern.put_out();
    }
}

// The hero is animated just while the window is pointed at; otherwise she stands still and asks
// for no frames.
void SaveWindow::on_hover(bool hovered)
{
    Button::on_hover(hovered);
    rim_->light(hovered);
    tween(*this).scale(hovered ? 1.03f : 1, GROW_SEC);
    if (hero_)
        hero_->every_frame(hovered); // it breathes
}

} // namespace ui
