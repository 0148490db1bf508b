/*
 * Turns image files into plain rows of four bytes a pixel and back, and prepares such rows for a
 * page. Reading goes by the first bytes of the content, to libjpeg or else to libpng, and both are
 * told to deliver the same layout, on which all the other methods count. Those leave their own
 * pixels as they are and hand out new ones.
 */
#include "engine/render/Pixels.h"

#include <cstdio>  // which jpeglib.h forgets

#include <jpeglib.h>
#include <png.h>

#include <algorithm>
#include <array>
#include <csetjmp>
#include <utility>

#include "engine/base/Log.h"

Color Pixels::at(int x, int y) const {
    // Nothing is checked here: x and y must lie inside the picture.
    const std::uint8_t* const pixel = &pixels[4 * (static_cast<std::size_t>(y) * width + x)];
    return {pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, pixel[3] / 255.0f};
}

// Each pixel of the frame takes the nearest one of the picture: with a margin of 8 and a width of
// 10, columns 0 to 8 read column 0, and those from 17 on read column 9. The picture must not be
// empty, or clamp has no valid range.
std::vector<std::uint8_t> Pixels::premultiplied(int fullWidth, int fullHeight, int margin) const {
    std::vector<std::uint8_t> framed;
    framed.reserve(4ull * fullWidth * fullHeight);
    for (int y = 0; y < fullHeight; ++y) {
        const std::size_t row = static_cast<std::size_t>(std::clamp(y - margin, 0, height - 1)) * width;
        for (int x = 0; x < fullWidth; ++x) {
            const std::uint8_t* const pixel = &pixels[4 * (row + std::clamp(x - margin, 0, width - 1))];
            // Adding 127 rounds to the nearest: 3 at alpha 128 gives 511 / 255 = 2, where plain
            // division would give 1.
            for (int i = 0; i < 3; ++i)
                framed.push_back(static_cast<std::uint8_t>((pixel[i] * pixel[3] + 127) / 255));
            framed.push_back(pixel[3]);
        }
    }
    return framed;
}

// Odd sides round up, and the last column or row then counts twice: of 5 columns, the third new
// one reads column 4 two times.
Pixels Pixels::halved() const {
    Pixels half{(width + 1) / 2, (height + 1) / 2, {}};
    half.pixels.reserve(4ull * half.width * half.height);
    for (int y = 0; y < half.height; ++y) {
        for (int x = 0; x < half.width; ++x) {
            std::array<int, 4> sum{};  // of four pixels, colours by how much they cover
            for (int i = 0; i < 4; ++i) {
                const int column = std::min(2 * x + i % 2, width - 1),
                          row = std::min(2 * y + i / 2, height - 1);
                const std::uint8_t* const pixel =
                    &pixels[4 * (static_cast<std::size_t>(row) * width + column)];
                // Weighted by alpha, so that the colour of clear pixels does not bleed in. One
                // full red among three clear ones stays 255 red, with alpha 63.
                for (int part = 0; part < 3; ++part) sum[part] += pixel[part] * pixel[3];
                sum[3] += pixel[3];
            }
            // Four clear pixels add up to 0, and the 1 keeps that from being a division by zero.
            for (int part = 0; part < 3; ++part)
                half.pixels.push_back(static_cast<std::uint8_t>(sum[part] / std::max(sum[3], 1)));
            half.pixels.push_back(static_cast<std::uint8_t>(sum[3] / 4));
        }
    }
    return half;
}

bool Pixels::writePng(const std::string& file) const {
    png_image head{};
    head.version = PNG_IMAGE_VERSION;
    head.width = static_cast<png_uint_32>(width);
    head.height = static_cast<png_uint_32>(height);
    head.format = PNG_FORMAT_RGBA;
    head.flags = PNG_IMAGE_FLAG_FAST;  // a quarter of the time for a slightly larger file
    if (png_image_write_to_file(&head, file.c_str(), 0, pixels.data(), 0, nullptr)) return true;
    Log::error(file + ": " + head.message);
    return false;
}

std::string Pixels::jpeg() const {
    jpeg_compress_struct job{};
    jpeg_error_mgr errors{};
    job.err = jpeg_std_error(&errors);
    jpeg_create_compress(&job);
    // Starting from null, the library allocates the buffer and lets it grow. Pointer and size are
    // final only after jpeg_finish_compress, and destroying the job does not free it.
    unsigned char* memory = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&job, &memory, &size);
    job.image_width = static_cast<JDIMENSION>(width);
    job.image_height = static_cast<JDIMENSION>(height);
    job.input_components = 4;
    job.in_color_space = JCS_EXT_RGBX;
    // Derives its settings from the colour space, which therefore must be set before.
    jpeg_set_defaults(&job);
    jpeg_start_compress(&job, TRUE);
    while (job.next_scanline < job.image_height) {
        JSAMPROW row = const_cast<JSAMPROW>(&pixels[4ull * width * job.next_scanline]);
        jpeg_write_scanlines(&job, &row, 1);
    }
    jpeg_finish_compress(&job);
    std::string content(reinterpret_cast<const char*>(memory), size);
    jpeg_destroy_compress(&job);
    std::free(memory);
    return content;
}

namespace {
constexpr unsigned mostPixels = 4096;  // to each side

struct JpegErrors {
    jpeg_error_mgr handlers;  // first, since that is what the library hands back
    std::jmp_buf wayOut;
};

// A broken file jumps out of the middle, over nothing that would have to be tidied up.
bool readJpeg(std::string_view content, Pixels& image) {
    jpeg_decompress_struct job{};
    JpegErrors errors{};
    job.err = jpeg_std_error(&errors.handlers);
    errors.handlers.output_message = [](j_common_ptr) {};
    errors.handlers.error_exit = [](j_common_ptr broken) {
        std::longjmp(reinterpret_cast<JpegErrors*>(broken->err)->wayOut, 1);
    };
    bool isRead = false;
    if (setjmp(errors.wayOut) == 0) {
        jpeg_create_decompress(&job);
        jpeg_mem_src(&job, reinterpret_cast<const unsigned char*>(content.data()), content.size());
        jpeg_read_header(&job, TRUE);
        // Checked before anything is allocated for the pixels, which so take 64 MiB at most.
        if (job.image_width <= mostPixels && job.image_height <= mostPixels) {
            job.out_color_space = JCS_EXT_RGBA;
            jpeg_start_decompress(&job);
            image = {static_cast<int>(job.output_width), static_cast<int>(job.output_height), {}};
            image.pixels.resize(4ull * job.output_width * job.output_height);
            while (job.output_scanline < job.output_height) {
                JSAMPROW row = &image.pixels[4ull * job.output_width * job.output_scanline];
                jpeg_read_scanlines(&job, &row, 1);
            }
            // Set when nothing can jump any more, so after a jump it is still false.
            isRead = true;
        }
    }
    // Reached after success, refusal and jump alike; it also ends a job that was not finished.
    jpeg_destroy_decompress(&job);
    return isRead;
}
}  // namespace

std::optional<Pixels> Pixels::fromFile(std::string_view content) {
    if (content.starts_with("\xFF\xD8")) {
        Pixels photo;
        return readJpeg(content, photo) ? std::optional(std::move(photo)) : std::nullopt;
    }
    png_image head{};
    head.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&head, content.data(), content.size())) return std::nullopt;
    // Between the two calls, so that libpng converts to it; PNG_IMAGE_SIZE counts with it, too.
    head.format = PNG_FORMAT_RGBA;
    Pixels image;
    if (head.width <= mostPixels && head.height <= mostPixels) {
        image = {static_cast<int>(head.width), static_cast<int>(head.height), {}};
        image.pixels.resize(PNG_IMAGE_SIZE(head));
        if (png_image_finish_read(&head, nullptr, image.pixels.data(), 0, nullptr)) return image;
    }
    // For a picture that was too large: only finishing the read would have freed what the begin
    // allocated.
    png_image_free(&head);
    return std::nullopt;
}
