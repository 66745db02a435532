/*
 * Covers the screen with a sheet that shows the alert level, the progress to the next one and the
 * list of buffs. If the points have changed, tell() runs as a coroutine and brings the new lines
 * in one by one; otherwise show_all() shows everything at once. Both ways end in show_all(), which
 * alone enables the button and sets done_. Input does not touch the lines itself: it sets
 * skipped_, which tell() reads between its waits. Closing only emits the closed signal.
 */
#include "ui/news/alert_bulletin.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/map/alert_system.h"
#include "ui/app.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {
constexpr int DEPTH = 110;
constexpr double LINE_SEC = .55;
constexpr float WIDTH = 780, LEAST_LIST = 120, MOST_LIST = 410;
constexpr Color ALERT_RED{1, .3f, .28f}, NEW_LINE{1, .88f, .3f}, FAINT{.9f, .75f, .75f};
} // namespace

AlertBulletin::AlertBulletin(const run::RunData& data, const run::RunState& state, Rise rise,
                             std::string button)
    : alert_(data.alert), rise_(rise), title_(tr("敵警戒度")), button_text_(std::move(button))
{
    for (const run::AlertBuff& buff : state.alert_buffs)
        buffs_.push_back({tr(buff.name), buff.level, tr(buff.text)});
}

AlertBulletin::AlertBulletin(const run::RunState* state, std::vector<Buff> buffs)
    : alert_(app().run_data->alert), buffs_(std::move(buffs)), title_(tr("敵警戒度(この戦闘)")),
      button_text_("閉じる")
{
    // Equal points make is_list_only() true, and new_buffs stays 0, so every line counts as old.
    // Without a state, three buffs give the points for level 3.
    rise_.before = rise_.after =
        state ? state->alert_points : alert_->points_for_level(int(buffs_.size()));
}

void AlertBulletin::build()
{
    fill().depth(DEPTH).pointer(Pointer::TAKE);
    hear_late_input(true);
    add<ColorRect>(BLACK.with_alpha(.78f)).fill();
    flash_ = &add<ColorRect>(Color{.9f, .05f, .05f});
    flash_->fill().opacity(0);
    Column& column = add<Center>().fill().add<Panel>(EmberUi::panel(30)).add<Column>(12);
    column.min_width(WIDTH);

    Row& header = column.add<Row>(16).name("alert_level");
    header.add<Label>(is_list_only() ? title_ : tr("警告  ") + title_, title_style(30))
        .color(ALERT_RED)
        .expand_x();
    header.add<Label>(format(tr("警戒度 %d"), alert_->level_of(rise_.after)), title_style(44));
    const int progress = alert_->progress_of(rise_.after), gap = alert_->next_gap(rise_.after);
    Row& points = column.add<Row>(14);
    points.add<ProgressBar>(float(gap), float(progress))
        .color(ALERT_RED)
        .min_height(18)
        .shrink_y()
        .expand_x();
    points.add<Label>(format("%d / %d", progress, gap), strong_style(17, FAINT));
    column.add<Label>("歩くたびに上がり、派手に勝つほど大きく上がる", body_style(15, FAINT));
    column.add<Divider>();
    area_ = &column.add<ScrollArea>();
    area_->follows_end();
    add_lines();
    button_ = &column.add<Button>(
        button_text_, is_list_only() ? RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 24)
                                     : EmberUi::button(ButtonSize::WIDE, 24));
    button_->min_size({260, 52}).shrink_x().opacity(0).name("close");
    button_->enabled(false).pressed.connect(this, [this] { closed.emit(); });

    if (is_list_only())
        show_all();
    else
        start(tell());
}

/// As high as they are, so that nothing moves while they appear.
void AlertBulletin::add_lines()
{
    Column& lines = area_->add<Column>(8);
    if (buffs_.empty())
        lines.add<Label>("まだ、敵にバフは付いていない", strong_style(21, FAINT))
            .align(CENTER)
            .min_height(LEAST_LIST);
    // In the order of buffs_, because tell() uses old_count() as an index into lines_.
    for (size_t i = 0; i < buffs_.size(); ++i)
        lines_.push_back(&add_line(lines, i));
    // The height is read on the next line, so the layout cannot wait. The lines are still
    // transparent but already take their room: 300 stays 300, while 600 is cut to 410 and scrolls.
    lines.layout_now();
    area_->min_height(std::clamp(lines.needed_size().y, LEAST_LIST, MOST_LIST));
}

Control& AlertBulletin::add_line(Column& lines, size_t index) const
{
    const Buff& buff = buffs_[index];
    const bool is_new = index >= old_count();
    Panel& line = lines.add<Panel>(EmberUi::inset_panel(10)).opacity(0);
    line.pointer(Pointer::IGNORE);
    Row& row = line.add<Row>(12);
    Column& words = row.add<Column>(2).expand_x();
    words.add<Label>(format(tr("%s「%sLV%d」"), is_new ? "NEW!" : std::to_string(index + 1) + ".",
                            buff.name, buff.level),
                     strong_style(19, is_new ? NEW_LINE : ALERT_RED));
    // One that has come before adds to itself.
    const std::string text = buff.level > 1 ? format(tr("さらに、%s"), buff.text) : buff.text;
    words.add<Label>(text, body_style(17)).wrap(Wrap::PHRASES).min_width(WIDTH - 180);
    if (!buff.status.empty())
        row.add<Label>(format("[%s]", buff.status), strong_style(16, FAINT));
    return line;
}

// With seven buffs of which two are new, the first five are old. The min keeps the unsigned
// subtraction from wrapping round when more new ones are named than the list holds.
size_t AlertBulletin::old_count() const
{
    return buffs_.size() - std::min(buffs_.size(), size_t(rise_.new_buffs));
}

void AlertBulletin::show_all()
{
    done_ = true;
    for (Control* line : lines_)
        line->opacity(1);
    button_->enabled(true).opacity(1);
}

Task<> AlertBulletin::tell()
{
    // Points can rise without reaching the next level; then there is neither alarm nor flash.
    if (alert_->level_of(rise_.after) > alert_->level_of(rise_.before)) {
        app().sfx.play("alert_level");
        tween(*flash_)
            .opacity(.35f, .08)
            .then()
            .opacity(0, .25)
            .then()
            .opacity(.25f, .08)
            .then()
            .opacity(0, .3);
        // The four steps of the flash take .71 seconds together, so the list starts just after it
        // has faded.
        co_await wait(.9);
    }
    if (!skipped_) {
        for (size_t i = 0; i < old_count(); ++i)
            lines_[i]->opacity(1);
        co_await wait(.3);
    }
    // A skip takes effect when the running wait ends, at most LINE_SEC later. The lines left out
    // here are shown by show_all().
    for (size_t i = old_count(); i < lines_.size() && !skipped_; ++i) {
        app().sfx.play("alert_new");
        tween(*lines_[i]).opacity(1, .15).scale(1, .25, BACK_OUT).from(1.06f);
        co_await wait(LINE_SEC);
    }
    show_all();
}

void AlertBulletin::on_input(InputEvent& event)
{
    if (event.is_press())
        skipped_ = true;
}

// Escape first cuts the telling short. It closes the sheet only once done_ is set, which is also
// when the button becomes enabled.
void AlertBulletin::on_late_input(InputEvent& event)
{
    if (!event.is_key(Key::ESCAPE))
        return;
    event.take();
    if (done_)
        closed.emit();
    else
        skipped_ = true;
}

} // namespace ui
