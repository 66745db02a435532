#pragma once

#include "battle/data/battle_data.h"
#include "kit/machine/sound.h"

#include <string>
#include <vector>

namespace ui {

/// Finds the file for a sound that is asked for by a key, such as "attack": first the card's own,
/// then that of its kind, of its class, and the usual one. Where the key has no file at a level,
/// names that sound alike will do.
class SfxLibrary {
public:
    static constexpr const char* ROOT = "assets/sfx/";

    /// data/sfx_types.json says which cards sound alike.
    static SfxLibrary read(const Json& types, const battle::CardTags& tags);

    /// Empty when there is none.
    kit::Sound find(const std::string& key, const battle::CardDef* card = nullptr,
                    battle::Side side = battle::Side::PLAYER) const;
    kit::Sound find_for_character(const std::string& key, const std::string& character_id,
                                  int class_id) const;

    /// Folders below the root, the most fitting first. Those of one level are asked for each name
    /// in turn; all names are tried at a level before the next one.
    using Levels = std::vector<std::vector<std::string>>;
    Levels levels(const battle::CardDef* card, battle::Side side) const;
    static std::vector<std::string> names(const std::string& key);

private:
    struct SoundType {
        std::string id;
        std::vector<battle::TagId> tags;
    };

    const SoundType* type_of(const battle::CardDef& card) const;

    std::vector<SoundType> types_; // the first that fits counts
};

} // namespace ui
