/*
 * Shows piles of cards as small tiles under captions and opens a large view of the one that is
 * clicked. Both ways of opening run in the same order: begin() empties the list and picks the tile
 * size, add_section() adds a pile, and open() shows the result. Each tile remembers the position
 * of its card in cards_, which runs on across the sections. show_detail() can therefore hand the
 * large view all the cards together with the place to start from.
 */
#include "ui/card/pile_popup.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/widgets/flow.h"
#include "kit/widgets/panel.h"
#include "kit/widgets/rich_text.h"
#include "ui/app.h"
#include "ui/card/card_cloth.h"
#include "ui/card/zoom_button.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <tuple>

namespace ui {

using namespace kit;
using battle::CardDef;
using battle::CardType;

namespace {

constexpr Vec2 TILE_SIZE{96, 134};
constexpr size_t FEW = 12; // are shown larger
constexpr float FEW_SCALE = 1.4f;
constexpr float TILE_TEXT_SCALE = .85f, TILE_HOVER_SCALE = 1.08f;
constexpr double TILE_HOVER_SEC = .08;
constexpr Color COUNTS = rgb(0x9ed9ff);
// Serves the sorting as well as the summary. A type that is missing here would be sorted to the
// end and left out of the counts.
constexpr CardType TYPE_ORDER[] = {CardType::MONSTER, CardType::SPELL, CardType::OBJECT};
constexpr const char* COUNTED = "%s %d枚";
constexpr const char* WIDE_BLANK = "　";

} // namespace

/// A small card. It grows under the pointer.
class PilePopup::Tile : public Fluent<Tile, ZoomButton> {
public:
    Tile(const CardInfo& info, float scale)
        : card_(add<Panel>(card_tile_box(rarity_tint(info.card->rarity))))
    {
        min_size(TILE_SIZE * scale);
        // The panel covers the whole button, so it has to let the pointer through for hovering and
        // clicks to reach the tile.
        card_.fill().pointer(Pointer::IGNORE);
        card_.add<CardFace>(info, TILE_TEXT_SCALE * scale);
    }

protected:
    void on_hover(bool hovered) override
    {
        depth(hovered ? 1 : 0);
        // The panel inside is scaled, not the tile, whose minimum size in the flow stays as it is.
        tween(card_).scale(hovered ? TILE_HOVER_SCALE : 1, TILE_HOVER_SEC);
    }

private:
    Panel& card_;
};

// Members are initialised in the order of their declaration, so scroll_ has to be declared before
// list_, which is added to it.
PilePopup::PilePopup()
    : Fluent("", .78f), scroll_(content().add<ScrollArea>().expand()),
      list_(scroll_.add<Column>(6)), detail_(add<CardDetailPopup>())
{
    stays();
    panel().fill({80, 30});
    content()
        .add<Label>("カードをクリックで拡大", body_style(14, SECOND_TEXT))
        .align(CENTER)
        .to_back();
    add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 40})
        .pressed.connect(this, &PilePopup::close);
    // Whoever listens to the popup's own signal takes over the explanation; otherwise the large
    // view gives it.
    detail_.keyword_meta_clicked.connect(this, [this](const std::string& meta) {
        keyword_meta_clicked.has_listeners() ? keyword_meta_clicked.emit(meta)
                                             : detail_.explain(meta);
    });
}

// ---- Opening and closing

void PilePopup::open_grave(std::vector<PileCard> buried, std::vector<PileCard> exiled)
{
    // Both piles count together, so their tiles have one size: 8 buried and 5 exiled cards make
    // 13, more than FEW, and are shown small.
    begin("墓場と消滅のカード", buried.size() + exiled.size());
    add_section("墓場", "使い終わったカード・捨てたカード。効果で手札に戻せることがある",
                std::move(buried));
    add_section("消滅", "この戦闘中はもう使えない", std::move(exiled));
    open();
}

void PilePopup::open_deck(std::vector<PileCard> deck)
{
    begin("デッキ", deck.size());
    // The note below tells the player that this is not the order of drawing, so the sort must not
    // be left out.
    sort_for_display(deck);
    add_section("デッキ", "引く順番ではなく、種類・コスト順に並べています", std::move(deck));
    open();
}

void PilePopup::begin(const char* title, size_t count)
{
    // Has to be set before add_section(), which makes the tiles with it.
    tile_scale_ = count <= FEW ? FEW_SCALE : 1;
    detail_.close();
    this->title(tr(title));
    // The old tiles and cards_ have to go together, since the new tiles count from 0 again.
    list_.free_children();
    cards_.clear();
    scroll_.to_top();
}

void PilePopup::close()
{
    detail_.close();
    Popup::close();
}

void PilePopup::show_detail(int index)
{
    if (index < 0 || index >= card_count())
        return;
    // These are copies; cards_ stays whole for the next click.
    std::vector<CardEntry> entries;
    for (const PileCard& card : cards_)
        entries.push_back({.info = card.info, .detail = card.detail});
    detail_.open(std::move(entries), index);
}

// ---- The lists

void PilePopup::add_section(const char* caption, const char* note, std::vector<PileCard> pile)
{
    TextStyle bold = strong_style(20);
    bold.outline = 0;
    list_
        .add<RichText>(format(tr("[b]%s %d枚[/b]  [color=#9aa0b0]%s[/color]"), tr(caption),
                              pile.size(), tr(note)))
        .style(body_style(15), bold);
    // An empty pile keeps its caption with a count of 0 and gets a line that says "none", but no
    // summary or tiles.
    if (pile.empty()) {
        list_.add<Label>("  (なし)", body_style(15, FAINT_TEXT));
        return;
    }
    // Has to come before the loop, which moves the cards out of the pile.
    list_.add<Label>(summary(pile), body_style(16, COUNTS)).wrap(Wrap::PHRASES);
    Flow& tiles = list_.add<Flow>(Vec2{10, 10});
    for (PileCard& card : pile) {
        // The position that the card is about to get in cards_. After 3 buried cards the first
        // exiled one has index 3. The tile takes its info first, and only then is the card moved.
        const int index = card_count();
        tiles.add<Tile>(card.info, tile_scale_).opened.connect(this, [this, index] {
            show_detail(index);
        });
        cards_.push_back(std::move(card));
    }
    list_.add<Control>().min_height(6);
}

void PilePopup::sort_for_display(std::vector<PileCard>& pile)
{
    const auto order = [](const PileCard& card) {
        const CardDef& def = *card.info.card;
        // find() gives a pointer into TYPE_ORDER, and such pointers compare by position: monsters
        // come before spells, and spells before objects.
        const auto type = std::find(std::begin(TYPE_ORDER), std::end(TYPE_ORDER), def.type);
        // The id separates different cards of the same name and cost. The views point into the
        // card's definition, so nothing is copied for a comparison.
        return std::make_tuple(type, def.cost, std::string_view(def.card_name),
                               std::string_view(def.id));
    };
    std::stable_sort(pile.begin(), pile.end(),
                     [&](const PileCard& a, const PileCard& b) { return order(a) < order(b); });
}

std::string PilePopup::summary(const std::vector<PileCard>& pile)
{
    std::vector<std::string> types, tags;
    // A type with a count of 0 is passed over.
    for (const CardType type : TYPE_ORDER)
        if (const auto count =
                std::count_if(pile.begin(), pile.end(), [type](const PileCard& card) {
                    return card.info.card->type == type;
                }))
            types.push_back(format(tr(COUNTED), type_name(type), count));
    std::vector<std::pair<battle::TagId, int>> counts; // in the order in which they first appear
    // A card counts once for each of its tags, so the tag counts may add up to more than the pile
    // holds: three cards with one tag, one of which has a second, give 3 and 1.
    for (const PileCard& card : pile)
        for (const battle::TagId tag : card.info.card->tags) {
            const auto known = std::find_if(counts.begin(), counts.end(), [tag](const auto& count) {
                return count.first == tag;
            });
            if (known == counts.end())
                counts.emplace_back(tag, 1);
            else
                ++known->second;
        }
    for (const auto& [tag, count] : counts)
        tags.push_back(format(tr(COUNTED), app().data->tags.display_name(tag), count));
    std::string line = tr("種類: ") + base::join(types, WIDE_BLANK);
    // Without tags the separator and the tag heading are left out too.
    if (!tags.empty())
        line += format("%s｜%s%s%s", WIDE_BLANK, WIDE_BLANK, tr("タグ: "),
                       base::join(tags, WIDE_BLANK));
    return line;
}

} // namespace ui
