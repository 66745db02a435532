#include "ui/news/alert_bulletin.h"

#include "base/format.h"
#include "i18n/data_loader.h"
#include "i18n/i18n.h"
#include "run/map/alert_system.h"
#include "ui/app.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;

namespace {
constexpr int DEPTH = 110;
constexpr double LINE_SEC = .55;
constexpr Color ALERT_RED{1, .3f, .28f}, NEW_LINE{1, .88f, .3f}, FAINT{.9f, .75f, .75f};
} // namespace

AlertBulletin::AlertBulletin(const run::RunData& data, const run::RunState& state, Rise rise,
                             std::string button)
    : settings_(data.alert), rise_(rise), title_(tr("敵警戒度")), button_text_(std::move(button))
{
    for (const Json& buff : *state.alert_buffs)
        buffs_.push_back(
            {tr(get_text(buff, "name")), get_int(buff, "level", 1), tr(get_text(buff, "text"))});
}

AlertBulletin::AlertBulletin(const run::RunState* state, std::vector<Buff> buffs)
    : settings_(i18n::DataLoader::read_object("data/alert.json")), buffs_(std::move(buffs)),
      title_(tr("敵警戒度(この戦闘)")), button_text_("閉じる")
{
    rise_.before = rise_.after =
        state ? state->alert_points
              : run::AlertSystem(*settings_).points_for_level(int(buffs_.size()));
}

void AlertBulletin::build()
{
    fill().depth(DEPTH).pointer(Pointer::TAKE);
    hear_late_input(true);
    const run::AlertSystem alert(*settings_);
    add<ColorRect>(BLACK.with_alpha(.78f)).fill();
    flash_ = &add<ColorRect>(Color{.9f, .05f, .05f});
    flash_->fill().opacity(0);
    Column& column = add<Center>().fill().add<Panel>(EmberUi::panel(30)).add<Column>(8);
    column.min_width(760);

    Row& header = column.add<Row>(16).name("alert_level");
    header.add<Label>(is_list_only() ? title_ : tr("警告  ") + title_, title_style(30))
        .color(ALERT_RED)
        .expand_x();
    header.add<Label>(format(tr("警戒度 %d"), alert.level_of(rise_.after)), title_style(44));
    const int progress = alert.progress_of(rise_.after), gap = alert.next_gap(rise_.after);
    column.add<ProgressBar>(float(gap), float(progress)).color(ALERT_RED).min_height(22);
    column.add<Label>(format("%d / %d", progress, gap), strong_style(17, FAINT)).align(END);
    column.add<Separator>();
    area_ = &column.add<ScrollArea>();
    area_->follows_end().min_height(300);
    lines_ = &area_->add<Column>(8);
    button_ = &column.add<Button>(
        button_text_, is_list_only() ? RaisedButtonStyle::look(RaisedButtonStyle::BACK, TEXT, 24)
                                     : EmberUi::button(ButtonSize::WIDE, 24));
    button_->min_size({260, 52}).shrink_x().opacity(0).name("close");
    button_->enabled(false).pressed.connect(this, [this] { closed.emit(); });

    is_list_only() ? show_all() : void(start(tell()));
}

void AlertBulletin::add_line(size_t index, bool is_new)
{
    const Buff& buff = buffs_[index];
    std::string text =
        format(tr("%s「%sLV%d」%s"), is_new ? "NEW!" : std::to_string(index + 1) + ".", buff.name,
               buff.level, buff.text);
    Label& line =
        lines_->add<Label>(std::move(text), strong_style(21, is_new ? NEW_LINE : ALERT_RED));
    line.wrap(Wrap::PHRASES).min_width(680);
    if (is_new && !done_)
        tween(line).opacity(1, .15).from(0);
}

void AlertBulletin::show_all()
{
    done_ = true;
    lines_->free_children();
    const size_t count = buffs_.size();
    if (count == 0)
        lines_->add<Label>("まだ、敵にバフは付いていない", strong_style(21, FAINT));
    for (size_t i = 0; i < count; ++i)
        add_line(i, i + size_t(rise_.new_buffs) >= count);
    button_->enabled(true).opacity(1);
}

Task<> AlertBulletin::tell()
{
    const run::AlertSystem alert(*settings_);
    if (alert.level_of(rise_.after) > alert.level_of(rise_.before)) {
        app().sfx.play("alert_level");
        tween(*flash_)
            .opacity(.35f, .08)
            .then()
            .opacity(0, .25)
            .then()
            .opacity(.25f, .08)
            .then()
            .opacity(0, .3);
        co_await wait(.9);
    }
    const size_t count = buffs_.size();
    const size_t old = count - std::min(count, size_t(rise_.new_buffs));
    if (!skipped_) {
        for (size_t i = 0; i < old; ++i)
            add_line(i, false);
        co_await wait(.3);
    }
    for (size_t i = old; i < count && !skipped_; ++i) {
        app().sfx.play("alert_new");
        add_line(i, true);
        co_await wait(LINE_SEC);
    }
    show_all();
}

void AlertBulletin::on_input(InputEvent& event)
{
    if (event.is_press())
        skipped_ = true;
}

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
