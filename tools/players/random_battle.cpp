/*
 * Makes up battles from a seed and plays them with random commands. random_setup draws enemy,
 * character, special move and deck in a fixed order from one generator, so the same seed and data
 * give the same setup; a draw put in between changes all that follow. RandomPolicy has its own
 * generator and is asked for one command at a time.
 */
#include "players/random_battle.h"

#include "base/random_picks.h"

#include <algorithm>

namespace players {

using namespace battle;

std::shared_ptr<const BattleSetup> random_setup(const std::shared_ptr<const BattleData>& data,
                                                uint32_t seed)
{
    Random random(seed);
    const auto pick = [&](const auto& list) { return base::one_of(list, random); };
    const CardDatabase& cards = data->cards;

    const auto setup = std::make_shared<BattleSetup>();
    setup->data = data;
    setup->rng_seed = seed;
    // This pointer shares ownership of the whole data while pointing at one enemy in it, so the
    // enemy lives as long as the setup does.
    setup->enemy = std::shared_ptr<const EnemyDef>(data, pick(cards.enemies().all()));
    setup->loot_floor = random.range(1, 4);

    const Character& character = *pick(cards.characters().all());
    setup->relic_ids = character.initial_relics;
    setup->stats = cards.make_stats(character.id);
    // A character without a fitting special move leaves the setup's default in place.
    if (const SpecialMove* special = character.special("", random.range(1, 3)))
        setup->special = *special;
    setup->special_gauge = random.range(0, 100);

    const bool starter = random.chance(50) && !character.starter_decks.empty();
    if (starter) {
        for (const CardId card : pick(character.starter_decks).cards)
            setup->player_deck.push_back({cards.card(card)->id, {}, {}});
        // A starter deck is played as it stands: no marks, no extra relics and no drawn HP.
        return setup;
    }
    std::vector<const CardDef*> pool;
    for (const CardDef* card : cards.cards())
        if (card->class_id != ENEMY_CLASS && !card->retired)
            pool.push_back(card);
    // Between 12 and 30 cards, each drawn from the full pool, so the same card can come several
    // times. Each carries at most one mark, and only one that the card can bear.
    for (int i = random.range(12, 30); i > 0; --i) {
        const CardDef* card = pick(pool);
        MarkList marks;
        if (random.chance(40))
            if (const std::vector<MarkId> fitting = data->marks.candidates(card, {});
                !fitting.empty())
                marks.push_back(data->marks.usual(pick(fitting)));
        setup->player_deck.push_back({card->id, {}, marks});
    }
    // Up to four relics on top of the character's own; the same one may be drawn twice.
    for (int i = random.range(0, 4); i > 0 && !cards.relics().all().empty(); --i)
        setup->relic_ids.push_back(pick(cards.relics().all())->id);
    setup->player_hp = random.range(5, 60);
    return setup;
}

BattleCommand RandomPolicy::operator()(const BattleSession& session)
{
    const std::vector<BattleCommand> legal = session.legal_commands();
    // This comes on top of the chance that the draw below picks the end of the turn by itself.
    if (random_.chance(10))
        return BattleCommand::end_standby();
    return base::one_of(legal, random_);
}

} // namespace players
