/*
 * Lies over a practice battle with a quit button and, once it is decided, a result screen with two
 * choices. Both ways out pass through choose, which lets a single wish through in the overlay's
 * lifetime.
 */
#include "ui/guide/practice_overlay.h"

#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr int DEPTH = 40; // above the board, below its settings

} // namespace

PracticeOverlay::PracticeOverlay()
    : quit_button_(add<Button>("演習をやめる", EmberUi::button(ButtonSize::SMALL, 16)))
{
    fill().depth(DEPTH);
    // Hidden until show_quit_button is called.
    quit_button_.place(BOTTOM_RIGHT, {-240, -222, 220, 36}).name("quit").hide();
    quit_button_.pressed.connect(this, &PracticeOverlay::quit);
}

void PracticeOverlay::show_quit_button()
{
    // A late call cannot bring the button back over the result or after a choice.
    quit_button_.visible(!done_ && !result_);
}

void PracticeOverlay::show_result(bool won)
{
    // The first result stands; later ones are ignored, as is one that comes after quitting.
    if (done_ || result_)
        return;
    quit_button_.hide();
    // Takes the pointer, so presses beside the buttons do not reach the board.
    result_ = &add<ColorRect>(BLACK.with_alpha(.55f)).fill().pointer(Pointer::TAKE);
    Column& column = result_->add<Center>().fill().add<Column>(30);
    TextStyle style = title_style(56);
    style.color = won ? BRIGHT_GOLD : Color{.75f, .8f, .95f};
    style.outline = 10;
    column.add<Label>(won ? "演習 勝利!" : "演習 敗北…", style).align(CENTER);
    Row& row = column.add<Row>(40);
    Button& back =
        row.add<Button>("図鑑に戻る", RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 26));
    back.min_size({240, 80}).name("back").pressed.connect(this, &PracticeOverlay::quit);
    Button& again =
        row.add<Button>("もう一度", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, INK, 26));
    again.min_size({240, 80}).name("again").pressed.connect(this, &PracticeOverlay::retry);
}

void PracticeOverlay::choose(Signal<>& wish)
{
    // done_ is set before the signal goes out, so a listener that calls quit or retry again emits
    // nothing.
    if (!std::exchange(done_, true))
        wish.emit();
}

} // namespace ui
