#pragma once

#include "battle/battle_session.h"
#include "ui/battle/board/drop_cell.h"

#include <optional>

namespace ui {

/// What the card would do there, allowed or not. Nothing when it is no place for it, or when the
/// card has left the hand.
std::optional<battle::BattleCommand> intended_command(const battle::BattleSession& session,
                                                      battle::CardCopyId card, DropCell cell);
/// Nothing unless it is allowed.
std::optional<battle::BattleCommand> drop_command(const battle::BattleSession& session,
                                                  battle::CardCopyId card, DropCell cell);

} // namespace ui
