/*
 * Finds the sentence for a refused command in a constant table and translates it, or gives the
 * error's code where the table has none.
 */
#include "ui/battle/moves/error_texts.h"

#include "i18n/i18n.h"

namespace ui {

using namespace battle;

namespace {

struct ErrorText {
    CommandError error;
    const char* text;
};
// Holds the untranslated texts; tr() is applied at each lookup, which lets the table be constexpr.
constexpr ErrorText ERROR_TEXTS[] = {
    {CommandError::NOT_ENOUGH_AP, "APが足りません"},
    {CommandError::CARD_TYPE_FORBIDDEN, "遺物の効果で、この種類のカードは使えません"},
    {CommandError::SLOT_OCCUPIED, "そこにはすでにカードがあります"},
    {CommandError::CELL_CATACLYSM, "天変地異のマスにはカードを置けません"},
    {CommandError::INVALID_SLOT, "置けない場所です"},
    {CommandError::INVALID_TARGET, "対象が正しくありません"},
    {CommandError::AP_FULL, "APが上限です"},
    {CommandError::GHOST_CARD, "幽霊化したカードはエネルギーにできません"},
    {CommandError::INVALID_HAND_INDEX, "手札の選択が正しくありません"},
    {CommandError::INVALID_UNIT, "これは進化できません"},
    {CommandError::ALREADY_SUPER_EVOLVED, "すでに超進化しています"},
    {CommandError::EVOLVE_LIMIT_THIS_TURN, "進化/超進化は1ターンにどちらか1回です"},
    {CommandError::NOT_ENOUGH_CARDS, "カードが足りません(待機に2枚以上、進化なら手札が必要です)"},
    {CommandError::NOT_ENOUGH_HP, "本体のHPが足りません"},
    {CommandError::REQUIREMENT_NOT_MET,
     "使うための条件を満たしていません(手札や墓場に武器が必要です)"},
    {CommandError::NO_SPECIAL, "アーツがありません"},
    {CommandError::SPECIAL_NOT_READY, "アーツのゲージがたまっていません"},
};

} // namespace

std::string error_text(CommandError error)
{
    // The first match wins, so a second entry for the same error would never show.
    for (const ErrorText& entry : ERROR_TEXTS)
        if (entry.error == error)
            return tr(entry.text);
    // Reached by errors without an entry, NONE among them; the code is not translated.
    return std::string(error_code(error));
}

} // namespace ui
