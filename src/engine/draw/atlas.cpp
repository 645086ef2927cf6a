#include "engine/draw/atlas.h"
#include "engine/draw/screen.h"
#include "engine/draw/svg_workers.h"
#include "engine/object/clock.h"
#include "engine/object/files.h"
#include <chrono>
#include <cstdlib>
#include <deque>
#include <map>

namespace engine {

// Pixels around a picture that repeat its edge. Without them, a thin line of the next picture could show.
// They are two, because a drawing's exact height can be almost one pixel more than its rows.
static constexpr int kMargin = 2;
static constexpr int kSmallest = -3, kLargest = 2; // size levels: 1/8 and 4 times the natural size
// Larger drawings are soft backgrounds, for which half the resolution is enough.
static constexpr float kBackground = 1700 * 1700;
// In drawing units. No drawing is enlarged beyond this length, because it would fill a whole page.
static constexpr float kLongestEnlarged = 2200;
// Small drawings, such as icons with a viewBox of 24 units, are enlarged beyond kLargest, up to this length.
static constexpr float kLongestIcon = 600;
static constexpr uint64_t kForgottenAfter = 10 * 60; // frames

static auto& drawings = *new std::deque<Drawing>(1); // the first stands for "no picture"
static auto& removed = *new std::vector<Picture>;    // their places in `drawings` are free
static auto& pages = *new std::vector<Atlas::Page>;

static std::unique_ptr<SvgWorkers> workers; // only while the atlas works in the background
// The pixels that the workers have been asked for, by drawing and level.
static auto& requested = *new std::map<std::pair<const Drawing*, int>, std::future<SvgPixels>>;
static std::chrono::duration<double> patience; // the time that this frame may still spend on new pixels

Drawing& Atlas::Of(Picture picture) { return drawings[picture.Number()]; }

Picture Atlas::Add(Drawing drawing) {
    Picture picture;
    if (removed.empty()) {
        picture.id_ = uint32_t(drawings.size());
        drawings.emplace_back();
    } else {
        picture = removed.back();
        removed.pop_back();
    }
    Of(picture) = std::move(drawing);
    return picture;
}

// ---- room on the pages ------------------------------------------------------------------------------------

static void AddPage() {
    auto* pixels = static_cast<uint32_t*>(std::calloc(Atlas::kSide * Atlas::kSide, sizeof(uint32_t)));
    pages.push_back({pixels, Shelves(Atlas::kSide), {}});
    Atlas::Page& page = pages.back();
    page.shelves.Take(4, 4);
    for (int y = 0; y < 4; ++y)
        std::fill_n(pixels + y * Atlas::kSide, 4, 0xFFFFFFFF);
    page.changes.push_back({0, 0, 4, 4});
}

std::vector<Atlas::Page>& Atlas::Pages() {
    if (pages.empty())
        AddPage(); // plain colours are painted with the white pixels that every page has
    return pages;
}

static void GiveBack(const Patch& patch) {
    pages[patch.page].shelves.Give(patch.place, patch.width + 2 * kMargin);
}

static bool TakeRoom(Patch& patch) {
    for (size_t i = 0; i < pages.size(); ++i) {
        patch.page = int(i);
        patch.place = pages[i].shelves.Take(patch.width + 2 * kMargin, patch.height + 2 * kMargin);
        if (patch.place.x >= 0)
            return true;
    }
    return false;
}

// Removes the drawing's pixels at each size for which `condition` is true.
static void ForgetIf(Drawing& drawing, bool (*condition)(const Patch&)) {
    std::erase_if(drawing.patches, [condition](const Patch& patch) {
        const bool forgotten = condition(patch);
        if (forgotten)
            GiveBack(patch);
        return forgotten;
    });
}

static void ForgetUnseen() {
    for (Drawing& drawing : drawings)
        if (!drawing.path.empty())
            ForgetIf(drawing,
                     [](const Patch& patch) { return patch.seen + kForgottenAfter <= Clock::frame; });
}

// Copies the pixels to a free place on a page, and repeats their edges around them.
static const Patch& Store(Drawing& drawing, Patch patch, const uint32_t* pixels, int stride) {
    ForgetIf(drawing, [](const Patch& old) { return old.outdated; });
    if (!TakeRoom(patch)) {
        ForgetUnseen();
        if (!TakeRoom(patch)) {
            AddPage();
            if (!TakeRoom(patch))
                throw BadData("picture '" + drawing.path + "' is too large");
        }
    }
    Atlas::Page& page = pages[patch.page];
    int width = patch.width + 2 * kMargin, height = patch.height + 2 * kMargin;
    for (int y = 0; y < height; ++y) {
        const uint32_t* from = pixels + std::clamp(y - kMargin, 0, patch.height - 1) * stride;
        uint32_t* to = page.pixels + (patch.place.y + y) * Atlas::kSide + patch.place.x;
        std::copy_n(from, patch.width, to + kMargin);
        std::fill_n(to, kMargin, from[0]);
        std::fill_n(to + kMargin + patch.width, kMargin, from[patch.width - 1]);
    }
    page.changes.push_back({patch.place.x, patch.place.y, width, height});
    patch.from = Vec2{float(patch.place.x + kMargin), float(patch.place.y + kMargin)} / Atlas::kSide;
    patch.to = patch.from + patch.to / Atlas::kSide;
    patch.seen = Clock::frame;
    drawing.patches.push_back(patch);
    return drawing.patches.back();
}

void Atlas::Put(Drawing& drawing, const uint32_t* pixels, int width, int height) {
    Store(drawing, {0, 0, {}, width, height, {}, {float(width), float(height)}, 0}, pixels, width);
}

void Atlas::Remove(Picture picture) {
    ForgetIf(Of(picture), [](const Patch&) { return true; });
    removed.push_back(picture);
}

void Atlas::Refresh() {
    requested.clear();
    for (Drawing& drawing : drawings)
        if (!drawing.path.empty())
            for (Patch& patch : drawing.patches)
                patch.outdated = true;
}

// ---- drawing ----------------------------------------------------------------------------------------------

std::string Drawing::File() const { return Files::Assets() + "/sprites/" + path + ".svg"; }

static int WidthAt(const Drawing& drawing, int level) {
    float scale = std::ldexp(float(Screen::Width()) / 1080, level);
    if (drawing.size.x * drawing.size.y > kBackground)
        scale /= 2;
    constexpr float kLongest = 4000; // pixels: the drawing must fit on a page
    scale = std::min(scale, kLongest / std::max(drawing.size.x, drawing.size.y));
    return std::max(int(std::lround(drawing.size.x * scale)), 1);
}

static Patch Keep(Drawing& drawing, int level, const SvgPixels& pixels) {
    const float width = float(pixels.width);
    const Vec2 end{width, drawing.size.y * width / drawing.size.x};
    return Store(drawing, {level, 0, {}, pixels.width, pixels.height, {}, end, 0}, pixels.colors.data(),
                 pixels.width);
}

static Patch Draw(Drawing& drawing, int level) {
    return Keep(drawing, level, RasterizeSvg(drawing.File(), WidthAt(drawing, level), drawing.isGrey));
}

// Makes the picture at half the size: each new pixel is the average of four. That is much faster than
// rasterising.
static Patch Halve(Drawing& drawing, const Patch& larger) {
    Patch patch = larger;
    --patch.level;
    patch.width = (larger.width + 1) / 2;
    patch.height = (larger.height + 1) / 2;
    patch.to = (larger.to - larger.from) * (Atlas::kSide / 2);
    std::vector<uint32_t> pixels;
    const uint32_t* from =
        pages[larger.page].pixels + (larger.place.y + kMargin) * Atlas::kSide + larger.place.x + kMargin;
    for (int y = 0; y < patch.height; ++y)
        for (int x = 0; x < patch.width; ++x) {
            const uint32_t* four = from + 2 * y * Atlas::kSide + 2 * x;
            uint32_t middle = 0;
            for (int shift = 0; shift < 32; shift += 8) {
                uint32_t sum = 2;
                for (const uint32_t* one : {four, four + 1, four + Atlas::kSide, four + Atlas::kSide + 1})
                    sum += *one >> shift & 255;
                middle |= sum / 4 << shift;
            }
            pixels.push_back(middle);
        }
    return Store(drawing, patch, pixels.data(), patch.width);
}

static Patch* Known(Drawing& drawing, int level) {
    for (Patch& patch : drawing.patches)
        if (patch.level == level && !patch.outdated)
            return &patch;
    return nullptr;
}

// Returns the level at which the drawing is rasterised when its pixels are needed at `level`.
static int DrawnLevel(const Drawing& drawing, int level) {
    // A drawing up to this area is never rasterised below its natural size: its pixels are halved instead. A
    // larger drawing is rasterised at each size, because halving it would take too long.
    constexpr float kQuicklyHalved = 400 * 400;
    return drawing.size.x * drawing.size.y > kQuicklyHalved ? level : std::max(level, 0);
}

// Returns the pixels that can be shown until those for `level` are ready, or null.
static Patch* Closest(Drawing& drawing, int level) {
    auto distance = [level](const Patch& patch) { return std::abs(patch.level - level); };
    const auto closest = std::ranges::min_element(drawing.patches, {}, distance);
    return closest == drawing.patches.end() ? nullptr : &*closest;
}

static Patch Make(Drawing& drawing, int level) {
    if (const Patch* known = Known(drawing, level))
        return *known;
    return level < DrawnLevel(drawing, level) ? Halve(drawing, Make(drawing, level + 1))
                                              : Draw(drawing, level);
}

// ---- in the background ------------------------------------------------------------------------------------

// Writes to all of the page's memory, because the system provides memory only at the first write. During a
// run, that could take longer than a frame.
static void TouchMemory(const Atlas::Page& page) {
    constexpr int kPixelsInMemoryPage = 1024;
    volatile uint32_t* pixels = page.pixels;
    for (int i = 0; i < Atlas::kSide * Atlas::kSide; i += kPixelsInMemoryPage)
        pixels[i] = pixels[i];
}

void Atlas::WorkInBackground(bool on) {
    requested.clear();
    workers = on ? std::make_unique<SvgWorkers>() : nullptr;
    if (!on)
        return;
    constexpr double kPagesAtFullSize = 4; // enough for the home screen and a run at 1080 x 1920
    const double share = std::min(Screen::Width() / 1080.0, 1.0);
    while (double(pages.size()) < kPagesAtFullSize * share * share)
        AddPage();
    std::ranges::for_each(pages, TouchMemory);
}

void Atlas::BeginFrame() { patience = std::chrono::duration<double>(kPatience); }

static std::future<SvgPixels>& Requested(const Drawing& drawing, int level) {
    std::future<SvgPixels>& pixels = requested[{&drawing, level}];
    if (!pixels.valid())
        pixels = workers->Request(drawing.File(), WidthAt(drawing, level), drawing.isGrey);
    return pixels;
}

static void MakeIfInTime(Drawing& drawing, int level) {
    const auto begun = std::chrono::steady_clock::now();
    const int drawnLevel = DrawnLevel(drawing, level);
    const bool inTime = patience.count() > 0;
    if (!Known(drawing, drawnLevel)) {
        std::future<SvgPixels>& pixels = Requested(drawing, drawnLevel);
        if (inTime && pixels.wait_for(patience) == std::future_status::ready)
            Keep(drawing, drawnLevel, pixels.get());
    }
    if (inTime && Known(drawing, drawnLevel))
        Make(drawing, level);
    patience -= std::chrono::steady_clock::now() - begun;
}

// ---- for the painter --------------------------------------------------------------------------------------

static int LevelFor(const Drawing& drawing, float scale) {
    int level = 0;
    float longest = std::max(drawing.size.x, drawing.size.y);
    constexpr float kBlur = 0.88f; // a picture may be stretched by 1 / 0.88: nobody sees so little blur
    for (float share = scale * kBlur; share > 1; share /= 2) {
        longest *= 2;
        if (longest > (level < kLargest ? kLongestEnlarged : kLongestIcon))
            break;
        ++level;
    }
    for (float share = scale; share <= 0.5f && level > kSmallest; share *= 2)
        --level;
    return level;
}

const Patch* Atlas::Find(Picture picture, float scale) {
    Drawing& drawing = drawings[picture.Number()];
    const int level = drawing.path.empty() ? 0 : LevelFor(drawing, scale);
    Patch* patch = Known(drawing, level);
    if (!patch) {
        if (workers)
            MakeIfInTime(drawing, level);
        else
            Make(drawing, level);
        patch = Known(drawing, level);
    }
    if (!patch)
        patch = Closest(drawing, level);
    if (patch)
        patch->seen = Clock::frame;
    return patch;
}

void Atlas::Prepare(Picture picture) {
    Drawing& drawing = drawings[picture.Number()];
    if (workers && !Known(drawing, 0))
        Requested(drawing, 0);
    else
        Find(picture, 1);
}

} // namespace engine
