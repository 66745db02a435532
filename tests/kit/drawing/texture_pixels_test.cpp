/*
 * Checks the reading of pictures in steps, for good files and for damaged ones. step() does a part
 * of the work and is called until it returns false; levels and opaque are looked at after that.
 */
#include "kit/drawing/texture_pixels.h"

#include "base/files.h"
#include "log_capture.h"
#include "temp_folder.h"

#include <gtest/gtest.h>

namespace {

using namespace kit;

bool operator!=(Image::Pixel a, Image::Pixel b)
{
    return a.r != b.r || a.g != b.g || a.b != b.b || a.a != b.a;
}

// Walks the pixels of a, so b must have at least as many.
int differences(const Image& a, const Image& b)
{
    int count = 0;
    for (size_t i = 0; i < a.pixels.size(); i++)
        count += a.pixels[i] != b.pixels[i];
    return count;
}

TEST(TexturePixels, ReadInStepsTheyAreThoseOfTheWholePicture)
{
    // Clear edges, no clear pixel at all, and four bits a pixel.
    for (const char* file : {"assets/fx/particles/star_06.png", "assets/map/floor1.png",
                             "assets/playmats/gears.png"}) {
        SCOPED_TRACE(file);
        // The braces matter: with round brackets in_steps would be declared as a function.
        TexturePixels in_steps{std::string(file)}, whole(Image::load(file));
        while (in_steps.step())
            ;
        while (whole.step())
            ;
        ASSERT_EQ(in_steps.levels.size(), whole.levels.size());
        for (size_t level = 0; level < whole.levels.size(); level++)
            EXPECT_EQ(differences(in_steps.levels[level], whole.levels[level]), 0);
        EXPECT_EQ(in_steps.opaque, whole.opaque);
    }
}

TEST(TexturePixels, ADamagedFileShowsNothing)
{
    const TempFolder folder;
    const LogCapture log;
    const std::string file = base::read_file("assets/map/floor1.png").value();
    // A PNG's signature and first chunk take 33 bytes, so 0 and 20 cut into that header and the
    // others come after it.
    for (const size_t length : {0, 20, 60, 900, 50000}) {
        folder.write("cut.png", std::string_view(file).substr(0, length));
        TexturePixels pixels(folder.path("cut.png"));
        while (pixels.step())
            ;
        EXPECT_EQ(pixels.levels.size(), 1) << length;
    }
}

} // namespace
