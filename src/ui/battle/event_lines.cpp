#include "ui/battle/event_lines.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/battle/result_panel.h"

namespace ui {

using namespace battle;

namespace {

/// One overload for each event that is worth a line. What follows from the line above is set in by
/// an arrow.
class Narrator {
public:
    explicit Narrator(const BattleSession& session) : log_(session.log()) {}

    template <class Other> std::string operator()(const Other&) const { return {}; }

    // ---- The course of the battle
    std::string operator()(const event::TurnStart& event) const
    {
        return format(event.extra ? tr("[color=#99eeff]━━ 追加ターン(ターン %d) ━━[/color]")
                                  : tr("[color=#aaccff]━━ ターン %d ━━[/color]"),
                      event.turn);
    }
    std::string operator()(const event::PhaseChanged& event) const
    {
        return event.phase == BattlePhase::ACTION
                   ? tr("[color=#888888]アクションフェイズ[/color]")
                   : std::string();
    }
    std::string operator()(const event::EnemyTurnSkipped&) const
    {
        return tr("[color=#99eeff]敵のターンをスキップ[/color]");
    }
    std::string operator()(const event::BattleEnd& event) const
    {
        return format(tr("[b]戦闘終了: %s の勝ち(%s)[/b]"),
                      event.winner == Side::PLAYER ? tr("プレイヤー") : tr("敵"),
                      defeat_text(event.reason));
    }

    // ---- Cards
    std::string operator()(const event::CardPlayed& event) const
    {
        return format(tr("使用: %s"), event.card->card_name);
    }
    std::string operator()(const event::CardConverted& event) const
    {
        if (event.gold > 0)
            return {};
        return format(tr("[color=#99ffaa]APに変換: %s → AP+%d[/color]"), event.card->card_name,
                      event.ap);
    }
    std::string operator()(const event::ApChanged& event) const
    {
        if (event.delta <= 0)
            return {};
        return format(tr("[color=#88ddff]AP +%d(→%d)[/color]"), event.delta, event.ap);
    }
    std::string operator()(const event::CardExiled& event) const
    {
        return format(tr("[color=#cc99ff]消滅: %s[/color]"), event.card->card_name);
    }
    std::string operator()(const event::DeckShuffled&) const
    {
        return tr("[color=#888888]デッキをシャッフル[/color]");
    }

    // ---- Units
    std::string operator()(const event::UnitSummoned& event) const
    {
        return format(tr("登場: %s"), name(event.unit));
    }
    std::string operator()(const event::EnemyAnnounced& event) const
    {
        return format(tr("[color=#cc99ff]後衛に出現: %s(列%d)[/color]"), name(event.unit),
                      log_.unit(event.unit)->column + 1);
    }
    std::string operator()(const event::Evolved& event) const
    {
        return format(tr("[color=#ffdd66]%s: %s(ATK %d)[/color]"),
                      event.kind == EvolveKind::SUPER_EVOLVE ? tr("超進化") : tr("進化"),
                      name(event.unit), log_.unit(event.unit)->atk);
    }
    std::string operator()(const event::UnitAct& event) const
    {
        return format(tr("%s の攻撃"), name(event.unit));
    }
    std::string operator()(const event::UnitDied& event) const
    {
        return format(event.devoured ? tr("  → %s は捕食されて破壊された")
                                     : tr("[color=#ff8888]撃破: %s[/color]"),
                      name(event.unit));
    }

    // ---- Damage and healing
    std::string operator()(const event::Damage& event) const
    {
        if (event.guarded)
            return format(tr("  → %s はBREAK中のため、ダメージを受けない"), name(event.target));
        if (event.cause == DamageCause::DRAIN)
            return format(tr("  → %s のHPを[color=#ff6680]%d吸収[/color](残り%d)"),
                          name(event.target), event.amount, event.remaining);
        const std::string bonus =
            event.bonus > 0 ? format(tr("(武器の加算+%d)"), event.bonus) : std::string();
        return format(tr("  → %s に[color=#ff6666]%dダメージ[/color]%s(残り%d)"),
                      name(event.target), event.amount, bonus, event.remaining);
    }
    std::string operator()(const event::Healed& event) const
    {
        return format(tr("  → %s を[color=#66ff99]%d回復[/color](残り%d)"), name(event.target),
                      event.amount, event.remaining);
    }
    std::string operator()(const event::HeroBreak& event) const
    {
        return format(tr("[color=#ffd84a]BREAK!! 敵の本体のゲージを1本割った(残り%d本)[/color]"),
                      event.bars_left);
    }
    std::string operator()(const event::BuffApplied& event) const
    {
        return format(tr("  → %s ATK%+d"), name(event.target), event.amount);
    }

private:
    std::string name(UnitRecord record) const
    {
        const UnitInfo& unit = *log_.unit(record);
        std::string name = unit.owner == Side::PLAYER ? std::string() : tr("敵");
        if (unit.zombie)
            name += tr("ゾンビ");
        if (unit.copy)
            name += tr("コピー");
        return name + unit.card->card_name;
    }
    std::string name(const EventTarget& target) const
    {
        switch (target.kind) {
        case EventTarget::Kind::UNIT:
            return name(target.unit);
        case EventTarget::Kind::HERO:
            return target.owner == Side::PLAYER ? tr("自分の本体") : tr("敵の本体");
        case EventTarget::Kind::NONE:
            break;
        }
        return "?";
    }

    const EventLog& log_;
};

struct ErrorText {
    CommandError error;
    const char* text;
};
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

std::string event_line(const BattleSession& session, const Event& event)
{
    return event.visit(Narrator(session));
}

std::string error_text(CommandError error)
{
    for (const ErrorText& entry : ERROR_TEXTS)
        if (entry.error == error)
            return tr(entry.text);
    return std::string(error_code(error));
}

} // namespace ui
