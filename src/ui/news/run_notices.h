#pragma once

#include "kit/kit.h"

namespace ui {

/// What a run tells beside whatever is on the screen: one small plate a line, each for as long as
/// it takes to read.
class RunNotices : public kit::Fluent<RunNotices, kit::Column> {
public:
    RunNotices();
    void say(const std::string& line);
};

} // namespace ui
