#pragma once

#include "base/search_words.h"
#include "battle/data/card_def.h"

#include <string>
#include <unordered_map>

namespace ui {

/// Finds cards by what they say. Of several words all must occur, in capitals or not.
class CardSearch {
public:
    void text(const std::string& text) { words_ = base::SearchWords(text); }
    bool empty() const { return words_.empty(); } // then every card matches
    bool matches(const battle::CardDef& card);

private:
    base::SearchWords words_;
    std::unordered_map<const battle::CardDef*, std::string> card_texts_;
};

} // namespace ui
