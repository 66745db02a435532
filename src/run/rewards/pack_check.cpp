/*
 * Checks the pack file and gives the first fault as a text, or an empty text when there is none.
 * validate builds a Check, whose constructor lists the packs and their versions as layers of JSON;
 * run then takes one step after another and stops at the first fault. The steps share that list,
 * and has_type looks up packs in it for the steps that refer to them by id. The file is read by
 * reference and stays unchanged.
 */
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
// The tables by rank in reward and offer must hold at least this rank; others may be missing.
constexpr const char* LOWEST_RANK = ByRank<int>::LOWEST;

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

// An empty table sums to 0, so a caller that demands more than 0 refuses it as well.
double sum_of(const Json& table)
{
    double sum = 0;
    for (const Json& weight : table)
        sum += as_real(weight);
    return sum;
}

/// A pack as the game reads it: a version's own values go before those of its pack.
struct PackRecord {
    std::string id;
    // In order of precedence. A plain pack has one layer, itself; a version has its own values
    // first and those of its pack last. The pointers lead into the file, which must outlive the
    // record.
    std::vector<const Json*> layers;

    const Json* value(const char* key) const
    {
        // The first layer with the key wins as a whole: a version that names just `pick` takes its
        // slots from the pack.
        for (const Json* layer : layers)
            if (const Json* found = find(*layer, key))
                return found;
        return nullptr;
    }
    // A pack without a type is one of cards.
    std::string type() const { return value("type") ? as_text(*value("type")) : "cards"; }
    std::vector<std::string> slots() const
    {
        return value("slots") ? read_texts(*value("slots")) : std::vector<std::string>();
    }
};

/// Every function gives the first fault that it finds.
class Check {
public:
    Check(const battle::BattleData& data, const Json& config)
        : data_(data), config_(config),
          variants_(get_object(get_object(config, "variants"), "types")),
          tables_(get_object(config, "tables"))
    {
        const Json& packs = get_object(config, "packs");
        for (const auto& [id, pack] : packs.items())
            packs_.push_back({id, {&pack}});
        // A pack "a" with the version "b" adds a record "a+b" after the plain packs. A version
        // that the file does not define gets a record too; contents reports it before any later
        // step runs.
        for (const auto& [id, pack] : packs.items())
            for (const std::string& variant : read_texts(pack, "variants"))
                packs_.push_back({id + "+" + variant, {&get_object(variants_, variant), &pack}});
    }

    std::string run() const
    {
        using Step = std::string (Check::*)() const;
        // offer parses the whole file with PackConfig::read, so the plain checks of packs, tables
        // and reward come before it.
        for (const Step step : {&Check::contents, &Check::tables, &Check::packs, &Check::omens,
                                &Check::reward, &Check::rarity_up, &Check::offer, &Check::rules})
            if (std::string fault = (this->*step)(); !fault.empty())
                return fault;
        return {};
    }

private:
    std::string contents() const
    {
        for (const PackRecord& pack : packs_) {
            if (!is_one_of(pack.type(), {"cards", "relic", "skill"}))
                return format(tr("パック %s: type は cards / relic / skill のどれか"), pack.id);
            // Reads the first layer directly: through value a version would find the list of its
            // pack and check it a second time.
            for (const std::string& variant : read_texts(*pack.layers[0], "variants"))
                if (!variants_.contains(variant))
                    return format(tr("パック %s: バージョン %s が variants.types にありません"),
                                  pack.id, variant);
            // Relic and skill packs need no slots. Their count may be missing, but if given it
            // must be at least 1.
            if (pack.type() != "cards") {
                const Json* const count = pack.value("count");
                if (count && as_int(*count) < 1)
                    return format(tr("パック %s: count は1以上"), pack.id);
                continue;
            }
            if (pack.slots().empty())
                return format(tr("パック %s: slots が空です"), pack.id);
            // A slot names the table that its card is drawn from.
            for (const std::string& slot : pack.slots())
                if (!tables_.contains(slot))
                    return format(tr("パック %s: 抽選表 %s がありません"), pack.id, slot);
        }
        return {};
    }

    std::string tables() const
    {
        for (const auto& [name, table] : tables_.items()) {
            for (const auto& [rarity, weight] : table.items())
                if (!is_rarity(rarity))
                    return format(tr("抽選表 %s: 不明なレアリティ %s"), name, rarity);
            // Also catches a table without any entry.
            if (sum_of(table) <= 0)
                return format(tr("抽選表 %s: 重みの合計が0です"), name);
        }
        if (!is_percent(get_real(config_, "all_card_chance", 10)))
            return tr("all_card_chance は 0〜100(%)で指定してください");
        return {};
    }

    std::string packs() const
    {
        for (const PackRecord& pack : packs_) {
            const Json* const rarity = pack.value("rarity");
            if (rarity && !is_one_of(as_text(*rarity), {"bronze", "silver", "gold", "legend"}))
                return format(tr("パック %s: rarity は bronze / silver / gold / legend のどれか"),
                              pack.id);
            const int pick = pack.value("pick") ? as_int(*pack.value("pick")) : 0;
            // A slot stands for one card, so five slots allow a pick from 0 to 5. A missing pick
            // counts as 0, and a pack without slots allows nothing else.
            if (pick < 0 || pick > int(pack.slots().size()))
                return format(tr("パック %s: pick は 0〜枚数 にしてください"), pack.id);
            // Merged key by key, unlike value, which takes the whole entry from one layer. If the
            // pack has tags and a chance of 50 and its version a chance of 80, the result has the
            // tags and 80. It works on a copy, so the file keeps its values.
            Json focus = get_object(*pack.layers.back(), "focus");
            focus.update(get_object(*pack.layers.front(), "focus"));
            if (focus.empty())
                continue;
            const std::string group = get_text(focus, "group");
            if (!is_one_of(group, {"", "all", "own"}))
                return format(tr("パック %s: focus.group は all / own のどちらかです"), pack.id);
            // A focus needs something to select by: with no group, there must be tags.
            if (group.empty() && read_texts(focus, "tags").empty())
                return format(tr("パック %s: focus には tags か group が必要です"), pack.id);
            if (!is_percent(get_real(focus, "chance", 100)))
                return format(tr("パック %s: focus.chance は 0〜100(%%)"), pack.id);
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
                // Has to be refused one by one, because a negative chance could hide an excess:
                // 120 and -30 sum to 90.
                if (as_real(chance) < 0)
                    return format(tr("omen.%s.%s: 確率は0以上"), rarity, kind);
            }
            // The small margin lets fractions pass that make 100 on paper but land slightly above
            // it in floating point.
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
            // The id may also be that of a version, since has_type searches those records too.
            if (!has_type(id, "cards"))
                return format(tr("reward.packs: カードのパック %s がありません"), id);
            // Weights of 0 are allowed. If all are 0, pick_by_weight takes the first pack.
            if (as_real(weight) < 0)
                return format(tr("reward.packs.%s: 重みは0以上"), id);
        }
        for (const std::string key : RANKED) {
            const Json& ranks = get_object(reward, key);
            if (!ranks.contains(LOWEST_RANK))
                return format(tr("reward.%s に %s がありません"), key, LOWEST_RANK);
            for (const auto& [rank, counts] : ranks.items()) {
                // The key must survive the way to a number and back. "3" does; "0" comes back as
                // 1, "03" as 3 and "2x" as 2, so those are refused.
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
        if (!ranks.contains(LOWEST_RANK))
            return format(tr("offer.pack_rarity_weights に %s がありません"), LOWEST_RANK);
        // A named object, because CardPack keeps a reference to it. The catalogue is made for
        // class 0 and asked without a pool, so this looks for packs of a rarity and not for cards
        // enough to fill them.
        const PackConfig read = PackConfig::read(config_, data_.tags);
        const CardPack catalogue(data_, read, 0);
        for (const auto& [rank, table] : ranks.items()) {
            for (const auto& [rarity, weight] : table.items())
                if (!is_rarity(rarity))
                    return format(tr("ランク %s: 不明なレアリティ %s"), rank, rarity);
            if (sum_of(table) <= 0)
                return format(tr("ランク %s: パックのレアリティの重みの合計が0です"), rank);
            // A second walk, once the names are known to be good: the result of find_rarity is
            // used here without a test. A rarity with weight 0 may lack packs.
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
            // Both chances share one hundred: 60 and 40 pass, 60 and 50 do not.
            if (get_real(chances, "relic_pack") + get_real(chances, "skill_pack") > 100)
                return format(
                    tr("rank_rules.%s: relic_pack と skill_pack の合計が100%%を超えています"),
                    rank);
        }
        // The type also forms the key, so "relic" looks at relic_pack. An empty id is fine and
        // means that there is no such pack; a given one must exist with that very type.
        for (const std::string type : {"relic", "skill"}) {
            const std::string key = type + "_pack", id = get_text(offer, key);
            if (!id.empty() && !has_type(id, type))
                return format(tr("offer.%s: type が %s のパック %s がありません"), key, type, id);
        }
        return {};
    }

    bool has_type(const std::string& pack, const std::string& type) const
    {
        return std::any_of(packs_.begin(), packs_.end(), [&](const PackRecord& each) {
            return each.id == pack && each.type() == type;
        });
    }

    const battle::BattleData& data_;
    const Json& config_;
    const Json& variants_;
    const Json& tables_;
    std::vector<PackRecord> packs_;
};

} // namespace

std::string CardPack::validate(const battle::BattleData& data, const Json& config)
{
    return Check(data, config).run();
}

} // namespace run
