/*
 * Turns the data of enemies and their buffs into the translated texts that the interface shows.
 * Each function works from its arguments alone and keeps no state. buff_turn() divides the buffs
 * in two: those with a turn of their own are counted down by buff_status(), the rest are added up
 * by kind in sum_buffs().
 */
#include "ui/battle/enemy_texts.h"

#include "base/contains.h"
#include "base/format.h"
#include "i18n/i18n.h"
#include "run/map/enemy_codex.h"

#include <algorithm>

namespace ui {

using namespace battle;

std::vector<SpecialAbility> special_abilities(const EnemyDef& enemy, const BattleData& data)
{
    std::vector<SpecialAbility> abilities;
    for (const BossSkill& skill : enemy.boss_skills)
        abilities.push_back({tr(skill.name), tr(skill.text)});

    // What answers a broken bar has a kind; without one it is the name of whom the enemy calls.
    const BreakSkill& skill = enemy.break_skill;
    // The same fields serve two purposes. With a text but no kind they describe the summon, and
    // the title then names the bar it starts from, such as ゲージ2本目から for a from_bar of 2, instead
    // of the break.
    const bool names_summon = skill.kind == BreakSkillKind::NONE && !skill.text.empty();
    if (!skill.text.empty()) {
        const std::string when = names_summon
                                     ? format(tr("ゲージ%d本目から"), enemy.damage_summon.from_bar)
                                     : tr("ブレイク時");
        abilities.push_back({format(tr("%s「%s」"), when, tr(skill.name)), tr(skill.text)});
    }
    // Left out when the entry above already speaks of the summon, which would otherwise be listed
    // twice.
    if (!names_summon)
        for (const std::string& line : run::EnemyCodex(data).summon_lines(enemy))
            abilities.push_back({tr("召喚"), line});
    if (enemy.duplicate_from_bar > 0)
        abilities.push_back(
            {tr("増殖"),
             format(
                 tr("ゲージ%d本目から、ターン開始時に前衛の敵モンスターが左右の空いたマスに自分の複製を出す"),
                 enemy.duplicate_from_bar)});
    if (enemy.break_stun)
        abilities.push_back({tr("ブレイクでスタン"),
                             tr("ゲージを割ると、場と後衛の敵のユニットすべてがスタン1になる")});
    if (enemy.spawn_copies)
        abilities.push_back(
            {tr("複製"), tr("出てくる敵はすべて複製(HPは半分・ランダムな印が1つ付く)")});
    if (enemy.hero_invulnerable)
        abilities.push_back(
            {tr("無敵の本体"),
             tr("本体はこちらの攻撃や効果ではダメージを受けない。敵の側のモンスターの効果(倒れたときなど)によるダメージだけ受ける")});
    return abilities;
}

std::string buff_label(const EnemyBuff& buff)
{
    return format(tr("%sLV%d"), tr(buff.name), buff.level);
}

std::string buff_title(const EnemyBuff& buff)
{
    // A calamity without a title falls back to its name, like all other kinds.
    return tr(buff.kind == EnemyBuffKind::CALAMITY && !buff.title.empty() ? buff.title : buff.name);
}

int buff_turn(const EnemyBuff& buff)
{
    const bool has_turn =
        buff.kind == EnemyBuffKind::WARLORD || buff.kind == EnemyBuffKind::CALAMITY;
    return has_turn ? buff.turn : -1;
}

// Kinds without a countdown return from the switch; warlords and calamities leave it only while
// their turn is still to come or has just arrived. A buff for turn 5 seen on turn 3 has 2 left and
// gives あと2ターン.
BuffStatus buff_status(const EnemyBuff& buff, int turn, bool done)
{
    // Means something only for warlords and calamities: for the rest it is counted from -1, and
    // they return before it is read.
    const int left = buff_turn(buff) - turn;
    switch (buff.kind) {
    case EnemyBuffKind::REINFORCE:
        return {BuffPhase::OVER, tr("開始時")};
    case EnemyBuffKind::EXTRA_SPAWN:
        return {BuffPhase::LASTING, format(tr("%dターン目"), buff.turn)};
    case EnemyBuffKind::ELITE:
        return {BuffPhase::LASTING, tr("召喚予定")};
    case EnemyBuffKind::HEATWAVE:
        return {BuffPhase::LASTING, tr("毎ターン")};
    case EnemyBuffKind::WARLORD:
        // On the warlord's own turn left is 0, and only done tells whether it has appeared yet.
        // Calamities don't look at done.
        if (done || left < 0)
            return {BuffPhase::OVER, tr("出現済み")};
        break;
    case EnemyBuffKind::CALAMITY:
        // This one goes on once it has begun, so it is lasting from its own turn onwards and never
        // over.
        if (buff.calamity == CalamityType::POISON_RAIN && left <= 0)
            return {BuffPhase::LASTING, tr("発動中")};
        if (left < 0)
            return {BuffPhase::OVER, tr("発動済み")};
        break;
    default:
        return {BuffPhase::LASTING, tr("常時")};
    }
    // Only 0 gets here, as both kinds have dealt with negative values above.
    if (left <= 0)
        return {BuffPhase::THIS_TURN, tr("このターン")};
    return {BuffPhase::COMING, format(tr("あと%dターン"), left)};
}

std::string buff_notice(const EnemyBuff& buff, int atk_bonus, int hp_bonus)
{
    // The bonuses can be negative, but the unit is announced with at least 1 HP: 3 HP with a bonus
    // of -5 reads as 1.
    const std::string unit = format(tr("%s(ATK%d/HP%d)"), tr(buff.unit_name), buff.atk + atk_bonus,
                                    std::max(1, buff.hp + hp_bonus));
    switch (buff.kind) {
    case EnemyBuffKind::NONE:
        return {};
    case EnemyBuffKind::REINFORCE:
        return format(tr("%s! バトル開始時、敵の前列に %s が%d体 現れます"), tr(buff.name), unit,
                      buff.count);
    case EnemyBuffKind::WARLORD:
        return format(
            tr("%s! %dターン目の敵の行動の前に、敵の空いている前列すべてに %s が召喚されます"),
            tr(buff.name), buff.turn, unit);
    case EnemyBuffKind::HEATWAVE:
        return format(tr("%s! 敵の行動の前に毎回、こちらの場のモンスターに%dダメージ"),
                      tr(buff.name), buff.damage);
    case EnemyBuffKind::CALAMITY: {
        // The text may begin with the title and a colon. As the notice names the title itself,
        // that beginning is cut off; a text without it is used whole.
        const std::string title = buff_title(buff), text = tr(buff.text), prefix = title + ": ";
        return format(tr("天災「%s」! %s"), title,
                      text.starts_with(prefix) ? text.substr(prefix.size()) : text);
    }
    default:
        return buff_label(buff) + ": " + tr(buff.text);
    }
}

namespace {

/// How the buffs of one kind add up, and what to write about the sum.
struct SumRule {
    // Takes exactly one %d, the sum. It is stored untranslated and goes through tr() where it is
    // used.
    const char* pattern;
    // Names the field to add up, so that one loop in sum_buffs() can serve every kind.
    int EnemyBuff::*amount; // null: each counts as one
};

SumRule sum_rule(EnemyBuffKind kind)
{
    switch (kind) {
    case EnemyBuffKind::EXTRA_SPAWN:
        return {"増援+%d", nullptr};
    case EnemyBuffKind::STRENGTHEN:
        return {"ATK+%d", &EnemyBuff::atk};
    case EnemyBuffKind::HASTE:
        return {"迅速-%d", &EnemyBuff::turns};
    case EnemyBuffKind::BLOAT:
        return {"HP+%d", &EnemyBuff::hp};
    case EnemyBuffKind::FORTIFY:
        return {"本体HP+%d", &EnemyBuff::hp};
    case EnemyBuffKind::HERO_HP_PERCENT:
        return {"本体HP+%d%%", &EnemyBuff::percent};
    case EnemyBuffKind::BLESSING:
        return {"癒し%d", &EnemyBuff::regen};
    case EnemyBuffKind::LIGHTWALL:
        return {"被ダメ-%d", &EnemyBuff::reduce};
    case EnemyBuffKind::HEATWAVE:
        return {"熱風%d", &EnemyBuff::damage};
    case EnemyBuffKind::REINFORCE:
        return {"援軍+%d", &EnemyBuff::count};
    // Kinds without a case of their own, ELITE among them, are counted rather than added up.
    default:
        return {"精鋭×%d", nullptr};
    }
}

} // namespace

// The sums stand in the order in which their kinds first appear. Two STRENGTHEN buffs with 1 and 2
// ATK become one ATK+3, with a line of details for each.
std::vector<BuffSum> sum_buffs(std::span<const EnemyBuff> buffs)
{
    std::vector<BuffSum> sums;
    std::vector<EnemyBuffKind> seen;
    for (const EnemyBuff& first : buffs) {
        // A kind is summed up in full at its first buff, so later ones of that kind are passed
        // over. Without this they would give the same sum again.
        if (buff_turn(first) >= 0 || base::contains(seen, first.kind))
            continue;
        seen.push_back(first.kind);
        const SumRule rule = sum_rule(first.kind);
        int total = 0;
        std::string details;
        for (const EnemyBuff& buff : buffs)
            if (buff.kind == first.kind) {
                total += rule.amount ? buff.*rule.amount : 1;
                details += (details.empty() ? "" : "\n") + buff_label(buff) + ": " + tr(buff.text);
            }
        sums.push_back({format(tr(rule.pattern), total), details});
    }
    return sums;
}

} // namespace ui
