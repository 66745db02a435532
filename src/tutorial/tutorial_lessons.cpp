/*
 * Reads the tutorial's lessons from tutorial.json and picks, during a lesson's battle, the hint
 * that suits the board. Each lesson carries a ready battle setup and a flow; next_hint() uses the
 * flow to choose one of the hint functions, which look at the battle through Table and return a
 * key, and hint_text() finds the words for that key. Hints keep no memory between calls, so each
 * follows from the present state alone. Which lessons are done is kept in the profile, and the
 * rewards and home prompts depend on it.
 */
#include "tutorial/tutorial_lessons.h"

#include "base/contains.h"
#include "base/log.h"
#include "battle/data/record_reading.h"
#include "i18n/read_table.h"

#include <algorithm>
#include <climits>
#include <nlohmann/json.hpp>

namespace tutorial {
namespace {

using battle::BattleSession;
using battle::BattleState;
using battle::BattleUnit;
using battle::CardType;

// The cards that lessons are about.
constexpr std::string_view ANVIL = "c_2014";
constexpr std::string_view BOMB = "tk_2014";
constexpr std::string_view KNIFE = "c_2005";
constexpr std::string_view HUNTER = "c_2119";
constexpr std::string_view FINISHER = "c_2086";

using Names = std::initializer_list<std::string_view>;

// The order has to match Lesson::Flow, because read_lesson() casts the position found here to that
// enum. The first entry serves lessons that name no flow.
constexpr std::string_view FLOWS[] = {"basics", "spell", "object", "arts", "super_evolve", "ap"};
const Names TALKS = {"intro",      "evolve",      "bomb", "ready", "boost",
                     "after_arts", "after_super", "win",  "lose"};
// Holds each key that the hint functions below return. A new hint has to be added here as well,
// since this list is used to read the hint texts and to check what a spoken line is about.
const Names HINTS = {"make_ap",     "more_ap",       "play_monster", "end_turn",    "attack",
                     "evolve_ap",   "evolve",        "use_spell",    "place_anvil", "place_bomb",
                     "throw_knife", "use_arts",      "knife_enemy",  "play_hunter", "super_evolve",
                     "super_armed", "play_finisher", "wait"};
/// Of what else her lines may speak.
const Names SUBJECTS = {"advance", "ap", "behind", "duel", "gauge"};
const Names TIPS = {"welcome",     "charm_over", "home_return", "sortie",   "run_end",    "map",
                    "elite",       "alert",      "card_pack",   "blessing", "lucky_slot", "break",
                    "threat_aura", "game_ender", "fatigue",     "rear_prep"};

bool is_done(const profile::PlayerProfile& profile, const std::string& id)
{
    return base::contains(profile.tutorials_done, id);
}

/// The player's side of a lesson, as its hints see it.
class Table {
public:
    // Keeps references only, so a Table must not outlive its battle. next_hint() makes a new one
    // for each call.
    explicit Table(const BattleSession& battle) : battle_(battle), state_(battle.state()) {}

    int turn() const { return state_.turn; }
    int ap() const { return state_.ap; }

    bool has_monster() const
    {
        return any(state_.player_field, [](const BattleUnit& unit) { return is_monster(unit); });
    }
    bool has_evolved() const
    {
        // The flag covers an evolution of this turn even if the unit is gone by now; the search
        // covers a monster that evolved on an earlier turn and still stands.
        return state_.evolved_this_turn || any(state_.player_field, [](const BattleUnit& unit) {
                   return is_monster(unit) && unit.evolved > 0;
               });
    }
    bool stands(std::string_view card_id) const
    {
        return any(state_.player_field,
                   [&](const BattleUnit& unit) { return unit.card->id == card_id; });
    }
    bool enemy_behind() const { return any(state_.enemy_standby, is_any); }
    bool enemy_there() const { return enemy_behind() || any(state_.enemy_field, is_any); }

    battle::CardCopyId in_hand(std::string_view card_id) const
    {
        // The first copy in hand order is the one that counts; can_play() prices that copy and no
        // other.
        for (const battle::CardCopyId copy : state_.hand)
            if (state_.cards[copy].card->id == card_id)
                return copy;
        return battle::NO_CARD;
    }
    bool holds(std::string_view card_id) const { return in_hand(card_id) != battle::NO_CARD; }
    bool can_play(std::string_view card_id) const
    {
        const battle::CardCopyId copy = in_hand(card_id);
        return copy != battle::NO_CARD && ap() >= cost(copy);
    }
    bool can_cast() const
    {
        // Unlike can_play(), this prices each spell in the hand, so one that is affordable is
        // enough.
        return std::any_of(state_.hand.begin(), state_.hand.end(), [&](battle::CardCopyId copy) {
            return state_.cards[copy].card->type == CardType::SPELL && ap() >= cost(copy);
        });
    }
    bool can_super_evolve() const
    {
        // The battle itself judges the command, which is only validated here and not carried out,
        // so the hint follows the real rules and costs. The last argument is true for a unit that
        // has not evolved yet and false for one at stage 1; units at stage 2 are left out.
        return any(state_.player_field, [&](const BattleUnit& unit) {
            const auto command =
                battle::BattleCommand::evolve(unit.instance_id, {}, unit.evolved == 0);
            return is_monster(unit) && unit.evolved < 2 &&
                   battle_.validate(command) == battle::CommandError::NONE;
        });
    }
    /// An enemy at the back, and a free cell in front of it.
    bool can_face_behind() const
    {
        // The same column number is used for both rows, so the enemy's back row must not be wider
        // than the player's field. An enemy at the back in column 1 counts only if the player's
        // column 1 is empty.
        for (int column = 0; column < int(state_.enemy_standby.size()); ++column)
            if (state_.enemy_standby[column] != battle::NO_UNIT &&
                state_.player_field[column] == battle::NO_UNIT)
                return true;
        return false;
    }
    int hand_size() const { return int(state_.hand.size()); }
    int cost(battle::CardCopyId copy) const
    {
        return battle_.card_cost(*state_.cards[copy].card, copy);
    }

    /// First the AP, then the monster. Without one in the hand the next turn may bring it.
    std::string_view play_monster() const
    {
        // INT_MAX stands for no monster in the hand. With monsters costing 3 and 5, 2 AP gives
        // "make_ap" and 3 AP gives "play_monster"; with none the answer is "end_turn".
        int cheapest = INT_MAX;
        for (const battle::CardCopyId copy : state_.hand)
            if (state_.cards[copy].card->type == CardType::MONSTER)
                cheapest = std::min(cheapest, cost(copy));
        return cheapest == INT_MAX ? "end_turn" : ap() < cheapest ? "make_ap" : "play_monster";
    }

private:
    static bool is_any(const BattleUnit&) { return true; }
    static bool is_monster(const BattleUnit& unit) { return unit.card->type == CardType::MONSTER; }
    template <class Test> bool any(const battle::UnitRow& row, Test test) const
    {
        return std::any_of(row.begin(), row.end(), [&](battle::UnitId id) {
            // The test for NO_UNIT has to come first, because the id is then used as an index. A
            // row can still name a unit that is no longer alive, and such units are passed over.
            return id != battle::NO_UNIT && state_.units[id].alive && test(state_.units[id]);
        });
    }

    const BattleSession& battle_;
    const BattleState& state_;
};

// Leads from the first monster to an evolution and then to the attack. Each step is asked for
// until the board shows that it is done.
std::string_view basics_hint(const Table& table, const BattleSession& battle)
{
    if (!table.has_monster()) {
        const std::string_view hint = table.play_monster();
        // Changes the wording once some AP is there: for a monster that costs 3, 0 AP gives
        // "make_ap" and 1 AP gives "more_ap".
        return hint == "make_ap" && table.ap() > 0 ? "more_ap" : hint;
    }
    // On the first turn a monster on the field is all the lesson asks for, even if there is AP
    // left.
    if (table.turn() < 2)
        return "end_turn";
    const bool has_ap = table.ap() >= battle.plan().balance.evolve_cost_ap;
    // Without enough AP, "evolve_ap" is given only while there is a card in the hand. With an
    // empty hand the lesson goes on to the attack instead of asking for AP.
    if (table.has_evolved() || (!has_ap && table.hand_size() == 0))
        return "attack";
    return has_ap ? "evolve" : "evolve_ap";
}

std::string_view spell_hint(const Table& table)
{
    // A spell is suggested only while an enemy stands at the back. Otherwise the aim is to have a
    // monster on the field and end the turn.
    if (table.enemy_behind() && table.can_cast())
        return "use_spell";
    return table.has_monster() ? "end_turn" : table.play_monster();
}

std::string_view object_hint(const Table& table)
{
    // The first turn is for the anvil alone. Once it stands, or if it cannot be played, the turn
    // should end.
    if (table.turn() <= 1)
        return table.stands(ANVIL) || !table.can_play(ANVIL) ? "end_turn" : "place_anvil";
    // The bomb comes before the knife, but only if it can be paid for and there is a free cell in
    // front of an enemy at the back.
    if (table.can_play(BOMB) && table.can_face_behind())
        return "place_bomb";
    // Holding the knife is enough here, whatever it costs, so the hint stays the same while AP is
    // short.
    return table.holds(KNIFE) ? "throw_knife" : "end_turn";
}

std::string_view arts_hint(const Table& table, const BattleSession& battle)
{
    // The special move goes first as soon as it is ready, and the knife fills the time until then.
    // Both need an enemy on the field or at the back; without one the hints turn to getting a
    // monster out.
    if (table.enemy_there() && battle.special_ready())
        return "use_arts";
    if (table.enemy_there() && table.holds(KNIFE))
        return "knife_enemy";
    return table.has_monster() ? "end_turn" : table.play_monster();
}

std::string_view super_hint(const Table& table, bool armed)
{
    if (table.can_play(HUNTER))
        return "play_hunter";
    // The caller's armed flag matters only while some monster can super-evolve; if none can, the
    // turn ends whatever the flag says.
    return !table.can_super_evolve() ? "end_turn" : armed ? "super_armed" : "super_evolve";
}

std::string_view ap_hint(const Table& table)
{
    const battle::CardCopyId finisher = table.in_hand(FINISHER);
    if (finisher == battle::NO_CARD)
        return "end_turn";
    // The cost is that of the very copy found above. If it costs 8, the hint is "wait" up to 7 AP
    // and "play_finisher" from 8.
    return table.ap() >= table.cost(finisher) ? "play_finisher" : "wait";
}

/// A lesson has the game's costs, and none of what hurries a battle on.
std::shared_ptr<const battle::Balance> lesson_balance(const battle::Balance& game, bool ap_boost)
{
    using battle::Balance;
    // Only the values listed here come from the game; other fields keep the defaults of Balance,
    // apart from the two handled below. A new setting that lessons should share with the game has
    // to be added to this list.
    static constexpr int Balance::*KEPT[] = {
        &Balance::board_columns,      &Balance::ap_gain_per_convert,
        &Balance::evolve_cost_ap,     &Balance::evolve_atk_bonus,
        &Balance::sp_evolve_cost_ap,  &Balance::sp_evolve_atk_bonus,
        &Balance::sp_evolve_hp_bonus, &Balance::turn_limit,
        &Balance::chain_depth_limit,  &Balance::max_ap};
    const auto balance = std::make_shared<Balance>();
    for (int Balance::*const value : KEPT)
        (*balance).*value = game.*value;
    balance->special_gauge = game.special_gauge;
    if (ap_boost)
        balance->ap_turn_boost = game.ap_turn_boost;
    return balance;
}

std::shared_ptr<const battle::BattleSetup>
read_battle(const Json& record, const battle::Character* character,
            const std::shared_ptr<const battle::BattleData>& data)
{
    const auto setup = std::make_shared<battle::BattleSetup>();
    setup->data = data;
    setup->balance = lesson_balance(data->balance, get_bool(record, "ap_boost"));
    setup->loot_chest = std::make_shared<battle::LootChest>(); // none drop
    setup->player_deck = battle::BattleSetup::deck_from_ids(battle::read_texts(record, "deck"));
    setup->initial_hand = battle::read_texts(record, "hand");
    setup->initial_hand_from_deck = true;
    if (character)
        setup->stats = battle::PlayerStats::create(character->stats);
    // -1 marks an amount that the record does not give, so that a lesson can still ask for 0.
    setup->initial_ap_override = get_int(record, "initial_ap", -1);
    // Has to come after the character's stats, which would overwrite max_hp. Both values are set
    // alike, so the player starts with full health, and never with less than 1.
    if (base::find(record, "player_hp"))
        setup->stats.max_hp = setup->player_hp = std::max(1, get_int(record, "player_hp"));

    // One of the game's enemies by its id, or a record of the lesson's own.
    const battle::EnemyDef* known = data->cards.enemies().find(get_text(record, "enemy"));
    // A known enemy is not copied: the pointer leads into the card database and shares ownership
    // of data, which keeps the database alive as long as the setup needs it.
    setup->enemy = known ? std::shared_ptr<const battle::EnemyDef>(data, known)
                         : battle::read_enemy(get_object(record, "enemy"), *data);
    const Json& spawn = get_object(record, "front_spawn");
    setup->tutorial_front_spawn = {.card_id = get_text(spawn, "card_id"),
                                   .from_turn = get_int(spawn, "from_turn", 2),
                                   .once = get_bool(spawn, "once"),
                                   .all_columns = get_text(spawn, "columns") == "all"};
    // The seed is fixed, 1 unless the record names another, so the lesson starts from the same
    // random numbers each time it is played.
    setup->rng_seed = uint32_t(get_int(record, "seed", 1));

    const std::string special_id = get_text(record, "special_id");
    const int level = get_int(record, "special_level", 1), gauge = get_int(record, "special_gauge");
    // The gauge is set only together with a special move. If the character, the id or the move is
    // missing, both keep their defaults.
    if (const battle::SpecialMove* special =
            character && !special_id.empty() ? character->special(special_id, level) : nullptr) {
        setup->special = *special;
        setup->special_gauge = gauge;
    }
    return setup;
}

/// A text, or {"say": text, "about": name}.
std::vector<Lesson::Line> read_talk(const Json& value)
{
    std::vector<Lesson::Line> lines;
    // A single text in place of a list works too, since a loop over a plain Json value yields that
    // value once.
    for (const Json& line : value) {
        lines.push_back(line.is_object()
                            ? Lesson::Line{get_text(line, "say"), get_text(line, "about")}
                            : Lesson::Line{as_text(line), {}});
        const std::string& about = lines.back().about;
        // A line may point at a hint's key or at one of SUBJECTS. Any other name is logged, but
        // the line stays and its text can still be spoken.
        if (!about.empty() && !base::contains(HINTS, about) && !base::contains(SUBJECTS, about))
            log_error("TutorialLessons: '%s' is nowhere on the board", about);
    }
    return lines;
}

std::vector<std::string> read_pages(const Json& text)
{
    std::vector<std::string> pages = battle::read_texts(text);
    // Blank pages are dropped, so a text with nothing else in it gives an empty list.
    std::erase(pages, "");
    return pages;
}

Lesson read_lesson(const Json& record, const std::shared_ptr<const battle::BattleData>& data)
{
    Lesson lesson{.id = get_text(record, "id"),
                  .summary = get_text(record, "summary"),
                  .reward_money = std::max(0, get_int(record, "reward_money"))};
    lesson.title = get_text(record, "title", lesson.id);
    const std::string flow = get_text(record, "flow", FLOWS[0]);
    const auto* const known = std::find(std::begin(FLOWS), std::end(FLOWS), flow);
    // An unknown flow does not discard the lesson: it is logged, and the flow keeps its default.
    if (known == std::end(FLOWS))
        log_error("TutorialLessons: %s: unknown flow '%s'", lesson.id, flow);
    else
        lesson.flow = Lesson::Flow(known - FLOWS);

    const Json& battle = get_object(record, "battle");
    lesson.character_id = get_text(battle, "character", "ch_0001");
    // An unknown character id arrives as null, and read_battle() then leaves the stats and the
    // special move at their defaults.
    lesson.battle = read_battle(battle, data->cards.characters().find(lesson.character_id), data);
    for (const auto& [moment, lines] : entries(get_object(record, "talks"), TALKS))
        lesson.talks[moment] = read_talk(lines);
    for (const auto& [hint, text] : entries(get_object(record, "hints"), HINTS))
        lesson.hints[hint] = as_text(text);
    return lesson;
}

} // namespace

// ---- A lesson

std::vector<Lesson::Line> Lesson::talk(std::string_view moment) const
{
    const auto found = talks.find(moment);
    // A lesson need not have lines for each moment; a missing one gives an empty list.
    return found == talks.end() ? std::vector<Line>() : found->second;
}

std::string Lesson::hint_text(std::string_view hint) const
{
    const auto found = hints.find(hint);
    return found == hints.end() ? std::string() : found->second;
}

std::string_view Lesson::next_hint(const BattleSession& battle, bool super_armed) const
{
    const Table table(battle);
    switch (flow) {
    case Flow::SPELL:
        return spell_hint(table);
    case Flow::OBJECT:
        return object_hint(table);
    case Flow::ARTS:
        return arts_hint(table, battle);
    case Flow::SUPER_EVOLVE:
        return super_hint(table, super_armed);
    case Flow::AP:
        return ap_hint(table);
    // Covers the basics flow and any value without a case of its own, so there is always a hint.
    default:
        return basics_hint(table, battle);
    }
}

// ---- The file

TutorialLessons TutorialLessons::load(const std::shared_ptr<const battle::BattleData>& data)
{
    return *i18n::read_table<TutorialLessons>("tutorial.json", data);
}

TutorialLessons TutorialLessons::read(const Json& file,
                                      const std::shared_ptr<const battle::BattleData>& data)
{
    TutorialLessons tutorial;
    tutorial.navi_image_ = get_text(file, "navi_image");
    tutorial.home_prompt_ = get_text(file, "home_prompt");
    // Without a text of its own, the later prompt repeats the first one.
    tutorial.home_prompt_rest_ = get_text(file, "home_prompt_rest", tutorial.home_prompt_);
    tutorial.opening_ = read_pages(get_list(file, "opening"));
    for (const auto& [moment, text] : entries(get_object(file, "tips"), TIPS))
        tutorial.tips_[moment] = read_pages(text);
    for (const Json& record : get_list(file, "lessons"))
        if (record.is_object())
            tutorial.lessons_.push_back(read_lesson(record, data));
    return tutorial;
}

const Lesson* TutorialLessons::find(std::string_view id) const
{
    // If two lessons share an id, the first one wins. The pointer leads into this object and is
    // valid only as long as its list of lessons is unchanged.
    for (const Lesson& lesson : lessons_)
        if (lesson.id == id)
            return &lesson;
    return nullptr;
}

int TutorialLessons::remaining(const profile::PlayerProfile& profile) const
{
    // Counts over the lessons loaded, so ids in the profile that no lesson has make no difference.
    return int(std::count_if(lessons_.begin(), lessons_.end(),
                             [&](const Lesson& lesson) { return !is_done(profile, lesson.id); }));
}

std::string TutorialLessons::home_prompt(const profile::PlayerProfile& profile) const
{
    // The order matters: nothing left means no prompt, even if no lessons were loaded at all. The
    // first prompt is for a player who has done none, the other for one who has begun.
    return remaining(profile) == 0          ? std::string()
           : profile.tutorials_done.empty() ? home_prompt_
                                            : home_prompt_rest_;
}

int TutorialLessons::reward(const Lesson& lesson, const profile::PlayerProfile& profile)
{
    return is_done(profile, lesson.id) ? 0 : lesson.reward_money;
}

int TutorialLessons::complete(const Lesson& lesson, profile::PlayerProfile& profile)
{
    // Has to be worked out before the id is added below, as reward() gives 0 from then on. For a
    // lesson worth 300, the first completion returns 300 and a repeat returns 0 and pays nothing.
    const int money = reward(lesson, profile);
    if (!is_done(profile, lesson.id)) {
        profile.add_shop_money(money);
        profile.tutorials_done.push_back(lesson.id);
    }
    // The profile is saved after a repeat as well.
    profile.save();
    return money;
}

bool TutorialLessons::any_super(const BattleState& state)
{
    return std::any_of(
        state.player_field.begin(), state.player_field.end(), [&](battle::UnitId id) {
            // Stage 2 and above counts as super, for any living unit on the player's field and not
            // only for monsters.
            return id != battle::NO_UNIT && state.units[id].alive && state.units[id].evolved >= 2;
        });
}

} // namespace tutorial
