#pragma once

#include "kit/kit.h"
#include "run/events/event_scenes.h"
#include "run/rules/moment.h"

namespace ui {

/// Marks lie about in the grass. One of them rustles, is lifted up, and may be taken along.
class LostItemView : public kit::Control {
public:
    /// Answers a `LostItem`. The caller frees the view.
    kit::Task<run::Answer> ask(const run::Moment& moment);

private:
    void scatter();
    kit::Task<> search();
    void lift(double seconds);
    kit::Control& show_result();

    run::LostItem item_;
    std::vector<kit::Control*> icons_;
    kit::Control* found_ = nullptr;
    kit::Sheet* sheet_ = nullptr;
    kit::Label* title_ = nullptr;
    kit::Signal<bool> answered_;
};

} // namespace ui
