#include "ui/card/card_face.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/painter.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/card_overlays.h"
#include "ui/card/foil_ink.h"
#include "ui/look/palette.h"

#include <cmath>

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
constexpr const char* BACK = "assets/cards/card_back.png";

constexpr float ICONS_FROM_SCALE = 1.4f; // marks are small squares below
constexpr float ICON_SIZE = 30, SMALL_MARK_SIZE = 18;
/// How much wider than its picture a face is before the picture is enlarged.
constexpr float CLOSE_LOOK_FROM = 1.2f;
constexpr float NAME_SIZE = 13, SMALLEST_NAME = .7f;
constexpr float STAT_SIZE = 15, STAT_SIZE_WIDE = 18, STAT_WORD = .68f;

constexpr Color PLATE = rgb(0x17102e, .72f), UPGRADED_PLATE = rgb(0x0a3380, .78f);
constexpr Color VEIL = rgb(0x161034, .58f), FUSED_SHADE{.04f, 0, .07f, .7f},
                MARKED_GLOW{.45f, 1, .88f, .85f};
constexpr Color BAND_TEXT{.06f, .07f, .1f};

struct TypeLook {
    const char* name;
    Color color;
};
constexpr TypeLook TYPES[] = {
    {"モンスター", {.97f, .58f, .33f}},
    {"呪文", {.4f, .65f, 1}},
    {"オブジェクト", {.5f, .85f, .55f}},
};

const TypeLook& type_look(const CardDef& card)
{
    return TYPES[size_t(card.type) - size_t(CardType::MONSTER)];
}

struct FrameLook {
    float width;
    bool double_line;
};
constexpr FrameLook FRAMES[] = {{2, false}, {2, false}, {3, true}, {3, true}, {4, true}};

float line_scale(float text_scale)
{
    return std::clamp(text_scale, 1.f, 1.7f);
}

const CardLook& chosen_look(const std::string& card_id)
{
    static const CardLook plain;
    const auto found = app().looks.find(card_id);
    return found == app().looks.end() ? plain : found->second;
}

float luminance(const Color& color)
{
    return .2126f * color.r + .7152f * color.g + .0722f * color.b;
}

} // namespace

CardInfo card_info(const CardDef& card, const battle::MarkList& marks)
{
    const battle::AbilityDefs& defs = app().data->marks;
    CardInfo info{.card = &card, .cost = card.cost, .marks = marks};
    if (card.type == CardType::MONSTER)
        info.atk = defs.atk_with(card.atk, marks);
    if (card.type != CardType::SPELL)
        info.hp = defs.hp_with(card.hp, marks);
    return info;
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
    Vec2 cost_center{};
    float cost_radius = 0;
    Rect name{};     // room for it; the baseline is its lower edge
    float stats = 0; // baseline of attack and HP
    float plate = 0; // height of the darkened part
    float band = 0;  // height of the strip that tells the type
};

CardFace::CardFace(float text_scale) : text_scale_(text_scale), writing_(add<Writing>(*this)) {}

CardFace::CardFace(CardInfo info, float text_scale) : CardFace(text_scale)
{
    show_card(std::move(info));
}

CardFace& CardFace::show_card(CardInfo info)
{
    const CardLook look = info.look   ? *info.look
                          : info.card ? chosen_look(info.card->id)
                                      : CardLook{};
    int level = info.unlock_level;
    if (level <= 0 && info.card)
        level = app().unlock_level(info.card->id);
    level = std::max(level, 1);
    if (info == info_ && look == look_ && level == unlock_level_ && caption_.empty())
        return *this;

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

CardFace& CardFace::veiled(bool on)
{
    if (on != veiled_) {
        veiled_ = on;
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

// --- Light and flames over the picture -----------------------------------

bool CardFace::has_rainbow_lines() const
{
    return info_.card && !info_.close_up && look_.frame && look_.frame->rainbow &&
           (look_.frame->image.empty() || !Texture::exists(look_.frame->image));
}

void CardFace::update_overlays()
{
    // Few cards have any, so they only exist while they show.
    const auto keep = [this]<class Overlay>(Overlay*& overlay, bool wanted) {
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
    keep(flames_, info_.card && data_->marks.is_fused(info_.marks));
    if (flames_)
        flames_->to_before(writing_);
    if (rainbow_) {
        const float scale = line_scale(text_scale_);
        rainbow_->set_lines({.width = 3 * scale,
                             .radius = 5 * scale,
                             .inner_inset = 4.5f * scale,
                             .inner_width = look_.frame->double_line ? scale : 0,
                             .inner_radius = 3 * scale});
    }
}

void CardFace::on_resized()
{
    changed();
}

Rarity CardFace::shown_rarity() const
{
    return info_.card ? data_->marks.rarity_with(info_.card->rarity, info_.marks) : Rarity::BRONZE;
}

// --- The picture ---------------------------------------------------------

std::string CardFace::art_path(const std::string& card_id, int variant)
{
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

int CardFace::art_variant_count(const std::string& card_id)
{
    int count = 1;
    while (!card_id.empty() && Texture::exists(art_path(card_id, count + 1)))
        ++count;
    return count;
}

Rect CardFace::art_source_rect(Vec2 picture, Vec2 face, const CardDef& card, bool close_up)
{
    const Vec2 cut = covering(picture, face).size();
    if (close_up) {
        const Vec2 near = cut / std::max(1.f, float(card.sp_art_zoom));
        const Vec2 focus = Vec2{float(card.sp_art_focus_x), float(card.sp_art_focus_y)} * picture;
        return {std::clamp(focus.x - near.x / 2, 0.f, picture.x - near.x),
                std::clamp(focus.y - near.y / 2, 0.f, picture.y - near.y), near.x, near.y};
    }
    const bool enlarged =
        card.art_zoom > 1 && face.x * picture.y >= CLOSE_LOOK_FROM * picture.x * face.y;
    const Vec2 shown = enlarged ? cut / float(card.art_zoom) : cut;
    return {(picture.x - shown.x) / 2, (picture.y - shown.y) * float(card.art_focus_y), shown.x,
            shown.y};
}

void CardFace::draw_picture(Painter& painter) const
{
    const float radius = 5 * line_scale(text_scale_);
    if (const Texture picture = art_texture(info_.card->id, look_.art))
        painter.picture(picture,
                        art_source_rect(picture.size(), size(), *info_.card, info_.close_up),
                        area(), WHITE, radius);
    else
        painter.rect(area(), CLOTH, radius);
    if (data_->marks.is_fused(info_.marks))
        painter.rect(area(), FUSED_SHADE, radius);
}

// --- The frame -----------------------------------------------------------

CardFace::Layout CardFace::layout() const
{
    const float scale = text_scale_, lines = line_scale(scale);
    Layout layout;
    layout.line = std::round((look_.frame ? 3 : FRAMES[size_t(shown_rarity())].width) * lines);
    layout.band = (wide() ? 4 : 15) * lines;

    const bool costs = info_.cost >= 0;
    const float edge = layout.line + (wide() ? 2 : 1) * scale;
    layout.cost_radius = 11 * scale;
    layout.cost_center = {edge + layout.cost_radius, edge + layout.cost_radius};
    const float name_left = costs ? edge + 2 * layout.cost_radius + 4 * scale : edge + scale;
    const float name_middle = costs ? layout.cost_center.y : edge + 8 * scale;
    layout.name = {name_left, name_middle - NAME_SIZE * scale, size().x - name_left - edge,
                   NAME_SIZE * scale * 1.37f};

    if (wide()) {
        layout.stats = size().y - 4 * scale;
        layout.plate = layout.name.bottom() + 8 * scale;
    } else {
        layout.stats =
            (costs ? layout.cost_center.y + layout.cost_radius : layout.name.bottom()) + 17 * scale;
        layout.plate = (info_.hp >= 0 || info_.atk >= 0 || info_.damage_bonus > 0
                            ? layout.stats
                            : layout.cost_center.y + layout.cost_radius) +
                       12 * scale;
    }
    return layout;
}

Rect CardFace::name_rect() const
{
    return layout().name;
}

Rect CardFace::plate_rect() const
{
    return {0, 0, size().x, info_.card ? layout().plate : 0};
}

Texture CardFace::frame_image() const
{
    if (look_.frame)
        return look_.frame->image.empty() ? Texture() : Texture::load(look_.frame->image);
    return Texture::load(std::string(FRAME_FOLDER) +
                         std::string(battle::name_of(info_.card->type)) + "_" +
                         std::string(battle::Rarity_names[size_t(shown_rarity())]) + ".png");
}

void CardFace::draw_frame(Painter& painter) const
{
    if (const Texture image = frame_image()) {
        painter.picture(image, area());
        return;
    }
    const float scale = line_scale(text_scale_);
    const Layout layout = this->layout();
    const Color band = type_look(*info_.card).color;
    painter.rect({layout.line - 1, size().y - layout.line - layout.band,
                  size().x - 2 * layout.line + 2, layout.band + 1},
                 {band.lightened(.12f), band.darkened(.06f)});
    if (has_rainbow_lines())
        return;

    const Rarity rarity = shown_rarity();
    const bool double_line =
        look_.frame ? look_.frame->double_line : FRAMES[size_t(rarity)].double_line;
    const Color color =
        look_.frame && look_.frame->color ? *look_.frame->color : rgb(battle::rarity_color(rarity));
    painter.frame(area(), layout.line, color, 5 * scale);
    if (double_line)
        painter.frame(area().shrunk(layout.line + scale), std::max(1.f, std::round(scale)),
                      mix(color, WHITE, .55f), 3 * scale);
}

void CardFace::draw_seal(Painter& painter) const
{
    const float unit = std::max(.6f, text_scale_);
    const Texture seal = Texture::load(SEAL);
    const float shape = seal ? seal.size().y / seal.size().x : .42f;
    const float width = std::min(size().x * .62f, size().y * .38f / shape), height = width * shape;
    const float band = wide() ? 4 : 15;
    painter.save();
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
    if (!info_.card || area().empty())
        return;
    draw_picture(painter);
    if (!info_.close_up)
        draw_frame(painter);
    if (data_->marks.is_one_shot(info_.marks))
        draw_seal(painter);
}

// --- The writing ---------------------------------------------------------

namespace {

struct Stat {
    const char* word;
    Color color;
    int value;
};

TextStyle stat_style(float size, const Color& color, float outline)
{
    return {.size = size, .weight = 900, .color = color, .outline = outline, .outline_color = INK};
}

float stat_width(const Stat& stat, float size)
{
    return text_width(tr(stat.word), stat_style(size * STAT_WORD, stat.color, 0)) + size * .06f +
           text_width(std::to_string(stat.value), stat_style(size, stat.color, 0));
}

/// The word is smaller than the number: "ATK 5".
void paint_stat(Painter& painter, const Stat& stat, Vec2 baseline, float size, float outline)
{
    const TextStyle word = stat_style(size * STAT_WORD, stat.color, outline * .85f);
    const std::string shown = tr(stat.word);
    painter.text(shown, baseline, word);
    painter.text(std::to_string(stat.value),
                 baseline + Vec2{text_width(shown, word) + size * .06f, 0},
                 stat_style(size, stat.color, outline));
}

} // namespace

void CardFace::draw_writing(Painter& painter) const
{
    if (!info_.card) {
        const float size = 12 * text_scale_;
        painter.text(caption_, {4, 2 + size}, {.size = size, .color = SECOND_TEXT});
        return;
    }
    // All shapes come before all letters: then few batches hold many cards.
    const Layout layout = this->layout();
    draw_plate(painter, layout);
    if (!wide() && !info_.close_up && !frame_image())
        draw_type_name(painter, layout);
    draw_name(painter, layout);
    draw_stats(painter, layout);
    draw_marks(painter);
    if (veiled_)
        painter.rect(area(), VEIL, 5 * line_scale(text_scale_));
}

void CardFace::draw_plate(Painter& painter, const Layout& layout) const
{
    const Color plate = unlock_level_ > 1 ? UPGRADED_PLATE : PLATE;
    const float line = info_.close_up ? 0 : layout.line, full = (layout.plate - line) * .3f;
    painter.rect({line, line, size().x - 2 * line, full}, {plate, plate.faded(.86f)});
    painter.rect({line, line + full, size().x - 2 * line, layout.plate - line - full},
                 {plate.faded(.86f), plate.faded(0)});
    if (info_.cost >= 0) {
        painter.disc(layout.cost_center, layout.cost_radius, INK);
        painter.ring(layout.cost_center, layout.cost_radius, 2 * text_scale_, COST);
    }
}

void CardFace::draw_type_name(Painter& painter, const Layout& layout) const
{
    const float scale = line_scale(text_scale_);
    const std::string name = tr(type_look(*info_.card).name);
    TextStyle style{.size = 11 * scale, .weight = 800, .color = BAND_TEXT};
    style.size = fitting_size(name, style, size().x - 2 * layout.line - 6 * scale, 8);
    painter.text(
        name,
        {layout.line + 5 * scale, size().y - layout.line - layout.band / 2 + .36f * style.size},
        style);
}

namespace {

/// Smaller where it helps to show the whole name.
TextLayout set_long_name(const std::string& name, TextStyle style, float width, int lines)
{
    constexpr float SMALLER[] = {1, .9f, .8f};
    const float size = style.size;
    TextLayout set;
    for (const float share : SMALLER) {
        style.size = size * share;
        style.line_gap = -.35f * style.size;
        set = TextLayout(
            name, style,
            {.width = width, .wrap = Wrap::PHRASES, .max_lines = lines, .ellipsis = true});
        if (!set.cut())
            break;
    }
    return set;
}

} // namespace

void CardFace::draw_name(Painter& painter, const Layout& layout) const
{
    const float scale = text_scale_;
    if (info_.cost >= 0) {
        const TextStyle style{.size = 15 * scale, .weight = 900, .color = COST};
        painter.text(std::to_string(info_.cost), layout.cost_center + Vec2{0, .365f * style.size},
                     style, CENTER);
    }

    std::string text;
    for (int i = 0; i < info_.evolved; ++i)
        text += "★";
    text += info_.name.empty() ? info_.card->card_name : info_.name;
    if (unlock_level_ > 1)
        text += base::format(" LV%d", unlock_level_);

    const bool light_ink = look_.foil_ink || luminance(look_.ink) >= .45f;
    TextStyle style{.size = NAME_SIZE * scale,
                    .weight = 800,
                    .color = look_.foil_ink ? WHITE : look_.ink,
                    .outline = 3 * scale,
                    .outline_color = light_ink ? INK : WHITE.with_alpha(.9f)};
    const float middle = layout.name.y + NAME_SIZE * scale;
    style.size =
        fitting_size(text, style, layout.name.w, std::max(7.f, style.size * SMALLEST_NAME));
    painter.save();
    if (look_.foil_ink)
        painter.material(FoilInk::material(look_.ink, FoilInk::FOIL, NAME_SIZE * scale));
    if (text_width(text, style) <= layout.name.w) {
        painter.text(text, {layout.name.x, middle + .36f * style.size}, style);
    } else {
        const TextLayout lines = set_long_name(text, style, layout.name.w, wide() ? 1 : 2);
        painter.text(lines, {layout.name.x, middle - lines.size().y / 2});
    }
    painter.restore();
}

void CardFace::draw_stats(Painter& painter, const Layout& layout) const
{
    const float scale = text_scale_, line = info_.close_up ? 0 : layout.line;
    const Stat attack{"ATK", ATTACK, info_.atk}, life{"HP", LIFE, info_.hp};
    if (wide()) {
        const float size = STAT_SIZE_WIDE * scale, side = line + 2 * scale;
        if (attack.value >= 0)
            paint_stat(painter, attack, {side, layout.stats}, size, 5 * scale);
        if (life.value >= 0)
            paint_stat(painter, life,
                       {this->size().x - side - stat_width(life, size), layout.stats}, size,
                       5 * scale);
        return;
    }
    const Stat bonus{"ダメージ+", ATTACK,
                     info_.damage_bonus > 0 ? info_.damage_bonus : CardInfo::HIDDEN};
    float x = line + 3 * scale;
    for (const Stat& stat : {attack, life, bonus})
        if (stat.value >= 0) {
            paint_stat(painter, stat, {x, layout.stats}, STAT_SIZE * scale, 4 * scale);
            x += stat_width(stat, STAT_SIZE * scale) + 7 * scale;
        }
}

void CardFace::draw_marks(Painter& painter) const
{
    const battle::MarkList marks = data_->marks.visible(info_.marks);
    if (marks.empty() && info_.keywords.empty())
        return;

    const float unit = std::max(.6f, text_scale_);
    const bool icons = text_scale_ >= ICONS_FROM_SCALE;
    const float side = (icons ? ICON_SIZE : SMALL_MARK_SIZE) * unit;
    const float line = layout().line;
    Rect place{size().x - side - line - unit, line + unit, side, side};
    float step = side + 2 * unit;
    if (icons) {
        place = {size().x - side - 6 * unit, layout().plate + 6 * unit, side, side};
        step = side + 4 * unit;
    } else if (!wide()) {
        place = {line + 3 * unit, size().y - line - layout().band - 4 * unit - side, side, side};
        step = -step;
    }
    if (!icons && !marks.empty() && !info_.close_up)
        painter.frame(area().shrunk(line), std::max(1.f, unit), MARKED_GLOW, 3 * unit);

    for (const battle::Mark& mark : marks) {
        icons ? AbilityIcon::draw_icon(painter, place, mark)
              : AbilityIcon::draw_mark(painter, place, mark.id);
        place.y += step;
    }
    for (const battle::KeywordMap::Entry& keyword : data_->keywords.sorted(info_.keywords)) {
        icons ? AbilityIcon::draw_keyword_icon(painter, place, keyword.id, keyword.value)
              : AbilityIcon::draw_keyword_mark(painter, place, keyword.id);
        place.y += step;
    }
}

// --- The back ------------------------------------------------------------

CardBack::CardBack(Texture sleeve) : sleeve_(std::move(sleeve)) {}

CardBack& CardBack::sleeve(Texture sleeve)
{
    sleeve_ = std::move(sleeve);
    redraw();
    return *this;
}

Texture CardBack::usual_picture()
{
    const Texture chosen = app().sleeve.empty() ? Texture{} : Texture::load(app().sleeve);
    return chosen ? chosen : Texture::load(BACK);
}

void CardBack::draw(Painter& painter)
{
    const Texture picture = sleeve_ ? sleeve_ : usual_picture();
    const float radius = size().x * .045f;
    if (picture) {
        painter.picture(picture, covering(picture.size(), size()), area(), WHITE, radius);
        return;
    }
    painter.rect(area(), CLOTH, radius);
    painter.frame(area().shrunk(size().x * .06f), 2, GOLD, radius);
}

} // namespace ui
