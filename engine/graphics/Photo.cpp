#include "engine/graphics/Photo.h"

#include <algorithm>
#include <csetjmp>
#include <cstdio>

#include <jpeglib.h>   // it wants <cstdio> before it

#include "engine/base/Log.h"

namespace {

// The library ends the program over a broken photo unless somebody takes it from there.
struct Refusal {
    jpeg_error_mgr kind;
    std::jmp_buf back;
    char why[JMSG_LENGTH_MAX];
};
[[noreturn]] void Refuse(j_common_ptr photo) {
    auto* refusal = reinterpret_cast<Refusal*>(photo->err);
    photo->err->format_message(photo, refusal->why);
    std::longjmp(refusal->back, 1);
}

}   // namespace

// Nothing may be made here that has to be cleared away: a refusal jumps over it.
bool ReadPhoto(std::string_view bytes, std::string_view name, Image& read, int mostSide) {
    jpeg_decompress_struct photo = {};
    Refusal refusal = {};
    photo.err = jpeg_std_error(&refusal.kind);
    refusal.kind.error_exit = Refuse;
    refusal.kind.output_message = [](j_common_ptr) {};
    if (setjmp(refusal.back)) {
        jpeg_destroy_decompress(&photo);
        read = {};
        Log::Error("{}: {}", name, refusal.why);
        return false;
    }
    jpeg_create_decompress(&photo);
    jpeg_mem_src(&photo, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    jpeg_read_header(&photo, TRUE);
    const bool fits = std::max(photo.image_width, photo.image_height) <= static_cast<unsigned>(mostSide);   // it may claim any
    if (fits) {
        photo.out_color_space = JCS_EXT_RGBA;
        jpeg_start_decompress(&photo);
        read = Image(static_cast<int>(photo.output_width), static_cast<int>(photo.output_height));
        while (photo.output_scanline < photo.output_height) {
            JSAMPROW row = &read.pixels[static_cast<size_t>(photo.output_height - 1 - photo.output_scanline) * photo.output_width * 4];
            jpeg_read_scanlines(&photo, &row, 1);
        }
        jpeg_finish_decompress(&photo);
    } else {
        Log::Error("{}: a photo of {} x {} pixels", name, photo.image_width, photo.image_height);
    }
    jpeg_destroy_decompress(&photo);
    return fits;
}
