#include "ui/home/special_reel.h"

#include "base/format.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/look/text_styles.h"

#include <cmath>
#include <numbers>

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 BACK_SHIFT{10, 8};
constexpr float RADIUS = 26;
constexpr double SPIN_SEC = .45;
constexpr Color PLATES[] = {rgb(0xc9404f), rgb(0x4168c4), rgb(0x8a4cc0), rgb(0x3c8a5c)};

/// A round mark with the first letter of the move's name.
class Mark : public Fluent<Mark> {
public:
    Mark(std::string_view name, const Color& color)
        : letter_(name.empty() ? "?" : std::string(base::text_part(name, 0, 1))), color_(color)
    {
        min_size({44, 44});
    }

protected:
    void draw(Painter& painter) override
    {
        const Vec2 middle = size() / 2;
        painter.disc(middle, 22, WHITE.with_alpha(.92f));
        painter.ring(middle, 20.5f, 3, color_.darkened(.3f));
        painter.text(letter_, middle + Vec2{0, 8},
                     {.size = 22, .weight = 800, .color = color_.darkened(.25f)}, CENTER);
    }

private:
    std::string letter_;
    Color color_;
};

} // namespace

SpecialReel::SpecialReel(const std::vector<battle::Character::Special>& specials,
                         const std::string& selected_id)
{
    for (const battle::Character::Special& special : specials)
        if (!special.levels.empty()) {
            if (special.id == selected_id)
                target_ = int(ids_.size());
            ids_.push_back(special.id);
            add_plate(special.levels.front(), plates_.size());
        }
    offset_ = target_;
    pointer(Pointer::TAKE);
    min_size(PLATE_SIZE + (ids_.size() > 1 ? BACK_SHIFT : Vec2{}));
    if (ids_.size() > 1)
        cursor(Cursor::HAND).tooltip("クリックでアーツを切り替え");
    lay_out();
}

void SpecialReel::add_plate(const battle::SpecialMove& move, size_t index)
{
    const Color color = PLATES[index % std::size(PLATES)];
    Box box;
    box.fill = {color.lightened(.08f), color.darkened(.12f)};
    box.border = 2;
    box.border_color = color.lightened(.45f);
    box.radius = 8;
    box.margin = {14, 3, 8, 3};
    Panel& plate =
        add<Panel>(box).pointer(Pointer::IGNORE).place({0, 0, PLATE_SIZE.x, PLATE_SIZE.y});
    Row& row = plate.add<Row>(8);
    Column& texts = row.add<Column>(-2).align(CENTER).expand_x();
    TextStyle name = strong_style(21);
    TextStyle summary = strong_style(13);
    name.outline_color = summary.outline_color = color.darkened(.62f);
    texts.add<Label>(format(tr("アーツ:%s"), move.name), name).shrink_to(13);
    texts.add<Label>(move.text, summary).ellipsis(1);
    row.add<Mark>(move.name, color).shrink(CENTER, CENTER);
    plates_.push_back(&plate);
}

std::string SpecialReel::selected_id() const
{
    return ids_.empty() ? std::string() : ids_[size_t(target_) % ids_.size()];
}

void SpecialReel::spin()
{
    if (ids_.size() < 2)
        return;
    target_++;
    from_ = offset_;
    turned_ = 0;
    every_frame(true);
    changed.emit(selected_id());
}

void SpecialReel::on_frame(double seconds)
{
    turned_ = std::min(1.0, turned_ + seconds / SPIN_SEC);
    offset_ = from_ + (target_ - from_) * (1 - std::pow(1 - turned_, 4));
    lay_out();
    if (turned_ >= 1)
        every_frame(false);
}

void SpecialReel::on_input(InputEvent& event)
{
    if (event.is_press()) {
        event.take();
        spin();
    }
}

/// The drum turns about a line through its middle; what is behind shows smaller, darker and to the
/// lower right.
void SpecialReel::lay_out()
{
    const double count = double(plates_.size());
    for (size_t i = 0; i < plates_.size(); i++) {
        double place = std::fmod(double(i) - offset_ + count / 2, count);
        place = (place < 0 ? place + count : place) - count / 2;
        const float angle = float(2 * std::numbers::pi * place / count);
        const float near = std::cos(angle);
        const float back = (1 - near) / 2;
        plates_[i]->position(BACK_SHIFT * back + Vec2{0, RADIUS * std::sin(angle) * (1 - back)});
        plates_[i]->scale(Vec2{1, back >= .98f ? 1 : std::max(std::abs(near), .02f)});
        plates_[i]->tint(WHITE * (1 - .2f * back));
        plates_[i]->depth(int(near * 8) + 8);
    }
}

} // namespace ui
