/*
 * Builds the settings popup from tabbed pages, whose set depends on the options given, and writes
 * changes straight to the settings. Controls that must be updated later are remembered in rows_,
 * volumes_ and two check box pointers; reset() and end_trial() go through them, and rebuild()
 * renews them. A new window size takes a detour: it is shown at once but stored only after a yes,
 * and tried_resolution_ is non-empty while that answer is open. Closing or rebuilding the view
 * therefore ends the trial first.
 */
#include "ui/settings/settings_view.h"

#include "base/format.h"
#include "base/platform.h"
#include "i18n/i18n.h"
#include "kit/machine/platform.h"
#include "kit/widgets/check_box.h"
#include "online/online_ranking.h"
#include "ui/app.h"
#include "ui/look/text_styles.h"
#include "ui/settings/ranking_name_row.h"
#include "ui/sound/audio_settings.h"

#include <cmath>

namespace ui {

using namespace kit;

namespace {

// FRAME_HEIGHT is taken off the height of the view: 1080 leaves 714 for a page.
constexpr float PAGE_WIDTH = 640, FRAME_HEIGHT = 366; // of what surrounds a page
// The note under the option and the countdown both use it, so they cannot disagree.
constexpr int TRIAL_SEC = 10;
constexpr Color ARMED_TEXT = rgb(0xff8073);

// With an empty note, add_options() puts no text under the row.
struct OptionText {
    GameSettings::Option option;
    const char* caption;
    const char* note;
};
constexpr OptionText BATTLE_OPTIONS[] = {
    {GameSettings::SUPER_HOLD, "超進化への切り替え",
     "進化ボタンを未進化のモンスターの上で止めて、超進化に変わるまでの時間(早い 0.5秒 / 普通 0.75秒 / 遅い 1秒)"},
    {GameSettings::LONG_PRESS, "カードの拡大(長押し)",
     "スマホでカードを押し続けて、くわしい説明を出すまでの時間(短い 0.3秒 / 普通 0.45秒 / 長い 0.7秒)。パソコンは右クリック"},
    {GameSettings::BATTLE_SPEED, "戦闘の演出の速さ", ""},
    {GameSettings::CONVERT_MODE, "AP変換の操作", ""},
    {GameSettings::CONVERT_REACH, "AP変換までの距離",
     "手札のカードを下へ動かすと、離さなくてもAPに変わります。短い=少し下げただけで変換 / 長い=大きく下げたら変換"},
    {GameSettings::ENEMY_DAMAGE, "敵のダメージ表示",
     "ターンを進めたときに、敵からどこへ何ダメージ受けるかを矢印で出します。常時=いつも / 確認=戦闘開始ボタンにマウスを乗せるか長押ししたとき"},
    {GameSettings::SHAKAPACHI, "シャカパチ",
     "バトル中に手札を続けてタップすると、手元でカードを混ぜて遊びます(見た目だけで、手札の並びは変わりません)"},
    {GameSettings::FLASHY_FX, "派手な演出",
     "画面などが大きく揺れる演出です。オフにすると、敵の本体に大きなダメージを与えたときに画面が大きく揺れなくなります"},
};

void add_note(Column& page, const std::string& text)
{
    page.add<Label>(text, body_style(14, SECOND_TEXT)).wrap(Wrap::PHRASES);
}

// From 0 to 1. A bus other than MUSIC counts as the effects.
double volume(Bus bus)
{
    return bus == Bus::MUSIC ? audio_settings().bgm_volume() : audio_settings().sfx_volume();
}

} // namespace

/// A caption, and buttons of which one is down.
class ChoiceRow : public Fluent<ChoiceRow, Row> {
public:
    Signal<std::string_view> chosen; // an id

    explicit ChoiceRow(const char* caption) : Fluent(8)
    {
        add<Label>(caption, body_style(17)).expand_x().shrink_y();
        // ids_ and the buttons of the group share one order, so the index of a button finds its
        // id. Handlers get a view into ids_ and must copy it to keep it longer than the row.
        group_.chosen.connect(this, [this](int index) { chosen.emit(ids_[size_t(index)]); });
    }
    Button& add_choice(std::string_view id, std::string label)
    {
        ids_.emplace_back(id);
        return add<Button>(std::move(label), EmberUi::choice()).group(group_);
    }
    void show_choice(std::string_view id)
    {
        // An id that is not in the list gives the index after the last button: 3 with three
        // choices.
        group_.choose(int(std::find(ids_.begin(), ids_.end(), id) - ids_.begin()));
    }

private:
    std::vector<std::string> ids_;
    ButtonGroup group_;
};

SettingsView::SettingsView(Options options) : options_(options)
{
    name("SettingsView");
}

// Pages are added in the order of their tabs. The battle page does not depend on the options, so
// the two check box pointers that reset() uses are set whenever its button exists.
void SettingsView::build()
{
    title(tr("設定"));
    tabs_ = &content().add<Tabs>();
    if (options_.run)
        add_run_page();
    add_basic_page();
    if (options_.title)
        add_title_page();
    add_battle_page();
    add_sound_page();
    if (options_.data_reset)
        add_test_page();
    add_button("初期値に戻す").pressed.connect(this, &SettingsView::reset);
    add_button("閉じる").pressed.connect(this, &SettingsView::close);
}

// Makes all controls anew, so that their texts come out in the new language. The open tab is found
// again by its index, which still fits because the options, and with them the pages, stay the
// same.
void SettingsView::rebuild()
{
    const int tab = tabs_->current();
    // Goes first, as it may still need the resolution row in rows_.
    end_trial(false);
    content().free_children();
    buttons().free_children();
    // These hold pointers to the controls just freed; build() fills them again.
    rows_.clear();
    volumes_.clear();
    build();
    show_tab(tab);
}

/// All pages are equally large; what is longer scrolls.
Column& SettingsView::add_page(const char* title)
{
    ScrollArea& area = tabs_->page(tr(title)).add<ScrollArea>();
    const auto fit = [this, &area] { area.min_size({PAGE_WIDTH, size().y - FRAME_HEIGHT}); };
    // The height follows the view, so it is worked out again at each change of size; the call
    // below sets it for the first time.
    resized.connect(&area, fit);
    fit();
    return area.add<Margin>(Sides{4, 16, 14, 4}).add<Column>(18);
}

/// Reports and closes. With a second text, that one has to be pressed as well.
void SettingsView::add_action(Control& row, const char* caption, Signal<>& signal,
                              const char* confirm)
{
    Button& button = row.add<Button>(caption, *confirm ? EmberUi::danger() : EmberUi::button());
    button.min_width(240).shrink_x(BEGIN);
    // The handler itself carries the state. Without a second text armed starts as true and the
    // first press acts. With one it starts as false: the first press only arms the button and
    // changes its look, the second acts.
    button.pressed.connect(this, [this, &button, &signal, confirm, armed = !*confirm]() mutable {
        if (std::exchange(armed, true)) {
            signal.emit();
            return close();
        }
        button.text(confirm).relook(
            [](ButtonLook& look) { look.normal.text = look.hover.text = ARMED_TEXT; });
        tree().ignore_stray_presses(DOUBLE_CLICK_SEC); // that is no answer
    });
}

void SettingsView::add_run_page()
{
    Column& page = add_page("ラン");
    Row& row = page.add<Row>(12);
    add_action(row, "保存して戻る", save_quit_pressed);
    add_action(row, "あきらめる", give_up_pressed, "本当にあきらめる?(もう一度)");
    add_note(
        page,
        "保存して戻る: 最後の区切り(マスを選んだとき・戦闘が終わったとき)から再開します。戦闘中の状態も保存します");
}

void SettingsView::add_basic_page()
{
    Column& page = add_page("基本");
    Column& group = page.add<Column>(4);
    ChoiceRow& languages = group.add<ChoiceRow>("言語 / Language");
    languages.add_choice(I18n::AUTO, "自動");
    for (const std::string& locale : I18n::available_locales())
        languages.add_choice(locale, "").as_typed(I18n::locale_name(locale));
    const std::string saved = I18n::saved_language();
    // If the saved choice leads to the language in use, it is the one shown, so "automatic" stays
    // selected. Otherwise the row shows the language really in use.
    languages.show_choice(I18n::resolve(saved) == I18n::locale() ? saved : I18n::locale());
    languages.chosen.connect(this, &SettingsView::change_language);
    add_note(group, "自動=端末の言語に合わせます(翻訳が無ければ日本語)");
    add_options(
        page, GameSettings::FRAME_RATE, "フレームレート",
        "画面を1秒間に何回描き直すかの上限です。30fpsにすると動きは少しカクつきますが、電池の減りと本体の発熱をおさえられます");
    // The web gets no resolution row, so rows_ has no RESOLUTION entry there; the loops over rows_
    // do not count on one.
    if (base::IS_WEB)
        page.add<CheckBox>("フルスクリーン")
            .checked(Window::is_fullscreen())
            .shrink_x(BEGIN)
            .toggled.connect(this, [](bool on) { Window::set_fullscreen(on); });
    else
        add_options(
            page, GameSettings::RESOLUTION, "解像度",
            format_named(
                tr("ウィンドウの大きさです。変えたあと{sec}秒以内に「はい」を押さないと、元の大きさに戻ります"),
                {{"sec", TRIAL_SEC}}));
    if (online::OnlineRanking::is_set_up())
        page.add<RankingNameRow>();
}

void SettingsView::add_title_page()
{
    Column& page = add_page("データ");
    add_action(page, "タイトルへ戻る", title_return_pressed);
    add_note(page, "タイトルへ戻ると、セーブデータを選び直せます(いまのデータは保存されています)");
}

void SettingsView::add_battle_page()
{
    Column& page = add_page("バトル");
    // Check boxes are not in rows_, so reset() needs a pointer to this one and to the one below.
    confirm_picks_ = &add_check(page, "パック開封・カード選択の確認(2回タップで決定)",
                                game_settings().confirm_picks(), &GameSettings::set_confirm_picks,
                                "オフにすると、1回のタップですぐ開封・追加します");
    add_options(
        page, GameSettings::PACK_OPEN, "パックの開け方",
        "戦闘の報酬のパックの開け方です。自動=左から順に自動で開く / クリック=左から順に、クリックで開く / 選ぶ=好きなパックから開き、残りは待てば左から開く");
    navi_tips_ = &add_check(page, "ナビキャラのアドバイス", game_settings().navi_tips_on(),
                            &GameSettings::set_navi_tips,
                            "初めての場面で、ナビキャラが説明してくれます(1つの場面につき1回だけ)");
    for (const OptionText& text : BATTLE_OPTIONS)
        add_options(page, text.option, text.caption, text.note);
}

void SettingsView::add_sound_page()
{
    Column& page = add_page("音量");
    add_volume(page, "BGM", Bus::MUSIC);
    add_volume(page, "効果音", Bus::EFFECTS);
}

void SettingsView::add_test_page()
{
    Column& page = add_page("テスト用");
    add_action(page, "セーブデータをリセット", data_reset_pressed,
               "本当に消す?(もう一度押すと消えます)");
    add_note(
        page,
        "お守り・カード・中断中のランをすべて消し、ショップのお金を◎9999999にします(音量などの設定は残ります)");
}

// ---- Rows

void SettingsView::add_options(Column& page, GameSettings::Option option, const char* caption,
                               const std::string& note)
{
    Column& group = page.add<Column>(4);
    ChoiceRow& row = group.add<ChoiceRow>(caption);
    for (const GameSettings::Choice& choice : GameSettings::choices(option))
        row.add_choice(choice.id, std::string(choice.label));
    row.show_choice(game_settings().chosen(option).id);
    // A pick is stored at once, except for a window size, which is tried out first.
    row.chosen.connect(this, [this, option](std::string_view id) {
        if (option == GameSettings::RESOLUTION)
            try_resolution(id);
        else
            game_settings().choose(option, id);
    });
    rows_.emplace_back(option, &row);
    if (!note.empty())
        add_note(group, note);
}

CheckBox& SettingsView::add_check(Column& page, const char* caption, bool on, Flag set,
                                  const char* note)
{
    Column& group = page.add<Column>(4);
    CheckBox& box = group.add<CheckBox>(caption).checked(on);
    // The setter comes as a member pointer, so one handler serves any on/off setting.
    box.shrink_x(BEGIN).toggled.connect(this, [set](bool on) { (game_settings().*set)(on); });
    add_note(group, note);
    return box;
}

void SettingsView::add_volume(Column& page, const char* caption, Bus bus)
{
    Row& row = page.add<Row>(14);
    row.add<Label>(caption, body_style(17)).min_width(120).shrink_y();
    // The slider counts whole percent. Rounding matters because .29 * 100 comes out slightly below
    // 29.
    Slider& slider = row.add<Slider>(0, 100, 1).value(float(std::round(volume(bus) * 100)));
    slider.min_height(32).expand_x();
    Label& percent = row.add<Label>("", body_style(17, GOLD)).align(END).min_width(64).shrink_y();
    percent.text(AudioSettings::percent_text(volume(bus)));
    slider.changed.connect(this, [bus, &percent](float value) {
        AudioSettings settings = audio_settings();
        bus == Bus::MUSIC ? settings.set_bgm(value / 100) : settings.set_sfx(value / 100);
        // Read back from the settings, so the label shows the volume as stored, not as asked for.
        percent.text(AudioSettings::percent_text(volume(bus)));
    });
    // Gives a sample of the new loudness when the slider is released, not at each step.
    if (bus == Bus::EFFECTS)
        slider.let_go.connect(this, [] { app().sfx.play("place"); });
    volumes_.emplace_back(bus, &slider);
}

// Sets the defaults first, then makes the controls show what the settings now hold. The resolution
// row is left out.
void SettingsView::reset()
{
    audio_settings().reset_to_default();
    game_settings().reset_to_default();
    confirm_picks_->checked(game_settings().confirm_picks());
    navi_tips_->checked(game_settings().navi_tips_on());
    for (const auto& [option, row] : rows_)
        if (option != GameSettings::RESOLUTION)
            row->show_choice(game_settings().chosen(option).id);
    for (const auto& [bus, slider] : volumes_) {
        slider->value(float(volume(bus) * 100));
        // Emitted by hand, so that the handler from add_volume() refreshes the percentage; it also
        // stores the same volume once more.
        slider->changed.emit(slider->value());
    }
}

// ---- The language

void SettingsView::change_language(std::string_view code)
{
    if (!I18n::change_language(code))
        return;
    language_changed.emit();
    // Deferred because rebuild() frees the language row whose signal is still being handled, and
    // with it the string that code points to.
    defer([this] {
        rebuild();
        if (options_.run)
            offer_return();
    });
}

// Called after rebuild(), and added to the view itself rather than to the content that rebuild()
// empties. A yes takes the same path as the button on the run page: the signal first, then
// close().
void SettingsView::offer_return()
{
    Popup& popup = add<Popup>("", .55f).depth(1); // a battle's settings stand above other popups
    popup.content()
        .add<Label>(
            "一部の言語はメニュー画面に戻らないと再読み込みされません。メニューに戻りますか？",
            body_style(18))
        .align(CENTER)
        .wrap(Wrap::PHRASES)
        .min_width(460);
    popup.add_button("メニューに戻る").pressed.connect(this, [this] {
        save_quit_pressed.emit();
        close();
    });
    popup.add_button("このまま続ける").pressed.connect(&popup, &Popup::close);
}

// ---- The size of the window

void SettingsView::try_resolution(std::string_view id)
{
    // Only one trial runs at a time, and the size already stored needs none.
    if (!tried_resolution_.empty() || id == game_settings().chosen(GameSettings::RESOLUTION).id)
        return;
    // Marks the trial as running, and keeps a copy because id may point into the row.
    tried_resolution_ = id;
    GameSettings::show_resolution(id);

    Popup& trial = add<Popup>("", .55f).depth(1);
    trial_ = trial;
    // Closing the question without an answer counts as a no. After an answer tried_resolution_ is
    // empty, so this does nothing.
    trial.closed.connect(this, [this] { end_trial(false); });
    Column& column = trial.content().min_width(460);
    column.add<Label>("この解像度でよろしいですか？", body_style(18)).align(CENTER);
    Label& seconds = column.add<Label>("", body_style(16, SECOND_TEXT)).align(CENTER);
    for (const bool keep : {true, false})
        trial.add_button(keep ? "はい" : "元に戻す").pressed.connect(this, [this, keep] {
            end_trial(keep);
        });
    // Runs on the popup, which also holds the label being written to.
    trial.start(count_down(seconds));
}

// Shows 10, 9 and so on down to 1, for a second each; then silence counts as a no.
Task<> SettingsView::count_down(Label& label)
{
    for (int left = TRIAL_SEC; left > 0; --left) {
        label.text(
            format_named(tr("「はい」を押さなければ、{sec}秒後に元に戻します"), {{"sec", left}}));
        co_await wait(1);
    }
    end_trial(false);
}

// Settles a trial once, whether a button, the countdown, the closing popup or the end of the view
// calls first. Without a trial it does nothing.
void SettingsView::end_trial(bool keep)
{
    // Emptied before the popup is freed, so that a further call from there returns at once and
    // cannot undo a yes.
    const std::string tried = std::exchange(tried_resolution_, {});
    if (tried.empty())
        return;
    if (trial_) // not when this view goes with its screen
        trial_->free();
    if (keep) {
        game_settings().choose(GameSettings::RESOLUTION, tried);
        return;
    }
    // The tried size was never stored, so the settings still hold the one to go back to.
    const GameSettings::Choice& before = game_settings().chosen(GameSettings::RESOLUTION);
    GameSettings::show_resolution(before.id);
    // The player's click left the tried size marked in the row.
    for (const auto& [option, row] : rows_)
        if (option == GameSettings::RESOLUTION)
            row->show_choice(before.id);
}

// ---- Closing

void SettingsView::close()
{
    // Without this, a size nobody agreed to would stay after the view is gone.
    end_trial(false);
    Popup::close();
}

} // namespace ui
