/*
 * Answers what the next run of one character would be like and changes the choices behind it.
 * Nothing is cached: getters work from the profile each time, so a change shows at once in stats,
 * costs and limits. Setters check an id against the game's data before they write it and return
 * false without a change when it does not fit. block_reason() puts costs and limits together and
 * gives the first obstacle as text for the player.
 */
#include "profile/sortie_plan.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_difficulty.h"

#include <algorithm>
#include <tuple>

namespace profile {
namespace {

std::string chosen(const std::map<std::string, std::string>& choices, const std::string& character)
{
    // No choice yet gives an empty id; what that leads to is up to the lookup that receives it.
    const auto found = choices.find(character);
    return found == choices.end() ? std::string() : found->second;
}

} // namespace

const battle::Character* SortiePlan::character() const
{
    return data_.cards().characters().find(character_id_);
}

int SortiePlan::class_id() const
{
    // The same 0 for an unknown character as a run gets at its start.
    return character() ? character()->class_id : 0;
}

SortiePlan::Stat SortiePlan::stat(battle::Stat stat) const
{
    // Owns the relics made for this call. The list below holds bare pointers into it, so it has to
    // live until the stats are made.
    std::vector<std::shared_ptr<const battle::RelicDef>> made;
    for (const charm::Charm& charm : profile_.equipped_charms(character_id_))
        made.push_back(charm.relic(*data_.charms, data_.battle(), class_id()));
    made.push_back(data_.collection.penalty_relic(custom_cost()));

    std::vector<const battle::RelicDef*> relics;
    if (character())
        for (const std::string& id : character()->initial_relics)
            relics.push_back(data_.cards().relics().find(id));
    for (const auto& relic : made)
        relics.push_back(relic.get());
    // Nulls come from charms without a relic, from a deck without a penalty and from ids that the
    // database does not know.
    std::erase(relics, nullptr);
    const int value = data_.cards().make_stats(character_id_, {}, relics).value(stat);
    // The second set is made without relics, so the character's initial relics count as change,
    // too. With 70 alone and 82 with relics the result is {82, 12}.
    return {value, value - data_.cards().make_stats(character_id_).value(stat)};
}

// ---- Choices

std::string SortiePlan::special_id() const
{
    const battle::SpecialMove* move =
        character() ? character()->special(chosen(profile_.specials, character_id_), 1) : nullptr;
    return move ? move->id : std::string();
}

bool SortiePlan::choose_special(const std::string& id)
{
    const battle::SpecialMove* move = character() ? character()->special(id, 1) : nullptr;
    // special() may answer with another move than the one asked for. Comparing the ids keeps an
    // unknown id out of the profile.
    if (!move || move->id != id)
        return false;
    profile_.specials[character_id_] = id;
    return true;
}

const battle::StarterDeck* SortiePlan::starter_deck() const
{
    return character() ? character()->starter_deck(chosen(profile_.starter_decks, character_id_))
                       : nullptr;
}

bool SortiePlan::choose_starter_deck(const std::string& id)
{
    const battle::StarterDeck* deck = character() ? character()->starter_deck(id) : nullptr;
    // As with the special move, a deck that comes back under another id means that the choice was
    // not found.
    if (!deck || deck->id != id)
        return false;
    profile_.starter_decks[character_id_] = id;
    return true;
}

std::string SortiePlan::difficulty_id() const
{
    // The id of the level that the lookup gives, which need not be the text stored in the profile.
    return data_.run->difficulty->level(profile_.difficulty_id).id;
}

bool SortiePlan::choose_difficulty(const std::string& id)
{
    if (!data_.run->difficulty->has_level(id))
        return false;
    profile_.difficulty_id = id;
    return true;
}

Texts SortiePlan::contracts() const
{
    return data_.run->contracts->normalize(profile_.contracts);
}

bool SortiePlan::toggle_contract(const std::string& id)
{
    const run::RunContracts& all = *data_.run->contracts;
    if (!all.find(id))
        return false;
    Texts signed_ones = contracts();
    // erase() returns how many it took out. 0 means that the contract was not signed, so it is
    // signed now; otherwise it has just been cancelled.
    if (std::erase(signed_ones, id) == 0)
        signed_ones.push_back(id);
    // The new one was put at the end; normalizing again gives the stored list the same form that
    // contracts() returns.
    profile_.contracts = all.normalize(signed_ones);
    return true;
}

// ---- Cards that join the starter deck

Texts SortiePlan::custom_cards() const
{
    // Custom cards are kept for each pair of character and deck, so choosing another deck brings
    // up another list.
    const battle::StarterDeck* deck = starter_deck();
    return profile_.custom_cards(character_id_, deck ? deck->id : "");
}

void SortiePlan::set_custom_cards(Texts cards)
{
    const battle::StarterDeck* deck = starter_deck();
    profile_.set_custom_cards(character_id_, deck ? deck->id : "", std::move(cards));
}

int SortiePlan::custom_cost() const
{
    return data_.collection.total_cost(data_.cards(), custom_cards());
}

std::string SortiePlan::add_block_reason(const std::string& card_id) const
{
    return data_.collection.add_block_reason(profile_, data_.cards(), class_id(), custom_cards(),
                                             card_id, custom_cost_limit());
}

bool SortiePlan::add_custom_card(const std::string& card_id)
{
    // The reason is worked out from the cards as they are now, so it has to be asked again for
    // each card that is added.
    if (!add_block_reason(card_id).empty())
        return false;
    Texts cards = custom_cards();
    cards.push_back(card_id);
    set_custom_cards(std::move(cards));
    return true;
}

void SortiePlan::remove_custom_card(int index)
{
    // Works on a copy and by position: of two equal cards just the one at the index leaves. An
    // index outside the list changes nothing.
    Texts cards = custom_cards();
    if (index < 0 || index >= int(cards.size()))
        return;
    cards.erase(cards.begin() + index);
    set_custom_cards(std::move(cards));
}

Texts SortiePlan::custom_pool() const
{
    const battle::CardDatabase& cards = data_.cards();
    const auto card = [&](const std::string& id) { return cards.known_card(id); };
    Texts pool = profile_.owned_card_ids();
    // Filtered before the sort, which reads the rarity of every card that is left.
    std::erase_if(
        pool, [&](const std::string& id) { return !collection::fits_deck(card(id), class_id()); });
    // Stable, so cards of the same rarity keep the order in which the profile lists them.
    std::stable_sort(pool.begin(), pool.end(), [&](const std::string& a, const std::string& b) {
        return card(a)->rarity > card(b)->rarity;
    });
    return pool;
}

// ---- Limits

int SortiePlan::charm_cost_limit() const
{
    return run::RunContracts::tighter(
        data_.run->difficulty->level(profile_.difficulty_id).charm_cost_limit,
        data_.run->contracts->charm_cost_cap(profile_.contracts));
}

int SortiePlan::custom_cost_limit() const
{
    return run::RunContracts::tighter(data_.collection.max_cost,
                                      data_.run->contracts->custom_cost_cap(profile_.contracts));
}

bool SortiePlan::contract_limits_charms() const
{
    // Unequal rather than smaller, because -1 means no limit: a contract's cap of 10 on a level
    // with -1 is tighter although the number is greater.
    return charm_cost_limit() !=
           data_.run->difficulty->level(profile_.difficulty_id).charm_cost_limit;
}

bool SortiePlan::contract_limits_custom() const
{
    return custom_cost_limit() < data_.collection.max_cost;
}

std::string SortiePlan::block_reason() const
{
    const int owned = profile_.charm_count();
    // Checked first, and for any character, since it concerns all charms owned. With 105 charms
    // and a limit of 100 the text asks to sell 5.
    if (const int most = data_.charms->max_owned; profile_.is_over_limit())
        return format(
            tr("お守りが%d個で、上限(%d個)を超えています。「お守りの整理・売却」で%d個以上売ると出撃できます"),
            owned, most, owned - most);
    if (!character())
        return {};
    if (character()->sortie_locked)
        return tr("このキャラクターは準備中です。もうしばらくお待ちください");
    const run::RunContracts& all = *data_.run->contracts;
    // The one that sets the limit; another may cap something else.
    const auto contract = [&](auto cap, int limit) {
        // Asks each contract alone for its cap and names the first that matches the limit in
        // force. The cap is passed as a pointer to a member function, so charms and custom cards
        // share this loop.
        for (const std::string& id : contracts())
            if ((all.*cap)({id}) == limit)
                return format(tr("契約「%s」"), all.find(id)->rules.name);
        return std::string();
    };
    const int charm_cost = profile_.equipped_cost(character_id_);
    // Without the test for 0 a limit of -1, which means none, would block every run, even one
    // without charms.
    if (const int limit = charm_cost_limit(); limit >= 0 && charm_cost > limit) {
        const std::string& level = data_.run->difficulty->level(profile_.difficulty_id).name;
        return format(
            tr("お守りのコストが %d で、%sの上限(%d)を超えています。お守りを付け替えてください"),
            charm_cost,
            contract_limits_charms() ? contract(&run::RunContracts::charm_cost_cap, limit)
                                     : format(tr("「%s」"), level),
            limit);
    }
    if (const int limit = custom_cost_limit(); custom_cost() > limit)
        return format(
            tr("デッキカスタムのコストが %d で、%sの上限(%d)を超えています。デッキの確認・変更でカードを外してください"),
            custom_cost(),
            contract_limits_custom() ? contract(&run::RunContracts::custom_cost_cap, limit)
                                     : tr("カスタム"),
            limit);
    return {};
}

} // namespace profile
