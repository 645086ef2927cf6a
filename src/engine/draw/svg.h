#pragma once
// Reads drawings from SVG files. Any thread may call these functions. They throw BadData if the file is damaged.
#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// The part of the drawing that is shown, in drawing units. Point 0 0 needn't lie inside.
struct ViewBox {
    double left, top, width, height;
};
ViewBox ReadViewBox(const std::string& file);

struct SvgPixels {
    int width = 0, height = 0;
    std::vector<uint32_t> colors; // ARGB, premultiplied by alpha
};
// The height follows from the drawing's proportions. The last row of pixels is never covered only in part.
SvgPixels RasterizeSvg(const std::string& file, int width, bool grey = false);

} // namespace engine
