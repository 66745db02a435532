/*
 * Builds a panel of tabbed options over the current screen and writes a choice into the shared
 * settings as soon as it is made, so no step is needed to apply them. The window size goes another
 * way: it is shown at once, but stored only when a short trial ends with a yes; time running out,
 * Escape or closing brings the stored size back. Rows and sliders are remembered with what they
 * stand for, so that a reset or a refused trial can bring them in line again.
 */
#include "ui/game/settings_view.h"

#include "base/format.h"
#include "base/platform.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/sound/audio_settings.h"
#include "ui/look/dim.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr float PAGE_WIDTH = 640, FRAME_HEIGHT = 366; // of what surrounds a page
constexpr Vec2 BUTTON{180, 48};
constexpr int TRIAL_SEC = 10;
constexpr const char* GIVE_UP = "あきらめる";
constexpr const char* SURE_TO_GIVE_UP = "本当にあきらめる?(もう一度)";

struct OptionText {
    GameSettings::Option option;
    const char* caption;
    const char* note;
};
constexpr OptionText BATTLE_OPTIONS[] = {
    {GameSettings::BATTLE_SPEED, "戦闘の演出の速さ", ""},
    {GameSettings::CONVERT_MODE, "AP変換の操作", ""},
    {GameSettings::CONVERT_REACH, "AP変換までの距離",
     "手札のカードを下へ動かすと、離さなくてもAPに変わります。短い=少し下げただけで変換 / 長い=大きく下げたら変換"},
    {GameSettings::ENEMY_DAMAGE, "敵のダメージ表示",
     "ターンを進めたときに、敵からどこへ何ダメージ受けるかを矢印で出します。常時=いつも / 確認=戦闘開始ボタンにマウスを乗せるか長押ししたとき"},
    {GameSettings::SUPER_HOLD, "超進化への切り替え",
     "進化ボタンを未進化のモンスターの上で止めて、超進化に変わるまでの時間(早い 0.5秒 / 普通 0.75秒 / 遅い 1秒)"},
    {GameSettings::LONG_PRESS, "カードの拡大(長押し)",
     "スマホでカードを押し続けて、くわしい説明を出すまでの時間(短い 0.3秒 / 普通 0.45秒 / 長い 0.7秒)。パソコンは右クリック"},
    {GameSettings::SHAKAPACHI, "シャカパチ",
     "バトル中に手札を続けてタップすると、手元でカードを混ぜて遊びます(見た目だけで、手札の並びは変わりません)"},
    {GameSettings::FLASHY_FX, "派手な演出",
     "画面などが大きく揺れる演出です。オフにすると、敵の本体に大きなダメージを与えたときに画面が大きく揺れなくなります"},
};

Label& add_note(Column& page, const std::string& text)
{
    return page.add<Label>(text, body_style(14, SECOND_TEXT)).wrap(Wrap::PHRASES);
}

double volume(Bus bus)
{
    return bus == Bus::MUSIC ? audio_settings().bgm_volume() : audio_settings().sfx_volume();
}

} // namespace

/// A caption, and buttons of which one is down.
class ChoiceRow : public Fluent<ChoiceRow, Row> {
public:
    Signal<std::string_view> chosen;

    // The row keeps a view of the choices, not a copy, so they have to outlive it. Buttons are
    // added in the order of the choices, which is why the index that the group reports fits
    // choices_ directly.
    ChoiceRow(const char* caption, std::span<const GameSettings::Choice> choices)
        : Fluent(8), choices_(choices)
    {
        add<Label>(caption, body_style(17)).expand_x().shrink_y();
        for (const GameSettings::Choice& choice : choices)
            add<Button>(std::string(choice.label), EmberUi::choice())
                .min_size({80, 40})
                .group(group_);
        group_.chosen.connect(this, [this](int index) { chosen.emit(choices_[size_t(index)].id); });
    }

    // The index comes from the address, so the choice has to be an element of the very array the
    // row was made with; a copy of it would give a meaningless index. The third element gives 2.
    void show_choice(const GameSettings::Choice& choice)
    {
        group_.choose(int(&choice - choices_.data()));
    }

private:
    std::span<const GameSettings::Choice> choices_;
    ButtonGroup group_;
};

void SettingsView::build()
{
    fill().pointer(Pointer::TAKE);
    hear_late_input(true);
    add<Dim>(.65f).pressed.connect(this, &SettingsView::close);
    Column& column = add<Panel>(EmberUi::panel()).place(MIDDLE, {}).add<Column>(14);
    column.add<Banner>(tr("設定"), 26, 240).min_height(56).shrink_x();
    tabs_ = &column.add<Tabs>();
    if (in_run_)
        add_run_page();
    // Without this page there is no row for the window size on the web, so no trial can start
    // there.
    if (!base::IS_WEB)
        add_display_options(add_page("基本"));
    Column& battle = add_page("バトル");
    for (const OptionText& text : BATTLE_OPTIONS)
        add_options(battle, text.option, text.caption, text.note);
    Column& sound = add_page("音量");
    add_volume(sound, "BGM", Bus::MUSIC);
    add_volume(sound, "効果音", Bus::EFFECTS);

    column.add<Divider>();
    Row& footer = column.add<Row>(12);
    footer.add<Button>("初期値に戻す", EmberUi::button())
        .min_size(BUTTON)
        .pressed.connect(this, &SettingsView::reset);
    footer.add<Control>().expand_x();
    footer.add<Button>("閉じる", EmberUi::button())
        .min_size(BUTTON)
        .pressed.connect(this, &SettingsView::close);
}

/// All pages are equally large; what is longer scrolls.
Column& SettingsView::add_page(const char* title)
{
    ScrollArea& area = tabs_->page(tr(title)).add<ScrollArea>();
    area.min_size({PAGE_WIDTH, size().y - FRAME_HEIGHT});
    return area.add<Margin>(Sides{4, 16, 14, 4}).add<Column>(18);
}

void SettingsView::add_run_page()
{
    Column& page = add_page("ラン");
    Button& button = page.add<Button>(GIVE_UP, EmberUi::danger());
    button.min_size({240, BUTTON.y}).shrink_x(BEGIN);
    button.pressed.connect(this, [this, &button] { give_up(button); });
}

// The caption itself remembers the first press: it turns into the question, and a press that finds
// the question there gives up. Nothing turns it back while the view is open. The comparison needs
// the translated text, because that is what the button was given.
void SettingsView::give_up(Button& button)
{
    if (button.text() != tr(SURE_TO_GIVE_UP)) {
        button.text(tr(SURE_TO_GIVE_UP));
        return;
    }
    give_up_pressed.emit();
    close();
}

void SettingsView::add_options(Column& page, GameSettings::Option option, const char* caption,
                               const char* note)
{
    ChoiceRow& row = page.add<ChoiceRow>(caption, GameSettings::choices(option));
    row.show_choice(game_settings().chosen(option));
    row.chosen.connect(this, [this, option](std::string_view id) {
        if (option == GameSettings::RESOLUTION)
            try_resolution(id);
        else
            game_settings().choose(option, id);
    });
    rows_.emplace_back(option, &row);
    // An empty note adds no line. It must not be null, since its first character is read.
    if (*note)
        add_note(page, tr(note));
}

void SettingsView::add_display_options(Column& page)
{
    add_options(
        page, GameSettings::FRAME_RATE, "フレームレート",
        "画面を1秒間に何回描き直すかの上限です。30fpsにすると動きは少しカクつきますが、電池の減りと本体の発熱をおさえられます");
    add_options(page, GameSettings::RESOLUTION, "解像度", "");
    add_note(
        page,
        format_named(
            tr("ウィンドウの大きさです。変えたあと{sec}秒以内に「はい」を押さないと、元の大きさに戻ります"),
            {{"sec", TRIAL_SEC}}));
}

void SettingsView::add_volume(Column& page, const char* caption, Bus bus)
{
    Row& row = page.add<Row>(14);
    row.add<Label>(caption, body_style(17)).min_width(90).shrink_y();
    // Rounded because a product such as .07 * 100 need not be whole, while the slider moves in
    // steps of 1. The value is set before the handler is connected, so building the row writes
    // nothing to the settings.
    Slider& slider = row.add<Slider>(0, 100, 1).value(float(std::round(volume(bus) * 100)));
    slider.min_height(32).expand_x();
    Label& percent = row.add<Label>("", body_style(17, GOLD)).align(END).min_width(64).shrink_y();
    percent.text(AudioSettings::percent_text(volume(bus)));
    slider.changed.connect(this, [bus, &percent](float value) {
        AudioSettings settings = audio_settings();
        bus == Bus::MUSIC ? settings.set_bgm(value / 100) : settings.set_sfx(value / 100);
        percent.text(AudioSettings::percent_text(volume(bus)));
    });
    if (bus == Bus::EFFECTS)
        slider.let_go.connect(this, [] { app().sfx.play("place"); });
    volumes_.emplace_back(bus, &slider);
}

void SettingsView::reset()
{
    audio_settings().reset_to_default();
    game_settings().reset_to_default();
    for (const auto& [option, row] : rows_)
        if (option != GameSettings::RESOLUTION)
            row->show_choice(game_settings().chosen(option));
    for (const auto& [bus, slider] : volumes_) {
        slider->value(float(volume(bus) * 100));
        // Emitted by hand to make sure the handler from add_volume runs: it stores the same volume
        // again and renews the percent text beside the slider.
        slider->changed.emit(slider->value());
    }
}

// ---- The size of the window

void SettingsView::try_resolution(std::string_view id)
{
    // A running trial refuses a second one, and the size that is stored already needs no question.
    if (trial_ || id == game_settings().chosen(GameSettings::RESOLUTION).id)
        return;
    // Copied, as the id is only a view and the answer comes later.
    tried_resolution_ = id;
    GameSettings::show_resolution(id);

    trial_ = &add<Control>().fill();
    trial_->add<Dim>(.55f);
    Column& column = trial_->add<Panel>(EmberUi::panel()).place(MIDDLE, {}).add<Column>(20);
    column.min_width(460);
    column.add<Label>("この解像度でよろしいですか？", body_style(18)).align(CENTER);
    Label& seconds = column.add<Label>("", body_style(16, SECOND_TEXT)).align(CENTER);
    Row& buttons = column.add<Row>(16);
    buttons.shrink_x();
    for (const bool keep : {true, false})
        buttons.add<Button>(keep ? "はい" : "元に戻す", EmberUi::button())
            .min_size({200, BUTTON.y})
            .pressed.connect(this, [this, keep] { end_trial(keep); });
    trial_->start(count_down(seconds));
}

// Shows 10, 9 and so on down to 1, a second each; after that, no answer counts as a no. Zero is
// not shown.
Task<> SettingsView::count_down(Label& label)
{
    for (int left = TRIAL_SEC; left > 0; --left) {
        label.text(
            format_named(tr("「はい」を押さなければ、{sec}秒後に元に戻します"), {{"sec", left}}));
        co_await wait(1);
    }
    end_trial(false);
}

// Both buttons, the countdown, Escape and close() end up here. Without a trial it does nothing, so
// close() need not ask first. Clearing trial_ is what lets the next trial begin.
void SettingsView::end_trial(bool keep)
{
    if (!trial_)
        return;
    trial_->free();
    trial_ = nullptr;
    if (keep) {
        game_settings().choose(GameSettings::RESOLUTION, tried_resolution_);
        return;
    }
    // Still the size from before the trial, since try_resolution shows a size without storing it.
    // The row is set back too, or it would go on showing the refused size.
    const GameSettings::Choice& before = game_settings().chosen(GameSettings::RESOLUTION);
    GameSettings::show_resolution(before.id);
    for (const auto& [option, row] : rows_)
        if (option == GameSettings::RESOLUTION)
            row->show_choice(before);
}

// ---- Closing

void SettingsView::close()
{
    end_trial(false);
    closed.emit();
    free();
}

// One Escape takes back one step: during a trial it refuses the new size and leaves the settings
// open, and the next one closes them.
void SettingsView::on_late_input(InputEvent& event)
{
    if (!event.is_key(Key::ESCAPE))
        return;
    event.take();
    if (trial_)
        end_trial(false);
    else
        close();
}

} // namespace ui
