/*
 * Turns drawn charms over one by one, then lets the player choose which to keep and which to sell.
 * build() sets up the page and starts reveal(), which waits on pace_ between the tiles; a press or
 * the skip button shortens these waits, but each tile is still turned. finish() then opens the
 * choice: tiles and buttons change keep_uids_, and refresh() rewrites captions, sizes and the
 * summary from it. leave() emits the uids to sell and whether to draw again; the selling itself is
 * left to whoever listens.
 */
#include "ui/card/gacha_result_view.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/charm_picture.h"
#include "ui/fx/rarity_fx.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_rays.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using battle::Rarity;

namespace {

constexpr float SPEED = 4;
constexpr int MOST_COLUMNS = 5;
constexpr float STAMP_RISE = 7; // a seal on a charm's picture stands out above its tile
constexpr double LEAD_IN = .35, POP_SEC = .18, LATE = 1.2;
constexpr const char *KEEP = "✓ 受け取る", *SELL = "売却 ◎%d";
constexpr Color FOR_SALE = rgb(0xff9d4d);

/// What the button says that leads away: when some are kept, all, or none, and when there is
/// nothing.
struct WayOut {
    const char *some, *all, *none, *plain;
};
// Indexed by options_.then, so the rows must keep the order of that enum. refresh() fills in the
// numbers: "some" takes kept, sold and money, "none" takes sold and money, "all" and "plain" take
// nothing. A translation needs the same placeholders.
constexpr WayOut WAYS_OUT[] = {
    {"%d個受け取って閉じる(%d個売却: ◎%d)", "すべて受け取って閉じる", "%d個売って閉じる(◎%d)",
     "閉じる"},
    {"%d個受け取って次へ(%d個売却: ◎%d)", "すべて受け取って次へ", "%d個売って次へ(◎%d)", "次へ"},
    {"%d個受け取ってホームへ(%d個売却: ◎%d)", "すべて受け取ってホームへ", "%d個売ってホームへ(◎%d)",
     "ホームへ"},
};

// Seconds to rest on a charm once it is turned, longer the rarer it is, so that banner and effects
// have time to play.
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

bool is_great(Rarity rarity)
{
    return rarity == Rarity::GOLD || rarity == Rarity::LEGEND;
}

} // namespace

// One charm, face down until turn_over() and open to a choice only after finish(). The order
// matters: turn_over() creates the label that show_choice() writes to.
class GachaResultView::Tile : public Fluent<Tile, Button> {
public:
    /// Upright ones have their picture above the name, others beside it.
    Tile(const RevealedCharm& charm, Vec2 size, bool upright)
        : Fluent("", ButtonLook::bare()), charm(charm), upright_(upright)
    {
        // Ignores the pointer until finish() sets it to TAKE, so no charm can be chosen during the
        // reveal.
        min_size(size).pointer(Pointer::IGNORE).mark("no_click_sound");
        Box box = cloth_panel();
        box.margin = {SIDE, 7};
        box.border_color = QUIET_LINE;
        panel_ = &add<Panel>(std::move(box)).fill().pointer(Pointer::IGNORE);
        panel_->add<Label>("？", strong_style(56)).align(CENTER).opacity(.35f);
    }

    void turn_over()
    {
        // Removes the question mark; the panel itself stays and only changes its border.
        panel_->free_children();
        panel_->edit([this](Box& box) { box.border_color = rarity_tint(charm.rarity); });
        Column& column = panel_->add<Column>(4);
        if (upright_) {
            add_picture(column, 58).shrink_x();
            add_name(column, CENTER).min_height(44);
        } else {
            Row& head = column.add<Row>(10);
            add_picture(head, 56).shrink_y(BEGIN);
            add_name(head, BEGIN).expand_x();
        }
        if (!charm.skill.empty())
            column.add<Label>(charm.skill, body_style(14, charm.skill_color)).shrink_to(12);
        TextStyle style = body_style(14);
        if (upright_) { // a narrow column has many lines
            constexpr float ABOVE = 120, SKILL = 24, BELOW = 35;
            // What is left for the effects once picture, name and choice have their share: a tile
            // 300 high with a skill leaves 300 - 120 - 35 - 24 = 121. The size is the real one
            // only after a layout, which reveal() waits for.
            const float room = size().y - ABOVE - BELOW - (charm.skill.empty() ? 0 : SKILL);
            style.line_gap = -2;
            // Finds the size at which the text fits that room, with 12 as the last argument to
            // bound it. The markup is taken out first, since its signs are not drawn and would
            // count as width.
            style.size =
                fitting_size(plain_text(charm.effects), style,
                             {.width = size().x - 2 * SIDE, .wrap = Wrap::PHRASES}, room, 12);
        }
        column.add<RichText>(charm.effects).style(style).wrap(Wrap::PHRASES).expand_y();
        choice_ = &column.add<Label>("", strong_style(16)).align(CENTER).min_height(22);
    }

    void show_choice(bool kept)
    {
        choice_->text(kept ? tr(KEEP) : format(tr(SELL), charm.sell_value));
        choice_->color(kept ? BRIGHT_GOLD : FOR_SALE);
        const Color own = rarity_tint(charm.rarity);
        // A kept charm gets a thick gold border and a glow. One for sale returns to a thin, faded
        // border in the colour of its rarity, with the glow's alpha at 0, so the look can change
        // back and forth.
        panel_->edit([&](Box& box) {
            box.border = kept ? 4 : 2;
            box.border_color = kept ? BRIGHT_GOLD : own.with_alpha(.55f);
            box.glow = {GOLD.with_alpha(kept ? .6f : 0), {}, 12};
        });
    }

    RevealedCharm charm;

private:
    /// What it tells of the quality would hide the text of a charm that is being read, so only the
    /// picture has it.
    CharmPicture& add_picture(Control& parent, float side)
    {
        // An upright tile has no word for the rarity, so its tooltip begins with it. The others
        // show the word below the name.
        const std::string rarity = upright_ ? battle::rarity_name(charm.rarity) + "\n" : "";
        return parent.add<CharmPicture>(charm.rarity, side, charm.grade, charm.grade_name)
            .pointer(Pointer::PASS)
            .tooltip(rarity + charm.grade_hint);
    }
    /// The frame tells the rarity; where there is room, a word does, too.
    Column& add_name(Control& parent, Align align)
    {
        const Color color = rarity_tint(charm.rarity).lightened(.25f);
        const TextStyle style = strong_style(is_great(charm.rarity) ? 17 : 16, color);
        Column& lines = parent.add<Column>().align(CENTER);
        Label& name = lines.add<Label>(charm.name, style).align(align).wrap(Wrap::PHRASES);
        if (!upright_) {
            // In this layout the name carries the grade as well; an upright tile leaves that to
            // the picture.
            CharmBadge::decorate(name, charm.grade, "");
            lines.add<Label>(battle::rarity_name(charm.rarity), body_style(13, color));
        }
        return lines;
    }

    static constexpr float SIDE = 9;

    bool upright_;
    Panel* panel_;
    Label* choice_ = nullptr;
};

void GachaResultView::build()
{
    Column& column = add_page();
    // The order counts: add_page() makes shaken_, on which the banner is placed, and add_buttons()
    // looks at tiles_, which this call fills.
    add_charms(column);
    hint_ = &column
                 .add<Label>("受け取るお守りをクリックで選んでください(選ばなかったお守りは売却)",
                             strong_style(17, TITLE_TEXT))
                 .align(options_.in_scene ? BEGIN : CENTER)
                 .shrink_to(12)
                 .opacity(0); // its place is kept
    add_buttons(column);

    TextStyle banner = title_style(64);
    banner.outline = 12;
    banner.outline_color = rgb(0x2a1040);
    banner_ = &shaken_->add<Label>("", banner).align(CENTER).place(TOP_MIDDLE, {-300, 90, 600, 90});
    banner_->opacity(0);
    // Gives the close button its caption and size before the first charm is turned.
    refresh();
    start(reveal());
}

/// The ground, and above the charms what they are.
Column& GachaResultView::add_page()
{
    const size_t count = options_.charms.size();
    if (options_.in_scene) {
        pointer(Pointer::PASS);
        shaken_ = &add<Control>().fill();
        Column& column = shaken_->add<Column>(8).fill();
        // With no charms there is no head, so summary_ stays null, which refresh() allows for.
        if (count == 0)
            return column;
        Row& head = column.add<Row>(18);
        head.add<Label>(options_.title, title_style(22));
        head.add<Label>(options_.note, body_style(15, SECOND_TEXT));
        summary_ = &head.add<Label>("", body_style(15, SECOND_TEXT)).align(END).shrink_to(12);
        summary_->expand_x();
        return column;
    }
    fill().pointer(Pointer::TAKE);
    // Only the view that stands alone has rays; in a scene rays_ stays null and turn_over() skips
    // the light.
    rays_ = &add<Sheet>().add<NightRays>(Vec2{640, 400});
    rays_->pointer(Pointer::IGNORE);
    shaken_ = &add<Control>().fill();
    Column& column = shaken_->add<Column>(12).fill({50, 26});
    if (options_.title.empty())
        options_.title = format(tr("ガチャの結果(%d連)"), count);
    column.add<Label>(options_.title, title_style(30)).align(CENTER);
    summary_ = &column.add<Label>("", body_style(18)).align(CENTER);
    return column;
}

void GachaResultView::add_charms(Column& column)
{
    const int count = int(options_.charms.size());
    scroll_ = &column.add<ScrollArea>().expand();
    // In a scene a few stand side by side, as high as there is room.
    constexpr float SCENE_WIDTH = 804, GAP = 9, WIDEST = 196;
    const bool upright = options_.in_scene && count <= MOST_COLUMNS;
    // Seven charms make 3 columns in a scene and 5 elsewhere; two charms make 2. The lower bound
    // of 1 keeps a grid without charms valid.
    const int columns = std::clamp(count, 1, options_.in_scene && !upright ? 3 : MOST_COLUMNS);
    Vec2 size{214, 194};
    if (upright)
        size = {std::min(WIDEST, (SCENE_WIDTH + GAP) / float(columns) - GAP), 0};
    else if (options_.in_scene)
        size = {262, 160};
    // Leaves room at the top, or the scroll area would cut off the seals of the first row.
    Margin& room = scroll_->add<Margin>(Sides(0, STAMP_RISE, 0, 0));
    Control* place = nullptr;
    if (upright)
        place = &room.add<Row>(GAP);
    else
        place = &room.add<Center>().add<Grid>(columns, Vec2{GAP, GAP});
    place->name("charms");
    for (const RevealedCharm& charm : options_.charms) {
        Tile& tile = place->add<Tile>(charm, size, upright);
        // Bound to the uid and not to the place, because keep_uids_ and the answer also go by uid.
        tile.pressed.connect(this, [this, uid = charm.uid] { toggle_keep(uid); });
        tile.name(format("charm%d", charm.uid));
        tiles_.push_back(&tile);
    }
}

void GachaResultView::add_buttons(Column& column)
{
    Row& row = column.add<Row>(options_.in_scene ? 12 : 20);
    if (!options_.in_scene)
        row.shrink_x();
    skip_ = &row.add<Button>("スキップ(クリックでも)", EmberUi::button()).min_width(240);
    skip_->pressed.connect(this, &GachaResultView::skip);
    // Keeping comes first: refresh() counts on choices_[0] being the button that keeps all. Both
    // stay hidden until finish().
    for (const bool keep : {true, false}) {
        Button& all = row.add<Button>(keep ? "すべて受け取る" : "すべて売却", EmberUi::button());
        all.hide().pressed.connect(this, [this, keep] { set_all_kept(keep); });
        choices_.push_back(&all);
    }
    // An empty control that takes the spare width and so pushes the buttons that follow to the
    // right end.
    if (options_.in_scene && !tiles_.empty())
        row.add<Control>().expand_x();
    close_ = &row.add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE));
    close_->enabled(false).name("close");
    close_->pressed.connect(this, [this] { leave(false); });
    // again_ exists only together with its check, so refresh() may call the check wherever again_
    // is set.
    if (!options_.again_check)
        return;
    again_ = &row.add<Button>("受け取ってもう一回引く", EmberUi::button()).min_width(280);
    again_->enabled(false).pressed.connect(this, [this] { leave(true); });
}

// ---- The reveal

Task<> GachaResultView::reveal()
{
    // The tiles need a layout first, because turn_over() reads their size to fit the text.
    co_await next_frame();
    co_await pace_.wait_or_skip(options_.begins_after);
    // Set only after the opening wait, so SPEED does not apply to begins_after.
    pace_.speed(SPEED);
    for (size_t i = 0; i < tiles_.size(); ++i)
        co_await turn_over(int(i));
    co_await pace_.wait_or_skip(LATE); // who wants to hurry the last one may come too late
    finish();
}

Task<> GachaResultView::turn_over(int index)
{
    Tile& tile = *tiles_[size_t(index)];
    const Rarity rarity = tile.charm.rarity;
    co_await pace_.wait_or_skip(LEAD_IN);
    tile.turn_over();
    ++revealed_;
    // The light only ever rises: silver, gold, bronze lights it at the first two and leaves it
    // gold at the third. The first charm sets it in any case, since there is nothing yet to
    // compare with.
    if (revealed_ == 1 || rarity > brightest_) {
        brightest_ = rarity;
        if (rays_)
            rays_->light(rarity_tint(rarity), is_great(rarity) ? .6f : .2f, .4);
    }
    refresh();
    // In a hurry the charm is still turned and counted, but without scrolling, sound, effects or a
    // pause after it.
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
    // Bronze has just the sound of the flip; the rarer ones add one of their own to it.
    if (rarity == Rarity::SILVER || is_great(rarity))
        app().sfx.play(legend                   ? "draw_legend"
                       : rarity == Rarity::GOLD ? "draw_gold"
                                                : "draw_silver");
    pace_.tween(tile).scale(1, POP_SEC, BACK_OUT).from(Vec2{.6f, .6f});
    // The effects are placed on shaken_, so the tile's centre has to be turned from canvas
    // coordinates into those of shaken_.
    if (RarityFx::has_fx(rarity))
        RarityFx::burst(FxLayer(*shaken_, SPEED), shaken_->from_canvas(tile.canvas_center()),
                        rarity, legend ? 1.15f : 1, nullptr, legend);
    if (const float shake = RarityFx::shake_amount(rarity); shake > 0)
        jolt(pace_.tween(*shaken_), {}, {shake, shake});
    if (is_great(rarity)) {
        banner_->text(legend ? "★ LEGEND ★" : "GOLD!").color(rarity_tint(rarity).lightened(.35f));
        banner_->opacity(1);
        // The banner shrinks into place, rests for 1 with a legend or .35 with gold, and fades. It
        // is one label for all charms, so each great one sets text and opacity anew.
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
    // Does not end the reveal itself: reveal() runs on through the remaining tiles and calls
    // finish(), so both ways lead to the same state.
    pace_.skipping(true);
}

void GachaResultView::finish()
{
    // Has to be set before refresh() below, which shows the choices only once this is true. By now
    // each tile has been turned and has its label for them.
    finished_ = true;
    if (!tiles_.empty())
        tree().ignore_stray_presses(); // they would sell all
    scroll_->to_top();
    banner_->hide();
    skip_->hide();
    hint_->opacity(tiles_.empty() ? 0 : 1);
    close_->enabled(true);
    for (Button* button : choices_)
        button->visible(!tiles_.empty());
    // From here on the tiles take presses themselves, which lead to toggle_keep().
    for (Tile* tile : tiles_)
        tile->pointer(Pointer::TAKE);
    refresh();
}

void GachaResultView::on_input(InputEvent& event)
{
    // After the reveal a press beside the tiles does nothing.
    if (event.is_press() && !finished_)
        skip();
}

// ---- The choice

void GachaResultView::toggle_keep(int uid)
{
    if (!finished_)
        return;
    // erase() returns how many it removed, so 0 means that the charm was for sale and is now to be
    // kept.
    if (!keep_uids_.erase(uid))
        keep_uids_.insert(uid);
    app().sfx.play("card_flip");
    refresh();
}

void GachaResultView::set_all_kept(bool on)
{
    // Clearing is all that selling everything needs: whatever is not in the set is sold.
    keep_uids_.clear();
    if (on)
        for (const RevealedCharm& charm : options_.charms)
            keep_uids_.insert(charm.uid);
    refresh();
}

void GachaResultView::leave(bool again)
{
    closed.emit(sell_uids(), again);
}

std::vector<int> GachaResultView::sell_uids() const
{
    // Lists them in the order of the draw. It must pick by the same condition as sell_total(), or
    // the money shown would not match the charms handed over.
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
    // Until add_buttons() has run there is no button to write to.
    if (!close_)
        return;
    if (summary_)
        summary_->text(summary());
    const WayOut& way_out = WAYS_OUT[size_t(options_.then)];
    // During the reveal, and when nothing was drawn, there is no choice to tell of, so the button
    // keeps its plain caption.
    if (!finished_ || tiles_.empty()) {
        close_->min_size({364, options_.in_scene ? 58.f : 50.f}).text(way_out.plain);
        return;
    }
    const bool keeps = !keep_uids_.empty();
    // Five charms with two kept give 3 sold, and the caption names both numbers with the money.
    // With all five kept, sold is 0 and the caption without numbers is used.
    const int kept = int(keep_uids_.size()), sold = int(tiles_.size()) - kept;
    close_->text(!keeps      ? format(tr(way_out.none), sold, sell_total())
                 : sold == 0 ? tr(way_out.all)
                             : format(tr(way_out.some), kept, sold, sell_total()));
    // Nobody sells all by pressing what is large and shines.
    const auto shining = RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE);
    const float height = options_.in_scene ? 58 : 50;
    // The two buttons trade roles. With something kept, closing is 364 wide and shines while
    // keeping all is 170; with nothing kept, closing shrinks to 250 in another look and keeping
    // all shines at 300.
    close_->min_size({keeps ? 364.f : 250.f, height});
    choices_[0]->min_size({keeps ? 170.f : 300.f, height});
    close_->look(keeps ? shining : RaisedButtonStyle::look(RaisedButtonStyle::END_TURN));
    choices_[0]->look(keeps ? EmberUi::button() : shining);
    for (Tile* tile : tiles_)
        tile->show_choice(keep_uids_.contains(tile->charm.uid));
    // Asked anew after each change, because whether another draw is possible may depend on how
    // many charms are sold and what they bring.
    if (again_)
        again_->text(keeps ? "受け取ってもう一回引く" : "すべて売ってもう一回引く")
            .enabled(options_.again_check(int(sell_uids().size()), sell_total()));
}

/// "3 / 5個   ゴールド 1 / ブロンズ 2"
std::string GachaResultView::summary() const
{
    std::vector<std::string> counts;
    for (const Rarity rarity : {Rarity::LEGEND, Rarity::GOLD, Rarity::SILVER, Rarity::BRONZE}) {
        // Looks only at the first revealed_ tiles, which are the ones already turned, so the line
        // does not give away what is still to come.
        const auto count =
            std::count_if(tiles_.begin(), tiles_.begin() + revealed_,
                          [rarity](const Tile* tile) { return tile->charm.rarity == rarity; });
        if (count > 0)
            counts.push_back(format("%s %d", battle::rarity_name(rarity), count));
    }
    // After three of five charms it begins with "3 / 5個", followed by the rarities found so far,
    // the rarest first; those with a count of 0 are left out.
    std::string text =
        format(tr("%d / %d個   %s"), revealed_, tiles_.size(), base::join(counts, " / "));
    if (finished_)
        text += format(tr("      受け取る %d個 / 売却 %d個"), keep_uids_.size(),
                       tiles_.size() - keep_uids_.size());
    return text;
}

} // namespace ui
