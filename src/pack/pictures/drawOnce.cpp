/*
 * Keeps finished drawings in the user's cache folder, so that an SVG already drawn at the same
 * size is only unpacked. drawOnce looks there first and otherwise draws and stores the result;
 * without a cache folder it just draws. Each use renews a file's time, by which forgetOldDrawings
 * later finds those unused for 30 days.
 */
#include "pack/pictures/drawOnce.h"

#include <fmt/format.h>
#include <librsvg/rsvg.h>
#include <zstd.h>

#include <chrono>
#include <cstdlib>
#include <optional>

#include "pack/package/Package.h"

namespace fs = std::filesystem;

namespace {
constexpr std::chrono::hours keptFor{24 * 30};

// Another version of the library may draw otherwise. Empty: nowhere.
fs::path folder() {
    const char* const caches = std::getenv("XDG_CACHE_HOME");
    const char* const home = std::getenv("HOME");
    const fs::path all = caches ? fs::path(caches) : home ? fs::path(home) / ".cache" : fs::path();
    return all.empty() ? all : all / "quillmarch" / ("smooth-drawings-" LIBRSVG_VERSION);
}

std::optional<Image> read(const fs::path& file, int width, int height) {
    std::error_code failure;
    // Renews the time and finds out in the same step whether the file is there.
    fs::last_write_time(file, fs::file_time_type::clock::now(), failure);
    if (failure) return std::nullopt;
    const std::string packed = readFile(file);
    Image image(width, height);
    const std::size_t size =
        ZSTD_decompress(image.pixels.data(), image.bytes().size(), packed.data(), packed.size());
    // An error code of zstd never equals the size, so a damaged file counts as missing and is
    // drawn again.
    return size == image.bytes().size() ? std::optional(std::move(image)) : std::nullopt;
}

void keep(const fs::path& file, const Image& image) {
    std::string packed(ZSTD_compressBound(image.bytes().size()), '\0');
    // Level 1 packs quickly rather than tightly.
    packed.resize(ZSTD_compress(packed.data(), packed.size(), image.bytes().data(), image.bytes().size(), 1));
    try {
        writeFile(file, packed);
    } catch (const std::exception&) {  // a full or locked disk only costs time
    }
}

// Outlines are made by filters, which know no half covered pixels.
Image drawSmoothly(const std::string& svg, int width, int height) {
    // Each pixel becomes the average of four, which gives soft edges.
    return drawSvg(svg, 2 * width, 2 * height).half();
}
}  // namespace

Image drawOnce(const std::string& svg, int width, int height) {
    if (folder().empty()) return drawSmoothly(svg, width, height);
    const fs::path file = folder() / fmt::format("{:016x}-{}x{}", fingerprint(svg), width, height);
    if (std::optional<Image> known = read(file, width, height)) return std::move(*known);
    Image image = drawSmoothly(svg, width, height);
    keep(file, image);
    return image;
}

void forgetOldDrawings() {
    std::error_code failure;
    const fs::file_time_type oldest = fs::file_time_type::clock::now() - keptFor;
    // A folder that doesn't exist yields no entries, so there is nothing to do.
    for (const fs::directory_entry& file : fs::directory_iterator(folder(), failure))
        if (file.last_write_time(failure) < oldest) fs::remove(file.path(), failure);
}
