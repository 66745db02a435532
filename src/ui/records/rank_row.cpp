/*
 * Lays out one place of a ranking as a toggle button: the place on the left, a framed square for a
 * picture, then the value beside the name with two smaller lines below. The constructor fills in
 * all but the picture, which the caller adds afterwards through picture().
 */
#include "ui/records/rank_row.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/kit.h"
#include "ui/look/text_styles.h"
#include "ui/records/record_row.h"

namespace ui {

using namespace kit;

namespace {

constexpr float HEIGHT = 82, PICTURE_SIDE = 62, MEDAL_SIDE = 58, VALUE_WIDTH = 180;

bool has_medal(int place)
{
    return place >= 1 && place <= 3;
}

class Place : public Control {
public:
    Place(int place, const Color& color) : place_(place), color_(color)
    {
        min_size({MEDAL_SIDE, MEDAL_SIDE}).shrink_y();
    }

protected:
    void draw(Painter& painter) override
    {
        const std::string text = base::format_named(tr("{place}位"), {{"place", place_}});
        // Only places 1 to 3 reach the texture load, so place 2 draws 2.png with its text on top,
        // while place 4 draws its number in the row's colour and returns.
        if (!has_medal(place_))
            return painter.text(text, {MEDAL_SIDE / 2, 36}, strong_style(20, color_), CENTER);
        painter.picture(Texture::load("assets/ui/medal/" + std::to_string(place_) + ".png"),
                        area());
        painter.text(text, {MEDAL_SIDE / 2, 30}, strong_style(16), CENTER);
    }

private:
    int place_;
    Color color_;
};

class PictureFrame : public Control {
public:
    explicit PictureFrame(const Color& line) : line_(line)
    {
        min_size({PICTURE_SIDE, PICTURE_SIDE}).shrink_y();
    }

protected:
    void draw(Painter& painter) override
    {
        painter.rect(area(), line_, 9);
        // Painted over the first rectangle, this leaves a ring 2 wide in the line colour.
        painter.rect(area().shrunk(2), rgb(0x5a4474), 7);
    }

private:
    Color line_;
};

} // namespace

RankRow::RankRow(const Content& content) : Fluent("")
{
    const bool honoured = has_medal(content.place);
    // The player's own run is tested before the medal: an own run in place 2 gets the darkened
    // edge, not the translucent one.
    look(RecordRow::row_look(content.color, content.mine ? content.color.darkened(.3f)
                                            : honoured   ? content.color.with_alpha(.6f)
                                                         : QUIET_LINE));
    toggles().min_height(HEIGHT);
    Row& row = add<Row>(12);
    row.fill({10, 6});
    row.add<Place>(content.place, content.color);
    picture_ = &row.add<PictureFrame>(honoured ? content.color : rgb(0x8f89d0)).add<Control>();
    // The inset equals the width of the ring, so what callers add to the picture leaves the ring
    // visible.
    picture_->fill(2);
    // Names that others chose may be long: a label is cut, a caption would widen the list.
    Column& lines = row.add<Column>(0).align(CENTER).expand_x();
    Row& first = lines.add<Row>(10);
    TextStyle value = strong_style(23, content.color);
    value.size = fitting_size(content.value, value, VALUE_WIDTH, 12);
    first.add<Label>(content.value, value);
    first.add<Label>("", strong_style(17)).as_typed(content.name).ellipsis(1).expand_x();
    lines.add<Label>("", body_style(14)).as_typed(content.line).ellipsis(1);
    lines.add<Label>(content.date, body_style(14, SECOND_TEXT)).ellipsis(1);
}

} // namespace ui
