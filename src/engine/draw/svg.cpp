#include "engine/draw/svg.h"
#include "engine/object/data.h"
#include "engine/object/files.h"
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

// Returns the text after `mark`, or an empty text if there is no such mark.
static std::string_view After(std::string_view text, std::string_view mark) {
    const size_t found = text.find(mark);
    return found == text.npos ? std::string_view() : text.substr(found + mark.size());
}

// Returns the viewBox of the <svg> tag, such as "0 0 24 24", or an empty text if the tag has none. Comments
// and the tags inside the drawing can have a viewBox, too, which doesn't count.
static std::string FindViewBox(std::string_view text) {
    while (text.find("<!--") < text.find("<svg"))
        text = After(text, "-->");
    text = After(text, "<svg");
    for (;;) {
        const size_t quote = text.find_first_of("\"'>");
        if (quote == text.npos || text[quote] == '>')
            return "";
        std::string_view name = text.substr(0, quote); // with the space around it, and with "="
        name = name.substr(0, name.find_last_not_of("= \t\r\n") + 1);
        name = name.substr(name.find_last_of(" \t\r\n") + 1);
        const std::string_view mark = text.substr(quote, 1);
        text.remove_prefix(quote + 1);
        if (name == "viewBox")
            return std::string(text.substr(0, text.find(mark)));
        text = After(text, mark);
    }
}

// Searches the text for the viewBox, because the game reads 500 of them at launch, and librsvg would parse
// each whole drawing for it.
ViewBox ReadViewBox(const std::string& file) {
    const std::string text = FindViewBox(Files::Read(file).value_or(""));
    ViewBox box{};
    std::sscanf(text.c_str(), "%lf%*[, \t\r\n]%lf%*[, \t\r\n]%lf%*[, \t\r\n]%lf", &box.left, &box.top,
                &box.width, &box.height);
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
