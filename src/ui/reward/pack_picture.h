#pragma once

#include "kit/kit.h"
#include "run/data/pack_config.h"

namespace ui {

/// A closed pack as it lies there. Those whose art serves several have their name printed over it.
class PackPicture : public kit::Fluent<PackPicture> {
public:
    explicit PackPicture(const run::PackInfo& pack);

protected:
    void draw(kit::Painter& painter) override;

private:
    void draw_title(kit::Painter& painter, const kit::Rect& image) const;

    kit::Texture art_;
    std::string name_;
    std::string title_;
    kit::Color color_;
};

/// A band with gems around a pack, by what is in it: steel for cards, violet for relics, a rainbow
/// that runs for marks.
class PackFrame : public kit::Fluent<PackFrame> {
public:
    explicit PackFrame(run::PackType type);

    /// The colour at that moment; only the rainbow's changes.
    static kit::Color main_color(run::PackType type, float seconds = 0);

protected:
    void draw(kit::Painter& painter) override;
    void on_frame(double seconds) override;

private:
    void draw_rainbow(kit::Painter& painter, const kit::Rect& band) const;
    void draw_gem(kit::Painter& painter, kit::Vec2 center, float radius, float shift) const;

    run::PackType type_;
    float time_ = 0;
};

} // namespace ui
