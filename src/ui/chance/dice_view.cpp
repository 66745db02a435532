/*
 * Plays one throw from start to end: play builds the page, waits for a press unless the roll goes
 * by itself, lets the die roll, marks the result and waits again. lay_out sets the pointers that
 * the later steps use, so it has to come first. Presses also pass through on_early_input, which
 * takes them during the roll and the final hold and otherwise leaves them alone, so that the
 * button can get them.
 */
#include "ui/chance/dice_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/chance/dice_die.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/night_ground.h"
#include "ui/look/palette.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 TILE_SIZE{186, 196};
constexpr float GAP = 14, TILES_TOP = 122, DIE_SIDE = 76;
constexpr Vec2 LABEL_ROOM{TILE_SIZE.x - 20, 64};
constexpr Rect TRAY{390, 336, 500, 236};
constexpr int FACES = 6;

struct Look {
    const char* tag;
    Color color;
};

Look look_of(DiceView::Kind kind)
{
    switch (kind) {
    case DiceView::Kind::JACKPOT:
        return {"大当たり", BRIGHT_GOLD};
    case DiceView::Kind::GOOD:
        return {"いいこと", LIFE};
    case DiceView::Kind::BAD:
        break;
    }
    // BAD leaves the switch and ends here, so the function returns a look whatever the value.
    return {"わるいこと", CURSE};
}

/// As large as the tile has room for: a sum of money reads from afar, a sentence takes more lines.
TextStyle label_style(const std::string& text)
{
    TextStyle style = strong_style(28);
    // 28 is kept if the text fits on one line of 166; otherwise it is wrapped at phrases and sized
    // for a room of 166 by 64, starting from 18.
    if (text_width(text, style) <= LABEL_ROOM.x)
        return style;
    style.size = 18;
    style.size =
        fitting_size(text, style, {.width = LABEL_ROOM.x, .wrap = Wrap::PHRASES}, LABEL_ROOM.y, 12);
    return style;
}

/// Felt in a wooden rim, seen from above at a slant.
class Tray : public Fluent<Tray> {
protected:
    void draw(Painter& painter) override
    {
        const Vec2 middle = size() / 2;
        const auto oval = [&](float inset, const Color& color) {
            std::array<Vec2, 72> edge;
            for (size_t i = 0; i < edge.size(); ++i) {
                const float angle = 2 * PI * float(i) / float(edge.size());
                edge[i] = middle + Vec2{std::cos(angle) * (middle.x - inset),
                                        std::sin(angle) * (middle.y - inset)};
            }
            painter.polygon(edge, color);
        };
        // A round glow squashed to the proportions of the tray, 236 / 500 = .472 for TRAY.
        const auto light = [&](Vec2 at, float radius, const Color& color) {
            painter.save();
            painter.move(middle + at);
            painter.scale({1, size().y / size().x});
            painter.glow({}, radius, color, color.with_alpha(0));
            painter.restore();
        };
        light({0, 22}, 1.25f * middle.x, SHADOW.with_alpha(1));
        oval(0, GOLD);
        oval(3, rgb(0x8a5228));
        oval(13, rgb(0x14413b));
        light({-10, -8}, middle.x - 34, rgb(0x2f7a68));
    }
};

} // namespace

void DiceView::lay_out()
{
    pointer(Pointer::TAKE);
    hear_early_input(true);
    add_ground();
    Sheet& page = add<Sheet>();

    const std::string title = roll_.title.empty() ? tr("運命のサイコロ") : roll_.title;
    const std::string subtitle =
        roll_.subtitle.empty() ? tr("出た目の運命を受け取ります。目の内容は、振る前に確認できます")
                               : roll_.subtitle;
    page.add<Label>()
        .as_typed(title)
        .style(title_style(42))
        .align(CENTER)
        .shrink_to(24)
        .place({40, 16, 1200, 60});
    page.add<Label>()
        .as_typed(subtitle)
        .style(strong_style(19))
        .align(CENTER)
        .shrink_to(14)
        .place({40, 80, 1200, 28});

    for (int face = 1; has_table() && face <= FACES; ++face) {
        Panel& tile = add_tile(page, face);
        // FACES / 2 is a whole 3, so columns run from -3 to 2. The tiles start at 640 + 7 - 600 =
        // 47 and end at 1047 + 186 = 1233, which leaves 47 on both sides of a page 1280 wide.
        const float column = float(face) - 1 - FACES / 2;
        tile.place(
            {640 + GAP / 2 + column * (TILE_SIZE.x + GAP), TILES_TOP, TILE_SIZE.x, TILE_SIZE.y});
        tiles_.push_back(&tile);
    }
    page.add<Tray>().place(TRAY);
    result_ = &page.add<Label>();
    result_->align(CENTER).wrap().place({140, 582, 1000, 50});
    constexpr Vec2 REST{640, 448};
    die_ = &page.add<DiceDie>().land_at(REST);
    // The die draws over the whole page, so it is scaled about its resting point, (.5, .62) of the
    // page; about another pivot, the scale would move the landing off REST.
    die_->fill().pivot({REST.x / 1280, REST.y / 720}).scale(1.2f).hide();
    button_ = &page.add<Button>("サイコロを振る",
                                RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 25));
    button_->visible(!roll_.by_itself).place({490, 642, 300, 58}).name("roll");
}

/// The place stays in view around the die.
void DiceView::add_ground()
{
    if (!roll_.place) {
        add<NightGround>(rgb(0xe0605a));
        return;
    }
    add<Picture>(roll_.place, Stretch::COVER).fill();
    const Color dark = NIGHT_SKY.with_alpha(.82f), clear = NIGHT_SKY.with_alpha(.2f);
    // Both gradients meet the middle band in the same colour, so no seam shows; .45 + .2 + .35
    // covers the full height.
    add<ColorRect>(Fill{dark, clear}).span({0, 0, 1, .45f});
    add<ColorRect>(clear).span({0, .45f, 1, .2f});
    add<ColorRect>(Fill{clear, dark}).span({0, .65f, 1, .35f});
}

Panel& DiceView::add_tile(Control& page, int face)
{
    // The index is valid because lay_out adds tiles just when there are exactly six outcomes.
    const Outcome& outcome = roll_.outcomes[size_t(face - 1)];
    const Look look = look_of(outcome.kind);
    const bool jackpot = outcome.kind == Kind::JACKPOT;
    Box box = cloth_panel(0);
    box.border = jackpot ? 3 : 1;
    box.border_color = jackpot ? GOLD : QUIET_LINE;
    Panel& tile = page.add<Panel>(std::move(box)).pointer(Pointer::IGNORE);
    Control& content = tile.add<Control>();
    content.add<DieFace>(face).place({(TILE_SIZE.x - DIE_SIDE) / 2, 14, DIE_SIDE, DIE_SIDE});
    content.add<Label>(look.tag)
        .style(strong_style(16, look.color))
        .align(CENTER)
        .place({4, 96, TILE_SIZE.x - 8, 24});
    TextStyle label = label_style(outcome.label);
    if (outcome.label.starts_with("◎"))
        label.color = BRIGHT_GOLD;
    content.add<Label>()
        .as_typed(outcome.label)
        .style(label)
        .align(CENTER, CENTER)
        .wrap(Wrap::PHRASES)
        .place({10, 122, LABEL_ROOM.x, LABEL_ROOM.y});
    return tile;
}

Task<> DiceView::play()
{
    lay_out();
    co_await next_frame(); // until then nothing has a size
    if (!roll_.by_itself) {
        co_await button_->pressed;
        button_->hide();
    }
    die_->show();
    // A face out of range still rolls: 0 lands on 1 and 9 on 6. show_result clamps the same way to
    // pick the tile.
    co_await die_->roll_to(std::clamp(roll_.face, 1, FACES));
    show_result();
    if (!roll_.by_itself) {
        button_->text("受け取る").show();
        co_await button_->pressed;
    } else {
        // From here a press may end the show through hold_ended_; whichever comes first, that or
        // the time, closes it.
        holding_ = true;
        co_await first_of(hold_ended_, kit::wait(die_->hold_seconds()));
    }
}

void DiceView::show_result()
{
    // Without an outcome for this face the default stays: GOOD, with no label.
    Outcome outcome;
    if (roll_.face >= 1 && size_t(roll_.face) <= roll_.outcomes.size())
        outcome = roll_.outcomes[size_t(roll_.face - 1)];
    // tiles_ is empty when there were not six outcomes, and then this loop does nothing.
    for (size_t i = 0; i < tiles_.size(); ++i) {
        if (int(i) + 1 != std::clamp(roll_.face, 1, FACES)) {
            tween(*tiles_[i]).tint({.6f, .6f, .68f}, .25);
            continue;
        }
        tiles_[i]->edit([](Box& box) {
            box.border = 4;
            box.border_color = BRIGHT_GOLD;
            box.glow = {GOLD.with_alpha(.8f), {}, 18};
        });
        tween(*tiles_[i]).scale(1.06f, .25, BACK_OUT);
    }
    result_->as_typed(format(tr("%d の目!  %s"), roll_.face, outcome.label))
        .style(strong_style(27, look_of(outcome.kind).color));
    tween(*result_).scale(1, .25, BACK_OUT).from(Vec2{1.5f, 1.5f});
}

/// A press hurries the die, the next one ends a show that ends by itself.
void DiceView::on_early_input(InputEvent& event)
{
    // die_ is null until lay_out has run. Without the last test, this would swallow the press
    // meant for the button.
    if (!event.is_press() || !die_ || (!die_->rolling() && !holding_))
        return;
    event.take();
    if (die_->rolling())
        die_->skip();
    else
        hold_ended_.emit();
}

} // namespace ui
