#pragma once

#include "run/rules/prize.h"
#include "run/run_session.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace players {

/// Which cards, relics, marks, events and enemies runs have met: had, fought or been offered.
class Encounters {
public:
    struct Record {
        const char* kind;
        std::string id, name;
        bool met = false;
    };

    explicit Encounters(const run::RunData& data);

    const std::vector<Record>& records() const { return records_; }

    /// What lies before the player now.
    void see(const run::RunSession& run);
    /// All who took part, once it is over.
    void see(const battle::BattleSession& battle);

private:
    void expect(const char* kind, const std::string& id, const std::string& name);
    void meet(const std::string& id);
    void meet(const std::vector<std::string>& ids);
    void meet(const std::vector<run::Prize>& prizes);
    void meet(const std::vector<run::DeckEntry>& cards);

    std::vector<Record> records_;
    std::unordered_map<std::string, size_t> places_;
};

} // namespace players
