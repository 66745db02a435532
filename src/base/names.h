#pragma once

namespace base {
}

// The ground floor's names (Json, get_int, format, log_error …) are used everywhere without a
// prefix. A floor that needs one of them for itself just declares its own.
using namespace base;
