/*
 * Moves pictures from files or memory into layers of OpenGL array textures, and frees them again.
 * A picture enters through prepare, is unpacked step by step in make_pixels, and after the last
 * step upload finds it a layer and copies its levels there. Files share one time budget a frame,
 * spent first by prepare and then by the queue that tidy works through. tidy ends the frame: it
 * resets the budget, advances the frame number by which old files are found, and then frees the
 * released layers.
 */
#include "base/contains.h"
#include "kit/machine/load_ahead.h"
#include "kit/machine/renderer.h"

#include "base/clock.h"
#include "base/resources.h"

namespace kit {

namespace {

constexpr int MOST_BYTES = 16 << 20;           // of one array
constexpr int64_t MOST_FILE_BYTES = 180 << 20; // of all; a full battle needs 60
constexpr int UNPACKING_USEC = 3500;           // a frame

} // namespace

int TextureArrays::make_array(int width, int height, int levels, int layers)
{
    Array array{0,
                width,
                height,
                levels,
                std::vector<bool>(size_t(layers), false),
                std::vector<TextureData*>(size_t(layers), nullptr)};
    glGenTextures(1, &array.id);
    glBindTexture(GL_TEXTURE_2D_ARRAY, array.id);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, levels, GL_RGBA8, width, height, layers);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER,
                    levels > 1 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // Pictures hold their array's index, so emptied slots are refilled in place and the vector is
    // never compacted.
    for (size_t i = 0; i < arrays_.size(); i++)
        if (arrays_[i].id == 0) {
            arrays_[i] = std::move(array);
            return int(i);
        }
    arrays_.push_back(std::move(array));
    return int(arrays_.size()) - 1;
}

void TextureArrays::take_layer(TextureData& data, int width, int height)
{
    int levels = 1;
    // Counts the levels down to a single pixel: 256 × 100 gives 9. The unpacked picture must hold
    // as many, since upload reads one for each.
    while ((std::max(width, height) >> levels) > 0)
        levels++;
    int alike = 0;
    for (size_t i = 0; i < arrays_.size(); i++) {
        Array& array = arrays_[i];
        // Comparing levels also keeps one-level targets from counting as alike for larger
        // pictures.
        if (array.id == 0 || array.width != width || array.height != height ||
            array.levels != levels)
            continue;
        alike++;
        for (size_t layer = 0; layer < array.used.size(); layer++)
            if (!array.used[layer]) {
                array.used[layer] = true;
                data.array = int(i);
                data.layer = int(layer);
                return;
            }
    }
    // One picture of its size needs one place; the more there are, the more will come.
    const int wanted = alike == 0 ? 1 : alike == 1 ? 3 : 8;
    // 1024 × 1024 takes 4 MiB a layer, so at most 4 fit even when 8 are wanted. Above 16 MiB the
    // division gives 0, and the clamp still grants one layer.
    const int layers = std::clamp(MOST_BYTES / (width * height * 4), 1, wanted);
    data.array = make_array(width, height, levels, layers);
    data.layer = 0;
    arrays_[size_t(data.array)].used[0] = true;
}

bool TextureArrays::prepare(const std::shared_ptr<TextureData>& data)
{
    data->last_frame = frame_;
    if (data->array >= 0)
        return true;
    if (!data->path.empty() && !base::has_arrived(data->path))
        return false;
    // Only the call that starts the unpacking queues the picture, so being drawn again while half
    // done does not queue it twice.
    const bool begun = data->pixels != nullptr;
    if (make_pixels(*data))
        return true;
    if (!begun && data->pixels)
        expect(data); // it is finished even if nothing draws it any more
    return false;
}

bool TextureArrays::make_pixels(TextureData& data)
{
    // Pictures made by code never wait and use none of the budget, so their unpacking always ends
    // within this call.
    const bool is_file = !data.path.empty(), waits = is_file && may_be_late();
    if (waits && unpacking_ > UNPACKING_USEC)
        return false;
    // Set back by the time already used, so that the difference below is the whole frame's sum:
    // 2000 used before and 1000 now read as 3000.
    const int64_t begun = base::uptime_usec() - unpacking_;
    if (!data.pixels)
        data.pixels = is_file ? std::make_unique<TexturePixels>(data.path)
                              : std::make_unique<TexturePixels>(std::exchange(data.image, {}));
    bool more = true;
    // The budget is checked between steps, so one begun at 3400 may run past the limit.
    while (more && !(waits && unpacking_ > UNPACKING_USEC)) {
        more = data.pixels->step();
        if (!more)
            upload(data);
        if (is_file)
            unpacking_ = base::uptime_usec() - begun;
    }
    return !more;
}

void TextureArrays::upload(TextureData& data)
{
    const std::unique_ptr<TexturePixels> pixels = std::move(data.pixels);
    take_layer(data, pixels->levels[0].width, pixels->levels[0].height);
    data.opaque = pixels->opaque;
    Array& array = arrays_[size_t(data.array)];
    // Only files are entered, as they can be loaded again; a used layer with a null entry keeps
    // its array from being forgotten.
    if (!data.path.empty())
        array.files[size_t(data.layer)] = &data;
    glBindTexture(GL_TEXTURE_2D_ARRAY, array.id);
    for (int level = 0; level < array.levels; level++) {
        const Image& image = pixels->levels[size_t(level)];
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, data.layer, image.width, image.height, 1,
                        GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    }
}

std::shared_ptr<TextureData> TextureArrays::make_target(int width, int height, Vec2 size)
{
    auto data = std::make_shared<TextureData>();
    data->size = size;
    data->array = make_array(width, height, 1, 1);
    arrays_[size_t(data->array)].used[0] = true;
    return data;
}

void TextureArrays::expect(const std::shared_ptr<TextureData>& data)
{
    if (!waits_for_files)
        expected_.push_back(data);
}

void TextureArrays::complete(const std::shared_ptr<TextureData>& data)
{
    // A count of 1 lifts the time limit for this one call. A file that has not arrived is still
    // left out.
    const int whole = std::exchange(whole_frames, 1);
    prepare(data);
    whole_frames = whole;
}

void load_ahead(const Texture& picture)
{
    if (Renderer* const known = renderer(); known && picture)
        known->textures.expect(picture.data());
}

void load_now(const Texture& picture)
{
    if (Renderer* const known = renderer(); known && picture)
        known->textures.complete(picture.data());
}

void show_whole(int frames)
{
    if (Renderer* const known = renderer())
        known->textures.whole_frames = std::max(known->textures.whole_frames, frames);
}

void TextureArrays::release(int array, int layer)
{
    // The entry goes at once so that the pointer is not followed again, while `used` stays set
    // until tidy, so nobody gets the layer before then.
    arrays_[size_t(array)].files[size_t(layer)] = nullptr;
    released_.push_back({array, layer});
}

void TextureArrays::tidy()
{
    const int whole = std::exchange(whole_frames, 0); // what comes later may still wait
    while (!expected_.empty()) {
        const std::shared_ptr<TextureData> next = expected_.front().lock();
        // Entries that have died, are uploaded already or whose file has not arrived just leave
        // the queue; prepare can still load the last kind when drawn.
        const bool comes = next && next->array < 0 && base::has_arrived(next->path);
        // Out of time: it stays in front and goes on next frame. This must come before the budget
        // is reset below.
        if (comes && !make_pixels(*next))
            break;
        // Counts as drawn now, or forget_files could drop it before its first use.
        if (next)
            next->last_frame = frame_;
        expected_.pop_front();
    }
    ++frame_;
    whole_frames = std::max(0, whole - 1);
    unpacking_ = 0;
    // Runs before the loop below, so what it releases is freed in this same call.
    forget_files();
    for (const auto& [number, layer] : released_) {
        Array& array = arrays_[size_t(number)];
        array.used[size_t(layer)] = false;
        if (!base::contains(array.used, true)) {
            glDeleteTextures(1, &array.id);
            // An id of 0 marks the slot as free for make_array, and its size of 0 adds nothing to
            // the sum.
            array = {};
        }
    }
    released_.clear();
}

int64_t TextureArrays::bytes() const
{
    int64_t sum = 0;
    for (const Array& array : arrays_)
        sum += array.bytes();
    return sum;
}

int TextureArrays::Array::last_frame() const
{
    int latest = 0;
    for (size_t layer = 0; layer < used.size(); layer++) {
        if (used[layer] && !files[layer])
            return -1;
        if (files[layer])
            latest = std::max(latest, files[layer]->last_frame);
    }
    return latest;
}

/// Whole arrays at a time, since single places give nothing back.
void TextureArrays::forget_files()
{
    int64_t sum = bytes();
    // With frame_ at 20, arrays last drawn in 5 and 9 may go, 5 first; one drawn in 19, the frame
    // just ended, stays. A released array reports -1 and is not picked twice.
    while (sum > MOST_FILE_BYTES) {
        Array* oldest = nullptr;
        for (Array& array : arrays_)
            if (const int frame = array.id ? array.last_frame() : -1;
                frame > 0 && frame < frame_ - 1 && (!oldest || frame < oldest->last_frame()))
                oldest = &array;
        if (!oldest)
            return;
        sum -= oldest->bytes();
        // An index of -1 makes the next prepare load the file again.
        for (size_t layer = 0; layer < oldest->used.size(); layer++)
            if (TextureData* const data = oldest->files[layer])
                release(std::exchange(data->array, -1), int(layer));
    }
}

Image TextureArrays::read(const TextureData& data)
{
    if (data.array < 0)
        return data.image;
    const Array& array = arrays_[size_t(data.array)];
    Image image(array.width, array.height);
    GLuint frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTextureLayer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, array.id, 0, data.layer);
    glReadPixels(0, 0, array.width, array.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    glDeleteFramebuffers(1, &frame);
    // Divides the colour by its alpha: 64 at alpha 128 becomes 127. Alpha 0 is skipped, as it
    // cannot divide, and 255 would change nothing.
    for (Image::Pixel& p : image.pixels)
        if (p.a > 0 && p.a < 255)
            p = {uint8_t(std::min(255, p.r * 255 / p.a)), uint8_t(std::min(255, p.g * 255 / p.a)),
                 uint8_t(std::min(255, p.b * 255 / p.a)), p.a};
    return image;
}

} // namespace kit
