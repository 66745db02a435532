#pragma once

#include "kit/tree/control.h"

#include <vector>

namespace kit {

class Scheduler;

/// What a tween does. Handles and the scheduler share it.
struct TweenState {
    struct Step {
        Weak<Control> control;
        Channel channel = Channel::X;
        Ease ease = LINEAR;
        bool from_given = false;
        bool begun = false;
        bool ended = false;
        float from = 0;
        float to = 0;
        double start = 0; // in the time of the tween
        double seconds = 0;
        std::function<void(float)> run; // in place of the channel
    };

    /// Steps that run together: one for each number, on channels that follow one another.
    void add(Channel first, std::initializer_list<float> to, double seconds, Ease ease);
    /// Moves by game seconds. True when it is over; `left` tells how much of the time was not
    /// needed.
    bool advance(double seconds, double& left);
    void end(bool complete);
    void apply(Step& step);

    Weak<Control> owner;
    Weak<Control> target; // of the steps that are added next
    std::vector<Step> steps;
    size_t last = 0;  // first of the steps that were added together
    double group = 0; // start of the present group
    double length = 0;
    double at = 0;
    double born = 0;
    float speed = 1;
    float first_speed = 1;
    int rounds = 1; // 0: endless
    bool done = false;
    bool complete = false;
    WaitList waiters;
};

} // namespace kit
