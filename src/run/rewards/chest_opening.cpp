#include "run/rewards/chest_opening.h"

#include "base/format.h"
#include "base/hash.h"
#include "base/json.h"
#include "base/random_picks.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"
#include "run/rules/run_core.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace run {

using namespace base;

namespace {

struct Kind {
    std::string_view id;
    const char* popup;
    const char* line;
};
constexpr Kind KINDS[] = {
    {"money", "◎%d", "◎%d GET"},
    {"max_hp", "最大HP+%d", "最大HP+%d"},
    {"heal", "回復%d", "HPが%d回復"},
    {"arts", "アーツ+%d", "アーツゲージ+%d"},
    {"arts_full", "アーツ+%d", "アーツゲージ+%d"},
    {"next_barrier", "次バリア+%d", "次のバトル開始時にバリア+%d"},
    {"luck", "運+%d", "運+%d(ずっと)"},
    {"next_ap", "次AP+%d", "次のバトル開始時にAP+%d"},
    {"initial_ap", "開始AP+%d", "バトル開始時のAP+%d(ずっと)"},
    {"initial_draw", "ドロー+%d", "バトル開始時のドロー+%d(ずっと)"},
    {"card_hp", "HP+%d", ""},
    {"card_atk", "ATK+%d", ""},
    {"card_cost", "コスト-%d", ""},
};

/// The hidden mark that stands for one point.
std::string card_mark(const std::string& kind)
{
    return kind == "card_hp"     ? "chest_hp"
           : kind == "card_atk"  ? "chest_atk"
           : kind == "card_cost" ? "chest_cost"
                                 : "";
}

} // namespace

ChestOpening::ChestOpening(RunCore& core, int battle_seed)
    : data_(*core.data->battle), run_(core.state), rules_(core),
      random_(hash_of(battle_seed, "loot_open"))
{
}

ChestContent ChestOpening::open(battle::Rarity rarity)
{
    ChestContent content{.rarity = rarity, .line = tr("からっぽ…")};
    const Json& contents = get_object(*data_.loot_chest.record, "contents");
    std::vector<const Json*> entries;
    for (const Json& entry : get_list(contents, battle::name_of(rarity)))
        if (usable(entry))
            entries.push_back(&entry);
    if (entries.empty())
        return content;

    const int picked = pick_weighted(entries, random_, [](const Json* entry) {
        return std::max(0., get_real(*entry, "weight", 1));
    });
    const Json* chosen = picked < 0 ? one_of(entries, random_) : entries[size_t(picked)];
    content.kind = get_text(*chosen, "kind");
    content.amount = apply(*chosen, content);
    const Kind* kind = std::find_if(std::begin(KINDS), std::end(KINDS),
                                    [&](const Kind& known) { return known.id == content.kind; });
    if (kind == std::end(KINDS))
        return content;
    const bool filled = content.kind.starts_with("arts") && missing_gauge() == 0;
    content.popup = filled ? tr("アーツMAX") : format(tr(kind->popup), content.amount);
    content.line = filled ? tr("アーツゲージMAX!") : format(tr(kind->line), content.amount);
    if (!content.card_id.empty())
        content.line = format(tr("カード強化!%s %s"),
                              data_.cards.get_card(content.card_id)->card_name, content.popup);
    return content;
}

int ChestOpening::missing_hp() const
{
    return rules_.max_hp() - rules_.current_hp();
}

int ChestOpening::missing_gauge() const
{
    return std::max(0, data_.balance.special_gauge.max - run_.special_gauge);
}

bool ChestOpening::usable(const Json& entry) const
{
    const std::string kind = get_text(entry, "kind");
    if (kind == "heal")
        return missing_hp() > 0;
    if (kind.starts_with("arts"))
        return missing_gauge() > 0;
    return card_mark(kind).empty() || !card_targets(entry).empty();
}

std::vector<size_t> ChestOpening::card_targets(const Json& entry) const
{
    const bool cheaper = get_text(entry, "kind") == "card_cost";
    std::vector<std::string> kinds = battle::read_texts(get_list(entry, "targets"));
    if (kinds.empty())
        kinds = {"monster", "object"};
    const battle::KindMask targets = battle::read_kinds(kinds, "loot_chest.json");
    std::vector<size_t> places;
    for (size_t i = 0; i < run_.deck.size(); ++i) {
        const battle::CardDef* card = data_.cards.get_card(run_.deck[i].card_id);
        if (!card)
            continue;
        const battle::MarkList marks = data_.marks.parse_list(run_.deck[i].abilities);
        const int cost = card->cost - data_.marks.total(marks, battle::MarkStat::COST);
        if (cheaper ? card->type == battle::CardType::SPELL && cost > 0
                    : targets & battle::bit(card->kind))
            places.push_back(i);
    }
    return places;
}

/// Gives the amount that the player gains by it.
int ChestOpening::apply(const Json& entry, ChestContent& content)
{
    const std::string& kind = content.kind;
    const int value = get_int(entry, "value", 1);
    const auto draw = [&] { return random_.range(get_int(entry, "min"), get_int(entry, "max")); };
    const auto add = [](auto& field, int amount) {
        field += amount;
        return amount;
    };
    if (const std::string mark = card_mark(kind); !mark.empty()) {
        const std::vector<size_t> places = card_targets(entry);
        DeckEntry& card = run_.deck[one_of(places, random_)];
        card.abilities.insert(card.abilities.end(), size_t(std::max(0, value)), mark);
        content.card_id = card.card_id;
        return value;
    }
    if (kind == "money")
        return rules_.gain_money(draw());
    if (kind == "heal")
        return rules_.heal(value);
    if (kind == "arts")
        return add(run_.special_gauge, std::min(draw(), missing_gauge()));
    if (kind == "arts_full")
        return add(run_.special_gauge, missing_gauge());
    if (kind == "next_barrier")
        return add(run_.next_battle_barrier, value);
    if (kind == "next_ap")
        return add(run_.next_battle_ap, value);
    if (kind == "luck")
        return add(run_.luck_bonus, value);
    if (kind == "max_hp")
        rules_.add_max_hp(value);
    else if (kind == "initial_ap" || kind == "initial_draw")
        rules_.add_stat(kind, value);
    else
        return 0;
    return value;
}

} // namespace run
