/*
 * Reads the data files into one BattleData and hands it out as shared and const. read_files
 * gathers the files into one object, from_json fills a fresh BattleData from it through
 * BattleDataLoader, and load does both. The loader works in order of dependency, since later
 * records look up names that earlier ones registered. A card or relic that fails its check is
 * logged and left out, and loading goes on.
 */
#include "battle/data/battle_data.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/readers.h"
#include "battle/data/record_reading.h"
#include "i18n/data_loader.h"

#include <list>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

// Each name is both the file's stem and its key in the joined object. A new file also needs its
// own read in BattleDataLoader::load.
constexpr const char* FILES[] = {"cards", "enemies",   "characters", "relics",     "keywords",
                                 "tags",  "abilities", "balance",    "evaluation", "loot_chest"};

} // namespace

/// Reads what others refer to first: names, then cards, then those who name cards.
class BattleDataLoader {
public:
    BattleDataLoader(const Json& files, BattleData& data)
        : files_(files), data_(data), cards_(data.cards)
    {
    }

    void load()
    {
        // The watches live until load returns, so they span every read below; a list doesn't move
        // its elements as it grows.
        std::list<KeyWatch> watches;
        for (const char* name : FILES)
            if (const Json* file = find(files_, name))
                watches.emplace_back(*file, format("%s.json", name));
        data_.tags.read_names(get_object(files_, "tags"));
        data_.keywords.read(get_object(files_, "keywords"));
        data_.marks.read(get_object(files_, "abilities"));
        number_cards(get_list(files_, "cards"));
        load_cards(get_list(files_, "cards"));
        // Has to follow the cards, as the game ender's card is looked up by id.
        data_.balance = read_balance(get_object(files_, "balance"), data_);
        load_relics(get_list(files_, "relics"));
        for (const Json& record : get_list(files_, "enemies"))
            cards_.enemies_.add(read_enemy(record, data_));
        for (const Json& record : get_list(files_, "characters"))
            cards_.characters_.add(read_character(record, data_));
        data_.evaluation = read_evaluation(get_object(files_, "evaluation"));
        data_.loot_chest = read_loot_chest(get_object(files_, "loot_chest"));
    }

private:
    /// Effects name cards that come later in the file, so all ids and tags get their numbers first.
    void number_cards(const Json& records)
    {
        for (const Json& record : records) {
            const std::string id = get_text(record, "id");
            // The number is the count of ids so far, and a repeated id uses none up: a, b, a, c
            // give a 0, b 1 and c 2.
            if (!id.empty() &&
                !cards_.card_ids_.emplace(id, CardId(cards_.card_ids_.size())).second)
                log_error("CardDatabase: two cards have the id %s", id);
            for (const std::string& tag : read_texts(record, "tags"))
                if (!tag.empty())
                    data_.tags.add(tag);
        }
        cards_.by_index_.resize(cards_.card_ids_.size());
    }

    void load_cards(const Json& records)
    {
        std::vector<std::shared_ptr<CardDef>> cards(cards_.by_index_.size());
        for (const Json& record : records) {
            const std::shared_ptr<CardDef> card = read_card(record, data_);
            // A failed record leaves its slot as it was; of two valid ones with the same index,
            // the later stays.
            if (const std::string problem = card->validate(); !problem.empty())
                log_error("CardDatabase: %s", problem);
            else
                cards[size_t(card->index)] = card;
        }
        std::copy(cards.begin(), cards.end(), cards_.by_index_.begin());
        // Drops the ids whose slot stayed null, so that they are no longer found by name. The
        // other cards keep their numbers, which effects already read may hold, and the null slots
        // remain.
        std::erase_if(cards_.card_ids_,
                      [&](const auto& entry) { return !cards[size_t(entry.second)]; });

        // Runs once the failed ids are gone, so a text that names a dropped card is reported, too.
        // by_index_ shares these objects, so texts resolved here show there as well.
        for (const std::shared_ptr<CardDef>& card : cards) {
            if (!card)
                continue;
            cards_.order_.push_back(card.get());
            check_refs(*card);
            resolve_texts(*card, data_);
        }
    }

    void check_refs(const CardDef& card) const
    {
        const std::string texts =
            card.text_source + card.evolve_text_source + card.sp_evolve_text_source;
        for (const std::string& id : CardRefs::ids_in(texts))
            if (cards_.find_card(id) == CardId::NONE)
                log_error("CardDatabase: %s: text refers to unknown card %s", card.id, id);
    }

    void load_relics(const Json& records)
    {
        for (const Json& record : records) {
            if (const std::string problem = find_relic_problem(record, data_); !problem.empty())
                log_error("CardDatabase: %s", problem);
            else
                cards_.relics_.add(read_relic(record, data_));
        }
    }

    const Json& files_;
    BattleData& data_;
    CardDatabase& cards_;
};

std::shared_ptr<const BattleData> BattleData::load(const std::string& folder)
{
    return from_json(read_files(folder));
}

Json BattleData::read_files(const std::string& folder)
{
    Json files = Json::object();
    for (const char* name : FILES)
        if (std::optional<Json> file = i18n::DataLoader::read_json(folder + "/" + name + ".json"))
            files[name] = std::move(*file);
    return files;
}

std::shared_ptr<const BattleData> BattleData::from_json(const Json& files)
{
    // Built in place because marks refers to the keywords of this very object. It can be written
    // only until it is returned as const.
    const auto data = std::make_shared<BattleData>();
    BattleDataLoader(files, *data).load();
    return data;
}

} // namespace battle
