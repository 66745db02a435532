/*
 * Builds a single card of an opened pack and turns it from back to face by swapping two stacked
 * children. The constructor reads the entry's marks once, through the face, and stores the raised
 * rarity and the number of rarity steps; light, halo, badges and text then draw on these. The
 * first turn_up also starts the lasting effects, so a later call changes nothing but which side
 * shows. The text is put together as markup on request and keeps no state.
 */
#include "ui/reward/pack_card.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/card/card_back.h"
#include "ui/card/card_detail_text.h"
#include "ui/card/card_text.h"
#include "ui/look/color_code.h"
#include "ui/look/text_styles.h"
#include "ui/reward/pack_fx.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Color RARITY_UP_LIGHT{1, .85f, .35f}, MARK_LIGHT{1, .62f, .25f};
constexpr float BADGE_HEIGHT = 30, BADGE_LINE = 25;

std::string colored(const Color& color, const std::string& text)
{
    return "[color=" + color_code(color) + "]" + text + "[/color]";
}

} // namespace

// The initialisers run in the order in which the header declares the members, so front_ is there
// before the face is added to it. The face scales with the width: 240 gives 1.4 * 240 / 280 = 1.2.
PackCard::PackCard(const battle::BattleData& data, const run::DeckEntry& entry, Vec2 size)
    : data_(data), halo_(add<Panel>()), back_(add<Control>()), front_(add<Control>()),
      face_(front_.add<CardFace>(card_info(*data.cards.get_card(entry.card_id), entry.abilities),
                                 1.4f * size.x / 280)),
      frame_(add<Panel>(Box{.border = 4, .border_color = BRIGHT_GOLD, .radius = 14}))
{
    // info() goes through face_, and light() reads rarity_, so both have to be settled before the
    // first shine below.
    const battle::MarkList& marks = info().marks;
    rarity_ = data.marks.rarity_with(card().rarity, marks);
    steps_up_ = data.marks.total(marks, battle::MarkStat::RARITY_UP);
    this->size(size);
    shine(light(), battle::is_special(rarity_));
    halo_.fill().hide();
    back_.fill();
    back_.add<CardBack>().fill();
    front_.fill().hide();
    face_.fill();
    frame_.fill(-6).hide();
}

Color PackCard::light() const
{
    return rarity_tint(rarity_);
}

void PackCard::chosen(bool on)
{
    frame_.visible(on);
    // Taking the choice back returns to the light of the rarity; a card that is not special loses
    // its glow again.
    shine(on ? GOLD : light(), on || battle::is_special(rarity_));
}

void PackCard::shine(const Color& color, bool on)
{
    // An empty box wipes the glow but leaves the halo's visibility alone. Until turn_up shows the
    // halo, a glow set here stays unseen.
    halo_.box(on ? Box{.radius = 12, .glow = {color.with_alpha(.8f), {}, 30, 2}} : Box());
}

void PackCard::turn_up()
{
    back_.hide();
    front_.show();
    // The flag is set and its old value tested in one go. PackOpenView turns cards up once in the
    // reveal and again at the end; without this the second call would stack another set of
    // sparkles, badges and loops.
    if (std::exchange(sparkles_, true))
        return;
    halo_.show();
    tween(halo_).opacity(.55f, 1.1, SINE_IN_OUT).then().opacity(1, 1.1, SINE_IN_OUT).loop();
    const battle::MarkList marks = data_.marks.visible(info().marks);
    // Either reason is enough to go on: rarity steps, or marks that are shown to the player.
    if (steps_up_ == 0 && marks.empty())
        return;
    PackFx::sparkle(*this, area().grown(size().x * .025f),
                    steps_up_ > 0 ? RARITY_UP_LIGHT : MARK_LIGHT);
    // Curses do not count here. A card whose visible marks are all curses still glitters, but gets
    // no badge for a plus.
    const bool has_plus = std::any_of(marks.begin(), marks.end(), [&](const battle::Mark& mark) {
        return !data_.marks.get_def(mark.id).curse;
    });
    // At the lower edge: the upper one grows into the words above.
    float y = size().y - BADGE_HEIGHT / 2 + 2;
    // On a card 336 high the first badge starts at 336 - 15 + 2 = 323. If both are due, the second
    // moves up by 25 to 298; alone, it takes the lower place itself.
    if (steps_up_ > 0) {
        add_badge(tr("★レア度UP!★"), y, {1, .92f, .45f});
        y -= BADGE_LINE;
    }
    if (has_plus)
        add_badge(tr("◆能力プラス!◆"), y, {1, .72f, .38f});
}

void PackCard::gleam()
{
    // The band is drawn in a clipped child of the front, so the parts that stick out at the sides
    // are cut off.
    Control& window = front_.add<Control>();
    window.fill(3).clip();
    const Vec2 room = size();
    const float width = room.x * .34f, slant = room.y * .4f;
    FxLayer(window, 1).draw({}, .45, [=](Painter& painter, float progress) {
        // The band starts and ends wholly outside. On a card of 240 by 336 it is 81.6 wide and
        // leans by 134.4, so x runs from -216, where its upper right corner is just at 0, to
        // 321.6.
        const float x = (room.x + slant + 2 * width) * progress - width - slant;
        const auto band = [&](float from, float to, const Color& left, const Color& right) {
            const Vec2 corners[] = {
                {x + from + slant, 0}, {x + to + slant, 0}, {x + to, room.y}, {x + from, room.y}};
            const Color colors[] = {left, right, right, left};
            painter.polygon(corners, colors);
        };
        const Color bright = WHITE.with_alpha(.42f);
        // Two halves meet at their bright edge, which gives a soft band without a hard border.
        band(0, width / 2, CLEAR, bright);
        band(width / 2, width, bright, CLEAR);
    });
    // This must come later than the .45 seconds of the drawing, which happens inside the window.
    window.after(.6, [&window] { window.free(); });
}

void PackCard::add_badge(const std::string& text, float y, const Color& color)
{
    // Nine percent of the width in whole steps: 240 gives 21.6 and so 21. Small cards stop at 14,
    // large ones at 24.
    TextStyle style = strong_style(std::clamp(std::floor(size().x * .09f), 14.f, 24.f), color);
    style.outline = 7;
    style.outline_color = {.35f, .1f, 0};
    Label& badge = add<Label>(text, style);
    badge.align(CENTER).place({0, y, size().x, BADGE_HEIGHT});
    tween(badge).scale(1.08f, .45, SINE_IN_OUT).then().scale(1, .45, SINE_IN_OUT).loop();
}

// ---- What stands below it

std::string PackCard::marks_text() const
{
    const battle::AbilityDefs& defs = data_.marks;
    std::string text;
    // Rarity steps get a line of their own from hidden_text, apart from the visible marks below.
    // Each line here brings its own line break in front, since text() appends the result to a
    // heading.
    if (steps_up_ > 0)
        text += "\n" + colored(rgb(0xffd75e),
                               format(tr("★レア度UP!(%s)"), defs.hidden_text(info().marks)));
    for (const battle::Mark& mark : defs.visible(info().marks)) {
        const bool curse = defs.get_def(mark.id).curse;
        text += "\n" + colored(curse ? CURSE : MARK_LIGHT,
                               "◆" + defs.display_name(mark, &card()) + ": " +
                                   KeywordLinks::link_text(defs.text_source(mark)));
    }
    if (defs.is_one_shot(info().marks))
        text += "\n" + one_shot_text();
    return text;
}

std::string PackCard::text() const
{
    // The local name already hides the method inside its own initialiser, hence this->. From here
    // on the print is read from what risen returns, while the marks still come from info().
    const battle::CardDef& card = CardText::risen(this->card());
    // Marks lower the cost, but not below zero: a cost of 2 with a total of 3 shows 0.
    const int cost =
        std::max(0, card.cost - data_.marks.total(info().marks, battle::MarkStat::COST));
    std::string text =
        colored(SECOND_TEXT, format(tr("[lb]%s / %s] コスト%d"), battle::rarity_name(rarity_),
                                    type_name(card.type), cost));
    if (!card.tags.empty())
        text += "\n" + colored(SECOND_TEXT, tr("タグ: ") + data_.tags.line(card.tags));
    if (!card.keywords.empty())
        text += "\n" + tr("キーワード: ") + KeywordLinks::linked_line(card.keywords);
    text += marks_text();
    if (!card.text.empty())
        text += "\n" + linked_effect(card.text_source, card.text, {}, card.id);
    if (!card.evolve_text.empty())
        text += "\n" + CardText::label(tr("進化")) + "\n" +
                linked_effect(card.evolve_text_source, card.evolve_text, {}, card.id);
    if (!card.sp_evolve_text.empty())
        text += "\n" + CardText::label(tr("超進化")) + "\n" +
                linked_effect(card.sp_evolve_text_source, card.sp_evolve_text, {}, card.id);
    return text;
}

} // namespace ui
