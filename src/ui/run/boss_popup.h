#pragma once

#include "kit/widgets/sheet.h"
#include "run/rules/run_core.h"
#include "ui/look/overlay.h"
#include "ui/run/map_texts.h"

namespace ui {

/// Who waits at the end of the floor: large, in red light, with what it brings and how to fight it.
class BossPopup : public kit::Fluent<BossPopup, Overlay> {
public:
    explicit BossPopup(const BossInfo& info);

private:
    void add_words(kit::Sheet& sheet, const BossInfo& info);
};

/// Over that screen. Nobody knows an unknown boss.
void open_boss_info(kit::Control& screen, const run::RunCore& core);

} // namespace ui
