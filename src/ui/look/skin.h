#pragma once

#include "kit/button.h"
#include "kit/containers.h"
#include "kit/label.h"
#include "ui/look/palette.h"

#include <string_view>

namespace ui {

/// Gives everything on the screen the game's look: fonts with the money sign ◎, buttons, panels,
/// tips. Once, before the first control is made.
void install_look();

// --- Texts -----------------------------------------------------------------

/// Titles and the names of great enemies, in the brush font.
kit::TextStyle title_style(float size);
/// What players read at length.
kit::TextStyle body_style(float size = 14);
/// Names, captions and numbers over pictures.
kit::TextStyle strong_style(float size = 16, const Color& color = TEXT);

// --- Boxes -----------------------------------------------------------------

/// A picture of the skin by its name; empty when there is none.
kit::Texture skin_picture(std::string_view name);
/// One with fixed corners. Sides of the margin below 0 are as wide as the corners.
kit::Box skin_box(std::string_view name, float corner, kit::Sides margin = -1);

/// Gold corners, for dialogs and the like.
kit::Box ornate_panel(float margin = 34);
kit::Box plain_panel(float margin = 18);
/// For lists and texts inside a panel.
kit::Box inset_panel(float margin = 14);
/// A speech bubble, and what explains something.
kit::Box bubble_box(kit::Sides margin = 16);

// --- Buttons ---------------------------------------------------------------

enum class ButtonSize { SMALL, STANDARD, WIDE };

/// The usual button. All buttons that say nothing else are small ones.
kit::ButtonLook skin_button(ButtonSize size = ButtonSize::STANDARD, float text_size = 20);
/// One of several to choose from, as filters and tabs: faint until it is down.
kit::ButtonLook choice_button(float text_size = 17);
/// For what cannot be taken back.
kit::ButtonLook danger_button(ButtonSize size = ButtonSize::STANDARD, float text_size = 20);
/// The one great button of a screen in a colour of its own, as evolve and the end of the turn.
kit::ButtonLook raised_button(const Color& fill, const Color& text = TEXT, float text_size = 20,
                              float radius = 10);
/// A card, charm or option that can be pressed.
kit::ButtonLook tile_button(const kit::Box& box, const kit::Box& hover);

constexpr Color BACK_FILL{.56f, .25f, .27f}; // raised buttons that go back or sell
constexpr Color EVOLVE_FILL = rgb(0xf0bd3a), END_TURN_FILL = rgb(0xd03a3c),
                QUIET_FILL = rgb(0x5148b0);

// --- Parts of panels -------------------------------------------------------

/// A title on a ribbon.
class Banner : public kit::Fluent<Banner, kit::Panel> {
public:
    explicit Banner(std::string text, float text_size = 26, float min_width = 260);

    Banner& text(std::string text);

private:
    kit::Label& label_;
};

/// A fine line with an ornament in its middle.
class Divider : public kit::Fluent<Divider> {
public:
    Divider();

protected:
    void draw(kit::Painter& painter) override;
    kit::Vec2 content_size() const override;

private:
    kit::Texture ornament_;
};

} // namespace ui
