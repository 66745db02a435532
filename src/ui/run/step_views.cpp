/*
 * Shows the screens after a rest and after a cleared floor, which need no more than a press to go
 * on. Both ask() coroutines lay the map's picture, put a message over it with add_message() and
 * wait for the signal that it returns. After a cleared floor a LevelUpView follows if anything has
 * grown. Both end with a default answer, as there is nothing to choose.
 */
#include "ui/run/step_views.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/map/map_config.h"
#include "run/map/map_scenes.h"
#include "run/rules/run_figures.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"
#include "ui/run/level_up_view.h"

namespace ui {

using namespace kit;

namespace {

void add_background(Control& view, const run::RunCore& core)
{
    const std::vector<std::string>& pictures = core.map.config->backgrounds;
    // Maps beyond the last picture keep using it: with 3 pictures, map_index 5 shows the third.
    // Without pictures nothing is added.
    if (!pictures.empty())
        view.add<Picture>(pictures[std::min(size_t(core.map_index), pictures.size() - 1)],
                          Stretch::COVER)
            .fill();
}

/// Over the road ahead: a title, a text, and the way on.
Signal<>& add_message(Control& view, const std::string& title, std::string text,
                      const std::string& button)
{
    view.add<ColorRect>(Fill{INK.with_alpha(.2f), INK.with_alpha(.65f)}).fill();
    Column& column = view.add<Column>(26).place(MIDDLE, {-380, -10, 760, 0}).keep(CENTER, CENTER);
    TextStyle style = title_style(64);
    style.color = BRIGHT_GOLD;
    style.outline = 12;
    Label& head = column.add<Label>(title, style).align(CENTER);
    tween(head).scale(1, .35, BACK_OUT).from(Vec2{1.5f, 1.5f});
    column.add<Panel>(cloth_panel(22))
        .add<Label>(std::move(text), strong_style(22))
        .align(CENTER)
        .wrap(Wrap::PHRASES);
    Button& on =
        column.add<Button>(button, RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE, TEXT, 24));
    on.min_size({280, 60}).shrink_x().name("on");
    // Hidden, not freed: the returned signal belongs to a button inside this column, and the
    // caller refers to it.
    on.pressed.connect(&column, [&column] { column.hide(); }); // what has grown comes there
    return on.pressed;
}

} // namespace

Task<run::Answer> RestedView::ask(const run::Moment& now)
{
    add_background(*this, core_);
    const run::RunFigures figures(core_);
    std::string text = format(tr("体力を %d 回復した\nHP %d / %d"), now.as<run::Rested>()->healed,
                              figures.current_hp(), figures.max_hp());
    co_await add_message(*this, "休憩", std::move(text), "次へ");
    run::Answer answer;
    co_return answer;
}

Task<run::Answer> FloorClearedView::ask(const run::Moment& now)
{
    // A copy, because it is read again after the wait for the press.
    const run::FloorCleared cleared = *now.as<run::FloorCleared>();
    add_background(*this, core_);
    // Here map_index serves as the number of the floor just cleared, and the next is one more: 1
    // gives "1 → 2", and the cards below are then taken at floor 2.
    std::string text =
        format(tr("地図 %d 枚目を攻略しました。\n次の地図へ進みます(敵はさらに強くなります)"),
               core_.map_index) +
        "\n" + format(tr("%d階層 → %d階層"), core_.map_index, core_.map_index + 1);
    co_await add_message(*this, "地図クリア!", std::move(text), "次の地図へ");

    const battle::CardDatabase& cards = core_.data->battle->cards;
    const battle::Character* hero = cards.characters().find(core_.state.character_id);
    LevelUp rise{.floor = core_.map_index + 1, .hero = hero};
    // Ids that the database does not know are skipped. The list holds pointers to the cards as
    // they are at the new floor.
    for (const std::string& id : cleared.risen_cards)
        if (const battle::CardDef* card = cards.get_card(id))
            rise.cards.push_back(&card->at_floor(rise.floor));
    // Needs both a known hero and a level above 0; otherwise the arts stay at their default.
    if (hero && cleared.special_level > 0)
        rise.arts = hero->special(core_.state.special_id, cleared.special_level);
    if (rise.has_any()) {
        LevelUpView& view = add<LevelUpView>(std::move(rise));
        co_await view.finished;
    }
    run::Answer answer;
    co_return answer;
}

} // namespace ui
