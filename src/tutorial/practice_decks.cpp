/*
 * Manages the decks kept in the player's profile and turns one of them into a battle. A deck
 * starts empty in create(), add_block_reason() judges each further card, sortie_block_reason()
 * judges the deck as a whole, and make_setup() builds the battle from it without checking again. A
 * reason is a translated text, and an empty one means yes. The functions hold no state of their
 * own: they change the profile in memory and do not save it.
 */
#include "tutorial/practice_decks.h"

#include "base/format.h"
#include "base/text.h"
#include "collection/card_pool.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <tuple>

namespace tutorial {
namespace {

std::string default_name(const PlayerProfile& profile, const battle::Character& character)
{
    const auto& decks = profile.practice_decks;
    // Takes the lowest number whose name is free, so a gap left by a removed or renamed deck is
    // filled first. A translation of the pattern must keep {n}; without it each round would give
    // the same name, and the loop could not get past a deck that has it.
    for (int number = 1;; number++) {
        const std::string name =
            format_named(tr("{name}のデッキ{n}"), {{"name", character.name}, {"n", number}});
        if (std::none_of(decks.begin(), decks.end(),
                         [&](const PracticeDeck& deck) { return deck.name == name; }))
            return name;
    }
}

} // namespace

int PracticeDecks::class_of(const battle::CardDatabase& cards, const std::string& character_id)
{
    const battle::Character* character = cards.characters().find(character_id);
    // An unknown character gives class 0.
    return character ? character->class_id : 0;
}

bool PracticeDecks::can_use(const battle::CardDatabase& cards, int class_id,
                            const std::string& card_id)
{
    return collection::fits_deck(cards.known_card(card_id), class_id);
}

Texts PracticeDecks::pool(const PlayerProfile& profile, const battle::CardDatabase& cards,
                          int class_id)
{
    Texts ids = profile.owned_card_ids();
    std::erase_if(ids, [&](const std::string& id) { return !can_use(cards, class_id, id); });
    sort_ids(cards, ids);
    return ids;
}

void PracticeDecks::sort_ids(const battle::CardDatabase& cards, Texts& ids)
{
    std::sort(ids.begin(), ids.end(), [&](const std::string& a, const std::string& b) {
        const battle::CardDef* first = cards.known_card(a);
        const battle::CardDef* second = cards.known_card(b);
        // The id as the last key settles ties, so the order does not depend on how the ids came
        // in. Both lookups are dereferenced: each id must be in the database.
        return std::tie(first->cost, first->type, a) < std::tie(second->cost, second->type, b);
    });
}

std::string PracticeDecks::add_block_reason(const PlayerProfile& profile,
                                            const battle::CardDatabase& cards, int class_id,
                                            const Texts& deck, const std::string& card_id)
{
    if (!can_use(cards, class_id, card_id))
        return tr("このキャラのデッキには入れられません");
    if (int(deck.size()) >= MAX_CARDS)
        return format_named(tr("デッキは{max}枚までです"), {{"max", MAX_CARDS}});
    // Counts the copies already in the deck: with 2 owned and 2 in the deck, a third is refused.
    if (std::count(deck.begin(), deck.end(), card_id) >= profile.card_count(card_id))
        return tr("持っている枚数をすべて入れています");
    return {};
}

profile::Counts PracticeDecks::shortage(const PlayerProfile& profile, const Texts& deck)
{
    profile::Counts missing;
    for (const std::string& id : deck)
        missing[id]++;
    // Turns copies needed into copies lacking: 3 in the deck and 2 owned leave 1. Cards with
    // enough copies end at 0 or below and are dropped, so an empty result means that nothing is
    // missing.
    for (auto& [id, count] : missing)
        count -= profile.card_count(id);
    std::erase_if(missing, [](const auto& entry) { return entry.second <= 0; });
    return missing;
}

std::string PracticeDecks::sortie_block_reason(const PlayerProfile& profile,
                                               const battle::CardDatabase& cards,
                                               const PracticeDeck& deck)
{
    // The first obstacle found is the one reported. The character comes first, since the class
    // check further down needs its class.
    if (!cards.characters().find(deck.character))
        return tr("キャラが見つかりません");
    if (!shortage(profile, deck.cards).empty())
        return tr("持っていないカードが入っています");
    const int class_id = class_of(cards, deck.character);
    if (!std::all_of(deck.cards.begin(), deck.cards.end(),
                     [&](const std::string& id) { return can_use(cards, class_id, id); }))
        return tr("入れられないカードが入っています");
    const int count = int(deck.cards.size());
    if (count < MIN_CARDS)
        return format_named(tr("デッキは{min}枚以上必要です(いま{count}枚)"),
                            {{"min", MIN_CARDS}, {"count", count}});
    if (count > MAX_CARDS)
        return format_named(tr("デッキは{max}枚までです(いま{count}枚)"),
                            {{"max", MAX_CARDS}, {"count", count}});
    return {};
}

PracticeDeck* PracticeDecks::find(PlayerProfile& profile, const std::string& deck_id)
{
    // The pointer leads into the profile's own list, so adding or removing decks can make it
    // invalid.
    for (PracticeDeck& deck : profile.practice_decks)
        if (deck.id == deck_id)
            return &deck;
    return nullptr;
}

bool PracticeDecks::is_full(const PlayerProfile& profile)
{
    return int(profile.practice_decks.size()) >= PlayerProfile::MAX_PRACTICE_DECKS;
}

PracticeDeck* PracticeDecks::create(PlayerProfile& profile, const battle::CardDatabase& cards,
                                    const std::string& character_id)
{
    const battle::Character* character = cards.characters().find(character_id);
    if (is_full(profile) || !character)
        return nullptr;
    // The lowest free number: with pd_1 and pd_3 present the new deck is pd_2. The id of a removed
    // deck can therefore come back for another one.
    int number = 1;
    while (find(profile, format("pd_%d", number)))
        number++;
    profile.practice_decks.push_back({.id = format("pd_%d", number),
                                      .name = default_name(profile, *character),
                                      .character = character_id});
    return &profile.practice_decks.back();
}

void PracticeDecks::remove(PlayerProfile& profile, const std::string& deck_id)
{
    std::erase_if(profile.practice_decks,
                  [&](const PracticeDeck& deck) { return deck.id == deck_id; });
}

bool PracticeDecks::rename(PlayerProfile& profile, const std::string& deck_id,
                           std::string_view name)
{
    PracticeDeck* deck = find(profile, deck_id);
    // A name of blanks only is refused and the old one stays.
    if (!deck || trimmed(name).empty())
        return false;
    deck->name = trimmed(name);
    return true;
}

std::shared_ptr<const battle::BattleSetup>
PracticeDecks::make_setup(const std::shared_ptr<const battle::BattleData>& data,
                          const PracticeDeck& deck, const run::EnemyCodex::Entry& entry,
                          const std::string& special_id, int seed)
{
    const auto setup = std::make_shared<battle::BattleSetup>();
    setup->data = data;
    setup->loot_chest = std::make_shared<battle::LootChest>(); // none drop
    setup->player_deck = battle::BattleSetup::deck_from_ids(deck.cards);
    // With an unknown character the setup keeps its default stats and has no special move set.
    if (const battle::Character* character = data->cards.characters().find(deck.character)) {
        setup->stats = battle::PlayerStats::create(character->stats);
        // The level of the special move follows the map where the enemy is met: index 0 gives
        // level 1, index 2 gives level 3, and a negative index still gives 1.
        if (const battle::SpecialMove* special =
                character->special(special_id, std::max(1, entry.map_index + 1)))
            setup->special = *special;
    }
    // The setup owns a scaled enemy of its own; the definition in the codex entry stays as it is.
    setup->enemy = std::make_shared<battle::EnemyDef>(
        run::scaled_enemy(*entry.enemy, entry.first, entry.unit_hp_first));
    setup->enemy_buffs = setup->enemy->extra_buffs;
    // Seed 0 asks for a fresh one, so it cannot be used to repeat a battle; any other value can.
    setup->rng_seed = uint32_t(seed != 0 ? seed : base::fresh_seed());
    return setup;
}

} // namespace tutorial
