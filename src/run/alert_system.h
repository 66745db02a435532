/*
 * Holds alert points before and after a change, with its new buffs.
 */
#pragma once
namespace run {
struct AlertChange {
    int before_points = 0, after_points = 0, new_buffs = 0;
};
} // namespace run
