#include "ui/sound/sfx_player.h"

#include "base/json.h"
#include "i18n/data_loader.h"

#include <nlohmann/json.hpp>

namespace ui {

namespace {

constexpr float VOLUME_DB = -4;

}

SfxPlayer::SfxPlayer(const battle::BattleData& data) : library_(data)
{
    if (const std::optional<Json> gains = DataLoader::read_json("data/sfx_volume.json"))
        for (const auto& [key, gain] : gains->items())
            gains_[key] = float(base::as_real(gain));
}

kit::Voice SfxPlayer::play(const std::string& key, const battle::CardDef* card, battle::Side side)
{
    return start(key, library_.find(key, card, side));
}

kit::Voice SfxPlayer::play_character(const std::string& key, const std::string& character_id,
                                     int class_id)
{
    return start(key, library_.find_for_character(key, character_id, class_id));
}

kit::Voice SfxPlayer::start(const std::string& key, const kit::Sound& sound)
{
    if (!sound)
        return {};
    const auto gain = gains_.find(key);
    kit::Voice& voice = voices_[next_];
    next_ = (next_ + 1) % voices_.size();
    voice.stop();
    return voice = kit::play(sound,
                             {.volume_db = VOLUME_DB + (gain == gains_.end() ? 0 : gain->second)});
}

} // namespace ui
