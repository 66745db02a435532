/*
 * Puts map nodes, the alert and the boss into words for the player, without keeping any state.
 * Each function looks up ids from the node or the run in the tables of core and has a fallback or
 * an empty result where an id is not found. harder_by and alert_notes return markup and escape the
 * texts they put in; describe_node returns its text unescaped, so a caller that shows it as markup
 * has to do that.
 */
#include "ui/run/map_texts.h"

#include "base/contains.h"
#include "base/counted.h"
#include "base/format.h"
#include "base/text.h"
#include "battle/data/readers.h"
#include "i18n/i18n.h"
#include "kit/drawing/text_layout.h"
#include "run/events/event_logic.h"
#include "run/map/enemy_codex.h"
#include "run/rules/node_battle.h"
#include "run/rules/run_contracts.h"
#include "run/shop/shop_config.h"
#include "ui/look/color_code.h"
#include "ui/look/palette.h"

#include <algorithm>

namespace ui {

using run::MapNode;
using run::NodeKind;
using run::RunCore;

namespace {

/// Kinds whose effects no figure of an enemy contains.
constexpr battle::ContractKind CONTRACTS_FOR_ENEMIES[] = {
    battle::ContractKind::ENEMY_ATK,    battle::ContractKind::ENEMY_KEYWORD,
    battle::ContractKind::ENEMY_MARK,   battle::ContractKind::ENEMY_AI,
    battle::ContractKind::HERO_KEYWORD, battle::ContractKind::SPAWN_START};

/// What makes it urgent, and what a win brings.
std::string describe_emergency(const RunCore& core, const MapNode& node)
{
    // A node whose emergency is not found gives an empty text, which the callers take as "no
    // emergency".
    const run::EmergencyQuest* quest = core.map.config->emergency.find(node.emergency);
    return quest
               ? format(
                     node.kind == NodeKind::ELITE
                         ? tr("【緊急】%s ─ 勝つと遺物を選べて、印のスロットも回る。倒すと敵警戒度が上がる")
                         : tr("【緊急】%s ─ 勝つと印のスロットが必ず回る"),
                     quest->describe(core.map_index))
               : "";
}

std::string describe_enemy(const RunCore& core, const MapNode& node)
{
    const battle::EnemyDef* enemy = core.data->battle->cards.enemies().find(node.enemy_id);
    // The strength is the mean of both scales: attack 1.5 and life 2.0 read ×1.75. An unknown
    // enemy is named by its id.
    const std::string text =
        format(tr("%s ─ %s(強さ ×%.2f)"), run::name_of(node.kind),
               enemy ? enemy->name : node.enemy_id, (node.atk_scale + node.hp_scale) / 2);
    // Takes the place of the line for the kind, since the urgent text already says what a win
    // brings.
    if (const std::string urgent = describe_emergency(core, node); !urgent.empty())
        return text + "\n" + urgent;
    switch (node.kind) {
    case NodeKind::ELITE:
        return text + tr("\n強いが、勝つと遺物を必ず選べる。倒すと敵警戒度が上がる");
    case NodeKind::BOSS: // no map follows that of a god
        return text +
               tr(core.on_god_floor() ? "\nこの地図のボス" : "\nこの地図のボス。倒すと次の地図へ");
    default:
        return text + tr("\n勝つとカードパックとお金がもらえる");
    }
}

std::string describe_event(const RunCore& core, const MapNode& node)
{
    const run::EventDef* event = core.data->events->find(node.event_id);
    if (!event)
        return tr("イベント ─ 何かが起きる");
    return format(tr("イベント【%s】(%s)─ %s"), event->title, run::rarity_name(event->rarity),
                  event->summary.empty() ? event->description : event->summary);
}

/// All choices share one line: what else there is to say, the fire does.
std::string first_sentence(const std::string& text)
{
    // Cuts before whichever mark comes first and drops the mark. "Heal 30%. The fire crackles."
    // becomes "Heal 30%", while the dot in "1.5" has no blank after it and does not count. If
    // neither is found, both are npos and the whole text stays.
    return text.substr(0, std::min(text.find("。"), text.find(". ")));
}

std::string describe_rest(const RunCore& core)
{
    std::vector<std::string> choices;
    const run::EventDef& rest = core.data->events->rest_event;
    // Lists the choices visible in the present state of the run, so the text can change while the
    // map stays the same. With none visible, the plain healing in percent is named instead.
    for (const int index : run::EventLogic(core).visible_choices(rest)) {
        const run::EventChoiceDef& choice = rest.choices[size_t(index)];
        choices.push_back(first_sentence(choice.detail.empty() ? choice.text : choice.detail));
    }
    return choices.empty()
               ? format(tr("休憩 ─ 体力を %d%% 回復する"), core.map.config->rest_heal_percent)
               : format(tr("休憩 ─ どれか1つ選ぶ\n%s"), join(choices, " / "));
}

std::string band_of(const RunCore& core, const battle::EnemyDef& enemy)
{
    const battle::BattleData& data = *core.data->battle;
    std::vector<const battle::CardDef*> cards;
    // Each spawn record counts as one, and records whose card is not found are left out. Spawns of
    // A, B and B give B×2, then A×1.
    for (const battle::SpawnRecord& spawn : enemy.spawns)
        if (const battle::CardDef* card = data.cards.card(spawn.card))
            cards.push_back(card);
    auto band = base::counted(cards);
    // Stable, so that cards of equal number keep the order counted gave them and the text does not
    // shuffle.
    std::stable_sort(band.begin(), band.end(),
                     [](const auto& a, const auto& b) { return a.second > b.second; });
    std::vector<std::string> parts;
    for (const auto& [card, count] : band) {
        std::vector<std::string> keywords;
        for (const battle::KeywordMap::Entry& entry : card->keywords)
            keywords.push_back(data.keywords.display_name(entry.id, entry.value));
        parts.push_back(
            format(tr("%s×%d"), card->card_name, count) +
            (keywords.empty() ? "" : format(tr("(%s)"), join(keywords, tr("・").c_str()))));
    }
    return join(parts, tr("、").c_str());
}

} // namespace

std::string describe_node(const RunCore& core, const MapNode& node)
{
    switch (node.kind) {
    case NodeKind::EVENT:
        return describe_event(core, node);
    case NodeKind::REST:
        return describe_rest(core);
    case NodeKind::SHOP: {
        // Looked up before the test for an empty type, so type_info has to cope with an empty one
        // too.
        const run::ShopType& shop = core.data->shop->type_info(node.shop_type);
        return node.shop_type.empty()
                   ? tr("お店 ─ 所持金でカード・遺物などを買える")
                   : format_named("{name} ─ {summary}",
                                  {{"name", shop.name}, {"summary", shop.summary}});
    }
    case NodeKind::START:
        return run::name_of(node.kind);
    // Every kind without a case of its own is taken for a fight. A new peaceful kind needs its
    // case here, or it is described as an enemy.
    default:
        return describe_enemy(core, node);
    }
}

NodeBadge badge_of(const RunCore& core, const MapNode& node)
{
    // Comes first, so an emergency hides the badge a node would have for its kind.
    if (const run::EmergencyQuest* quest = core.map.config->emergency.find(node.emergency))
        return {format(tr("緊急! %s"), quest->name), TEXT, true};
    // An event not yet settled has no id and gets no badge. One with an id that is not found is
    // shown under the general name in the colour of a common event.
    if (node.kind == NodeKind::EVENT && !node.event_id.empty()) {
        const run::EventDef* event = core.data->events->find(node.event_id);
        return {event ? event->title : tr("イベント"),
                kit::rgb(run::rarity_color(event ? event->rarity : run::EventRarity::COMMON))};
    }
    if (node.kind == NodeKind::SHOP && !node.shop_type.empty())
        return {core.data->shop->type_info(node.shop_type).name,
                node.shop_type == run::ShopType::LEGEND ? rarity_tint(battle::Rarity::LEGEND)
                                                        : kit::Color{1, .85f, .55f}};
    return {};
}

std::string harder_by(const RunCore& core, const MapNode& node)
{
    std::vector<std::string> lines;
    if (const std::string urgent = describe_emergency(core, node); !urgent.empty())
        lines.push_back(urgent);
    // These lines do not depend on the node: the same contracts appear at each one. Kinds missing
    // from the list are skipped.
    for (const battle::Contract& contract :
         core.data->contracts->battle_effects(core.state.contracts))
        if (base::contains(CONTRACTS_FOR_ENEMIES, contract.kind))
            lines.push_back(format(tr("契約「%s」: %s"), contract.name, contract.text));
    // Escaping comes before the colour tags are put round the text; the other way round it would
    // spoil the tags.
    return lines.empty() ? ""
                         : format("[color=%s]%s[/color]", color_code(ATTACK),
                                  kit::escape_markup(join(lines, "\n")));
}

std::string alert_notes(const RunCore& core)
{
    std::vector<std::string> effects, lines;
    for (const run::AlertBuff& buff : core.state.alert_buffs)
        effects.push_back(tr(buff.text));
    // Buffs are merged by their translated text, not by identity. Three that read alike become one
    // line with ×3, and a single one carries no number.
    for (const auto& [text, count] : base::counted(effects))
        lines.push_back("・" + kit::escape_markup(text) + (count > 1 ? format(" ×%d", count) : ""));
    return join(lines, "\n");
}

std::optional<BossInfo> boss_info(const RunCore& core)
{
    const MapNode node = core.map.boss();
    const battle::BattleData& data = *core.data->battle;
    const battle::EnemyDef* boss = data.cards.enemies().find(node.enemy_id);
    // Nothing of the rest can be told without the definition, so the caller must be ready for an
    // empty optional.
    if (!boss)
        return std::nullopt;
    // Gathered by id over the whole band, so that a keyword shared by several cards is explained
    // once.
    battle::KeywordMap keywords;
    for (const battle::SpawnRecord& spawn : boss->spawns)
        if (const battle::CardDef* card = data.cards.card(spawn.card))
            for (const battle::KeywordMap::Entry& entry : card->keywords)
                keywords.set(entry.id, entry.value);
    // boss points into the tables of core and is valid no longer than they are. The life comes
    // from the battle mustered at this node, not from the bare definition.
    return BossInfo{.boss = boss,
                    .hp = run::muster_at(core, node).hero_hp,
                    .band = tr("出てくる敵: ") + band_of(core, *boss),
                    .advice = boss->advice.empty() ? "" : tr("対策: ") + boss->advice,
                    .terms = join(data.keywords.explained(keywords), "\n")};
}

} // namespace ui
