/*
 * Puts a battle event into words for the log, as text with colour markup, or as an empty string
 * when the event has no line. event_line builds a Narrator for the one call, and the event's type
 * picks the overload that writes the sentence. The functions before the class turn reasons into
 * message texts, and the private helpers at its end resolve cards, units and targets into names.
 * The Japanese literals double as keys for tr, so they are looked up before values are filled in.
 * Unit names, columns and ATK are read from the session's log through the event's record.
 */
#include "ui/battle/event_lines.h"

#include "base/color_code.h"
#include "base/format.h"
#include "battle/data/rarity.h"
#include "i18n/i18n.h"
#include "ui/battle/enemy_texts.h"

namespace ui {

using namespace battle;

namespace {

// Comes back already translated, unlike the texts of the functions below. A reason other than
// TIME_UP and FATIGUE reads as HP fallen to 0.
std::string defeat_text(EndReason reason)
{
    return reason == EndReason::TIME_UP   ? tr("時間切れ")
           : reason == EndReason::FATIGUE ? tr("疲労で体力が0")
                                          : tr("体力が0");
}

// Gives the untranslated key; the caller has to pass it through tr. Reasons without a case, such
// as INITIAL, read as a plain draw.
constexpr const char* draw_text(DrawReason reason)
{
    switch (reason) {
    case DrawReason::TURN_START:
        return "ターン開始ドロー";
    case DrawReason::ADD:
        return "手札に加わった";
    case DrawReason::RETURN:
    case DrawReason::SELF_RETURN:
        return "墓場から手札に戻った";
    case DrawReason::SEARCH:
        return "デッキから手札に加えた";
    case DrawReason::NECRO:
        return "ネクロマンサー! 手札に戻った";
    case DrawReason::CHANGE:
        return "チェンジで手札に戻った";
    case DrawReason::REVELATION:
        return "天啓! 手札に加わった";
    default:
        return "ドロー";
    }
}

// Gives a whole sentence with one %s for the card's name, or an empty text when the discard gets
// no line. HAND_FULL is not handled here because its sentence also needs the hand limit; the
// CardDiscarded overload deals with it first.
constexpr const char* discard_text(DiscardReason reason)
{
    switch (reason) {
    case DiscardReason::EVOLVE_COST:
        return "捨てた: %s";
    case DiscardReason::EFFECT:
        return "墓場に送った: %s";
    case DiscardReason::DESTROYED:
        return "[color=#ff8888]手札が破壊された: %s[/color]";
    default:
        return "";
    }
}

// The caller passes the same single value for each kind, but the DRAW and FREE sentences have no
// place for it. The switch has no default, so the return after it covers a value that matches no
// case.
constexpr const char* weapon_text(WeaponCounter kind)
{
    switch (kind) {
    case WeaponCounter::TURN:
        return "  → このターン、武器のダメージ +%d";
    case WeaponCounter::BATTLE:
        return "  → この戦闘中、武器のダメージ +%d";
    case WeaponCounter::NEXT:
        return "  → 次の武器のダメージ +%d";
    case WeaponCounter::DRAW:
        return "  → このターン、武器を使うたびに引く";
    case WeaponCounter::COST:
        return "  → このターン、武器のコスト -%d";
    case WeaponCounter::FREE:
        return "  → 次に使うカードのコストが0";
    case WeaponCounter::DISCOUNT:
        return "  → 次に使うカードのコスト -%d";
    }
    return "";
}

// An empty text means that the reason is not named; StatsGained then uses its shorter sentence.
constexpr const char* gain_text(GainReason reason)
{
    switch (reason) {
    case GainReason::PREDATOR_EVOLVE:
        return "捕食進化";
    case GainReason::KILL_DEVOUR:
        return "撃破捕食";
    case GainReason::PREDATOR:
        return "捕食者";
    case GainReason::CHANGE:
        return "チェンジ";
    case GainReason::LAST_WILL:
        return "遺言";
    default:
        return "";
    }
}

/// One overload for each event that is worth a line. What follows from the line above is set in by
/// an arrow.
class Narrator {
public:
    // Keeps references only, so the session must outlive the Narrator. The setup's data pointer is
    // dereferenced here and must not be null.
    explicit Narrator(const BattleSession& session)
        : session_(session), data_(*session.setup().data), log_(session.log())
    {
    }

    // The fallback for events without a line: an overload for the exact type wins over a template.
    // An event type that nobody has written a sentence for therefore compiles and stays silent.
    template <class Other> std::string operator()(const Other&) const { return {}; }

    // ---- The course of the battle
    std::string operator()(const event::TurnStart& event) const
    {
        // Both sentences take the turn number as their one value, so the choice of text can sit
        // inside the call. The same pattern recurs below, and alternatives in one call must agree
        // on the order and types of their values.
        return say(event.extra ? "[color=#99eeff]━━ 追加ターン(ターン %d) ━━[/color]"
                               : "[color=#aaccff]━━ ターン %d ━━[/color]",
                   event.turn);
    }
    std::string operator()(const event::PhaseChanged& event) const
    {
        return event.phase == BattlePhase::ACTION ? say("[color=#888888]アクションフェイズ[/color]")
                                                  : std::string();
    }
    std::string operator()(const event::EnemyTurnSkipped&) const
    {
        return say("[color=#99eeff]敵のターンをスキップ[/color]");
    }
    std::string operator()(const event::BattleEnd& event) const
    {
        // A winner other than PLAYER is named as the enemy.
        return say("[b]戦闘終了: %s の勝ち(%s)[/b]",
                   event.winner == Side::PLAYER ? tr("プレイヤー") : tr("敵"),
                   defeat_text(event.reason));
    }
    std::string operator()(const event::SpecialUsed& event) const
    {
        return say("[color=#ffd23f][b]アーツ「%s」LV%d[/b] %s[/color]", event.special->name,
                   event.special->level, event.special->text);
    }
    std::string operator()(const event::ChainLimitReached&) const
    {
        return say("[color=#ff8888]効果の連鎖が上限に達した[/color]");
    }

    // ---- AP, gold, weapons
    std::string operator()(const event::ApChanged& event) const
    {
        // Only gains are told; spending AP gives no line. A delta of 2 that leads to 5 AP reads
        // "AP +2(→5)".
        return event.delta > 0 ? say("[color=#88ddff]AP +%d(→%d)[/color]", event.delta, event.ap)
                               : std::string();
    }
    std::string operator()(const event::ApBoostChanged& event) const
    {
        // Shows the new level and not the step: going from 1 to 3 reads BOOST+3. A level that
        // stays or falls gives no line.
        return event.boost > event.previous
                   ? say("[color=#88ddff]BOOST+%d: ターン開始時のAP回復が増えた[/color]",
                         event.boost)
                   : std::string();
    }
    std::string operator()(const event::GoldChanged& event) const
    {
        // Cashing out tells only the gold that is left, so the card is not looked at in this case.
        if (event.reason == GoldReason::CASH_OUT)
            return say("[color=#ffd700]GOLDを道具に交換(残りGOLD %d)[/color]", event.gold);
        return say("[color=#ffd700]換金: %s → GOLD+%d(GOLD %d)[/color]", name(event.card),
                   event.delta, event.gold);
    }
    std::string operator()(const event::WeaponBonusChanged& event) const
    {
        return say(weapon_text(event.kind), event.value);
    }
    std::string operator()(const event::Fatigue& event) const
    {
        return say(event.reflected
                       ? "[color=#c79aff]山札切れ! 疲労 %dダメージを敵が受ける(%d回目)[/color]"
                       : "[color=#c79aff]山札切れ! 疲労 %dダメージ(%d回目)[/color]",
                   event.damage, event.count);
    }

    // ---- Cards
    std::string operator()(const event::CardPlayed& event) const
    {
        const std::vector<CardMode>& modes = event.card->modes;
        // The mode is an index into the card's modes. For a card with two modes, 0 and 1 add their
        // label, while -1 or 2 falls through to the plain line.
        if (event.mode >= 0 && event.mode < int(modes.size()))
            return say("使用: %s(%s)", name(event.card), modes[size_t(event.mode)].label);
        return say("使用: %s", name(event.card));
    }
    std::string operator()(const event::CardConverted& event) const
    {
        // A conversion that pays gold is not told as AP; GoldChanged has the sentence for a card
        // turned into gold.
        if (event.gold > 0)
            return {};
        return say("[color=#99ffaa]APに変換: %s → AP+%d[/color]", name(event.card), event.ap);
    }
    std::string operator()(const event::CardDrawn& event) const
    {
        // The pattern itself holds no words, so format is used directly and only the reason goes
        // through tr.
        return format("%s: %s", tr(draw_text(event.reason)), name(event.card));
    }
    std::string operator()(const event::CardDiscarded& event) const
    {
        // Has to be tested before discard_text, which knows no text for HAND_FULL and would leave
        // the line out.
        if (event.reason == DiscardReason::HAND_FULL)
            return say("[color=#ff8888]手札がいっぱい(上限%d枚): %s は墓場へ[/color]",
                       data_.balance.hand_max, name(event.card));
        const char* text = discard_text(event.reason);
        // The first character is enough to tell an empty text, which stands for no line.
        return *text ? say(text, name(event.card)) : std::string();
    }
    std::string operator()(const event::CardExiled& event) const
    {
        return say("[color=#cc99ff]消滅: %s[/color]", name(event.card));
    }
    std::string operator()(const event::CardAdded& event) const
    {
        return say("デッキに加わった: %s", name(event.card));
    }
    std::string operator()(const event::CardReturned& event) const
    {
        return say("デッキに戻った: %s", name(event.card));
    }
    std::string operator()(const event::CardMilled& event) const
    {
        return say("デッキから墓場へ: %s", name(event.card));
    }
    std::string operator()(const event::DeckShuffled&) const
    {
        return say("[color=#888888]デッキをシャッフル[/color]");
    }
    std::string operator()(const event::DeckRecycled& event) const
    {
        return say("[color=#73d0ff]墓場のカード%d枚をデッキに戻してシャッフルした[/color]",
                   event.count);
    }
    std::string operator()(const event::DeckTopTransformed& event) const
    {
        return say("[color=#c58cff]デッキの一番上の%sが%sに変わった[/color]", name(event.from),
                   name(event.card));
    }
    std::string operator()(const event::DeckTopRevealed& event) const
    {
        // Picks an untranslated key that is passed through tr below. A result other than SUMMON
        // and STAY is told as the card being exiled for not being a monster.
        const char* result = event.result == RevealResult::SUMMON ? "場に出す"
                             : event.result == RevealResult::STAY
                                 ? "空きマスが無いのでデッキの上に残す"
                                 : "モンスターではないので消滅";
        return say("デッキの上を見た: %s(%s)", name(event.card), tr(result));
    }
    std::string operator()(const event::CardBoosted& event) const
    {
        // Boosts to a whole pile tell how many cards were changed and by how much, and do not read
        // event.card. %+d always writes the sign, so 3 appears as +3 and -2 as -2.
        switch (event.where) {
        case BoostPlace::DECK_MONSTERS:
            return say("  → デッキのモンスター%d枚のATK %+d", event.count, event.value);
        case BoostPlace::DECK:
        case BoostPlace::GRAVEYARD:
        case BoostPlace::PILE:
            return say("  → %sの武器%d枚のダメージ %+d",
                       event.where == BoostPlace::DECK        ? tr("デッキ")
                       : event.where == BoostPlace::GRAVEYARD ? tr("墓場")
                                                              : tr("デッキと墓場"),
                       event.count, event.value);
        // What is left is a boost to a single card, which is named together with its bonus for the
        // battle so far.
        default:
            return say("  → %s のダメージ %+d(この戦闘で合計 +%d)", name(event.card), event.value,
                       event.bonus_damage);
        }
    }
    std::string operator()(const event::CardCostChanged& event) const
    {
        // Both numbers carry their sign: a change of -1 on top of an earlier -1 reads -1, with a
        // total of -2.
        return say("  → %s のコスト %+d(この戦闘で合計 %+d)", name(event.card), event.value,
                   event.bonus_cost);
    }
    std::string operator()(const event::BattleEffectGranted& event) const
    {
        // The event's effect and its details are both dereferenced unchecked, so a granted effect
        // must have details. The same holds for TurnEffectGranted.
        return say("  → この戦闘中ずっと: %s", event.effect->details->grant_label);
    }
    std::string operator()(const event::TurnEffectGranted& event) const
    {
        return say("  → このターンだけ: %s", event.effect->details->grant_label);
    }

    // ---- Units come and go
    std::string operator()(const event::UnitSummoned& event) const
    {
        return say("登場: %s", name(event.unit));
    }
    std::string operator()(const event::EnemyAnnounced& event) const
    {
        return say("[color=#cc99ff]後衛に出現: %s(列%d)[/color]", name(event.unit),
                   column(event.unit));
    }
    std::string operator()(const event::EnemyAdvanced& event) const
    {
        // from_column counts from 0 and column() from 1, hence the + 1 on one side only. From 2 to
        // a recorded column of 2 compares 3 with 3 and is a straight advance; a recorded column of
        // 3 gives the longer line, from 3 to 4.
        if (event.from_column + 1 == column(event.unit))
            return say("[color=#cc99ff]敵が前進: %s[/color]", name(event.unit));
        return say("[color=#cc99ff]敵が前進: %s(列%d → 列%d に回り込む)[/color]", name(event.unit),
                   event.from_column + 1, column(event.unit));
    }
    std::string operator()(const event::AdvanceBlocked& event) const
    {
        return say("[color=#cc99ff]%s は前がふさがっていて進めない(%d/%d)[/color]",
                   name(event.unit), event.fails, event.need);
    }
    std::string operator()(const event::RearShifted& event) const
    {
        return say("[color=#9ad0ff]%s が後衛になった(HP半分・後衛・奮闘1)[/color]",
                   name(event.unit));
    }
    std::string operator()(const event::UnitDied& event) const
    {
        // A devoured unit is set in with an arrow as a result of the line above, while an ordinary
        // kill gets a line of its own.
        return say(event.devoured ? "  → %s は捕食されて破壊された"
                                  : "[color=#ff8888]撃破: %s[/color]",
                   name(event.unit));
    }
    std::string operator()(const event::UnitRemoved& event) const
    {
        // Removals for other reasons give no line.
        return event.reason == RemoveReason::STOLEN ? say("  → %s を手札に加えた", name(event.unit))
               : event.reason == RemoveReason::CHANGE
                   ? say("  → %s の上にチェンジ", name(event.unit))
                   : std::string();
    }
    std::string operator()(const event::DevourFailed& event) const
    {
        return say("[color=#ff8888]捕食失敗! %s は手札に戻った[/color]", name(event.card));
    }
    std::string operator()(const event::DestroyPrevented& event) const
    {
        return say("  → %s は頑丈で破壊されない", name(event.unit));
    }
    std::string operator()(const event::CataclysmMoved& event) const
    {
        // The old column comes raw from the event and needs the + 1; column() has already added
        // it. A move from 0 to 2 therefore reads 1 and 3.
        return say("  → %s が[color=#c58cff]天変地異[/color]で列%d から列%d へ飛ばされた",
                   name(event.unit), event.from + 1, column(event.unit));
    }
    std::string operator()(const event::CataclysmCrushed& event) const
    {
        return say("  → %s は移る先が無く、[color=#c58cff]天変地異[/color]に押しつぶされた",
                   name(event.unit));
    }
    std::string operator()(const event::KillCombo& event) const
    {
        // %% writes a plain percent sign. A count of 3 with 20 and 10 percent reads "3 COMBO!
        // お金+20% 宝箱+10%".
        return say("[color=#ff9a3c]  → %d COMBO! お金+%d%% 宝箱+%d%%[/color]", event.count,
                   event.money_percent, event.chest_percent);
    }
    std::string operator()(const event::ChestDropped& event) const
    {
        return say("[color=#ffd75e]  → %s が%sの宝箱を落とした![/color]", name(event.unit),
                   rarity_name(event.rarity));
    }

    // ---- Units act and grow
    std::string operator()(const event::UnitAct& event) const
    {
        return say("%s の攻撃", name(event.unit));
    }
    std::string operator()(const event::UnitSkipped& event) const
    {
        return say("%s は%sで動けない", name(event.unit),
                   data_.keywords.status_def(event.status).name);
    }
    std::string operator()(const event::SlowCharging& event) const
    {
        return say("%s は[color=#c8a46a]鈍足[/color]で力を溜めている", name(event.unit));
    }
    std::string operator()(const event::MadDogMoved& event) const
    {
        // A keyword other than CONQUEST is told as the mad dog's move.
        return say(event.keyword == KeywordId::CONQUEST
                       ? "  → %s が[color=#ffc04d]征服[/color]で列%d から列%d へ"
                       : "  → %s が[color=#ff7a4d]狂犬[/color]で列%d から列%d へ",
                   name(event.unit), event.from + 1, column(event.unit));
    }
    std::string operator()(const event::GuardMoved& event) const
    {
        // from_rear is tested first and decides alone; the keyword matters only for moves within
        // the front row.
        return say(event.from_rear
                       ? "  → %s が[color=#c8b8ff]突撃守護[/color]で後衛の列%d から前衛の列%d へ"
                   : event.keyword == KeywordId::RUSH_GUARD
                       ? "  → %s が[color=#c8b8ff]突撃守護[/color]で列%d から列%d へ"
                       : "  → %s が[color=#9fc8ff]守護[/color]で列%d から列%d へ",
                   name(event.unit), event.from + 1, column(event.unit));
    }
    std::string operator()(const event::Pierced& event) const
    {
        return say("  → [color=#ff9a5c]貫通[/color]して後ろへ %d", event.amount);
    }
    std::string operator()(const event::Countered& event) const
    {
        return say(event.full ? "  → %s の[color=#ff5c8a]全反撃[/color](ダメージを受けずに返す)"
                              : "  → %s の[color=#ff8080]反撃[/color]",
                   name(event.unit));
    }
    std::string operator()(const event::Hado& event) const
    {
        return say("  → %s の左右へ[color=#6ad8ff]波動[/color] %d", name(event.unit), event.amount);
    }
    std::string operator()(const event::Shockwave& event) const
    {
        return say("  → %s の後ろへ[color=#ff9a6a]衝撃波[/color] %d", name(event.unit),
                   event.amount);
    }
    std::string operator()(const event::Evolved& event) const
    {
        // The ATK is not part of what is read from the event: it comes from the unit's record in
        // the log, which must therefore resolve.
        return say("[color=#ffdd66]%s: %s(ATK %d)[/color]", evolve_name(event.kind),
                   name(event.unit), log_.unit(event.unit)->atk);
    }
    std::string operator()(const event::EvolveAbility& event) const
    {
        const bool is_super = event.kind == EvolveKind::SUPER_EVOLVE;
        // The ability text has to match the kind of evolution, as a card keeps separate texts for
        // the two.
        return say("[color=#ffb0f0]%sの%s時能力が発動: %s[/color]", name(event.card),
                   evolve_name(event.kind),
                   is_super ? event.card->sp_evolve_text : event.card->evolve_text);
    }
    std::string operator()(const event::StatsGained& event) const
    {
        const char* reason = gain_text(event.reason);
        // Without a named reason the sentence holds only symbols and stat names, so it skips the
        // translation.
        if (!*reason)
            return format("  → %s ATK+%d HP+%d", name(event.target), event.atk, event.hp);
        return say("  → %s が%sで ATK+%d HP+%d", name(event.target), tr(reason), event.atk,
                   event.hp);
    }
    std::string operator()(const event::BuffApplied& event) const
    {
        return say("  → %s ATK%+d", name(event.target), event.amount);
    }

    // ---- Damage and healing
    std::string operator()(const event::Damage& event) const
    {
        // Comes first, because a guarded target takes nothing and the amount and remaining HP
        // would mislead.
        if (event.guarded)
            return say("  → %s はBREAK中のため、ダメージを受けない", name(event.target));
        if (event.cause == DamageCause::DRAIN)
            return say("  → %s のHPを[color=#ff6680]%d吸収[/color](残り%d)", name(event.target),
                       event.amount, event.remaining);
        // The weapon bonus is a sentence of its own, set into the outer one only when above 0. An
        // amount of 5 with a bonus of 2 and 3 HP left reads "5ダメージ(武器の加算+2)(残り3)".
        return say("  → %s に[color=#ff6666]%dダメージ[/color]%s(残り%d)", name(event.target),
                   event.amount, event.bonus > 0 ? say("(武器の加算+%d)", event.bonus) : "",
                   event.remaining);
    }
    std::string operator()(const event::BarrierBroken& event) const
    {
        // The value is what is left of the barrier. At 0 the sentence without a number is used,
        // and the value passed along has no place in it.
        return say(event.value > 0 ? "  → %s のバリアがダメージを防いだ(残り%d)"
                                   : "  → %s のバリアがダメージを防いだ",
                   name(event.target), event.value);
    }
    std::string operator()(const event::Healed& event) const
    {
        return say("  → %s を[color=#66ff99]%d回復[/color](残り%d)", name(event.target),
                   event.amount, event.remaining);
    }
    std::string operator()(const event::HeroBreak& event) const
    {
        return say("[color=#ffd84a]BREAK!! 敵の本体のゲージを1本割った(残り%d本)[/color]",
                   event.bars_left);
    }
    std::string operator()(const event::BreakGuardEnd&) const
    {
        return say("[color=#ffd84a]敵の本体の次のゲージを削れるようになった[/color]");
    }
    std::string operator()(const event::HeroRevived& event) const
    {
        // The relic may be null, in which case its name is left empty.
        return say("[color=#73ff99]復活! 体力 %d / %d(%s はなくなった)[/color]", event.hp,
                   event.max_hp, event.relic ? event.relic->relic_name : "");
    }
    std::string operator()(const event::HeavenStrike&) const
    {
        return say("[color=#ffe58a][b]天撃![/b] 一度切りの天撃が、敵を即死させた[/color]");
    }

    // ---- States and keywords
    std::string operator()(const event::StatusChanged& event) const
    {
        const StatusDef& status = data_.keywords.status_def(event.status);
        // A new status is shown by its label, which includes the value, in the status's own
        // colour.
        if (event.reason == StatusReason::APPLY)
            return say("  → %s が[color=%s]%s[/color]になった", name(event.target),
                       base::color_code(status.color),
                       data_.keywords.status_label(event.status, event.value));
        // The regular countdown of a status would fill the log, so it is silent. Reasons other
        // than APPLY and TICK are told as the status wearing off.
        if (event.reason == StatusReason::TICK)
            return {};
        return say("  → %s の%sが解けた", name(event.target), status.name);
    }
    std::string operator()(const event::StatusResisted& event) const
    {
        // A reason other than EFFECT_RESIST and IMMUNE is put down to the burning cell.
        return say("  → %s には効かない(%s)", name(event.target),
                   event.reason == ResistReason::EFFECT_RESIST ? tr("効果耐性")
                   : event.reason == ResistReason::IMMUNE      ? tr("状態異常無効")
                                                               : tr("炎のマス"));
    }
    std::string operator()(const event::KeywordGranted& event) const
    {
        return say("  → %s に「%s」が付いた", name(event.target), keyword(event));
    }
    std::string operator()(const event::HandKeywordGranted& event) const
    {
        // The suffix marks the card as one in the hand, to tell it from a unit on the field.
        return say("  → %s に「%s」が付いた", name(event.card) + tr("(手札)"), keyword(event));
    }
    std::string operator()(const event::KeywordExpired& event) const
    {
        // Uses the name without a value, as nothing of the keyword is left. KeywordDecayed shows
        // the value that remains.
        return say("  → %s の「%s」が切れた", name(event.target),
                   data_.keywords.display_name(event.keyword));
    }
    std::string operator()(const event::KeywordDecayed& event) const
    {
        return say("  → %s の「%s」が減った", name(event.target), keyword(event));
    }
    std::string operator()(const event::AwakenTick& event) const
    {
        // The value counts down to the awakening: 2 reads as two to go, and 0 tells that it has
        // happened. CountdownTick below works the same way.
        return say(event.value > 0 ? "  → %s の[color=#ffcf4d]覚醒[/color]まであと%d"
                                   : "  → %s が[color=#ffcf4d]覚醒[/color]した",
                   name(event.target), event.value);
    }
    std::string operator()(const event::CountdownTick& event) const
    {
        return say(event.value > 0 ? "  → %s のカウントダウン: あと%d"
                                   : "  → %s のカウントダウンが0になった",
                   name(event.target), event.value);
    }
    std::string operator()(const event::UnitNullified& event) const
    {
        return say("  → %s の能力が[color=#9090a8]無力化[/color]された", name(event.target));
    }
    std::string operator()(const event::MarksDestroyed& event) const
    {
        return say("  → %s の印がすべて破壊された", name(event.target));
    }
    std::string operator()(const event::FieldStatusChanged& event) const
    {
        const int column = event.cell.column + 1;
        const std::string side = event.cell.row == ROW_PLAYER_FIELD ? tr("味方") : tr("敵");
        // The enemy's rear row has sentences that name the place themselves, so side is not used
        // for it. This test has to come before the others, which would call the row the enemy's
        // field.
        if (event.cell.row == ROW_ENEMY_STANDBY)
            return say(event.value > 0 ? "[color=#ff9a50]敵の後衛 列%d が炎%d[/color]"
                                       : "敵の後衛 列%d の炎が消えた",
                       column, event.value);
        // Fire is told at each change, including when it merely burns down: a value of 2 gives a
        // line whatever the delta is.
        if (event.status != Status::CATACLYSM)
            return say(event.value > 0 ? "[color=#ff9a50]%sの場 列%d が炎%d[/color]"
                                       : "%sの場 列%d の炎が消えた",
                       side, column, event.value);
        // A cataclysm that only ticks down stays silent. A value of 3 with a delta of 3 is told, 2
        // with a delta of -1 is not, and 0 goes on to the line that tells its end.
        if (event.value > 0 && event.delta <= 0)
            return {};
        return say(event.value > 0
                       ? "[color=#c58cff]%sの場 列%d が天変地異%d(カードを置けない)[/color]"
                       : "%sの場 列%d の天変地異が解けた",
                   side, column, event.value);
    }

    // ---- Effects, relics and chance
    std::string operator()(const event::EffectSkipped& event) const
    {
        if (!event.source_card) // a relic: it waits at each card
            return {};
        return say(
            event.reason == SkipReason::FIRST_STRIKE
                ? "[color=#aaaaaa]%s は一番槍: ターン最初のカードではないので、出たときの効果は発動しない[/color]"
                : "[color=#aaaaaa]%s の効果は条件を満たさず発動しない[/color]",
            name(event.source_card));
    }
    std::string operator()(const event::ReplayTriggered& event) const
    {
        return say("[color=#ffd966]%s: リプレイ! 効果がもう一度発動する[/color]", name(event.card));
    }
    std::string operator()(const event::RelicTriggered& event) const
    {
        return say("[color=%s]【%s】が発動[/color]",
                   base::color_code(rarity_color(event.relic->rarity)), event.relic->relic_name);
    }
    std::string operator()(const event::DiceRolled& event) const
    {
        // Faces count from 1 and chances from 0, so a roll of 4 shows the label of chances[3].
        return say("[color=#ffd966]%s: サイコロの目は %d → %s[/color]",
                   thrower(event.source_card, event.effect), event.face,
                   chance(event.effect, event.face - 1));
    }
    std::string operator()(const event::CoinTossed& event) const
    {
        // Heads take the first of the effect's chances and tails the second.
        return say("[color=#ffd966]%s: コイントスは%s → %s[/color]",
                   thrower(event.source_card, event.effect), event.heads ? tr("表") : tr("裏"),
                   chance(event.effect, event.heads ? 0 : 1));
    }

    // ---- The enemy's side
    std::string operator()(const event::EnemyBuffNotice&) const
    {
        std::string lines;
        // Can give several lines, one for each buff that has a notice. The line break goes in
        // front of each line but the first, so none is left over at the end, and with no notices
        // at all the result is empty and counts as no line.
        for (const EnemyBuff& buff : session_.plan().enemy_buffs)
            if (const std::string notice =
                    buff_notice(buff, session_.enemy_atk_bonus(), session_.enemy_hp_bonus());
                !notice.empty())
                lines += (lines.empty() ? "" : "\n") +
                         say("[color=#ff7a5a]⚠ 【警戒】%s[/color]", notice);
        return lines;
    }
    std::string operator()(const event::EnemyBuffTriggered& event) const
    {
        return say("[color=#ff5050]【敵のバフ】%s が発動[/color]", buff_label(*event.buff));
    }
    std::string operator()(const event::ContractTriggered& event) const
    {
        return say("[color=#ff5050]【危険契約】%s が発動[/color]", event.contract->name);
    }
    std::string operator()(const event::WarlordWarning& event) const
    {
        return say("[color=#ff5050]⚠ %s: このターン、敵の行動の前に%sが召喚される[/color]",
                   buff_label(*event.buff), event.buff->unit_name);
    }
    std::string operator()(const event::EnemyCleared&) const
    {
        return say("[color=#ffe27a]敵のモンスターを全滅させた[/color]");
    }
    std::string operator()(const event::BossSkillWarning& event) const
    {
        return say("[color=#ff5050]⚠ 次のターン、ボスの「%s」が発動する[/color]",
                   event.skill->name);
    }
    std::string operator()(const event::BossSkillTriggered& event) const
    {
        return say("[color=#ff5050]【ボスの能力】「%s」が発動[/color]", event.skill->name);
    }
    std::string operator()(const event::BossBreakSkill& event) const
    {
        return say("[color=#ff5050]【ブレイク後の強化】「%s」: %s[/color]", event.skill->name,
                   event.skill->text);
    }
    std::string operator()(const event::BossPhaseShift& event) const
    {
        return say("[color=#ff5050]【ボスの形態変化】「%s」[/color]", event.shift->name);
    }
    std::string operator()(const event::GameEnderWarning& event) const
    {
        // Both inner sentences are translated by say before they are set into the frame. With
        // turns_left at 2 the line counts the turns; at 1 or less it announces the next turn.
        return format("[color=#ff3040]☠ %s[/color]",
                      event.turns_left > 1
                          ? say("ゲームエンダーまで あと%dターン", event.turns_left)
                          : say("次のターン、ゲームエンダーが現れる"));
    }
    std::string operator()(const event::GameEnderAppeared& event) const
    {
        const UnitInfo& unit = *log_.unit(event.unit);
        // Names the card and not the unit record, so the prefixes for enemy, zombie and copy are
        // left out. The unit's keywords follow the name.
        return say("[color=#ff3040]☠ ゲームエンダー出現(波 %d): %s %s[/color]", event.wave,
                   name(unit.card), data_.keywords.line(unit.keywords));
    }
    std::string operator()(const event::GameEnderKilled& event) const
    {
        return say("[color=#ffe27a]ゲームエンダー撃破!(%d体目)[/color]", event.total);
    }

private:
    // The lookup has to come before the filling in: the key is the text with its placeholders, and
    // a sentence that already held a card's name would not be found. A translation must fit the
    // same values as the original text.
    template <class... Values> static std::string say(const char* text, const Values&... values)
    {
        return format(tr(text), values...);
    }

    static const std::string& name(const CardDef* card)
    {
        // Static because the function returns a reference: a temporary empty string would be gone
        // by the time the caller reads it.
        static const std::string nobody;
        return card ? card->card_name : nobody;
    }
    std::string name(UnitRecord record) const
    {
        // The record is dereferenced unchecked, so it must belong to a unit in this log.
        const UnitInfo& unit = *log_.unit(record);
        // The player's units go without a prefix. The marks pile up in a fixed order, so an
        // enemy's zombie that is also a copy reads "敵ゾンビコピー" followed by the card's name.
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
        // Reached for an event without a target, so that the sentence still has something in the
        // place of the name.
        return "?";
    }
    // Columns are stored from 0 and shown from 1. Raw columns from an event have to be raised by
    // the caller.
    int column(UnitRecord unit) const { return log_.unit(unit)->column + 1; }
    // Takes any event that has a keyword and a value. The template parameter hides battle::Event
    // inside this function.
    template <class Event> std::string keyword(const Event& event) const
    {
        return data_.keywords.display_name(event.keyword, event.value);
    }
    static std::string evolve_name(EvolveKind kind)
    {
        return kind == EvolveKind::SUPER_EVOLVE ? tr("超進化") : tr("進化");
    }
    /// Dice and coins also belong to relics and special moves, which are no cards.
    std::string thrower(const CardDef* card, const Effect* effect) const
    {
        // A card is the simple case; below, the owner has to be found from the effect alone.
        if (card)
            return card->card_name;
        // Compares addresses and not contents, so the effect must point into the very list that is
        // searched. A copy of an effect would match nothing, while comparing contents could
        // confuse two relics with equal effects.
        const auto holds = [effect](const EffectList& effects) {
            return std::any_of(effects.begin(), effects.end(),
                               [effect](const Effect& own) { return &own == effect; });
        };
        for (const RelicDef* relic : session_.plan().relics)
            if (holds(relic->effects))
                return relic->relic_name;
        const SpecialMove& arts = session_.setup().special;
        // An effect found neither with the relics nor with the special move gets a general name,
        // so the line still has a subject.
        return holds(arts.effects) ? arts.name : tr("この戦闘の効果");
    }
    static std::string chance(const Effect* effect, int index)
    {
        const std::vector<Chance>& chances = effect->details->chances;
        // An index outside the list gives an empty label: with four chances, a roll of 6 asks for
        // index 5 and the line ends after the arrow.
        return index >= 0 && index < int(chances.size()) ? chances[size_t(index)].label
                                                         : std::string();
    }

    // All three refer to data owned elsewhere, which suits an object that lives for a single call.
    const BattleSession& session_;
    const BattleData& data_;
    const EventLog& log_;
};

} // namespace

std::string event_line(const BattleSession& session, const Event& event)
{
    // The temporary Narrator lasts until visit has returned, and the line comes back as a string
    // of its own that does not depend on it.
    return event.visit(Narrator(session));
}

} // namespace ui
