#pragma once

#include "base/http.h"
#include "kit/tree/routine.h"

namespace kit {

/// Asks a server while frames go on: `const HttpReply reply = co_await fetch(request);` Whoever
/// goes away while waiting breaks it off.
Task<base::HttpReply> fetch(base::HttpRequest request);

} // namespace kit
