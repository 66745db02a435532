/*
 * Types searches into the codex and reads the result from the card tiles in the tree, with every
 * card marked as found beforehand.
 */
#include "ui/records/codex_view.h"

#include "kit/tree/tree.h"
#include "ui/app.h"
#include "ui/card/card_tile.h"

#include <gtest/gtest.h>

using namespace kit;
using namespace ui;

TEST(CodexView, SearchFindsCardsWithAllWords)
{
    App app(battle::BattleData::load());
    const auto data = profile::ProfileData::load(run::RunData::load(app.data));
    profile::PlayerProfile profile(data->charms, "");
    for (const battle::CardDef* card : app.data->cards.cards())
        profile.cards_found.push_back(card->id);
    Tree tree;
    CodexView& codex = tree.add<CodexView>(data, profile);
    tree.step(0);

    const battle::CardDef& wanted = *app.data->cards.get_card("c_0001");
    const auto found = [&](const std::string& text) {
        codex.search(text);
        tree.step(0);
        std::vector<const battle::CardDef*> cards;
        tree.each_node([&](Node& node) {
            if (const auto* tile = dynamic_cast<const CardTile*>(&node))
                cards.push_back(&tile->card());
        });
        return cards;
    };
    // The brackets and the full-width blank must not spoil the match: they only separate words,
    // and both the name and the word for cost have to fit.
    EXPECT_EQ(found("【" + wanted.card_name + "】　コスト"), std::vector{&wanted});
    EXPECT_TRUE(found(wanted.card_name + " nowhere").empty());
    // A query of blanks, one of them full-width, filters nothing.
    EXPECT_GT(found(" 　").size(), 20u) << "blanks are no search";
}
