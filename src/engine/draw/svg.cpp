#include "engine/draw/svg.h"
#include "engine/object/data.h"
#include "engine/platform/files.h"
#include <algorithm>
#include <cstdio>
#include <librsvg/rsvg.h>
#include <memory>

namespace engine {

struct CloseSvg {
    void operator()(RsvgHandle* svg) const { g_object_unref(svg); }
};
using Svg = std::unique_ptr<RsvgHandle, CloseSvg>;

static void Check(const std::string& file, GError* error) {
    if (!error)
        return;
    const std::string problem = error->message;
    g_error_free(error);
    throw BadData(file + ": " + problem);
}

static Svg Open(const std::string& file) {
    GError* error = nullptr;
    Svg svg(rsvg_handle_new_from_file(file.c_str(), &error));
    Check(file, error);
    return svg;
}

// Searches the text for the viewBox, because the game reads 500 of them at launch, and librsvg would parse
// each whole drawing for it.
ViewBox ReadViewBox(const std::string& file) {
    const std::string text = Files::Read(file).value_or("");
    const size_t found = text.find("viewBox", text.find("<svg"));
    ViewBox box{};
    if (found != std::string::npos)
        std::sscanf(&text[found], "viewBox = %*1[\"'] %lf%*[, \t\r\n]%lf%*[, \t\r\n]%lf%*[, \t\r\n]%lf",
                    &box.left, &box.top, &box.width, &box.height);
    if (!(box.width > 0 && box.height > 0))
        throw BadData(file + ": its <svg> needs a viewBox, such as viewBox=\"-100 -100 200 200\"");
    return box;
}

static uint32_t Grey(uint32_t color) {
    const uint32_t r = color >> 16 & 255, g = color >> 8 & 255, b = color & 255;
    return (color & 0xFF000000) | ((r * 77 + g * 151 + b * 28 + 128) >> 8) * 0x010101;
}

SvgPixels RasterizeSvg(const std::string& file, int width, bool grey) {
    const ViewBox box = ReadViewBox(file);
    const Svg svg = Open(file);
    const RsvgRectangle area{0, 0, double(width), width * box.height / box.width};
    SvgPixels pixels{width, std::max(int(area.height + 0.01), 1), {}};
    pixels.colors.resize(size_t(pixels.width) * size_t(pixels.height));

    cairo_surface_t* surface =
        cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(pixels.colors.data()),
                                            CAIRO_FORMAT_ARGB32, pixels.width, pixels.height, width * 4);
    cairo_t* cairo = cairo_create(surface);
    GError* error = nullptr;
    rsvg_handle_render_document(svg.get(), cairo, &area, &error);
    cairo_destroy(cairo);
    cairo_surface_destroy(surface);
    Check(file, error);
    if (grey)
        std::ranges::transform(pixels.colors, pixels.colors.begin(), Grey);
    return pixels;
}

} // namespace engine
