#include "ui/records/item_detail_popup.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "kit/widgets/margin.h"
#include "kit/widgets/row.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/relic_icon.h"
#include "ui/look/color_code.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using battle::CardKind;
using battle::MarkId;

namespace {

constexpr float ICON_SIDE = 240, TEXT_WIDTH = 340;
constexpr Vec2 BIG_SIZE{300, 420};
constexpr uint32_t CURSE_CODE = 0xc7386b;
constexpr const char* KIND_NAMES[] = {"モンスター", "オブジェクト", "武器", "呪文"};
constexpr CardKind KINDS[] = {CardKind::MONSTER, CardKind::OBJECT, CardKind::WEAPON,
                              CardKind::SPELL};

uint32_t color_of(const battle::MarkDef& mark)
{
    return mark.curse ? CURSE_CODE : battle::rarity_color(mark.rarity);
}

Box framed(const Color& fill, const Color& line, float width, Sides margin)
{
    Box box;
    box.fill = fill;
    box.border = width;
    box.border_color = line;
    box.radius = 8;
    box.margin = margin;
    return box;
}

} // namespace

ItemDetailPopup::ItemDetailPopup()
{
    Row& row = add<Center>().fill().add<Row>(18);
    const TextStyle arrow{.size = 30, .color = {1, .82f, .3f}};
    previous_ = &add_arrow(row, arrow, -1);
    picture_ = &row.add<Panel>(framed(Color{.1f, .11f, .16f}, WHITE, 3, 8));
    picture_->min_size(BIG_SIZE).pointer(Pointer::IGNORE); // a press there closes, too
    Panel& words =
        row.add<Panel>(framed(Color{.13f, .12f, .12f, .96f}, Color{.6f, .55f, .5f}, 2, {16, 14}));
    words.min_size({TEXT_WIDTH, BIG_SIZE.y});
    Column& column = words.add<Column>(6);
    scroll_ = &column.add<ScrollArea>().expand();
    text_ = &scroll_->add<RichText>().style(body_style(18), strong_style(24));
    position_ = &column.add<Label>("", body_style(15, SECOND_TEXT)).align(END);
    next_ = &add_arrow(row, arrow, 1);
    add<Label>("外側をクリック / Esc で戻る", strong_style(16, SECOND_TEXT))
        .align(CENTER)
        .place(BOTTOM_MIDDLE, {0, -20, 0, 0})
        .keep(CENTER, END);
}

void ItemDetailPopup::open(std::vector<Item> items, int at)
{
    items_ = std::move(items);
    show_index(at);
}

void ItemDetailPopup::show_index(int at)
{
    if (at < 0 || at >= entry_count())
        return;
    index_ = at;
    picture_->free_children();
    uint32_t color = 0;
    if (const auto* relic = std::get_if<const battle::RelicDef*>(&items_[size_t(at)])) {
        color = battle::rarity_color((*relic)->rarity);
        picture_->add<RelicIcon>(**relic, ICON_SIDE)
            .pointer(Pointer::IGNORE)
            .shrink(CENTER, CENTER);
        text_->text(relic_text(**relic));
    } else {
        const MarkId mark = std::get<MarkId>(items_[size_t(at)]);
        const battle::AbilityDefs& marks = app().data->marks;
        color = color_of(marks.get_def(mark));
        picture_->add<AbilityIcon>(marks.usual(mark), ICON_SIDE)
            .pointer(Pointer::IGNORE)
            .shrink(CENTER, CENTER);
        text_->text(ability_text(*app().data, mark));
    }
    picture_->edit([&](Box& box) { box.border_color = mix(rgb(color), WHITE, .2f); });
    scroll_->to_top();

    const int count = entry_count();
    position_->visible(count > 1);
    position_->text(format("%d / %d", at + 1, count));
    previous_->enabled(at > 0).visible(count > 1);
    next_->enabled(at < count - 1).visible(count > 1);
    if (is_open())
        return;
    Overlay::open();
    tween(*picture_).scale(1, .16, BACK_OUT).from(Vec2{.6f, .6f});
    tween(*this).opacity(1, .1).from(0);
}

std::string ItemDetailPopup::relic_text(const battle::RelicDef& relic)
{
    return format("[b]%s[/b]\n[color=%s]%s[/color]\n\n%s", relic.relic_name,
                  color_code(battle::rarity_color(relic.rarity)), battle::rarity_name(relic.rarity),
                  relic.text);
}

std::string ItemDetailPopup::ability_text(const battle::BattleData& data, MarkId mark)
{
    const battle::MarkDef& def = data.marks.get_def(mark);
    std::string text = format(
        tr("[b]%s[/b]\n[color=#%s]%s[/color]\n\n%s\n\n[color=#9aa0b0]付けられるカード: %s[/color]"),
        def.name.empty() ? def.id : def.name, color_code(color_of(def)).substr(1),
        def.curse ? tr("呪い") : battle::rarity_name(def.rarity), def.text,
        applies_text(def.applies));
    if (!def.weapon_name.empty())
        text += format(tr("\n[color=#9aa0b0]武器に付いたときの名前: %s[/color]"), def.weapon_name);
    return text;
}

std::string ItemDetailPopup::applies_text(battle::KindMask kinds)
{
    std::vector<std::string> names;
    for (size_t i = 0; i < std::size(KINDS); ++i)
        if (kinds & battle::bit(KINDS[i]))
            names.push_back(tr(KIND_NAMES[i]));
    return join(names, "・");
}

} // namespace ui
