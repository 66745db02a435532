/*
 * Builds the player's commands, turns them into JSON and back, and gives the texts for refusals.
 * Each factory sets only what its kind needs and leaves the other fields at their defaults.
 * to_json and from_json work from the same two tables, so what one writes the other reads, which
 * replaying a saved battle relies on. Whether a command is allowed is not decided here.
 */
#include "battle/state/command.h"

#include <iterator>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

// Indexed by CommandKind, with the empty text for UNKNOWN, so a new kind needs its name at the
// same place. Saved battles hold these texts: after a rename, old records would load as UNKNOWN.
constexpr std::string_view KIND_NAMES[] = {
    "", "play_card", "evolve", "convert_card", "end_standby", "restore_turn", "use_special"};

// Indexed by CommandError, so both must keep the same order.
constexpr std::string_view ERROR_CODES[] = {"",
                                            "battle_finished",
                                            "not_standby_phase",
                                            "unknown_command",
                                            "invalid_hand_index",
                                            "card_type_forbidden",
                                            "not_enough_ap",
                                            "requirement_not_met",
                                            "invalid_target",
                                            "invalid_target_mode",
                                            "invalid_slot",
                                            "cell_cataclysm",
                                            "slot_occupied",
                                            "invalid_mode",
                                            "invalid_unit",
                                            "already_super_evolved",
                                            "evolve_limit_this_turn",
                                            "not_enough_cards",
                                            "not_enough_hp",
                                            "ap_full",
                                            "ghost_card",
                                            "no_special",
                                            "special_not_ready"};
// Catches a code added to only one of the two, as long as SPECIAL_NOT_READY stays the last. It
// compares counts and does not notice swapped entries.
static_assert(std::size(ERROR_CODES) == size_t(CommandError::SPECIAL_NOT_READY) + 1);

struct NumberField {
    const char* key;
    int BattleCommand::*value;
};
// Both directions loop over this table, so one new row is enough to save and load another int
// field.
constexpr NumberField NUMBERS[] = {
    {"hand_index", &BattleCommand::hand_index},
    {"column", &BattleCommand::column},
    {"target_unit_id", &BattleCommand::target_unit_id},
    {"unit_id", &BattleCommand::unit_id},
    {"mode", &BattleCommand::mode},
    {"row", &BattleCommand::row},
};

} // namespace

BattleCommand BattleCommand::play_card(int hand_index, int column, UnitId target, int mode)
{
    BattleCommand command;
    command.kind = CommandKind::PLAY_CARD;
    command.hand_index = hand_index;
    command.column = column;
    command.target_unit_id = target;
    command.mode = mode;
    return command;
}

BattleCommand BattleCommand::play_card_cell(int hand_index, int row, int column)
{
    // Takes play_card's defaults, so there is no target and the mode is 0. The row is what sets a
    // cell apart; plain play_card leaves it at -1.
    BattleCommand command = play_card(hand_index, column);
    command.row = row;
    return command;
}

// Both steps of evolving share one kind; to_super tells them apart.
BattleCommand BattleCommand::evolve(UnitId unit, const ColumnList& discards, bool to_super)
{
    BattleCommand command;
    command.kind = CommandKind::EVOLVE;
    command.unit_id = unit;
    command.hand_indices = discards;
    command.to_super = to_super;
    return command;
}

BattleCommand BattleCommand::convert_card(int hand_index)
{
    BattleCommand command;
    command.kind = CommandKind::CONVERT_CARD;
    command.hand_index = hand_index;
    return command;
}

BattleCommand BattleCommand::end_standby()
{
    BattleCommand command;
    command.kind = CommandKind::END_STANDBY;
    return command;
}

BattleCommand BattleCommand::restore_turn()
{
    BattleCommand command;
    command.kind = CommandKind::RESTORE_TURN;
    return command;
}

BattleCommand BattleCommand::use_special()
{
    BattleCommand command;
    command.kind = CommandKind::USE_SPECIAL;
    return command;
}

// Writes every field, also those the kind does not use, so all records have the same keys.
Json BattleCommand::to_json() const
{
    Json record = Json::object();
    record["kind"] = KIND_NAMES[int(kind)];
    for (const NumberField& field : NUMBERS)
        record[field.key] = this->*field.value;
    record["hand_indices"] = std::vector<int>(hand_indices.begin(), hand_indices.end());
    record["to_super"] = to_super;
    return record;
}

BattleCommand BattleCommand::from_json(const Json& record)
{
    BattleCommand command;
    const std::string kind = get_text(record, "kind");
    // Starts after the empty name, so an empty or unfamiliar kind stays UNKNOWN instead of
    // matching something.
    for (size_t i = 1; i < std::size(KIND_NAMES); ++i)
        if (kind == KIND_NAMES[i])
            command.kind = static_cast<CommandKind>(i);
    // The field's present value is the fallback, so a key that is absent keeps its default: -1 for
    // hand_index, 0 for mode.
    for (const NumberField& field : NUMBERS)
        command.*field.value = get_int(record, field.key, command.*field.value);
    // The order is kept, so that the loaded command equals the saved one.
    for (const Json& index : get_list(record, "hand_indices"))
        command.hand_indices.push_back(as_int(index));
    command.to_super = get_bool(record, "to_super");
    return command;
}

// NONE gives an empty text. The views point to literals and stay valid for the whole run.
std::string_view error_code(CommandError error)
{
    return ERROR_CODES[int(error)];
}

} // namespace battle
