/*
 * Shows a gate and then a row of gods to choose from, as two pages that replace one another in
 * page_. The challenge button leads to the gods, the back button to a newly built gate. A press on
 * a slot reaches press(), which selects a god, completes the spoken line or sends the index
 * through chosen_. ask() waits for that index, fades the view out and returns it as the one pick
 * of the answer.
 */
#include "ui/run/god_gate_view.h"

#include "ui/look/cloth_panel.h"
#include "ui/look/color_code.h"
#include "ui/look/curtain.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using run::God;

namespace {

constexpr double CONFIRM_DELAY_SEC = .25;
constexpr Color LOCKED{.6f, .6f, .64f}, OTHERS{.45f, .45f, .5f};

} // namespace

/// One god, from floor to ceiling.
class GodGateView::Slot : public Fluent<Slot> {
public:
    Signal<> pressed;

    // The god is held by reference, so the core's data must outlive the slot. A locked god still
    // emits its presses; press() drops them.
    explicit Slot(const God& god)
        : god_(god), portrait_(Texture::load("assets/events/portrait/" + god.portrait))
    {
        pointer(Pointer::TAKE).cursor(god.available ? Cursor::HAND : Cursor::FORBIDDEN);
        Column& plate = add<Column>(0);
        plate.span({0, 1, 1, 0}, {0, -190, 0, 0}).align(BEGIN);
        plate.add<Label>(god.title, strong_style(17, SECOND_TEXT)).align(CENTER);
        plate.add<Label>(god.name, title_style(30)).align(CENTER);
    }

    void light(const Color& tint, bool selected)
    {
        selected_ = selected;
        // The parameter hides the method of the same name, hence this->.
        this->tint(tint);
        redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        const Color color = color_of(god_.color);
        painter.rect(area(), {color.darkened(.75f), color.darkened(.2f)});
        painter.glow({size().x / 2, size().y * .42f}, size().x * .62f,
                     color.lightened(.35f).with_alpha(.55f), color.with_alpha(0));
        if (portrait_) {
            const Vec2 own = portrait_.size();
            // The portrait covers the height and at least 1.12 of the width, whichever asks for
            // more. In a slot of 300 x 700 a portrait of 400 x 800 gets max(.84, .875), so it is
            // 350 wide and begins at x = -25; the clip cuts off the rest.
            const float scale = std::max(size().x * 1.12f / own.x, size().y / own.y);
            painter.save();
            painter.clip(area());
            painter.picture(portrait_,
                            {(size().x - own.x * scale) / 2, 0, own.x * scale, own.y * scale});
            painter.restore();
        }
        painter.rect({0, size().y - 260, size().x, 260}, {INK.with_alpha(0), INK.with_alpha(.94f)});
        painter.frame(area(), 1, INK);
        if (selected_)
            painter.frame(area().shrunk(4), 4, BRIGHT_GOLD, 8);
    }
    void on_input(InputEvent& event) override
    {
        if (event.is_press())
            pressed.emit();
    }

private:
    const God& god_;
    Texture portrait_;
    bool selected_ = false;
};

void GodGateView::build()
{
    fill().pointer(Pointer::TAKE).name("god_gate");
    every_frame(true);
    show_gate();
    page_->start(appear()); // ends when the gods are asked for
}

void GodGateView::show_gate()
{
    if (page_)
        page_->free();
    // The slots were children of the page that has just been freed, and show_gods() appends to
    // this list, so the old pointers must go first.
    slots_.clear();
    selected_ = -1;
    page_ = &add<Control>();
    page_->fill();
    const auto& gate = core_.data->god_floor->gate;
    scene_ = &page_->add<GateScene>();
    page_->add<ColorRect>(Fill{INK.with_alpha(0), INK.with_alpha(.75f)}).fill();
    Column& column = page_->add<Column>(22); // below the gate itself
    words_ = &column;
    column.place({.5f, .56f}, {-450, 0, 900, 0}).keep(CENTER, BEGIN);
    column.add<Label>(gate.title, title_style(54)).align(CENTER);
    column.add<Label>(gate.text, strong_style(22)).align(CENTER).wrap(Wrap::PHRASES);
    Button& challenge = column.add<Button>(
        gate.challenge, RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    challenge.min_size({260, 60}).shrink_x().name("challenge");
    challenge.pressed.connect(this, &GodGateView::show_gods);
}

/// First the moon, then the lanterns, then what is written below them.
Task<> GodGateView::appear()
{
    // Started from build() alone. On the way back from the gods the new scene is lit from the
    // start and the words are there at once.
    words_->hide();
    scene_->light_up();
    co_await first_of(hurried_, wait(GateScene::SECONDS));
    // A press may have cut the wait short, so the scene is brought to its end here.
    scene_->finish();
    words_->show();
    tween(*words_).opacity(1, .2).from(0);
}

void GodGateView::on_input(InputEvent& event)
{
    if (event.is_press())
        hurried_.emit();
}

void GodGateView::show_gods()
{
    page_->free();
    page_ = &add<Control>();
    page_->fill();
    const auto& texts = core_.data->god_floor->select;
    Row& row = page_->add<Row>(0);
    row.fill();
    for (size_t i = 0; i < gods().size(); ++i) {
        Slot& slot = row.add<Slot>(gods()[i]);
        slot.expand().name("god" + std::to_string(i));
        slot.pressed.connect(this, [this, i] { press(int(i)); });
        slots_.push_back(&slot);
        if (!gods()[i].available)
            slot.add<Label>(texts.locked, strong_style(19, rgb(0xffb0a0)))
                .align(CENTER)
                .span({0, 0, 1, 0}, {0, 96, 0, 0});
    }
    page_->add<Panel>(cloth_panel(14))
        .place({.5f, 0}, {0, 14, 0, 0})
        .keep(CENTER, BEGIN)
        .add<Label>(texts.title, title_style(28))
        .align(CENTER);
    Button& back = page_->add<Button>(texts.back, RaisedButtonStyle::look(RaisedButtonStyle::BACK));
    back.place({20, 18, 120, 44}).name("back");
    back.pressed.connect(this, &GodGateView::show_gate);

    speech_ = &page_->add<SpeechBubble>(SpeechBubble::NONE, 22.f);
    speech_->place(BOTTOM_MIDDLE, {-450, -18, 900, 0}).keep(CENTER, END);
    speech_->pointer(Pointer::IGNORE);
    // Comes after the slots and the bubble, as it uses both. With -1 no god is selected: nobody is
    // darkened and the bubble shows the hint.
    select(-1);
    tree().ignore_stray_presses(); // the gate's own button lay before them
}

void GodGateView::press(int god)
{
    if (!gods()[size_t(god)].available)
        return;
    // A first press selects, a press during the line completes it, and a further one chooses, but
    // not within .25 seconds of the selection. Presses at 0, .1 and .2 seconds therefore choose
    // nobody yet; one more at .3 does.
    if (god != selected_)
        select(god);
    else if (speech_->is_typing())
        speech_->finish();
    else if (selected_sec_ >= CONFIRM_DELAY_SEC)
        chosen_.emit(god);
}

void GodGateView::select(int god)
{
    selected_ = god;
    selected_sec_ = 0;
    for (size_t i = 0; i < slots_.size(); ++i) {
        // A locked god beside a selected one gets both tints multiplied, in red .6 * .45 = .27.
        // The index fits both lists because show_gods() adds one slot per god, in their order.
        const Color own = gods()[i].available ? WHITE : LOCKED;
        slots_[i]->light(god < 0 || god == int(i) ? own : own * OTHERS, god == int(i));
    }
    const std::string& hint = core_.data->god_floor->select.hint;
    if (god < 0) {
        speech_->say(hint);
        speech_->finish();
        speech_->footnote().hide();
        return;
    }
    speech_->say(gods()[size_t(god)].select_line);
    speech_->footnote().text(hint).show();
}

Task<run::Answer> GodGateView::ask(const run::Moment&)
{
    const std::optional<int> god = co_await chosen_;
    co_await fade_out();
    run::Answer answer;
    answer.picks.push_back({*god});
    co_return answer;
}

} // namespace ui
