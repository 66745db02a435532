/*
 * Shows a character's special moves as plates on a turning drum and lets a press bring the next
 * one to the front. `target_` says which plate is wanted and `offset_` how far the drum has come;
 * `spin` moves the first at once, and `on_frame` lets the second catch up and calls `lay_out` to
 * place the plates. `selected_id` and the tooltip follow `target_`, so they name the new move
 * while the drum still turns. `ids_`, `texts_` and `plates_` share one index and must grow
 * together.
 */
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
constexpr Vec2 ICON_SIZE{46, 46};

/// A round mark with a letter.
class Mark : public Fluent<Mark> {
public:
    Mark(std::string letter, const Color& color) : letter_(std::move(letter)), color_(color)
    {
        min_size(ICON_SIZE);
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

SpecialReel::SpecialReel(const battle::Character& character, const std::string& selected_id)
{
    // A move without levels gets no plate, so an index here may differ from the one in `specials`.
    // If `selected_id` is not found, `target_` stays 0 and the first plate is in front.
    for (const battle::Character::Special& special : character.specials)
        if (!special.levels.empty()) {
            if (special.id == selected_id)
                target_ = int(ids_.size());
            ids_.push_back(special.id);
            texts_.push_back(special.levels.front().text);
            add_plate(special.levels.front());
        }
    if (ids_.size() > 1) {
        Box badge;
        badge.fill = BRIGHT_GOLD;
        badge.radius = 9;
        badge.margin = {9, 0};
        // A child of the reel and not of a plate, so it stays in place while the drum turns. Its
        // depth of 20 lies above the 16 of the front plate.
        add<Panel>(badge)
            .pointer(Pointer::IGNORE)
            .place(TOP_LEFT, {PLATE_SIZE.x - 12, -9, 0, 18})
            .keep(END, BEGIN)
            .depth(20)
            .add<Label>("使用中", TextStyle{.size = 12, .weight = 800, .color = rgb(0x3a1c10)})
            .align(CENTER, CENTER);
    }
    // The drum starts where it should be, without a turn.
    offset_ = target_;
    pointer(Pointer::TAKE);
    min_size(PLATE_SIZE + (ids_.size() > 1 ? BACK_SHIFT : Vec2{}));
    if (ids_.size() > 1)
        cursor(Cursor::HAND);
    tell();
    lay_out();
}

/// What the move in front does, which its plate has no room for.
void SpecialReel::tell()
{
    if (ids_.empty())
        return;
    std::string text = texts_[size_t(target_) % ids_.size()];
    if (ids_.size() > 1)
        text += "\n" + tr("クリックでアーツを切り替え");
    tooltip(std::move(text));
}

void SpecialReel::add_plate(const battle::SpecialMove& move)
{
    const Color color = rgb(move.color);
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
    TextStyle summary = strong_style(14);
    name.outline_color = summary.outline_color = color.darkened(.62f);
    texts.add<Label>(format(tr("アーツ:%s"), move.name), name).shrink_to(13);
    texts.add<Label>(move.summary, summary).shrink_to(12).ellipsis(1);
    // Without a picture a round mark takes its place, with the move's own letter, else the
    // beginning of its name, else a question mark.
    if (const Texture icon = move.icon.empty() ? Texture() : Texture::load(move.icon))
        row.add<Picture>(icon).min_size(ICON_SIZE).shrink(CENTER, CENTER);
    else {
        std::string letter = move.icon_text;
        if (letter.empty())
            letter = move.name.empty() ? "?" : std::string(base::text_part(move.name, 0, 1));
        row.add<Mark>(std::move(letter), color).shrink(CENTER, CENTER);
    }
    plates_.push_back(&plate);
}

std::string SpecialReel::selected_id() const
{
    return ids_.empty() ? std::string() : ids_[size_t(target_) % ids_.size()];
}

// Can be called in the middle of a turn: the new one starts from the present `offset_`, so the
// plates do not jump.
void SpecialReel::spin()
{
    if (ids_.size() < 2)
        return;
    target_++;
    from_ = offset_;
    turned_ = 0;
    every_frame(true);
    tell();
    changed.emit(selected_id());
}

void SpecialReel::on_frame(double seconds)
{
    turned_ = std::min(1.0, turned_ + seconds / SPIN_SEC);
    // Fast at first, then slowing down: after half the time, 1 - .5^4 = .94 of the way is done. At
    // `turned_` = 1 it lands on `target_`.
    offset_ = from_ + (target_ - from_) * (1 - std::pow(1 - turned_, 4));
    lay_out();
    if (turned_ >= 1)
        every_frame(false);
}

void SpecialReel::on_input(InputEvent& event)
{
    if (event.is_press()) {
        // Taken even if there is just one plate and nothing turns.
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
        // Steps from the front, wrapped to between -count / 2 and count / 2. With 3 plates and an
        // offset of 2, plate 0 gives fmod(-.5, 3) = -.5, which becomes 2.5 and then 1: it is next
        // in line. `fmod` keeps the sign, hence the correction below.
        double place = std::fmod(double(i) - offset_ + count / 2, count);
        place = (place < 0 ? place + count : place) - count / 2;
        const float angle = float(2 * std::numbers::pi * place / count);
        const float near = std::cos(angle);
        // 0 in front, 1 right behind. The neighbours among three plates stand at 120 degrees,
        // which gives .75.
        const float back = (1 - near) / 2;
        plates_[i]->position(BACK_SHIFT * back + Vec2{0, RADIUS * std::sin(angle) * (1 - back)});
        // Flattened as it tips away, down to a sliver at the edge of the drum. A plate right
        // behind, like the second of two, gets its full height again so that it peeks out evenly.
        plates_[i]->scale(Vec2{1, back >= .98f ? 1 : std::max(std::abs(near), .02f)});
        plates_[i]->tint(WHITE * (1 - .2f * back));
        // From 0 at the back to 16 in front, so nearer plates cover farther ones.
        plates_[i]->depth(int(near * 8) + 8);
    }
}

} // namespace ui
