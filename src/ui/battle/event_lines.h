#pragma once

#include "battle/battle_session.h"

#include <string>

namespace ui {

/// What the battle log says of an event; empty for most.
std::string event_line(const battle::BattleSession& session, const battle::Event& event);

} // namespace ui
