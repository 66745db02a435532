#pragma once

#include "base/json.h"
#include "battle/state/target.h"

#include <string_view>

namespace battle {

enum class CommandKind : uint8_t {
    UNKNOWN,
    PLAY_CARD,
    EVOLVE,
    CONVERT_CARD,
    END_STANDBY,
    RESTORE_TURN,
    USE_SPECIAL
};

/// One decision of the player. Its saved form lasts: an interrupted battle replays it.
struct BattleCommand {
    static BattleCommand play_card(int hand_index, int column = -1, UnitId target = NO_UNIT,
                                   int mode = 0);
    static BattleCommand play_card_cell(int hand_index, int row, int column);
    static BattleCommand evolve(UnitId unit, const ColumnList& discards = {},
                                bool to_super = false);
    static BattleCommand convert_card(int hand_index);
    static BattleCommand end_standby();
    static BattleCommand restore_turn();
    static BattleCommand use_special();

    Json to_json() const;
    static BattleCommand from_json(const Json& record);

    bool operator==(const BattleCommand&) const = default;

    CommandKind kind = CommandKind::UNKNOWN;
    bool to_super = false;
    int hand_index = -1;
    int column = -1;
    int row = -1;
    int mode = 0;
    UnitId target_unit_id = NO_UNIT;
    UnitId unit_id = NO_UNIT;
    ColumnList hand_indices; // cards to discard for an evolve; empty lets the battle choose
};

/// Why a command was refused; `error_code` gives the text that screens look their message up by.
enum class CommandError : uint8_t {
    NONE,
    BATTLE_FINISHED,
    NOT_STANDBY_PHASE,
    UNKNOWN_COMMAND,
    INVALID_HAND_INDEX,
    CARD_TYPE_FORBIDDEN,
    NOT_ENOUGH_AP,
    REQUIREMENT_NOT_MET,
    INVALID_TARGET,
    INVALID_TARGET_MODE,
    INVALID_SLOT,
    CELL_CATACLYSM,
    SLOT_OCCUPIED,
    INVALID_MODE,
    INVALID_UNIT,
    ALREADY_SUPER_EVOLVED,
    EVOLVE_LIMIT_THIS_TURN,
    NOT_ENOUGH_CARDS,
    NOT_ENOUGH_HP,
    AP_FULL,
    GHOST_CARD,
    NO_SPECIAL,
    SPECIAL_NOT_READY
};
std::string_view error_code(CommandError error);

} // namespace battle
