/*
 * Three threads share one list of requests, guarded by `lock_`. Request appends to its end and
 * Work takes from there; the result reaches the caller through the future.
 */
#include "engine/draw/svg_workers.h"

namespace engine {

SvgWorkers::SvgWorkers() {
    constexpr int kThreads = 3;
    for (int i = 0; i < kThreads; ++i)
        threads_.emplace_back([this](std::stop_token stop) { Work(stop); });
}

std::future<SvgPixels> SvgWorkers::Request(std::string file, int width, bool grey) {
    std::lock_guard guard(lock_);
    requests_.emplace_back([=] { return RasterizeSvg(file, width, grey); });
    requested_.notify_one();
    // Still under the lock, or a thread could already have taken the request.
    return requests_.back().get_future();
}

void SvgWorkers::Work(std::stop_token stop) {
    for (;;) {
        std::unique_lock guard(lock_);
        requested_.wait(guard, stop, [this] { return !requests_.empty(); });
        if (stop.stop_requested())
            return;
        std::packaged_task<SvgPixels()> request = std::move(requests_.back());
        requests_.pop_back();
        // Rasterising is slow, so others may use the list meanwhile. An exception goes into the
        // future and doesn't end the thread.
        guard.unlock();
        request();
    }
}

} // namespace engine
