/*
 * Threads take indexes from one shared counter, so each index is worked on once, and the call
 * returns only when the workers are done.
 */
#include "players/side_by_side.h"

#include <atomic>
#include <thread>
#include <vector>

namespace players {

void side_by_side(int count, int threads, const std::function<void(int)>& work)
{
    std::atomic<int> next = 0;
    std::vector<std::thread> workers; // browsers lack std::jthread
    // With `threads` at 0 no work is done.
    for (int i = 0; i < threads; ++i)
        workers.emplace_back([&] {
            for (int n = next++; n < count; n = next++)
                work(n);
        });
    for (std::thread& worker : workers)
        worker.join();
}

} // namespace players
