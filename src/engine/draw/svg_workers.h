#pragma once
#include "engine/draw/svg.h"
#include <condition_variable>
#include <future>
#include <thread>

namespace engine {

// Threads that rasterise while the game goes on. They take the newest request first, because its picture is
// the most likely to be on the screen.
class SvgWorkers {
public:
    SvgWorkers();
    std::future<SvgPixels> Request(std::string file, int width, bool grey);

private:
    void Work(std::stop_token stop);

    std::mutex lock_;
    std::condition_variable_any requested_;
    std::vector<std::packaged_task<SvgPixels()>> requests_;
    // Must be the last field, so that the threads end before the other fields are destroyed.
    std::vector<std::jthread> threads_;
};

} // namespace engine
