#include "temp_folder.h"

namespace {

/// Every test is a process of its own and begins as a new player: what one of them saves or sets
/// never meets another.
const struct OwnHome {
    TempFolder folder;
    OwnHome() { setenv("XDG_DATA_HOME", folder.path().c_str(), 1); }
} OWN_HOME;

} // namespace
