/*
 * Lets a guide speak page by page over a veil. Entering the tree shows the first page; a press,
 * Space or Enter goes through tap(), which finishes the typing or advances, and advancing past the
 * last page closes the tip. Once points_at() has switched on_frame() on, it keeps the frame around
 * the subject and moves the speaker out of its way. Picture and bubble share one parent, so they
 * rise together.
 */
#include "ui/look/navi_tip.h"

#include "kit/drawing/painter.h"
#include "kit/tree/tree.h"
#include "kit/widgets/picture.h"
#include "kit/widgets/sheet.h"
#include "ui/look/pointer_frame.h"
#include "ui/look/speech_bubble.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Rect SPEAKER{180, 400, 1100, 290}; // on the sheet
constexpr float HIGHER = 390, APART = 10;    // than that she may stand, from her subject
constexpr Rect RIGHT_PLACE{1000, 400, 280, 290}, LEFT_PLACE{150, 400, 280, 290};
constexpr Rect RIGHT_WORDS{180, 430, 820, 0}, LEFT_WORDS{24, 388, 510, 0};

} // namespace

NaviTip::NaviTip(std::vector<std::string> pages, const std::string& picture)
    : pages_(std::move(pages))
{
    constexpr double BREATH_PERIOD = 3.2;
    constexpr Vec2 BREATH_SCALE{1.006f, 1.018f};
    fill().pointer(Pointer::TAKE);
    hear_early_input(true);
    hear_late_input(true);
    frame_ = &add<PointerFrame>().pointer(Pointer::IGNORE).name("pointer");
    sheet_ = &add<Sheet>();
    speaker_ = &sheet_->add<Control>().place({0, 0, 1280, 720});
    navi_ = &speaker_->add<Picture>(picture).place(RIGHT_PLACE).pivot(BOTTOM_MIDDLE);
    tween(*navi_)
        .scale(BREATH_SCALE, BREATH_PERIOD / 2, SINE_IN_OUT)
        .then()
        .scale(1, BREATH_PERIOD / 2, SINE_IN_OUT)
        .loop();
    bubble_ = &speaker_->add<SpeechBubble>(SpeechBubble::RIGHT, 24.f);
    bubble_->place(RIGHT_WORDS).keep(BEGIN, BEGIN);
    // Present from the start but invisible: typed brings it out, and show_page() hides it again
    // for the next page.
    bubble_->footnote().show().opacity(0);
    bubble_->typed.connect(this, [this] { bubble_->footnote().opacity(1); });
}

NaviTip& NaviTip::points_at(std::function<Rect(int page)> place)
{
    place_ = std::move(place);
    // on_frame() calls place_ unchecked, so frames start only once it is set.
    every_frame(true);
    return *this;
}

NaviTip& NaviTip::stands_above(std::function<Rect()> buttons)
{
    buttons_ = std::move(buttons);
    return *this;
}

void NaviTip::say(std::vector<std::string> pages)
{
    pages_ = std::move(pages);
    // Keeps the page if it still exists: on page 2 of three, a new list of two leads to page 1.
    // The inner max keeps an empty list from wrapping below zero.
    page_ = std::min(page_, std::max(pages_.size(), size_t(1)) - 1);
    show_page();
}

void NaviTip::on_entered()
{
    tree().release_pressed(); // nothing is dragged out from under her
    show_page();
}

void NaviTip::on_frame(double)
{
    const Rect place = place_(page_index()), framed = frame_->rect();
    const bool pointed = frame_->visible();
    frame_->around(place);
    // The veil leaves the framed place out, so it is painted anew only when the frame has changed.
    if (frame_->rect() != framed || frame_->visible() != pointed)
        redraw();
    // Both callbacks answer in canvas coordinates, while she is placed on the sheet.
    const Transform2D to_sheet = sheet_->to_canvas().inverse();
    const Rect on_sheet = to_sheet.bounds(place);
    // The area of the subject that she and her words would cover if they stood that much higher.
    const auto hidden = [&](float rise) {
        const Rect common = on_sheet.cut(SPEAKER.moved({0, -rise}));
        return common.w * common.h;
    };
    // She changes sides only for a subject that begins at 544 or further right, beyond the words
    // at the left.
    stand(hidden(0) > 0 && on_sheet.x >= LEFT_WORDS.right() + APART);
    // No higher than she must: what stands at the top is what players decide by.
    const float rise = std::clamp(SPEAKER.bottom() + APART - on_sheet.y, 0.f, HIGHER);
    // Rising has to uncover something, otherwise she stays down.
    const bool rises = !place.empty() && !at_left_ && hidden(0) > hidden(rise);
    const Rect buttons = buttons_ ? buttons_() : Rect{};
    const float over =
        buttons.empty() ? 0 : bubble_->rect().bottom() + APART - to_sheet.bounds(buttons).y;
    // The larger demand wins, and the 0 keeps her from sinking below her usual place.
    speaker_->position({0, -std::max({0.f, rises ? rise : 0, over})});
}

/// At the left she has the pictures to herself, and titles stay free.
void NaviTip::stand(bool at_left)
{
    // Asked in every frame, so the layout is touched only on a change.
    if (at_left == at_left_)
        return;
    at_left_ = at_left;
    navi_->place(at_left ? LEFT_PLACE : RIGHT_PLACE);
    bubble_->tail(at_left ? SpeechBubble::DOWN : SpeechBubble::RIGHT)
        .place(at_left ? LEFT_WORDS : RIGHT_WORDS)
        .keep(BEGIN, at_left ? END : BEGIN);
}

void NaviTip::show_page()
{
    frame_->point_anew();
    bubble_->footnote()
        .text(page_ + 1 < pages_.size() ? "▼ クリックで次へ" : "▼ クリックで閉じる")
        .opacity(0);
    bubble_->say(page_ < pages_.size() ? pages_[page_] : "");
}

bool NaviTip::is_typing() const
{
    return bubble_->is_typing();
}

void NaviTip::tap()
{
    if (is_typing())
        bubble_->finish();
    else
        advance();
}

void NaviTip::advance()
{
    // Adding to page_ instead of subtracting from the size also closes an empty list.
    if (page_ + 1 >= pages_.size())
        return close();
    ++page_;
    show_page();
}

void NaviTip::close()
{
    // A second call finds her freed already, so closed is emitted once. It goes out before free(),
    // while listeners can still ask her.
    if (!is_alive())
        return;
    tree().ignore_stray_presses();
    closed.emit();
    free();
}

/// A veil over all but that of which she speaks.
void NaviTip::draw(Painter& painter)
{
    frame_->draw_veil(painter, area(), BLACK.with_alpha(.3f));
}

void NaviTip::on_input(InputEvent& event)
{
    if (event.is_press())
        tap();
}

/// Early: a battle below would end the turn.
void NaviTip::on_early_input(InputEvent& event)
{
    const bool turns =
        event.kind == InputEvent::KEY_PRESS && (event.key == Key::SPACE || event.key == Key::ENTER);
    // A control with the focus gets its Space and Enter.
    if (!turns || tree().focused())
        return;
    // Taken even when it does nothing: a held key turns no further pages, yet the screen below
    // does not hear it.
    event.take();
    if (!event.repeated && is_in_front())
        tap();
}

void NaviTip::on_late_input(InputEvent& event)
{
    // Ends the keys and pad presses that nobody took before, Escape among them.
    if (event.kind == InputEvent::KEY_PRESS || event.kind == InputEvent::PAD_PRESS)
        event.take();
}

/// The settings open over her words.
bool NaviTip::is_in_front() const
{
    // She fills the whole area, so whatever else is found near its corner lies over her.
    return tree().under(to_canvas()({1, 1})) == this;
}

} // namespace ui
