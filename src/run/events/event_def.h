#pragma once

#include "battle/data/battle_data.h"
#include "run/data/bounty.h"
#include "run/rules/moment.h"
#include "run/rules/prize.h"

#include <array>
#include <map>
#include <optional>

namespace run {

struct EventOp;

/// Each with how likely it is.
using WeightedIds = std::vector<std::pair<std::string, double>>;

/// What an operation is told. Each takes from it what it needs; `event_reader.cpp` has the keys.
struct EventOpDef {
    const EventOp* kind = nullptr; // never null once it is read

    // ---- What it takes
    int price = 0;
    int max_hp_cost = 0, max_hp_cost_step = 0; // a step more for each time that `cost_key` was paid
    std::string cost_key;
    int min_max_hp = 0; // so much has to be left
    int sacrifice_legend = 0;

    // ---- How much of what
    int amount = 0;
    double percent = 0;
    int per = 0;            // money for each pip of a die
    bool per_floor = false; // twice the `amount` and `per` on the second floor, and so on
    std::optional<int> count;
    std::optional<battle::Stat> stat;
    std::string card, relic, mark;
    WeightedIds pool; // relics or marks
    int money = 0;
    std::vector<int> chest_money = {1, 10, 100};
    int fallback_money = 100, decline_money = 100, sell_money = 0;
    Bounty bounty;

    // ---- Cards to choose from, and what becomes of them
    battle::KindMask kinds = 0; // any
    battle::Rarity max_rarity = battle::Rarity::GOLD;
    int max_cards = 1;
    int steps = 1;
    bool to_legend = false;
    battle::ByRarity<int> price_by_rarity{};
    int dice_fail_at_or_below = 0;
    double super_lucky_chance = 0, super_lucky_per_luck = 0; // percent
    int multiplier = 2;

    // ---- Marks
    std::vector<std::string> random_from;              // one of them lies there
    std::vector<std::pair<int, double>> random_legend; // how many, and how likely that is
    bool ignore_limit = false;
    bool slot_machine = false;

    EventOpDef on_floor(int floor_no) const;
};

struct EventChoiceDef {
    std::string text, detail;
    int price = 0;
    std::string price_doubles; // each time that this was paid
    int least_money = 0;
    int spare_cards = 0; // so many above the smallest deck

    struct {
        std::vector<std::string> cards, relics, marks, characters; // one of each list
        bool any() const
        {
            return !cards.empty() || !relics.empty() || !marks.empty() || !characters.empty();
        }
    } shows_if;

    struct Line {
        Tone tone = Tone::NARRATOR;
        std::string text;
    };
    std::vector<Line> say;
    std::vector<EventOpDef> ops;
    bool retreat = false;
};

enum class EventRarity : uint8_t { COMMON, RARE, GAME_CHANGER };
/// Common for any text that is none.
EventRarity find_event_rarity(std::string_view text);

struct EventDef {
    std::string id, title, subtitle, description;
    std::string summary; // for the map
    EventRarity rarity = EventRarity::COMMON;
    std::string group;       // two of one group are never offered side by side
    std::vector<int> floors; // from 1; none: all
    double weight = 1;
    bool repeatable = false; // may come twice in a row
    bool opens_floor = false;

    // ---- What may be done there: one of the choices, an offer, or something for a wanted card
    std::vector<EventChoiceDef> choices;
    std::vector<Prize> offers;
    int offer_count = 3;
    BountyBoard bounties;
    int bounty_sell = 100;

    // ---- What it looks like
    using Color = std::array<float, 3>; // red, green and blue, up to 1
    std::string speaker;
    std::vector<std::string> lines; // one of them is said
    std::optional<Color> speaker_color, text_color;
    std::string background, portrait; // files; else they are named after the event
    std::string boss;                 // whose picture it shows
    std::optional<double> sky_time;   // under the title's sky, at that hour
    bool slot_machine = false;
    std::string bgm;
    struct Intro {
        std::optional<Color> color;
        double seconds = 2;
        std::string sound;
        bool descends = false; // a light from above, in place of a flash
    };
    std::optional<Intro> intro;
};

/// data/events.json
struct EventConfig {
    double rare_chance = 0.1, game_changer_chance = 0; // of 1
    int min_deck = 8, min_max_hp = 10;
    battle::StatValues stat_min;

    struct Rise {
        int atk = 0, hp = 0, cost = 0;
        bool operator==(const Rise&) const = default;
    };
    std::map<battle::CardType, Rise> upgrade, upgrade_to_legend;
    /// What a card gains with a step up in rarity.
    Rise rise(battle::CardType type, bool to_legend) const;

    std::vector<EventDef> events, floor_events;
    std::vector<std::vector<std::string>> blessings; // by floor: one of these opens it
    std::vector<int> boon_floors;                    // from 0: opened by the boss beaten before
    EventDef rest_event;                             // without choices: resting only heals

    /// Names in the log what it does not know.
    static EventConfig read(const Json& file, const battle::BattleData& data);
    /// Null for an unknown one.
    const EventDef* find(std::string_view event_id) const;
};

} // namespace run
