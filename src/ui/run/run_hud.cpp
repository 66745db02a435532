/*
 * Shows the size of the deck and the first few relics on two buttons, which open the full lists
 * over screen_. refresh() compares the relic ids with shown_ and rebuilds the icons when they
 * differ. show_relics() builds one attempt, and refresh() repeats it with fewer icons until both
 * buttons fit into most_width_.
 */
#include "ui/run/run_hud.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/widgets/label.h"
#include "run/rules/run_figures.h"
#include "ui/card/pile_popup.h"
#include "ui/card/relic_icon.h"
#include "ui/card/relic_list_popup.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>

namespace ui {

using namespace kit;

namespace {

constexpr float ICON = 30, HEIGHT = 40, MARGIN = 8, GAP = 8;
constexpr size_t MOST_ICONS = 8;

} // namespace

RunHud::RunHud(const run::RunCore& run, Control& screen)
    : Fluent(GAP), run_(run), screen_(screen),
      deck_(add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, 16))),
      relics_(add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, 16))),
      icons_(relics_.add<Row>(3))
{
    deck_.min_size({118, HEIGHT}).tooltip("デッキの中身を見る").name("deck");
    deck_.pressed.connect(this, &RunHud::open_deck);
    relics_.tooltip("遺物の一覧を見る").name("relics");
    relics_.pressed.connect(this, &RunHud::open_relics);
    icons_.align(CENTER).fill({MARGIN, 5});
    refresh();
}

void RunHud::refresh()
{
    deck_.text(format(tr("デッキ %d枚"), run_.state.deck.size()));
    const std::string relics = join(run_.state.relic_ids, " ");
    // The first call finds no children and must build even without relics, when both strings are
    // empty and so equal.
    if (icons_.child_count() > 0 && relics == shown_)
        return;
    shown_ = relics;
    size_t most = MOST_ICONS;
    // A most_width_ of 0 means no limit. The needed size is known only once the icons are built,
    // so the loop below builds, measures and tries one fewer, down to none.
    const auto too_wide = [this] {
        return most_width_ > 0 &&
               deck_.needed_size().x + GAP + relics_.needed_size().x > most_width_;
    };
    for (show_relics(most); most > 0 && too_wide();)
        show_relics(--most);
}

RunHud& RunHud::most_width(float width)
{
    most_width_ = width;
    // The same ids may need fewer or more icons at the new width, so refresh() must not take them
    // as already shown.
    shown_.clear();
    refresh();
    return *this;
}

void RunHud::show_relics(size_t most)
{
    icons_.free_children();
    // The blank tells the many from the one, in languages that do.
    icons_.add<Label>(std::string(trimmed(tr("遺物 "))), strong_style(16)).shrink_y();
    const run::RunFigures figures(run_);
    // Counts only ids with a definition. With 11 of them and most = 8 there are 8 icons and a +3.
    size_t known = 0;
    for (const std::string& id : run_.state.relic_ids)
        if (const battle::RelicDef* relic = figures.find_relic(id); relic && ++known <= most)
            icons_.add<RelicIcon>(*relic, ICON, figures.relic_uses_left(id))
                .pointer(Pointer::IGNORE)
                .shrink_y();
    const size_t shown = std::min(known, most), more = known - shown;
    if (more > 0 || known == 0)
        icons_.add<Label>(more > 0 ? format("+%d", more) : tr("なし"), strong_style(16)).shrink_y();
    // 8 icons and a +3 give at least 60 + 264 + 36 = 360; wider content wins.
    const float usual = 60 + 33.f * float(shown) + (more > 0 ? 36.f : known == 0 ? 30.f : 0);
    relics_.min_size({std::max(usual, icons_.needed_size().x + 2 * MARGIN), HEIGHT});
}

void RunHud::open_deck()
{
    const battle::BattleData& data = *run_.data->battle;
    const run::RunFigures figures(run_);
    std::vector<PileCard> deck;
    for (const run::DeckEntry& entry : run_.state.deck)
        if (const battle::CardDef* card = data.cards.get_card(entry.card_id)) {
            PileCard shown{.info = card_info(*card, entry.abilities)};
            // Replaces the cost from card_info() with the one figured for this entry in this run.
            shown.info.cost = figures.card_cost(entry);
            deck.push_back(std::move(shown));
        }
    PilePopup& popup = screen_.add<PilePopup>();
    popup.closed.connect([&popup] { popup.free(); });
    popup.open_deck(std::move(deck));
}

void RunHud::open_relics()
{
    const run::RunFigures figures(run_);
    std::vector<ShownRelic> relics;
    for (const std::string& id : run_.state.relic_ids)
        if (const battle::RelicDef* relic = figures.find_relic(id))
            relics.push_back({relic, figures.relic_uses_left(id)});
    screen_.add<RelicListPopup>(std::move(relics));
}

} // namespace ui
