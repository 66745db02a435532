#pragma once

#include "ui/sound/sfx_library.h"

#include <array>
#include <map>

namespace ui {

/// Plays the game's sounds by their keys: `app().sfx.play("coin")`. Only a few at once: a new one
/// takes the place of the oldest.
class SfxPlayer {
public:
    explicit SfxPlayer(const battle::BattleData& data);

    /// The voice is for those who cut a long sound short.
    kit::Voice play(const std::string& key, const battle::CardDef* card = nullptr,
                    battle::Side side = battle::Side::PLAYER);
    kit::Voice play_character(const std::string& key, const std::string& character_id,
                              int class_id);

private:
    /// The latest request, and how far it has climbed.
    struct Counted {
        std::string key;
        int64_t usec = 0;
        int step = 1;
    };

    kit::Sound climb(const std::string& key);
    kit::Voice start(const std::string& key, const kit::Sound& sound);

    SfxLibrary library_;
    std::map<std::string, float> gains_; // decibels, by key
    std::array<kit::Voice, 8> voices_;
    size_t next_ = 0;
    Counted counted_;
};

} // namespace ui
