#include "base/contains.h"
#include "base/format.h"
#include "base/json.h"
#include "battle/data/rarity.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"
#include "run/rewards/card_pack.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;
using battle::read_texts;

namespace {

constexpr const char* RANKED[] = {"pack_count", "card_count"};

bool is_one_of(const std::string& text, std::initializer_list<std::string_view> known)
{
    return contains(known, text);
}

bool is_rarity(const std::string& text)
{
    return battle::find_rarity(text).has_value();
}

bool is_percent(double value)
{
    return value >= 0 && value <= 100;
}

double sum_of(const Json& table)
{
    double sum = 0;
    for (const Json& weight : table)
        sum += as_real(weight);
    return sum;
}

/// Every function gives the first fault that it finds.
class Check {
public:
    Check(const battle::BattleData& data, const Json& config)
        : data_(data), config_(config), packs_(get_object(config, "packs")),
          tables_(get_object(config, "tables"))
    {
    }

    std::string run() const
    {
        using Step = std::string (Check::*)() const;
        for (const Step step : {&Check::contents, &Check::tables, &Check::packs, &Check::omens,
                                &Check::reward, &Check::rarity_up, &Check::offer, &Check::rules})
            if (std::string fault = (this->*step)(); !fault.empty())
                return fault;
        return {};
    }

private:
    std::string contents() const
    {
        for (const auto& [id, base] : packs_.items()) {
            const Json& own = get_object(get_object(base, "by_class"), "0");
            const auto value = [&, &record = base](const char* key) {
                const Json* const changed = find(own, key);
                return changed ? changed : find(record, key);
            };
            const Json* const named = value("type");
            const std::string type = named ? as_text(*named) : "cards";
            if (!is_one_of(type, {"cards", "relic", "skill"}))
                return format(tr("パック %s: type は cards / relic / skill のどれか"), id);
            for (const std::string& variant : read_texts(base, "variants")) {
                if (!get_object(get_object(config_, "variants"), "types").contains(variant))
                    return format(tr("パック %s: バージョン %s が variants.types にありません"), id,
                                  variant);
                if (!packs_.contains(id + "+" + variant))
                    return format(
                        tr("パック %s: バージョン %s が展開されていません(RunData.expand_variants)"),
                        id, variant);
            }
            if (type != "cards") {
                const Json* const count = value("count");
                if (count && as_int(*count) < 1)
                    return format(tr("パック %s: count は1以上"), id);
                continue;
            }
            const Json* const listed = value("slots");
            const std::vector<std::string> slots =
                listed ? read_texts(*listed) : std::vector<std::string>();
            if (slots.empty())
                return format(tr("パック %s: slots が空です"), id);
            for (const std::string& slot : slots)
                if (!tables_.contains(slot))
                    return format(tr("パック %s: 抽選表 %s がありません"), id, slot);
        }
        return {};
    }

    std::string tables() const
    {
        for (const auto& [name, table] : tables_.items()) {
            for (const auto& [rarity, weight] : table.items())
                if (!is_rarity(rarity))
                    return format(tr("抽選表 %s: 不明なレアリティ %s"), name, rarity);
            if (sum_of(table) <= 0)
                return format(tr("抽選表 %s: 重みの合計が0です"), name);
        }
        if (!is_percent(get_real(config_, "all_card_chance", 10)))
            return tr("all_card_chance は 0〜100(%)で指定してください");
        return {};
    }

    std::string packs() const
    {
        for (const auto& [id, pack] : packs_.items()) {
            if (!is_one_of(get_text(pack, "rarity", "bronze"),
                           {"bronze", "silver", "gold", "legend"}))
                return format(tr("パック %s: rarity は bronze / silver / gold / legend のどれか"),
                              id);
            const int pick = get_int(pack, "pick");
            if (pick < 0 || pick > int(get_list(pack, "slots").size()))
                return format(tr("パック %s: pick は 0〜枚数 にしてください"), id);
            const Json& focus = get_object(pack, "focus");
            if (focus.empty())
                continue;
            const std::string group = get_text(focus, "group");
            if (!is_one_of(group, {"", "all", "own"}))
                return format(tr("パック %s: focus.group は all / own のどちらかです"), id);
            if (group.empty() && read_texts(focus, "tags").empty())
                return format(tr("パック %s: focus には tags か group が必要です"), id);
            if (!is_percent(get_real(focus, "chance", 100)))
                return format(tr("パック %s: focus.chance は 0〜100(%%)"), id);
        }
        return {};
    }

    std::string omens() const
    {
        for (const auto& [rarity, kinds] : get_object(config_, "omen").items()) {
            if (!is_rarity(rarity))
                return format(tr("omen: 不明なレアリティ %s"), rarity);
            for (const auto& [kind, chance] : kinds.items()) {
                if (!is_one_of(kind, {"rainbow", "gold"}))
                    return format(tr("omen.%s: 演出は rainbow / gold のどちらか(%s)"), rarity,
                                  kind);
                if (as_real(chance) < 0)
                    return format(tr("omen.%s.%s: 確率は0以上"), rarity, kind);
            }
            if (sum_of(kinds) > 100.0001)
                return format(tr("omen.%s: 確率の合計が100%%を超えています"), rarity);
        }
        return {};
    }

    std::string reward() const
    {
        const Json& reward = get_object(config_, "reward");
        if (reward.empty())
            return tr("reward がありません");
        const Json& kinds = get_object(reward, "packs");
        if (kinds.empty())
            return tr("reward.packs が空です");
        for (const auto& [id, weight] : kinds.items()) {
            if (!has_type(id, "cards"))
                return format(tr("reward.packs: カードのパック %s がありません"), id);
            if (as_real(weight) < 0)
                return format(tr("reward.packs.%s: 重みは0以上"), id);
        }
        for (const std::string key : RANKED) {
            const Json& ranks = get_object(reward, key);
            if (!ranks.contains(CardPack::FALLBACK_RANK))
                return format(tr("reward.%s に %s がありません"), key, CardPack::FALLBACK_RANK);
            for (const auto& [rank, counts] : ranks.items()) {
                for (const auto& [count, weight] : counts.items())
                    if (std::to_string(std::max(1, std::atoi(count.c_str()))) != count)
                        return format(tr("reward.%s.%s: 数 %s は1以上の整数"), key, rank, count);
                if (sum_of(counts) <= 0)
                    return format(tr("reward.%s.%s: 重みの合計が0です"), key, rank);
            }
        }
        return {};
    }

    std::string rarity_up() const
    {
        for (const std::string key : {"chance", "spell_chance"})
            if (!is_percent(get_real(get_object(config_, "rarity_up"), key)))
                return format(tr("rarity_up.%s は 0〜100(%%)"), key);
        return {};
    }

    std::string offer() const
    {
        const Json& offer = get_object(config_, "offer");
        if (offer.empty())
            return tr("offer がありません");
        if (get_int(offer, "count") < 1)
            return tr("offer.count は 1 以上にしてください");
        const Json& ranks = get_object(offer, "pack_rarity_weights");
        if (!ranks.contains(CardPack::FALLBACK_RANK))
            return format(tr("offer.pack_rarity_weights に %s がありません"),
                          CardPack::FALLBACK_RANK);
        const CardPack catalogue(data_, config_, 0);
        for (const auto& [rank, table] : ranks.items()) {
            for (const auto& [rarity, weight] : table.items())
                if (!is_rarity(rarity))
                    return format(tr("ランク %s: 不明なレアリティ %s"), rank, rarity);
            if (sum_of(table) <= 0)
                return format(tr("ランク %s: パックのレアリティの重みの合計が0です"), rank);
            for (const auto& [rarity, weight] : table.items())
                if (as_real(weight) > 0 &&
                    catalogue.packs_of_rarity(*battle::find_rarity(rarity)).empty())
                    return format(tr("ランク %s: レアリティ %s のパックがありません"), rank,
                                  rarity);
        }
        return {};
    }

    std::string rules() const
    {
        const Json& offer = get_object(config_, "offer");
        for (const auto& [rank, chances] : get_object(offer, "rank_rules").items()) {
            for (const std::string key : {"relic_pack", "skill_pack"})
                if (!is_percent(get_real(chances, key)))
                    return format(tr("rank_rules.%s.%s は 0〜100(%%)"), rank, key);
            if (get_real(chances, "relic_pack") + get_real(chances, "skill_pack") > 100)
                return format(
                    tr("rank_rules.%s: relic_pack と skill_pack の合計が100%%を超えています"),
                    rank);
        }
        for (const std::string type : {"relic", "skill"}) {
            const std::string key = type + "_pack", id = get_text(offer, key);
            if (!id.empty() && !has_type(id, type))
                return format(tr("offer.%s: type が %s のパック %s がありません"), key, type, id);
        }
        return {};
    }

    bool has_type(const std::string& pack, const std::string& type) const
    {
        return packs_.contains(pack) && get_text(packs_[pack], "type", "cards") == type;
    }

    const battle::BattleData& data_;
    const Json& config_;
    const Json& packs_;
    const Json& tables_;
};

} // namespace

std::string CardPack::validate(const battle::BattleData& data, const Json& config)
{
    return Check(data, config).run();
}

} // namespace run
