#pragma once

#include "ui/card/keyword_links.h"

#include <string>
#include <vector>

namespace ui {

/// A number that the battle counts and that a card's text speaks of: "X" gets `text` behind it.
struct BattleCountText {
    battle::KeywordId keyword = battle::KeywordId::NONE;
    std::string text{}; // "いま3"
    int value = 0;
};

/// The state in which a card is described. Whatever is not given is as its definition says.
struct CardDetail {
    int cost = -1;
    int atk = -1;
    int hp = -1;
    battle::MarkList marks{};
    std::optional<battle::KeywordMap> keywords{}; // a unit may have lost all of its own
    StatusLevels statuses{};
    std::vector<BattleCountText> battle_counts{};
    int unlock_level = 0;  // 0: as far as the run has shown
    float text_size = 20;  // of the text that it becomes part of
    bool explains = false; // also says what the card's keywords mean
    bool own_only = false; // but not those that its text names
};

/// A card's description as markup: what it is, what it does, how it evolves, what it suffers from.
/// Everywhere a card is explained, this is the text.
std::string detail_text(const battle::CardDef& card, const CardDetail& detail = {});

// Parts of it, for descriptions of one's own.

std::string name_line(std::string_view name, float text_size);
/// An effect with its timing words, its keywords and the cards it names as links.
std::string linked_effect(std::string_view source, std::string_view plain,
                          const std::string& meta = {}, std::string_view self_id = {});
std::string fill_battle_counts(std::string linked, const std::vector<BattleCountText>& counts,
                               const battle::CardDef* card = nullptr);
/// Puts a fine line between those that are not empty.
std::string join_sections(const std::vector<std::string>& sections);
/// "進化 AP2(手札1枚を捨てる・HP3)"
std::string cost_text(bool super_evolve, int ap, int discard = 0, int hp = 0);
/// What the seal on a card means that can be played only once.
std::string one_shot_text();

} // namespace ui
