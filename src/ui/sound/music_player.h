#pragma once

#include "kit/machine/sound.h"
#include "kit/tree/node.h"
#include "ui/sound/music_library.h"

namespace ui {

/// Plays one piece of music at a time. The latest request wins, whatever still fades. Music fades
/// when the player leaves the tree.
class MusicPlayer : public kit::Node {
public:
    struct Change {
        double fade_out = .4;
        bool crossfade = false; // the new piece does not wait until the old one is gone
        double start_after = 0; // with a crossfade
    };

    /// Nothing happens when it plays already; null stops the music at once.
    void play(const Track* track, Change change);
    void play(const Track* track) { play(track, {}); }
    void stop(double fade = 0);

    /// Of the piece that plays or is about to.
    const std::string& current_id() const { return current_id_; }
    bool playing() const { return voice_.playing(); }

protected:
    void on_left() override { stop(.5); }

private:
    kit::Task<> start_later(Track track, double delay);

    std::string current_id_;
    bool waiting_ = false;
    kit::Voice voice_;
    kit::Voice before_; // still fades while the new piece plays
    kit::Routine start_;
};

} // namespace ui
