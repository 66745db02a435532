/*
 * Leads the player through the rewards of a won battle: first the row of packs, then those further
 * stops whose rolls come up. `begin` has to run before `play`, because it writes the seed, rank,
 * tier and luck that the later rolls read from `core_.reward`. `row_` and `plans_` are rebuilt
 * from that seed and match place by place, while the pick, the opened packs and the current stop
 * live in `core_.reward`, so that `play` can take up the walk in the middle. `open_single_pack`
 * shares the rolling and opening of card packs but needs no row.
 */
#include "run/rewards/rewards.h"

#include "base/contains.h"
#include "base/format.h"
#include "base/hash.h"
#include "base/log.h"
#include "battle/data/mark_rolls.h"
#include "i18n/i18n.h"
#include "run/events/event_logic.h"
#include "run/rewards/cooking.h"
#include "run/rewards/extra_rewards.h"
#include "run/rewards/mark_slot.h"
#include "run/rewards/relic_rewards.h"
#include "run/rewards/settlement.h"
#include "run/rewards/strong_reward.h"
#include "run/rules/makers_wishes.h"
#include "run/rules/relic_gain.h"
#include "run/rules/run_rules.h"
#include "run/state/run_save.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

Rewards::Rewards(RunCore& core)
    : core_(core), packs_(*core.data->battle, *core.data->packs, core.state.class_id),
      pool_(packs_.build_pool())
{
}

void Rewards::begin(const BattleDue& due, const BattleSettled& settled)
{
    const battle::EnemyDef& enemy = *due.setup->enemy;
    RewardState& reward = core_.reward;
    // The right side is complete before it is assigned, so `guaranteed` is carried over from the
    // old state while fields not named here fall back to their defaults, among them the opened
    // packs and the stop.
    reward = {.seed = core_.seeds.next_seed(),
              .rank = std::string(1, settled.evaluation.rank),
              .tier = enemy.reward_tier_text.empty() ? "normal" : enemy.reward_tier_text,
              .guaranteed = reward.guaranteed,
              .luck = RunFigures(core_).luck()};
    // Any one of three reasons is enough: an emergency enemy, a guarantee carried over, or a tier
    // for which a strong reward is due. The tier has to be set by now.
    reward.strong = is_emergency(enemy) || reward.guaranteed ||
                    StrongReward(*core_.data->battle, *core_.data->packs).is_due(reward.tier);
    // Goes by the relics the battle was set up with, not those the run holds now: settling has
    // already spent or replaced some of them.
    for (const std::string& id : due.setup->relic_ids)
        if (const battle::RelicDef* relic = RunFigures(core_).find_relic(id))
            reward.free_relic |=
                relic->modifier_total(battle::ModifierKind::RELIC_PACK_GUARANTEED) > 0;
    reward.free_relic |= reward.guaranteed;

    reward.claims = RunQuests(*core_.data->quests, core_.state).claim_all();
    // Without such packs they wait in the run.
    if (!packs_.special_pack_id(PackType::RELIC).empty())
        reward.quest_packs = std::exchange(core_.state.quest_relic_packs, {});
}

// ---- What the packs hold

int Rewards::pack_seed(int index) const
{
    // The seed hangs on the place in the row and not on what was opened before, so the order in
    // which the player opens the packs doesn't change their contents.
    return base::seed_of(core_.reward.seed, "pack", index);
}

// Rolls the row and the contents of its card packs before anything is shown, since the row already
// displays their omens. Called again with the same reward state, run and data, it gives the same
// result.
void Rewards::roll_row()
{
    const RewardState& reward = core_.reward;
    core_.state.debug_used |= core_.data->debug->pack.enabled();
    random_.seed(uint64_t(reward.seed));
    row_ = packs_.roll_reward(reward.rank, reward.luck, random_, reward.free_relic);
    // Quest packs go behind the rolled ones, which therefore keep their places and with them their
    // seeds.
    for (const std::string& tier : reward.quest_packs)
        row_.push_back({.id = packs_.special_pack_id(PackType::RELIC), .tier = tier});

    plans_.clear();
    // In a legend tier the first pack of cards in the row, and only that one, must hold at least a
    // legend. Packs of other types before it don't use up the claim, as the flag is cleared
    // further down.
    bool legend_due = base::contains(core_.data->packs->reward.legend_tiers, reward.tier);
    for (int i = 0; i < int(row_.size()); ++i) {
        const base::Random own(uint64_t(pack_seed(i)));
        const PackInfo pack = packs_.pack_info(row_[size_t(i)].id);
        if (pack.type != PackType::CARDS) {
            // An empty plan still takes its place, or the indices of `plans_` would slip against
            // those of `row_`.
            plans_.push_back({.random_state = own.state()});
            continue;
        }
        // The larger number wins: a row entry of 5 cards with a pack of 8 slots asks for 8.
        PackOpening::Wish wish{.count = std::max(row_[size_t(i)].count, int(pack.slots.size())),
                               .legend_bonus = legend_bonus()};
        if (std::exchange(legend_due, false))
            wish.least = battle::Rarity::LEGEND;
        plans_.push_back(roll_pack_contents(row_[size_t(i)].id, wish, true, own));
    }
}

double Rewards::legend_bonus() const
{
    return core_.data->packs->reward.legend_bonus(core_.pack_floor(), core_.reward.luck);
}

// `random` is a copy, so rolling a plan doesn't move the generator of the caller. Contents, marks,
// rarity upgrades, one-shots and omen are rolled in this order; a step moved or added between them
// would change what a given seed brings.
Rewards::Plan Rewards::roll_pack_contents(const std::string& pack_id, const PackOpening::Wish& wish,
                                          bool one_shots, base::Random random) const
{
    const battle::BattleData& data = *core_.data->battle;
    // The row goes by the luck written down in `begin`, so that a later change of luck can't alter
    // it when it is rolled again. A single pack takes the luck of the moment.
    const int luck = one_shots ? core_.reward.luck : RunFigures(core_).luck();
    const PackOpening opening(data, *core_.data->packs, random);
    const PackOpening::Cards cards = opening.open_pack(packs_.pack_info(pack_id), pool_, wish);
    const MakersWishes::Pack& wish_of_makers = core_.data->debug->pack;
    std::vector<battle::MarkList> marks =
        battle::MarkRolls(data, random, wish_of_makers.mark_chance)
            .roll_pack_cards(cards, core_.pack_floor(), luck);
    const std::vector<bool> ups = opening.roll_rarity_ups(cards);
    const EventLogic logic(core_);
    for (size_t i = 0; i < cards.size(); ++i)
        if (ups[i])
            marks[i] = logic.upgraded_abilities(*cards[i], marks[i], 1);
    if (one_shots)
        opening.roll_one_shots(cards, marks);

    Plan plan;
    std::vector<battle::Rarity> rarities;
    for (size_t i = 0; i < cards.size(); ++i) {
        // The omen is rolled from the rarities with their marks counted in, which is why it has to
        // wait until upgrades and one-shots are done.
        rarities.push_back(data.marks.rarity_with(cards[i]->rarity, marks[i]));
        DeckEntry entry{.card_id = cards[i]->id};
        for (const battle::Mark& mark : marks[i])
            entry.abilities.push_back(data.marks.text_of(mark));
        plan.cards.push_back(std::move(entry));
    }
    plan.omen = opening.roll_omen(rarities);
    // A wish of the makers replaces the omen only after it was rolled, and is held within the
    // known ones: a negative number becomes the first, one too large becomes the rainbow.
    if (wish_of_makers.omen)
        plan.omen = PackOmen(std::clamp(*wish_of_makers.omen, 0, int(PackOmen::RAINBOW)));
    plan.random_state = random.state();
    return plan;
}

// ---- The row

bool Rewards::is_open(int index) const
{
    const std::vector<int>& opened = core_.reward.opened;
    return base::contains(opened, index);
}

int Rewards::next_closed() const
{
    // Gives the lowest closed place, or the size of the row when none is left; `open_row` uses
    // that as its end.
    int index = 0;
    while (index < int(row_.size()) && is_open(index))
        ++index;
    return index;
}

// Can start at any stop. With PACKS the row comes first; with a later stop it is skipped and the
// loop goes on from there.
Flow<> Rewards::play()
{
    const auto stay = core_.stay_at(Place::REWARD);
    // A reference, so each step forward changes the reward state itself and a save made below
    // finds the current stop in it.
    RewardStop& stop = core_.reward.stop;
    if (stop == RewardStop::PACKS) {
        co_await open_row();
        stop = RewardStop::SLOT;
    }
    for (; stop != RewardStop::END; stop = RewardStop(int(stop) + 1)) {
        // Seeded from the stop alone, so a stop rolls the same whether the player came straight
        // from the packs or loaded the game. `visit` draws on from where `roll_stop` left the
        // generator.
        random_.seed(uint64_t(base::seed_of(core_.reward.seed, "stop", int(stop))));
        if (!roll_stop(stop))
            continue;
        // Saved before the visit: after a load, the same stop is rolled and entered again.
        core_.save(RunSave::PHASE_REWARD);
        co_await visit(stop);
    }
}

bool Rewards::roll_stop(RewardStop stop)
{
    const RewardConfig::Rank rank = core_.data->rewards->ranks.of(core_.reward.rank);
    switch (stop) {
    case RewardStop::SLOT:
        return MarkSlot(*core_.data->battle, *core_.data->packs)
            .roll_due(core_.reward.strong, random_);
    case RewardStop::COOK:
        return Cooking(core_).roll_due(random_);
    case RewardStop::RELIC:
        return random_.chance(rank.relic_chance);
    case RewardStop::CHESTS:
        return random_.chance(rank.chest_chance);
    default:
        return false;
    }
}

Flow<> Rewards::visit(RewardStop stop)
{
    if (stop == RewardStop::SLOT)
        co_await ExtraRewards(core_, random_).play_slot();
    else if (stop == RewardStop::COOK)
        co_await ExtraRewards(core_, random_).visit_cook();
    else if (stop == RewardStop::RELIC)
        co_await RelicRewards(core_, random_).win_relic();
    else
        co_await RelicRewards(core_, random_).open_chests();
}

Flow<> Rewards::open_row()
{
    RewardState& reward = core_.reward;
    roll_row();
    // A saved choice that the data no longer has is made anew.
    if (reward.pack_index < 0 || reward.pack_index >= int(row_.size()) ||
        row_[size_t(reward.pack_index)].id != reward.opened_pack) {
        reward.opened_pack.clear();
        reward.pack_index = next_closed();
    }
    // Without packs the scene is still shown once, as it also carries the quest claims.
    if (row_.empty())
        co_await choose_pack();
    // A pack already picked in the save has its id in `opened_pack` and is opened without asking
    // again.
    while (next_closed() < int(row_.size())) {
        if (reward.opened_pack.empty())
            co_await choose_pack();
        const size_t index = size_t(reward.pack_index);
        random_.seed(uint64_t(pack_seed(reward.pack_index)));
        if (packs_.pack_info(row_[index].id).type == PackType::CARDS) {
            // Goes on from the state in which the contents were left, replacing the seed set just
            // above. Other types have no rolled contents and start from the seed.
            random_.set_state(plans_[index].random_state);
            co_await open_pack(row_[index].id, plans_[index], true);
        } else
            co_await RelicRewards(core_, random_).open_pack(row_[index].id, row_[index].tier);
        // Counted only after the pack is done, since `way_on` relies on that, but before
        // `next_closed`, which would otherwise find the same pack again.
        reward.opened.push_back(reward.pack_index);
        reward.opened_pack.clear();
        reward.pack_index = next_closed();
        if (reward.pack_index < int(row_.size()))
            core_.save(RunSave::PHASE_REWARD);
    }
}

Flow<> Rewards::choose_pack()
{
    // The claims are taken out of the state here, so only the first showing of the row has them.
    RewardRow row{.first = core_.reward.opened.empty(),
                  .legend_bonus = legend_bonus(),
                  .claims = std::exchange(core_.reward.claims, {})};
    for (size_t i = 0; i < row_.size(); ++i)
        row.packs.push_back({row_[i].id, plans_[i].omen});
    Moment moment{.scene = std::move(row)};
    for (int i = 0; i < int(row_.size()); ++i)
        if (!is_open(i))
            moment.options.push_back({.pick = {i}});
    if (moment.options.empty())
        moment.least = 0;
    const Answer answer = co_await core_.ask(moment);
    if (answer.picks.empty())
        co_return;
    core_.reward.pack_index = answer.picks[0].index;
    // The id is kept beside the place so that `open_row` can tell after a load whether that place
    // still holds the same pack.
    core_.reward.opened_pack = row_[size_t(core_.reward.pack_index)].id;
    core_.save(RunSave::PHASE_REWARD);
}

// ---- A pack of cards

Flow<> Rewards::open_single_pack(std::string pack_id)
{
    random_.seed(uint64_t(core_.seeds.next_seed()));
    if (packs_.pack_info(pack_id).type != PackType::CARDS) {
        co_await RelicRewards(core_, random_).open_pack(pack_id, "");
        co_return;
    }
    const Plan plan = roll_pack_contents(pack_id, {}, false, random_);
    co_await open_pack(pack_id, plan, false);
}

Flow<> Rewards::open_pack(std::string pack_id, Plan plan, bool in_row)
{
    if (plan.cards.empty()) {
        base::log_warning("pack %s: no card fits into it", pack_id);
        core_.say(Tone::WARNING, tr("[color=#ff8c5a]パックに入れられるカードがありません[/color]"));
        co_return;
    }
    const PackInfo pack = packs_.pack_info(pack_id);
    const int count = int(plan.cards.size());
    // Exactly one card must be taken if the pack allows one and doesn't sell the rest; otherwise
    // taking none is fine. A `pick` of 0 means no limit: of 5 cards, 0 allows 0 to 5, and 3 allows
    // 0 to 3.
    Moment moment{.least = pack.pick == 1 && !pack.sell_rest ? 1 : 0,
                  .most = pack.pick == 0 ? count : std::min(pack.pick, count)};
    PackOpen open{.pack_id = pack_id, .omen = plan.omen, .cards = plan.cards, .in_row = in_row};
    for (int i = 0; i < count; ++i) {
        open.warnings.push_back(
            card_warning(*core_.data->battle, core_.state, plan.cards[size_t(i)].card_id));
        moment.options.push_back({.pick = {i}});
    }
    moment.scene = std::move(open);
    const Answer answer = co_await core_.ask(moment);
    std::vector<int> kept;
    for (const Pick& pick : answer.picks)
        kept.push_back(pick.index);
    // The deck and the money change before the result is shown; the scene only reports it.
    PackTaken taken = take(pack, plan, kept);
    taken.way_on = in_row ? way_on() : tr("テスト画面に戻る");
    co_await core_.show(taken);
}

// Hands the kept places to `RunRules::take_pack`, which does the actual exchange, and then puts
// together the report. The places must be valid in `plan.cards`.
PackTaken Rewards::take(const PackInfo& pack, const Plan& plan, const std::vector<int>& kept)
{
    const battle::BattleData& data = *core_.data->battle;
    const PackTake take = RunRules(core_).take_pack(plan.cards, kept, pack.sell_rest);
    std::string names;
    for (const int index : kept) {
        const DeckEntry& entry = plan.cards[size_t(index)];
        const battle::CardDef* card = data.cards.get_card(entry.card_id);
        const battle::MarkList marks = data.marks.parse_list(entry.abilities);
        std::string notes = data.marks.total(marks, battle::MarkStat::RARITY_UP) > 0
                                ? tr("★レア度UP")
                                : std::string();
        if (const std::string visible = data.marks.names_text(marks, card); !visible.empty())
            notes += (notes.empty() ? "◆" : " ◆") + visible;
        names += (names.empty() ? "" : tr("、")) +
                 format(tr("「%s」%s"), card->card_name,
                        notes.empty() ? notes : format(tr("(%s)"), notes));
    }
    // Read after `take_pack`, so that the texts name the new totals.
    const int deck = int(core_.state.deck.size()), money = core_.state.money;
    std::vector<std::string> lines;
    if (!kept.empty()) {
        lines.push_back(format(tr("%sをデッキに加えました(デッキ %d枚)"), names, deck));
        core_.say(Tone::GOOD,
                  format(tr("[color=#9fd8ff]パックから%sをデッキに加えた[/color]"), names));
    }
    if (!take.removed.empty())
        lines.push_back(tr("⚠ 1枚しか入れられないカードのため、古いカードは外れました"));
    if (!take.discarded.empty())
        lines.push_back(tr("選ばなかったカードは売れずに消えました"));
    if (take.gained > 0) {
        lines.push_back(format(tr("売却 ◎+%d(所持金 ◎%d)"), take.gained, money));
        core_.say(Tone::GOOD,
                  format(tr("[color=#ffe27a]カードを売って ◎%d を得た(所持金 ◎%d)[/color]"),
                         take.gained, money));
    }
    PackTaken taken{.kept = kept, .money = take.gained};
    for (const std::string& line : lines)
        taken.summary += (taken.summary.empty() ? "" : "\n") + line;
    return taken;
}

/// Asked while the pack is not yet counted as opened.
std::string Rewards::way_on() const
{
    // With 3 packs and 1 opened, the current one is the second: 1 + 1 < 3, so another follows.
    // With 2 opened, 3 < 3 fails and the stage comes next.
    return core_.reward.opened.size() + 1 < row_.size() ? tr("次のパック") : tr("次のステージへ");
}

} // namespace run
