/*
 * Turns a sound key into a loaded sound by trying two ordered lists against the files below the
 * sound root. levels() gives the folders from the most to the least specific, names() gives the
 * key and then its substitutes, and find_in() takes the first combination for which a file exists.
 * read() has to fill the table of types first, because levels() asks type_of() which of them a
 * card belongs to. The lookups after that change nothing in the library.
 */
#include "ui/sound/sfx_library.h"

#include "battle/data/record_reading.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

namespace ui {

using namespace battle;

namespace {

/// Keys whose sound another one can stand in for, the nearest first.
const std::map<std::string, std::vector<std::string>, std::less<>> STAND_INS = {
    {"attack_hero", {"attack"}},
    {"damage", {"attack"}},
    {"sp_evolve_ability", {"ability_banner"}},
    {"revelation", {"draw_legend"}},
    {"special_switch", {"card_flip"}},
    {"crack_big", {"sp_evolve_impact"}},
    {"alert_tick", {"effect_pop"}},
    {"alert_level", {"alert_warning"}},
    {"alert_new", {"effect_pop"}},
    {"calamity_warning", {"alert_warning"}},
    {"meteor_fall", {"sp_evolve_meteor"}},
    {"meteor_impact", {"crack_big", "sp_evolve_impact"}},
    {"pack_glint_up", {"pack_glint"}},
    {"pack_cut", {"pack_open"}},
    {"pack_omen_gold", {"pack_glint_up", "pack_glint"}},
    {"pack_omen_rainbow", {"pack_omen_gold", "pack_glint_up", "pack_glint"}},
    {"end_turn", {"attack"}},
    {"end_turn_lethal", {"end_turn", "attack"}},
    {"jackpot", {"coin"}},
    {"money_drop", {"coin"}},
    {"kill_combo", {"draw_legend"}},
    {"deal", {"draw"}},
    {"chest_open", {"pack_open"}},
    {"tablet_open", {"pack_open"}},
    {"item_rise", {"pack_shake"}},
    {"item_land", {"card_flip"}},
    {"shop_buy", {"coin"}},
    {"coffee", {"ap_gain"}},
    {"gacha_turn", {"pack_shake"}},
    {"gacha_pop", {"pack_open"}},
    {"play_fx_thunder", {"thunder"}},
    {"play_fx_slash", {"slash"}},
    {"play_fx_stardust", {"pack_glint_up", "pack_glint"}},
    {"play_fx_blaze", {"explosion"}},
    {"play_fx_scratch", {"cleave", "slash"}},
    {"play_fx_magic", {"effect_legend", "pack_glint_up"}},
    {"play_fx_gale", {"evolve_charge", "slash"}},
    {"play_fx_raijin", {"special_volt_blade", "thunder"}},
    {"play_fx_descent", {"pack_omen_gold", "draw_legend"}},
    {"play_fx_meteor", {"sp_evolve_meteor", "pack_omen_rainbow"}},
};

// Within a folder the .ogg wins over a .wav of the same name.
constexpr std::string_view EXTENSIONS[] = {".ogg", ".wav"};

// The nesting of the loops is the order of preference: level, name, folder, extension. A
// substitute in a closer level therefore beats the exact key in a farther one. For "pack_cut"
// without a card on the player's side it tries class/0/pack_cut, class/0/pack_open, then
// default/ally/pack_cut, default/pack_cut, default/ally/pack_open and default/pack_open.
kit::Sound find_in(const SfxLibrary::Levels& levels, const std::vector<std::string>& names)
{
    for (const std::vector<std::string>& folders : levels)
        for (const std::string& name : names)
            for (const std::string& folder : folders)
                for (const std::string_view extension : EXTENSIONS)
                    if (const std::string path =
                            SfxLibrary::ROOT + folder + name + std::string(extension);
                        kit::Sound::exists(path))
                        return kit::Sound::load(path);
    return {};
}

} // namespace

SfxLibrary SfxLibrary::read(const Json& types, const CardTags& tags)
{
    SfxLibrary library;
    for (const Json& record : get_list(types, "types")) {
        // The reference holds only until types_ grows again, so the tags are added before the next
        // record is begun.
        SoundType& type = library.types_.emplace_back(SoundType{get_text(record, "id")});
        for (const std::string& tag : read_texts(record, "tags"))
            type.tags.push_back(tags.find(tag));
    }
    return library;
}

// One shared tag is enough, and a type without tags fits no card. When several fit, the order of
// the records in the table decides. The pointer leads into types_ and must not outlive the
// library.
const SfxLibrary::SoundType* SfxLibrary::type_of(const CardDef& card) const
{
    for (const SoundType& type : types_)
        if (std::find_first_of(type.tags.begin(), type.tags.end(), card.tags.begin(),
                               card.tags.end()) != type.tags.end())
            return &type;
    return nullptr;
}

SfxLibrary::Levels SfxLibrary::levels(const CardDef* card, Side side) const
{
    Levels levels;
    if (card) {
        levels.push_back({"card/" + card->id + "/"});
        if (const SoundType* type = type_of(*card))
            levels.push_back({"type/" + type->id + "/"});
    }
    // Without a card the folder of class 0 is asked.
    levels.push_back({"class/" + std::to_string(card ? card->class_id : 0) + "/"});
    // Both folders form one level, so a name is looked for on its side and then in the common
    // folder before the next name gets its turn.
    levels.push_back({side == Side::PLAYER ? "default/ally/" : "default/enemy/", "default/"});
    return levels;
}

std::vector<std::string> SfxLibrary::names(const std::string& key)
{
    std::vector<std::string> names = {key};
    // Substitutes are not followed any further, so an entry has to list the whole chain:
    // "meteor_impact" names "sp_evolve_impact" itself, although "crack_big" has it too. Only keys
    // without an entry fall back on their prefix: "draw_legend" gives "draw_legend" and "draw".
    if (const auto known = STAND_INS.find(key); known != STAND_INS.end())
        names.insert(names.end(), known->second.begin(), known->second.end());
    else
        for (const char* family : {"draw", "effect"})
            if (key.starts_with(std::string(family) + "_") && key != "effect_pop")
                names.push_back(family);
    return names;
}

kit::Sound SfxLibrary::find(const std::string& key, const CardDef* card, Side side) const
{
    return find_in(levels(card, side), names(key));
}

kit::Sound SfxLibrary::find_for_character(const std::string& key, const std::string& character_id,
                                          int class_id) const
{
    // No side is asked for here: a character always sounds from the ally folder before the common
    // one.
    return find_in({{"character/" + character_id + "/"},
                    {"class/" + std::to_string(class_id) + "/"},
                    {"default/ally/", "default/"}},
                   names(key));
}

} // namespace ui
