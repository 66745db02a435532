#pragma once

#include "base/names.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace base {

/// A regular expression over code points, in Perl's syntax. Patterns may come from a translation:
/// a broken one is logged once and never matches.
class Pattern {
public:
    /// [0] is all that matched, [1] the first bracket. Views into the searched text.
    using Groups = std::vector<std::string_view>;

    explicit Pattern(std::string_view source);

    /// The first match at or after the byte `start`.
    std::optional<Groups> find(std::string_view text, size_t start = 0) const;

    /// Replaces every match by what `with` makes of it.
    std::string replace(std::string_view text,
                        const std::function<std::string(const Groups&)>& with) const;

private:
    std::shared_ptr<void> code_;
};

} // namespace base
