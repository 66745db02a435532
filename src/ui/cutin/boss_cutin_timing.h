#pragma once

#include "base/json.h"

#include <span>
#include <string>

namespace ui {

using base::Json;

/// When what happens as a boss steps up: seconds at normal speed, and how hard the screen shakes.
struct BossCutinTiming {
    static constexpr double BITE_PAUSE_SEC = .06, VS_FLASH_SEC = .25; // the same for all

    double glint_at = .45;
    double notice_sec = 1.25;
    double jaw_open_sec = .3;
    double jaw_bite_sec = .09;
    double white_in_sec = .14;
    double white_hold_sec = .35;
    double white_out_sec = .35;
    double clash_sec = 1.4;
    double knock_sec = .22;
    double vs_hold_sec = 1.9;
    double fade_sec = .8;
    double glint_shake = 4;
    double bite_shake = 26;
    double clash_shake = 4;
    double knock_shake = 36;
    double vs_shake = 10;
    double vs_sound_delay = 1;

    /// Each by its key in the table.
    struct Value {
        const char* key;
        double BossCutinTiming::*value;
    };
    static std::span<const Value> values();

    /// With what the table says for all bosses, and then for this one.
    static BossCutinTiming read(const Json& table, const std::string& enemy_id);
    /// From the game's table, if there is one.
    static BossCutinTiming load(const std::string& enemy_id);
};

} // namespace ui
