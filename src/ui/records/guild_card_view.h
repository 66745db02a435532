#pragma once

#include "kit/widgets/panel.h"
#include "kit/widgets/progress_bar.h"
#include "profile/player_rank.h"

#include <string>
#include <utility>
#include <vector>

namespace ui {

/// The player as a card: name, title, rank, what all runs came to, and the hero who went most.
class GuildCardView : public kit::Fluent<GuildCardView, kit::Panel> {
public:
    GuildCardView(const profile::PlayerProfile& profile, const profile::PlayerRank& ranks);

    static std::string title_text(const profile::PlayerProfile& profile,
                                  const profile::PlayerRank& ranks);
    /// Caption and value of each figure, in their order.
    static std::vector<std::pair<std::string, std::string>> stat_entries(const Json& lifetime);

    /// How bars of the player's rank look.
    static void style_bar(kit::ProgressBar& bar, const kit::Color& color);

private:
    void add_head(kit::Control& column);
    void add_portrait(kit::Control& row);
    void add_figures(kit::Control& row);

    const profile::PlayerProfile& profile_;
    const profile::PlayerRank& ranks_;
    profile::PlayerRank::Display rank_;
};

} // namespace ui
