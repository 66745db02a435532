/*
 * Shows one relic or mark of a list as a large picture with its text beside it. The constructor
 * builds all widgets once and empty; opening stores the list, and showing an index then refills
 * the same widgets, both for the first item and when leafing. The color found for the item runs
 * through everything: rays, picture, panel border and rarity pill. The two text helpers put a
 * mark's description together.
 */
#include "ui/records/item_detail_popup.h"

#include "base/format.h"
#include "base/text.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/app.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/fading_line.h"
#include "ui/look/framed_picture.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;
using battle::CardKind;
using battle::MarkId;
using battle::Rarity;

namespace {

// Rays, picture, text panel and both arrows all take their height from this point, so they move
// together when it changes.
constexpr Vec2 TREASURE_CENTER{400, 352};
constexpr float ARROW_SIDE = 56;
constexpr const char* KIND_NAMES[] = {"モンスター", "オブジェクト", "武器", "呪文"};
// Runs parallel to KIND_NAMES: the same index must mean the same kind in both, as applies_text()
// pairs them by place. A new kind needs an entry in each.
constexpr CardKind KINDS[] = {CardKind::MONSTER, CardKind::OBJECT, CardKind::WEAPON,
                              CardKind::SPELL};

Texture large_picture(const std::string& name)
{
    return Texture::load("assets/large/" + name + ".png");
}

ButtonLook round_look()
{
    Box box;
    box.fill = {rgb(0x3a3680), rgb(0x1c194a)};
    box.border = 2;
    box.border_color = GOLD;
    // Half the side of 56 gives a radius of 28, which makes the square button a circle.
    box.radius = ARROW_SIDE / 2;
    box.shadow = {SHADOW, {0, 5}, 8};
    return ButtonLook::quiet(box, strong_style(24, BRIGHT_GOLD));
}

} // namespace

// The rays are a reference member, so they have to be created here in the initializer, on a sheet
// of their own that is added before the one with the contents.
ItemDetailPopup::ItemDetailPopup() : rays_(add<Sheet>().add<NightRays>(TREASURE_CENTER))
{
    Sheet& sheet = add<Sheet>();
    words_ = &sheet.add<Panel>(raised_cloth(0));
    words_->edit([](Box& box) {
              // The picture is centered at x 400 and the panel starts at 420, so the two overlap.
              // The left margin of 172 moves the text to x 592, clear of the picture.
              box.margin = {172, 24, 32, 16};
          })
        .place({420, TREASURE_CENTER.y, 640, 0})
        .keep(BEGIN, CENTER)
        .min_height(260);
    Column& column = words_->add<Column>(8);
    name_ = &column.add<Label>("", title_style(38)).shrink_to(22);
    rarity_ = &column.add<Panel>(Box{}).shrink_x(BEGIN);
    rarity_name_ = &rarity_->add<Label>("", body_style(16, INK));
    rarity_name_->restyle([](TextStyle& style) { style.weight = 800; });
    column.add<Margin>(Sides{0, 8}).add<FadingLine>();
    text_ = &column.add<RichText>().style(body_style(20)).wrap(Wrap::PHRASES).expand_y();
    position_ = &column.add<Label>("", body_style(16, SECOND_TEXT)).align(END);

    treasure_ = &sheet.add<FramedPicture>();
    treasure_->place(Rect::around(TREASURE_CENTER, {FramedPicture::SIDE, FramedPicture::SIDE}));
    // Half the side is taken off the height, 352 - 28 = 324, so that the middle of each arrow is
    // level with the picture.
    const auto add_round = [&](float x, int step) {
        Button& arrow = add_arrow(sheet, {}, step).look(round_look());
        arrow.min_size({}).place({x, TREASURE_CENTER.y - ARROW_SIDE / 2, ARROW_SIDE, ARROW_SIDE});
        return &arrow;
    };
    previous_ = add_round(154, -1);
    next_ = add_round(1074, 1);
    add<Label>("外側をクリック / Esc で戻る", strong_style(16, SECOND_TEXT))
        .align(CENTER)
        .place(BOTTOM_MIDDLE, {0, -20, 0, 0})
        .keep(CENTER, END);
}

void ItemDetailPopup::open(std::vector<Item> items, int at)
{
    items_ = std::move(items);
    // The index is checked against the new list, so an empty list or a start outside it returns
    // before the popup is opened.
    show_index(at);
}

void ItemDetailPopup::show_index(int at)
{
    if (at < 0 || at >= entry_count())
        return;
    index_ = at;
    Color light;
    // The list holds relics as plain pointers, which are not owned here and must stay valid as
    // long as the list is kept. Marks are held by id and looked up when shown.
    if (const auto* item = std::get_if<const battle::RelicDef*>(&items_[size_t(at)])) {
        const battle::RelicDef& relic = **item;
        light = rarity_tint(relic.rarity);
        treasure_->set(large_picture("relics/" + relic.id), relic.rarity, light);
        name_->text(relic.relic_name);
        rarity_name_->text(battle::rarity_name(relic.rarity));
        text_->text(relic.text);
    } else {
        const battle::MarkDef& mark =
            app().data->marks.get_def(std::get<MarkId>(items_[size_t(at)]));
        // A curse overrides the mark's rarity throughout: its own light, a bronze frame, a tinted
        // picture and the word for curse as its label.
        light = mark.curse ? CURSE : rarity_tint(mark.rarity);
        treasure_->set(large_picture("abilities/" + mark.id),
                       mark.curse ? Rarity::BRONZE : mark.rarity, light,
                       mark.curse ? mix(light, WHITE, .35f) : WHITE);
        name_->text(mark.name.empty() ? mark.id : mark.name);
        rarity_name_->text(mark.curse ? tr("呪い") : battle::rarity_name(mark.rarity));
        text_->text(ability_text(mark));
    }
    const Color line = mix(light, WHITE, .2f);
    words_->edit([&](Box& box) { box.border_color = line; });
    rarity_->box(pill(light));

    // With a single item the arrows and the position disappear. The first of three shows "1 / 3"
    // with only the next arrow enabled.
    const int count = entry_count();
    position_->visible(count > 1);
    position_->text(format("%d / %d", at + 1, count));
    previous_->enabled(at > 0).visible(count > 1);
    next_->enabled(at < count - 1).visible(count > 1);
    // Leafing in an open popup ends here, so the picture's growth and the fade-in play only on
    // opening.
    if (is_open()) {
        rays_.light(light, .4f, .2);
        return;
    }
    // Named with its class because the open() of this class, which takes a list, hides the
    // inherited one.
    Overlay::open();
    rays_.light(light, .4f, 0);
    tween(*treasure_).scale(1, .16, BACK_OUT).from(Vec2{.6f, .6f});
    tween(*this).opacity(1, .1).from(0);
}

std::string ItemDetailPopup::ability_text(const battle::MarkDef& mark)
{
    std::string text = format(tr("%s\n\n[color=#9aa0b0]付けられるカード: %s[/color]"), mark.text,
                              applies_text(mark.applies));
    // Most of the text is fixed, but this line appears only for marks that give a weapon another
    // name.
    if (!mark.weapon_name.empty())
        text += format(tr("\n[color=#9aa0b0]武器に付いたときの名前: %s[/color]"), mark.weapon_name);
    return text;
}

std::string ItemDetailPopup::applies_text(battle::KindMask kinds)
{
    std::vector<std::string> names;
    // Names follow the order of KINDS, whatever order the mask was put together in: objects and
    // spells give "オブジェクト・呪文".
    for (size_t i = 0; i < std::size(KINDS); ++i)
        if (kinds & battle::bit(KINDS[i]))
            names.push_back(tr(KIND_NAMES[i]));
    return join(names, tr("・"));
}

} // namespace ui
