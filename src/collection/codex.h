#pragma once

#include "profile/player_profile.h"
#include "run/events/event_def.h"
#include "run/rules/run_data.h"

namespace collection {

using profile::PlayerProfile;

/// What the codex lists, in its order, and what of it a player has found. In a development build
/// all but the events counts as found.
class Codex {
public:
    static constexpr int ALL = -1, TOKENS = -2; // in place of a class

    /// Both outlive it.
    Codex(const run::RunData& data, const PlayerProfile& profile);

    /// By class, those for every class last; then the rarest first.
    std::vector<const battle::CardDef*> cards(int class_id = ALL) const;
    /// Of all cards listed, by the names that players read.
    std::vector<battle::TagId> tags() const;
    std::vector<const battle::RelicDef*> relics() const;
    std::vector<const battle::MarkDef*> marks() const; // curses last
    std::vector<const run::EventDef*> events() const;  // those of whole floors first

    bool has_found(const battle::CardDef& card) const;
    bool has_found(const battle::RelicDef& relic) const;
    bool has_found(const battle::MarkDef& mark) const;
    bool has_found(const battle::EnemyDef& enemy) const;
    bool has_found_event(const std::string& id) const;

private:
    const run::RunData& data_;
    const PlayerProfile& profile_;
    bool knows_all_;
};

} // namespace collection
