/*
 * Plays whole battles from tables of text and compares what can be seen afterwards with what the
 * row expects. The test at the end replaces card names such as BOLT in a row's setup, builds a
 * fresh ShortBattle from it, lets it play the commands and then asks it for each key in the row's
 * last column. ShortBattle turns the setup into card, relic and enemy data and owns the session
 * that the commands act on. Cards have to be added before the battle data is built, since
 * everything read later refers to that data. A failing check does not stop the remaining rows.
 */
#include "base/contains.h"
#include "battle/battle_session.h"
#include "small_data.h"

#include "base/format.h"
#include "i18n/data_loader.h"

#include <gtest/gtest.h>

#include <cstring>
#include <sstream>

// What a player would notice when a rule breaks: a few cards against a few foes, what the player
// does, and what is to be seen afterwards. One row a rule.

using namespace battle;

namespace {

/// Cards are written as they are read aloud: "2/3 guardian barrier:1 #animal object", then "@1" for
/// a column and "@1b" for the enemy's back row. Whole records are taken as they stand.
struct Row {
    // Printed as the trace of a failure, so it should name the rule and not the cards.
    const char* rule;
    /// Keys: hand, foes, deck, top (lists of cards), marks (of the deck's first card), foe,
    /// balance, loot_chest (records), relics, contracts, floor, hp, ap, gauge.
    const char* setup;
    /// play:0>2 cast:0>e1 cast:0>foe evolve:p1 super:p1 convert:0 special restore end; behind "!"
    /// the reason for which it is refused.
    const char* commands;
    // Pairs of key and value with spaces between them, compared as text. The keys are those that
    // ShortBattle::value knows, for example "hp=17 p0=3/1 e0.stun=0".
    const char* seen;
};

// Indexed by the number of a battle result's reason, so the order must match that enum and a new
// reason needs its text here. The first entry is empty.
constexpr const char* REASONS[] = {"", "hero_defeated", "both_defeated", "fatigue", "time_up"};

// One battle for one row. The constructor sets it up, play changes it and value reads it; nothing
// carries over to another row.
class ShortBattle {
public:
    // The order matters: all cards go into files_ first, then the battle data is made from them,
    // and then the enemy, contracts, marks and special move are read against that data.
    explicit ShortBattle(const char* text)
    {
        const Json wanted = Json::parse(text);
        // The card list starts empty and grows with each call of add. Relic records are stored
        // here whole, while the setup further down gets their ids.
        files_ = {{"cards", Json::array()}, {"relics", get_list(wanted, "relics")}};
        // Keywords and abilities come from the game's own data files, so a change of their numbers
        // there can change what these rows see.
        for (const char* name : {"keywords", "abilities"})
            files_[name] = i18n::DataLoader::read_json(format("data/%s.json", name)).value();
        // Left to the row, so a rule such as fatigue or a chest drop has to be switched on in the
        // setup that tests it.
        for (const char* name : {"balance", "loot_chest"})
            files_[name] = get_object(wanted, name);

        const auto setup = std::make_shared<BattleSetup>();
        for (const Json& card : get_list(wanted, "hand"))
            setup->initial_hand.push_back(add(card).id);
        // Makes cards known without putting them into a pile, for those that are named by id
        // elsewhere, such as a warlord's "rider" or the tools that gold buys.
        for (const Json& card : get_list(wanted, "also"))
            add(card);
        for (const Json& card : get_list(wanted, "top"))
            setup->deck_top.push_back(add(card).id);
        Json deck = get_list(wanted, "deck");
        // A missing deck becomes ten plain 1/1 cards, so turns can draw. A deck written as []
        // stays empty, which the rows about fatigue need; hence the test for the key and not for
        // the length.
        if (!wanted.contains("deck"))
            deck.insert(deck.end(), 10, "1/1");
        for (const Json& card : deck)
            setup->player_deck.push_back({add(card).id, {}, {}});

        // An enemy with 30 HP and no monsters unless the row says otherwise. Most expected "foe"
        // values count down from this 30.
        Json foe{{"hp", 30}, {"fixed_columns", true}, {"spawns", Json::array()}};
        for (const Json& card : get_list(wanted, "foes")) {
            const Card added = add(card);
            // The front row is named, and an empty text stands for the back row.
            foe["spawns"].push_back({{"card_id", added.id},
                                     {"column", added.column},
                                     {"row", added.back ? "" : "front"}});
        }
        // Replaces whole keys, without merging below them: a row that gives its own "spawns" here
        // loses the monsters from "foes".
        foe.update(get_object(wanted, "foe"));

        // From here on a card added to files_ would no longer reach the battle.
        setup->data = BattleData::from_json(files_);
        setup->enemy = read_enemy(foe, *setup->data);
        // The setup carries the buffs separately from the enemy, so they have to be handed over
        // for a row's "extra_buffs" to work.
        setup->enemy_buffs = setup->enemy->extra_buffs;
        for (const Json& contract : get_list(wanted, "contracts"))
            setup->contracts.push_back(read_contract(contract, *setup->data));
        setup->loot_floor = get_int(wanted, "floor", 1);
        // Marks belong to one copy in the deck, not to the card's record. Rows with marks use a
        // deck of one card and "draw": 1, so the marked copy is sure to be in the hand.
        if (!setup->player_deck.empty())
            setup->player_deck[0].abilities =
                setup->data->marks.parse_list(get_list(wanted, "marks"));
        for (const Json& relic : get_list(wanted, "relics"))
            setup->relic_ids.push_back(get_text(relic, "id"));
        setup->stats = PlayerStats::defaults();
        // Nothing is drawn at the start unless a row asks for it, so the indexes in the commands
        // count the cards of "hand" in their written order.
        setup->stats.initial_draw = get_int(wanted, "draw");
        setup->player_hp = get_int(wanted, "hp", 20);
        // Nine AP at the start, which is why one turn later the rows see ap=10.
        setup->initial_ap_override = get_int(wanted, "ap", 9);
        // The special move exists just for rows that name a gauge. It deals 7, so using it brings
        // the enemy from 30 to 23.
        if (wanted.contains("gauge")) {
            setup->special.id = "gust";
            setup->special.effects =
                read_effects(Json::parse(R"([{"target": "enemy_hero", "action": "damage",
                                              "params": {"value": 7}}])"),
                             *setup->data, "gust");
            setup->special_gauge = get_int(wanted, "gauge");
        }
        session_ = BattleSession::create(setup);
    }

    // Takes the commands one after another and checks for each whether it was accepted, or refused
    // for the reason behind "!". A played card leaves the hand, so the next card moves up to its
    // index: "play:0>0 play:0>1" plays two different cards.
    void play(const char* commands)
    {
        std::istringstream words(commands);
        for (std::string word; words >> word;) {
            const size_t refused = word.find('!');
            // No "!" means an empty reason, which is what the code of an accepted command must
            // equal. Thus an unexpected refusal fails the row at the command itself.
            const std::string reason = refused == std::string::npos ? "" : word.substr(refused + 1);
            if (word == "restore") {
                // Asked before the rebuild, because the price depends on what was done in the turn
                // that is about to be thrown away.
                const bool costs = session_->restore_turn_cost() > 0;
                // Going back replaces the whole session, so pointers into the old one are void
                // afterwards.
                session_ = session_->rebuilt_at_turn_start();
                ASSERT_TRUE(session_);
                // When going back is free there is nothing left to submit. Otherwise the command
                // goes to the rebuilt session, which takes the HP there: 20 - 3 = 17 after a
                // played card, but still 20 after a mere conversion.
                if (!costs)
                    continue;
            }
            EXPECT_EQ(error_code(session_->submit(command(word.substr(0, refused))).error), reason)
                << word;
        }
    }

    // Gives the text for one key. Fixed names are tried first and what is left is read as a cell,
    // so names like "extra" or "poison" are not mistaken for the cells "e" or "p".
    std::string value(const std::string& key) const
    {
        const BattleState& state = session_->state();
        // Null as long as the battle goes on; "lost_cards" is then 0, and "won" and "lost" are
        // both "no".
        const BattleResult* result = session_->result();
        const std::pair<const char*, int> numbers[] = {
            {"turn", state.turn},
            {"extra", state.is_extra_turn},
            {"ap", state.ap},
            {"hp", state.player_hero.hp},
            {"foe", state.enemy_hero.hp},
            {"poison", state.enemy_hero.statuses[Status::POISON]},
            {"hand", int(state.hand.size())},
            {"deck", int(state.deck.size())},
            {"grave", int(state.discard_pile.size())},
            {"gold", state.gold},
            {"gauge", state.special_gauge},
            {"overkill", state.overkill_total},
            {"money", state.money_dropped},
            {"chests", int(state.chests.size())},
            {"remaining", session_->enemy_remaining()},
            {"lost_cards", result ? int(result->one_shot_used.size()) : 0},
        };
        for (const auto& [name, number] : numbers)
            if (key == name)
                return std::to_string(number);
        // One comparison serves both keys: "won" needs the player as winner, "lost" needs anyone
        // else. With the enemy as winner, "lost" gives the reason and "won" gives "no".
        if (key == "won" || key == "lost")
            return result && (result->winner == Side::PLAYER) == (key == "won")
                       ? REASONS[size_t(result->reason)]
                       : "no";
        if (key == "foes")
            return all_foes();
        // Reads the first two characters of the key, so "e0" and "e0.stun" find the same unit.
        const BattleUnit* unit = unit_at(key);
        // Without a unit in the cell the key falls through to "-", even with a dot in it.
        if (const size_t dot = key.find('.'); dot != std::string::npos && unit) {
            const std::string what = key.substr(dot + 1);
            // What stands behind the dot may be a status or a keyword. The status is looked up
            // first, and a name that is none, as Statuses::holds tells, is taken for a keyword.
            const Status status = find_id<Status>(what);
            return std::to_string(Statuses::holds(status)
                                      ? unit->statuses[status]
                                      : unit->keyword_value(find_id<KeywordId>(what)));
        }
        return unit ? format("%d/%d", unit->current_atk, unit->current_hp) : "-";
    }

private:
    // What a list needs to know of an added card. Column and row matter to "foes" alone; the other
    // lists use the id.
    struct Card {
        std::string id;
        int column = 0;
        bool back = false;
    };

    // Puts a card into the card list and returns its id and place. Whole records and short texts
    // are treated differently when the same card comes twice.
    Card add(const Json& card)
    {
        if (card.is_object()) {
            Json& cards = files_["cards"];
            // A record such as BOLT may stand in several piles, yet it must be in the card list
            // once. The whole records are compared, not just the ids.
            if (!base::contains(cards, card))
                cards.push_back(card);
            // Whole records have no place of their own, so such a foe stands in the front row at
            // column 0.
            return {get_text(card, "id")};
        }
        // The id comes from the number of cards so far, "card 0" for the first. Two cards written
        // "1/1" are therefore two separate cards with the same numbers.
        Card added{.id = format("card %d", files_["cards"].size())};
        Json record{{"id", added.id}, {"cost", 0}, {"keywords", Json::object()}};
        std::istringstream words(as_text(card));
        for (std::string word; words >> word;) {
            const size_t colon = word.find(':');
            // Just a test for the form "2/3": both numbers are scanned into the column as scratch
            // space, and the true values are read below. A keyword like "barrier:1" does not start
            // with a number and fails it.
            if (std::sscanf(word.c_str(), "%d/%d", &added.column, &added.column) == 2) {
                record["atk"] = std::atoi(word.c_str());
                record["hp"] = std::atoi(word.substr(word.find('/') + 1).c_str());
                // Clears the scratch value. The place must therefore stand behind the numbers, as
                // in "0/9 @1"; the other way round the column would go back to 0.
                added.column = 0;
            } else if (word[0] == '@') {
                // One digit, so columns go up to 9 here.
                added.column = word[1] - '0';
                added.back = word.ends_with("b");
            } else if (word[0] == '#')
                record["tags"].push_back(word.substr(1));
            else if (word == "object")
                record["type"] = 3;
            else
                record["keywords"][word.substr(0, colon)] =
                    colon == std::string::npos ? 1 : std::atoi(word.substr(colon + 1).c_str());
        }
        files_["cards"].push_back(record);
        return added;
    }

    /// "p2" in the player's row, "e2" in the enemy's front row, "b2" behind it.
    const BattleUnit* unit_at(const std::string& cell) const
    {
        // Letters other than "p" and "e" mean the back row.
        const int row = cell[0] == 'p'   ? ROW_PLAYER_FIELD
                        : cell[0] == 'e' ? ROW_ENEMY_FIELD
                                         : ROW_ENEMY_STANDBY;
        // An empty cell leads to a null pointer, which value shows as "-".
        return session_->find_unit(session_->state().row(row)[size_t(cell[1] - '0')]);
    }

    /// For those who stand at random: how many they are, and their ATK and HP together.
    std::string all_foes() const
    {
        // Empty cells are skipped, and both enemy rows count. Five riders with 0 ATK and 2 HP give
        // "5:0/10", wherever they stand.
        int count = 0, atk = 0, hp = 0;
        for (const int row : {ROW_ENEMY_FIELD, ROW_ENEMY_STANDBY})
            for (const UnitId id : session_->state().row(row))
                if (const BattleUnit* unit = session_->find_unit(id)) {
                    ++count;
                    atk += unit->current_atk;
                    hp += unit->current_hp;
                }
        return format("%d:%d/%d", count, atk, hp);
    }

    // Turns a word like "cast:0>e1" into a command: "cast" before the colon, the index behind it,
    // the target behind the arrow. Cells are looked up as the battle stands now, so this has to
    // run after the commands before it.
    BattleCommand command(const std::string& word) const
    {
        const size_t colon = word.find(':');
        const std::string kind = word.substr(0, colon);
        const std::string what = colon == std::string::npos ? "" : word.substr(colon + 1);
        const size_t arrow = what.find('>');
        const std::string target = arrow == std::string::npos ? "" : what.substr(arrow + 1);
        // The index still has the arrow behind it, "0>2", but std::stoi stops at the first
        // character that is not a digit and gives 0.
        if (kind == "play")
            return BattleCommand::play_card(std::stoi(what), std::stoi(target));
        // Spells take no cell, hence the -1. The target is nobody, the enemy himself or the unit
        // in a cell; that cell must be occupied, as its unit is used without a test.
        if (kind == "cast")
            return BattleCommand::play_card(std::stoi(what), -1,
                                            target.empty()    ? NO_UNIT
                                            : target == "foe" ? ENEMY_HERO
                                                              : unit_at(target)->instance_id);
        // Both kinds go the same way and differ in the flag at the end. The cell must hold a unit.
        if (kind == "evolve" || kind == "super")
            return BattleCommand::evolve(unit_at(what)->instance_id, {}, kind == "super");
        if (kind == "convert")
            return BattleCommand::convert_card(std::stoi(what));
        // Whatever has not been matched so far ends the turn, which is how "end" works.
        return kind == "special"   ? BattleCommand::use_special()
               : kind == "restore" ? BattleCommand::restore_turn()
                                   : BattleCommand::end_standby();
    }

    // The battle's data as JSON, by file name. Complete once the constructor has built the battle
    // data from it.
    Json files_;
    // Replaced when a turn is taken back.
    std::unique_ptr<BattleSession> session_;
};

// Free of charge and worth 3 damage, so it fells a 0/3 and brings the enemy from 30 to 27. The
// rows write its name, and the test puts this text in its place.
constexpr const char* BOLT =
    R"({"id": "bolt", "type": 2, "cost": 0, "target_mode": "enemy_any",
        "effects": [{"trigger": "on_cast", "target": "chosen", "action": "damage", "params": {"value": 3}}]})";

// A weapon that deals just 1, so that bonuses for weapons stand out.
constexpr const char* KNIFE =
    R"({"id": "knife", "type": 2, "cost": 0, "tags": ["weapon"], "target_mode": "enemy_any",
        "effects": [{"trigger": "on_cast", "target": "chosen", "action": "damage", "params": {"value": 1}}]})";

// The same blow as the knife, but for 3 AP, so that a changed price shows in "ap".
constexpr const char* AXE =
    R"({"id": "axe", "type": 2, "cost": 3, "tags": ["weapon"], "target_mode": "enemy_any",
        "effects": [{"trigger": "on_cast", "target": "chosen", "action": "damage", "params": {"value": 1}}]})";

// Turns, draws and the end of a battle. With fatigue from 2 in steps of 3, two draws cost 2 + 5 =
// 7, so 20 HP become 13, or the enemy falls to 23 if it is blown back. Overkill sums up over the
// row: 5 and 3 against 4 HP leave 1 + 3 = 4. The relic that works once a turn gives 9 + 1, then 1
// for the new turn and 1 again, 12. A card with cash gives gold in place of AP: ap=10 is just the
// new turn's one.
const Row TURNS[] = {
    {"each turn brings one AP and two cards", "{}", "end", "turn=2 ap=10 hand=2 deck=8"},
    {"some turns bring more AP",
     R"({"balance": {"ap_turn_boost": {"turns": [3, 30], "repeat_every": 1}}})", "end end end end",
     "ap=16"},
    {"a battle that drags on is lost", R"({"balance": {"turn_limit": 2}})", "end end",
     "lost=time_up turn=2"},
    {"the whole row strikes before the battle is won",
     R"({"hand": ["5/5", "3/3"], "foe": {"hp": 4}})", "play:0>0 play:0>1 end",
     "won=hero_defeated overkill=4"},
    {"the enemy's skipped turn gives an extra one",
     R"({"foes": ["3/9"], "hand": [{"id": "nap", "type": 2, "cost": 0,
         "effects": [{"trigger": "on_cast", "target": "self", "action": "skip_enemy_turn"}]}]})",
     "cast:0 end", "hp=20 extra=1"},
    {"the turn after an extra one is an ordinary one",
     R"({"foes": ["3/9"], "hand": [{"id": "nap", "type": 2, "cost": 0,
         "effects": [{"trigger": "on_cast", "target": "self", "action": "skip_enemy_turn"}]}]})",
     "cast:0 end end", "hp=17 extra=0"},
    {"gold buys the dearest tools first",
     R"({"hand": ["1/1 cash:5"], "also": [
         {"id": "crown", "type": 2, "tags": ["tool"], "rarity": "legend", "cost": 0},
         {"id": "twine", "type": 2, "tags": ["tool"], "rarity": "bronze", "cost": 0}]})",
     "convert:0 end", "gold=0 ap=10 hand=4"},
    {"who falls together with the enemy has lost",
     R"({"hand": [{"id": "pyre", "type": 2, "cost": 0, "effects": [
         {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 30}},
         {"trigger": "on_cast", "target": "self_hero", "action": "damage", "params": {"value": 20}}]}]})",
     "cast:0", "lost=both_defeated"},
    {"an empty deck hurts more each time",
     R"({"deck": [], "balance": {"fatigue": {"enabled": true, "start": 2, "step": 3}}})", "end",
     "hp=13"},
    {"an empty deck can kill",
     R"({"hp": 2, "deck": [], "balance": {"fatigue": {"enabled": true}}})", "end", "lost=fatigue"},
    {"cards beyond a full hand go to the graveyard", R"({"balance": {"hand_max": 3}})", "end end",
     "hand=3 grave=1 deck=6"},
    {"a relic heals after the victory",
     R"({"hp": 10, "foe": {"hp": 3}, "hand": [BOLT], "relics": [{"id": "tea", "name": "tea", "effects":
         [{"trigger": "on_battle_won", "action": "heal", "params": {"value": 4}}]}]})",
     "cast:0>foe", "won=hero_defeated hp=14"},
    {"what works once a turn works again in the next",
     R"({"hand": ["1/1", "1/1", "1/1"], "relics": [{"id": "drum", "name": "drum", "effects":
         [{"trigger": "on_card_played", "action": "gain_ap", "limit": {"count": 1, "per": "turn"}}]}]})",
     "play:0>0 play:0>1 end play:0>2", "ap=12"},
    {"weapons draw five cards a turn, not the whole deck",
     R"({"hand": [KNIFE, KNIFE, KNIFE, KNIFE, KNIFE, KNIFE], "relics": [{"id": "drum", "name": "drum", "effects":
         [{"trigger": "on_turn_start", "action": "weapon_draw_turn", "params": {"count": 5}}]}]})",
     "cast:0>foe cast:0>foe cast:0>foe cast:0>foe cast:0>foe cast:0>foe", "hand=5 deck=5"},
    {"some relics work every other turn",
     R"({"relics": [{"id": "bell", "name": "bell", "effects":
         [{"trigger": "on_turn_start", "action": "gain_ap", "filter": {"every_turns": 2}}]}]})",
     "end end", "ap=12"},

    {"a fan blows weariness back",
     R"({"deck": [], "balance": {"fatigue": {"enabled": true, "start": 2, "step": 3}},
         "relics": [{"id": "fan", "name": "fan", "modifiers": [{"kind": "fatigue_to_enemy", "value": 1}]}]})",
     "end", "hp=20 foe=23"},
    {"some relics wait until half of the HP is gone",
     R"({"hp": 12, "foes": ["3/9"], "relics": [{"id": "reed", "name": "reed", "effects":
         [{"trigger": "on_turn_start", "action": "gain_ap", "filter": {"hp_percent_at_most": 50}}]}]})",
     "end", "hp=9 ap=11"},
    {"what a turn grants may be for monsters only",
     R"({"hand": [{"id": "baton", "type": 2, "cost": 0, "effects": [{"trigger": "on_cast", "action": "grant_turn_effect",
             "params": {"effect": {"trigger": "on_card_played", "action": "gain_ap", "filter": {"card_type": "monster"}}}}]},
         BOLT, "1/1"]})",
     "cast:0 cast:0>foe play:0>0", "ap=10"},
    {"a card laid on top of the deck is one of its own",
     R"({"deck": ["1/1", BOLT], "top": [BOLT]})", "", "deck=2"},
};

// How units strike. Halves round up: 5 and then 3 make 8, and with weak 3 and then 2 make 5. The
// slow one waits a turn and then deals 6 + 3 = 9. Of two guardians equally near, the one in the
// lower column steps in. Piercing passes on 10 - 4 = 6, so the one behind, who then comes forward,
// has 3 left. Lifesteal cannot heal above the full 9, so two turns give 9 - 3 + 1 - 3 = 4. Venom
// of 2 bites for 2 after a strike of 1: 30 - 3 = 27, with 1 left.
const Row ATTACKS[] = {
    {"a second strike has half the power, rounded up", R"({"hand": ["5/5 double"]})",
     "play:0>0 end", "foe=22"},
    {"the weak strike with half their power, rounded up", R"({"hand": ["5/5 double weak:3"]})",
     "play:0>0 end", "foe=25"},
    {"the slow gather strength first", R"({"hand": ["3/5 slow double"]})", "play:0>0 end",
     "foe=30"},
    {"the slow strike twice as hard", R"({"hand": ["3/5 slow double"]})", "play:0>0 end end",
     "foe=21"},
    {"a scythe cuts its neighbours' columns, too",
     R"({"hand": ["2/9 kamaitachi"], "foes": ["0/9", "0/9 @1", "0/9 @2"]})", "play:0>0 end",
     "e0=0/7 e1=0/7 e2=0/9 foe=30"},
    {"the nearest guardian steps in",
     R"({"hand": ["4/9"], "foes": ["0/9 guardian @1", "0/9 guardian @3"]})", "play:0>2 end",
     "e1=- e2=0/5 e3=0/9 foe=30"},
    {"a hunter of monsters leaves objects alone",
     R"({"hand": ["4/9 monster_only"], "foes": ["0/9 object"]})", "play:0>0 end", "e0=0/9 foe=30"},
    {"what pierces goes on behind",
     R"({"hand": ["10/9 pierce"], "foes": ["0/4 vulnerable:5", "0/9 @0b"]})", "play:0>0 end",
     "e0=0/3 foe=30"},
    {"what pierces ends at a barrier", R"({"hand": ["10/9 pierce"], "foes": ["0/4 barrier:1"]})",
     "play:0>0 end", "e0=0/4 e0.barrier=0 foe=30"},
    {"strikes pass a wraith by", R"({"hand": ["4/9"], "foes": ["0/9 wraith"]})", "play:0>0 end",
     "e0=0/9 foe=26"},
    {"a full counter turns the strike round", R"({"hand": ["4/9"], "foes": ["0/9 full_counter"]})",
     "play:0>0 end", "p0=4/5 e0=0/9"},
    {"a counter hurts whoever strikes", R"({"hand": ["4/9"], "foes": ["0/9 counter:2"]})",
     "play:0>0 end", "p0=4/7 e0=0/5"},
    {"those who live on blood heal by what they deal",
     R"({"hand": ["1/9 lifesteal"], "foes": ["3/30"]})", "play:0>0 end end", "p0=1/4"},
    {"a wave rolls to both sides",
     R"({"hand": ["4/9 hado:2"], "foes": ["0/9", "0/9 @1", "0/9 @2"]})", "play:0>1 end",
     "e0=0/7 e1=0/5 e2=0/7"},
    {"a shock goes through to the back row",
     R"({"hand": ["4/9 shockwave"], "foes": ["0/9", "0/9 @0b"]})", "play:0>0 end", "e0=0/5 b0=0/5"},
    {"venom reaches the enemy himself", R"({"hand": ["1/9 venom:2"]})", "play:0>0 end",
     "foe=27 poison=1"},
    {"slayers fell whatever they touch, but the sturdy",
     R"({"hand": ["1/9 slayer", "1/9 slayer"], "foes": ["0/9 sturdy", "0/9 @1"]})",
     "play:0>0 play:0>1 end", "e0=0/8 e1=-"},
    {"who is stunned misses a turn", R"({"hand": ["1/9 war_god"], "foes": ["3/9"]})",
     "play:0>0 end", "p0=1/9 e0.stun=0"},
    {"a conqueror pays with blood", R"({"hand": ["9/5 conquest"], "foes": ["6/20"]})",
     "play:0>0 end", "p0=- e0=6/11 hp=14"},
    {"a mad dog looks for the strongest",
     R"({"hand": ["4/9 mad_dog"], "foes": ["1/9 @1", "2/9 @3"]})", "play:0>0 end",
     "p0=- p3=4/7 e3=2/5"},
    {"peace makes all blows small", R"({"hand": ["9/9"], "foes": ["0/9 peace"]})", "play:0>0 end",
     "e0=0/8"},
    {"guardians in the back row guard nobody",
     R"({"hand": ["4/9"], "foes": ["0/9 @1", "0/9 guardian @1b"]})", "play:0>0 end",
     "foe=26 b1=0/9"},

    {"some strike monsters twice as hard", R"({"hand": ["2/9 blade_fist"], "foes": ["0/9"]})",
     "play:0>0 end", "e0=0/5"},
    {"some only strike once they have evolved",
     R"({"hand": [{"id": "egg", "cost": 0, "atk": 4, "hp": 9, "attack_needs_evolve": true}]})",
     "play:0>0 end evolve:p0 end", "foe=24"},
    {"a kill in a fight has its own reward",
     R"({"foes": ["0/3"], "hand": [{"id": "cat", "cost": 0, "atk": 5, "hp": 9, "effects":
         [{"trigger": "on_attack_kill", "action": "gain_ap"}]}]})",
     "play:0>0 end", "ap=11"},
    {"the fallen servants of a necromancer come back to the hand",
     R"({"hand": ["1/1 necro"], "foes": ["3/9"]})", "play:0>0 end", "p0=- hand=3 grave=0"},
};

// The order in which a hit passes its protections. The weak spot raises 5 first and stone skin
// then cuts it to 1; the other way round more would get through. A block of 3 stops a 3 entirely
// and spares the barrier, while 2 of a 5 pass and use it up. With bars of 10 and 15, a strike of
// 13 leaves 3 overkill and the second strike in that turn does nothing. Revival gives 55 percent
// of 20, which is 11. A bomb's 2 plus 50 percent is 3.
const Row HITS[] = {
    {"stone skin comes after the weak spot",
     R"({"hand": ["5/9"], "foes": ["0/9 vulnerable:3 stone_skin"]})", "play:0>0 end",
     "e0=0/8 e0.vulnerable=2"},
    {"a block spares the barrier", R"({"hand": ["3/9"], "foes": ["0/9 blocker:3 barrier:1"]})",
     "play:0>0 end", "e0=0/9 e0.barrier=1"},
    {"a barrier takes what the block lets through",
     R"({"hand": ["5/9"], "foes": ["0/9 blocker:3 barrier:1"]})", "play:0>0 end",
     "e0=0/9 e0.barrier=0"},
    {"some feel nothing but strikes", R"({"hand": [BOLT], "foes": ["0/9 attack_only"]})",
     "cast:0>e0", "e0=0/9"},
    {"a broken bar guards the next until the turn is over",
     R"({"hand": ["13/9", "5/9"], "foe": {"hp_bars": [10, 15]}})", "play:0>0 play:0>1 end",
     "foe=15 overkill=3 won=no"},
    {"the unbeatable keep their last HP",
     R"({"hand": ["9/9"], "foe": {"hp": 5, "hero_unbeatable": true}})", "play:0>0 end", "foe=1"},
    {"the invulnerable lose nothing", R"({"hand": ["9/9"], "foe": {"hero_invulnerable": true}})",
     "play:0>0 end", "foe=30"},
    {"a relic brings the fallen back",
     R"({"hp": 5, "foes": ["25/9"], "relics": [{"id": "ember", "name": "ember", "effects":
         [{"trigger": "on_player_death", "action": "revive", "params": {"hp_percent": 55}}]}]})",
     "end", "hp=11 lost=no"},
    {"but only once",
     R"({"hp": 5, "foes": ["25/9"], "relics": [{"id": "ember", "name": "ember", "effects":
         [{"trigger": "on_player_death", "action": "revive", "params": {"hp_percent": 55}}]}]})",
     "end end", "lost=hero_defeated"},
    {"a relic softens each blow",
     R"({"foes": ["3/9"], "relics": [{"id": "vest", "name": "vest",
         "modifiers": [{"kind": "damage_taken_reduction", "value": 1}]}]})",
     "end", "hp=18"},
    {"a longer fuse makes a bomb on the board hit harder",
     R"({"hand": ["0/1 #bomb explode:2"], "foes": ["1/9"], "relics": [{"id": "fuse", "name": "fuse",
         "modifiers": [{"kind": "tag_unit_damage_percent", "tag": "bomb", "value": 50}]}]})",
     "play:0>0 end", "e0=1/6"},
    {"an open flank takes twice as much", R"({"hand": ["2/9"], "foes": ["0/9 vulnerable:2"]})",
     "play:0>0 end", "e0=0/5"},

    {"a relic hardens each blow",
     R"({"foes": ["3/9"], "relics": [{"id": "thorn", "name": "thorn",
         "modifiers": [{"kind": "damage_taken_increase", "value": 1}]}]})",
     "end", "hp=16"},
    {"a wound wakes a relic",
     R"({"foes": ["3/9"], "relics": [{"id": "salt", "name": "salt", "effects":
         [{"trigger": "on_player_damaged", "action": "gain_ap"}]}]})",
     "end", "ap=11"},
};

// What the player may do, its price and its refusals. An evolve adds 2 ATK for 2 AP; over two
// turns the AP go 9, 7, 8, 6, 7, and a third evolve is refused. Half the rate turns 5 gauge into
// 2, rounded down. The sale lowers an axe to 1 for one turn: 9 - 1 + 1 - 3 = 6. The bell strikes
// twice for each cast, so two casts deal 12, which holds only if its copy has the mark, too. One
// exiled unit makes the moon cost 3 - 2 = 1.
const Row COMMANDS[] = {
    {"two cards do not fit one cell", R"({"hand": ["1/1", "1/1"]})",
     "play:0>0 play:0>0!slot_occupied", "hand=1"},
    {"cards cost AP",
     R"({"ap": 3, "hand": [{"id": "ox", "cost": 2, "hp": 1}, {"id": "elk", "cost": 2, "hp": 1}]})",
     "play:0>0 play:0>1!not_enough_ap", "ap=1"},
    {"an echo casts a spell twice", R"({"draw": 1, "deck": [BOLT], "marks": ["replay"]})",
     "cast:0>foe", "foe=24"},
    {"a card for one use leaves the run",
     R"({"draw": 1, "deck": [BOLT], "marks": ["one_shot"], "foe": {"hp": 3}})", "cast:0>foe",
     "won=hero_defeated lost_cards=1"},
    {"an evolve costs two AP, once a turn", R"({"ap": 5, "hand": ["1/1", "1/1"]})",
     "play:0>0 play:0>1 evolve:p0 evolve:p1!evolve_limit_this_turn", "ap=3 p0=3/1 p1=1/1"},
    {"the next turn allows another", R"({"hand": ["1/1"]})",
     "play:0>0 evolve:p0 end evolve:p0 end evolve:p0!already_super_evolved", "p0=5/1 ap=7"},
    {"both steps at once cost both prices", R"({"hand": ["1/1"]})", "play:0>0 super:p0",
     "ap=5 p0=5/1"},
    {"an evolve needs its AP", R"({"ap": 1, "hand": ["1/1"]})", "play:0>0 evolve:p0!not_enough_ap",
     "p0=1/1"},
    {"nobody evolves with his last HP",
     R"({"hp": 3, "hand": [{"id": "ox", "cost": 0, "atk": 1, "hp": 1, "evolve_extra_cost": {"hp": 3}}]})",
     "play:0>0 evolve:p0!not_enough_hp", "hp=3 ap=9"},
    {"the special move empties its gauge", R"({"gauge": 100})", "special special!special_not_ready",
     "foe=23 gauge=0"},
    {"kills fill the gauge", R"({"gauge": 90, "hand": [BOLT], "foes": ["1/3"]})", "cast:0>e0",
     "gauge=95 e0=-"},
    {"a card turns into one AP", R"({"hand": ["1/1"]})", "convert:0", "ap=10 hand=0 grave=1"},
    {"some cards burn better", R"({"hand": ["1/1 cinder_lord"]})", "convert:0", "ap=11 hand=1"},
    {"a turn taken back costs HP", R"({"hand": ["1/1"], "balance": {"restore_turn_damage": 3}})",
     "play:0>0 restore", "hp=17 hand=1 p0=-"},
    {"mere conversions are taken back for nothing",
     R"({"hand": ["1/1"], "balance": {"restore_turn_damage": 3}})", "convert:0 restore",
     "hp=20 hand=1 ap=9"},
    {"firewood burns best", R"({"hand": ["1/1 firewood"]})", "convert:0", "ap=11"},
    {"no card burns for AP that have no room", R"({"hand": ["1/1"], "balance": {"max_ap": 9}})",
     "convert:0!ap_full", "hand=1"},
    {"fused cards cost blood", R"({"draw": 1, "deck": ["1/1"], "marks": ["fused"]})", "play:0>0",
     "hp=19 p0=1/1"},
    {"a whetstone serves one weapon",
     R"({"hand": [{"id": "whetstone", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "action": "next_weapon_bonus", "params": {"value": 2}}]}, KNIFE, KNIFE]})",
     "cast:0 cast:0>foe cast:0>foe", "foe=26"},
    {"a kite comes back the next day",
     R"({"hand": [{"id": "kite", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "action": "return_next_turn"}]}]})",
     "cast:0 end", "hand=3 grave=0"},
    {"a leech takes more from the enemy",
     R"({"foes": ["0/9"], "hand": ["1/9", {"id": "leech", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "target": "all_field", "action": "drain_hp", "params": {"value": 1, "enemy_value": 3}}]}]})",
     "play:0>0 cast:0", "p0=1/8 e0=0/6"},
    {"only what belongs to the enemy can be stolen",
     R"({"foes": ["0/9"], "hand": ["1/9", {"id": "lasso", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "target": "all_field", "action": "steal_to_hand"}]}]})",
     "play:0>0 cast:0", "p0=1/9 e0=- hand=1"},
    {"a spell found on the deck is lost",
     R"({"deck": [BOLT], "hand": [{"id": "lantern", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "action": "reveal_deck_top_summon"}]}]})",
     "cast:0", "deck=0 grave=1"},
    {"husks can nothing that their card can",
     R"({"also": [{"id": "elk", "cost": 0, "atk": 1, "hp": 2, "keywords": {"barrier": 1}}],
         "hand": [{"id": "husks", "type": 2, "cost": 0, "effects": [{"trigger": "on_cast", "action": "summon",
             "params": {"card_id": "elk", "slot": "all_empty", "nullify": true}}]}]})",
     "cast:0", "p0=1/2 p0.barrier=0 p4=1/2"},
    {"a drummer cheers both neighbours",
     R"({"hand": ["1/1", "1/1", {"id": "drummer", "cost": 0, "hp": 1, "effects":
         [{"trigger": "on_summon", "target": "side_adjacent", "action": "buff_atk", "params": {"value": 2}}]}]})",
     "play:0>0 play:0>2 play:0>1", "p0=3/1 p1=0/1 p2=3/1"},

    {"weapons are on sale for one turn",
     R"({"hand": [{"id": "sale", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "action": "weapon_cost_turn", "params": {"value": 2}}]}, AXE, AXE]})",
     "cast:0 cast:0>foe end cast:0>foe", "ap=6"},
    {"a smith hands weapons over at his price",
     R"({"deck": [AXE], "hand": [{"id": "order", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "action": "draw", "params": {"value": 1, "weapon_cost": 1}}]}]})",
     "cast:0 cast:0>foe", "ap=8"},
    {"an echo brings a monster's greeting twice",
     R"({"draw": 1, "marks": ["replay"], "deck": [{"id": "ox", "cost": 0, "hp": 1, "effects":
         [{"trigger": "on_summon", "target": "enemy_hero", "action": "damage", "params": {"value": 3}}]}]})",
     "play:0>0", "foe=24"},
    {"a card that copies itself keeps its marks",
     R"({"draw": 1, "marks": ["replay"], "deck": [{"id": "bell", "type": 2, "cost": 0, "effects": [
         {"trigger": "on_cast", "action": "add_card", "params": {"card_id": "self"}},
         {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "params": {"value": 3}}]}]})",
     "cast:0 cast:0", "foe=18"},
    {"each turn taken back has its price",
     R"({"hand": ["1/1"], "balance": {"restore_turn_damage": 3}})",
     "play:0>0 restore play:0>0 restore", "hp=14 hand=1"},
    {"whoever signed for it pays more for going back",
     R"({"hand": ["1/1"], "balance": {"restore_turn_damage": 1},
         "contracts": [{"id": "vow", "kind": "restore_cost", "params": {"damage": 2}}]})",
     "play:0>0 restore", "hp=17"},
    {"whoever signed for it fills the gauge slowly",
     R"({"gauge": 90, "hand": [BOLT], "foes": ["1/3"],
         "contracts": [{"id": "sigh", "kind": "special_rate", "params": {"rate": 0.5}}]})",
     "cast:0>e0", "gauge=92"},
    {"ghosts do not burn",
     R"({"hand": ["1/1 #animal", {"id": "flute", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "action": "recall_ghost", "params": {"tags": ["animal"]}}]}]})",
     "convert:0 cast:0 convert:0!ghost_card", "hand=1 ap=10"},
    {"a relic may forbid objects",
     R"({"hand": ["0/1 object"], "relics": [{"id": "knot", "name": "knot",
         "modifiers": [{"kind": "forbid_card_type", "value": 1, "card_type": "object"}]}]})",
     "play:0>0!card_type_forbidden", "hand=1"},
    {"no forging without a weapon in the hand",
     R"({"hand": [{"id": "forge", "type": 2, "cost": 0, "requires": {"hand_weapon": 1},
         "effects": [{"trigger": "on_cast", "action": "gain_ap"}]}, KNIFE]})",
     "cast:1>foe cast:0!requirement_not_met", "ap=9"},
    {"objects cannot be charmed",
     R"({"foes": ["0/9 object"], "hand": [{"id": "charm", "type": 2, "cost": 0, "target_mode": "enemy_monster",
         "effects": [{"trigger": "on_cast", "target": "chosen", "action": "destroy"}]}]})",
     "cast:0>e0!invalid_target", "e0=0/9"},
    {"the transcendent evolve as they appear", R"({"hand": ["1/1 transcend"]})", "play:0>0",
     "p0=5/1 ap=9"},
    {"what leaves the game burns on", R"({"hand": [{"id": "void", "type": 2, "cost": 0, "effects":
             [{"trigger": "on_cast", "action": "exile_hand_random"}]},
         {"id": "straw", "hp": 1, "effects": [{"trigger": "on_exiled", "action": "gain_ap"}]}]})",
     "cast:0", "ap=10 hand=0"},
    {"units leave the game as cards, which makes others cheaper",
     R"({"hand": ["1/1", {"id": "door", "type": 2, "cost": 0, "effects":
             [{"trigger": "on_cast", "target": "all_allies", "action": "exile_unit"}]},
         {"id": "moon", "cost": 3, "hp": 1, "cost_down_per_exile": 2}]})",
     "play:0>0 cast:0 play:0>0", "ap=8"},
};

// Effects that run over time or hang on a place. Poison of 3 bites for 3, 2 and 1, so 9 HP end at
// 3 and the fourth turn changes nothing. The enemy's weak spot lasts one turn: a strike of 1
// counts as 2, the next as 1, together 3. Two neighbours with inspire:1 raise 1 ATK to 3. A cell
// in a cataclysm refuses both a monster from behind and a card from the hand, while the cell
// beside it still takes one.
const Row CLOCKS[] = {
    {"poison wears off as it bites",
     R"({"foes": ["0/9"], "hand": [{"id": "brew", "type": 2, "cost": 0, "target_mode": "enemy_unit", "effects":
         [{"trigger": "on_cast", "target": "chosen", "action": "apply_status", "params": {"status": "poison", "value": 3}}]}]})",
     "cast:0>e0 end end end end", "e0=0/3 e0.poison=0"},
    {"a cheer for one turn is gone with it",
     R"({"hand": ["1/9", {"id": "cheer", "type": 2, "cost": 0, "effects":
         [{"trigger": "on_cast", "target": "all_allies", "action": "buff_atk", "params": {"value": 2, "duration": 1}}]}]})",
     "play:0>0 cast:0 end", "foe=27 p0=1/9"},
    {"neighbours inspire, as long as they stand",
     R"({"hand": ["1/9", "0/9 inspire:1", "0/9 inspire:1"]})", "play:0>2 play:0>1 play:0>3",
     "p2=3/9 p1=0/9"},
    {"and whoever is exchanged hands that on, too",
     R"({"hand": ["1/9", "0/9 inspire:1", "1/1 change"]})", "play:0>2 play:0>1 play:0>2", "p2=4/10"},
    {"a weak spot heals by one a turn", R"({"foes": ["0/9 vulnerable:2"]})", "end",
     "e0.vulnerable=1"},
    {"sleepers awake with all their strength", R"({"hand": ["1/1 awaken:1"]})", "play:0>0 end",
     "p0=5/1"},
    {"those behind come forward", R"({"foes": ["0/9 @2b"]})", "end", "b2=- e2=0/9"},
    {"the enemy himself recovers, too",
     R"({"hand": ["1/9"], "foe": {"hero_keywords": {"vulnerable": 1}}})", "play:0>0 end end",
     "foe=27"},
    {"nobody freezes in a fire",
     R"({"foes": ["0/9"], "hand": [{"id": "weather", "type": 2, "cost": 0, "effects": [
         {"trigger": "on_cast", "target": "all_enemies", "action": "ignite", "params": {"value": 1}},
         {"trigger": "on_cast", "target": "all_enemies", "action": "apply_status", "params": {"status": "freeze"}}]}]})",
     "cast:0", "e0.freeze=0"},

    {"a clock strikes when it has run down",
     R"({"hand": [{"id": "clock", "cost": 0, "hp": 9, "keywords": {"countdown": 1}, "effects":
         [{"trigger": "on_countdown", "target": "enemy_hero", "action": "damage", "params": {"value": 4}}]}]})",
     "play:0>0 end", "foe=26"},
    {"nobody steps into a cataclysm",
     R"({"foes": ["0/3 @2", "0/9 @2b"], "hand": [{"id": "rift", "type": 2, "cost": 0, "effects": [
         {"trigger": "on_cast", "target": "all_enemies", "action": "cataclysm", "params": {"value": 3}}]}, BOLT]})",
     "cast:0 end", "e2=- b2=0/9"},
    {"and nobody is sent into one",
     R"({"hand": ["1/9", {"id": "rift", "type": 2, "cost": 0, "effects": [
         {"trigger": "on_cast", "target": "all_allies", "action": "cataclysm", "params": {"value": 3}}]}, "1/1"]})",
     "play:0>2 cast:0 play:0>2!cell_cataclysm play:0>1", "p2=- p1=1/1"},
};

// What bosses, contracts and money add. The weakest monster comes again: 2 + 9 + 2 = 13 HP. A
// broken bar adds 4 to the thunder's 1, so 20 HP become 15. The second game ender is 0/3 plus 2
// and 4, hence 2/7. The second kill of a turn pays half as much again, 10 + 15 = 25. With a broken
// fang 3 counts as 6, and 30 - 10 - 6 = 14. Revitalizing comes after the poison's bite: 30 - 9 - 2
// + 8 = 27.
const Row DANGERS[] = {
    {"meteors fall once",
     R"({"foes": ["0/9"], "foe": {"extra_buffs": [{"id": "sky", "kind": "calamity",
         "params": {"type": "meteor", "turn": 2, "damage": 3}}]}})",
     "end end", "e0=0/6"},
    {"a warlord keeps his day",
     R"({"also": [{"id": "rider", "hp": 1}], "foe": {"extra_buffs": [{"id": "horn", "kind": "warlord",
         "params": {"card": "rider", "atk": 0, "hp": 2, "turn": 2}}]}})",
     "end end", "foes=5:0/10"},
    {"the weakest of them come in greater numbers",
     R"({"foes": ["1/2", "0/9 @1"], "foe": {"extra_buffs": [{"id": "more", "kind": "extra_spawn",
         "params": {"turn": 2}}]}})",
     "end", "foes=3:2/13"},
    {"upper floors are fuller",
     R"({"floor": 3, "also": [{"id": "imp", "hp": 1}], "contracts": [{"id": "crowd", "kind": "spawn_start",
         "params": {"card": "imp", "atk": 0, "hp": 2, "per_floor": 1}}]})",
     "", "foes=3:0/6"},
    {"whoever signed for it begins with fewer cards",
     R"({"draw": 3, "contracts": [{"id": "haste", "kind": "start_penalty", "params": {"draw": -1}}]})",
     "", "hand=2"},
    {"copies have half the HP", R"({"foes": ["2/9"], "foe": {"spawn_copies": true}})", "",
     "e0=2/5"},
    {"a mirror shows the first monster of a turn",
     R"({"hand": ["2/3", "4/5"], "foe": {"mirror_summon": {"from_bar": 1}}})", "play:0>0 play:0>1",
     "foes=1:2/3"},
    {"a proud boss calls for help on his second bar",
     R"({"hand": ["9/9"], "also": [{"id": "imp", "hp": 1}],
         "foe": {"hp_bars": [9, 30], "damage_summon": {"card": "imp", "from_bar": 2}}})",
     "play:0>0 end end", "foe=21 foes=1:0/1"},
    {"a broken bar makes his thunder worse",
     R"({"hand": [BOLT], "foe": {"hp_bars": [3, 30], "boss_skills": [{"id": "storm", "kind": "thunder",
         "every": 1, "damage": 1, "broken": {"damage": 4}}]}})",
     "cast:0>foe end", "hp=15"},
    {"once all others are gone the game ender hurries",
     R"({"foes": ["0/9"], "also": [{"id": "doom", "class": 99, "atk": 5, "hp": 6}],
         "balance": {"game_ender": {"enabled": true, "card": "doom", "after_clear": 1}}})",
     "end", "b2=5/6 remaining=0"},
    {"the next game ender is stronger",
     R"({"foes": ["0/9"], "hand": [BOLT], "also": [{"id": "doom", "hp": 3}], "balance": {"game_ender":
         {"enabled": true, "card": "doom", "after_clear": 1, "waves": [{"count": 1}, {"count": 1}],
          "wave_atk": 2, "wave_hp": 4}}})",
     "end cast:0>b2 end", "b2=2/7"},
    {"several kills in a turn pay more",
     R"({"hand": [BOLT, BOLT], "foes": ["0/3", "0/3 @1"],
         "balance": {"enemy_money": {"normal": 10}, "kill_combo": {"money_percent": 50}}})",
     "cast:0>e0 cast:0>e1", "money=25"},

    {"those in front push those behind", R"({"foes": ["0/9 back_support:2", "1/9 @0b"]})", "",
     "b0=3/9"},
    {"an owl grows with each guest",
     R"({"hand": ["1/1"], "foes": [{"id": "owl", "atk": 1, "hp": 9, "effects":
         [{"trigger": "on_opponent_summon", "target": "self", "action": "buff_atk", "params": {"value": 2}}]}]})",
     "play:0>1", "e0=3/9"},
    {"dew heals the enemy's monsters",
     R"({"hand": [BOLT], "foes": ["0/9"], "foe": {"extra_buffs":
         [{"id": "dew", "kind": "blessing", "params": {"regen": 2}}]}})",
     "cast:0>e0 end", "e0=0/8"},
    {"mist swallows a part of each blow",
     R"({"hand": [BOLT], "foe": {"extra_buffs": [{"id": "mist", "kind": "lightwall", "params": {"reduce": 1}}]}})",
     "cast:0>foe", "foe=28"},
    {"a hot wind wears monsters out",
     R"({"hand": ["0/9"], "foe": {"extra_buffs": [{"id": "wind", "kind": "heatwave", "params": {"damage": 1}}]}})",
     "play:0>0 end", "p0=0/8"},
    {"a boss who remembers makes later monsters stronger, too",
     R"({"also": [{"id": "wolf", "atk": 2, "hp": 3}], "foe": {
         "boss_skills": [{"id": "past", "kind": "battle_memory", "from_turn": 2}],
         "spawns": [{"card_id": "wolf", "column": 0, "announce_turn": 2}]}})",
     "end", "foes=1:4/3"},
    {"a broken fang leaves him open",
     R"({"hand": ["10/9", "3/9"], "foe": {"boss_skills": [{"id": "fang", "kind": "part_break", "threshold": 10}]}})",
     "play:0>0 play:0>1 end", "foe=14"},
    {"when a bar breaks all his monsters reel",
     R"({"hand": ["9/9"], "foes": ["3/9"], "foe": {"hp_bars": [5, 30], "break_stun": true}})",
     "play:0>1 end", "foe=30 hp=20"},
    {"he pulls himself together",
     R"({"hand": ["9/9 venom:2"], "foe": {"boss_skills": [{"id": "rest", "kind": "revitalize", "every": 2, "heal": 8}]}})",
     "play:0>0 end", "foe=27 poison=0"},
    {"several kills in a turn leave more chests",
     R"({"hand": [BOLT, BOLT], "foes": ["0/3", "0/3 @1"], "balance": {"kill_combo": {"chest_percent": 100}},
         "loot_chest": {"enabled": true, "drop": {"base": 0}, "rarity_weights": {"bronze": 1},
             "contents": {"bronze": [{"kind": "money", "weight": 1}]}}})",
     "cast:0>e0 cast:0>e1", "chests=1"},
};

} // namespace

TEST(ShortBattles, GoAsTheRulesSay)
{
    // The tables differ in length and so in type; as spans they fit into one list. A new table has
    // to be added here or its rows will not run.
    for (const std::span<const Row> table :
         {std::span<const Row>(TURNS), std::span<const Row>(ATTACKS), std::span<const Row>(HITS),
          std::span<const Row>(COMMANDS), std::span<const Row>(CLOCKS),
          std::span<const Row>(DANGERS)})
        for (const Row& row : table) {
            SCOPED_TRACE(row.rule);
            // A copy, because the names in it are replaced by longer texts.
            std::string setup = row.setup;
            // Names are replaced wherever they stand, even inside a list, until none is left. The
            // search begins anew from the front each time, so a card's text must not contain its
            // own name in capitals, or the loop would not end.
            for (const auto& [name, card] :
                 {std::pair("BOLT", BOLT), std::pair("KNIFE", KNIFE), std::pair("AXE", AXE)})
                for (size_t at; (at = setup.find(name)) != std::string::npos;)
                    setup.replace(at, std::strlen(name), card);
            // Built anew for each row, so rows may stand in any order.
            ShortBattle battle(setup.c_str());
            battle.play(row.commands);
            std::istringstream all(row.seen);
            for (std::string seen; all >> seen;) {
                const std::string key = seen.substr(0, seen.find('='));
                // The key is part of both sides, so a failure reads "hp=16" against "hp=17" and
                // not just two numbers.
                EXPECT_EQ(key + "=" + battle.value(key), seen);
            }
        }
}
