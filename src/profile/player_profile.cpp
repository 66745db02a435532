/*
 * Keeps what a player owns and has reached between runs, and reads and writes it as Json through
 * tables that pair a key with a member. Loading goes from `file` through `from_json` to
 * `keep_what_is_sound`, which repairs the data so that the other methods can rely on it: counts
 * above zero, one charm per uid, equipped lists that name owned charms. A uid of 0 marks an empty
 * slot. The methods that change something do so in memory; nothing reaches the disk until `save`
 * is called.
 */
#include "profile/player_profile.h"

#include "base/contains.h"
#include "base/files.h"
#include "base/format.h"
#include "base/number.h"
#include "base/record.h"
#include "i18n/i18n.h"
#include "run/state/run_state.h"

#include <algorithm>
#include <limits>
#include <set>

namespace profile {
namespace {

// `file` builds its `SavedFile` from this one form, so loading, saving, removing and the check of
// a shared save go by the same rules.
const base::SavedFile::Form FORM{
    .owner = "PlayerProfile", .keeps_backup = true, .reads_newer = true};

const Field<CardUnlocks> UNLOCK_FIELDS[] = {
    {"inks", &CardUnlocks::inks},
    {"frames", &CardUnlocks::frames},
    {"play_fxs", &CardUnlocks::play_fxs},
};

const Field<PracticeDeck> DECK_FIELDS[] = {
    {"id", &PracticeDeck::id},
    {"name", &PracticeDeck::name},
    {"character", &PracticeDeck::character},
    {"cards", &PracticeDeck::cards},
};

// A pointer to member lets one loop write and another read the texts of a look. `premium` is a
// bool and is therefore handled apart.
struct LookText {
    const char* key;
    std::string CardLook::*place;
};
constexpr LookText LOOK_TEXTS[] = {{"ink", &CardLook::ink},
                                   {"frame", &CardLook::frame},
                                   {"play_fx", &CardLook::play_fx},
                                   {"art", &CardLook::art}};

// The keys are the file format: changing one would leave the value in existing files unread. Some
// differ from their member, as "difficulty" does from `difficulty_id`. `defs` and `path` are not
// listed, so they are not saved.
const Field<PlayerProfile> FIELDS[] = {
    {"next_uid", &PlayerProfile::next_uid},
    {"shop_money", &PlayerProfile::shop_money},
    {"difficulty", &PlayerProfile::difficulty_id},
    {"contracts", &PlayerProfile::contracts},
    {"starter_decks", &PlayerProfile::starter_decks},
    {"specials", &PlayerProfile::specials},
    {"cards", &PlayerProfile::cards},
    {"deck_custom", &PlayerProfile::deck_custom},
    {"practice_decks", &PlayerProfile::practice_decks},
    {"charms", &PlayerProfile::charms},
    {"equipped", &PlayerProfile::equipped},
    {"player_name", &PlayerProfile::player_name},
    {"player_title", &PlayerProfile::player_title},
    {"rank_points", &PlayerProfile::rank_points},
    {"grandmaster", &PlayerProfile::grandmaster},
    {"gm_points", &PlayerProfile::gm_points},
    {"gm_best", &PlayerProfile::gm_best},
    {"lifetime", &PlayerProfile::lifetime},
    {"tutorials_done", &PlayerProfile::tutorials_done},
    {"navi_tips_seen", &PlayerProfile::navi_tips_seen},
    {"events_found", &PlayerProfile::events_found},
    {"enemies_found", &PlayerProfile::enemies_found},
    {"cards_found", &PlayerProfile::cards_found},
    {"relics_found", &PlayerProfile::relics_found},
    {"abilities_found", &PlayerProfile::abilities_found},
    {"premium_cards", &PlayerProfile::premium_cards},
    {"premium_tickets", &PlayerProfile::premium_tickets},
    {"tickets_used", &PlayerProfile::tickets_used},
    {"card_unlocks", &PlayerProfile::card_unlocks},
    {"card_looks", &PlayerProfile::card_looks},
    {"playmat", &PlayerProfile::playmat_id},
    {"sleeve", &PlayerProfile::sleeve_id},
    {"photo_cards", &PlayerProfile::photo_cards},
    {"binder_cards", &PlayerProfile::binder_cards},
    {"play_usec", &PlayerProfile::play_usec},
    {"card_offers", &PlayerProfile::card_offers},
};

/// Each text once, none empty.
void make_unique(Texts& texts)
{
    // The set starts with the empty text, so empty entries count as repeats. The predicate
    // captures it by reference, so copies made inside `remove_if` share it. First occurrences stay
    // in order: {"a", "", "b", "a"} becomes {"a", "b"}.
    std::set<std::string> seen{""};
    const auto again = [&](const std::string& text) { return !seen.insert(text).second; };
    texts.erase(std::remove_if(texts.begin(), texts.end(), again), texts.end());
}

// True only when the list has grown, which lets callers tell a new find from an old one.
bool add_new(Texts& list, const std::string& id)
{
    if (id.empty() || base::contains(list, id))
        return false;
    list.push_back(id);
    return true;
}

int sum(int a, int64_t b)
{
    // `b` is capped at the largest int before the 64-bit addition, so a huge gain cannot overflow
    // it; `saturate` then brings the result back to an int.
    return saturate(a + std::min<int64_t>(b, std::numeric_limits<int>::max()));
}

// Only zeros at the end go, since those further in keep the later charms in their slots: {0, 7, 0}
// becomes {0, 7}.
void trim_empty_slots(std::vector<int>& uids)
{
    while (!uids.empty() && uids.back() == 0)
        uids.pop_back();
}

} // namespace

// ---- Small records

Json CardLook::to_json() const
{
    // What is at its default is left out, so a plain look gives an empty object.
    Json record = Json::object();
    if (premium)
        record["premium"] = true;
    for (const LookText& text : LOOK_TEXTS)
        if (!(this->*text.place).empty())
            record[text.key] = this->*text.place;
    return record;
}

CardLook CardLook::from_json(const Json& record)
{
    CardLook look{.premium = get_bool(record, "premium")};
    for (const LookText& text : LOOK_TEXTS)
        look.*text.place = get_text(record, text.key);
    return look;
}

Json CardUnlocks::to_json() const
{
    return write_record(UNLOCK_FIELDS, *this);
}

CardUnlocks CardUnlocks::from_json(const Json& record)
{
    CardUnlocks unlocks = read_record(UNLOCK_FIELDS, record);
    for (Texts* texts : {&unlocks.inks, &unlocks.frames, &unlocks.play_fxs})
        make_unique(*texts);
    return unlocks;
}

Json PracticeDeck::to_json() const
{
    return write_record(DECK_FIELDS, *this);
}

PracticeDeck PracticeDeck::from_json(const Json& record)
{
    PracticeDeck deck = read_record(DECK_FIELDS, record);
    // A deck without a name is shown under its id. One without an id as well is dropped later by
    // `keep_what_is_sound`.
    if (deck.name.empty())
        deck.name = deck.id;
    return deck;
}

// ---- File

std::string PlayerProfile::default_path()
{
    return base::user_path("profile.json");
}

PlayerProfile::PlayerProfile(Defs defs, std::string path)
    : defs(std::move(defs)), path(std::move(path))
{
}

base::SavedFile PlayerProfile::file(const std::string& path)
{
    return {FORM, path};
}

PlayerProfile PlayerProfile::load_from(Defs defs, const std::string& path)
{
    // When nothing can be loaded, the player starts with a fresh profile on the same path, and the
    // next `save` writes there.
    if (const std::optional<Json> record = file(path).load())
        return from_json(std::move(defs), path, *record);
    return PlayerProfile(std::move(defs), path);
}

PlayerProfile PlayerProfile::from_json(Defs defs, const std::string& path, const Json& record)
{
    // `defs` and `path` come in with the starting profile because the record does not hold them.
    // They must be there before the repair, which asks `defs` for slots and effects.
    PlayerProfile profile = read_record(FIELDS, record, PlayerProfile(std::move(defs), path));
    profile.keep_what_is_sound();
    return profile;
}

Json PlayerProfile::to_json() const
{
    return write_record(FIELDS, *this);
}

bool PlayerProfile::save() const
{
    return path.empty() || file(path).save(to_json()); // samples and tests have no file
}

void PlayerProfile::delete_files(const std::string& path)
{
    file(path).remove();
    base::delete_file(path + ".corrupt");
}

void PlayerProfile::keep_what_is_sound()
{
    // Being in one of these maps has to mean a count of at least one; `owned_card_ids` lists the
    // keys without looking at the numbers.
    for (Counts* counts : {&cards, &premium_cards, &premium_tickets, &tickets_used})
        std::erase_if(*counts, [](const auto& entry) { return entry.second <= 0; });
    for (Texts* texts : {&tutorials_done, &navi_tips_seen, &events_found, &enemies_found,
                         &cards_found, &relics_found, &abilities_found})
        make_unique(*texts);
    for (int* amount : {&shop_money, &rank_points, &gm_points})
        *amount = std::max(0, *amount);
    // Comes after the clamping above, so the best is at least the current points and not below
    // zero.
    gm_best = std::max(gm_best, gm_points);
    play_usec = std::max<int64_t>(0, play_usec);
    // Both lists get a fixed length, so every slot and pocket has an entry: short lists are filled
    // up, long ones cut.
    photo_cards.resize(PHOTO_SLOTS);
    binder_cards.resize(size_t(BINDER_PAGES) * BINDER_POCKETS);
    // Empty lists and default looks are also what `set_custom_cards` and `set_look` erase, so a
    // loaded profile looks like one changed in memory.
    std::erase_if(deck_custom, [](const auto& entry) { return entry.second.empty(); });
    std::erase_if(card_looks, [](const auto& entry) { return entry.second == CardLook(); });

    // The first deck with an id wins. The id is entered last in the condition, so a deck dropped
    // for its missing character does not take the id from a later sound one.
    std::set<std::string> deck_ids;
    std::erase_if(practice_decks, [&](const PracticeDeck& deck) {
        return deck.id.empty() || deck.character.empty() || !deck_ids.insert(deck.id).second;
    });
    // Cut after the bad decks are gone, so that they do not use up places.
    if (practice_decks.size() > MAX_PRACTICE_DECKS)
        practice_decks.resize(MAX_PRACTICE_DECKS);

    // Charms come before the slots, because slots may only name charms that survived. With 3 slots
    // and uid 5 not owned, {5, 9, 0, 4} is cut to {5, 9, 0}, becomes {0, 9, 0} and is trimmed to
    // {0, 9}. A lost charm leaves a 0 so that the others do not move.
    const std::set<int> owned = keep_known_charms();
    for (auto& [character, uids] : equipped) {
        uids.resize(std::min(uids.size(), size_t(defs->slots)));
        for (int& uid : uids)
            uid = owned.count(uid) ? uid : 0;
        trim_empty_slots(uids);
    }
    std::erase_if(equipped, [](const auto& entry) { return entry.second.empty(); });
}

/// Without any definitions, because their file could not be read, all charms stay as they are.
std::set<int> PlayerProfile::keep_known_charms()
{
    std::set<int> uids;
    std::erase_if(charms, [&](charm::Charm& charm) {
        // Of several charms with one uid the first that is kept wins; a uid is entered only at the
        // end, when its charm has passed. `COUNT` is no rarity a charm can have.
        if (charm.uid <= 0 || charm.rarity == battle::Rarity::COUNT || uids.count(charm.uid))
            return true;
        // Unknown effects are taken out one by one, and the charm goes only when none is left.
        if (!defs->effects.empty()) {
            std::erase_if(charm.effects,
                          [&](const auto& effect) { return !defs->find(effect.id); });
            if (charm.effects.empty())
                return true;
        }
        uids.insert(charm.uid);
        return false;
    });
    // The set is sorted, so its last element is the largest uid: with 3 and 8 in use, `next_uid`
    // becomes at least 9. Without charms it is at least 1, which keeps 0 free for empty slots.
    next_uid = std::max(next_uid, uids.empty() ? 1 : sum(*uids.rbegin(), 1));
    return uids;
}

// ---- Charms

const charm::Charm* PlayerProfile::get_charm(int uid) const
{
    // The pointer leads into `charms`, so adding or removing a charm may make it invalid.
    const auto found = std::find_if(charms.begin(), charms.end(),
                                    [&](const charm::Charm& charm) { return charm.uid == uid; });
    return found == charms.end() ? nullptr : &*found;
}

int PlayerProfile::take_uid()
{
    // Only a damaged file comes to the last number: then the free ones are used again.
    const auto after = [](int uid) { return uid < std::numeric_limits<int>::max() ? uid + 1 : 1; };
    // Numbers in use are skipped, then the free one is returned and the counter moves past it:
    // with `next_uid` 4 and charms 4 and 5, this returns 6 and leaves 7.
    while (get_charm(next_uid))
        next_uid = after(next_uid);
    return std::exchange(next_uid, after(next_uid));
}

bool PlayerProfile::add_charm(charm::Charm charm)
{
    // The uid must be set beforehand, usually by `take_uid`; one already in use is refused, as
    // slots refer to charms by it alone.
    if (is_full() || get_charm(charm.uid))
        return false;
    // Keeps the counter ahead of a charm that brought its own, higher number.
    next_uid = std::max(next_uid, sum(charm.uid, 1));
    charms.push_back(std::move(charm));
    return true;
}

bool PlayerProfile::remove_charm(int uid)
{
    // A worn charm must be unequipped from every character first, or slots would name a charm that
    // no longer exists. An unknown uid also gives false.
    return !is_equipped(uid) &&
           std::erase_if(charms, [&](const charm::Charm& charm) { return charm.uid == uid; }) > 0;
}

void PlayerProfile::set_favorite(int uid, bool favorite)
{
    for (charm::Charm& charm : charms)
        if (charm.uid == uid)
            charm.favorite = favorite;
}

std::vector<const charm::Charm*> PlayerProfile::slot_charms(const std::string& character_id) const
{
    // The result has one entry per slot, null where nothing is worn, although the stored list may
    // be shorter because its trailing zeros are trimmed. The pointers lead into `charms` and last
    // no longer than those of `get_charm`.
    std::vector<const charm::Charm*> slots(size_t(defs->slots));
    if (const auto found = equipped.find(character_id); found != equipped.end())
        for (size_t i = 0; i < std::min(slots.size(), found->second.size()); i++)
            slots[i] = get_charm(found->second[i]);
    return slots;
}

std::vector<charm::Charm> PlayerProfile::equipped_charms(const std::string& character_id) const
{
    // Copies, so the result stays valid when `charms` changes afterwards.
    std::vector<charm::Charm> worn;
    for (const charm::Charm* charm : slot_charms(character_id))
        if (charm)
            worn.push_back(*charm);
    return worn;
}

bool PlayerProfile::is_equipped(int uid) const
{
    // Looks at all characters, since several may wear the same charm. Zeros between worn charms
    // are stored too, so 0 is not a uid to ask about.
    return std::any_of(equipped.begin(), equipped.end(),
                       [&](const auto& entry) { return base::contains(entry.second, uid); });
}

int PlayerProfile::equipped_cost(const std::string& character_id) const
{
    int cost = 0;
    for (const charm::Charm* charm : slot_charms(character_id))
        cost += charm ? charm->cost(*defs) : 0;
    return cost;
}

std::string PlayerProfile::equip_block_reason(const std::string& character_id, int slot, int uid,
                                              int cost_limit) const
{
    const charm::Charm* charm = get_charm(uid);
    if (!charm)
        return tr("持っていないお守りです");
    if (slot < 0 || slot >= defs->slots)
        return tr("スロットが範囲外です");
    // Adds up what the character would wear afterwards. The charm now in the target slot is left
    // out, as it will be replaced, and so is the new charm in another slot, as `equip` moves it.
    // With others of cost 4 and 3, a new charm of 5 makes 9 in the slot of the 3, but 12 in a free
    // slot.
    int cost = charm->cost(*defs);
    const charm::EffectDef* skill = charm->skill(*defs);
    const std::vector<const charm::Charm*> slots = slot_charms(character_id);
    for (int i = 0; i < defs->slots; i++) {
        const charm::Charm* other = slots[size_t(i)];
        if (!other || i == slot || other == charm)
            continue;
        // Skills are compared by the address of their definition; a charm without a skill has null
        // and clashes with none.
        if (skill && skill == other->skill(*defs))
            return tr("同じ専用スキルは2つ付けられません");
        cost += other->cost(*defs);
    }
    // A negative limit means no limit.
    if (cost_limit >= 0 && cost > cost_limit)
        return format(tr("コストが足りません(合計 %d / 上限 %d)"), cost, cost_limit);
    return {};
}

bool PlayerProfile::equip(const std::string& character_id, int slot, int uid, int cost_limit)
{
    if (!equip_block_reason(character_id, slot, uid, cost_limit).empty())
        return false;
    std::vector<int>& uids = equipped[character_id];
    // The stored list may be shorter than the slots, so it is widened before it is indexed. The
    // old place of the uid is cleared before the new one is set; the other way round would wipe
    // both. Putting 7 into slot 1 of {7, 0, 9} gives {0, 7, 9}.
    uids.resize(size_t(defs->slots));
    std::replace(uids.begin(), uids.end(), uid, 0);
    uids[size_t(slot)] = uid;
    trim_empty_slots(uids);
    return true;
}

void PlayerProfile::unequip(const std::string& character_id, int slot)
{
    // A slot past the end of the trimmed list is already empty, so there is nothing to do. When
    // the last charm comes off, the character's entry goes too.
    const auto found = equipped.find(character_id);
    if (found == equipped.end() || slot < 0 || slot >= int(found->second.size()))
        return;
    found->second[size_t(slot)] = 0;
    trim_empty_slots(found->second);
    if (found->second.empty())
        equipped.erase(found);
}

// ---- Cards

int PlayerProfile::total(const Counts& counts)
{
    // Adds with `sum`, so very large counts stop at the top of int instead of wrapping.
    int total = 0;
    for (const auto& [id, count] : counts)
        total = sum(total, count);
    return total;
}

Texts PlayerProfile::owned_card_ids() const
{
    Texts ids;
    for (const auto& [id, count] : cards)
        ids.push_back(id);
    return ids;
}

void PlayerProfile::add_card(const std::string& card_id, int amount)
{
    // Zero and negative amounts are ignored, so no entry with a count of zero can arise here.
    if (amount > 0)
        cards[card_id] = sum(card_count(card_id), amount);
}

void PlayerProfile::remove_card(const std::string& card_id, int amount)
{
    // A negative amount counts as zero and cannot add cards. Removing more than is owned erases
    // the entry.
    const int left = card_count(card_id) - std::max(0, amount);
    if (left > 0)
        cards[card_id] = left;
    else
        cards.erase(card_id);
}

// Gives the stored list as far as the owned copies reach: {a, a, b} with one a and one b gives {a,
// b}. The stored list itself stays, so a card comes back into the deck once it is owned again.
Texts PlayerProfile::custom_cards(const std::string& character_id, const std::string& deck_id) const
{
    const auto found = deck_custom.find(character_id + "/" + deck_id);
    Texts list;
    Counts taken;
    if (found != deck_custom.end())
        for (const std::string& id : found->second)
            if (taken[id] < card_count(id)) {
                taken[id]++;
                list.push_back(id);
            }
    return list;
}

void PlayerProfile::set_custom_cards(const std::string& character_id, const std::string& deck_id,
                                     Texts card_ids)
{
    // The key must be built just as in `custom_cards`, or the list is not found again.
    const std::string key = character_id + "/" + deck_id;
    if (card_ids.empty())
        deck_custom.erase(key);
    else
        deck_custom[key] = std::move(card_ids);
}

int PlayerProfile::custom_used(const std::string& card_id) const
{
    // The largest use in a single deck counts, not the sum, because one copy can serve in several
    // decks. Two in one deck and three in another make 3, or 2 when only two are owned, since
    // stored lists may name more than that.
    int most = 0;
    for (const auto& [key, list] : deck_custom)
        most = std::max(most, int(std::count(list.begin(), list.end(), card_id)));
    return std::min(most, card_count(card_id));
}

void PlayerProfile::add_premium(const std::string& card_id, int amount)
{
    if (amount <= 0)
        return;
    // Each premium copy brings one ticket. Tickets are spent by `use_tickets`, while the count of
    // copies stays.
    premium_cards[card_id] = sum(premium_count(card_id), amount);
    premium_tickets[card_id] = sum(ticket_count(card_id), amount);
}

bool PlayerProfile::use_tickets(const std::string& card_id, int amount)
{
    const int left = ticket_count(card_id) - amount;
    if (amount < 0 || left < 0)
        return false;
    // Asking for none succeeds without touching the maps; going on would leave an entry of zero in
    // `tickets_used`.
    if (amount == 0)
        return true;
    if (left > 0)
        premium_tickets[card_id] = left;
    else
        premium_tickets.erase(card_id);
    tickets_used[card_id] = sum(used_ticket_count(card_id), amount);
    return true;
}

CardLook PlayerProfile::look_of(const std::string& card_id) const
{
    const auto found = card_looks.find(card_id);
    return found == card_looks.end() ? CardLook() : found->second;
}

void PlayerProfile::set_look(const std::string& card_id, const CardLook& look)
{
    // The default look is stored as no entry, which `look_of` reads back as the default.
    if (look == CardLook())
        card_looks.erase(card_id);
    else
        card_looks[card_id] = look;
}

// ---- Codex, money

bool PlayerProfile::mark_event_found(const std::string& event_id)
{
    return add_new(events_found, event_id);
}

bool PlayerProfile::mark_enemy_found(const std::string& enemy_id)
{
    return add_new(enemies_found, enemy_id);
}

bool PlayerProfile::mark_run_found(const run::RunState& run)
{
    bool found = false;
    for (const run::DeckEntry& entry : run.deck) {
        // `add_new` stands on the left so that it runs each time. With `found` first, the short
        // circuit would skip everything after the first new entry.
        found = add_new(cards_found, entry.card_id) || found;
        for (const std::string& ability : entry.abilities)
            found = add_new(abilities_found, ability) || found;
    }
    for (const std::string& relic : run.relic_ids)
        found = add_new(relics_found, relic) || found;
    return found;
}

bool PlayerProfile::card_found(const std::string& card_id) const
{
    // Owning a card, plain or premium, is enough, even if it was not marked during a run.
    return base::contains(cards_found, card_id) || card_count(card_id) > 0 ||
           premium_count(card_id) > 0;
}

void PlayerProfile::add_shop_money(int64_t amount)
{
    // A negative amount spends money. Spending too much stops at zero and is not reported, so the
    // price has to be compared with `shop_money` beforehand.
    shop_money = std::max(0, sum(shop_money, amount));
}

bool PlayerProfile::has_seen_result() const
{
    // Either counter is enough, so a won battle counts even where no result was recorded.
    return get_int64(*lifetime, "results") > 0 || get_int64(*lifetime, "battles_won") > 0;
}

} // namespace profile
