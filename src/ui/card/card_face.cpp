/*
 * Paints a card in two layers. The control's own `draw` does the body, picture, frame and seal;
 * its child `Writing` does the plate, numbers, name and marks, above the overlays that
 * `update_overlays` puts between the two. `show_card` and `show_empty` settle the state and end in
 * `changed`, which brings the overlays up to date and redraws both layers. Positions are not
 * stored: `layout` works them out from the size, `text_scale_` and `wide()` whenever they are
 * needed. `data_` is set in `show_card`, so code that reads it needs a card first.
 */
#include "ui/card/card_face.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/drawing/painter.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_overlays.h"
#include "ui/card/foil_ink.h"
#include "ui/card/name_lines.h"
#include "ui/card/stat_badge.h"
#include "ui/look/palette.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace ui {

using namespace kit;
using battle::CardDef;
using battle::CardType;
using battle::Rarity;

namespace {

constexpr const char* ART_FOLDER = "assets/cards/";
/// "monster_gold.png" and the like, which take the place of lines and band.
constexpr const char* FRAME_FOLDER = "assets/cards/frames/";
constexpr const char* NO_ART = "assets/cards/no_art.png";
constexpr const char* SEAL = "assets/ui/one_shot_seal.png";

constexpr float ICONS_FROM_SCALE = 1.4f; // marks are small squares below
constexpr float ICON_SIZE = 30, SMALL_MARK_SIZE = 18;
/// How much wider than its picture a face is before the picture is enlarged.
constexpr float CLOSE_LOOK_FROM = 1.2f;

// Lengths at a text scale of 1.
constexpr float FRAME = 4, RADIUS = 7, EDGE = 1.2f;
constexpr float THICKNESS = 6; // of a piece on the board
constexpr float COIN = 15, COIN_OVER = 5.6f, COST_SIZE = 20;
// The second number is a share of the first: names shrink to .75 * 13 = 9.75 before an upright
// face gives them two lines.
constexpr float NAME_SIZE = 13, SMALLEST_NAME = .75f;
constexpr float PLATE = 20, TWO_LINE_PLATE = 29;

constexpr Fill PLATE_FILL{rgb(0x3b3580), rgb(0x221c58)},
    UPGRADED_PLATE{rgb(0x2f6ac8), rgb(0x123478)};
constexpr Color NAME_SHADE = rgb(0x17102e, .62f);
constexpr Fill COIN_FILL{rgb(0xffe48a), rgb(0xd98716)};
constexpr Color VEIL{.4f, .38f, .5f}; // a tint
constexpr Color FUSED_SHADE{.04f, 0, .07f, .4f}, MARKED_GLOW{.45f, 1, .88f, .85f};
constexpr Color BAND_TEXT{.06f, .07f, .1f};
constexpr Fill ATTACK_FILL{rgb(0xf0604e), rgb(0xa82032)}, LIFE_FILL{rgb(0x37b866), rgb(0x14703f)};
constexpr Fill WEAKENED_FILL{rgb(0x8a7a86), rgb(0x4c3f4e)};
constexpr Color BANDS[] = {{.97f, .58f, .33f}, {.4f, .65f, 1}, {.5f, .85f, .55f}}; // by card type

struct FrameLook {
    Color light, dark; // from the upper edge to the foot
    bool inner_line;
};
// Indexed by `Rarity`, so the order must follow that enum, and a new rarity needs an entry here.
constexpr FrameLook FRAMES[] = {
    {rgb(0xf6b578), rgb(0x743410), false}, {rgb(0xf6f9ff), rgb(0x5b6a8c), false},
    {rgb(0xfff09a), rgb(0xa45c04), true},  {rgb(0xe7c4ff), rgb(0x5c1fa0), true},
    {rgb(0xffb4a4), rgb(0x8c0a22), true},
};

// Lines and corners grow less than the text. A text scale of .5 counts as 1 and one of 3 as 1.7,
// so the frame is between 4 and 6.8 wide before rounding.
float line_scale(float text_scale)
{
    return std::clamp(text_scale, 1.f, 1.7f);
}

const CardLook& chosen_look(const std::string& card_id)
{
    // Static because the function returns a reference, which must outlive the call when the player
    // has chosen nothing.
    static const CardLook plain;
    const auto found = app().looks.find(card_id);
    return found == app().looks.end() ? plain : found->second;
}

float luminance(const Color& color)
{
    return .2126f * color.r + .7152f * color.g + .0722f * color.b;
}

} // namespace

// The info points to the card and does not copy it, so the definition must outlive every face that
// shows it. Marks are counted in here: a cost of 2 with a reduction of 3 becomes 0, not -1. Attack
// is set for monsters alone and life for all but spells; the rest keep the defaults of `CardInfo`.
CardInfo card_info(const CardDef& card, const battle::MarkList& marks)
{
    const battle::AbilityDefs& defs = app().data->marks;
    CardInfo info{.card = &card,
                  .cost = std::max(0, card.cost - defs.total(marks, battle::MarkStat::COST)),
                  .marks = marks};
    if (card.type == CardType::MONSTER)
        info.atk = defs.atk_with(card.atk, marks);
    if (card.type != CardType::SPELL)
        info.hp = defs.hp_with(card.hp, marks);
    return info;
}

CardInfo card_info(const CardDef& card, const std::vector<std::string>& saved_marks)
{
    return card_info(card, app().data->marks.parse_list(saved_marks));
}

/// All that stands above the picture and its frame, and above the light that may run over them.
class CardFace::Writing : public Control {
public:
    explicit Writing(const CardFace& face) : face_(face) { fill(); }

protected:
    void draw(Painter& painter) override { face_.draw_writing(painter); }

private:
    const CardFace& face_;
};

/// Where things stand on a face of the present size.
struct CardFace::Layout {
    float line = 0; // the frame's width
    Rect picture{};
    Vec2 coin{}; // its middle
    float coin_radius = 0;
    Rect plate{}; // below the name
    Rect name{};
    float band = 0; // height of the strip that tells the type
};

// `writing_` is the first child, and it gets a reference to a face still under construction. Its
// constructor merely stores that; reading the face there would be too early.
CardFace::CardFace(float text_scale) : text_scale_(text_scale), writing_(add<Writing>(*this)) {}

CardFace::CardFace(CardInfo info, float text_scale) : CardFace(text_scale)
{
    show_card(std::move(info));
}

CardFace& CardFace::show_card(CardInfo info)
{
    // A look given with the info wins over the one the player chose for this card; without a card
    // it is the plain one.
    const CardLook look = info.look   ? *info.look
                          : info.card ? chosen_look(info.card->id)
                                      : CardLook{};
    // The level comes from the info, else from the app, and is at least 1, so that later code can
    // test for "above 1".
    int level = info.unlock_level;
    if (level <= 0 && info.card)
        level = app().unlock_level(info.card->id);
    level = std::max(level, 1);
    // Nothing is redrawn when nothing changed. The caption counts too: after `show_empty`, an info
    // without a card could equal the stored one while the old caption still stands there.
    if (info == info_ && look == look_ && level == unlock_level_ && caption_.empty())
        return *this;

    // Must be set before `changed`, since `update_overlays` already reads it.
    data_ = app().data;
    info_ = std::move(info);
    look_ = look;
    unlock_level_ = level;
    caption_.clear();
    changed();
    return *this;
}

CardFace& CardFace::show_empty(std::string caption)
{
    if (!info_.card && caption == caption_)
        return *this;
    info_ = {};
    // Look and level are reset along with the card, so that `update_overlays` takes shine, rainbow
    // and glow away.
    look_ = {};
    unlock_level_ = 1;
    caption_ = std::move(caption);
    changed();
    return *this;
}

CardFace& CardFace::text_scale(float factor)
{
    if (factor != text_scale_) {
        text_scale_ = factor;
        changed();
    }
    return *this;
}

CardFace& CardFace::name_tint(const Color& tint)
{
    name_tint_ = tint;
    // The tint touches nothing but the name, so the layer with the picture need not be redrawn.
    writing_.redraw();
    return *this;
}

CardFace& CardFace::veiled(bool on)
{
    if (on != veiled_) {
        veiled_ = on;
        // Both layers apply the veil for themselves, so both have to be redrawn.
        redraw();
        writing_.redraw();
    }
    return *this;
}

void CardFace::changed()
{
    update_overlays();
    redraw();
    writing_.redraw();
}

// ---- Light and flames over the picture

bool CardFace::has_rainbow_lines() const
{
    // The running lines follow the frame that is drawn from lines. They are left out in a
    // close-up, which has no frame, and where a picture of the frame exists.
    return info_.card && !info_.close_up && look_.frame && look_.frame->rainbow &&
           (look_.frame->image.empty() || !Texture::exists(look_.frame->image));
}

void CardFace::update_overlays()
{
    // Few cards have any, so they only exist while they show.
    const auto keep = [this]<class Overlay>(Overlay*& overlay, bool wanted) {
        // A null pointer stands for an overlay that does not exist, so the pointer must be cleared
        // when the control is freed. A new overlay goes to the back of the children; otherwise it
        // would cover the writing, which was added earlier.
        if (wanted && !overlay) {
            overlay = &add<Overlay>();
            overlay->to_back();
        } else if (!wanted && overlay) {
            overlay->free();
            overlay = nullptr;
        }
    };
    keep(shine_, look_.premium);
    keep(rainbow_, has_rainbow_lines());
    keep(glow_, unlock_level_ > 1);
    // The card is tested first, because an empty face may have no `data_` yet.
    keep(flames_, info_.card && data_->marks.is_fused(info_.marks));
    // Flames leave the back for the place directly below the writing, so they burn over the other
    // overlays.
    if (flames_)
        flames_->to_before(writing_);
    if (rainbow_) {
        const float scale = line_scale(text_scale_);
        // Uses the same constants and scale as the drawn frame, so that the light runs along it.
        // An inner width of 0 stands for a frame without a second line.
        rainbow_->set_lines({.width = FRAME * scale,
                             .radius = RADIUS * scale,
                             .inner_inset = (FRAME + 1.5f) * scale,
                             .inner_width = look_.frame->double_line ? scale : 0,
                             .inner_radius = 3 * scale});
    }
    if (glow_) // inside the frame, whose colour it would change
        glow_->fill(info_.close_up ? 0 : FRAME * line_scale(text_scale_));
}

void CardFace::on_resized()
{
    changed();
}

Rarity CardFace::shown_rarity() const
{
    // Marks can change the rarity, so frame and colours must ask here and not read the card's own.
    return info_.card ? data_->marks.rarity_with(info_.card->rarity, info_.marks) : Rarity::BRONZE;
}

// ---- The picture

std::string CardFace::art_path(const std::string& card_id, int variant)
{
    // The first picture has no number: variants 0 and 1 give "id.png", variant 2 gives "id_2.png".
    return ART_FOLDER + card_id + (variant > 1 ? "_" + std::to_string(variant) : "") + ".png";
}

Texture CardFace::art_texture(const std::string& card_id, int variant)
{
    if (card_id.empty())
        return {};
    if (variant <= 0)
        variant = chosen_look(card_id).art;
    for (const std::string& path :
         {art_path(card_id, variant), art_path(card_id), std::string(NO_ART)})
        if (Texture picture = Texture::load(path))
            return picture;
    return {};
}

// Says which part of the picture to show. `cut` is the largest part with the shape of the face:
// for a picture of 300 x 400 and a face of 200 x 100 it is 300 x 150. With `art_focus_y` at .2 it
// starts at y = (400 - 150) * .2 = 50; a focus of 0 shows the top and 1 the foot. Sideways it is
// centred.
Rect CardFace::art_source_rect(Vec2 picture, Vec2 face, const CardDef& card, bool close_up)
{
    const Vec2 cut = covering(picture, face).size();
    if (close_up) {
        // A zoom below 1 counts as 1, so the part is not larger than the picture and the limits
        // below stay in order. With a picture of 300 x 400, a part of 150 x 200 and the focus at
        // (.9, .5), x would be 270 - 75 = 195 and is held at 150; y is 100.
        const Vec2 near = cut / std::max(1.f, float(card.sp_art_zoom));
        const Vec2 focus = Vec2{float(card.sp_art_focus_x), float(card.sp_art_focus_y)} * picture;
        return {std::clamp(focus.x - near.x / 2, 0.f, picture.x - near.x),
                std::clamp(focus.y - near.y / 2, 0.f, picture.y - near.y), near.x, near.y};
    }
    // Compares the two shapes by multiplying crosswise, without a division. In the example above,
    // 200 * 400 = 80000 exceeds 1.2 * 300 * 100 = 36000, so an `art_zoom` of 1.5 narrows the part
    // from 300 x 150 to 200 x 100.
    const bool enlarged =
        card.art_zoom > 1 && face.x * picture.y >= CLOSE_LOOK_FROM * picture.x * face.y;
    const Vec2 shown = enlarged ? cut / float(card.art_zoom) : cut;
    return {(picture.x - shown.x) / 2, (picture.y - shown.y) * float(card.art_focus_y), shown.x,
            shown.y};
}

void CardFace::draw_picture(Painter& painter, const Layout& layout) const
{
    // Inside the frame the corners are rounded less than the card's own; a close-up has no frame
    // and takes the full radius.
    const float radius = (RADIUS - (info_.close_up ? 0 : 3)) * line_scale(text_scale_);
    const Rect& place = layout.picture;
    if (const Texture picture = art_texture(info_.card->id, look_.art))
        painter.picture(picture,
                        art_source_rect(picture.size(), place.size(), *info_.card, info_.close_up),
                        place, WHITE, radius);
    else
        painter.rect(place, CLOTH, radius);
    if (data_->marks.is_fused(info_.marks))
        painter.rect(place, FUSED_SHADE, radius);
}

/// Places for small squares, one below the other and then in the next column.
class CardFace::Columns {
public:
    Columns(Vec2 start, float side, float gap, float bottom, bool leftward)
        : next_{start.x, start.y, side, side}, top_(start.y), gap_(gap), bottom_(bottom),
          leftward_(leftward)
    {
    }

    Rect next()
    {
        // Wraps before a place is handed out, not after. With top 20, side 18, gap 2 and bottom
        // 62, squares stand at 20 and 40; the next would end at 78, so it starts a new column at
        // 20. The second condition lets the first square of a column stand even where it is too
        // high, so no column stays empty.
        if (next_.bottom() > bottom_ && next_.y > top_) {
            next_.y = top_;
            next_.x += (next_.w + gap_) * (leftward_ ? -1 : 1);
        }
        const Rect place = next_;
        next_.y += next_.h + gap_;
        return place;
    }

private:
    Rect next_;
    float top_, gap_, bottom_;
    bool leftward_;
};

// ---- The body

CardFace::Layout CardFace::layout() const
{
    const float scale = text_scale_, lines = line_scale(scale);
    const bool costs = info_.cost >= 0;
    Layout layout;
    layout.line = std::round(FRAME * lines);
    layout.picture = area().shrunk(info_.close_up ? 0 : layout.line);
    // An upright face has room for the type's name in this strip; a wide one shows a thin line of
    // colour.
    layout.band = (wide() ? 3 : 15) * lines;
    layout.coin_radius = COIN * scale;
    // At scale 1 the middle is at 15 - 5.6 = 9.4, so the coin reaches 5.6 beyond the left and
    // upper edges. The control around the face must leave room for that.
    layout.coin = Vec2{1, 1} * ((COIN - COIN_OVER) * scale);

    // The name starts 3 to the right of the coin, at 30 - 5.6 + 3 = 27.4 for scale 1. Without a
    // cost there is no coin, and it starts at 4 + 4 = 8.
    const float left = costs ? (2 * COIN - COIN_OVER + 3) * scale : layout.line + 4 * scale;
    layout.plate = {layout.line, layout.line, size().x - 2 * layout.line, PLATE * scale};
    layout.name = {left, layout.line, size().x - left - layout.line - 2 * scale, PLATE * scale};
    // Must follow the lines above: `marks_width` reads the frame's width and the name's right end
    // from this unfinished layout.
    if (wide())
        layout.name.w -= marks_width(layout);
    else if (text_width(written_name(), name_style()) * SMALLEST_NAME > layout.name.w)
        layout.plate.h = layout.name.h = TWO_LINE_PLATE * scale;
    return layout;
}

Rect CardFace::name_rect() const
{
    return layout().name;
}

Rect CardFace::plate_rect() const
{
    return info_.card ? layout().plate : Rect{};
}

Texture CardFace::frame_image() const
{
    // A chosen frame decides alone: if it names no image, the frame is drawn from lines, and the
    // pictures by type and rarity are not tried.
    if (look_.frame)
        return look_.frame->image.empty() ? Texture() : Texture::load(look_.frame->image);
    return Texture::load(std::string(FRAME_FOLDER) +
                         std::string(battle::name_of(info_.card->type)) + "_" +
                         std::string(battle::name_of(shown_rarity())) + ".png");
}

CardFace::Colors CardFace::frame_colors() const
{
    const FrameLook& usual = FRAMES[size_t(shown_rarity())];
    if (!look_.frame)
        return {usual.light, usual.dark, usual.inner_line};
    // A chosen frame without a colour keeps those of the rarity, but its own `double_line` decides
    // about the inner line.
    if (!look_.frame->color)
        return {usual.light, usual.dark, look_.frame->double_line};
    const Color& color = *look_.frame->color;
    return {mix(color, WHITE, .4f), color.darkened(.45f), look_.frame->double_line};
}

/// What makes a card a thing that lies there: its shadow, its edge and its frame. A piece on the
/// board is thick.
void CardFace::draw_body(Painter& painter, const Layout& layout) const
{
    const float scale = line_scale(text_scale_), radius = (RADIUS + EDGE) * scale;
    const Colors colors = frame_colors();
    // The edge lies outside the control's area, so the picture loses no room to it.
    const Rect body = area().grown(EDGE * scale);
    Box box;
    if (wide()) {
        // The foot is painted first and lower down; the body then covers all but its lower rim,
        // which looks like thickness. The shadow belongs to the foot, so it falls from the lowest
        // part.
        Box foot;
        foot.fill = {colors.dark, colors.dark.darkened(.45f)};
        foot.radius = radius;
        foot.shadow = {SHADOW.with_alpha(.75f), {0, 8 * scale}, 14 * scale};
        painter.box(foot, body.moved({0, THICKNESS * scale}));
    } else {
        box.shadow = {SHADOW, {0, 4}, 6};
    }
    box.fill = {colors.light, colors.dark};
    box.border = EDGE * scale;
    box.border_color = INK;
    box.radius = radius;
    painter.box(box, body);
    if (colors.inner_line && !info_.close_up)
        painter.frame(area().shrunk(layout.line * .4f), std::max(1.f, .8f * scale),
                      mix(colors.light, WHITE, .6f), (RADIUS - 1) * scale);
}

void CardFace::draw_frame(Painter& painter, const Layout& layout) const
{
    // A picture of the frame replaces all that follows, the coloured strip and the bright rim for
    // marks included.
    if (const Texture image = frame_image()) {
        painter.picture(image, area());
        return;
    }
    const float scale = line_scale(text_scale_);
    // The table starts at MONSTER, so its order must follow the enum from there on.
    const Color band = BANDS[size_t(info_.card->type) - size_t(CardType::MONSTER)];
    const Rect& picture = layout.picture;
    painter.rect({picture.x, picture.bottom() - layout.band, picture.w, layout.band},
                 {band.lightened(.12f), band.darkened(.06f)});
    // At small scales, marks also show in a brighter rim 1.5 times as wide; from 1.4 on the large
    // icons stand alone.
    const bool marked =
        text_scale_ < ICONS_FROM_SCALE && !data_->marks.visible(info_.marks).empty();
    painter.frame(picture, (marked ? 1.5f : 1) * EDGE * scale, marked ? MARKED_GLOW : INK,
                  (RADIUS - 3) * scale);
}

void CardFace::draw_seal(Painter& painter) const
{
    const float unit = std::max(.6f, text_scale_);
    const Texture seal = Texture::load(SEAL);
    const float shape = seal ? seal.size().y / seal.size().x : .42f;
    // Limited both ways: at most 62% of the face's width and 38% of its height. With a shape of
    // .42, a face of 100 x 140 gets min(62, 126.7) = 62, and one of 200 x 100 gets min(124, 90.5)
    // = 90.5.
    const float width = std::min(size().x * .62f, size().y * .38f / shape), height = width * shape;
    const float band = wide() ? 4 : 15;
    painter.save();
    // Moves the origin to the middle of the seal before turning, so that it turns about itself;
    // plate and text are then placed around zero.
    painter.move({size().x - width / 2 - 2 * unit, size().y - band * unit - height / 2 - 6 * unit});
    painter.rotate(-.22f);
    const Rect plate = Rect::around({}, {width, height});
    if (seal) {
        painter.picture(seal, plate);
    } else {
        painter.rect(plate, Color{.85f, .12f, .12f, .95f}, 3 * unit);
        painter.frame(plate, 1.5f * unit, {1, .95f, .8f}, 3 * unit);
        const TextStyle style{.size = height * .5f, .weight = 800};
        const std::string text = tr("一回だけ！");
        TextStyle fitted = style;
        fitted.size = fitting_size(text, style, width - 6 * unit, 6);
        painter.text(text, {0, .36f * fitted.size}, fitted, CENTER);
    }
    painter.restore();
}

void CardFace::draw(Painter& painter)
{
    // Without a card this layer stays empty, and the writing shows the caption.
    if (!info_.card || area().empty())
        return;
    const Layout layout = this->layout();
    if (veiled_)
        painter.tint(VEIL);
    // Painted from the bottom up: the frame lies over the picture's edge and the seal over both.
    draw_body(painter, layout);
    draw_picture(painter, layout);
    if (!info_.close_up)
        draw_frame(painter, layout);
    if (data_->marks.is_one_shot(info_.marks))
        draw_seal(painter);
}

// ---- The writing

void CardFace::draw_writing(Painter& painter) const
{
    if (!info_.card) {
        const float size = 12 * text_scale_;
        painter.text(caption_, {7, this->size().y - 8}, {.size = size, .color = SECOND_TEXT});
        return;
    }
    // All shapes come before all letters: then few batches hold many cards.
    const Layout layout = this->layout();
    const std::vector<StatBadge> badges = this->badges(layout);
    if (veiled_)
        painter.tint(VEIL);
    draw_plate(painter, layout);
    for (const StatBadge& badge : badges)
        badge.draw(painter, text_scale_);
    // The name belongs on the coloured strip, so it is left out wherever `draw_frame` paints none,
    // and on a wide face, whose strip is too thin.
    if (!wide() && !info_.close_up && !frame_image())
        draw_type_name(painter, layout);
    draw_name(painter, layout);
    for (const StatBadge& badge : badges)
        badge.write(painter);
    draw_marks(painter, layout);
}

void CardFace::draw_plate(Painter& painter, const Layout& layout) const
{
    const bool upgraded = unlock_level_ > 1;
    // A wide face has no plate, but a shade that fades out downwards and leaves the picture
    // visible behind the name.
    if (wide()) {
        const Color shade = upgraded ? UPGRADED_PLATE.bottom.with_alpha(.8f) : NAME_SHADE;
        const float line = info_.close_up ? 0 : layout.line;
        painter.rect({line, line, size().x - 2 * line, 26 * text_scale_}, {shade, shade.faded(0)});
    } else {
        const float line = std::max(1.f, .8f * text_scale_);
        painter.rect(layout.plate, upgraded ? UPGRADED_PLATE : PLATE_FILL, 3 * text_scale_);
        painter.rect({layout.plate.x, layout.plate.bottom() - line, layout.plate.w, line},
                     frame_colors().light.with_alpha(.8f));
    }
    if (info_.cost >= 0) {
        // Three discs on top of each other make the coin: at scale 1 their radii are 15, 13.8 and
        // 12.4, which leaves a dark edge and a bright rim.
        const auto round = [&](float radius, const Fill& fill) {
            painter.rect(Rect::around(layout.coin, Vec2{2, 2} * radius), fill, radius);
        };
        round(layout.coin_radius, INK);
        round(layout.coin_radius - 1.2f * text_scale_, StatBadge::RIM);
        round(layout.coin_radius - 2.6f * text_scale_, COIN_FILL);
    }
}

void CardFace::draw_type_name(Painter& painter, const Layout& layout) const
{
    const float scale = line_scale(text_scale_);
    const std::string name = type_name(info_.card->type);
    const Rect& picture = layout.picture;
    TextStyle style{.size = 11 * scale, .weight = 800, .color = BAND_TEXT};
    style.size = fitting_size(name, style, picture.w - 6 * scale, 8);
    painter.text(name,
                 {picture.x + 5 * scale, picture.bottom() - layout.band / 2 + .36f * style.size},
                 style);
}

/// "Yururi, Master of the Great Woods" is also known as Yururi.
std::string CardFace::written_name(bool in_short) const
{
    std::string text;
    for (int i = 0; i < info_.evolved; ++i)
        text += "★";
    // A name in the info replaces the card's own. In short, it ends before the first ", ", and a
    // name without one stays whole. Evolved twice and at level 3, "Yururi, Master of the Great
    // Woods" becomes "★★Yururi LV3".
    const std::string& name = info_.name.empty() ? info_.card->card_name : info_.name;
    text += in_short ? name.substr(0, name.find(", ")) : name;
    if (unlock_level_ > 1)
        text += base::format(" LV%d", unlock_level_);
    return text;
}

TextStyle CardFace::name_style() const
{
    // The outline contrasts with the ink: dark around light letters, light around dark ones. Foil
    // letters are painted white here and count as light; `draw_name` gives them their colour
    // through a material.
    const bool light_ink = look_.foil_ink || luminance(look_.ink) >= .45f;
    return {.size = NAME_SIZE * text_scale_,
            .weight = 800,
            .color = look_.foil_ink ? WHITE : look_.ink,
            .outline = 3 * text_scale_,
            .outline_color = light_ink ? INK : WHITE.with_alpha(.9f)};
}

void CardFace::draw_name(Painter& painter, const Layout& layout) const
{
    if (info_.cost >= 0) {
        const TextStyle style{.size = COST_SIZE * text_scale_,
                              .weight = 900,
                              .outline = 3.4f * text_scale_,
                              .outline_color = INK};
        painter.text(std::to_string(info_.cost), layout.coin + Vec2{0, .365f * style.size}, style,
                     CENTER);
    }

    TextStyle style = name_style();
    const Rect& name = layout.name;
    // The short form is for wide faces alone, and there only if the full name does not fit at nine
    // tenths of its size.
    const bool in_short = wide() && .9f * text_width(written_name(), style) > name.w;
    const std::string text = written_name(in_short);
    const float smallest = (wide() ? .6f : SMALLEST_NAME) * style.size;
    style.size = fitting_size(text, style, name.w, smallest);
    // Keeps tint and foil to the name; without the restore at the end, the badge numbers and marks
    // that follow would get them too.
    painter.save();
    painter.tint(name_tint_);
    if (look_.foil_ink)
        painter.material(FoilInk::material(look_.ink, FoilInk::FOIL, NAME_SIZE * text_scale_));
    // A plate higher than one line is the sign that `layout` chose two. They are set from the full
    // size again, not from the one just fitted to a single line.
    if (layout.plate.h > PLATE * text_scale_) {
        const TextLayout lines = set_in_two_lines(text, name_style(), name.w);
        painter.text(lines, {name.x, name.center().y - lines.size().y / 2});
    } else if (text_width(text, style) <= name.w) {
        painter.text(text, {name.x, name.center().y + .36f * style.size}, style);
    } else {
        // Reached when the name is too wide even at its smallest size. That concerns wide faces,
        // as `layout` gives an upright one two lines before this point.
        const TextLayout line(text, style, {.width = name.w, .max_lines = 1, .ellipsis = true});
        painter.text(line, {name.x, name.center().y - line.size().y / 2});
    }
    painter.restore();
}

// Paints the badges without the rest of the writing, in the same places and again with all shapes
// before all digits.
void CardFace::draw_numbers(Painter& painter) const
{
    if (!info_.card)
        return;
    const std::vector<StatBadge> badges = this->badges(layout());
    for (const StatBadge& badge : badges)
        badge.draw(painter, text_scale_);
    for (const StatBadge& badge : badges)
        badge.write(painter);
}

const Node& CardFace::writing() const
{
    return writing_;
}

std::vector<StatBadge> CardFace::badges(const Layout& layout) const
{
    const float scale = text_scale_;
    std::vector<StatBadge> badges;
    if (wide()) {
        const float digits = 25 * scale, widest = size().x * .5f;
        const auto add = [&](const char* word, int value, const Fill& fill, bool right) {
            // A negative number means that the card has no such value, and it gets no badge.
            if (value < 0)
                return;
            StatBadge& badge = badges.emplace_back(word, value, fill, digits, widest);
            // Attack stands at the lower left and life at the lower right. Both reach 4 beyond the
            // side and 9 below the face at scale 1.
            badge.place.x = right ? size().x + 4 * scale - badge.place.w : -4 * scale;
            badge.place.y = size().y + 9 * scale - badge.place.h;
        };
        add("ATK", info_.atk, ATTACK_FILL, false);
        add("HP", info_.hp, LIFE_FILL, true);
        return badges;
    }
    // Down the left edge, which the neighbours in a fan leave free.
    float y = layout.plate.bottom() + 4 * scale;
    // Starts below the plate or the coin, whichever reaches lower. At scale 1 the plate gives 4 +
    // 20 + 4 = 28 and the coin 9.4 + 15 + 2 = 26.4, so it is 28; a plate of two lines makes it 37.
    if (info_.cost >= 0)
        y = std::max(y, layout.coin.y + layout.coin_radius + 2 * scale);
    const auto add = [&](const char* word, int value, const Fill& fill) {
        if (value < 0)
            return;
        StatBadge& badge = badges.emplace_back(word, value, fill, 18.4f * scale, size().x * .8f);
        badge.place.x = -3 * scale;
        badge.place.y = y;
        y += badge.place.h + 2.4f * scale;
    };
    add("ATK", info_.atk, ATTACK_FILL);
    add("HP", info_.hp, LIFE_FILL);
    // The sign is part of the word and the number is passed without it, since `add` drops negative
    // numbers: a bonus of -2 shows as "ダメージ-" with 2. Zero shows nothing.
    if (info_.damage_bonus > 0)
        add("ダメージ+", info_.damage_bonus, ATTACK_FILL);
    else if (info_.damage_bonus < 0)
        add("ダメージ-", -info_.damage_bonus, WEAKENED_FILL);
    return badges;
}

// ---- Marks

/// What they take from the name on a piece of the board, where they stand beside it.
float CardFace::marks_width(const Layout& layout) const
{
    const float unit = std::max(.6f, text_scale_), end = layout.name.right();
    // Walks through the same places as `draw_marks`, one for each mark and keyword, so both must
    // count alike or the name would run into the squares. For a face 200 wide at scale 1, the name
    // could reach 194; the first column starts at 176 and takes 20 from it, a second one 40.
    Columns places = beside_name(layout);
    float left = end;
    for (size_t rest = data_->marks.visible(info_.marks).size() + size_t(info_.keywords.size());
         rest > 0; --rest)
        left = std::min(left, places.next().x - 2 * unit);
    return end - left;
}

CardFace::Columns CardFace::beside_name(const Layout& layout) const
{
    const float unit = std::max(.6f, text_scale_), side = SMALL_MARK_SIZE * unit;
    // The column ends above the last badge, which is life wherever the unit has any, so the
    // squares do not cover its number.
    const std::vector<StatBadge> badges = this->badges(layout);
    return Columns({size().x - side - layout.line - 2 * unit, layout.line + 2 * unit}, side,
                   2 * unit, badges.empty() ? size().y : badges.back().place.y, true);
}

void CardFace::draw_marks(Painter& painter, const Layout& layout) const
{
    const battle::MarkList marks = data_->marks.visible(info_.marks);
    if (marks.empty() && info_.keywords.empty())
        return;

    const float unit = std::max(.6f, text_scale_);
    const bool icons = text_scale_ >= ICONS_FROM_SCALE;
    const float side = (icons ? ICON_SIZE : SMALL_MARK_SIZE) * unit, line = layout.line;
    const std::vector<StatBadge> badges = this->badges(layout);
    // Large icons run down the right side below the plate. Small squares stand beside the name on
    // a wide face, and otherwise down the left edge below the badges, or below the coin if there
    // are none.
    const auto columns = [&] {
        if (icons)
            return Columns({size().x - side - line - 4 * unit, layout.plate.bottom() + 6 * unit},
                           side, 4 * unit, layout.picture.bottom() - layout.band, true);
        if (wide())
            return beside_name(layout);
        const float top =
            badges.empty() ? layout.coin.y + layout.coin_radius : badges.back().place.bottom();
        return Columns({line + unit, top + 4 * unit}, side, 2 * unit,
                       layout.picture.bottom() - layout.band, false);
    };
    // Marks and keywords draw from this one sequence, so keywords go on where the marks end.
    Columns places = columns();
    for (const battle::Mark& mark : marks)
        icons ? AbilityIcon::draw_icon(painter, places.next(), mark)
              : AbilityIcon::draw_mark(painter, places.next(), mark.id);
    for (const battle::KeywordMap::Entry& keyword : data_->keywords.sorted(info_.keywords))
        icons ? AbilityIcon::draw_keyword_icon(painter, places.next(), keyword.id, keyword.value)
              : AbilityIcon::draw_keyword_mark(painter, places.next(), keyword.id);
}

} // namespace ui
