/*
 * Lets somebody tune the timing of a boss's cut-in and watch the result. build() makes the
 * preview, the panel and the lists, and load() then fills the boxes from the stored values. From
 * there on the boxes are what counts: timing() reads them for the timeline, for playing and for
 * both ways of saving. play() puts a view into the preview, and on_frame() follows it until the
 * weak reference to it is empty. The boxes, the captions and BossCutinTiming::values() share one
 * order.
 */
#include "workshop/boss_cutin_test.h"

#include "base/format.h"
#include "base/resources.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/widgets/check_box.h"
#include "kit/widgets/option_list.h"
#include "ui/app.h"
#include "ui/cutin/boss_cutin_view.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/text_styles.h"
#include "ui/sound/music_player.h"
#include "workshop/boss_timeline.h"
#include "workshop/boss_timing_file.h"
#include "workshop/decimal_box.h"

#include <algorithm>

namespace workshop {

using namespace kit;
using namespace ui;

namespace {

constexpr float SCALE = .7375f; // of the preview
constexpr Rect HERO_PLACE{1008, 168, 264, 420};
constexpr double SPEEDS[] = {.25, .5, 1, 2, 4};
constexpr int NORMAL_SPEED = 2; // its place

/// In the order of the timing's values.
constexpr const char* CAPTIONS[] = {
    "目が光るまで(秒)", "気付く 全体(秒)", "牙が開く(秒)",   "牙が閉じる(秒)",   "白くなる(秒)",
    "真っ白のまま(秒)", "白が抜ける(秒)",  "鍔迫り合い(秒)", "弾かれる(秒)",     "VSを見せる(秒)",
    "フェード(秒)",     "揺れ: 目が光る",  "揺れ: 噛む",     "揺れ: 鍔迫り合い", "揺れ: 弾かれる",
    "揺れ: VS",         "VSの音の遅れ(秒)"};

/// A list is as wide as its longest line.
std::string shortened(std::string_view line)
{
    constexpr float ROOM = 196;
    std::string text(line);
    // Each round cuts the original line anew, one letter shorter, and adds the ellipsis after
    // that, so it is measured along with the rest and never doubled: "abcdef" becomes "abcde…",
    // then "abcd…".
    for (size_t letters = base::text_length(line); text_width(text, theme().button.text) > ROOM;)
        text = std::string(base::text_part(line, 0, --letters)) + "…";
    return text;
}

} // namespace

// The order matters: fill_lists() needs the lists made by build_panel(), and load() needs a chosen
// boss, the boxes and the timeline.
void BossCutinTest::build()
{
    fill().add<NightGround>();
    every_frame(true);
    hear_late_input(true);
    music_ = &add<MusicPlayer>();
    build_preview();
    build_panel();
    fill_lists();
    load();
}

void BossCutinTest::build_preview()
{
    // 1280 by 720 becomes 944 by 531. The timeline below and the panel beside it are placed from
    // the same numbers.
    const Vec2 room = Vec2{1280, 720} * SCALE;
    preview_ = &add<ColorRect>(rgb(0x0b0920));
    preview_->place({0, 0, room.x, room.y}).clip();
    // Marks where the cut-in is to end up. The place is given for the full screen, so each number
    // is scaled: x 1008 becomes 743.4. play() hands the frame's rectangle to the view as its
    // target.
    hero_place_ = &preview_->add<Panel>(Box{.border = 2, .border_color = SECOND_TEXT});
    hero_place_->place(
        {HERO_PLACE.x * SCALE, HERO_PLACE.y * SCALE, HERO_PLACE.w * SCALE, HERO_PLACE.h * SCALE});
    timeline_ = &add<BossTimeline>();
    timeline_->place({6, room.y + 10, room.x - 12, 130});
}

void BossCutinTest::build_panel()
{
    Column& column = add<Column>(6);
    column.span({0, 0, 1, 1}, {1280 * SCALE + 8, 6, 6, 6});
    const auto add_list = [&](const char* caption) -> OptionList& {
        Row& row = column.add<Row>(6);
        row.add<Label>(caption, body_style(14)).min_width(52);
        OptionList& list = row.add<OptionList>();
        list.expand_x();
        return list;
    };
    boss_list_ = &add_list("ボス");
    // Another boss brings its stored values into the boxes and replaces edits that were not saved.
    // Another character leaves the boxes alone and only has the pictures checked again.
    boss_list_->chosen.connect(this, &BossCutinTest::load);
    character_list_ = &add_list("キャラ");
    character_list_->chosen.connect(this, [this] { check({}); });
    Row& how = column.add<Row>(10);
    std::vector<std::string> speeds;
    for (const double speed : SPEEDS)
        speeds.push_back(format("×%s", speed));
    speed_list_ = &how.add<OptionList>(std::move(speeds), NORMAL_SPEED);
    with_music_ = &how.add<CheckBox>("BGM");
    with_music_->checked(true);
    const ButtonLook look = EmberUi::button(ButtonSize::SMALL, 15);
    play_button_ = &column.add<Button>("▶ 再生 (Space)", look);
    play_button_->pressed.connect(this, &BossCutinTest::play);
    status_ = &column.add<Label>(std::string(), body_style(13));
    status_->wrap().min_height(54);

    Column& values = column.add<ScrollArea>().expand_y().add<Column>(3);
    for (const BossCutinTiming::Value& value : BossCutinTiming::values()) {
        // The ending of the key tells the shakes from the times; they get a box with coarser
        // numbers.
        const bool shakes = std::string_view(value.key).ends_with("_shake");
        Row& row = values.add<Row>(6);
        // The number of boxes made so far picks the caption, so the box must be added to boxes_
        // after this. A new value needs a caption at the same place.
        row.add<Label>(CAPTIONS[boxes_.size()], body_style(13)).shrink_to(9).min_width(102);
        DecimalBox& box = row.add<DecimalBox>(shakes ? 100 : 10, shakes ? 1 : .01);
        box.expand_x().name(value.key);
        // An edit shows on the timeline at once, but a cut-in that is running keeps the timing it
        // was started with.
        box.changed.connect(this, [this] { timeline_->show_timing(timing()); });
        boxes_.push_back(&box);
    }
    column.add<Button>("このボスに保存", look)
        .name("save")
        .pressed.connect(this, &BossCutinTest::save_boss);
    column.add<Button>("共通(default)に保存", look)
        .pressed.connect(this, &BossCutinTest::save_shared);
    column.add<Button>("読み直す", look).pressed.connect(this, &BossCutinTest::load);
}

/// Bosses with a picture come first.
void BossCutinTest::fill_lists()
{
    const battle::CardDatabase& cards = app().data->cards;
    std::vector<const battle::EnemyDef*> bosses;
    for (const battle::EnemyDef* enemy : cards.enemies().all())
        if (enemy->reward_tier_text == "boss" || enemy->reward_tier_text == "elite")
            bosses.push_back(enemy);
    const auto has_picture = [](const battle::EnemyDef* enemy) {
        return Texture::exists(BossCutinView::boss_path(enemy->id));
    };
    std::sort(bosses.begin(), bosses.end(), [&](const auto* one, const auto* other) {
        // false sorts before true, hence the negation: a boss "b" with a picture comes before "a"
        // without one. Among equals the id decides.
        return std::pair(!has_picture(one), one->id) < std::pair(!has_picture(other), other->id);
    });
    std::vector<std::string> texts;
    for (const battle::EnemyDef* enemy : bosses) {
        // bosses_ and the lines of the list grow together, so that a choice in the list is also an
        // index into bosses_. The characters below are kept the same way.
        bosses_.push_back(enemy->id);
        texts.push_back(
            shortened(format("%s%s %s", has_picture(enemy) ? std::string() : tr("(絵なし) "),
                             enemy->id, enemy->name.empty() ? enemy->id : enemy->name)));
    }
    // With nothing to choose from, -1 is chosen, which boss() gives back as an empty id.
    boss_list_->options(std::move(texts)).choose(bosses_.empty() ? -1 : 0);
    texts.clear();
    for (const battle::Character* hero : cards.characters().all()) {
        characters_.push_back(hero->id);
        texts.push_back(hero->name.empty() ? hero->id : hero->name);
    }
    character_list_->options(std::move(texts)).choose(characters_.empty() ? -1 : 0);
}

std::string BossCutinTest::boss() const
{
    const int choice = boss_list_->choice();
    return choice < 0 ? std::string() : bosses_[size_t(choice)];
}

std::string BossCutinTest::character() const
{
    const int choice = character_list_->choice();
    return choice < 0 ? std::string() : characters_[size_t(choice)];
}

double BossCutinTest::speed() const
{
    // No choice counts as the first speed, .25, and not as the normal one.
    return SPEEDS[std::max(0, speed_list_->choice())];
}

// ---- The values

BossCutinTiming BossCutinTest::timing() const
{
    BossCutinTiming timing;
    // Values are reached through pointers to members, so box i always stands for value i, here as
    // in load().
    for (size_t i = 0; i < boxes_.size(); ++i)
        timing.*BossCutinTiming::values()[i].value = boxes_[i]->value();
    return timing;
}

void BossCutinTest::load()
{
    const BossCutinTiming loaded = BossCutinTiming::load(boss());
    for (size_t i = 0; i < boxes_.size(); ++i)
        boxes_[i]->value(loaded.*BossCutinTiming::values()[i].value);
    // Read back from the boxes and not from what was loaded, so the timeline shows exactly what
    // would be played or saved.
    timeline_->show_timing(timing());
    check(tr("読み込みました"));
}

// Decides whether the cut-in can be played and sets the button to match. The message is shown only
// if it can; otherwise the notice about the missing picture takes its place.
void BossCutinTest::check(const std::string& message)
{
    const bool can_play = BossCutinView::available(boss(), character());
    play_button_->enabled(can_play);
    tell(can_play ? message
                  : tr("このボス(またはキャラ)のカットインの絵がありません。assets/cutin/ を確認"));
}

void BossCutinTest::tell(const std::string& status)
{
    status_->as_typed(status);
}

void BossCutinTest::save_boss()
{
    if (boss().empty())
        return;
    // A count of 0 is a success too: the boss then has no values of its own. Only an empty
    // optional means that writing failed.
    const std::optional<int> count = BossTimingFile::save_boss(boss(), timing());
    tell(count ? format(tr("%s に保存しました(上書き %d 項目)"), boss(), *count)
               : format(tr("保存できませんでした(%s)"), base::resource_path(BossTimingFile::FILE)));
}

void BossCutinTest::save_shared()
{
    tell(BossTimingFile::save_shared(timing())
             ? tr("共通(default)に保存しました。ボスごとの上書きがある項目は、そちらが優先されます")
             : format(tr("保存できませんでした(%s)"), base::resource_path(BossTimingFile::FILE)));
}

// ---- Playing

void BossCutinTest::play()
{
    // The space key comes here without going through the button, so the result that check() left
    // in the button is asked again.
    if (!play_button_->enabled())
        return;
    music_->stop(.2);
    // A cut-in that still runs is removed first, so there is never more than one in the preview.
    if (cutin_)
        cutin_->free();
    const battle::CardDatabase& cards = app().data->cards;
    const battle::EnemyDef& enemy = *cards.enemies().find(boss());
    // Timing and speed are copied, so edits made while it plays cannot shift the playhead or the
    // scene names of this run.
    played_timing_ = timing();
    played_speed_ = speed();
    played_ = 0;
    playing_ = true;
    // Called by the view later, when play() may have returned. That works because enemy refers to
    // the definition in the card database, not to something local. The check box is read at that
    // moment, so it can still be changed after the start.
    const auto start_music = [this, &enemy] {
        if (with_music_->checked())
            music_->play(app().music.battle(enemy.bgm, enemy.reward_tier_text, 1));
    };
    // The target is passed as a function, so the frame is measured when the view asks for it.
    BossCutinView& view = preview_->add<BossCutinView>(
        BossCutinView::Options{.enemy_id = enemy.id,
                               .character_id = character(),
                               .enemy_name = enemy.name,
                               .player_name = cards.characters().find(character())->name,
                               .speed = float(played_speed_),
                               .music = start_music,
                               .target = [this] { return hero_place_->canvas_rect(); },
                               .timing = played_timing_});
    view.name("BossCutin");
    view.play_sound = [](const char* key) { app().sfx.play(key); };
    cutin_ = view;
    timeline_->show_timing(played_timing_);
}

void BossCutinTest::on_frame(double seconds)
{
    if (!playing_)
        return;
    if (cutin_) {
        // Counted in seconds at normal speed, to match the timeline: half a second at ×2 adds 1.
        played_ += seconds * played_speed_;
        timeline_->playhead(played_);
        tell(format(tr("再生中 %.2f 秒(速度1換算)  場面: %s"), played_,
                    BossTimeline::scene_at(played_timing_, played_)));
    } else {
        // The view has gone, which is the only sign that the cut-in is over. Clearing the flag
        // makes this happen once per run; -1 hides the playhead.
        playing_ = false;
        timeline_->playhead(-1);
        tell(format(tr("終わりました(%.2f 秒)"), played_));
    }
}

void BossCutinTest::on_late_input(InputEvent& event)
{
    if (!event.is_key(Key::SPACE))
        return;
    // The key is taken even if play() then finds that it cannot start.
    event.take();
    play();
}

} // namespace workshop
