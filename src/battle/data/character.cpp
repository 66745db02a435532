/*
 * Reads playable characters from JSON and picks their decks and special moves by id. Cards and
 * relics have to be in the database first, since decks and initial relics are checked against it
 * and entries with unknown ids are logged and dropped. A special move is expanded into one
 * complete record per level. The pickers at the end fall back to a default when an id is unknown,
 * so they return null only if the character has nothing to offer.
 */
#include "battle/data/character.h"

#include "base/key_watch.h"
#include "base/log.h"
#include "battle/data/readers.h"
#include "battle/data/record_reading.h"
#include "i18n/i18n.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace battle {

namespace {

// The cards come separately from the deck's record because a default deck is a bare list of cards
// without an id or name.
StarterDeck read_deck(const Json& record, const Json& cards, const std::string& character,
                      const BattleData& data)
{
    StarterDeck deck{
        get_text(record, "id"), get_text(record, "name"), get_text(record, "description"), {}};
    for (const Json& entry : cards) {
        const std::string id = get_text(entry, "card");
        const CardId card = data.cards.find_card(id);
        if (card == CardId::NONE)
            log_warning("CardDatabase: キャラ %s の初期デッキに不明なカード '%s'", character, id);
        else
            deck.cards.insert(deck.cards.end(),
                              size_t(std::clamp(get_int(entry, "count", 1), 1, 100)), card);
    }
    return deck;
}

/// One move for each of its levels.
std::vector<SpecialMove> read_special(const Json& record, const BattleData& data)
{
    std::vector<SpecialMove> levels;
    // One object serves for all levels: the fields set before the loop carry over to each copy,
    // and those set inside are overwritten on each pass.
    SpecialMove move;
    move.id = get_text(record, "id");
    move.name = get_text(record, "name");
    move.fx = get_text(record, "fx");
    move.sfx = get_text(record, "sfx");
    move.summary = get_text(record, "summary");
    move.color = parse_color(get_text(record, "color"), move.color);
    move.icon = get_text(record, "icon");
    move.icon_text = get_text(record, "icon_text");
    const Json& level_records = get_list(record, "levels");
    move.max_level = int(level_records.size());
    for (const Json& level : level_records) {
        // Levels count from 1, so level n is stored at index n - 1, as special() expects.
        move.level = int(levels.size()) + 1;
        move.text = plain_text(get_text(level, "text"), data);
        move.fx_rows = read_texts(level, "fx_rows");
        move.effects = read_effects(get_list(level, "effects"), data, "SpecialMove: " + move.id);
        // Overrides whatever trigger the effect was read with, so that all of them belong to the
        // special move.
        for (Effect& effect : move.effects)
            effect.trigger = Trigger::ON_SPECIAL;
        levels.push_back(move);
    }
    return levels;
}

} // namespace

Portrait Portrait::read(const Json& record)
{
    Portrait portrait;
    portrait.low_hp = get_real(record, "low_hp", portrait.low_hp);
    portrait.breathes = get_bool(record, "breath", portrait.breathes);
    // Parsed only when given, so a missing colour keeps the portrait's default.
    if (const std::string color = get_text(record, "placeholder"); !color.empty())
        portrait.placeholder = parse_color(color, 0);
    // A motion's own fps goes before the portrait's, and that before the built-in default. With 12
    // on the portrait, a motion that says 8 runs at 8 and one that says nothing at 12.
    const double fps = get_real(record, "fps", Frames{}.fps);
    for (size_t i = 0; i < MOTIONS.size(); ++i) {
        Frames& frames = portrait.motions[i];
        const Json& own = get_object(record, MOTIONS[i]);
        // The lower bounds on speed and durations keep both above zero.
        frames.fps = std::max(0.1, get_real(own, "fps", fps));
        for (const Json& seconds : get_list(own, "durations"))
            frames.seconds.push_back(std::max(0.01, as_real(seconds)));
        for (const Json& frame : get_list(own, "shake_frames"))
            frames.shaken.push_back(as_int(frame));
        frames.shake_width = get_real(own, "shake_px", frames.shake_width);
    }
    return portrait;
}

std::shared_ptr<Character> read_character(const Json& record, const BattleData& data)
{
    auto character = std::make_shared<Character>();
    character->id = get_text(record, "id");
    character->name = get_text(record, "name", character->id);
    character->description = get_text(record, "description");
    // Falls back to the description, which must therefore be read first.
    character->profile = get_text(record, "profile", character->description);
    character->class_id = get_int(record, "class");
    character->luck = get_int(record, "luck");
    character->selectable = get_bool(record, "selectable");
    character->sortie_locked = get_bool(record, "sortie_locked");

    // Starts from the defaults, so the record needs to name only the stats that differ.
    character->stats = default_stats();
    for (const auto& [stat, value] : entries(get_object(record, "stats"), find_stat))
        character->stats[stat] = as_int(value);

    for (const Json& deck : get_list(record, "starter_decks"))
        if (deck.is_object())
            character->starter_decks.push_back(
                read_deck(deck, get_list(deck, "cards"), character->id, data));
    // The single list is used when no starter deck was read. A deck that lost all its cards to
    // unknown ids still counts as one.
    if (character->starter_decks.empty() && find(record, "default_deck")) {
        const Json deck = {{"id", "default"}, {"name", tr("初期デッキ")}};
        character->starter_decks.push_back(
            read_deck(deck, get_list(record, "default_deck"), character->id, data));
    }
    for (const std::string& relic : read_texts(record, "initial_relics")) {
        if (data.cards.relics().find(relic))
            character->initial_relics.push_back(relic);
        else
            log_warning("CardDatabase: キャラ %s の初期遺物に不明なID '%s'", character->id, relic);
    }

    for (const Json& special : get_list(record, "specials"))
        if (special.is_object())
            character->specials.push_back({get_text(special, "id"), read_special(special, data)});
    character->default_special = get_text(record, "default_special");
    character->battle_bgm = get_text(record, "battle_bgm");

    character->art = std::make_shared<const Portrait>(Portrait::read(get_object(record, "art")));
    return character;
}

// The first deck stands in for an unknown id. The pointer leads into this character's own list, so
// it must not outlive the character.
const StarterDeck* Character::starter_deck(std::string_view deck_id) const
{
    for (const StarterDeck& deck : starter_decks)
        if (deck.id == deck_id)
            return &deck;
    return starter_decks.empty() ? nullptr : &starter_decks.front();
}

const SpecialMove* Character::special(std::string_view special_id, int level) const
{
    const Special* picked = specials.empty() ? nullptr : &specials.front();
    // Later matches replace earlier ones: the first special is the fallback, the default one beats
    // it, and the requested one beats both.
    for (const std::string_view wanted : {std::string_view(default_special), special_id})
        for (const Special& special : specials)
            if (special.id == wanted)
                picked = &special;
    if (!picked || picked->levels.empty())
        return nullptr;
    // The level is clamped to those that exist: with three levels, 5 gives the third and 0 the
    // first.
    return &picked->levels[size_t(std::clamp(level, 1, int(picked->levels.size())) - 1)];
}

} // namespace battle
