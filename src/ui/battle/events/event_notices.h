#pragma once

#include "ui/battle/battle_room.h"
#include "ui/battle/events/event_places.h"

#include <optional>
#include <string>

namespace ui {

/// A few words about something that happened, said where it happened.
struct Notice {
    std::string text;
    kit::Color color;
    double seconds = 0;         // until the next event
    kit::Control* at = nullptr; // none: nothing rises
    kit::Vec2 offset{};
    bool flash = false;  // the control lights up in the colour
    bool pop = false;    // it grows in
    bool banner = false; // large, over the board
    float shake = 0;
    std::string sound{};
    const battle::UnitInfo* speaker = nullptr; // whose sound it is
};

/// The events that are told in a few words and need no presentation of their own.
class EventNotices {
public:
    explicit EventNotices(BattleRoom& room) : room_(room), places_(room) {}

    std::optional<Notice> find(const battle::Event& event) const;

private:
    struct Writer;

    BattleRoom& room_;
    EventPlaces places_;
};

} // namespace ui
