#pragma once

#include "kit/tree/control.h"

namespace kit {

/// One line that the player types.
class TextField : public Fluent<TextField> {
public:
    Signal<std::string> changed;
    Signal<std::string> entered; // with the Enter key
    Signal<> focus_lost;

    explicit TextField(std::string placeholder = {});

    /// Tells no one.
    TextField& text(std::string text);
    std::string text() const;
    /// At most so many letters.
    TextField& limit(int letters);
    /// Shows dots.
    TextField& masked(bool on = true);
    /// A small cross empties it.
    TextField& clear_button(bool on = true);
    /// Takes only these letters; for numbers.
    TextField& only(std::string letters);
    TextField& align(Align x);
    void take_focus();
    void select_all();

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;
    void on_input(InputEvent& event) override;
    void on_focus(bool focused) override;
    void on_frame(double seconds) override;
    void on_resized() override { follow_cursor(); }
    bool uses_motion() const override { return true; }

private:
    std::u32string shown() const;
    TextLayout layout() const;
    /// What the text may cover, and where in it the text begins.
    Rect room() const;
    Vec2 origin(const TextLayout& lines) const;
    Rect cross() const;
    void edited();
    void type(std::u32string_view typed);
    void erase_selection();
    void move_cursor(int letter, bool selecting);
    void on_key(InputEvent& event);
    void follow_cursor();
    int caret() const { return composing_.empty() ? cursor_ : from() + int(composing_.size()); }
    int from() const { return std::min(cursor_, anchor_); }
    int to() const { return std::max(cursor_, anchor_); }

    std::u32string text_, composing_, only_;
    std::string placeholder_;
    int cursor_ = 0; // in letters
    int anchor_ = 0; // the other end of what is selected
    int limit_ = 0;
    Align align_ = BEGIN;
    float scroll_ = 0;
    double blink_ = 0;
    bool focused_ = false;
    bool masked_ = false;
    bool clearable_ = false;
    bool selecting_ = false;
};

} // namespace kit
