/*
 * Builds a framed button with a square icon at the left and name, label and text beside it. For a
 * found thing the icon stays empty until the caller fills it through icon() or show_picture. An
 * unknown one gets its question mark in the constructor and ignores the pointer.
 */
#include "ui/records/codex_entry.h"

#include "base/text.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

constexpr Color NOT_FOUND{.2f, .2f, .25f}, NOT_FOUND_LINE{.35f, .38f, .45f};

ButtonLook entry_look(const Color& line)
{
    Box box;
    box.fill = rgb(0x1a1838, .92f);
    box.border = 2;
    box.border_color = line;
    box.radius = 8;
    // Copied once the normal box is complete, so that hovering changes only fill and border
    // colour.
    Box hover = box;
    hover.fill = rgb(0x2a2856, .95f);
    hover.border_color = line.lightened(.25f);
    ButtonLook look = ButtonLook::quiet(box, {});
    look.hover.box = SharedBox(hover);
    return look;
}

} // namespace

// The members are set in the order of the class: body_ must exist before icon_ is added to it, and
// color_ before show_picture may paint with it.
CodexEntry::CodexEntry(const Options& options)
    : Fluent(entry_look(options.found ? options.color.darkened(.3f) : NOT_FOUND_LINE)),
      body_(add<Control>()), icon_(body_.add<Control>()),
      color_(options.found ? options.color.darkened(.55f) : NOT_FOUND)
{
    icon_.place(LEFT_MIDDLE, {10, -ICON_SIDE / 2, ICON_SIDE, ICON_SIDE});
    Column& texts = body_.add<Column>(1);
    // The icon ends at 10 + 64 = 74 and the texts begin at 84.
    texts.fill({ICON_SIDE + 20, 8, 10, 8});
    head_ = &texts.add<Row>(8);
    head_->add<Label>(options.name, strong_style(18, options.found ? TEXT : FAINT_TEXT))
        .shrink_to(12)
        .ellipsis()
        .expand_x();
    if (!options.label.empty())
        texts.add<Label>(options.label, strong_style(13, options.color)).ellipsis();
    texts.add<Label>(options.body, body_style(14, SECOND_TEXT))
        .wrap(Wrap::PHRASES)
        .ellipsis(3)
        .align(BEGIN, BEGIN);
    if (options.found) {
        tooltip(options.name); // whole, however narrow the line
    } else {
        pointer(Pointer::IGNORE);
        show_picture({}, "?");
    }
}

void CodexEntry::show_picture(const std::string& path, const std::string& name, Vec2 focus)
{
    // An empty path skips loading; that and a texture that tests false both fall through to the
    // letter on a plain ground.
    if (Texture picture = path.empty() ? Texture() : Texture::load(path)) {
        icon_.add<Picture>(std::move(picture), Stretch::COVER).focus(focus).radius(8).fill();
        return;
    }
    icon_.add<ColorRect>(Fill(color_), 8.f).fill();
    icon_
        .add<Label>(std::string(base::text_part(name.empty() ? "?" : name, 0, 1)), strong_style(30))
        .align(CENTER)
        .fill();
}

} // namespace ui
