#pragma once

#include "battle/data/battle_data.h"
#include "kit/tree/control.h"
#include "ui/card/card_look.h"

namespace ui {

class FusedFlameFx;
class PremiumShine;
class RainbowFrame;
struct StatBadge;
class UnlockGlow;

/// What a card shows of itself. In play, cards cost, hit and bear other amounts than their
/// definition says, so whoever shows one says how much.
struct CardInfo {
    static constexpr int HIDDEN = -1;

    const battle::CardDef* card = nullptr;
    int cost = HIDDEN;
    int atk = HIDDEN;
    int hp = HIDDEN;
    int damage_bonus = 0; // that a weapon deals on top
    std::string name{};   // empty: the card's own
    battle::MarkList marks{};
    battle::KeywordMap keywords{}; // those to show beside the marks
    int evolved = 0;               // a star before the name for each step
    /// Of a super-evolved unit: its picture comes near and takes the frame's place.
    bool close_up = false;
    std::optional<CardLook> look{}; // none: as the player has chosen
    int unlock_level = 0;           // 0: as far as the run has shown

    bool operator==(const CardInfo&) const = default;
};

/// The card as it lies in a deck: with its own cost, and with what its marks add.
CardInfo card_info(const battle::CardDef& card, const battle::MarkList& marks = {});
/// With marks in the form in which decks and shops save them.
CardInfo card_info(const battle::CardDef& card, const std::vector<std::string>& saved_marks);

/// The front of a card, at any size. Upright it is a hand card, with cost, name and numbers above
/// its picture; wider than high it is a unit on the board, with the numbers in the lower corners.
/// Its shadow, its coin and its badges reach a few pixels over its edges.
///
///     slot.add<CardFace>(card_info(card)).fill(4);
///     hand.add<CardFace>(info, 1.25).fill(6);
///
/// It ignores the pointer and is only drawn anew when something about it changes.
class CardFace : public kit::Fluent<CardFace> {
public:
    /// `text_scale` sizes all that is written and drawn over the picture: 1 on the board, 1.25 in
    /// the hand. From 1.4 on marks are shown as large icons.
    explicit CardFace(float text_scale = 1);
    explicit CardFace(CardInfo info, float text_scale = 1);

    CardFace& show_card(CardInfo info);
    /// A place without a card.
    CardFace& show_empty(std::string caption = {});
    /// Null card: shows none.
    const CardInfo& info() const { return info_; }

    CardFace& text_scale(float factor);
    float text_scale() const { return text_scale_; }
    /// A veil over everything: the card cannot be played.
    CardFace& veiled(bool on = true);
    bool veiled() const { return veiled_; }
    /// Colours the name, and lets it fade.
    CardFace& name_tint(const kit::Color& tint);

    /// Raised by what was done to this copy of the card.
    battle::Rarity shown_rarity() const;
    int unlock_level() const { return unlock_level_; }
    /// Where effects point at: the name, and all that is written above the picture.
    kit::Rect name_rect() const;
    kit::Rect plate_rect() const;
    /// ATK and HP alone, where the face has them.
    void draw_numbers(kit::Painter& painter) const;
    /// The child with all that is written. What lies over the picture only comes before it.
    const kit::Node& writing() const;

    /// The card's picture, or the one for cards that have none yet. 0 takes what the player chose.
    static kit::Texture art_texture(const std::string& card_id, int variant = 0);
    static std::string art_path(const std::string& card_id, int variant = 1);
    /// The part of a picture of that size which shows on a face of this one.
    static kit::Rect art_source_rect(kit::Vec2 picture, kit::Vec2 face, const battle::CardDef& card,
                                     bool close_up = false);

protected:
    void draw(kit::Painter& painter) override;
    void on_resized() override;

private:
    class Writing;
    struct Layout;
    class Columns;
    struct Colors {
        kit::Color light, dark;
        bool inner_line;
    };

    bool wide() const { return size().x > size().y; }
    Layout layout() const;
    Colors frame_colors() const;
    void changed();
    void update_overlays();
    bool has_rainbow_lines() const;
    void draw_body(kit::Painter& painter, const Layout& layout) const;
    void draw_picture(kit::Painter& painter, const Layout& layout) const;
    void draw_frame(kit::Painter& painter, const Layout& layout) const;
    void draw_seal(kit::Painter& painter) const;
    kit::Texture frame_image() const;
    void draw_writing(kit::Painter& painter) const;
    void draw_plate(kit::Painter& painter, const Layout& layout) const;
    void draw_type_name(kit::Painter& painter, const Layout& layout) const;
    std::string written_name(bool in_short = false) const;
    kit::TextStyle name_style() const;
    void draw_name(kit::Painter& painter, const Layout& layout) const;
    std::vector<StatBadge> badges(const Layout& layout) const;
    float marks_width(const Layout& layout) const;
    Columns beside_name(const Layout& layout) const;
    void draw_marks(kit::Painter& painter, const Layout& layout) const;

    std::shared_ptr<const battle::BattleData> data_; // the card is part of it
    CardInfo info_;
    CardLook look_;
    std::string caption_;
    float text_scale_;
    int unlock_level_ = 1;
    bool veiled_ = false;
    kit::Color name_tint_ = kit::WHITE;
    PremiumShine* shine_ = nullptr;
    RainbowFrame* rainbow_ = nullptr;
    UnlockGlow* glow_ = nullptr;
    FusedFlameFx* flames_ = nullptr;
    Writing& writing_;
};

} // namespace ui
