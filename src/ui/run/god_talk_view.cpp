/*
 * Plays a conversation line by line from a queue. ask() fills lines_ with the talk that suits the
 * moment and hands the lines to say(), which returns when the player has led on or chosen. What
 * follows a choice goes to the front of the queue, so it is heard before the rest. Presses reach
 * the coroutine through pressed_, choices through chosen_, and the answer itself stays empty.
 */
#include "ui/run/god_talk_view.h"

#include "ui/look/color_code.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using run::GodTalk;
using run::TalkLine;

namespace {
constexpr Color LISTENING{.5f, .5f, .55f};
}

void GodTalkView::build()
{
    fill().pointer(Pointer::TAKE).name("god_talk");
    // If no god is found the backdrop is grey and lines_ stays empty, so say(), which needs god_,
    // is not reached.
    god_ = core_.data->god_floor->god(core_.state.final_god);
    const battle::Character* hero = core_.hero();
    hero_name_ = hero ? hero->name : "";

    const Color color = god_ ? color_of(god_->color) : Color{.5f, .5f, .5f};
    add<Picture>("assets/map/god.png", Stretch::COVER)
        .fill()
        .tint(color.lightened(.5f).darkened(.35f));
    portrait_ = &add<Picture>(god_ ? "assets/events/portrait/" + god_->portrait : std::string());
    portrait_->span({0, 0, 0, 1}, {10, 0, -590, 0}); // some are cut at the upper edge
    hero_ = &add<CharacterArt>();
    hero_->place(BOTTOM_RIGHT, {-540, -660, 500, 660});
    hero_->play(core_.state.character_id, hero ? hero->art : nullptr);
    add<ColorRect>(Fill{INK.with_alpha(0), INK.with_alpha(.85f)})
        .span({0, 1, 1, 0}, {0, -300, 0, 0});

    speaker_ = &add<Label>("", title_style(24));
    speaker_->place(BOTTOM_LEFT, {64, -212, 600, 34});
    speech_ = &add<SpeechBubble>(SpeechBubble::NONE, 26.f);
    speech_->span({0, 1, 1, 0}, {40, -172, 40, 28}).pointer(Pointer::IGNORE);
    choices_ = &add<Column>(16);
    choices_->place({.5f, .42f}, {0, 0, 0, 0}).keep(CENTER, CENTER);
}

Task<run::Answer> GodTalkView::ask(const run::Moment& now)
{
    // The moment comes by reference, so what is needed of it is copied before the first wait.
    const GodTalk::When when = now.as<GodTalk>()->when;
    co_await next_frame(); // it builds its parts
    if (god_) {
        const std::vector<TalkLine>& talk = when == GodTalk::When::BEFORE ? god_->talk
                                            : when == GodTalk::When::WON  ? god_->win_talk
                                                                          : god_->lose_talk;
        lines_.assign(talk.begin(), talk.end());
    }
    while (!lines_.empty()) {
        // The line leaves the queue before say() runs, because say() may put new lines at the
        // front.
        TalkLine line = std::move(lines_.front());
        lines_.pop_front();
        co_await say(std::move(line));
    }
    run::Answer answer;
    co_return answer;
}

Task<> GodTalkView::say(TalkLine line)
{
    speaker_->as_typed(line.by_player ? hero_name_ : god_->full_name());
    portrait_->tint(line.by_player ? LISTENING : WHITE);
    hero_->tint(line.by_player ? WHITE : LISTENING);
    speech_->footnote().hide();
    speech_->say(line.text);
    while (speech_->is_typing()) {
        // Whichever comes first ends the wait. A press spent here does not lead on as well: the
        // wait below takes a new one.
        co_await first_of(pressed_, speech_->typed);
        speech_->finish();
    }
    if (line.choices.empty()) {
        speech_->footnote().text("▼").show();
        co_await pressed_;
        co_return;
    }
    for (size_t i = 0; i < line.choices.size(); ++i) {
        Button& choice = choices_->add<Button>(
            line.choices[i].text, RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN, TEXT, 24));
        choice.min_size({320, 56}).name("choice" + std::to_string(i));
        choice.pressed.connect(this, [this, i] { chosen_.emit(int(i)); });
    }
    tree().ignore_stray_presses(); // of whoever has hurried the talk
    const std::optional<int> chosen = co_await chosen_;
    choices_->free_children();
    // With C and D still waiting and A and B in the choice, the queue becomes A, B, C, D. The
    // reference points into line, which say() holds by value until it ends.
    const std::vector<TalkLine>& talk = line.choices[size_t(*chosen)].talk;
    lines_.insert(lines_.begin(), talk.begin(), talk.end());
}

void GodTalkView::on_input(InputEvent& event)
{
    if (event.is_press())
        pressed_.emit();
}

} // namespace ui
