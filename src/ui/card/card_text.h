#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace battle {
struct CardDef;
}

namespace ui {

/// Card texts are written as running sentences. On the screen each sentence has its own line, and
/// the words that tell when something happens stand out.
class CardText {
public:
    /// Plain text in, plain text out.
    static std::string breaks(std::string_view text);
    /// The same as markup, with what opens a line ("登場時") labelled.
    static std::string rich(std::string_view text);
    static std::string label(std::string_view word);
    /// The card as the run has shown it so far, which is how it plays.
    static const battle::CardDef& risen(const battle::CardDef& card);
    /// What the keywords mean that the card has or names, a line for each.
    static std::vector<std::string> keywords(const battle::CardDef& card);
    /// What evolving and super-evolving add then, as lines of plain text.
    static std::vector<std::string> evolving(const battle::CardDef& card);
    /// All that it can do then, as plain text: effects, and what evolving adds.
    static std::string effects(const battle::CardDef& card);
    /// The same below the names of its keywords.
    static std::string in_short(const battle::CardDef& card);
    /// The same in one line.
    static std::string in_line(const battle::CardDef& card);
};

} // namespace ui
