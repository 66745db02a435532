/*
 * Writes effect records as JSON by chance and lets the game's own readers turn them into effects.
 * One way in takes the card files, adds records to some of the cards and builds new battle data
 * from the whole; the other puts them on entries of the player's deck in a given setup. Both draw
 * from a generator seeded by the caller, so a seed brings the same effects again, as long as the
 * card data and the order of the draws stay the same.
 */
#include "players/wild_effects.h"

#include "base/random_picks.h"

#include <nlohmann/json.hpp>

namespace players {

using namespace battle;

namespace {

/// Effects that nobody would write: any trigger with any action on any target. The rules must take
/// them all, since cards, relics and marks may meet in ways that nobody has thought of.
class WildEffects {
public:
    // `data` is held by reference and must outlive this object. It is only drawn from, for ids of
    // cards and keywords.
    WildEffects(const BattleData& data, uint64_t seed) : data_(data), random_(seed) {}

    /// The game's data with one or two of them on some cards of both sides.
    std::shared_ptr<const BattleData> data()
    {
        // The records go into the raw JSON, so that from_json() reads them in the same way as
        // those already there.
        Json files = BattleData::read_files();
        // A card without a type counts as 1; type 2 alone gets the triggers of spells. push_back()
        // makes the list when a card has no effects yet.
        for (Json& card : files["cards"])
            if (random_.chance(40))
                for (Json& made : some(card.value("type", 1) == 2))
                    card["effects"].push_back(made);
        return BattleData::from_json(files);
    }

    /// Some for the cards of a deck, and heroes who live to see them all.
    void add_to(BattleSetup& setup)
    {
        setup.stats.max_hp = setup.player_hp = 500;
        // Others may hold the old definition, so a copy is changed and put in its place.
        const auto enemy = std::make_shared<EnemyDef>(*setup.enemy);
        enemy->hero_unbeatable = random_.chance(50);
        setup.enemy = enemy;
        for (DeckEntry& entry : setup.player_deck)
            if (random_.chance(10)) {
                // The card has to be in this data, since its type chooses the triggers. What stood
                // in extra_effects before is replaced.
                const CardDef* card = data_.cards.get_card(entry.card_id);
                entry.extra_effects =
                    read_effects(some(card->type == CardType::SPELL), data_, card->id);
            }
    }

private:
    /// Any name of a list, the first two of which stand for none and unknown.
    template <class Id> std::string any(Id first = Id(2), Id last = Id(int(Id::COUNT) - 1))
    {
        // Draws by number, so it leans on the order of the enum: whatever stands between first and
        // last may come up.
        return std::string(name_of(Id(random_.range(int(first), int(last)))));
    }
    template <size_t N> std::string pick(const char* const (&texts)[N])
    {
        return texts[random_.range(0, int(N) - 1)];
    }

    Json some(bool spell)
    {
        Json effects = Json::array();
        for (int i = random_.range(1, 2); i > 0; --i)
            effects.push_back(effect(spell));
        return effects;
    }

    // Effects carry further effects in their params, down to two levels below the first, as depth_
    // counts. An ordinary one makes a chain of three. A dice roll has three below it, `effect` and
    // two faces, so dice rolls on the first two levels make 1 + 3 + 9 = 13 records.
    Json effect(bool spell)
    {
        Json record;
        record["trigger"] = spell ? any(Trigger::ON_CAST, Trigger::ON_CONVERT)
                                  : any(Trigger::ON_SUMMON, Trigger::ON_COUNTDOWN);
        record["target"] = any(TargetMode::SELF, TargetMode::SIDE_3_STANDBY);
        record["action"] = any(Action::DAMAGE, Action::GOD_BLESSING);
        record["params"] = params();
        if (random_.chance(20))
            record["after_settle"] = true;
        if (random_.chance(20))
            record["once_per_turn"] = true;
        if (depth_ < 2) {
            ++depth_;
            record["params"]["effect"] = effect(spell);
            if (record["action"] == name_of(Action::DICE_ROLL))
                record["params"]["faces"] = Json::array({effect(spell), effect(spell)});
            if (record["action"] == name_of(Action::COIN_TOSS))
                record["params"]["heads"] = {{"effects", Json::array({effect(spell)})}};
            // Goes back up, so that the next effect starts from the same depth. Otherwise later
            // ones would soon carry nothing.
            --depth_;
        }
        return record;
    }

    // Fills in the same keys whatever the action is, so an action that reads another key needs it
    // added here. Those behind a roll are sometimes missing, and readers must do without them.
    Json params()
    {
        const std::vector<const CardDef*>& cards = data_.cards.cards();
        const std::vector<KeywordDef>& keywords = data_.keywords.all();
        Json params;
        params["value"] = random_.range(-1, 4);
        if (random_.chance(30))
            params["value_from"] = any<ValueKey>();
        if (random_.chance(30))
            params["count"] = random_.range(0, 4);
        if (random_.chance(20))
            params["times"] = random_.range(0, 3);
        if (random_.chance(20))
            params["random"] = random_.range(0, 2);
        params["card_id"] = base::one_of(cards, random_)->id;
        params["keyword"] = base::one_of(keywords, random_).id;
        params["status"] = any(Status::POISON, Status::STUN);
        params["slot"] = pick(
            {"l", "r", "lr", "front", "all_empty", "random_empty", "standby_random_empty", ""});
        params["column"] = pick({"chosen", "random", "all_empty", "side_adjacent"});
        params["side"] = pick({"enemy", "player"});
        params["area"] = pick(
            {"", "self_front", "enemy_field", "player_field", "chosen_front_3", "enemy_standby"});
        params["mode"] = pick({"step", "evolve", "super", "direct"});
        params["to"] = pick({"hand", "deck", "deck_top"});
        params["filter"] = pick({"", "weapon", "monster"});
        params["tags"] = Json::array({"animal", "bomb"});
        params["duration"] = random_.range(-1, 2);
        params["turns"] = random_.range(0, 2);
        params["burn"] = random_.range(0, 1);
        params["draw_after"] = random_.range(0, 1);
        params["top"] = random_.chance(50);
        params["half"] = random_.chance(50);
        params["nullify"] = random_.chance(30);
        return params;
    }

    const BattleData& data_;
    base::Random random_;
    int depth_ = 0;
};

} // namespace

std::shared_ptr<const BattleData> data_with_wild_effects(const BattleData& data, uint64_t seed)
{
    return WildEffects(data, seed).data();
}

void add_wild_effects(BattleSetup& setup, const BattleData& data, uint64_t seed)
{
    WildEffects(data, seed).add_to(setup);
}

} // namespace players
