#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace kit {

/// The canvas has 32 × 32 fields; a drawing covers some of them.
struct Fields {
    static constexpr int COUNT = 32;
    int left = 0, top = 0, right = COUNT - 1, bottom = COUNT - 1; // all included
};

/// Remembers for each field what was drawn on it, to find the part of the screen that a frame
/// changes.
class ChangeMap {
public:
    void add(const Fields& fields, uint64_t drawing);
    /// What was drawn so far is hidden.
    void cover() { now_.fill(0); }
    /// Ends the frame. Few rectangles that hold all changes, none when it looks like the last one.
    std::vector<Fields> changes();
    /// The next frame counts as new everywhere.
    void forget() { known_ = false; }

private:
    std::array<uint64_t, Fields::COUNT * Fields::COUNT> now_{}, last_{};
    bool known_ = false;
};

} // namespace kit
