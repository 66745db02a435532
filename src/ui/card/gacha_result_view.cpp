#include "ui/card/gacha_result_view.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/charm_badge.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr float TILE_WIDTH = 214, SPEED = 4;
constexpr int MOST_COLUMNS = 5;
constexpr double LEAD_IN = .35, POP_SEC = .18;
constexpr Color SELL_TINT{.55f, .55f, .6f}, KEPT{.6f, 1, .65f}, SOLD{1, .65f, .3f};

/// What the button says that leads away: when something is kept, when all is sold, when there is
/// nothing.
struct WayOut {
    const char *keep, *sell, *plain;
};
constexpr WayOut WAYS_OUT[] = {
    {"受け取って閉じる(売却: ◎%d)", "すべて売って閉じる(◎%d)", "閉じる"},
    {"受け取って次へ(売却: ◎%d)", "すべて売って次へ(◎%d)", "次へ"},
    {"受け取ってホームへ(売却: ◎%d)", "すべて売ってホームへ(◎%d)", "ホームへ"},
};

double gap_after(Rarity rarity)
{
    switch (rarity) {
    case Rarity::BRONZE:
        return .32;
    case Rarity::SILVER:
        return .4;
    case Rarity::GOLD:
        return .9;
    case Rarity::LEGEND:
        return 1.7;
    default:
        return .3;
    }
}

Color color_of(Rarity rarity)
{
    return rgb(battle::rarity_color(rarity));
}

bool is_great(Rarity rarity)
{
    return rarity == Rarity::GOLD || rarity == Rarity::LEGEND;
}

} // namespace

class GachaResultView::Tile : public Fluent<Tile, Button> {
public:
    Tile(const RevealedCharm& charm, float height) : Fluent("", ButtonLook::bare()), charm(charm)
    {
        min_size({TILE_WIDTH, height}).pointer(Pointer::IGNORE).mark("no_click_sound");
        Box box;
        box.fill = rgb(0x181a26);
        box.border = 2;
        box.border_color = rgb(0x60636f);
        box.radius = 10;
        box.margin = MARGIN;
        panel_ = &add<Panel>(std::move(box)).fill().pointer(Pointer::IGNORE);
        panel_->add<Label>("？", strong_style(56)).align(CENTER).opacity(.35f);
    }

    void turn_over()
    {
        panel_->free_children();
        const Color color = color_of(charm.rarity);
        const bool great = is_great(charm.rarity);
        panel_->edit([&](Box& box) {
            box.border = great ? 4 : 2;
            box.border_color = color;
            box.fill = charm.rarity == Rarity::GOLD     ? rgb(0x3a2a10)
                       : charm.rarity == Rarity::LEGEND ? rgb(0x2b1740)
                                                        : rgb(0x1f2738);
        });
        Column& column = panel_->add<Column>(2);
        column.add<Label>(battle::rarity_name(charm.rarity), body_style(13, color));
        const TextStyle style = strong_style(great ? 22 : 19, color.lightened(.25f));
        Label& name = column.add<Label>(charm.name, style).shrink_to(13);
        CharmBadge::decorate(name, charm.grade, charm.grade_name, -.2f); // the choice stands above
        const bool stamp_below =
            charm.grade != charm::Grade::LOW &&
            !CharmBadge::fits_beside(charm.name, style, charm.grade_name, TILE_WIDTH - 2 * MARGIN);
        if (!charm.skill.empty() || stamp_below)
            column.add<Label>(charm.skill, body_style(12, charm.skill_color))
                .shrink_to(10)
                .min_height(stamp_below ? 24 : 0);
        else if (charm.grade != charm::Grade::LOW)
            column.add<Control>().min_height(6); // a corner of the stamp hangs below the name
        column.add<RichText>(charm.effects).style(body_style(12)).wrap(Wrap::PHRASES).expand_y();
    }

    void show_choice(bool kept)
    {
        tint(kept ? WHITE : SELL_TINT);
        panel_->edit([kept](Box& box) { box.glow = {KEPT.with_alpha(kept ? .7f : 0), {}, 10}; });
        if (!stamp_)
            stamp_ =
                &add<Margin>(Sides{0, 6, 12, 0}).add<Label>("", strong_style(15)).align(END, BEGIN);
        stamp_->text(kept ? "✓ 受け取る" : "売却").color(kept ? KEPT : SOLD);
    }

    RevealedCharm charm;

private:
    static constexpr float MARGIN = 8;

    Panel* panel_;
    Label* stamp_ = nullptr;
};

void GachaResultView::build()
{
    fill().pointer(Pointer::TAKE);
    rays_ = &add<Stage>().add<NightRays>(Vec2{640, 400});
    rays_->pointer(Pointer::IGNORE);
    stage_ = &add<Control>().fill();
    Column& column = stage_->add<Column>(16).fill({50, 30});
    const size_t count = options_.charms.size();
    if (options_.title.empty())
        options_.title = format(tr("ガチャの結果(%d連)"), count);
    TextStyle title = title_style(options_.title_style.size);
    title.color = options_.title_style.color == WHITE ? GOLD : options_.title_style.color;
    column.add<Label>(options_.title, title).align(CENTER).name("TitleLabel");
    for (const auto& [text, style] : options_.header)
        column.add<Label>(text, style).align(CENTER).wrap(Wrap::PHRASES);

    scroll_ = &column.add<ScrollArea>();
    Grid& grid = scroll_->expand().add<Center>().add<Grid>(std::clamp(int(count), 1, MOST_COLUMNS),
                                                           Vec2{14, 14});
    grid.name("charms");
    for (const RevealedCharm& charm : options_.charms) {
        Tile& tile = grid.add<Tile>(charm, options_.tile_height);
        tile.pressed.connect(this, [this, uid = charm.uid] { toggle_keep(uid); });
        tile.name(format("charm%d", charm.uid));
        tiles_.push_back(&tile);
    }
    summary_ = &column.add<Label>("", body_style(20)).align(CENTER);
    hint_ = &column
                 .add<Label>("受け取るお守りをクリックで選んでください(選ばなかったお守りは売却)",
                             body_style(16, rgb(0xfff0a8)))
                 .align(CENTER)
                 .hide();
    add_buttons(column);

    TextStyle banner = title_style(64);
    banner.outline = 12;
    banner.outline_color = rgb(0x2a1040);
    banner_ = &stage_->add<Label>("", banner).align(CENTER).place(TOP_MIDDLE, {-300, 90, 600, 90});
    banner_->opacity(0);
    refresh();
    start(reveal());
}

void GachaResultView::add_buttons(Column& column)
{
    Row& row = column.add<Row>(20).shrink_x();
    skip_ = &row.add<Button>("スキップ(クリックでも)", EmberUi::button()).min_width(240);
    skip_->pressed.connect(this, &GachaResultView::skip);
    for (const bool keep : {true, false}) {
        Button& all = row.add<Button>(keep ? "すべて受け取る" : "すべて売却", EmberUi::button());
        all.hide().pressed.connect(this, [this, keep] { set_all_kept(keep); });
        choices_.push_back(&all);
    }
    close_ = &row.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE));
    close_->min_size({360, 50}).enabled(false).name("close");
    close_->pressed.connect(this, [this] { closed.emit(sell_uids(), false); });
    if (!options_.again_check)
        return;
    again_ = &row.add<Button>("受け取ってもう一回引く", EmberUi::button()).min_width(280);
    again_->enabled(false).pressed.connect(this, [this] { closed.emit(sell_uids(), true); });
}

// ---- The reveal

Task<> GachaResultView::reveal()
{
    co_await next_frame();
    pace_.speed(SPEED);
    for (size_t i = 0; i < tiles_.size(); ++i)
        co_await turn_over(int(i));
    finish();
}

Task<> GachaResultView::turn_over(int index)
{
    Tile& tile = *tiles_[size_t(index)];
    const Rarity rarity = tile.charm.rarity;
    co_await pace_.wait_or_skip(LEAD_IN);
    tile.turn_over();
    ++revealed_;
    if (revealed_ == 1 || rarity > brightest_) {
        brightest_ = rarity;
        rays_->light(color_of(rarity), is_great(rarity) ? .6f : .2f, .4);
    }
    refresh();
    if (pace_.hurried())
        co_return;
    scroll_->to_child(tile);
    celebrate(tile, rarity);
    co_await pace_.wait_or_skip(gap_after(rarity));
}

void GachaResultView::celebrate(Tile& tile, Rarity rarity)
{
    const bool legend = rarity == Rarity::LEGEND;
    app().sfx.play("card_flip");
    if (rarity == Rarity::SILVER || is_great(rarity))
        app().sfx.play(legend                   ? "draw_legend"
                       : rarity == Rarity::GOLD ? "draw_gold"
                                                : "draw_silver");
    pace_.tween(tile).scale(1, POP_SEC, BACK_OUT).from(Vec2{.6f, .6f});
    if (RarityFx::has_fx(rarity))
        RarityFx::burst(FxLayer(*stage_, SPEED), stage_->from_canvas(tile.canvas_center()), rarity,
                        legend ? 1.15f : 1, nullptr, legend);
    if (const float shake = RarityFx::shake_amount(rarity); shake > 0)
        jolt(pace_.tween(*stage_), {}, {shake, shake});
    if (is_great(rarity)) {
        banner_->text(legend ? "★ LEGEND ★" : "GOLD!").color(color_of(rarity).lightened(.35f));
        banner_->opacity(1);
        pace_.tween(*banner_)
            .scale(1, .25, BACK_OUT)
            .from(Vec2{1.5f, 1.5f})
            .then()
            .pause(legend ? 1 : .35)
            .opacity(0, .4);
    }
}

void GachaResultView::skip()
{
    pace_.skipping(true);
}

void GachaResultView::finish()
{
    finished_ = true;
    scroll_->to_top();
    banner_->hide();
    skip_->hide();
    hint_->visible(!tiles_.empty());
    close_->enabled(true);
    for (Button* button : choices_)
        button->visible(!tiles_.empty());
    for (Tile* tile : tiles_)
        tile->pointer(Pointer::TAKE);
    refresh();
}

void GachaResultView::on_input(InputEvent& event)
{
    if (event.is_press() && !finished_)
        skip();
}

// ---- The choice

void GachaResultView::toggle_keep(int uid)
{
    if (!finished_)
        return;
    if (!keep_uids_.erase(uid))
        keep_uids_.insert(uid);
    app().sfx.play("card_flip");
    refresh();
}

void GachaResultView::set_all_kept(bool on)
{
    keep_uids_.clear();
    if (on)
        for (const RevealedCharm& charm : options_.charms)
            keep_uids_.insert(charm.uid);
    refresh();
}

std::vector<int> GachaResultView::sell_uids() const
{
    std::vector<int> uids;
    for (const RevealedCharm& charm : options_.charms)
        if (!keep_uids_.contains(charm.uid))
            uids.push_back(charm.uid);
    return uids;
}

int GachaResultView::sell_total() const
{
    int total = 0;
    for (const RevealedCharm& charm : options_.charms)
        if (!keep_uids_.contains(charm.uid))
            total += charm.sell_value;
    return total;
}

void GachaResultView::refresh()
{
    if (!summary_)
        return;
    summary_->text(summary()).visible(!tiles_.empty());
    const WayOut& way_out = WAYS_OUT[size_t(options_.then)];
    if (!finished_ || tiles_.empty()) {
        close_->text(way_out.plain);
        return;
    }
    const bool keeps = !keep_uids_.empty();
    close_->text(format(tr(keeps ? way_out.keep : way_out.sell), sell_total()));
    for (Tile* tile : tiles_)
        tile->show_choice(keep_uids_.contains(tile->charm.uid));
    if (again_)
        again_->text(keeps ? "受け取ってもう一回引く" : "すべて売ってもう一回引く")
            .enabled(options_.again_check(int(sell_uids().size()), sell_total()));
}

/// "3 / 5個   ゴールド 1 / ブロンズ 2"
std::string GachaResultView::summary() const
{
    std::vector<std::string> counts;
    for (const Rarity rarity : {Rarity::LEGEND, Rarity::GOLD, Rarity::SILVER, Rarity::BRONZE}) {
        const auto count =
            std::count_if(tiles_.begin(), tiles_.begin() + revealed_,
                          [rarity](const Tile* tile) { return tile->charm.rarity == rarity; });
        if (count > 0)
            counts.push_back(format("%s %d", battle::rarity_name(rarity), count));
    }
    std::string text =
        format(tr("%d / %d個   %s"), revealed_, tiles_.size(), base::join(counts, " / "));
    if (finished_)
        text += format(tr("      受け取る %d個 / 売却 %d個"), keep_uids_.size(),
                       tiles_.size() - keep_uids_.size());
    return text;
}

} // namespace ui
