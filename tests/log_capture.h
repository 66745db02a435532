#pragma once

#include "base/log.h"

#include <string>
#include <utility>
#include <vector>

/// Keeps what is logged while it lives, so that a test can read it and the output stays clean.
class LogCapture {
public:
    LogCapture()
        : previous_(
              set_log_sink([this](LogLevel, const std::string& line) { lines.push_back(line); }))
    {
    }

    ~LogCapture() { set_log_sink(std::move(previous_)); }

    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    std::vector<std::string> lines;

private:
    LogSink previous_;
};
