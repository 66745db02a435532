/*
 * Builds three panels that show quests, alert and boss from a RunCore they hold by reference, so
 * it must outlive them. The constructors lay out the fixed parts; figures and names appear with
 * refresh, which has to be called after building and again whenever the state has changed. The
 * quest board rebuilds its whole list then, while the other two keep their labels and set them
 * anew.
 */
#include "ui/run/map_panels.h"

#include "base/format.h"
#include "base/platform.h"
#include "i18n/i18n.h"
#include "run/map/alert_system.h"
#include "run/map/map_config.h"
#include "run/state/run_quests.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"
#include "ui/news/quest_popup.h"
#include "ui/run/map_texts.h"

namespace ui {

using namespace kit;
using run::RunQuests;

namespace {

constexpr float TEXT_WIDTH = 188;
constexpr Color DONE{.6f, .6f, .66f}, STAMP = rgb(0xff6a4a);

TextStyle heading()
{
    TextStyle style = title_style(19);
    style.outline = 0;
    return style;
}

} // namespace

// ---- Quests

QuestBoard::QuestBoard(const run::RunCore& core)
    : Fluent(cloth_panel()), core_(core), list_(add<Column>(6))
{
}

void QuestBoard::refresh()
{
    // Frees the heading and all rows, so no pointer to one of them may be kept across a refresh.
    list_.free_children();
    list_.add<Label>("クエスト", heading());
    if (core_.state.quests.empty())
        list_.add<Label>("なし", body_style(14, SECOND_TEXT)).align(CENTER);
    for (const run::Quest& quest : core_.state.quests)
        add_quest(quest);
}

void QuestBoard::add_quest(const run::Quest& quest)
{
    const run::QuestTable& table = *core_.data->quests;
    // Compares addresses to spare the first quest the line above it. That works because refresh
    // passes the elements themselves; a copy would get a line too.
    if (&quest != &core_.state.quests.front())
        list_.add<Separator>(SECOND_TEXT.with_alpha(.3f));
    Row& top = list_.add<Row>(4);
    top.add<Label>(RunQuests::tier_name(quest.tier),
                   strong_style(readable(13), quest_color(quest.tier)))
        .expand_x();
    // An open quest shows its reward instead of the stamp, reckoned for quest_floor, where a
    // negative floor counts as 0.
    if (quest.done) { // it has been paid
        TextStyle stamp = title_style(readable(16));
        stamp.color = STAMP;
        stamp.outline = 5;
        top.add<Label>("達成！", stamp).rotation(-.07f);
    } else
        top.add<Label>(
            RunQuests::reward_text(table, quest.tier, std::max(0, core_.state.quest_floor)),
            strong_style(readable(13), BRIGHT_GOLD));
    std::string text = RunQuests::text_of(table, quest);
    // In UTF-8 the bytes of a character beyond ASCII have the top bit set. A text ending in "s"
    // (0x73) gets a blank, one ending in "る" (last byte 0x8B) does not. back() needs a text that
    // is not empty.
    if (const std::string progress = RunQuests::progress_text(quest); !progress.empty())
        text += (text.back() & 0x80 ? "" : " ") + progress; // Japanese needs no blank
    list_.add<Label>(std::move(text), body_style(readable(14), quest.done ? DONE : TEXT))
        .wrap(Wrap::PHRASES)
        .min_width(readable(TEXT_WIDTH));
}

// ---- The alert

Label& AlertPanel::add_level(Column& column)
{
    // Adds the caption as well, and returns the label under it so that the constructor can bind
    // its reference member to it.
    column.add<Label>("敵警戒度", strong_style(readable(15), rgb(0xff9a8a))).align(CENTER);
    return column.add<Label>("", title_style(36)).align(CENTER);
}

// bar_ and count_ find their column through level_, so level_ must stay declared before them in
// the class. The order of adding is also the order on screen: caption, level, bar, count and the
// note from the body.
AlertPanel::AlertPanel(const run::RunCore& core)
    : Fluent(cloth_panel()), core_(core), level_(add_level(add<Column>(3))),
      bar_(level_.parent()->add<ProgressBar>()), count_(level_.parent()->add<Label>())
{
    Control& column = *level_.parent()->as_control();
    column.add<Label>("クリックでバフ一覧", body_style(readable(13), SECOND_TEXT)).align(CENTER);
    bar_.color(rgb(0xff6a4a)).min_height(12);
    count_.style(body_style(readable(14))).align(CENTER);
}

void AlertPanel::refresh()
{
    const run::AlertSystem& alert = *core_.data->alert;
    const int points = core_.state.alert_points;
    // progress counts within the present level and gap is what that level takes: 3 of 10 fills the
    // bar to three tenths and reads "3 / 10".
    const int progress = alert.progress_of(points), gap = alert.next_gap(points);
    level_.text(std::to_string(alert.level_of(points)));
    bar_.max(float(gap)).value(float(progress));
    count_.text(format("%d / %d", progress, gap) + " ・ " +
                format(tr("敵ランク %d"),
                       run::AlertSystem::enemy_rank(core_.map_index, core_.map.current().row,
                                                    core_.map.steps)));
}

// ---- The boss

Label& BossPanel::add_name(Node& row)
{
    Column& texts = row.add<Column>(0);
    texts.add<Label>("ボス情報", strong_style(readable(13), rgb(0xff9a8a)));
    return texts.add<Label>();
}

// name_ is added to the row that holds face_, so face_ must stay declared first.
BossPanel::BossPanel(const run::RunCore& core)
    : Fluent(cloth_panel(10)), core_(core),
      face_(add<Row>(12).add<Picture>(Texture{}, Stretch::COVER)), name_(add_name(*face_.parent()))
{
    Control& texts = *name_.parent()->as_control();
    texts.expand_x().shrink_y();
    // A radius of 36 on a 72 square makes the portrait round.
    face_.radius(36).min_size({72, 72}).shrink_y();
    texts.add<Label>(base::is_touch_device() ? "タップで詳細・対策" : "クリックで詳細・対策",
                     body_style(readable(13), SECOND_TEXT));
    TextStyle style = heading();
    style.size = 21;
    name_.style(style).shrink_to(13);
}

void BossPanel::refresh()
{
    const std::string id = core_.map.boss().enemy_id;
    // An enemy that is not in the tables leaves the picture blank and shows its id as the name.
    const battle::EnemyDef* boss = core_.data->battle->cards.enemies().find(id);
    face_.texture(boss ? Texture::load(boss->image) : Texture());
    name_.text(boss ? boss->name : id);
}

} // namespace ui
