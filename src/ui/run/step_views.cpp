#include "ui/run/step_views.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/map_config.h"
#include "run/map_scenes.h"
#include "run/run_figures.h"
#include "ui/look/popup.h"
#include "ui/look/text_styles.h"
#include "ui/run/level_up_view.h"

namespace ui {

using namespace kit;

namespace {

void add_background(Control& view, const run::RunCore& core)
{
    const std::vector<std::string>& pictures = core.map.config->backgrounds;
    if (!pictures.empty())
        view.add<Picture>(pictures[std::min(size_t(core.map_index), pictures.size() - 1)],
                          Stretch::COVER)
            .fill();
}

/// Over the road: a title, a text, and the way on.
Signal<>& add_message(Control& view, const std::string& title, std::string text,
                      const std::string& button)
{
    Popup& popup = view.add<Popup>(title);
    popup.content()
        .add<Label>(std::move(text), body_style(20))
        .align(CENTER)
        .wrap(Wrap::PHRASES)
        .min_width(520);
    popup.add_button(button).pressed.connect(&popup, &Popup::close);
    return popup.closed;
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
    const run::FloorCleared cleared = *now.as<run::FloorCleared>();
    add_background(*this, core_);
    std::string text =
        format(tr("地図 %d 枚目を攻略しました。\n次の地図へ進みます(敵はさらに強くなります)"),
               core_.map_index);
    co_await add_message(*this, "地図クリア!", std::move(text), "次の地図へ");

    const battle::CardDatabase& cards = core_.data->battle->cards;
    LevelUp rise{.floor = core_.map_index + 1};
    for (const std::string& id : cleared.risen_cards)
        if (const battle::CardDef* card = cards.get_card(id))
            rise.cards.push_back(&card->at_floor(rise.floor));
    const battle::Character* hero = cards.characters().find(core_.state.character_id);
    if (const battle::SpecialMove* special =
            hero && cleared.special_level > 0
                ? hero->special(core_.state.special_id, cleared.special_level)
                : nullptr) {
        rise.arts_name = special->name;
        rise.arts_from = special->level - 1;
        rise.arts_to = special->level;
        rise.arts_text = special->text;
    }
    if (rise.has_any()) {
        LevelUpView& view = add<LevelUpView>(std::move(rise));
        co_await view.finished;
    }
    run::Answer answer;
    co_return answer;
}

} // namespace ui
