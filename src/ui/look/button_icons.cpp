#include "ui/look/button_icons.h"

#include "i18n/i18n.h"
#include "ui/look/ember_ui.h"

#include <utility>

namespace ui {

namespace {

struct Rule {
    std::string_view words;
    std::string_view icon;
};

// The first that fits counts: "お店に戻る" leads to the shop, not just back.
constexpr Rule RULES[] = {
    {"所持お守り", "amulet"},
    {"お守りの整理", "amulet"},
    {"閉じる", "close"},
    {"キャンセル", "close"},
    {"やめる", "exit"},
    {"あきらめる", "exit"},
    {"ホームへ", "home"},
    {"ショップへ", "shop"},
    {"お店に戻る", "shop"},
    {"ショップ", "shop"},
    {"ターンの初めに戻す", "undo"},
    {"初期値に戻す", "refresh"},
    {"リセット", "refresh"},
    {"再抽選", "refresh"},
    {"保存", "save"},
    {"戻る", "arrow_left"},
    {"準備へ", "arrow_left"},
    {"前へ", "arrow_left"},
    {"次へ", "arrow_right"},
    {"スキップ", "speed"},
    {"売", "coin"},
    {"データを消", "trash"},
    {"スロットを空ける", "trash"},
    {"削除", "trash"},
    {"決定", "check"},
    {"受け取らない", "close"},
    {"受け取", "check"},
    {"デッキに入れる", "plus"},
    {"デッキ", "list_view"},
    {"チュートリアル", "help"},
    {"STEP", "quest"},
    {"出撃", "sword"},
    {"つづきから", "play"},
    {"カードカスタム", "edit"},
    {"冒険の記憶", "scroll"},
    {"記録", "scroll"},
    {"図鑑", "tome"},
    {"クレジット", "book"},
    {"詳しく", "info"},
    {"ガチャ", "star"},
    {"印刷", "copy"},
    {"ダブり", "copy"},
    {"宝箱", "chest"},
    {"パック", "pouch"},
    {"地図", "map"},
    {"報酬", "trophy"},
    {"勝利", "trophy"},
    {"ランク", "crown"},
    {"解除", "unlock"},
    {"交換", "trade"},
    {"契約", "wax_seal"},
    {"検索", "search"},
    {"並べ直", "refresh"},
    {"絞り込", "filter"},
    {"お気に入り", "heart"},
    {"お守り", "amulet"},
    {"設定", "settings"},
};

/// What stands for a caption in the texts when numbers were filled in.
std::string pattern_of(const std::string& caption, std::string_view number, std::string_view others)
{
    std::string pattern;
    bool in_number = false;
    for (const char letter : caption) {
        const bool digit = letter >= '0' && letter <= '9';
        if (!digit)
            pattern += letter;
        else if (!in_number)
            pattern += std::exchange(number, others);
        in_number = digit;
    }
    return pattern;
}

} // namespace

/// Another text may read like a caption with its number, so both are asked for their Japanese.
std::string_view ButtonIcons::icon_name_for(const std::string& caption)
{
    for (const std::string& text :
         {caption, pattern_of(caption, "%d", "%d"), pattern_of(caption, "{money}", ""),
          pattern_of(caption, "{price}", "{left}")}) {
        const std::string source = I18n::source_of(text);
        for (const Rule& rule : RULES)
            if (source.find(rule.words) != std::string::npos)
                return rule.icon;
    }
    return {};
}

kit::Texture ButtonIcons::icon_for(const std::string& caption)
{
    const std::string_view name = icon_name_for(caption);
    constexpr float PIXELS = 32; // no caption is so large that its icon would need more
    return name.empty() ? kit::Texture() : EmberUi::icon(name, PIXELS);
}

} // namespace ui
