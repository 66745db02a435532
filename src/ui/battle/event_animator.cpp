#include "ui/battle/event_animator.h"

namespace ui {

kit::Task<> EventAnimator::animate(const battle::Event&)
{
    co_return;
}

kit::Task<int> EventAnimator::animate_run(int, int)
{
    co_return 0;
}

void EventAnimator::begin_group(int, int)
{
}

void EventAnimator::end_group()
{
}

bool EventAnimator::is_follower(int) const
{
    return false;
}

std::string EventAnimator::describe(const battle::Event&) const
{
    return {};
}

void EventAnimator::log(const std::string&)
{
}

std::string EventAnimator::error_text(battle::CommandError) const
{
    return {};
}

} // namespace ui
