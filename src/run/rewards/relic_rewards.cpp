/*
 * Runs the reward scenes in which the player wins relics, skills and chest contents. Each flow
 * rolls what is on offer, puts it into a Moment with numbered options, waits for the answer and
 * applies the pick to the run's state. Relics from battles and packs meet in choose_relic, while
 * chests add their content directly and place a relic's mark afterwards. Packs and chests roll
 * from the shared random source, but the battle relic uses a seed derived from the reward.
 */
#include "run/rewards/relic_rewards.h"

#include "base/color_code.h"
#include "base/format.h"
#include "base/hash.h"
#include "battle/data/mark_rolls.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "run/rewards/card_pack.h"
#include "run/rewards/relic_reward.h"
#include "run/rewards/reward_scenes.h"
#include "run/rules/deck_pick.h"
#include "run/rules/limit_rules.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_rules.h"

#include <algorithm>

namespace run {

// ---- Relics

/// The draw has a seed of its own, so that it neither moves the chests nor changes after a break.
Flow<> RelicRewards::win_relic()
{
    const std::vector<RewardConfig::Mode>& modes = core_.data->rewards->modes;
    // Without modes there would be nothing to choose, so no scene is shown.
    if (modes.empty())
        co_return;
    Moment moment{.scene = RelicModes{core_.reward.tier, core_.reward.rank}};
    for (int i = 0; i < int(modes.size()); ++i)
        moment.options.push_back({.pick = {i}});
    const Answer answer = co_await core_.ask(moment);
    const RewardConfig::Mode& mode = modes[size_t(answer.picks[0].index)];
    base::Random own(uint64_t(base::seed_of(core_.reward.seed, "relic")));
    const RelicReward::Wish wish{.tier = core_.reward.tier,
                                 .mode = mode.id,
                                 .rank = core_.reward.rank,
                                 .class_id = core_.state.class_id};
    const std::vector<std::string> relics = RelicReward(*core_.data->battle, *core_.data->rewards)
                                                .roll(wish, core_.state.relic_ids, own);
    // A single relic is forced only if the mode offers one by design. If a mode of three finds
    // just one relic left, the choice isn't marked as forced.
    co_await choose_relic("", relics, relics.size() == 1 && mode.count == 1);
}

// Skill packs go over to the choice of marks; any other pack is treated as a relic pack. An empty
// tier stands for the tier of the current reward.
Flow<> RelicRewards::open_pack(std::string pack_id, std::string tier)
{
    const CardPack packs(*core_.data->battle, *core_.data->packs, core_.state.class_id);
    const PackInfo pack = packs.pack_info(pack_id);
    if (pack.type == PackType::SKILL) {
        co_await choose_mark(pack_id);
        co_return;
    }
    const RelicReward::Wish wish{.tier = tier.empty() ? core_.reward.tier : tier,
                                 .mode = pack.mode,
                                 .rank = core_.reward.rank,
                                 .count = pack.count,
                                 .class_id = core_.state.class_id};
    const std::vector<std::string> relics = RelicReward(*core_.data->battle, *core_.data->rewards)
                                                .roll(wish, core_.state.relic_ids, random_);
    // Here a single relic always counts as forced, whatever count the pack names.
    co_await choose_relic(pack_id, relics, relics.size() == 1);
}

Flow<> RelicRewards::choose_relic(std::string pack_id, std::vector<std::string> relics, bool forced)
{
    Moment moment{.scene = RelicChoice{pack_id, relics, forced}};
    // With no relics to offer, the scene needs no pick, and the empty answer is passed over below.
    moment.least = relics.empty() ? 0 : 1;
    for (int i = 0; i < int(relics.size()); ++i)
        moment.options.push_back({.pick = {i}});
    const Answer answer = co_await core_.ask(moment);
    if (!answer.picks.empty())
        co_await RelicGain(core_).gain(relics[size_t(answer.picks[0].index)]);
}

// ---- Marks

Flow<> RelicRewards::choose_mark(std::string pack_id)
{
    const battle::BattleData& data = *core_.data->battle;
    const battle::AbilityDefs& defs = data.marks;
    const CardPack packs(data, *core_.data->packs, core_.state.class_id);
    // This copy of the deck serves the roll, the targets and the message at the end. The picked
    // place indexes both it and the deck in the state, so their order must agree.
    const std::vector<battle::MarkedCard> deck = marked_deck(data, core_.state);
    // The skills are rolled once, before the loop, so stepping back from the card picker shows the
    // same ones and can't be used to roll again.
    const std::vector<battle::MarkId> marks =
        battle::MarkRolls(data, random_).roll_pack(deck, packs.pack_info(pack_id).count);
    MarkChoice choice{.pack_id = pack_id};
    for (const battle::MarkId mark : marks)
        choice.marks.push_back(defs.get_def(mark).id);
    for (;;) {
        Moment moment{.scene = choice, .may_decline = true};
        for (int i = 0; i < int(marks.size()); ++i)
            moment.options.push_back({.pick = {i}});
        const Answer answer = co_await core_.ask(moment);
        // Declining ends the flow with no skill gained; the pack offers no substitute here.
        if (answer.picks.empty())
            co_return;
        const battle::Mark mark = defs.usual(marks[size_t(answer.picks[0].index)]);
        const battle::MarkDef& def = defs.get_def(mark.id);
        DeckPick picker{.title = format(tr("スキル「%s」を付けるカード"), def.name),
                        .confirm = tr("このカードに付ける"),
                        .cancel = tr("スキルを選び直す")};
        const std::vector<int> targets = battle::deck_targets(defs, deck, mark.id);
        const int place = co_await pick_card_for_mark(core_, defs.text_of(mark), picker, targets);
        // A negative place means that no card was picked. The player returns to the skills, now
        // with the choice flagged as seen, and nothing in the deck has been changed yet.
        if (place < 0) {
            choice.seen = true;
            continue;
        }
        LimitRules(data).add_mark(core_.state.deck, place, defs.text_of(mark));
        // The card comes from the copy made before the mark was added; it is needed only for the
        // names in the message.
        const battle::CardDef* card = deck[size_t(place)].card;
        core_.say(Tone::GOOD,
                  format(tr("[color=#7fe0d0]スキル「%s」を「%s」に付けた[/color]"),
                         defs.display_name(mark, card), card->card_name),
                  "pack_glint_up");
        co_return;
    }
}

// ---- Chests

Flow<> RelicRewards::open_chests()
{
    const TreasureChest chests(*core_.data->battle, *core_.data->rewards, core_.state);
    const std::vector<TreasureChest::Kind> kinds = chests.available_kinds();
    if (kinds.empty())
        co_return;
    Moment moment{.scene = ChestKinds()};
    // The option carries the value of the kind, not its position in the list, because the list may
    // lack some kinds. The answer is cast straight back below.
    for (const TreasureChest::Kind kind : kinds)
        moment.options.push_back({.pick = {int(kind)}});
    const Answer wanted = co_await core_.ask(moment);
    const std::vector<TreasureChest::Item> items =
        chests.build(TreasureChest::Kind(wanted.picks[0].index), random_);

    // The scene of closed chests gets only their number. The items are already rolled, so the
    // choice of a chest decides which one is taken, not what is in it.
    Moment closed{.scene = ChestsClosed{int(items.size())}};
    for (int i = 0; i < int(items.size()); ++i)
        closed.options.push_back({.pick = {i}});
    const Answer chosen = co_await core_.ask(closed);
    const int index = chosen.picks[0].index;
    ChestsOpened opened{.items = items, .chosen = index, .way_on = tr("次のステージへ")};
    const TreasureChest::Item& item = items[size_t(index)];
    // The item is taken before the opened chests are shown, because the scene needs the summary
    // text that taking it returns. The state has therefore already changed while the scene is up.
    opened.summary = item.kind == TreasureChest::Kind::RELIC ? take_relic(item) : take_card(item);
    co_await core_.show(opened);
    if (item.kind == TreasureChest::Kind::RELIC) // may ask for a card, so the chests come first
        co_await RelicGain(core_).place_mark(item.id);
}

void RelicRewards::log(battle::Rarity rarity, const std::string& text)
{
    core_.say(Tone::GOOD,
              format("[color=%s]%s[/color]", base::color_code(battle::rarity_color(rarity)), text));
}

// Adds the relic, logs the find and returns the summary for the opened chests. A mark that the
// relic brings is not handled here but by the caller, once the scene is over.
std::string RelicRewards::take_relic(const TreasureChest::Item& item)
{
    const std::string& name = core_.data->battle->cards.relics().find(item.id)->relic_name;
    const std::string rarity = battle::rarity_name(item.rarity);
    log(item.rarity, format(tr("宝箱から%s「%s」を手に入れた"), rarity, name));
    std::string text = format(tr("%s「%s」を手に入れた!"), rarity, name);
    // A result that isn't empty means that an older relic had to go, which adds a warning line to
    // the summary.
    if (!RunRules(core_).add_relic(item.id).empty())
        text += "\n" + tr("⚠ 古いゲームチェンジャーは失われた");
    return text;
}

std::string RelicRewards::take_card(const TreasureChest::Item& item)
{
    const std::string& name = core_.data->battle->cards.get_card(item.id)->card_name;
    const std::string rarity = battle::rarity_name(item.rarity);
    // The card must be added before the summary is written, since the deck size shown there counts
    // the new card and leaves out those removed for it.
    const RunState::Texts removed = RunRules(core_).add_card(item.id);
    log(item.rarity, format(tr("宝箱から%s「%s」をデッキに加えた"), rarity, name));
    std::string text = format(tr("%s「%s」をデッキに加えた!(デッキ %d枚)"), rarity, name,
                              int(core_.state.deck.size()));
    if (!removed.empty())
        text += "\n" + tr("⚠ 古いゲームチェンジャーのカードは外れた");
    return text;
}

} // namespace run
