#pragma once

#include "battle/data/character.h"
#include "kit/widgets/picture.h"

#include <memory>
#include <string>
#include <vector>

namespace ui {

enum class CharacterAnim {
    IDLE,
    LOW, // idle with few HP
    HIT,
    EVOLVE,
    VICTORY,
    DEFEAT,
    GAMEOVER,
    NONE, // one that ends has ended, and its last picture stays
};

/// A character that breathes, is hit, cheers and falls. Its pictures are numbered files in a folder
/// named after it; the settings say how long each one shows.
class CharacterArt : public kit::Fluent<CharacterArt> {
public:
    using Settings = std::shared_ptr<const battle::Portrait>;
    using Frames = std::vector<kit::Texture>;

    kit::Signal<CharacterAnim> finished;
    kit::Signal<CharacterAnim, int> frame_changed; // while one that ends plays

    CharacterArt();

    void play(std::string character_id, Settings settings = {},
              CharacterAnim start = CharacterAnim::IDLE);
    /// False when the character has no pictures for it.
    bool play_hit();
    /// Few HP show in another idle animation.
    void set_hp(int hp, int max_hp);
    void set_low(bool on);
    /// A thin edge of light on its left side, where a lamp stands.
    CharacterArt& lit(const kit::Color& light);
    /// Light all around its shape. Say so before it plays.
    CharacterArt& shines(const kit::Color& light);
    /// The light it stands in as long as it only breathes; whatever it does is seen in full light.
    CharacterArt& rests_in(const kit::Color& light);
    /// Of what ends: evolving, victory and the like. Breathing goes on as ever.
    void speed_scale(float speed) { speed_ = speed; }

    CharacterAnim anim() const { return anim_; }
    bool low() const { return low_; }
    bool has_anim(CharacterAnim anim);
    /// What it shows now; empty when there are no pictures.
    const kit::Texture& texture() const { return picture_.texture(); }
    double total_seconds() const;

    static bool has_frames(const std::string& character_id, CharacterAnim anim);
    /// For IDLE, the character's only picture will do, and then one that stands for everybody.
    static Frames load_frames(const std::string& character_id,
                              CharacterAnim anim = CharacterAnim::IDLE, bool fallback = true);
    /// Where the character is at home, to be seen behind it.
    static kit::Texture home(const std::string& character_id);
    /// Stands in for missing pictures; clear when the settings name none.
    static kit::Color placeholder_color(const Settings& settings);

protected:
    void on_frame(double seconds) override;
    void draw(kit::Painter& painter) override;

private:
    void begin(CharacterAnim anim);
    void begin_idle();
    void show_frame(int index);
    void advance(double seconds);
    void end_anim();
    void light(double seconds);
    void breathe(double seconds);
    void shake(double seconds);

    kit::Picture& picture_; // moves, while the control stays where its owner put it
    kit::Picture* halo_ = nullptr;
    std::string character_id_;
    Settings settings_;
    CharacterAnim anim_ = CharacterAnim::NONE;
    Frames frames_;
    std::vector<double> durations_;
    std::vector<int> shaken_frames_;
    float shake_width_ = 0;
    double frame_time_ = 0, breath_time_ = 0, shake_time_ = 0;
    kit::Color rest_light_ = kit::WHITE;
    float awake_ = 0; // 1: in full light
    int index_ = 0;
    float speed_ = 1;
    bool low_ = false;
    bool breathes_ = false;
};

} // namespace ui
