#pragma once

#include "kit/control.h"

namespace kit {

// Containers place their children when a size, a child or its visibility changed, and leave them alone
// otherwise. Hidden children take no room. For one of your own, override `content_size` and
// `place_children`, and use `each_placed` and `fit`.

/// Side by side. Children that `expand` share what is left over; without such, `align` tells where they stand.
class Row : public Fluent<Row> {
public:
    explicit Row(float gap = 0) : gap_(gap) {}

    Row& gap(float gap);
    Row& align(Align align);

protected:
    Row(float gap, bool down) : gap_(gap), down_(down) {}
    Vec2 content_size() const override;
    void place_children() override;

private:
    float gap_;
    Align align_ = BEGIN;
    bool down_ = false;
};

/// One below the other.
class Column : public Fluent<Column, Row> {
public:
    explicit Column(float gap = 0) : Fluent(gap, true) {}

    Column& gap(float gap) { return Row::gap(gap), *this; }
    Column& align(Align align) { return Row::align(align), *this; }
};

/// Rows of equally many columns, each as wide as its widest member.
class Grid : public Fluent<Grid> {
public:
    explicit Grid(int columns, Vec2 gap = {}) : columns_(columns), gap_(gap) {}

    Grid& columns(int columns);

protected:
    Vec2 content_size() const override;
    void place_children() override;

private:
    struct Lines;
    Lines measure() const;

    int columns_;
    Vec2 gap_;
};

/// A row that goes on below when it is full. Its height follows its width.
class Flow : public Fluent<Flow> {
public:
    explicit Flow(Vec2 gap = {}) : gap_(gap) {}

    Flow& align(Align align); // of each line

protected:
    Vec2 content_size() const override;
    void place_children() override;
    void on_resized() override { content_changed(); }

private:
    template <class Place> float lay_out(float width, Place&& place) const;

    Vec2 gap_;
    Align align_ = BEGIN;
};

/// Keeps its children off the edge. Several children lie on top of one another.
class Margin : public Fluent<Margin> {
public:
    explicit Margin(Sides margin = 0) : margin_(margin) {}

    Margin& margin(Sides margin);

protected:
    Vec2 content_size() const override;
    void place_children() override;

private:
    Sides margin_;
};

/// Children keep their size and stand in the middle.
class Center : public Fluent<Center> {
protected:
    Vec2 content_size() const override;
    void place_children() override;
};

/// A box with content inside its margins. Takes the pointer, so nothing below is touched through it.
class Panel : public Fluent<Panel> {
public:
    Panel() { pointer(Pointer::TAKE); } // in the look of the theme
    explicit Panel(Box box) : Panel(SharedBox(std::move(box))) {}
    explicit Panel(SharedBox box) : Panel() { this->box(std::move(box)); }

    Panel& box(Box box) { return this->box(SharedBox(std::move(box))); }
    Panel& box(SharedBox box);
    const SharedBox& box() const;
    /// Changes single parts of what the panel shows; no one else's box changes with it:
    /// `panel.edit([](Box& box) { box.border_color = GOLD; });`
    template <class Change> Panel& edit(Change&& change)
    {
        Box copy = box().get();
        change(copy);
        return box(std::move(copy));
    }

protected:
    void draw(Painter& painter) override;
    Vec2 content_size() const override;
    void place_children() override;

private:
    std::optional<SharedBox> own_box_;
};

/// A frame of fixed size, 1280 × 720 unless told otherwise, fitted into its parent and centred. What stands in it
/// uses the frame's own coordinates.
class Stage : public Fluent<Stage> {
public:
    explicit Stage(Vec2 frame = {1280, 720}) : frame_(frame) {}

protected:
    void settle(Vec2 parent_size) override;

private:
    Vec2 frame_;
};

} // namespace kit
