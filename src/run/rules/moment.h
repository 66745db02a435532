#pragma once

#include "run/rules/scene.h"

#include <climits>
#include <cstdint>
#include <string>
#include <vector>

namespace battle {
class BattleSession;
}

/// A run is a row of questions. Each is a `Moment`; the `Answer` to it lets the run go on to the
/// next. Screens, tests and simulated players all play it that way.
namespace run {

enum class Act : uint8_t { PICK, TAKE, SELL, REROLL, REENTER };

struct Pick {
    int index = 0; // of a node, a pack, a place in the deck or the shop …
    Act act = Act::PICK;

    bool operator==(const Pick&) const = default;
};

struct Option {
    Pick pick;
    int price = 0;
    std::string note; // shown while selected
};

struct Moment {
    Scene scene;
    std::vector<Option> options;
    int least = 1, most = 1;  // options to pick
    bool may_decline = false; // no pick at all: go back, leave, sell all
    int fee = 0;              // for any pick, on top of the prices
    int purse = INT_MAX;

    /// Null when it shows something else.
    template <class Record> const Record* as() const { return scene.as<Record>(); }
};

struct Answer {
    std::vector<Pick> picks;
    const battle::BattleSession* battle = nullptr; // for BattleDue: the finished one
};

enum class AnswerError : uint8_t {
    NONE,
    NOT_ALLOWED,
    TOO_FEW,
    TOO_MANY,
    NOT_ENOUGH_MONEY,
    BATTLE_GOES_ON
};

enum class Tone : uint8_t { NORMAL, GOOD, BAD, NARRATOR, PLAYER, SPEAKER, CHOICE, WARNING, FADED };

/// What just happened, for log and ear. Nobody answers it.
struct News {
    Tone tone;
    std::string text, sound;
};

} // namespace run
