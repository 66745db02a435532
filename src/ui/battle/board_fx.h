#pragma once

#include "kit/machine/sound.h"
#include "ui/battle/battle_room.h"
#include "ui/fx/fx_layer.h"

#include <algorithm>

namespace ui {

class ShakeVisionFx;

constexpr float WORDS_MARGIN = 6; // between words and the edge of the screen

/// Texts, flashes, shakes and rings over the board that all presentations use. All of it runs at
/// the battle's present speed and by itself; nobody waits for it.
class BoardFx {
public:
    explicit BoardFx(BattleRoom& room) : room_(room) {}

    /// For effects over the board, at the present speed.
    FxLayer layer() const
    {
        return {*room_.widgets.anim_layer, room_.pace.speed(), room_.widgets.blow_layer};
    }
    /// For what strikes units, whose numbers stay readable above it.
    FxLayer blow_layer() const { return {*room_.widgets.blow_layer, seen_speed(2.2f)}; }

    /// For words and numbers: they stay long enough to be read, however fast the battle plays.
    kit::Tween tween_words(kit::Control& control) const { return {control, seen_speed(1.8f)}; }

    /// Rises and fades.
    void float_text(const std::string& text, const kit::Color& color, kit::Vec2 point);
    /// Large, over the middle of the board, in place of the one before. `detail` stands below it.
    void banner(const std::string& text, const kit::Color& color = {.75f, .85f, 1},
                const std::string& detail = {});
    /// Why something cannot be done: for a moment, above what it is about.
    void tell_refusal(const std::string& text, const kit::Rect& about);
    /// Lights up in a colour and fades back. Parts above 1 brighten.
    void flash(kit::Control& control, const kit::Color& color);
    /// Ends a flash where it is, for those who hide the control.
    void stop_flash(kit::Control& control);
    /// Grows in from small.
    void pop(kit::Control& control);
    void ripple(kit::Vec2 center, float radius, const kit::Color& color, double delay = 0,
                double seconds = .75, float width = 14);
    /// A white flash and two rings.
    void impact(kit::Vec2 center, const kit::Color& color);

    /// Swings from side to side, ever less.
    void wobble(kit::Control& control, float strength);
    /// The player's character winces.
    void character_hit();
    /// Rays, rings and sparks, as many as the rarity deserves; the board shakes with the best.
    void rarity_burst(battle::Rarity rarity, kit::Vec2 at, float scale = 1,
                      const kit::Control* behind = nullptr);
    void shake(float strength);
    /// The whole picture swings and the glass before it cracks: for the greatest blows on the
    /// enemy, ever more with what they do beyond the first ten.
    void swing(int excess);
    /// Heavy: held steps, and the board jumps closer.
    void shake_big(float strength);
    /// As strongly as an effect of the catalogue does.
    void shake_with(const std::string& fx);

    /// Just below the middle cell of the enemy's front row, between the two sides.
    kit::Vec2 board_center() const;

    /// Silent while events are skipped.
    kit::Voice play_sound(const std::string& key, const battle::CardDef* card = nullptr,
                          battle::Side side = battle::Side::PLAYER);

private:
    void make_room_for(const kit::Label& label);
    /// The battle goes on meanwhile.
    float seen_speed(float fastest) const
    {
        const float speed = room_.pace.speed();
        return room_.pace.hurried() ? speed : std::min(speed, fastest);
    }
    kit::Task<> end_swing_sound(kit::Voice sound, double seconds);

    struct Wobble {
        kit::Weak<kit::Control> control;
        kit::Vec2 home;
        kit::Tween motion;
    };

    BattleRoom& room_;
    std::optional<kit::Tween> shake_;
    kit::Weak<ShakeVisionFx> vision_;
    kit::Weak<kit::Label> banner_, refusal_;
    std::vector<kit::Weak<kit::Label>> words_; // that rise at the moment, the newest last
    kit::Voice swing_sound_;
    std::vector<std::pair<kit::Weak<kit::Control>, kit::Tween>> flashes_;
    std::vector<Wobble> wobbles_;
};

} // namespace ui
