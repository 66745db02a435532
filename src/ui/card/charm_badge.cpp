/*
 * Writes charms as coloured markup and dresses up those of the two higher grades. A stamp is a
 * control of its own: on a label it moves with the text in every frame, on a picture it stays
 * where it was placed. The light is a material on the label's letters and runs by itself. LOW gets
 * neither, and an empty grade name leaves out the stamp but not the light.
 */
#include "ui/card/charm_badge.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/drawing/material.h"
#include "kit/drawing/painter.h"
#include "ui/look/color_code.h"
#include "ui/look/palette.h"

#include <cmath>

namespace ui {

using namespace kit;
using charm::Grade;

std::string charm_markup(const charm::Charm& charm, const charm::CharmDefs& defs, int class_id,
                         std::string_view separator)
{
    std::vector<std::string> lines;
    for (const charm::Charm::Line& line : charm.lines(defs, class_id)) {
        // Escaped before the colour tags go round it, so that brackets in the text are not read as
        // markup.
        std::string text = escape_markup(line.text);
        const bool skill =
            line.kind == charm::Kind::CLASS_SKILL || line.kind == charm::Kind::GENERIC_SKILL;
        // Comes before the kinds, so a skill or demerit that does nothing for this class is grey
        // and not in its own colour.
        if (line.idle)
            text = format("[color=%s]%s%s[/color]", color_code(SECOND_TEXT), text,
                          tr("(このキャラでは無効)"));
        else if (skill || line.kind == charm::Kind::MINUS)
            text = format("[color=%s]%s[/color]",
                          color_code(skill ? defs.skill_color : defs.demerit_color), text);
        lines.push_back(std::move(text));
    }
    return base::join(lines, separator);
}

std::string grade_hint(const charm::Charm& charm, const charm::CharmDefs& defs)
{
    const std::string own = charm.grade_text(defs);
    if (own.empty())
        return {};
    const charm::RarityDef& rarity = defs.rarity(charm.rarity);
    return format(tr("【%s】は品質。%s・%s・%sの順に、効果が大きくなる。"), own,
                  rarity.grade_name(Grade::LOW), rarity.grade_name(Grade::MID),
                  rarity.grade_name(Grade::HIGH));
}

namespace {

constexpr TextStyle STAMP{.size = 15, .weight = 800};
constexpr float STAMP_GAP = 4;

Vec2 stamp_size(const std::string& text)
{
    // Leaves 9 free on each side of the text. It is measured in STAMP, the style that draw starts
    // from, so the two have to change together.
    return {text_width(text, STAMP) + 18, 26};
}

/// Where the label's text stands in it, from its left edge.
Rect text_rect(const Label& label)
{
    // The layout may be wider than the label; the stamp must not be sent beyond the label's edge.
    const float width = std::min(label.layout().size().x, label.size().x);
    return {0, 0, width, label.size().y};
}

/// Like a seal pressed on paper. It follows the label's text; without a label it stays in its
/// place.
class QualityStamp : public Fluent<QualityStamp> {
public:
    // The label is kept as a bare pointer and read in every frame, so it must outlive the stamp.
    // Decorate makes the stamp a child of that label.
    QualityStamp(const Label* label, std::string text, Grade grade, float lift = 0)
        : label_(label), text_(std::move(text)), grade_(grade), lift_(lift)
    {
        rotation(radians(-12));
        size(stamp_size(text_));
        depth(1);
        every_frame(true);
    }

protected:
    void on_frame(double seconds) override
    {
        if (label_)
            follow(*label_);
        // Only the highest grade pulses and needs a redraw each frame; the others just follow
        // their label.
        if (grade_ != Grade::HIGH)
            return;
        time_ += seconds;
        redraw();
    }
    void draw(Painter& painter) override
    {
        // Swings between 0 and .7, about once in 1.6 seconds.
        const float glow = .35f + .35f * std::sin(float(time_) * 4);
        const Color& plain = CharmBadge::color(grade_);
        const Color ink = grade_ == Grade::HIGH ? mix(plain, PALE, glow) : plain;
        if (!label_) // lies on a picture
            painter.rect(area(), INK.with_alpha(.8f), 3);
        painter.rect(area(), ink.with_alpha(.16f), 3);
        painter.frame(area(), 2, ink, 3);
        painter.frame(area().grown(-3), 1, ink.with_alpha(.7f), 2);
        TextStyle style = STAMP;
        style.color = ink;
        style.outline = 3;
        style.outline_color = {.1f, .02f, .02f, .6f};
        painter.text(text_, {size().x / 2, 18.5f}, style, CENTER);
    }

private:
    static constexpr Color PALE{1, .98f, .8f};

    /// Behind the name; below its end where there is no room.
    void follow(const Label& label)
    {
        // In a label 200 wide, a stamp of 60 has room up to 140. Text of 90 puts it at 94; text of
        // 150 would need 154, so it goes to 140 and below the label. The max keeps a stamp wider
        // than its label from starting left of it.
        const float after = text_rect(label).w + STAMP_GAP, most = label.size().x - size().x;
        position(after <= most ? Vec2{after, -lift_ * size().y}
                               : Vec2{std::max(0.f, most), label.size().y - 2});
    }

    const Label* label_;
    std::string text_;
    Grade grade_;
    float lift_;
    double time_ = 0;
};

/// A band of light that runs over the letters, and then waits.
constexpr const char* NAME_SHINE = R"(
vec4 shade(Pixel pixel)
{
    float at = 420.0 * (mod(time + begin, pause) - 0.1);
    float band = 1.0 - smoothstep(0.0, 18.0, abs(pixel.place.x + 0.6 * pixel.place.y - at));
    float light = strength * band * (1.0 - pixel.outline);
    return vec4(mix(pixel.color.rgb, vec3(1.0, 1.0, 0.9), light), pixel.color.a);
}
)";

MaterialRef name_shine(bool bright)
{
    // The band moves at 420 a second for both grades; a longer pause only means more time spent
    // beyond the letters. The random begin keeps several names on a screen from lighting up
    // together.
    const float pause = bright ? 2.2f : 3.6f;
    const float begin = float(base::cosmetic_random().real()) * pause;
    // The input names must be spelled as in the shader above.
    return std::make_shared<Material>(
        NAME_SHINE, std::vector<Material::Input>{
                        {"strength", {bright ? 1 : .7f}}, {"pause", {pause}}, {"begin", {begin}}});
}

} // namespace

void CharmBadge::decorate(Label& label, Grade grade, const std::string& name, float lift)
{
    if (grade == Grade::LOW)
        return;
    if (!name.empty())
        label.add<QualityStamp>(&label, name, grade, lift);
    shine(label, grade);
}

void CharmBadge::shine(Label& label, Grade grade)
{
    if (grade != Grade::LOW)
        label.material(name_shine(grade == Grade::HIGH));
}

void CharmBadge::stamp(Control& picture, float width, Grade grade, const std::string& name)
{
    if (grade == Grade::LOW || name.empty())
        return;
    const Vec2 size = stamp_size(name);
    // Centred on the top edge and 5 above it. A stamp of 90 on a picture 60 wide is scaled to 76 /
    // 90, about .84. Below .8 it shrinks no further and hangs over the sides instead.
    picture.add<QualityStamp>(nullptr, name, grade)
        .place(TOP_MIDDLE, {-size.x / 2, -5, size.x, size.y})
        .scale(std::clamp((width + 16) / size.x, .8f, 1.f));
}

} // namespace ui
