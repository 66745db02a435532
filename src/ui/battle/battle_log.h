#pragma once

#include "kit/kit.h"
#include "ui/look/popup.h"

namespace ui {

/// The battle's story, line by line, in a popup that shows its end. Lines may hold marks such as
/// [color=#ff8888].
class BattleLog : public kit::Fluent<BattleLog, Popup> {
public:
    BattleLog();

    /// An empty line writes nothing.
    void write(const std::string& line);
    void clear();

private:
    kit::RichText* text_ = nullptr;
};

} // namespace ui
