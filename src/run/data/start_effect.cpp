/*
 * Turns one JSON record into a StartEffect, its action deciding which fields are filled. An
 * unknown action or mark is only logged: money stays 0 and the mark NONE, while the count is kept.
 */
#include "run/data/start_effect.h"

#include "base/log.h"

namespace run {

StartEffect StartEffect::read(const Json& record, const battle::BattleData& data)
{
    StartEffect effect{.count = get_int(record, "count", 1)};
    const std::string action = get_text(record, "action");
    if (action == "gain_money") {
        effect.base = get_int(record, "base");
        effect.value = get_int(record, "value");
    } else if (action == "grant_mark") {
        const std::string mark = get_text(record, "ability");
        effect.mark = data.marks.find(mark);
        if (effect.mark == battle::MarkId::NONE)
            log_error("StartEffect: unknown mark '%s'", mark);
    } else
        log_error("StartEffect: unknown action '%s'", action);
    return effect;
}

} // namespace run
