/*
 * Connects to the pressed signal of the buttons that are in the tree when it enters and of those
 * added later, while a static pointer to the newest instance lets click() play the same sound from
 * anywhere.
 */
#include "ui/look/ui_click_sfx.h"

#include "kit/tree/tree.h"
#include "kit/widgets/button.h"

namespace ui {

using namespace kit;

namespace {
constexpr const char* SOUND = "assets/sfx/ui/click.ogg";
constexpr float VOLUME_DB = -6;
UiClickSfx* heard = nullptr;
} // namespace

UiClickSfx::UiClickSfx() : click_(Sound::load(SOUND))
{
    heard = this;
}

UiClickSfx::~UiClickSfx()
{
    // A newer instance may have taken the pointer over, and then it has to stay.
    if (heard == this)
        heard = nullptr;
}

void UiClickSfx::click()
{
    if (heard)
        heard->play();
}

void UiClickSfx::on_entered()
{
    tree().node_added.connect(this, &UiClickSfx::listen_to);
    tree().each_node([this](Node& node) { listen_to(node); });
}

void UiClickSfx::listen_to(Node& node)
{
    Button* const button = dynamic_cast<Button*>(&node);
    if (!button || button->has_mark("clicks"))
        return;
    // Without the mark, a button that is added to the tree again would be connected twice and play
    // twice a press.
    button->mark("clicks");
    button->pressed.connect(this, [this, pressed = Weak<Button>(*button)] {
        if (!pressed || !pressed->has_mark("no_click_sound"))
            play();
    });
}

void UiClickSfx::play()
{
    if (muted_ || !click_)
        return;
    // Quick presses cut off the oldest click, not the newest.
    Voice& voice = voices_[next_];
    next_ = (next_ + 1) % voices_.size();
    voice.stop();
    voice = kit::play(click_, {.volume_db = VOLUME_DB});
}

} // namespace ui
