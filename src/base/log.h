#pragma once

#include "base/format.h"
#include "base/names.h"

#include <functional>
#include <string>

namespace base {

enum class LogLevel { INFO, WARNING, ERROR };

using LogSink = std::function<void(LogLevel level, const std::string& line)>;

/// Where lines go from now on, in place of the error stream; an empty sink brings that back.
/// Returns the sink that was set before.
LogSink set_log_sink(LogSink sink);

void log_line(LogLevel level, const std::string& line);

// A line begins with the class that speaks: log_error("RunSave: cannot read %s", path).

template <class... Values> void log_error(const char* pattern, const Values&... values)
{
    log_line(LogLevel::ERROR, format(pattern, values...));
}
template <class... Values> void log_warning(const char* pattern, const Values&... values)
{
    log_line(LogLevel::WARNING, format(pattern, values...));
}
template <class... Values> void log_info(const char* pattern, const Values&... values)
{
    log_line(LogLevel::INFO, format(pattern, values...));
}

} // namespace base
