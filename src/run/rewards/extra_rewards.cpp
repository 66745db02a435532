/*
 * Leads the player through two stops after the packs: a slot machine that puts a mark on a card,
 * and a cook who takes cards for a dish. Both are coroutines that ask through the core and wait
 * for the answer, while MarkSlot, LimitRules and Cooking hold the rules. Neither tests whether its
 * stop is due; the caller settles that. The core and the generator are held by reference and must
 * outlive the flows.
 */
#include "run/rewards/extra_rewards.h"

#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/rewards/cooking.h"
#include "run/rewards/mark_slot.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/deck_pick.h"
#include "run/rules/limit_rules.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_figures.h"

#include <algorithm>

namespace run {

namespace {

std::string in_one_line(std::string text)
{
    std::replace(text.begin(), text.end(), '\n', ' ');
    return text;
}

} // namespace

// ---- The slot machine

Flow<> ExtraRewards::play_slot()
{
    const battle::BattleData& data = *core_.data->battle;
    const battle::AbilityDefs& defs = data.marks;
    const PackConfig::MarkSlot& config = core_.data->packs->mark_slot;
    const MarkSlot slot(data, *core_.data->packs);
    // Taken once for the whole visit. The deck stays as it is until a mark is added, which ends
    // the flow, so a place in this list also fits the deck of the run.
    const std::vector<battle::MarkedCard> deck = marked_deck(data, core_.state);
    // Reads the luck anew for each roll.
    const auto roll = [&] { return slot.roll(deck, RunFigures(core_).luck(), random_); };
    battle::MarkId mark = roll();
    // No mark came up, so the visit ends before the player sees or is asked anything.
    if (mark == battle::MarkId::NONE)
        co_return;
    SlotRolled scene{.strong = core_.reward.strong};
    core_.say(Tone::GOOD, format("[color=#ffd24d]%s[/color]",
                                 in_one_line(scene.strong ? config.strong_title : config.title)));

    for (;;) {
        scene.mark = defs.get_def(mark).id;
        // Built anew each round, so that the purse is right after a reroll: 100 with a price of 30
        // shows 70 the next time.
        Moment moment{.scene = scene, .may_decline = true, .purse = core_.state.money};
        moment.options.push_back({.pick = {0, Act::TAKE}});
        moment.options.push_back({.pick = {0, Act::REROLL}, .price = config.reroll_price});
        const Answer answer = co_await core_.ask(moment);
        // The player walks on. What was paid for rerolls stays paid.
        if (answer.picks.empty())
            co_return;
        if (answer.picks[0].act == Act::REROLL) {
            core_.state.money -= config.reroll_price;
            core_.say(Tone::NORMAL,
                      format(tr("[color=#ffe27a]スロットをリロール ◎-%d(所持金 ◎%d)[/color]"),
                             config.reroll_price, core_.state.money));
            mark = roll();
            continue;
        }
        const battle::MarkDef& def = defs.get_def(mark);
        const std::string text = defs.text_of(defs.usual(mark));
        DeckPick picker{.title = format(tr("印「%s」を付けるカード"), def.name),
                        .confirm = tr("このカードに付ける"),
                        .cancel = tr("スロットに戻る")};
        const std::vector<int> targets = battle::deck_targets(defs, deck, mark);
        const int place = co_await pick_card_for_mark(core_, text, picker, targets);
        // Back from the deck to the slot: the same mark is offered again, without a new roll or
        // price.
        if (place < 0)
            continue;
        LimitRules(data).add_mark(core_.state.deck, place, text);
        const battle::CardDef* card = deck[size_t(place)].card;
        core_.say(Tone::GOOD,
                  format(tr("[color=#7fe0d0]印「%s」を「%s」に付けた[/color]"),
                         defs.display_name(defs.usual(mark), card), card->card_name),
                  "pack_glint_up");
        co_return;
    }
}

// ---- The cook

Flow<> ExtraRewards::visit_cook()
{
    Cooking cook(core_);
    const std::string dish_id = cook.pick_dish(random_);
    if (dish_id.empty())
        co_return;
    const Menu& menu = core_.data->packs->cooking;
    const Dish dish = menu.dish(dish_id);
    core_.say(Tone::SPEAKER,
              format("[color=#ffd24d]%s[/color]",
                     format(tr("%s「%s」"), menu.title, in_one_line(menu.line(dish)))));
    std::vector<int> places;
    // Going back while choosing cards gives no places, so the cook asks again. The dish is passed
    // up for good just when the player declines here.
    while (places.empty()) {
        Moment moment{.scene = CookVisit{dish_id}, .may_decline = true};
        moment.options.push_back({.pick = {0, Act::TAKE}});
        const Answer answer = co_await core_.ask(moment);
        if (answer.picks.empty()) {
            cook.pass_dish(dish_id);
            co_return;
        }
        places = co_await pick_ingredients(dish_id);
    }

    DishCooked cooked{.dish = dish_id};
    std::string names;
    // The cards must be read before they are cooked: cook erases them, and the places would then
    // point at other cards or past the end.
    for (const int place : places) {
        cooked.cards.push_back(core_.state.deck[size_t(place)]);
        // The separator closes one bracket and opens the next, and the message adds the outer
        // pair: A and B become 「A」「B」.
        names += (names.empty() ? "" : tr("」「")) +
                 core_.data->battle->cards.get_card(cooked.cards.back().card_id)->card_name;
    }
    // cook checks the cards once more. If it refuses, the deck is unchanged and the visit ends
    // without a word.
    if (!cook.cook(dish_id, places))
        co_return;
    core_.say(Tone::GOOD, format(tr("[color=#7fe0d0]「%s」を捧げて「%s」を食べた: %s[/color]"),
                                 names, dish.name, dish.text));
    co_await core_.show(cooked);
}

/// Empty when the player went back to the cook: then it begins with the first ingredient again.
Flow<std::vector<int>> ExtraRewards::pick_ingredients(std::string dish_id)
{
    const Cooking cook(core_);
    const Dish dish = core_.data->packs->cooking.dish(dish_id);
    const std::vector<battle::Rarity>& rarities = core_.data->packs->cooking.rarities;
    // Only collects places; the deck is untouched until cook runs, so going back costs nothing.
    std::vector<int> places;
    for (const battle::Rarity rarity : rarities) {
        // The title counts the card now asked for: with one of three already chosen it says 2/3.
        Moment moment{
            .scene = DeckPick{.title = format(tr("「%s」に捧げる%sのカード(%d/%d)"), dish.name,
                                              battle::rarity_name(rarity), int(places.size()) + 1,
                                              int(rarities.size())),
                              .hint = format(tr("捧げたカードはデッキから消えます(%s)"), dish.text),
                              .confirm = tr("このカードを捧げる"),
                              .cancel = tr("戻る"),
                              .gives_away = true},
            .may_decline = true};
        // Cards chosen for earlier ingredients are left out. The option carries the place in the
        // deck, which comes back as the index of the answer.
        for (const int place : cook.cards_of(rarity, places))
            moment.options.push_back({.pick = {place}});
        const Answer answer = co_await core_.ask(moment);
        if (answer.picks.empty())
            co_return std::vector<int>();
        places.push_back(answer.picks[0].index);
    }
    co_return places;
}

} // namespace run
