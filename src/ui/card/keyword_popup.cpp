/*
 * Explains the content of a KeywordMeta in a panel, a line for each entry, or shows markup that is
 * handed over ready. open_meta() reads a link and passes the result to open(), which stores it,
 * renders it and shows the panel; open_text() writes to the label directly and leaves the stored
 * content alone. The details button flips a flag, renders the stored content again and places the
 * panel anew, since its height changes. hint() uses the same lines without a popup, as plain text.
 */
#include "ui/card/keyword_popup.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/card_refs.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "kit/widgets/row.h"
#include "ui/app.h"
#include "ui/card/card_detail_text.h"
#include "ui/look/color_code.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using battle::KeywordMap;

namespace {

constexpr float WIDTH = 460, PADDING = 16;
constexpr float GAP_TO_POINT = 16, GAP_TO_EDGE = 8;

std::string line(uint32_t color, const std::string& name, const std::string& text)
{
    // The template brings its own "#", so the first character of color_code() is cut off.
    return base::format(tr("[b][color=#%s]%s[/color][/b]：%s"), color_code(color).substr(1), name,
                        text);
}

// Keywords come first, in the order of the catalogue, then marks and statuses, both as they stand
// in the meta.
std::vector<std::string> explain(const KeywordMeta& meta, bool with_details)
{
    const battle::BattleData& data = *app().data;
    std::vector<std::string> lines;
    for (const KeywordMap::Entry& entry : data.keywords.sorted(meta.keywords)) {
        // Dereferenced without a check. read() lets only known keywords through; content that goes
        // straight to open() has to keep to that too.
        const battle::KeywordDef& def = *data.keywords.get_def(entry.id);
        lines.push_back(line(def.color, data.keywords.display_name(entry.id, entry.value),
                             data.keywords.text(entry.id, entry.value)));
        if (with_details && !def.detail.empty())
            lines.push_back("[font_size=14][color=#a8acba]　" + def.detail +
                            "[/color][/font_size]");
    }
    const battle::CardDef* const card = data.cards.known_card(meta.card_id);
    for (const battle::Mark& mark : meta.marks)
        lines.push_back(line(data.marks.get_def(mark.id).curse ? KeywordLinks::CURSE_COLOR
                                                               : KeywordLinks::MARK_COLOR,
                             data.marks.display_name(mark, card), data.marks.text(mark)));
    for (const StatusLevel& level : meta.statuses) {
        const battle::StatusDef& def = data.keywords.status_def(level.status);
        lines.push_back(
            line(def.color, data.keywords.status_label(level.status, level.value), def.text));
    }
    return lines;
}

} // namespace

std::string KeywordPopup::hint(const std::string& link)
{
    // The card is tried first. A link that names no known card is read as keywords, and one that
    // is neither gives an empty hint.
    if (const battle::CardDef* const card =
            app().data->cards.known_card(battle::CardRefs::meta_card_id(link)))
        return plain_text(detail_text(*card));
    const std::optional<KeywordMeta> meta = KeywordMeta::read(link);
    return meta ? plain_text(base::join(explain(*meta, false), "\n")) : "";
}

KeywordPopup::KeywordPopup() : Fluent(0.f), panel_(add<Panel>(EmberUi::bubble({PADDING, 12})))
{
    stays();
    panel_.pointer(Pointer::PASS).name("panel");

    Column& column = panel_.add<Column>(6);
    TextStyle bold = body_style(16);
    bold.weight = 800;
    text_ = &column.add<RichText>().style(body_style(15), bold).wrap(Wrap::PHRASES);
    // The panel has PADDING on both sides, which leaves 460 - 2 * 16 = 428 for the text.
    text_->min_width(WIDTH - 2 * PADDING);
    detail_button_ = &column.add<Button>("詳しく");
    detail_button_->shrink_x(END).name("details");
    detail_button_->pressed.connect(this, [this] {
        with_details_ = !with_details_;
        render();
        place_panel();
    });
}

bool KeywordPopup::open_meta(std::string_view meta, std::optional<Vec2> at)
{
    std::optional<KeywordMeta> content = KeywordMeta::read(meta);
    if (content)
        open(std::move(*content), at);
    // Moving the content out doesn't empty the optional, so this still tells whether the link
    // could be read.
    return content.has_value();
}

void KeywordPopup::open(KeywordMeta content, std::optional<Vec2> at)
{
    content_ = std::move(content);
    // The popup is used again and again; without this it would open with the details of the last
    // time.
    with_details_ = false;
    render();
    show_at(at);
}

void KeywordPopup::open_text(std::string markup, std::optional<Vec2> at)
{
    text_->text(std::move(markup));
    // A press on the button would render content_ over this text. The next open() shows it again
    // where it is needed.
    detail_button_->hide();
    show_at(at);
}

std::string KeywordPopup::current_text() const
{
    return plain_text(text_->text());
}

void KeywordPopup::render()
{
    const std::vector<std::string> lines = explain(content_, with_details_);
    const auto has_details = [](const KeywordMap::Entry& entry) {
        return !app().data->keywords.get_def(entry.id)->detail.empty();
    };
    text_->text(base::join(lines, "\n"));
    // Only keywords have details, so marks and statuses don't count here.
    detail_button_
        ->visible(std::any_of(content_.keywords.begin(), content_.keywords.end(), has_details))
        .text(with_details_ ? "閉じる(簡単に)" : "詳しく");
}

void KeywordPopup::show_at(std::optional<Vec2> at)
{
    // Kept because on_resized() and the details button place the panel again, at the same point.
    at_ = at;
    Overlay::open();
    place_panel();
}

void KeywordPopup::place_panel()
{
    layout_now(); // the text's height follows from its width

    const Vec2 room = size(), needed = {WIDTH, panel_.needed_size().y};
    Vec2 place = (room - needed) / 2;
    if (at_) {
        const Vec2 point = from_canvas(*at_);
        // Centred over the point, with the lower edge GAP_TO_POINT above it. Near the top of the
        // screen the limits below push the panel down, and it may cover the point.
        place = {point.x - needed.x / 2, point.y - needed.y - GAP_TO_POINT};
    }
    // In a room 1280 wide, a point at x = 1200 gives 970, which is cut to 1280 - 460 - 8 = 812; a
    // point at 100 gives -130, which becomes 8. The lower limit is applied last, so a panel too
    // large for the room keeps its left and top edges in view.
    place.x = std::max(GAP_TO_EDGE, std::min(place.x, room.x - needed.x - GAP_TO_EDGE));
    place.y = std::max(GAP_TO_EDGE, std::min(place.y, room.y - needed.y - GAP_TO_EDGE));
    panel_.place({std::round(place.x), std::round(place.y), WIDTH, 0});
}

} // namespace ui
