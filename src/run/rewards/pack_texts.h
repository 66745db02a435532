#pragma once

#include "run/data/pack_config.h"

namespace run {

/// What the pack holds, line by line. `hide_count`: nobody knows how many cards.
std::vector<std::string> info_lines(const PackInfo& pack, const battle::CardTags& tags,
                                    bool hide_count = false, double legend_bonus = 0);
/// "ブロンズ60% シルバー40%"
std::string rate_text(const battle::RarityWeights& table);

} // namespace run
