/*
 * Spins up to three reels and stops each on a mark the caller chose; chance decides just the look,
 * such as the order of the strips and an early lamp. The play methods set up the reels that stand
 * still, then spin fills the other strips, turns them and lets stop_reels halt them in order.
 * play_jackpot runs its own such sequence, with an optional false stop. turning_ holds the indexes
 * of the turning reels, and results are matched to it by position. Between begin and end a press
 * speeds things up through hurry_.
 */
#include "ui/chance/slot_machine.h"

#include "base/contains.h"
#include "base/random_picks.h"
#include "kit/kit.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace kit;
using battle::MarkId;
using battle::Rarity;

namespace {

constexpr double FIRST_STOP_SEC = 1, NEXT_STOP_SEC = .06, RESPIN_SEC = .3, LAST_HOLD_SEC = .25;
constexpr double REEL_STOP_SEC = .34, LATER_STOP_SEC = .2;
constexpr double EARLY_LAMP_CHANCE = 30; // percent
constexpr Rect WINDOWS[] = {{48, 107, 123, 166}, {170, 107, 119, 166}, {291, 107, 122, 166}};
constexpr const char* BODY = "assets/events/slot/slot_body.png";
constexpr Color ARROW{.85f, .12f, .12f}, REEL_PAPER{.98f, .96f, .9f};

Rarity rarity_of(MarkId mark)
{
    return app().data->marks.get_def(mark).rarity;
}
bool is_legend(MarkId mark)
{
    return mark != MarkId::NONE && rarity_of(mark) == Rarity::LEGEND;
}

} // namespace

// ---- A reel

class SlotMachine::Reel : public Fluent<Reel> {
public:
    // DARK draws the symbols under a dark sheet, ARROWS puts an arrow in their place; both make
    // shown() return NONE.
    enum Mode { SYMBOLS, DARK, ARROWS };

    Reel() { clip(); }

    void mode(Mode mode)
    {
        mode_ = mode;
        redraw();
    }
    /// Shuffled copies of the pool, with the result once among them.
    void set_strip(const Marks& pool, MarkId result)
    {
        Marks source;
        // The result is left out here and written in once below. With three other marks, shuffled
        // rounds of three make a strip of nine; eight or more need one round.
        std::copy_if(pool.begin(), pool.end(), std::back_inserter(source),
                     [&](MarkId mark) { return mark != MarkId::NONE && mark != result; });
        strip_.clear();
        while (strip_.size() < 8 && !source.empty()) {
            base::shuffle(source, base::cosmetic_random());
            strip_.insert(strip_.end(), source.begin(), source.end());
        }
        if (result != MarkId::NONE && strip_.empty())
            strip_ = {result};
        else if (result != MarkId::NONE)
            strip_[size_t(base::cosmetic_random().range(0, int(strip_.size()) - 1))] = result;
        offset_ =
            strip_.empty() ? 0 : float(base::cosmetic_random().range(0, int(strip_.size()) - 1));
        mode(SYMBOLS);
    }
    /// The reel can also stop on this one.
    void put_in(MarkId mark, MarkId near)
    {
        // The strip must not be empty. A mark can be missing because set_strip wrote the result
        // over its one entry. It goes two places after near, round the end if need be: from 7 on a
        // strip of 8 to 1.
        if (!base::contains(strip_, mark))
            strip_[size_t(place_of(near) + 2) % strip_.size()] = mark;
    }
    // An empty strip stays still, as on_frame divides by its length.
    void turn() { every_frame(!strip_.empty()); }
    Task<> stop_on(MarkId mark, double seconds)
    {
        // The free turning ends first, or on_frame would go on changing offset_ against the tween.
        every_frame(false);
        if (strip_.empty())
            co_return;
        const float length = float(strip_.size()), target = float(place_of(mark));
        // The nearest place for the mark that is at least two symbols further on in the direction
        // of turning, which lowers the offset. With length 8 and target 3, an offset of 5.5 goes
        // to 3, and one of 4 goes to -5, which shows the same symbol as 3.
        const float goal = std::floor((offset_ - 2 - target) / length) * length + target;
        const float from = offset_;
        co_await tween(*this).run(
            seconds, [this, from, goal](float done) { show_offset(mix(from, goal, done)); },
            BACK_OUT);
        // Back within the strip's range without a visible change, as goal and target differ by
        // whole strips.
        show_offset(target);
    }
    // The glow sinks to .35 and stays there, so a faint light remains on the reel.
    void flash(const Color& color)
    {
        flash_color_ = color;
        tween(*this).run(.6, [this](float done) {
            flash_ = mix(1.f, .35f, done);
            redraw();
        });
    }
    MarkId shown() const
    {
        return mode_ != SYMBOLS || strip_.empty() ? MarkId::NONE
                                                  : symbol(int(std::lround(offset_)));
    }

protected:
    void on_frame(double seconds) override
    {
        constexpr float SYMBOLS_PER_SEC = 16;
        const float length = float(strip_.size());
        // The offset falls, so symbols move down. Adding the length keeps the result from going
        // below 0 as long as a frame moves no more than one strip, which for 8 symbols is half a
        // second.
        show_offset(std::fmod(offset_ - SYMBOLS_PER_SEC * float(seconds) + length, length));
    }
    void draw(Painter& painter) override
    {
        const Vec2 middle = size() / 2;
        painter.rect(area(), {REEL_PAPER.darkened(.08f), REEL_PAPER});
        if (mode_ == ARROWS) {
            draw_arrow(painter, middle);
        } else if (!strip_.empty()) {
            const float side = size().x * .72f, pitch = size().x * .92f;
            if (flash_ > 0)
                painter.glow(middle, side, flash_color_.with_alpha(.8f * flash_),
                             flash_color_.with_alpha(0));
            const int first = int(std::floor(offset_));
            for (int i = first - 2; i <= first + 3; ++i)
                AbilityIcon::draw_icon(
                    painter,
                    Rect::around({middle.x, middle.y + (float(i) - offset_) * pitch}, {side, side}),
                    app().data->marks.usual(symbol(i)));
        }
        if (mode_ == DARK)
            painter.rect(area(), Color{.02f, .02f, .04f, .82f});
        // The drum is round.
        constexpr Color SHADE = rgb(0x17102e, .55f), NO_SHADE = rgb(0x17102e, 0);
        const float edge = size().y * .3f;
        painter.rect({0, 0, size().x, edge}, {SHADE, NO_SHADE});
        painter.rect({0, size().y - edge, size().x, edge}, {NO_SHADE, SHADE});
    }

private:
    void draw_arrow(Painter& painter, Vec2 middle) const
    {
        const float w = size().x * .36f, h = size().x * .2f;
        std::vector<Vec2> points{{-w, -.45f * h}, {.15f * w, -.45f * h}, {.15f * w, -h}, {w, 0},
                                 {.15f * w, h},   {.15f * w, .45f * h},  {-w, .45f * h}};
        for (Vec2& point : points)
            point = point + middle;
        painter.polygon(points, ARROW);
        painter.polyline(points, {.width = 3, .color = Color{.1f, .05f, .05f}, .closed = true});
    }
    // A mark that is not on the strip counts as place 0.
    int place_of(MarkId mark) const
    {
        const auto found = std::find(strip_.begin(), strip_.end(), mark);
        return found == strip_.end() ? 0 : int(found - strip_.begin());
    }
    MarkId symbol(int place) const
    {
        const int length = int(strip_.size());
        // In C++ the remainder keeps the sign, so the length is added: place -1 of 8 gives 7.
        return strip_[size_t((place % length + length) % length)];
    }
    void show_offset(float offset)
    {
        offset_ = offset;
        redraw();
    }

    Marks strip_;
    float offset_ = 0; // the place on the strip that is in the middle
    Mode mode_ = SYMBOLS;
    float flash_ = 0;
    Color flash_color_;
};

/// Burns when something great is on its way.
class SlotMachine::Lamp : public Fluent<Lamp, Picture> {
public:
    Lamp() : Fluent(Texture::load("assets/events/slot/slot_chance_on.png")) { hide(); }
    bool on() const { return visible(); }
    void light(bool on)
    {
        visible(on);
        if (on)
            tween(*this)
                .tint(WHITE, .28, SINE_IN_OUT)
                .from(WHITE * 2.2f)
                .then()
                .tint(WHITE * 1.7f, .28, SINE_IN_OUT)
                .loop();
    }
};

// ---- The machine

SlotMachine::SlotMachine()
{
    min_size(SIZE);
    hear_early_input(true);
    for (size_t i = 0; i < reels_.size(); ++i) {
        reels_[i] = &add<Reel>();
        reels_[i]->place(WINDOWS[i].shrunk(3));
    }
    // A painted body has windows for the reels and stands before them.
    add<Picture>(BODY).fill();
    lamp_ = &add<Lamp>();
    lamp_->fill();
}

MarkId SlotMachine::shown(int reel) const
{
    return reels_[size_t(reel)]->shown();
}

void SlotMachine::light(bool on)
{
    lamp_->light(on);
}

void SlotMachine::begin()
{
    playing_ = true;
    hurry_ = 1;
    // Puts out a lamp that the last show left burning, as end doesn't.
    light(false);
}

void SlotMachine::end()
{
    playing_ = false;
    hurry_ = 1;
}

void SlotMachine::on_early_input(InputEvent& event)
{
    // The factor is set, not multiplied, so more presses don't make it faster still.
    if (playing_ && visible_in_tree() && event.is_press())
        hurry_ = 2; // and whatever lies over it hears the press, too
}

void SlotMachine::show_idle(const Marks& pool)
{
    for (Reel* reel : reels_)
        reel->set_strip(pool, MarkId::NONE);
}

// The pool is taken by value because a coroutine can outlive the call; a reference could dangle
// after the first wait.
Task<> SlotMachine::play_add(Marks pool, MarkId mark)
{
    reel(0).mode(Reel::DARK);
    reel(2).mode(Reel::DARK);
    std::vector<int> middle{1};
    Marks results{mark};
    co_await spin(middle, pool, results);
}

Task<> SlotMachine::play_reroll_one(Marks pool, MarkId old_mark, MarkId new_mark)
{
    // An empty pool makes a strip of the old mark alone, which stands still beside the arrow.
    reel(0).set_strip({}, old_mark);
    reel(1).mode(Reel::ARROWS);
    std::vector<int> last{2};
    Marks results{new_mark};
    co_await spin(last, pool, results);
}

Task<> SlotMachine::play_reroll_all(Marks pool, Marks new_marks)
{
    std::vector<int> turning;
    // Two new marks turn reels 0 and 1 and darken reel 2; marks past the third are ignored.
    for (int i = 0; i < int(reels_.size()); ++i)
        if (i < int(new_marks.size()))
            turning.push_back(i);
        else
            reel(i).mode(Reel::DARK);
    co_await spin(turning, pool, new_marks);
}

// results needs an entry for each of the reels.
Task<> SlotMachine::spin(std::vector<int> reels, Marks pool, Marks results)
{
    begin();
    turning_ = reels;
    for (size_t i = 0; i < turning_.size(); ++i) {
        reel(turning_[i]).set_strip(pool, results[i]);
        reel(turning_[i]).turn();
    }
    app().sfx.play("dice_roll");
    if (std::any_of(results.begin(), results.end(), is_legend) &&
        base::cosmetic_random().chance(EARLY_LAMP_CHANCE)) {
        light(true);
        app().sfx.play("pack_omen_rainbow");
    }
    co_await wait(FIRST_STOP_SEC);
    co_await stop_reels(results, true);
    co_await wait(LAST_HOLD_SEC);
    end();
}

Task<> SlotMachine::stop_reels(Marks results, bool flashes)
{
    // One by one, while the others go on turning. Three reels take .34 + .06 + .2 + .06 + .2 = .86
    // seconds if nobody presses.
    for (size_t i = 0; i < turning_.size(); ++i) {
        if (i > 0)
            co_await wait(NEXT_STOP_SEC);
        co_await reel(turning_[i]).stop_on(results[i], i == 0 ? REEL_STOP_SEC : LATER_STOP_SEC);
        app().sfx.play("place");
        if (!flashes || !is_legend(results[i]))
            continue;
        reel(turning_[i]).flash(rarity_tint(Rarity::LEGEND));
        // The lamp and its sound come once: a second legend, or one whose lamp was lit early, gets
        // just the flash.
        if (!lamp_->on()) {
            light(true);
            app().sfx.play("jackpot");
        }
    }
}

Task<> SlotMachine::play_jackpot(Marks pool, MarkId mark, Style style)
{
    begin();
    // A false stop needs a lesser mark from the pool; without one, decoy is NONE and RESPIN runs
    // like PLAIN.
    Marks decoys;
    if (style == RESPIN)
        std::copy_if(pool.begin(), pool.end(), std::back_inserter(decoys), [&](MarkId other) {
            return other != mark && other != MarkId::NONE && rarity_of(other) < Rarity::LEGEND;
        });
    const MarkId decoy =
        decoys.empty() ? MarkId::NONE : base::one_of(decoys, base::cosmetic_random());
    turning_ = {0, 1, 2};
    for (Reel* reel : reels_) {
        reel->set_strip(pool, mark);
        if (decoy != MarkId::NONE)
            reel->put_in(decoy, mark);
        reel->turn();
    }
    app().sfx.play("dice_roll");
    if (style == EARLY_LAMP) {
        co_await wait(.35);
        light(true);
        app().sfx.play("pack_omen_rainbow");
    }
    co_await wait(FIRST_STOP_SEC);
    Marks results(3, decoy == MarkId::NONE ? mark : decoy);
    // No flashes here, as this may be the false stop; they follow once the reels stand on mark.
    co_await stop_reels(results, false);
    if (decoy != MarkId::NONE) { // it was not over
        co_await wait(.6);
        light(true);
        app().sfx.play("pack_omen_rainbow");
        // The strips already hold mark, so they can turn again as they are.
        for (Reel* reel : reels_)
            reel->turn();
        co_await wait(RESPIN_SEC);
        for (Reel* reel : reels_)
            co_await reel->stop_on(mark, 0);
        app().sfx.play("place");
    }
    // Lesser marks end quietly. Gold flashes and sounds, while the lamp is lit here just for a
    // legend.
    if (const Rarity rarity = rarity_of(mark); rarity == Rarity::GOLD || rarity == Rarity::LEGEND) {
        for (Reel* reel : reels_)
            reel->flash(rarity_tint(rarity));
        if (rarity == Rarity::LEGEND && !lamp_->on())
            light(true);
        app().sfx.play("jackpot");
    }
    co_await wait(LAST_HOLD_SEC);
    end();
}

} // namespace ui
