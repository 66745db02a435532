#pragma once

#include "kit/tree/control.h"

#include <array>
#include <optional>

namespace ui {

/// What lies on the desk and can be taken up.
enum class DeskThing : uint8_t { PHOTO_1, PHOTO_2, BINDER, CUP, MAT, DECK, COUNT };

/// The desk from above, with what the player has put on it. It fills a frame of 1280 × 720, and all
/// places count in that frame.
class DeskArt : public kit::Fluent<DeskArt> {
public:
    static constexpr int POCKETS = 8; // of the binder's open pages

    /// Empty pictures show the thing as it was bought.
    struct Things {
        kit::Texture playmat, sleeve;
        kit::Color playmat_color{.12f, .3f, .26f};
        std::array<kit::Texture, POCKETS> binder;
    };
    DeskArt& show_things(Things things);
    /// A frame round what the pointer is on.
    DeskArt& point_at(std::optional<DeskThing> thing);

    static kit::Rect place_of(DeskThing thing);
    /// Where the card stands in one of the two photo stands.
    static kit::Rect photo_place(int stand);

protected:
    void draw(kit::Painter& painter) override;

private:
    Things things_;
    std::optional<DeskThing> pointed_;
};

/// A mat without a picture, from straight above.
class PlainMat : public kit::Fluent<PlainMat> {
public:
    explicit PlainMat(const kit::Color& cloth) : cloth_(cloth) {}

protected:
    void draw(kit::Painter& painter) override;

private:
    kit::Color cloth_;
};

/// The binder opened in front of the player, in the same frame.
class BinderArt : public kit::Fluent<BinderArt> {
public:
    static kit::Rect pocket_place(int pocket);

protected:
    void draw(kit::Painter& painter) override;
};

/// The clear film of a pocket, over its card. An empty one says that there is room.
class PocketFilm : public kit::Fluent<PocketFilm> {
public:
    explicit PocketFilm(bool empty) : empty_(empty) {}

protected:
    void draw(kit::Painter& painter) override;

private:
    bool empty_;
};

/// The light on the glass of a photo stand.
class PhotoGlass : public kit::Fluent<PhotoGlass> {
protected:
    void draw(kit::Painter& painter) override;
};

} // namespace ui
