#pragma once

#include "kit/tree/control.h"

namespace kit {

/// How a button looks in each of its states.
struct ButtonLook {
    struct State {
        SharedBox box{};
        Color text = WHITE;
        Color icon = WHITE;
    };
    State normal, hover, pressed, hover_pressed, disabled;
    TextStyle text{};
    float icon_gap = 6;
    float icon_width = 0; // at most; 0: as it is
    Vec2 size{};          // at least; 0: as large as the caption needs
    /// Finds an icon for the caption of a button that has none of its own.
    Texture (*icon_for)(const std::string& caption) = nullptr;

    /// One colour that stands out of the page; the other states follow from it.
    static ButtonLook raised(Fill fill, const Color& text = WHITE, float text_size = 18,
                             float radius = 10);
    /// The same box in all states, lighter and darker.
    static ButtonLook quiet(const Box& box, const TextStyle& text);
    /// No box at all: a caption, a picture, or only an area to press.
    static ButtonLook bare(const TextStyle& text = {});
};

class ButtonGroup;

/// Fires when it is let go inside, and not after a drag began from it.
class Button : public Fluent<Button> {
public:
    Signal<> pressed;
    Signal<bool> toggled;
    Signal<> went_down;
    Signal<> came_up;

    explicit Button(std::string caption = {});
    Button(std::string caption, const ButtonLook& look);
    ~Button() override;

    Button& text(std::string caption);
    Button& as_typed(std::string caption);
    const std::string& text() const { return text_; }
    /// Instead of the theme's look.
    Button& look(const ButtonLook& look);
    const ButtonLook& look() const;
    /// `button.relook([](ButtonLook& look) { look.text.size = 28; });`
    template <class Change> Button& relook(Change&& change)
    {
        ButtonLook changed = look();
        change(changed);
        return look(changed);
    }
    Button& icon(Texture icon);
    Button& align(Align x);
    Button& wrap(Wrap wrap = Wrap::ANYWHERE);
    /// Takes a smaller text, down to this size, where the caption does not fit.
    Button& shrink_to(float min_text_size);

    Button& enabled(bool on);
    bool enabled() const { return enabled_; }
    /// Stays down until the next press.
    Button& toggles(bool on = true);
    /// Sets a toggle without telling anyone.
    Button& down(bool on);
    bool down() const { return down_; }
    /// Only one of a group is down.
    Button& group(ButtonGroup& group);
    /// As if the player had done it; nothing happens while it is disabled.
    void press();
    /// The player's finger or mouse is on it right now.
    bool held() const { return held_; }

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;
    void place_children() override;
    void on_input(InputEvent& event) override;
    bool hears_presses() const override { return enabled_; }
    void on_hover(bool hovered) override;
    void on_resized() override;

    const ButtonLook::State& state() const;
    Vec2 text_size() const { return text_.empty() ? Vec2{} : caption(0).size(); }
    /// Picture and text, where the look has them in a button that fills `room`.
    void draw_caption(Painter& painter, const Rect& room);

private:
    friend class ButtonGroup;
    void changed();
    TextLayout caption(float width) const;
    Texture shown_icon() const;
    Vec2 icon_size() const;

    std::string text_;
    std::unique_ptr<ButtonLook> look_;
    Texture icon_;
    ButtonGroup* group_ = nullptr;
    Align align_ = CENTER;
    Wrap wrap_ = Wrap::NONE;
    float smallest_ = 0;
    bool typed_ = false;
    bool enabled_ = true;
    bool toggles_ = false;
    bool down_ = false;
    bool held_ = false;
};

/// Toggles of which one is down, as for tabs. Lives beside the buttons, in the widget that has
/// them.
class ButtonGroup {
public:
    Signal<int> chosen; // place in the group

    ~ButtonGroup();
    void choose(int index); // without telling anyone
    int choice() const;

private:
    friend class Button;
    void choose(const Button* pressed);
    /// Freed buttons no longer belong to it.
    const std::vector<Button*>& members() const;

    mutable std::vector<Button*> buttons_;
};

} // namespace kit
