/*
 * Builds the popup's controls once, in the constructor, and refills them for whichever card is
 * shown. Opening, following a link and going back all replace `entries_` and then call
 * `show_index`, which sets `index_` and `level_` before it refreshes the card, text, levels,
 * buttons and hint. Following a link moves the current list to `behind_`, from where `back`
 * fetches it; with nothing left there, `back` closes. `entry()` indexes with `index_` unchecked,
 * so it needs a shown page: `index_` is -1 until `show_index` accepts one.
 */
#include "ui/card/card_detail_popup.h"

#include "base/format.h"
#include "battle/data/card_refs.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "kit/widgets/margin.h"
#include "ui/app.h"
#include "ui/card/card_cloth.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/keyword_popup.h"
#include "ui/look/ember_ui.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;
using battle::CardDef;
using battle::CardRefs;

namespace {

constexpr Vec2 CARD_SIZE{300, 420};
// A scale of 1.5 lies above the 1.4 from which `CardFace` paints marks as large icons.
constexpr float TEXT_SCALE = 1.5f, TEXT_WIDTH = 400;
constexpr float AROUND_TEXT = 220; // above and below the longest: edges, levels and the hint
constexpr float DIM = .72f;

} // namespace

CardDetailPopup::CardDetailPopup() : Fluent(DIM)
{
    name("CardDetailPopup");

    Row& row = add<Center>().fill().add<Row>(18);
    content_ = &row;
    TextStyle arrow = strong_style(30, BRIGHT_GOLD);
    arrow.outline = 6;
    // The row's children stand in the order of their creation, so the arrows enclose the two
    // columns only if they are added in this sequence.
    previous_ = &add_arrow(row, arrow, -1);
    Column& card_side = row.add<Column>(12);
    Column& text_side = row.add<Column>(12);
    next_ = &add_arrow(row, arrow, 1);

    card_panel_ = &card_side.add<Panel>(card_tile_box(GOLD));
    card_panel_->pointer(Pointer::PASS).min_size(CARD_SIZE);
    face_ = &card_panel_->add<CardFace>(TEXT_SCALE);
    face_->name("Face");
    actions_ = &card_side.add<Row>(12).align(CENTER);
    actions_->name("Actions");

    Panel& text_panel = text_side.add<Panel>(EmberUi::bubble({20, 16}));
    text_panel.min_size({TEXT_WIDTH, CARD_SIZE.y}).name("text");
    Column& column = text_panel.add<Column>(4);
    scroll_ = &column.add<ScrollArea>();
    scroll_->expand();
    TextStyle plain = body_style(TEXT_SIZE), bold = plain;
    plain.line_gap = bold.line_gap = 4;
    bold.weight = 800;
    text_ = &scroll_->add<RichText>().style(plain, bold).wrap(Wrap::PHRASES);
    text_->name("Description");
    text_->link_clicked.connect(this, &CardDetailPopup::follow_link);
    // The scroll area is as high as its text until the popup's height limits it. In a popup 720
    // high the limit is 720 - 220 = 500: a text of 300 gets 300, one of 800 gets 500 and scrolls.
    text_->resized.connect(
        this, [this] { scroll_->min_height(std::min(text_->size().y, size().y - AROUND_TEXT)); });
    position_ = &column.add<Label>("", body_style(14, SECOND_TEXT)).align(END);
    levels_ = &text_side.add<Row>(10).align(CENTER);
    levels_->name("Levels");

    Box ground; // buttons of the page may shine through there
    ground.fill = rgb(0x0d0b26);
    ground.radius = 12;
    ground.margin = {16, 3};
    Panel& hint = add<Panel>(std::move(ground)).pointer(Pointer::IGNORE);
    hint.place(BOTTOM_MIDDLE, {0, -16, 0, 0}).keep(CENTER, END);
    hint_ = &hint.add<Label>("", body_style(14, SECOND_TEXT));
}

CardDetailPopup::~CardDetailPopup() = default;

// ---- Opening and closing

void CardDetailPopup::open(std::vector<CardEntry> entries, int at)
{
    behind_.clear();
    entries_ = std::move(entries);
    // With an empty list or `at` out of range, `show_index` returns early and this stays -1.
    index_ = -1;
    to_front();
    show_index(at);
}

void CardDetailPopup::open_card(const CardDef& card)
{
    open({{.info = card_info(card)}});
}

// Goes to the card by one of two ways: back to a page in `behind_` that shows it, or forward to a
// new page with this card alone. An unknown card, or the one already shown, changes nothing.
bool CardDetailPopup::open_related(std::string_view card_id)
{
    const battle::CardDatabase& cards = app().data->cards;
    const CardRefs refs(cards);
    const CardDef* const card = cards.known_card(card_id);
    const auto shows = [&](const Page& page) {
        return page.index >= 0 &&
               refs.is_same_card(page.entries[size_t(page.index)].info.card->id, card_id);
    };
    if (!card || (index_ >= 0 && refs.is_same_card(entry().info.card->id, card_id)))
        return false;
    if (keywords_)
        keywords_->close();

    // A link to a card that was left behind leads back to it, not ever deeper.
    for (size_t i = behind_.size(); i-- > 0;)
        if (shows(behind_[i])) {
            // Drops the pages newer than the match, so that `back` takes exactly this one. With A,
            // B, C behind and a link to B, A and B remain; `back` then shows B and leaves A.
            behind_.resize(i + 1);
            back();
            return true;
        }
    // The whole list is kept with its index, so that paging goes on where it was after the return.
    if (index_ >= 0)
        behind_.push_back({std::move(entries_), index_});
    entries_ = {{.info = card_info(*card)}};
    index_ = -1;
    show_index(0);
    // `show_index` plays the entrance just for a popup that was hidden; a change of card in an
    // open one starts it here.
    pop_in();
    return true;
}

void CardDetailPopup::back()
{
    if (!visible())
        return;
    if (behind_.empty()) {
        close();
        return;
    }
    if (keywords_)
        keywords_->close();
    // Moved out first, because `pop_back` destroys the page. The hint text in `show_index` depends
    // on `behind_`, so the page must be gone by then.
    Page page = std::move(behind_.back());
    behind_.pop_back();
    entries_ = std::move(page.entries);
    show_index(page.index);
    pop_in();
}

void CardDetailPopup::close()
{
    behind_.clear();
    if (keywords_)
        keywords_->close();
    Overlay::close();
}

// ---- What it shows

void CardDetailPopup::show_index(int at)
{
    // An index outside the list is ignored and the present card stays.
    if (at < 0 || at >= entry_count())
        return;
    index_ = at;
    const CardDef& card = *entry().info.card;
    // Level 1 is where a choice of levels starts; 0 means that there is none, and then the entry's
    // own level and text count.
    level_ = entry().level_buttons && !card.upgrades.empty() ? 1 : 0;

    card_panel_->box(card_tile_box(rarity_tint(card.rarity), 30));
    show_text();
    show_actions();

    const bool several = entry_count() > 1;
    position_->visible(several).as_typed(base::format("%d / %d", at + 1, entry_count()));
    previous_->visible(several).enabled(at > 0);
    next_->visible(several).enabled(at + 1 < entry_count());
    hint_->text(behind_.empty() ? "外側をクリック / Esc で戻る"
                                : "外側をクリック / Esc で元のカードに戻る");

    // Comes last, so that the popup opens with its content already in place.
    if (!visible()) {
        Overlay::open();
        pop_in();
    }
}

void CardDetailPopup::show_text()
{
    CardInfo info = entry().info;
    if (level_ > 0)
        info.unlock_level = level_;
    face_->show_card(std::move(info));

    const CardInfo& shown = face_->info();
    // A text given with the entry describes one state of the card, so it gives way once a level is
    // chosen. The generated text takes its numbers from the face, which keeps the two in
    // agreement.
    const bool as_given = level_ == 0 && !entry().detail.empty();
    text_->text(as_given ? entry().detail
                         : detail_text(*shown.card, {.cost = shown.cost,
                                                     .atk = shown.atk,
                                                     .hp = shown.hp,
                                                     .marks = shown.marks,
                                                     .unlock_level = level_,
                                                     .text_size = TEXT_SIZE,
                                                     .explains = true}));
    scroll_->to_top();
    show_levels();
}

void CardDetailPopup::show_levels()
{
    levels_->free_children();
    levels_->visible(level_ > 0);
    if (level_ == 0)
        return;
    const auto add_button = [this](int level, std::string caption) {
        const bool chosen = level == level_;
        Button& button = levels_->add<Button>(
            std::move(caption),
            RaisedButtonStyle::look(chosen ? RaisedButtonStyle::CHOSEN : RaisedButtonStyle::QUIET,
                                    chosen ? WHITE : SECOND_TEXT, 16, 12));
        button.min_size({100, 40}).name("Level" + std::to_string(level));
        button.pressed.connect(this, [this, level] { select_level(level); });
    };
    // The base card is not among the upgrades and gets its button by hand. Upgrades at levels 3
    // and 5 thus make three buttons: 1, 3 and 5.
    add_button(1, "LV1");
    for (const auto& upgrade : entry().info.card->upgrades)
        add_button(upgrade->unlock_level,
                   base::format_named(tr("解放LV{level}"), {{"level", upgrade->unlock_level}}));
}

void CardDetailPopup::select_level(int level)
{
    if (level_ == 0 || level == level_)
        return;
    level_ = level;
    show_text();
}

void CardDetailPopup::show_actions()
{
    actions_->free_children();
    actions_->visible(!entry().actions.empty());
    for (const CardAction& action : entry().actions) {
        Button& button =
            actions_->add<Button>(action.label, RaisedButtonStyle::look(action.fill, TEXT, 20, 14));
        button.min_size({130, 48}).tooltip(action.tooltip);
        // Captures a copy of the action, so that the button does not depend on `entries_`, which
        // `run` may replace. Closing comes before `run`; otherwise it would also close what `run`
        // has just opened here.
        button.pressed.connect(this, [this, action] {
            if (!action.keep_open)
                close();
            if (action.run)
                action.run();
        });
    }
}

void CardDetailPopup::pop_in()
{
    card_panel_->scale(.6f);
    opacity(0);
    tween(*card_panel_).scale(1, .16, BACK_OUT);
    tween(*this).opacity(1, .1);
}

// ---- What the player does

void CardDetailPopup::follow_link(const std::string& meta)
{
    if (const std::string_view card_id = CardRefs::meta_card_id(meta); !card_id.empty()) {
        open_related(card_id);
        return;
    }
    if (keyword_meta_clicked.has_listeners()) {
        keyword_meta_clicked.emit(meta);
        return;
    }
    explain(meta);
}

void CardDetailPopup::explain(const std::string& meta)
{
    // Created on first use and kept from then on, which is why the other methods test the pointer
    // before they close it.
    if (!keywords_)
        keywords_ = &add<KeywordPopup>();
    keywords_->open_meta(meta, tree().pointer());
}

} // namespace ui
