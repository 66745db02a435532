/*
 * Leads the player through a lesson with talks, hints and a closing question. A talk stores its
 * lines and waits for a signal, while presses and keys finish the typing, move to the next line or
 * end the talk; on each frame her words are shifted away from what they speak of. What is said
 * goes into one log, where an empty string parts two talks. A talk or the opened log ends the
 * current hint, so that the two do not compete.
 */
#include "ui/guide/lesson_guide.h"

#include "ui/look/pointer_frame.h"
#include "ui/look/popup.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/speech_bubble.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

/// Held down, too.
bool reads_on(const InputEvent& event)
{
    return event.kind == InputEvent::KEY_PRESS &&
           (event.key == Key::SPACE || event.key == Key::ENTER);
}

} // namespace

/// Takes every press as a wish to read on. All is dim but what she speaks of.
class LessonGuide::TalkLayer : public Fluent<TalkLayer> {
public:
    Signal<> pressed;
    TalkLayer() : frame_(add<PointerFrame>()) { fill().pointer(Pointer::TAKE); }

    // Called on each frame of a talk, so it redraws only when the frame has moved. A hidden frame
    // counts as an empty place, which makes its appearing and vanishing a change as well.
    void point_at(const Rect& place)
    {
        const Rect before = frame_.visible() ? frame_.rect() : Rect{};
        frame_.around(place);
        if ((frame_.visible() ? frame_.rect() : Rect{}) != before)
            redraw();
    }

protected:
    void draw(Painter& painter) override
    {
        frame_.draw_veil(painter, area(), BLACK.with_alpha(.25f));
    }
    void on_input(InputEvent& event) override
    {
        if (event.is_press())
            pressed.emit();
        event.take();
    }

private:
    PointerFrame& frame_;
};

void LessonGuide::build()
{
    hear_early_input(true);
    hint_layer_ = &add<Control>();
    hint_layer_->fill().hide();
    frame_ = &hint_layer_->add<PointerFrame>().name("hint_frame");
    hint_side_ = &hint_layer_->add<Control>();
    hint_side_->add<Picture>(picture_).place(BOTTOM_RIGHT, {-78, -90, 84, 82});
    hint_bubble_ = &hint_side_->add<SpeechBubble>(SpeechBubble::RIGHT, 17.f);
    hint_bubble_->pointer(Pointer::IGNORE).place(BOTTOM_LEFT, {-6, 0, 236, 0}).keep(BEGIN, END);

    TalkLayer& talk = add<TalkLayer>();
    talk.hide();
    talk.pressed.connect(this, &LessonGuide::tap);
    talk_layer_ = &talk;
    Sheet& scene = talk.add<Sheet>();
    scene.add<Picture>(picture_).place({960, 380, 300, 312});
    // Holds the bubble and the buttons above it, so that on_frame can shift both with one
    // position.
    speech_ = &scene.add<Control>().place({0, 0, 1280, 720});
    talk_bubble_ = &speech_->add<SpeechBubble>(SpeechBubble::RIGHT, 28.f);
    talk_bubble_->pointer(Pointer::IGNORE).place({150, 450, 800, 0});
    talk_bubble_->footnote().show();
    talk_bubble_->typed.connect(this, [this] { talk_bubble_->footnote().opacity(1); });
    Row& ways = speech_->add<Row>(10);
    ways.place({150, 404, 0, 36});
    const ButtonLook quiet = RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, 16);
    Button& skip_button = ways.add<Button>("会話を飛ばす", quiet);
    skip_button.min_size({150, 36}).pressed.connect(this, &LessonGuide::skip);
    Button& read_button = ways.add<Button>("会話ログ", quiet);
    read_button.min_size({150, 36}).pressed.connect(this, &LessonGuide::open_log);

    // Side by side: above them stands what the pointed card can do.
    buttons_ = &add<Row>(6);
    buttons_->place(BOTTOM_RIGHT, {-10, -8, 0, 0}).hide();
    log_button_ = &buttons_->add<Button>("会話ログ", quiet);
    log_button_->min_size({96, 36}).pressed.connect(this, &LessonGuide::open_log);
    Button& quit_button = buttons_->add<Button>("チュートリアルをやめる", quiet);
    quit_button.min_size({220, 36}).name("quit");
    quit_button.pressed.connect(this, [this] { quit.emit(); });
}

void LessonGuide::show_buttons(bool on)
{
    buttons_->visible(on);
}

// ---- Talks

Task<> LessonGuide::talk(std::vector<std::string> lines, std::function<Rect(size_t line)> place)
{
    // say_line reads the first line unasked, so an empty talk must end here.
    if (lines.empty())
        co_return;
    lines_ = std::move(lines);
    // Must be callable: on_frame calls it without a check, even when a line points at nothing and
    // the answer is an empty place.
    place_ = std::move(place);
    line_ = 0;
    talking_ = true;
    every_frame(true);
    log_button_->hide(); // there is one above her words
    if (!log_.empty())
        log_.emplace_back();
    end_hint();
    talk_layer_->show();
    say_line();
    co_await talk_over_;
}

void LessonGuide::say_line()
{
    talk_bubble_->footnote()
        .text(line_ + 1 < lines_.size() ? "▼ クリックで次へ" : "▼ クリックで閉じる")
        .opacity(0);
    talk_bubble_->say(lines_[line_]);
    log_.push_back(lines_[line_]);
}

/// Her words make way for what they speak of, up or down, whichever is nearer.
void LessonGuide::on_frame(double)
{
    constexpr float APART = 14, TOP = 404, LOWEST = 716;
    const Rect place = place_(line_);
    talk_layer_->point_at(place);
    const Rect on_sheet = speech_->parent()->as_control()->to_canvas().inverse().bounds(place);
    const Rect bubble = talk_bubble_->rect();
    const Rect words{bubble.x, TOP, bubble.w, bubble.bottom() - TOP};
    float way = 0;
    // Say the words reach from 404 to 600. A place from 380 to 440 needs 234 up or 50 down; down
    // is shorter and ends at 650, above LOWEST, so they move 50 down and start 14 below it. A
    // place from 560 to 640 needs 54 up or 250 down, so they move up. The shift is worked out anew
    // from the resting position, so it does not add up over the frames.
    if (!place.empty() && !on_sheet.cut(words.grown(APART)).empty()) {
        const float up = words.bottom() + APART - on_sheet.y;
        const float down = on_sheet.bottom() + APART - TOP;
        way = down < up && words.bottom() + down < LOWEST ? down : -up;
    }
    speech_->position({0, way});
}

void LessonGuide::tap()
{
    if (!talking_)
        return;
    // A press during the typing only completes the line; the next one moves on.
    if (talk_bubble_->is_typing())
        talk_bubble_->finish();
    else if (++line_ < lines_.size())
        say_line();
    else
        end_talk();
}

void LessonGuide::skip()
{
    if (!talking_)
        return;
    // The current line went into the log when it began, so the rest starts one later: skipping at
    // index 1 of 5 adds 2, 3 and 4. On the last line nothing is added.
    log_.insert(log_.end(), lines_.begin() + int(line_) + 1, lines_.end());
    end_talk();
}

void LessonGuide::end_talk()
{
    talk_bubble_->finish();
    talking_ = false;
    every_frame(false);
    log_button_->show();
    talk_layer_->hide();
    tree().ignore_stray_presses();
    // Comes last, because whoever waited may start another talk, which sets the same fields again.
    talk_over_.emit();
}

void LessonGuide::open_log()
{
    Popup& popup = add<Popup>("会話ログ");
    log_view_ = popup;
    end_hint();
    ScrollArea& scroll = popup.content().add<ScrollArea>();
    scroll.follows_end().min_size({860, 440});
    Column& list = scroll.add<Column>(12);
    if (log_.empty())
        list.add<Label>("まだ会話はありません", body_style(20, SECOND_TEXT));
    for (const std::string& line : log_)
        if (line.empty())
            list.add<Divider>();
        else
            list.add<Label>(line, body_style(21)).wrap(Wrap::PHRASES);
    popup.add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({200, 48})
        .pressed.connect(&popup, &Popup::close);
}

// ---- Hints

void LessonGuide::hint(const std::string& text, const Rect& place, const Rect& ground)
{
    // May be called over and over with the same text: the bubble and the frame start anew only
    // when the text changes, while the places below are followed on each call. An empty text hides
    // the layer, and the places are then ignored.
    if (text != hint_text_) {
        hint_text_ = text;
        hint_layer_->visible(!text.empty());
        if (!text.empty()) {
            hint_bubble_->say(text);
            frame_->point_anew();
        }
    }
    if (text.empty())
        return;
    frame_->around(place);
    constexpr float APART = 8;
    const Rect floor = hint_layer_->to_canvas().inverse().bounds(ground);
    // A strip without height, 8 above the ground: with the ground at 500 it lies at 492. The
    // picture and the bubble are placed from its bottom corners.
    const Rect side{floor.x, floor.y - APART, floor.w, 0};
    if (side != hint_side_->rect())
        hint_side_->place(side);
}

// ---- The end

Task<bool> LessonGuide::ask_again()
{
    // Makes on_early_input take Space and Enter without acting on them, so the question is not
    // answered by a key meant for reading on.
    choosing_ = true;
    show_buttons(false);
    ColorRect& dim = add<ColorRect>(BLACK.with_alpha(.45f));
    dim.fill().pointer(Pointer::TAKE);
    Row& row = dim.add<Center>().fill().add<Row>(40);
    const auto chosen = std::make_shared<Signal<bool>>(); // the buttons outlast the answer
    Button& stop =
        row.add<Button>("やめる", RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 28));
    stop.min_size({240, 80}).pressed.connect([chosen] { chosen->emit(false); });
    Button& again =
        row.add<Button>("はじめから", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 28));
    again.min_size({240, 80}).name("again");
    again.pressed.connect([chosen] { chosen->emit(true); });
    // A wait that ends without an answer counts as stopping.
    const std::optional<bool> wish = co_await *chosen;
    co_return wish.value_or(false);
}

/// Before the board hears them.
void LessonGuide::on_early_input(InputEvent& event)
{
    if (!reads_on(event) || !(log_open() || talking_ || choosing_))
        return;
    event.take();
    // Repeats are taken but do nothing: a held key would otherwise run through the whole talk, or
    // reach the board if it were let pass.
    if (event.repeated)
        return;
    // The log lies over the talk, so it closes first and the talk stays at its line.
    if (log_open())
        log_view_->close();
    else if (talking_)
        tap();
}

} // namespace ui
