/*
 * Runs an event as coroutines, one for each kind of scene, which build their controls, wait for
 * the player and return an Answer. The first scene with an event id lays out the place, the words,
 * the log and the bar through open; later ones reuse them, and scenes without an id count on that
 * having happened. The right side shows either the choices or the result panel with the log, and
 * show_choices switches between them. Card shows hide the result while they play and bring it back
 * at the end.
 */
#include "ui/run/event_view.h"

#include "base/format.h"
#include "base/random_picks.h"
#include "i18n/i18n.h"
#include "kit/drawing/text_layout.h"
#include "run/events/event_def.h"
#include "ui/app.h"
#include "ui/card/card_detail_popup.h"
#include "ui/card/prize_tile.h"
#include "ui/chance/dice_view.h"
#include "ui/chance/slot_machine.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/color_code.h"
#include "ui/look/popup.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/speech_bubble.h"
#include "ui/look/text_styles.h"
#include "ui/look/title_sky.h"
#include "ui/run/boss_popup.h"
#include "ui/run/choice_button.h"
#include "ui/run/event_intro.h"
#include "ui/run/event_scenery.h"
#include "ui/run/lost_item_view.h"
#include "ui/run/lottery_view.h"
#include "ui/run/offer_row.h"
#include "ui/run/run_bar.h"
#include "ui/run/stamp_fx.h"
#include "ui/run/upgrade_fx.h"

#include <algorithm>

namespace ui {

using namespace kit;
using run::Answer;

namespace {

// The words get WORDS_HEIGHT while choices are open and only ABOVE_RESULT once the result panel
// takes the lower part.
constexpr float RIGHT = 40, WORDS_TOP = RunBar::HEIGHT + 16, WORDS_HEIGHT = 578, ABOVE_RESULT = 272;
constexpr float BOSS_ASIDE = 120; // its face looks past the words
constexpr Rect SLOT_MACHINE{32, 60, SlotMachine::SIZE.x, SlotMachine::SIZE.y};

Color color_or(const std::optional<run::EventDef::Color>& color, const Color& otherwise)
{
    return color ? color_of(*color) : otherwise;
}

/// Every mark that a monster may get; what the reels show at rest.
SlotMachine::Marks usual_marks()
{
    SlotMachine::Marks marks;
    for (const battle::MarkDef& mark : app().data->marks.all_defs())
        if (!mark.curse && !mark.event_only &&
            (mark.applies & battle::bit(battle::CardKind::MONSTER)))
            marks.push_back(mark.mark);
    return marks;
}

/// Over the event, until it is answered.
template <class View, class... Args>
Task<Answer> ask_over(Control& event, const run::Moment& moment, Args&&... args)
{
    // Added to the event itself and not to its sheet, which a caller may have hidden and which
    // would hide the view too.
    View& view = event.add<View>(std::forward<Args>(args)...);
    Answer answer = co_await view.ask(moment);
    view.free();
    co_return answer;
}

} // namespace

// Runs before every scene. The last answer may have changed what the bar shows, and there is no
// bar until the first open. Borrowed reels survive only while one MarksStamped scene follows
// another.
void EventView::prepare(const run::Moment& moment)
{
    if (bar_)
        bar_->refresh();
    if (lent_reels_ && !moment.as<run::MarksStamped>())
        lent_reels_->free();
}

// ---- The place

Task<> EventView::open(const std::string& event_id)
{
    // sheet_ doubles as the sign that the scene stands, so a second scene of the event neither
    // builds it again nor repeats the intro.
    if (sheet_)
        co_return;
    const run::EventDef* known = run_.data->events->find(event_id);
    const run::EventDef event = known ? *known : run::EventDef{.id = event_id};
    lay_out_scene(event);
    // The log exists now, so tell writes what came too early instead of storing it again.
    for (const run::News& news : std::exchange(unread_, {}))
        tell(news);
    if (event.intro) {
        EventIntro::Look look{.title = event.title,
                              .subtitle = event.subtitle,
                              .color = color_or(event.intro->color, BRIGHT_GOLD),
                              .seconds = event.intro->seconds,
                              .sound = event.intro->sound,
                              .descends = event.intro->descends};
        EventIntro& view = add<EventIntro>(look);
        words_->hide(); // the same title would shine through
        co_await view.play();
        words_->show();
        view.free();
    }
}

// Builds from back to front: place, figure, shade, sheet, bar, card popup. The colours are set
// first because the scenery and the words read them. Once sheet_ is set, open returns at once, and
// once log_ is set, tell writes directly.
void EventView::lay_out_scene(const run::EventDef& event)
{
    pointer(Pointer::TAKE);
    speaker_ = event.speaker;
    speaker_color_ = color_or(event.speaker_color, {.8f, .8f, .9f});
    text_color_ = color_or(event.text_color, TEXT);

    const auto picture_of = [&event](const std::string& folder, const std::string& file) {
        return Texture::load("assets/events/" + folder + (file.empty() ? event.id + ".png" : file));
    };
    // Loaded even if the sky is drawn instead, because the dice take it as their place too.
    place_ = picture_of("bg/", event.background);
    if (event.sky_time)
        add<TitleSky>(false).freeze(*event.sky_time).fill();
    else if (place_)
        add<Picture>(place_, Stretch::COVER).fill();
    else
        add<EventScenery>(run_.map_index, mix(speaker_color_, rgb(0xff9d4a), .45f));
    Sheet& figure = add<Sheet>();
    if (!event.boss.empty())
        figure.add<Picture>("assets/cutin/boss/" + event.boss + ".png", Stretch::COVER)
            .place({-BOSS_ASIDE, 0, 1280, 720});
    else if (const Texture picture = picture_of("portrait/", event.portrait)) {
        // The height is fixed at 560 and the width follows the picture's proportions: one of 600
        // by 800 becomes 420 wide.
        const float width = 560 * picture.size().x / picture.size().y;
        figure.add<Picture>(picture).place(BOTTOM_LEFT, {20, -560, width, 560});
    }
    // A little darker where something is to be read; the place goes on behind it.
    struct Shade : Fluent<Shade> {
        void draw(Painter& painter) override
        {
            const Color dark = rgb(0x080720, .24f), none = dark.with_alpha(0);
            // The first fifth fades in, so that the shade has no hard edge. On a width of 1280 it
            // begins at about 461 and has its full strength from about 625.
            painter.gradient({0, 0, size().x * .2f, size().y}, {none, dark, dark, none});
            painter.rect({size().x * .2f, 0, size().x * .8f, size().y}, dark);
            painter.glow({size().x * .53f, size().y * .6f}, size().y * .7f, rgb(0xff9a3c, .11f),
                         rgb(0xff9a3c, 0));
        }
    };
    add<Shade>().span({.36f, 0, .64f, 1});
    sheet_ = &add<Sheet>();

    if (event.slot_machine) {
        SlotMachine& machine = sheet_->add<SlotMachine>();
        // MarksStamped looks for a machine by this name. The event's own is not put into
        // lent_reels_, so prepare does not free it.
        machine.place(SLOT_MACHINE).name("slot");
        machine.show_idle(usual_marks());
    }
    if (!event.lines.empty()) {
        const std::string& line = one_of(event.lines, base::cosmetic_random());
        // A boss speaks from the bottom, without a tail. Only that bubble has the name that
        // clear_for_show looks for, so the upper one stays during a card's show.
        SpeechBubble& bubble =
            sheet_->add<SpeechBubble>(event.boss.empty() ? SpeechBubble::DOWN : SpeechBubble::NONE);
        if (event.boss.empty())
            bubble.place({28, RunBar::HEIGHT + 18, 440, 0});
        else // whose head reaches to the top
            bubble.place(BOTTOM_LEFT, {28, -24, 440, 0}).keep(BEGIN, END).name("low_words");
        bubble.say(format(tr("「%s」"), line));
    }
    add_words(event);
    bar_ = &add<RunBar>(run_, *this);
    cards_ = &add<CardDetailPopup>();
}

void EventView::add_words(const run::EventDef& event)
{
    // Picks an outline that stands out from the text, by the brightness of the text colour. A
    // colour of .2, .2, .6 gives .06 + .118 + .066 = .244, which is below .5, so the outline is
    // white.
    const auto outlined = [this](float size, float width) {
        TextStyle style = title_style(size);
        const bool dark = text_color_.r * .3f + text_color_.g * .59f + text_color_.b * .11f < .5f;
        style.color = text_color_ == TEXT ? TITLE_TEXT : text_color_;
        style.outline = width;
        style.outline_color = dark ? WHITE.with_alpha(.9f) : INK;
        return style;
    };
    words_ = &sheet_->add<Column>(8);
    words_->align(CENTER).place(
        TOP_RIGHT, {-RIGHT - ChoiceButton::WIDTH, WORDS_TOP, ChoiceButton::WIDTH, WORDS_HEIGHT});
    words_->add<Label>()
        .as_typed(event.title.empty() ? tr("イベント") : event.title)
        .style(outlined(56, 8))
        .shrink_to(30)
        .align(END);
    if (!event.subtitle.empty())
        words_->add<Label>()
            .as_typed(event.subtitle)
            .style(outlined(32, 6))
            .shrink_to(20)
            .align(END);
    if (!event.description.empty()) {
        TextStyle style = body_style(20, text_color_);
        style.outline = 4;
        style.outline_color = INK.with_alpha(.8f);
        words_->add<Label>().as_typed(event.description).style(style).wrap(Wrap::PHRASES);
    }
    words_->add<Control>().min_height(10);
    choices_ = &words_->add<Column>(16);

    result_ = &sheet_->add<Panel>(raised_cloth(18));
    result_->hide().place(BOTTOM_RIGHT,
                          {-RIGHT - ChoiceButton::WIDTH, -372, ChoiceButton::WIDTH, 340});
    Column& column = result_->add<Column>(10);
    ScrollArea& scroll = column.add<ScrollArea>().follows_end().expand();
    log_ = &scroll.add<RichText>();
    log_->style(body_style(19)).wrap(Wrap::PHRASES);
    leave_ = &column.add<Button>("先へ進む",
                                 RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    // Part of the result panel but hidden on its own until EventOver, since other results are
    // followed by further scenes.
    leave_->min_size({240, 48}).shrink_x(END).hide().name("leave");
}

// ---- The log

void EventView::tell(const run::News& news)
{
    if (!log_) {
        unread_.push_back(news);
        return;
    }
    // This comes before the switch, so a choice without text does not clear the log either.
    if (news.text.empty())
        return;
    // Escaped before the tags go round it, so that brackets in the text are shown and not read as
    // markup. The speaker's name is treated alike.
    const std::string text = escape_markup(news.text);
    const auto colored = [](const char* color, const std::string& line) {
        return format("[color=%s]%s[/color]", color, line);
    };
    std::string line;
    switch (news.tone) {
    case run::Tone::CHOICE: // a new choice begins a new log
        log_->clear();
        line = colored("#9fd8ff", "▶ " + text);
        break;
    case run::Tone::SPEAKER:
        line =
            speaker_.empty()
                ? format(tr("「%s」"), text)
                : format(tr("%s「%s」"),
                         format("[b][color=%s]%s[/color][/b]",
                                color_code(speaker_color_.lightened(.4f)), escape_markup(speaker_)),
                         text);
        break;
    case run::Tone::PLAYER:
        line = format(tr("[color=#9fd8ff]あなた[/color]「%s」"), text);
        break;
    case run::Tone::NARRATOR:
    case run::Tone::FADED:
        line = "[i]" + colored("#c9c2b0", text) + "[/i]";
        break;
    case run::Tone::GOOD:
        line = colored("#8cffa6", "▷ " + text);
        break;
    case run::Tone::BAD:
    case run::Tone::WARNING:
        line = colored("#ff998c", "▷ " + text);
        break;
    default:
        line = colored("#ffe08a", "▷ " + text);
    }
    log_->append(line);
}

// ---- Questions

/// The choices, or what came of one.
void EventView::show_choices(bool on)
{
    // The explanation may belong to a button that is about to go. With empty markup the target is
    // not used, so any control will do.
    explain(*this, {});
    // Done in both directions: the handlers of the buttons refer to signals local to the scene
    // that made them and must not outlive it.
    choices_->free_children();
    choices_->visible(on);
    result_->visible(!on);
    if (on)
        tree().ignore_stray_presses(); // of whoever has come here by a double click
    // The result lies over the choices: the words above move out of its way.
    words_->place(TOP_RIGHT, {-RIGHT - ChoiceButton::WIDTH, WORDS_TOP, ChoiceButton::WIDTH,
                              on ? WORDS_HEIGHT : ABOVE_RESULT});
}

Button& EventView::add_way_out(const char* caption, const char* name)
{
    Button& button = choices_->add<Button>(
        caption, RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    button.min_size({280, 52}).shrink_x(END).name(name);
    return button;
}

// All buttons emit into one local signal, and the index that comes out becomes the pick. Choice 2
// gives one pick with 2 in it; declining sends -1 and gives an answer without picks.
Task<Answer> EventView::play(const run::EventOpen& scene, const run::Moment& moment)
{
    co_await open(scene.event_id);
    show_choices(true);
    Signal<int> chosen;
    const int count = int(scene.choices.size()) + moment.may_decline;
    for (const run::EventOpen::Choice& choice : scene.choices) {
        ChoiceButton& button = choices_->add<ChoiceButton>(choice, count, text_color_);
        button.name("choice" + std::to_string(choice.index));
        button.pressed.connect([&chosen, index = choice.index] { chosen.emit(index); });
        button.cards_wanted.connect(this, [this, &button] { show_cards(button.cards()); });
        const std::string info = choice_info_text(choice);
        // info is copied into the handler because it ends with this turn of the loop, before the
        // pointer can enter.
        button.pointer_entered.connect(this, [this, &button, info] { explain(button, info); });
        button.pointer_left.connect(this, [this, &button] { explain(button, {}); });
    }
    if (moment.may_decline) // nothing else can be pressed
        add_way_out("先へ進む", "leave").pressed.connect([&chosen] { chosen.emit(-1); });
    const std::optional<int> index = co_await chosen;
    app().sfx.play("select");
    show_choices(false);
    Answer answer;
    if (*index >= 0)
        answer.picks.push_back({*index});
    co_return answer;
}

Task<Answer> EventView::play(const run::EventOffers& scene, const run::Moment&)
{
    co_await open(scene.event_id);
    show_choices(true);
    // The configuration is tested first, so that the boss is not asked for on a map that has none.
    const bool knows_boss =
        run_.map.config && run_.data->battle->cards.enemies().find(run_.map.boss().enemy_id);
    OfferRow& row = choices_->add<OfferRow>(scene.offers, scene.seen, knows_boss);
    row.explained.connect(this, [this, &row](const std::string& markup) { explain(row, markup); });
    row.cards_wanted.connect(this, &EventView::show_cards);
    row.boss_wanted.connect(this, [this] { open_boss_info(*this, run_); });
    if (!scene.seen)
        tip_wanted.emit("blessing");
    // The row owns this signal, so the index is taken out before show_choices frees the row.
    const std::optional<int> index = co_await row.chosen;
    show_choices(false);
    Answer answer;
    answer.picks.push_back({*index});
    co_return answer;
}

// Does not call open, so an earlier scene must have built choices_. Both buttons answer with pick
// 0 and differ only in the act.
Task<Answer> EventView::play(const run::RewardRelic& scene, const run::Moment&)
{
    show_choices(true);
    PrizeTile& tile = choices_->add<PrizeTile>();
    tile.min_size({300, 300}).shrink_x(END);
    tile.show_prize({run::PrizeKind::RELIC, scene.relic}, tr("お礼の遺物です"));
    Signal<run::Act> chosen;
    Row& buttons = choices_->add<Row>(16).align(END);
    Button& sell =
        buttons.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 20));
    sell.text(format(tr("◎%d にする"), scene.money)).min_size({220, 52}).name("sell");
    sell.pressed.connect([&chosen] { chosen.emit(run::Act::SELL); });
    Button& take = buttons.add<Button>(
        "受け取る", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 22));
    take.min_size({260, 52}).name("take");
    take.pressed.connect([&chosen] { chosen.emit(run::Act::TAKE); });
    const std::optional<run::Act> act = co_await chosen;
    show_choices(false);
    Answer answer;
    answer.picks.push_back({0, *act});
    co_return answer;
}

Task<Answer> EventView::play(const run::EventOver& scene, const run::Moment&)
{
    co_await open(scene.event_id);
    // Has to come first: the leave button lies inside the result panel, which this brings into
    // view.
    show_choices(false);
    leave_->show().enabled(false);
    co_await wait(.35); // so that a press too many does not lead away
    leave_->enabled(true);
    co_await leave_->pressed;
    co_return Answer();
}

// ---- What operations show

/// The place stays in view beside the prizes.
Task<Answer> EventView::play(const run::PrizePick&, const run::Moment& moment)
{
    // Hidden and not freed, so that the log and the pointers into the sheet still hold afterwards.
    sheet_->hide();
    bar_->hide();
    Answer answer = co_await ask_over<LotteryView>(*this, moment);
    sheet_->show();
    bar_->show();
    co_return answer;
}

/// Lost things lie about where else the words stand.
Task<Answer> EventView::play(const run::LostItem&, const run::Moment& moment)
{
    // The bar and the figure stay. The result is shown at the end without asking whether it was
    // before, so this counts on show_choices(false) having run.
    words_->hide();
    result_->hide();
    Answer answer = co_await ask_over<LostItemView>(*this, moment);
    words_->show();
    result_->show();
    co_return answer;
}

Task<Answer> EventView::play(const run::DiceRolled& scene, const run::Moment&)
{
    // The luck of a face is the index here, so this order must match that of its enum.
    constexpr DiceView::Kind KINDS[] = {DiceView::Kind::JACKPOT, DiceView::Kind::GOOD,
                                        DiceView::Kind::BAD};
    DiceView::Roll roll{
        .face = scene.face, .title = scene.title, .subtitle = scene.hint, .place = place_};
    for (const run::DiceRolled::Face& face : scene.faces)
        roll.outcomes.push_back({KINDS[size_t(face.luck)], face.label});
    DiceView& view = add<DiceView>(std::move(roll));
    view.fill().depth(40);
    co_await view.play();
    view.free();
    co_return Answer();
}

// Makes room for a card: the one left from the last show goes, and the result and a boss's words
// are hidden. The caller has to show the result again once its effect has played. It uses the
// sheet, so open must have run.
void EventView::clear_for_show()
{
    if (shown_)
        shown_->free();
    result_->hide();
    if (Control* const words = sheet_->find<Control>("low_words"))
        words->hide(); // a card will stand there
}

Task<Answer> EventView::play(const run::CardsUpgraded& scene, const run::Moment&)
{
    clear_for_show();
    UpgradeFx& fx = sheet_->add<UpgradeFx>(scene.changes);
    // The effect is not freed after play; this reference lets the next show remove it.
    shown_ = Weak<Control>(fx);
    co_await fx.play();
    result_->show();
    co_return Answer();
}

// The reels turn first, if the scene asks for them, and only then is the stamped card added, so
// that it does not give away the outcome. The reels take mark ids, while StampFx gets the scene's
// own strings.
Task<Answer> EventView::play(const run::MarksStamped& scene, const run::Moment&)
{
    clear_for_show();
    const battle::BattleData& data = *run_.data->battle;
    const battle::CardDef& card = *data.cards.get_card(scene.card_id);
    const auto id = [&](const std::string& mark) { return data.marks.parse(mark).id; };
    SlotMachine::Marks stamped;
    for (const std::string& mark : scene.stamped)
        stamped.push_back(id(mark));

    if (scene.reels != run::MarksStamped::Reels::NONE && !stamped.empty()) {
        // For three cards in a row the first call adds a machine and the other two find it by
        // name; prepare frees it at the next scene of another kind.
        SlotMachine* machine = sheet_->find<SlotMachine>("slot");
        if (!machine) {
            machine = &sheet_->add<SlotMachine>();
            machine->place(SLOT_MACHINE).name("slot");
            machine->show_idle(usual_marks());
            lent_reels_ = Weak<Control>(*machine);
        }
        const SlotMachine::Marks pool = data.marks.candidates(&card, {});
        // Adding and replacing stop on the first stamped mark alone, which the test above makes
        // sure of; a full reroll takes them all.
        if (scene.reels == run::MarksStamped::Reels::ADD)
            co_await machine->play_add(pool, stamped[0]);
        else if (scene.reels == run::MarksStamped::Reels::REPLACE)
            co_await machine->play_reroll_one(pool, id(scene.replaced), stamped[0]);
        else
            co_await machine->play_reroll_all(pool, stamped);
    }
    StampFx& fx = sheet_->add<StampFx>(card, scene.before, scene.kept, scene.stamped);
    shown_ = Weak<Control>(fx);
    co_await fx.play();
    result_->show();
    co_return Answer();
}

// ---- Explanations

void EventView::explain(Control& target, const std::string& markup)
{
    if (markup.empty()) {
        if (info_)
            info_->hide();
        return;
    }
    // Built on the first explanation and then reused. It ignores the pointer, as it could
    // otherwise take it from the button beneath and make that report that the pointer has left.
    if (!info_) {
        info_ = &sheet_->add<Panel>(Box{.fill = BUBBLE,
                                        .border = 2,
                                        .border_color = GOLD,
                                        .radius = 10,
                                        .margin = 14,
                                        .shadow = {SHADOW, {0, 6}, 12}});
        info_->pointer(Pointer::IGNORE).depth(20);
        info_->add<RichText>().style(body_style(18)).wrap(Wrap::PHRASES).name("text");
    }
    info_->find<RichText>("text")->text(markup);
    constexpr float WIDTH = 420;
    // Laid out once at the corner, because the height depends on how the text wraps and is needed
    // to keep the panel on the canvas.
    info_->show().place({0, 0, WIDTH, 0});
    info_->layout_now();
    const Vec2 at = sheet_->from_canvas(target.canvas_rect().position());
    const Vec2 size{WIDTH, info_->needed_size().y};
    // Left of the target if there is room. A target at 600 gives 600 - 420 - 14 = 166; one at 300
    // gives -134, so the panel starts at the target's own left edge instead, held between 8 and
    // 852. A panel 200 high begins at 512 at the lowest.
    const float left = at.x - size.x - 14;
    info_->place({left >= 8 ? left : std::clamp(at.x, 8.f, 1272 - size.x),
                  std::clamp(at.y, RunBar::HEIGHT + 8, 712 - size.y), WIDTH, 0});
}

void EventView::show_cards(const std::vector<std::string>& ids)
{
    explain(*this, {});
    std::vector<CardEntry> entries;
    const battle::CardDatabase& cards = run_.data->battle->cards;
    // Unknown ids are skipped, and if none is left the popup stays shut.
    for (const std::string& id : ids)
        if (const battle::CardDef* card = cards.known_card(id))
            entries.push_back({.info = card_info(*card)});
    if (!entries.empty())
        cards_->open(std::move(entries));
}

} // namespace ui
