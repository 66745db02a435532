#include "ui/card/card_search.h"

#include "base/text.h"
#include "ui/card/card_tile.h"

#include <algorithm>

namespace ui {
namespace {

std::string small_letters(std::string text)
{
    std::transform(text.begin(), text.end(), text.begin(), [](char letter) {
        return 'A' <= letter && letter <= 'Z' ? char(letter + 32) : letter;
    });
    return text;
}

} // namespace

void CardSearch::text(const std::string& text)
{
    words_ = base::split(small_letters(base::replace_all(text, "　", " ")), " ");
    std::erase(words_, "");
}

bool CardSearch::matches(const battle::CardDef& card)
{
    if (words_.empty())
        return true;
    std::string& text = card_texts_[&card];
    if (text.empty())
        text = small_letters(CardTile::detail_text(card) + "\n" + card.evolve_text + "\n" +
                             card.sp_evolve_text);
    return std::all_of(words_.begin(), words_.end(), [&text](const std::string& word) {
        return text.find(word) != std::string::npos;
    });
}

} // namespace ui
