#pragma once

#include "kit/widgets/button.h"
#include "kit/widgets/label.h"
#include "kit/widgets/panel.h"

#include <string_view>

namespace ui {

enum class ButtonSize { SMALL, STANDARD, WIDE };

/// The skin of the game: pictures with fixed corners, and the colours that go with them.
///
///     column.add<kit::Button>("つづきから", EmberUi::button());
///     add<kit::Panel>(EmberUi::panel()).place(kit::MIDDLE, {});
class EmberUi {
public:
    /// A picture of the skin; empty when there is none.
    static kit::Texture texture(std::string_view name);
    /// Sides of the margin below 0 are as wide as the corners.
    static kit::Box box(std::string_view name, float corner, kit::Sides margin = -1);
    /// Small ones are drawn with fewer details. Empty when there is none.
    static kit::Texture icon(std::string_view name, float pixels = 64);

    /// With gold corners, for dialogs and the like.
    static kit::Box panel(float margin = 34);
    static kit::Box plain_panel(float margin = 18);
    /// For lists and texts inside a panel.
    static kit::Box inset_panel(float margin = 14);
    /// A speech bubble, and what explains something.
    static kit::Box bubble(kit::Sides margin = 16);

    /// As large as their kind, or as the caption needs. Buttons that say nothing else are small
    /// ones.
    static kit::ButtonLook button(ButtonSize size = ButtonSize::STANDARD, float text_size = 20);
    /// One of several to choose from, as filters and tabs: flat cloth, and bright with a gold line
    /// once it is down.
    static kit::ButtonLook choice(float text_size = 17);
    /// For what cannot be taken back.
    static kit::ButtonLook danger(ButtonSize size = ButtonSize::STANDARD, float text_size = 20);
    /// A card, charm or option that can be pressed.
    static kit::ButtonLook tile(const kit::Box& box, const kit::Box& hover);
};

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
