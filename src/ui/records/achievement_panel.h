#pragma once

#include "kit/kit.h"
#include "profile/player_profile.h"

#include <array>
#include <map>

namespace ui {

/// What one character has done in all runs: cards it likes, and five tables of figures.
class AchievementPanel : public kit::Fluent<AchievementPanel, kit::Column> {
public:
    explicit AchievementPanel(const profile::PlayerProfile& profile);

    /// Characters that can be chosen, in their order. Ranking lists have the same.
    static std::vector<std::string> character_ids();
    void show_character(const std::string& id);

    /// How a figure is written. Some are only there once a run was cleared.
    enum class Format : uint8_t {
        NUMBER,
        TIMES,
        KILLS,
        CARDS,
        TURNS,
        POINTS,
        PERCENT,
        FLOOR,
        MONEY,
        DANGER,
        TIME
    };
    static std::string value_text(const Json& stats, std::string_view key, Format format,
                                  bool clear_only = false);

    /// By rarity, type, and whether it is a token; empty for any.
    static constexpr int FILTER_KINDS = 3;
    using Filter = std::array<std::string, FILTER_KINDS>;
    static std::string filter_value(int kind, const battle::CardDef& card);
    static bool matches_filter(const battle::CardDef& card, const Filter& filter);

private:
    struct Ranking {
        std::string name;
        std::map<std::string, int64_t> counts, offers;
        kit::Flow* tiles = nullptr;
    };
    void add_ranking(const char* heading, const std::string& name, const Json& counts,
                     const Json& offers);
    std::vector<std::string> choices(const Ranking& ranking, int kind) const;
    void fill_tiles(const Ranking& ranking);
    void add_section(const Json& stats, int section);

    const profile::PlayerProfile& profile_;
    kit::Row& characters_;
    kit::Column& body_;
    std::map<std::string, kit::Button*> buttons_;
    std::map<std::string, Filter> filters_; // by ranking; they stay for the next character
};

} // namespace ui
