#pragma once

#include "kit/kit.h"

namespace ui {

/// What a run tells beside whatever is on the screen: one small plate a line, each for as long as
/// it takes to read.
class RunNotices : public kit::Fluent<RunNotices, kit::Column> {
public:
    RunNotices();
    /// Over the counter of a shop, or else at the top.
    void stand(bool over_counter);
    void say(const std::string& line);
};

} // namespace ui
