#pragma once

#include "kit/kit.h"
#include "kit/machine/sound.h"
#include "ui/chance/table_view.h"
#include "ui/chance/throw_data.h"

#include <string>

namespace ui {

/// A die that falls onto the table, hops and comes to rest on the face it was told.
class DiceDie : public kit::Fluent<DiceDie> {
public:
    DiceDie();

    /// The point of the screen where it comes to rest.
    DiceDie& land_at(kit::Vec2 point);
    kit::Task<> roll_to(int face);
    bool rolling() const { return rolling_; }
    /// Lies still at once.
    void skip();
    /// How long a result is shown that nobody has to confirm.
    double hold_seconds() const { return config_.hold_seconds; }

    /// That face on top, upright to the viewer.
    static kit::Turn face_up(int face);

protected:
    void draw(kit::Painter& painter) override;

private:
    friend class DieFace;
    kit::Task<> tumble();
    /// False when the rest is to be skipped.
    kit::Task<bool> phase(double seconds, std::function<void(float)> step);
    void pose(kit::Vec3 at, float angle);

    DiceData config_;
    kit::Texture art_;
    kit::Vec2 land_at_{640, 470};
    kit::Vec3 rest_{}; // of its centre
    kit::Turn final_{};
    kit::Pose pose_{};
    std::optional<kit::Tween> motion_;
    bool rolling_ = false;
    bool skipped_ = false;
    kit::Voice voice_;
};

/// One face of the same die, lying flat.
class DieFace : public kit::Fluent<DieFace> {
public:
    explicit DieFace(int face);

protected:
    void draw(kit::Painter& painter) override;

private:
    int face_;
    kit::Texture art_;
};

} // namespace ui
