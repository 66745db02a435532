#include "ui/battle/event_animator.h"

namespace ui {

kit::Task<> EventAnimator::animate(const battle::Event&)
{
    co_return;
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
