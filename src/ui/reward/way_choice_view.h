#pragma once

#include "kit/kit.h"
#include "run/rules/run_core.h"

namespace ui {

/// A few ways to go on, each a painted scene, what it means and a button: how to receive a relic,
/// which chests to open.
class WayChoiceView : public kit::Control {
public:
    explicit WayChoiceView(const run::RunCore& run) : run_(run)
    {
        fill().pointer(kit::Pointer::TAKE);
    }

    /// Answers `RelicModes` and `ChestKinds`.
    kit::Task<run::Answer> ask(const run::Moment& now);

private:
    struct Way {
        std::string name, text, scene;
        run::Pick pick;
        bool open = true;
    };
    std::vector<Way> relic_ways(const run::Moment& now) const;
    std::vector<Way> chest_ways(const run::Moment& now) const;
    std::string chest_warning(bool relics) const;

    const run::RunCore& run_;
    kit::Signal<int> chosen_;
};

} // namespace ui
