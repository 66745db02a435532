#pragma once

#include <functional>

namespace players {

/// Does `work(0)` to `work(count - 1)` in that many threads, each when one of them is free.
void side_by_side(int count, int threads, const std::function<void(int)>& work);

} // namespace players
