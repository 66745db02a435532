/*
 * Takes requests for texts, flashes, shakes and sounds without showing or playing any; the centre
 * comes back as a default point and the sound as a default voice.
 */
#include "ui/battle/effect_stage.h"

namespace ui {

void EffectStage::float_text(const std::string&, const kit::Color&, kit::Vec2) {}

void EffectStage::banner(const std::string&, const kit::Color&) {}

void EffectStage::flash(kit::Control&, const kit::Color&) {}

void EffectStage::pop(kit::Control&) {}

void EffectStage::shake(float) {}

void EffectStage::shake_big(float) {}

kit::Vec2 EffectStage::board_center() const
{
    return {};
}

kit::Voice EffectStage::play_sound(const std::string&, const battle::CardDef*, battle::Side)
{
    return {};
}

} // namespace ui
