#pragma once

#include "battle/data/relic_def.h"
#include "kit/widgets/picture.h"
#include "kit/widgets/row.h"
#include "run/rules/moment.h"

namespace ui {

/// A relic comes out of a shop's box, or is handed over with thanks. The player takes it, or the
/// money.
class RelicReveal : public kit::Fluent<RelicReveal> {
public:
    kit::Signal<run::Act> answered; // TAKE or SELL, once

    struct Options {
        const battle::RelicDef& relic;
        int money = 0;               // 0: there is only the relic
        kit::Texture closed, opened; // of the box; empty: no box
    };
    explicit RelicReveal(Options options);

protected:
    void build() override { start(play()); }

private:
    kit::Task<> play();
    kit::Task<> open_box();
    void show_result();
    void burst(kit::Vec2 at);

    Options what_;
    kit::Control* sheet_ = nullptr;
    kit::Control* box_ = nullptr;
};

} // namespace ui
