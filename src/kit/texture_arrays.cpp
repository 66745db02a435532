/*
 * Keeps pictures in the layers of OpenGL array textures and decides which of them stay on the
 * card. `prepare` gives a picture a place through `take_layer` and `upload`, which premultiplies
 * the pixels and fills the mipmap levels; `read` goes the other way. A place is an index into
 * `arrays_` and a layer, so a live array keeps its index. `release` only notes a place; `tidy`
 * counts the frame, gives up long idle files and frees the noted places.
 */
#include "kit/texture_arrays.h"

#include "base/clock.h"

#include <cstring>

namespace kit {

namespace {

constexpr int MOST_BYTES = 32 << 20;           // of one array
constexpr int64_t MOST_FILE_BYTES = 180 << 20; // of all; a full battle needs 60
constexpr int IDLE_FRAMES = 120;
constexpr int UNPACKING_USEC = 5000; // a frame

// Adding 127 rounds to the nearest: 200 at alpha 128 gives (25600 + 127) / 255 = 100. Colours are
// weighted before `halved` mixes them, or the colour of transparent pixels would bleed into the
// edges of smaller levels.
std::vector<Image::Pixel> with_premultiplied(const Image& image)
{
    std::vector<Image::Pixel> pixels = image.pixels;
    for (Image::Pixel& p : pixels)
        if (p.a < 255)
            p = {uint8_t((p.r * p.a + 127) / 255), uint8_t((p.g * p.a + 127) / 255),
                 uint8_t((p.b * p.a + 127) / 255), p.a};
    return pixels;
}

/// Two of the four channels at a time: each has room for a sum of four.
Image::Pixel average(const Image::Pixel* const (&pixels)[4])
{
    // Each channel has a slot of 16 bits, which 4 * 255 + 2 cannot overflow. The 2 rounds the
    // division by four: 1 + 1 + 1 + 0 gives (3 + 2) >> 2 = 1, not 0.
    constexpr uint32_t EVERY_OTHER = 0x00ff00ff, ROUNDING = 0x00020002;
    uint32_t even = ROUNDING, odd = ROUNDING;
    for (const Image::Pixel* const pixel : pixels) {
        uint32_t bits;
        std::memcpy(&bits, pixel, sizeof bits);
        even += bits & EVERY_OTHER;
        odd += bits >> 8 & EVERY_OTHER;
    }
    const uint32_t bits = (even >> 2 & EVERY_OTHER) | (odd >> 2 & EVERY_OTHER) << 8;
    Image::Pixel result;
    std::memcpy(static_cast<void*>(&result), &bits, sizeof bits);
    return result;
}

std::vector<Image::Pixel> halved(const std::vector<Image::Pixel>& pixels, int width, int height)
{
    const int w = std::max(width / 2, 1), h = std::max(height / 2, 1);
    // A side of one pixel has no neighbour, so the same pixel counts twice. An odd side loses its
    // last column or row: width 5 gives 2, made from columns 0 to 3.
    const int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
    std::vector<Image::Pixel> half(size_t(w) * size_t(h));
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
            const Image::Pixel* const p = &pixels[size_t(2 * y * width + 2 * x)];
            half[size_t(y * w + x)] = average({p, p + right, p + below, p + below + right});
        }
    return half;
}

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
    // Deleted arrays leave a slot with id 0, which is filled first.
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
    // Counts down to a level of 1 by 1: a longer side of 300 gives 9, as 300 >> 8 is 1 and 300 >>
    // 9 is 0.
    int levels = 1;
    while ((std::max(width, height) >> levels) > 0)
        levels++;
    int alike = 0;
    for (size_t i = 0; i < arrays_.size(); i++) {
        Array& array = arrays_[i];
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
    // Only the largest level counts here. 2048 by 2048 takes 16 MiB, so two layers fit; for 4096
    // by 4096 the division gives 0, which is raised to one.
    const int layers = std::clamp(MOST_BYTES / (width * height * 4), 1, wanted);
    data.array = make_array(width, height, levels, layers);
    data.layer = 0;
    arrays_[size_t(data.array)].used[0] = true;
}

bool TextureArrays::prepare(TextureData& data)
{
    data.last_frame = frame_;
    if (data.array >= 0)
        return true;
    if (!data.path.empty()) {
        // `tidy` resets the sum, so at least one file loads per frame, however long it takes.
        // After two files of 3 ms each, a third has to wait.
        if (unpacking_ > UNPACKING_USEC && !waits_for_files)
            return false;
        const int64_t begun = base::uptime_usec();
        Image image = Image::load(data.path);
        // An empty image becomes one pixel, so the picture gets a place and is not loaded again at
        // the next call.
        upload(data, image.empty() ? Image(1, 1) : image);
        // Marks the layer as one that can be loaded again. Pictures made by code get no entry, so
        // `forget_files` leaves their arrays alone.
        arrays_[size_t(data.array)].files[size_t(data.layer)] = &data;
        unpacking_ += base::uptime_usec() - begun;
    } else
        upload(data, std::exchange(data.image, {}));
    return true;
}

void TextureArrays::upload(TextureData& data, const Image& image)
{
    int width = image.width, height = image.height;
    take_layer(data, width, height);
    // Looked up only now, as `take_layer` may grow `arrays_` and move its elements.
    const Array& array = arrays_[size_t(data.array)];
    glBindTexture(GL_TEXTURE_2D_ARRAY, array.id);
    std::vector<Image::Pixel> pixels = with_premultiplied(image);
    data.opaque =
        std::all_of(pixels.begin(), pixels.end(), [](const Image::Pixel& p) { return p.a == 255; });
    for (int level = 0; level < array.levels; level++) {
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, data.layer, width, height, 1, GL_RGBA,
                        GL_UNSIGNED_BYTE, pixels.data());
        if (level + 1 < array.levels)
            pixels = halved(pixels, width, height);
        width = std::max(width / 2, 1);
        height = std::max(height / 2, 1);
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

void TextureArrays::release(int array, int layer)
{
    // `used` stays set until `tidy`, so no new picture overwrites the layer before then.
    arrays_[size_t(array)].files[size_t(layer)] = nullptr;
    released_.push_back({array, layer});
}

void TextureArrays::tidy()
{
    ++frame_;
    unpacking_ = 0;
    // Comes before the loop, so the places it gives up are freed in the same call.
    forget_files();
    for (const auto& [number, layer] : released_) {
        Array& array = arrays_[size_t(number)];
        array.used[size_t(layer)] = false;
        if (std::find(array.used.begin(), array.used.end(), true) == array.used.end()) {
            glDeleteTextures(1, &array.id);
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
        // A used layer without a file cannot be filled again, so the whole array stays. Layers
        // just released look the same, which keeps `forget_files` from choosing one array twice.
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
    // The sum may stay above the limit when nothing is old enough. In frame 500, an array can go
    // if its latest use was before frame 380.
    while (sum > MOST_FILE_BYTES) {
        Array* oldest = nullptr;
        for (Array& array : arrays_)
            if (const int frame = array.id ? array.last_frame() : -1;
                frame > 0 && frame < frame_ - IDLE_FRAMES &&
                (!oldest || frame < oldest->last_frame()))
                oldest = &array;
        if (!oldest)
            return;
        sum -= oldest->bytes();
        // With its index back at -1, a picture is loaded again by the next `prepare`.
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
    // Deleting the bound framebuffer binds the default one, so a caller that draws into another
    // must bind it again.
    glDeleteFramebuffers(1, &frame);
    // Undoes the premultiplying with a small loss: 200 at alpha 128 was stored as 100 and returns
    // as 100 * 255 / 128 = 199. Alpha 0 would divide by zero and is skipped.
    for (Image::Pixel& p : image.pixels)
        if (p.a > 0 && p.a < 255)
            p = {uint8_t(std::min(255, p.r * 255 / p.a)), uint8_t(std::min(255, p.g * 255 / p.a)),
                 uint8_t(std::min(255, p.b * 255 / p.a)), p.a};
    return image;
}

} // namespace kit
