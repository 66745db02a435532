/*
 * Opens loot chests: picks a prize by weight among those of the chest's rarity that are of use
 * right now, gives it to the run and words the result. In open, usable sifts the prizes, apply
 * changes the run and returns the amount, and WORDS turns kind and amount into texts. The
 * generator is seeded from the battle's seed and moves on from chest to chest, so the order in
 * which chests are opened matters, as does the state of the run.
 */
#include "run/rewards/chest_opening.h"

#include "base/format.h"
#include "base/hash.h"
#include "base/random_picks.h"
#include "i18n/i18n.h"
#include "run/rules/run_core.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::ChestKind;
using battle::ChestPrize;

namespace {

struct Words {
    ChestKind kind;
    const char* popup;
    const char* line = "";
};
// The card kinds have no line here, because open builds theirs from the card's name and the popup.
// A kind without a row keeps the line for an empty chest.
constexpr Words WORDS[] = {
    {ChestKind::MONEY, "◎%d", "◎%d GET"},
    {ChestKind::MAX_HP, "最大HP+%d", "最大HP+%d"},
    {ChestKind::HEAL, "回復%d", "HPが%d回復"},
    {ChestKind::ARTS, "アーツ+%d", "アーツゲージ+%d"},
    {ChestKind::ARTS_FULL, "アーツ+%d", "アーツゲージ+%d"},
    {ChestKind::NEXT_BARRIER, "次バリア+%d", "次のバトル開始時にバリア+%d"},
    {ChestKind::LUCK, "運+%d", "運+%d(ずっと)"},
    {ChestKind::NEXT_AP, "次AP+%d", "次のバトル開始時にAP+%d"},
    {ChestKind::INITIAL_AP, "開始AP+%d", "バトル開始時のAP+%d(ずっと)"},
    {ChestKind::INITIAL_DRAW, "ドロー+%d", "バトル開始時のドロー+%d(ずっと)"},
    {ChestKind::CARD_HP, "HP+%d"},
    {ChestKind::CARD_ATK, "ATK+%d"},
    {ChestKind::CARD_COST, "コスト-%d"},
};

bool fills_gauge(ChestKind kind)
{
    return kind == ChestKind::ARTS || kind == ChestKind::ARTS_FULL;
}

/// The hidden mark that stands for one point; empty for what changes no card.
std::string card_mark(ChestKind kind)
{
    return kind == ChestKind::CARD_HP     ? "chest_hp"
           : kind == ChestKind::CARD_ATK  ? "chest_atk"
           : kind == ChestKind::CARD_COST ? "chest_cost"
                                          : "";
}

} // namespace

ChestOpening::ChestOpening(RunCore& core, int battle_seed, bool after_last)
    : data_(*core.data->battle), run_(core.state), rules_(core),
      random_(hash_of(battle_seed, "loot_open")), after_last_(after_last)
{
}

ChestContent ChestOpening::open(battle::Rarity rarity)
{
    ChestContent content{.rarity = rarity, .line = tr("からっぽ…")};
    std::vector<const ChestPrize*> prizes;
    for (const ChestPrize& prize : data_.loot_chest.contents[size_t(rarity)])
        if (usable(prize))
            prizes.push_back(&prize);
    if (prizes.empty())
        return content;

    const int picked =
        pick_weighted(prizes, random_, [](const ChestPrize* p) { return p->weight; });
    // When the weights yield no place, one_of picks among the usable prizes instead.
    const ChestPrize& prize = *(picked < 0 ? one_of(prizes, random_) : prizes[size_t(picked)]);
    content.kind = prize.kind;
    // Has to run before the texts are made: they need the amount really gained, the card that was
    // chosen and the gauge as it stands afterwards.
    content.amount = apply(prize, content);
    const Words* words = std::find_if(std::begin(WORDS), std::end(WORDS),
                                      [&](const Words& each) { return each.kind == prize.kind; });
    if (words == std::end(WORDS))
        return content;
    // Looks at the gauge after the gain. With a maximum of 100, a gauge of 90 and a draw of 15,
    // apply adds 10, nothing is missing any more, and the texts say MAX instead of +10.
    const bool filled = fills_gauge(prize.kind) && missing_gauge() == 0;
    content.popup = filled ? tr("アーツMAX") : format(tr(words->popup), content.amount);
    content.line = filled ? tr("アーツゲージMAX!") : format(tr(words->line), content.amount);
    // Set by apply for card prizes alone. The card is known to the data, since card_targets skips
    // the others.
    if (!content.card_id.empty())
        content.line = format(tr("カード強化!%s %s"),
                              data_.cards.get_card(content.card_id)->card_name, content.popup);
    return content;
}

int ChestOpening::missing_hp() const
{
    return rules_.max_hp() - rules_.current_hp();
}

int ChestOpening::missing_gauge() const
{
    // A gauge above its maximum counts as full, not as a negative gap.
    return std::max(0, data_.balance.special_gauge.max - run_.special_gauge);
}

bool ChestOpening::usable(const ChestPrize& prize) const
{
    if (after_last_)
        return prize.kind == ChestKind::MONEY;
    if (prize.kind == ChestKind::HEAL)
        return missing_hp() > 0;
    if (fills_gauge(prize.kind))
        return missing_gauge() > 0;
    // A prize that marks a card needs a card to take it. apply relies on this when it picks from
    // the same targets.
    return card_mark(prize.kind).empty() || !card_targets(prize).empty();
}

std::vector<size_t> ChestOpening::card_targets(const ChestPrize& prize) const
{
    const bool cheaper = prize.kind == ChestKind::CARD_COST;
    std::vector<size_t> places;
    for (size_t i = 0; i < run_.deck.size(); ++i) {
        const battle::CardDef* card = data_.cards.get_card(run_.deck[i].card_id);
        if (!card)
            continue;
        const battle::MarkList marks = data_.marks.parse_list(run_.deck[i].abilities);
        // The cost after the marks that the card already bears: a cost of 3 with 2 taken off
        // leaves 1, which can still drop, while at 0 the card is no target.
        const int cost = card->cost - data_.marks.total(marks, battle::MarkStat::COST);
        // The cost prize goes by card type and ignores the prize's own targets; the other prizes
        // test the card's kind against that bit mask.
        if (cheaper ? card->type == battle::CardType::SPELL && cost > 0
                    : prize.targets & battle::bit(card->kind))
            places.push_back(i);
    }
    return places;
}

/// Gives the amount that the player gains by it.
int ChestOpening::apply(const ChestPrize& prize, ChestContent& content)
{
    const int value = prize.value;
    const auto draw = [&] { return random_.range(prize.min, prize.max); };
    const auto add = [](auto& field, int amount) {
        field += amount;
        return amount;
    };
    switch (prize.kind) {
    case ChestKind::NONE:
        return 0;
    case ChestKind::MONEY:
        // The amount shown is what the rules report back, not the number drawn.
        return rules_.gain_money(draw());
    case ChestKind::HEAL:
        return rules_.heal(value);
    case ChestKind::ARTS:
        // Capped at the gap, so the gauge does not pass its maximum and the amount tells the true
        // gain.
        return add(run_.special_gauge, std::min(draw(), missing_gauge()));
    case ChestKind::ARTS_FULL:
        return add(run_.special_gauge, missing_gauge());
    case ChestKind::NEXT_BARRIER:
        return add(run_.next_battle_barrier, value);
    case ChestKind::NEXT_AP:
        return add(run_.next_battle_ap, value);
    case ChestKind::LUCK:
        return add(run_.luck_bonus, value);
    case ChestKind::MAX_HP:
        rules_.add_max_hp(value);
        break;
    case ChestKind::INITIAL_AP:
        rules_.add_stat("initial_ap", value);
        break;
    case ChestKind::INITIAL_DRAW:
        rules_.add_stat("initial_draw", value);
        break;
    case ChestKind::CARD_HP:
    case ChestKind::CARD_ATK:
    case ChestKind::CARD_COST: {
        DeckEntry& card = run_.deck[one_of(card_targets(prize), random_)];
        // One mark is added per point, so a value of 2 puts the same mark on the card twice. A
        // negative value adds none.
        card.abilities.insert(card.abilities.end(), size_t(std::max(0, value)),
                              card_mark(prize.kind));
        content.card_id = card.card_id;
        break;
    }
    }
    return value;
}

} // namespace run
