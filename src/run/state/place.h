#pragma once

#include <cstdint>

namespace run {

/// Where the player is: time is counted by it, music and views change with it. In the order in
/// which a run's times are shown. ELSEWHERE is who only reads or listens.
enum class Place : uint8_t { BATTLE, REWARD, MAP, EVENT, REST, SHOP, ELSEWHERE };

/// As runs save it.
const char* name_of(Place place);

} // namespace run
