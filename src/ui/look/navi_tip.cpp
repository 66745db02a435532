#include "ui/look/navi_tip.h"

#include "kit/color_rect.h"
#include "kit/picture.h"
#include "kit/stage.h"
#include "ui/look/speech_bubble.h"

namespace ui {

using namespace kit;

NaviTip::NaviTip(std::vector<std::string> pages, const std::string& picture)
    : pages_(std::move(pages))
{
    constexpr double BREATH_PERIOD = 3.2;
    constexpr Vec2 BREATH_SCALE{1.006f, 1.018f};
    fill().pointer(Pointer::TAKE);
    add<ColorRect>(BLACK.with_alpha(.3f)).fill();
    Stage& stage = add<Stage>();
    Picture& navi = stage.add<Picture>(picture).place({1000, 400, 280, 290}).pivot(BOTTOM_MIDDLE);
    tween(navi)
        .scale(BREATH_SCALE, BREATH_PERIOD / 2, SINE_IN_OUT)
        .then()
        .scale(1, BREATH_PERIOD / 2, SINE_IN_OUT)
        .loop();
    bubble_ = &stage.add<SpeechBubble>(SpeechBubble::RIGHT, 24.f);
    bubble_->place({180, 430, 820, 0}).keep(BEGIN, BEGIN);
    bubble_->footnote().show().opacity(0);
    bubble_->typed.connect(this, [this] { bubble_->footnote().opacity(1); });
}

void NaviTip::show_page()
{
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
    if (page_ + 1 >= pages_.size())
        return close();
    ++page_;
    show_page();
}

void NaviTip::close()
{
    if (!is_alive())
        return;
    closed.emit();
    free();
}

void NaviTip::on_input(InputEvent& event)
{
    if (event.is_press())
        tap();
}

} // namespace ui
