/*
 * Builds the home screen once and passes presses on as signals. Whether a signal has listeners
 * while build runs decides if its button can be pressed, so they must be connected before that.
 * Later calls of refresh renew the state and the status and warning lines, but not the boards, the
 * link or the guide's presence. The guide starts hidden and is checked for every frame until the
 * layer of tips is empty.
 */
#include "ui/home/home_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/machine/platform.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/layers.h"
#include "ui/look/title_sky.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color FEATURE_TEXT{1, .62f, .12f}, WARNING{1, .45f, .45f};
// How far a caption moves down with its pressed board.
constexpr float SINK = 4;
constexpr const char* RESUME = "つづきから";

/// The painted board in all states; a plain one where there is no picture.
ButtonLook board_look(const std::string& picture)
{
    Box box;
    box.picture = Texture::load("assets/ui/home/" + picture + ".png");
    box.shadow = {SHADOW, {0, 6}, 10};
    box.radius = 10;
    if (!box.picture) {
        box.fill = {rgb(0x4a4390), rgb(0x2a2466)};
        box.border = 3;
        box.border_color = GOLD;
    }
    // Each state is a copy of the same box in another light. The tint works on the painted picture
    // and the scaled fill on the plain board, so both kinds answer to the pointer.
    const auto toned = [&box](float light) {
        Box state = box;
        state.tint = WHITE * light;
        state.fill = {box.fill.top * light, box.fill.bottom * light};
        return ButtonLook::State{SharedBox(state)};
    };
    ButtonLook look;
    look.normal = toned(1);
    look.hover = toned(1.12f);
    look.pressed = look.hover_pressed = toned(.85f);
    look.disabled = toned(.5f);
    return look;
}

} // namespace

void HomeView::build()
{
    fill().pointer(Pointer::TAKE);
    add<TitleSky>();
    // An area of 680 × 540 in the lower right corner; the places of the boards count from its
    // upper left.
    Control& area = add<Control>().place(BOTTOM_RIGHT, {-680, -540, 680, 540});
    add_board(area, "カード\nカスタム", "btn_card_custom", 34, {22, 16, 300, 150}, prepare_pressed);
    add_board(area, "ショップ", "btn_shop", 44, {340, 16, 322, 150}, shop_pressed);
    add_board(area, "記録", "btn_records", 46, {22, 182, 210, 150}, records_pressed);
    add_board(area, "図鑑", "btn_codex", 46, {22, 348, 210, 170}, codex_pressed);
    const bool resumes = !state_.resume_text.empty();
    // The same board and signal serve both cases; whoever listens must tell a new run from a
    // resumed one. The longer caption needs the smaller size, 46 in place of 100.
    add_board(area, resumes ? RESUME : "出撃", "btn_sortie", resumes ? 46 : 100,
              {248, 182, 414, 336}, sortie_pressed);
    add_corner();
    if (!state_.community_url.empty())
        add_community_link();
    // Her only use is to lead to the lessons, so she needs both something to say and someone who
    // listens.
    if (!state_.invitation.empty() && tutorial_pressed.has_listeners())
        add_guide();
    notice_ = &add<FadingNotice>(30.f, 10.f).place(TOP_MIDDLE, {-400, 30, 800, 50});
    // The parameter is taken by value, so handing over the own member is fine: it is copied, then
    // moved back.
    refresh(state_);
}

void HomeView::add_board(Control& area, const char* caption, const char* picture, float text_size,
                         const Rect& place, Signal<>& signal)
{
    // Known by the address of its signal, so the large board needs no parameter of its own.
    const bool featured = &signal == &sortie_pressed;
    const bool open = signal.has_listeners();
    Button& board = area.add<Button>("", board_look(picture)).place(place).enabled(open);
    board.name(picture);
    board.pressed.connect(this, [&signal] { signal.emit(); });

    TextStyle style = title_style(text_size);
    style.color = featured ? FEATURE_TEXT : WHITE;
    style.outline = featured ? 22 : 12;
    style.line_gap = -6;
    if (!open)
        style.color = style.color.darkened(.4f);
    Label& text = board.add<Margin>(Sides{18, 12, 18, featured ? 40.f : 12.f})
                      .add<Label>(caption, style)
                      .shrink_to(text_size * .5f)
                      .align(featured ? CENTER : BEGIN, END);
    // Both moves are relative, so each press must be matched by one release, or the caption would
    // wander.
    board.went_down.connect(&text, [&text] { text.position(text.position() + Vec2{0, SINK}); });
    board.came_up.connect(&text, [&text] { text.position(text.position() - Vec2{0, SINK}); });
    // A board without listeners gets the note in place of the glow, even the featured one.
    if (!open)
        board.add<Margin>(Sides{14, 12})
            .add<Label>("準備中", strong_style(18, SECOND_TEXT))
            .align(END, BEGIN);
    else if (featured)
        tween(board)
            .tint({1.15f, 1.1f, 1.05f}, 1.2, SINE_IN_OUT)
            .then()
            .tint(WHITE, 1.2, SINE_IN_OUT)
            .loop();
}

void HomeView::add_corner()
{
    Column& column = add<Column>(8).place({20, 16, 0, 0});
    TextStyle style = strong_style(18);
    style.outline = 5;
    status_ = &column.add<Label>("", style);
    for (const auto& [caption, signal] : {std::pair{"所持お守り(整理・売却)", &charms_pressed},
                                          std::pair{"チュートリアル", &tutorial_pressed}}) {
        Button& button = column.add<Button>(caption, EmberUi::button(ButtonSize::SMALL, 16));
        button.min_size({236, 40}).shrink_x(BEGIN).shrink_to(14);
        button.enabled(signal->has_listeners());
        button.name(signal == &charms_pressed ? "charms" : "lessons");
        // Copies the pointer, as the pair is gone after the loop; the signal it points to is a
        // member of the view.
        button.pressed.connect(this, [signal = signal] { signal->emit(); });
    }
    warning_ground_ = &column.add<Panel>(warning_cloth()).shrink_x(BEGIN);
    warning_ = &warning_ground_->add<Label>("", strong_style(18, WARNING));
    warning_->wrap(Wrap::PHRASES).min_width(500);
}

void HomeView::refresh(HomeState state)
{
    state_ = std::move(state);
    // Before build there are no labels. The state is kept, and build shows it.
    if (!status_)
        return;
    // Brings its own line break, so that without a run to resume the status is a single line.
    const std::string resumed =
        state_.resume_text.empty() ? "" : format(tr("中断中: %s\n"), state_.resume_text);
    status_->text(resumed + format(tr("お守り %d個    ショップのお金 ◎%d"), state_.charms,
                                   state_.shop_money));
    // Only above the limit: with exactly max_charms there is no warning.
    warning_ground_->visible(state_.charms > state_.max_charms);
    warning_->text(format(
        tr("お守りが上限(%d個)を超えています。「所持お守り」で売って減らすまで、出撃もガチャもできません。"),
        state_.max_charms));
}

void HomeView::show_notice(std::string text)
{
    // Before build there is nowhere to show a line, and it is dropped.
    if (notice_)
        notice_->say(std::move(text));
}

void HomeView::add_community_link()
{
    Box box;
    box.fill = rgb(0x10122a, .8f);
    box.border = 2;
    box.border_color = rgb(0x5865f2);
    box.radius = 10;
    box.margin = {16, 12};
    Button& link = add<Button>("", ButtonLook::quiet(box, body_style()));
    link.place(BOTTOM_LEFT, {20, -20, 440, 0}).keep(BEGIN, END).tooltip(state_.community_url);
    // Reads the address at the press, so it follows the state last given to refresh.
    link.pressed.connect(this, [this] { open_web_page(state_.community_url); });
    Column& column = link.add<Column>(2);
    // Without the picture the link still has its two lines of text.
    if (const Texture logo = Texture::load("assets/ui/home/discord_logo.png"))
        column.add<Picture>(logo).min_size({198, 30}).shrink_x(BEGIN);
    column.add<Label>("LUMINTALE | Official Discord", strong_style(20, WHITE));
    column
        .add<Label>("感想・要望を送ってゲームの改善に協力いただけると嬉しいです！", body_style(15))
        .wrap(Wrap::PHRASES);
}

void HomeView::add_guide()
{
    Button& guide = add<Button>("", ButtonLook::bare());
    guide.place(TOP_RIGHT, {-190, 56, 170, 138}).tooltip("チュートリアル");
    // She and her bubble both wait hidden; on_frame shows them together.
    guide.hide();
    guide_ = &guide;
    Picture& picture = guide.add<Picture>(state_.navi_picture).fill();
    guide.pressed.connect(this, [this] { tutorial_pressed.emit(); });
    tween(picture)
        .move(Channel::Y, 8, 1, SINE_IN_OUT)
        .then()
        .move(Channel::Y, 0, 1, SINE_IN_OUT)
        .loop();
    SpeechBubble& bubble = add<SpeechBubble>(SpeechBubble::RIGHT).name("invitation");
    bubble.place(TOP_RIGHT, {-640, 186, 430, 0}).keep(END, END).hide();
    // Fills the bubble with a bare button, so that pressing her words does the same as pressing
    // her.
    bubble.add<Button>("", ButtonLook::bare()).pressed.connect(this, [this] {
        tutorial_pressed.emit();
    });
    invitation_ = &bubble;
    every_frame(true);
}

/// She is in one place and says one thing at a time: her invitation waits until she has explained
/// what else there is.
void HomeView::on_frame(double)
{
    defer([this] { // her next explanation opens at the end of the frame
        // A tip is still open; the next frame looks again.
        if (tree().layer(TIPS).child_count() > 0)
            return;
        guide_->show();
        invitation_->show();
        invitation_->say(state_.invitation);
        // Ends the checks, so the invitation opens once.
        every_frame(false);
    });
}

} // namespace ui
