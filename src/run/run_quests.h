/*
 * Carries a claim's text and its reward's text together as strings.
 */
#pragma once
#include <string>
namespace run {
struct QuestClaim {
    std::string text, reward_text;
};
} // namespace run
