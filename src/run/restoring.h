#pragma once

#include "run/rules/run_core.h"

namespace run {

/// Puts a saved document into a new core. What the data no longer has, and numbers that no run
/// reaches, are left out. Gives the reason when no run could go on from the rest.
std::string restore_run(RunCore& core, const Json& saved);

} // namespace run
