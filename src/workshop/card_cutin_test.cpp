/*
 * Tries out card cut-ins in a sandbox battle, with one's own cards going to the hand and enemy
 * cards to the board. The mode decides which cards fill_cards() lists, which controls are seen and
 * what a click does. card() turns the chosen line back into a card through cards_, so the list and
 * cards_ must be filled together and in the same order. play_alone() shows a cut-in over the
 * battle without a card being played.
 */
#include "workshop/card_cutin_test.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/widgets/check_box.h"
#include "kit/widgets/option_list.h"
#include "kit/widgets/text_field.h"
#include "ui/app.h"
#include "ui/battle/events/playback.h"
#include "ui/cutin/card_cutin_view.h"
#include "ui/look/text_styles.h"
#include "ui/show_data.h"
#include "workshop/card_search.h"
#include "workshop/pick_list.h"
#include "workshop/sandbox_battle.h"
#include "workshop/tool_panel.h"

#include <algorithm>

namespace workshop {

using namespace kit;
using namespace ui;
using battle::CardDef;

namespace {

constexpr int DEPTH = 130; // above the battle and the panel

/// A few to begin with.
std::vector<std::string> opening_hand()
{
    constexpr size_t CARDS = 5;
    std::vector<std::string> hand;
    // Takes the first ones in the order of the database, so the hand is smaller if fewer have a
    // cut-in.
    for (const CardDef* card : app().data->cards.cards())
        if (hand.size() < CARDS && card->id.starts_with("c_") && CardCutin::available(card->id))
            hand.push_back(card->id);
    return hand;
}

} // namespace

// The battle comes first because the panel's buttons are connected to it, and show_mode() last
// because it needs the panel's controls.
void CardCutinTest::build()
{
    fill();
    battle_ = &add<SandboxBattle>(SandboxBattle::Options{
        .label = tr("カード演出テスト"), .scale = {.hp = 50}, .hand = opening_hand()});
    // panel_ is read only when the signal arrives, so this can be connected before build_panel()
    // has set it.
    battle_->restarted.connect(
        this, [this] { panel_->tell(tr("戦闘をはじめました。★のカードを手札に入れてあります")); });
    build_panel();
    show_mode();
}

void CardCutinTest::build_panel()
{
    panel_ = &add<ToolPanel>("≡ カード演出テスト", "CardCutinTest", false);
    panel_->space_pressed.connect(this, &CardCutinTest::play_alone);
    battle_->told.connect(panel_, &ToolPanel::tell);
    Column& column = panel_->content();
    Row& modes = column.add<Row>(6);
    mode_ = &modes.add<OptionList>(
        std::vector<std::string>{"自分のカード(手札へ)", "敵カード(後衛へ)"});
    mode_->expand_x().name("mode");
    mode_->chosen.connect(this, &CardCutinTest::show_mode);
    Label& caption = modes.add<Label>("列", body_style(14));
    // The random entry takes place 0, so a choice less one is the column for summon(): -1 for
    // random, 0 for the one shown as "1".
    std::vector<std::string> columns{"ランダム"};
    for (int column = 1; column <= app().data->balance.board_columns; ++column)
        columns.push_back(std::to_string(column));
    column_ = &modes.add<OptionList>(std::move(columns));

    search_ = &column.add<TextField>("カード名 / ID で検索");
    search_->clear_button();
    search_->changed.connect(this, &CardCutinTest::fill_cards);
    only_cutins_ = &column.add<CheckBox>("カットインありだけ(★)");
    only_cutins_->checked(true);
    only_cutins_->toggled.connect(this, &CardCutinTest::fill_cards);
    list_ = &column.add<PickList>();
    list_->expand_y().name("cards");
    // Enemies are summoned by a press alone. For one's own cards a press only chooses, so that a
    // card can be played alone, and adding it to the hand takes an activation.
    list_->pressed.connect(this, [this] {
        if (shows_enemies())
            summon();
    });
    list_->activated.connect(this, [this] {
        if (!shows_enemies())
            add_to_hand();
    });

    Row& own = column.add<Row>(6);
    panel_->add_button(own, "手札に加える").pressed.connect(this, &CardCutinTest::add_to_hand);
    panel_->add_button(own, "演出だけ再生").pressed.connect(this, &CardCutinTest::play_alone);
    Row& enemies = column.add<Row>(6);
    panel_->add_button(enemies, "後衛に出す").pressed.connect(this, &CardCutinTest::summon);
    panel_->add_button(enemies, "ターン終了").pressed.connect(battle_, &SandboxBattle::end_turn);
    Row& both = column.add<Row>(6);
    panel_->add_button(both, "AP 20").pressed.connect(battle_, &SandboxBattle::fill_ap);
    panel_->add_button(both, "設定を読み直す").pressed.connect(this, [this] {
        app().shows = ShowData::load(*app().data);
        fill_cards();
        panel_->tell(tr("data/card_cutin.json を読み直しました"));
    });
    panel_->add_button(both, "戦闘をやり直す").pressed.connect(battle_, &SandboxBattle::begin_anew);
    // The rows belong to the tree, so their addresses stay good after this method. What is in
    // neither list, such as the last row of buttons, is seen in both modes.
    for_own_ = {only_cutins_, &own};
    for_enemies_ = {&caption, column_, &enemies};
}

bool CardCutinTest::shows_enemies() const
{
    return mode_->choice() == 1;
}

void CardCutinTest::show_mode()
{
    for (Control* control : for_own_)
        control->visible(!shows_enemies());
    for (Control* control : for_enemies_)
        control->visible(shows_enemies());
    fill_cards();
    if (shows_enemies())
        panel_->tell(tr("敵カードの名前をクリックすると、敵の後衛に出します"));
}

void CardCutinTest::fill_cards()
{
    // Has to be asked before cards_ is replaced, since card() looks the choice up in it.
    const CardDef* const before = card();
    cards_ = find_cards(shows_enemies() ? "m_" : "c_", search_->text());
    const auto has_cutin = [](const CardDef* card) { return CardCutin::available(card->id); };
    if (!shows_enemies()) {
        // Cards with a cut-in move to the front and both groups keep their order. rest is the
        // first card without one, so erasing from there leaves just those marked ★.
        const auto rest = std::stable_partition(cards_.begin(), cards_.end(), has_cutin);
        if (only_cutins_->checked())
            cards_.erase(rest, cards_.end());
    }
    std::vector<PickList::Line> lines;
    for (const CardDef* card : cards_)
        lines.push_back({shows_enemies() ? format("%s  %s  %d/%d", card->id, card->card_name,
                                                  card->atk, card->hp)
                                         : format("%s %s  %s (%d)", has_cutin(card) ? "★" : "　",
                                                  card->id, card->card_name, card->cost),
                         line_color(*card)});
    // The card chosen before stays chosen if it is still listed, wherever it is now. If it has
    // dropped out, the first line is chosen, and -1 when the list is empty.
    const auto found = std::find(cards_.begin(), cards_.end(), before);
    list_->show_lines(lines, cards_.empty()          ? -1
                             : found == cards_.end() ? 0
                                                     : int(found - cards_.begin()));
}

const CardDef* CardCutinTest::card() const
{
    // Without a usable choice this gives nullptr, and the callers then do nothing.
    const int choice = list_->choice();
    return choice >= 0 && choice < int(cards_.size()) ? cards_[size_t(choice)] : nullptr;
}

void CardCutinTest::add_to_hand()
{
    if (const CardDef* const chosen = card())
        battle_->add_to_hand(*chosen);
}

void CardCutinTest::summon()
{
    const CardDef* const chosen = card();
    // The mode is asked again here, so one of the player's own cards is not put among the enemies.
    if (chosen && shows_enemies())
        battle_->summon(*chosen, column_->choice() - 1);
}

void CardCutinTest::play_alone()
{
    const CardDef* const chosen = card();
    if (!chosen)
        return;
    if (!CardCutin::available(chosen->id)) {
        panel_->tell(format(
            tr("このカードにはカットインの絵がありません(assets/cutin/cards/%s.png)"), chosen->id));
        return;
    }
    // An earlier cut-in that is still there is skipped before the next one is added.
    if (cutin_)
        cutin_->skip();
    // Takes its speed from the battle's playback, so it runs at the pace set there.
    CardCutinView& view =
        add<CardCutinView>(*chosen, battle_->screen().room().playback->base_speed());
    view.depth(DEPTH);
    // The card goes along with the key, so its own folder is searched before those of its type and
    // class. The pointer is copied, so filling cards_ again while the cut-in plays does no harm.
    view.play_sound = [chosen](const char* key) { app().sfx.play(key, chosen); };
    cutin_ = view;
    panel_->tell(format(tr("「%s」のカットイン(クリックで飛ばす)"), chosen->card_name));
}

} // namespace workshop
