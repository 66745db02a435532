#include "ui/chance/dice_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/chance/dice_die.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_ground.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 TILE_SIZE{330, 120};
constexpr float GAP = 16;
constexpr int FACES = 6;

struct Look {
    const char* tag;
    Color color;
};

Look look_of(DiceView::Kind kind)
{
    switch (kind) {
    case DiceView::Kind::JACKPOT:
        return {"大当たり", {1, .8f, .25f}};
    case DiceView::Kind::GOOD:
        return {"いいこと", {.4f, .8f, .5f}};
    case DiceView::Kind::BAD:
        break;
    }
    return {"わるいこと", {.9f, .35f, .35f}};
}

} // namespace

void DiceView::lay_out()
{
    pointer(Pointer::TAKE);
    hear_early_input(true);
    add<NightGround>(rgb(0xe0605a));
    Stage& page = add<Stage>();

    const std::string title = roll_.title.empty() ? tr("運命のサイコロ") : roll_.title;
    const std::string subtitle =
        roll_.subtitle.empty() ? tr("出た目の運命を受け取ります。目の内容は、振る前に確認できます")
                               : roll_.subtitle;
    page.add<Label>().as_typed(title).style(title_style(32)).align(CENTER).place({0, 20, 1280, 42});
    page.add<Label>()
        .as_typed(subtitle)
        .style(body_style(18))
        .align(CENTER)
        .place({0, 70, 1280, 26});

    for (int face = 1; has_table() && face <= FACES; ++face) {
        const int column = (face - 1) % 3, row = (face - 1) / 3;
        Panel& tile = add_tile(page, face);
        tile.place({640 - 1.5f * TILE_SIZE.x - GAP + float(column) * (TILE_SIZE.x + GAP),
                    112 + float(row) * (TILE_SIZE.y + GAP), TILE_SIZE.x, TILE_SIZE.y});
        tiles_.push_back(&tile);
    }
    result_ = &page.add<Label>();
    result_->align(CENTER).wrap().place({140, 586, 1000, 50});
    die_ = &page.add<DiceDie>().land_at({640, 470});
    die_->fill().hide();
    button_ = &page.add<Button>("サイコロを振る", EmberUi::button(ButtonSize::WIDE, 26));
    button_->visible(!roll_.by_itself).place({490, 640, 300, 56});
}

Panel& DiceView::add_tile(Control& grid, int face)
{
    const Outcome& outcome = roll_.outcomes[size_t(face - 1)];
    const Look look = look_of(outcome.kind);
    Panel& tile = grid.add<Panel>(Box{.fill = look.color.darkened(.7f),
                                      .border = 3,
                                      .border_color = look.color.darkened(.2f),
                                      .radius = 10});
    Control& content = tile.add<Control>();
    TextStyle number = title_style(56);
    number.color = look.color;
    const std::string digit = std::to_string(face);
    content.add<Label>()
        .as_typed(digit)
        .style(number)
        .align(CENTER, CENTER)
        .place({10, 10, 58, 100});
    content.add<Label>(look.tag).style(strong_style(14, look.color)).place({80, 24, 240, 20});
    content.add<Label>()
        .as_typed(outcome.label)
        .style(body_style(18))
        .wrap()
        .place({80, 48, 236, 62});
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
    co_await die_->roll_to(std::clamp(roll_.face, 1, FACES));
    show_result();
    if (!roll_.by_itself) {
        button_->text("受け取る").show();
        co_await button_->pressed;
    } else {
        holding_ = true;
        co_await first_of(hold_ended_, kit::wait(die_->hold_seconds()));
    }
}

void DiceView::show_result()
{
    Outcome outcome;
    if (roll_.face >= 1 && size_t(roll_.face) <= roll_.outcomes.size())
        outcome = roll_.outcomes[size_t(roll_.face - 1)];
    if (has_table())
        tiles_[size_t(std::clamp(roll_.face, 1, FACES) - 1)]->scale(1.05f).tint(WHITE * 1.3f);
    result_->as_typed(format(tr("%d の目!  %s"), roll_.face, outcome.label))
        .style(strong_style(26, look_of(outcome.kind).color));
}

/// A press hurries the die, the next one ends a show that ends by itself.
void DiceView::on_early_input(InputEvent& event)
{
    if (!event.is_press() || !die_ || (!die_->rolling() && !holding_))
        return;
    event.take();
    if (die_->rolling())
        die_->skip();
    else
        hold_ended_.emit();
}

} // namespace ui
