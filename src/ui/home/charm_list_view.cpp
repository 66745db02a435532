/*
 * Shows the charms of a profile as pages of rows, with filters, a search, two orders and, where
 * prices are given, boxes to tick. Filter, order and page are plain fields; their controls change
 * them and call refresh(), which works out the visible charms anew and rebuilds the rows. The
 * owner first sets what the rows depend on, such as rewards, marked_uids and block_reason, and
 * then calls refresh(), since the constructor doesn't. The selection is kept as uids, so it lasts
 * across pages and filters.
 */
#include "ui/home/charm_list_view.h"

#include "base/contains.h"
#include "base/format.h"
#include "charm/charm_trade.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/card/charm_picture.h"
#include "ui/look/click_panel.h"
#include "ui/look/ember_ui.h"
#include "ui/look/price_tag.h"
#include "ui/look/run_on_button.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::Rarity;
using charm::Charm;

namespace {

constexpr kit::Fill ROW{rgb(0x26235c), rgb(0x1a1746)}, WORN_ROW{rgb(0x2f4a80), rgb(0x22356a)};
constexpr float ROW_HEIGHT = 56, ROW_GAP = 4, PICTURE_SIDE = 50, NAME_WIDTH = 194;
constexpr Color GREEN{.45f, 1, .6f}, REFUSED{1, .55f, .55f};

Box row_box(bool marked, bool selected, const Color& rarity)
{
    Box box;
    box.fill = marked ? WORN_ROW : ROW;
    box.border = selected ? 3 : 1;
    box.border_color = selected ? BRIGHT_GOLD : rarity.with_alpha(.6f);
    box.radius = 9;
    box.margin = {12, 2, 10, 2};
    if (selected)
        box.glow = {rgb(0xffd36b, .35f), {}, 8};
    return box;
}

/// The largest text in which all effects of a charm stand in two lines.
TextStyle effects_style(const std::vector<Charm::Line>& lines, float room)
{
    // Tries 14, 13 and 12 and takes 12 even if it is too long. All effects are added up as one
    // line with their separators; 1.9 instead of 2 leaves some slack for where the lines break. A
    // room of 710 allows a length of just under 1349.
    for (float size = 14;; --size) {
        const TextStyle style = body_style(size);
        float length = 0;
        for (const Charm::Line& line : lines)
            length += text_width(line.text + (line.idle ? tr("(このキャラでは無効)") : ""), style) +
                      text_width(" ◆ ", style);
        if (length < 1.9f * room || size <= 12)
            return style;
    }
}

/// A box to tick. What can't be sold has none.
class Tick : public Control {
public:
    Tick(bool sellable, bool selected) : sellable_(sellable), selected_(selected)
    {
        min_size({26, 26}).shrink_y();
    }

protected:
    void draw(Painter& painter) override
    {
        // A short dash stands in for the box.
        if (!sellable_)
            return painter.rect({6, 12, 14, 2}, FAINT_TEXT);
        painter.rect(area(), selected_ ? GOLD : rgb(0x120c2e), 6);
        painter.frame(area(), 2, selected_ ? BRIGHT_GOLD : rgb(0x8f8ab8), 6);
        const Vec2 hook[] = {{7, 13.5f}, {11.5f, 18.5f}, {19.5f, 8}};
        if (selected_)
            painter.polyline(hook, {.width = 3.5f, .color = INK, .round_ends = true});
    }

private:
    bool sellable_, selected_;
};

} // namespace

CharmListView::CharmListView(profile::PlayerProfile& profile, const std::string& title)
    : profile_(profile)
{
    gap(6);
    head_ = &add<Row>(16);
    head_->add<Label>(title, title_style(28));
    count_ = &head_->add<Label>("", body_style(16, SECOND_TEXT)).align(END).shrink_to(12);
    count_->expand_x();
    add_filters();
    // Keeps the height of a full page, so the buttons below don't move up when there are few rows.
    // Each row takes 56 + 4, less the gap after the last: six rows would need 356.
    rows_ = &add<Column>(ROW_GAP).min_height(PAGE_ROWS * (ROW_HEIGHT + ROW_GAP) - ROW_GAP);
    rows_->expand_y();
    Row& below = add<Row>(8);
    foot_ = &below.add<Row>(4).expand_x();
    previous_ = &below.add<RunOnButton>("前へ", EmberUi::button(ButtonSize::SMALL, 15));
    page_label_ = &below.add<Label>("", body_style(16)).align(CENTER).min_width(90);
    next_ = &below.add<RunOnButton>("次へ", EmberUi::button(ButtonSize::SMALL, 15));
    // Neither button checks the range here: refresh() clamps the page and switches the buttons off
    // at the ends.
    previous_->pressed.connect(this, [this] {
        page_--;
        refresh();
    });
    next_->pressed.connect(this, [this] {
        page_++;
        refresh();
    });
}

void CharmListView::add_filters()
{
    Row& bar = add<Row>(6);
    const auto choice = [&](const char* caption, ButtonGroup& group) -> Button& {
        return bar.add<Button>(caption, EmberUi::choice(15)).group(group);
    };
    choice("すべて", rarities_).down(true);
    for (int i = 0; i < charm::RARITY_COUNT; i++)
        choice("", rarities_).as_typed(battle::rarity_name(Rarity(i)));
    rarities_.chosen.connect(this, [this](int index) {
        // The first button stands for all rarities, so index 0 becomes -1, which filters nothing,
        // and index 1 becomes rarity 0.
        rarity_ = index - 1;
        begin_again();
    });
    bar.add<Button>("★のみ", EmberUi::choice(15)).toggles().toggled.connect(this, [this](bool on) {
        favorites_only_ = on;
        begin_again();
    });
    bar.add<TextField>(tr("効果で検索"))
        .clear_button()
        .expand_x()
        .min_width(170)
        .changed.connect(this, [this](const std::string& text) {
            words_ = base::SearchWords(text);
            begin_again();
        });
    bar.add<Picture>(EmberUi::icon("search", 22)).min_size({22, 22}).shrink_y();
    choice("レア順", orders_).down(true);
    choice("新しい順", orders_);
    orders_.chosen.connect(this, [this](int index) {
        newest_first_ = index == 1;
        begin_again();
    });
}

void CharmListView::begin_again()
{
    // The old page number means nothing in a list that was filtered or sorted in another way.
    page_ = 0;
    refresh();
}

// ---- Which charms, in which order

std::vector<const Charm*> CharmListView::visible_charms() const
{
    // Keeps the answer of block_reason beside the charm, so that it is asked once for each charm
    // and not at each comparison.
    struct Found {
        const Charm* charm;
        bool blocked;
    };
    std::vector<Found> found;
    for (const Charm& charm : profile_.charms) {
        // The cheap tests go first; the search text is needed only for charms that pass them.
        if ((rarity_ >= 0 && int(charm.rarity) != rarity_) || (favorites_only_ && !charm.favorite))
            continue;
        if (words_.match(search_text(charm)))
            found.push_back({&charm, block_reason && !block_reason(charm.uid).empty()});
    }
    // Blocked charms go to the end in either order. Then the rarer one comes first, unless the
    // newest are wanted, and the higher uid decides the rest, so that charms of equal rarity keep
    // a fixed order.
    std::sort(found.begin(), found.end(), [&](const Found& a, const Found& b) {
        if (a.blocked != b.blocked)
            return b.blocked;
        if (!newest_first_ && a.charm->rarity != b.charm->rarity)
            return a.charm->rarity > b.charm->rarity;
        return a.charm->uid > b.charm->uid;
    });
    std::vector<const Charm*> charms;
    for (const Found& each : found)
        charms.push_back(each.charm);
    return charms;
}

const std::string& CharmListView::search_text(const Charm& charm) const
{
    // Built at the first search and kept under the uid, because filters and page turns ask for it
    // again and again. While nothing is searched it stays empty and costs no formatting.
    std::string& text = texts_[charm.uid];
    if (text.empty() && !words_.empty())
        text = base::lower_case(format("%s %s %s", charm.display_name(*profile_.defs),
                                       charm.skill_label(*profile_.defs),
                                       charm.text(*profile_.defs, " / ")));
    return text;
}

void CharmListView::refresh()
{
    const std::vector<const Charm*> list = visible_charms();
    const int pages = page_count(int(list.size()));
    // The list can have shrunk since the last time, after a sale for instance. page_count() has to
    // give at least 1 even for an empty list, or the bounds would cross.
    page_ = std::clamp(page_, 0, pages - 1);
    // Drops what was sold or can no longer be sold. No signal is sent for this, so an owner that
    // shows a total has to ask again.
    std::erase_if(selected_, [this](int uid) { return !is_sellable(uid); });

    const int owned = profile_.charm_count(), most = profile_.defs->max_owned;
    std::string count = format(tr("%d個を表示(持っている数 %d / %d)"), list.size(), owned, most);
    if (owned > most)
        count += format(tr("  ※上限を超えています。%d個まで売ってください"), owned - most);
    count_->text(std::move(count));

    rows_->free_children();
    // Comes after the clamp, as page_of() reads page_.
    for (const Charm* charm : page_of(list))
        add_row(*charm);
    if (list.empty()) {
        Column& words = rows_->add<Center>().expand().add<Column>(8);
        words
            .add<Label>(owned == 0 ? "お守りがありません" : "条件に合うお守りがありません",
                        body_style(18, SECOND_TEXT))
            .align(CENTER);
        // Owning none at all needs other advice than a filter that is too narrow.
        if (owned == 0)
            words
                .add<Label>("ショップのガチャで引くか、山を登った帰りにもらえます",
                            body_style(16, FAINT_TEXT))
                .align(CENTER);
    }
    page_label_->text(format(tr("%d / %d ページ"), page_ + 1, pages));
    previous_->enabled(page_ > 0);
    next_->enabled(page_ + 1 < pages);
}

std::vector<int> CharmListView::page_uids() const
{
    // Works the list out again by the same rules as refresh(), so the uids are those of the rows
    // on show.
    const std::vector<const Charm*> list = visible_charms();
    std::vector<int> uids;
    for (const Charm* charm : page_of(list))
        uids.push_back(charm->uid);
    return uids;
}

std::span<const Charm* const> CharmListView::page_of(const std::vector<const Charm*>& list) const
{
    // Both ends are cut to the list, so a last page may be short or empty. If a page had 8 rows,
    // page_ 2 of 20 charms would start at 16 and hold 4. The span points into the list, which must
    // outlive it.
    const size_t start = std::min(list.size(), size_t(page_) * PAGE_ROWS);
    return std::span(list).subspan(start, std::min(list.size() - start, size_t(PAGE_ROWS)));
}

// ---- A row

void CharmListView::add_row(const Charm& charm)
{
    const charm::CharmDefs& defs = *profile_.defs;
    // The handlers below keep the uid and not the charm, which may be sold or moved in memory by
    // the time of a press.
    const int uid = charm.uid;
    const bool marked = base::contains(marked_uids, uid);
    const std::string reason = block_reason ? block_reason(uid) : std::string();
    const Color rarity = rarity_tint(charm.rarity);

    ClickPanel& panel = rows_->add<ClickPanel>(row_box(marked, rewards && is_selected(uid), rarity))
                            .min_height(ROW_HEIGHT);
    panel.opacity(reason.empty() ? 1 : .5f).name(format("charm%d", uid));
    // A blocked row stays visible with its reason, but a press on it does nothing.
    panel.clicked.connect(this, [this, uid, blocked = !reason.empty()] {
        if (!blocked)
            press(uid);
    });
    Row& row = panel.add<Row>(10);
    if (rewards)
        row.add<Tick>(is_sellable(uid), is_selected(uid));
    row.add<Margin>(Sides{6, 0}) // a stamp is wider
        .add<CharmPicture>(charm.rarity, PICTURE_SIDE, charm.grade(defs), charm.grade_text(defs))
        .shrink_y();

    Column& names = row.add<Column>(0).align(CENTER).min_width(NAME_WIDTH);
    Label& name = names.add<Label>("", strong_style(18, mix(rarity, WHITE, .3f)))
                      .as_typed(charm.display_name(defs))
                      .shrink_to(12);
    CharmBadge::shine(name, charm.grade(defs));
    const std::string skill = charm.skill_label(defs);
    names.add<Label>((skill.empty() ? "" : skill + "  ") + format(tr("コスト%d"), charm.cost(defs)),
                     body_style(14, skill.empty() ? SECOND_TEXT : rgb(defs.skill_color)));
    row.add<RichText>(charm_markup(charm, defs, class_id, " [color=#8f8ab8]◆[/color] "))
        .style(effects_style(charm.lines(defs, class_id), reason.empty() ? 710 : 640))
        .align(BEGIN, CENTER)
        .expand_x();

    Button& star =
        row.add<Button>(
               charm.favorite ? "★" : "☆",
               ButtonLook::bare({.size = 22, .color = charm.favorite ? BRIGHT_GOLD : FAINT_TEXT}))
            .min_size({32, 40});
    star.pressed.connect(this, [this, uid] {
        // Looked up at the press. If the charm is gone, the pointer is null and the flag passed on
        // is false.
        const Charm* now = profile_.get_charm(uid);
        profile_.set_favorite(uid, now && !now->favorite);
        // Refreshes before the signal, so that listeners find the selection already without a
        // charm that became a favourite.
        refresh();
        favorite_toggled.emit(uid);
    });

    // Outside of selling only the marked charms count as worn; with prices the profile is asked as
    // well.
    if (marked || (rewards && profile_.is_equipped(uid)))
        row.add<Label>("装備中", strong_style(14, GREEN));
    if (!reason.empty())
        row.add<Label>(reason, body_style(14, REFUSED)).wrap(Wrap::PHRASES).min_width(170);
    if (rewards)
        row.add<PriceTag>(format("◎%d", rewards->sell_value(charm.rarity)),
                          is_sellable(uid) ? BRIGHT_GOLD : FAINT_TEXT)
            .min_width(84)
            .shrink_y();
}

// ---- Ticking

bool CharmListView::is_sellable(int uid) const
{
    return charm::CharmTrade::is_sellable(profile_, profile_.get_charm(uid));
}

bool CharmListView::is_selected(int uid) const
{
    return base::contains(selected_, uid);
}

void CharmListView::press(int uid)
{
    // Ticking sends selection_changed, and a listener may remove this view. The weak pointer
    // notices that, and the second signal is then left out.
    const Weak<CharmListView> self(this);
    if (rewards)
        toggle_selected(uid);
    if (self)
        charm_pressed.emit(uid);
}

void CharmListView::toggle_selected(int uid)
{
    // Erasing doubles as the test: 0 means that it wasn't ticked, so it is to be added. A charm
    // that can't be sold changes nothing and sends nothing.
    if (std::erase(selected_, uid) == 0) {
        if (!is_sellable(uid))
            return;
        selected_.push_back(uid);
    }
    refresh();
    selection_changed.emit();
}

void CharmListView::set_selection(const std::vector<int>& uids)
{
    // Emptied before uids is read, so a caller must pass a copy and never the list's own
    // selection.
    selected_.clear();
    // Keeps the order and skips doubles: {4, 4, 9} with an unsellable 9 becomes {4}. The signal
    // follows even if the selection is the same as before.
    for (const int uid : uids)
        if (is_sellable(uid) && !is_selected(uid))
            selected_.push_back(uid);
    refresh();
    selection_changed.emit();
}

} // namespace ui
