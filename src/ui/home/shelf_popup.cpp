/*
 * Fills a popup with a grid of pictures to choose from and a line of text below it. The owner
 * hands over the things with `show_things`, hears `chosen` when one is pressed, and answers with a
 * changed list or with `say`. A press changes nothing in here, not even the gold frame.
 */
#include "ui/home/shelf_popup.h"

#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 PANEL_SIZE{1000, 620};
constexpr float PICTURE_MARGIN = 6;

ButtonLook thing_look(bool used)
{
    Box box;
    box.fill = rgb(0x14142a, .9f);
    box.border = used ? 4 : 1;
    box.border_color = used ? BRIGHT_GOLD : Color{.35f, .38f, .45f};
    box.radius = 8;
    Box hover = box;
    hover.fill = rgb(0x25254a, .95f);
    hover.border = used ? 4 : 2;
    hover.border_color = box.border_color.lightened(.3f);
    return EmberUi::tile(box, hover);
}

} // namespace

// The caption height is 56 or 0, and both the size of a place in the list and the room left for
// its picture are reckoned from it.
ShelfPopup::ShelfPopup(const std::string& title, Vec2 size, bool captions)
    : Fluent(title), size_(size), caption_height_(captions ? 56 : 0),
      list_(content().add<LongList>(Vec2{12, 12})), message_(content().add<Label>())
{
    panel().min_size(PANEL_SIZE);
    list_.expand();
    message_.style(body_style(17, BRIGHT_GOLD)).wrap(Wrap::PHRASES).align(CENTER).min_height(24);
    add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 46})
        .pressed.connect(this, &ShelfPopup::close);
}

void ShelfPopup::show_things(std::vector<Thing> things)
{
    // Only the number is compared. With as many things as before, the places stay and are filled
    // again; otherwise the list is built anew.
    const bool same = !things_.empty() && things_.size() == things.size();
    things_ = std::move(things);
    if (same)
        return list_.refresh();
    list_.clear();
    // Looks the thing up by its position when a place is filled, so `things_` must hold the new
    // list before `refresh` is called.
    list_.add_items(int(things_.size()), size_ + Vec2{0, caption_height_},
                    [this](Control& place, int at) { add_thing(place, things_[size_t(at)]); });
}

void ShelfPopup::say(std::string text)
{
    message_.text(std::move(text));
}

void ShelfPopup::add_thing(Control& place, const Thing& thing)
{
    Button& button = place.add<Button>("", thing_look(thing.used));
    button.fill().cursor(Cursor::HAND).tooltip(thing.tooltip);
    // The id is copied, as `thing` lies in `things_`, which the next `show_things` replaces.
    button.pressed.connect(this, [this, id = thing.id] { chosen.emit(id); });
    Control& inside = button.add<Control>(); // the button itself gives all its room to each child
    Control& picture = inside.add<Control>();
    picture.fill(
        {PICTURE_MARGIN, PICTURE_MARGIN, PICTURE_MARGIN, PICTURE_MARGIN + caption_height_});
    if (thing.locked)
        picture.tint({.35f, .35f, .4f});
    // Must be set for each thing: calling an empty `std::function` throws.
    thing.picture(picture);
    if (caption_height_ > 0)
        inside.add<Label>(thing.caption, body_style(thing.locked ? 12 : 14))
            .wrap(Wrap::PHRASES)
            .ellipsis(3)
            .align(CENTER)
            .place(BOTTOM_LEFT, {4, -caption_height_, size_.x - 8, caption_height_});
}

} // namespace ui
