/*
 * Wraps one JSON record as a whole events file and returns the event read from it, with unknown
 * keys reported.
 */
#pragma once

#include "base/key_watch.h"
#include "run/events/event_def.h"

#include <nlohmann/json.hpp>

/// An event as data/events.json would have it.
inline run::EventDef small_event(const battle::BattleData& data, const std::string& record)
{
    const Json file{{"events", Json::array({Json::parse(record)})}};
    const base::KeyWatch watch(file, "events.json");
    return run::EventConfig::read(file, data).events[0];
}
