/*
 * Hands each line to the one sink that the program shares, or to the error stream when there is
 * none.
 */
#include "base/log.h"

#include <cstdio>
#include <utility>

namespace base {
namespace {

LogSink& current_sink()
{
    static LogSink sink;
    return sink;
}

constexpr const char* PREFIX[] = {"", "warning: ", "error: "};

} // namespace

LogSink set_log_sink(LogSink sink)
{
    return std::exchange(current_sink(), std::move(sink));
}

void log_line(LogLevel level, const std::string& line)
{
    // Calls a copy, so a sink may itself call set_log_sink.
    if (const LogSink sink = current_sink())
        sink(level, line);
    else
        std::fprintf(stderr, "%s%s\n", PREFIX[int(level)], line.c_str());
}

} // namespace base
