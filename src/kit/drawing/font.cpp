/*
 * Turns text into rows of positioned glyphs and measures them, in units of the font size, so one
 * shaped line serves every size. A line is split wherever the font changes, each run is shaped
 * with HarfBuzz, and the result is cached by text, font and weight. Fonts are opened on first need
 * and known by their number in one shared Library, which also holds the cache. When a missing file
 * arrives or a font is put in front, the cache is emptied and the revision rises. Nothing here
 * locks, so calls must not overlap between threads.
 */
#include "kit/drawing/typeface.h"

#include "base/log.h"
#include "base/platform.h"
#include "base/resources.h"
#include "base/text.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb.h>

#include <cstdlib>
#include <filesystem>
#include <unordered_map>

namespace kit {

namespace {

struct FontFile {
    std::string file; // in the folder of fonts, or a path
    int weight = 500;
    int face = 0; // index inside a collection
};
/// Files of the same place follow one another with different weights. A letter comes from the first
/// file of fitting weight that has it.
using Chain = std::vector<std::vector<FontFile>>;

// FreeType and HarfBuzz both read from the memory of `blob`, so it has to live as long as the
// typeface and the font.
struct OpenFont {
    Typeface typeface;
    hb_font_t* font = nullptr;
    hb_blob_t* blob = nullptr;
};

struct Library {
    FT_Library freetype = nullptr;
    // Only ever grows, so a number stays valid for good. A reference into it does not: opening
    // another font may move the elements.
    std::vector<OpenFont> fonts;
    std::unordered_map<std::string, int> opened; // by path and face, -1: cannot be read
    Chain chains[3];
    std::string folder;
    std::unordered_map<std::string, ShapedLine> lines;
    uint32_t revision = 0;
    // One path is enough: once it arrives the lines are shaped anew, and another file that is
    // still wanted puts itself here again.
    std::string late; // a font that was wanted and has not arrived

    Library()
    {
        FT_Init_FreeType(&freetype);
        const std::vector<FontFile> text = {{"Mplus1-Medium.otf", 500},
                                            {"Mplus1-Bold.otf", 700},
                                            {"Mplus1-ExtraBold.otf", 800},
                                            {"Mplus1-Black.otf", 900}};
        const std::vector<FontFile> japanese = {{"NotoSansCJK-Regular.ttc", 500},
                                                {"NotoSansCJK-Bold.ttc", 800}};
        const std::vector<FontFile> signs = {{"DejaVuSans.ttf", 500}};
        Chain chain = {text, japanese, signs};
        if (base::IS_WEB) { // there these have the game's own letters; what players write comes
                            // later
            chain.push_back(
                {{"fonts/more/Mplus1-Medium.otf", 500}, {"fonts/more/Mplus1-ExtraBold.otf", 800}});
            chain.push_back({{"fonts/more/NotoSansCJK-Regular.ttc", 500}});
        }
        chains[int(Font::BODY)] = chains[int(Font::NUMBER)] = chain;
        // Titles try their own font first and then the same places as body text.
        chain.insert(chain.begin(), {{"ReggaeOne-Regular.ttf", 500}});
        chains[int(Font::TITLE)] = chain;
    }
};

Library& library()
{
    static Library* const library = new Library; // never closed: texts may be destroyed last
    return *library;
}

/// Beside the program, or in one of the folders above it.
std::string find_folder()
{
    std::error_code error;
    std::filesystem::path place =
        std::filesystem::read_symlink("/proc/self/exe", error).parent_path();
    // Looks in the program's folder and two above it. Where the link cannot be read, `place` is
    // empty, the loop is skipped and the relative folder is used.
    for (int up = 0; up < 3 && !place.empty(); up++, place = place.parent_path())
        if (std::filesystem::exists(place / "fonts", error))
            return (place / "fonts").string();
    return "fonts";
}

int open_font(const FontFile& file)
{
    Library& lib = library();
    if (lib.folder.empty())
        lib.folder = find_folder();
    // A name with a slash is taken as a path as it stands; a bare name belongs to the folder of
    // fonts.
    const std::string path =
        file.file.find('/') == std::string::npos ? lib.folder + "/" + file.file : file.file;
    // This comes before the entry in `opened`, so a file that is still on its way is asked for
    // again next time and not remembered as unreadable.
    if (!base::has_arrived(path)) {
        lib.late = path;
        return -1;
    }
    // Entered as -1 before the attempt: if reading fails, that stays and later calls return at
    // once without logging again. The face is part of the key because one collection can be opened
    // several times.
    const auto [known, is_new] = lib.opened.try_emplace(path + "#" + std::to_string(file.face), -1);
    if (!is_new)
        return known->second;

    OpenFont font;
    font.blob = hb_blob_create_from_file(path.c_str());
    unsigned length = 0;
    const char* data = hb_blob_get_data(font.blob, &length);
    if (length == 0 || FT_New_Memory_Face(lib.freetype, reinterpret_cast<const FT_Byte*>(data),
                                          FT_Long(length), file.face, &font.typeface.face) != 0) {
        base::log_error("Font: cannot read %s", path);
        return -1;
    }
    const FT_Face face = font.typeface.face;
    font.typeface.units = float(face->units_per_EM);
    font.typeface.ascent = float(face->ascender) / font.typeface.units;
    // FreeType counts the descender as negative below the baseline; here it is kept positive.
    font.typeface.descent = float(-face->descender) / font.typeface.units;
    hb_face_t* shaping = hb_face_create(font.blob, unsigned(file.face));
    font.font = hb_font_create(shaping);
    // With this scale HarfBuzz answers in font units, which shape_run relies on when it divides by
    // the units of an em.
    hb_font_set_scale(font.font, face->units_per_EM, face->units_per_EM);
    // Gives up only this reference; the font holds its own.
    hb_face_destroy(shaping);
    lib.fonts.push_back(font);
    return known->second = int(lib.fonts.size()) - 1;
}

/// The file of a place in the chain whose weight is nearest, of those that are there.
int font_at(const std::vector<FontFile>& place, int weight)
{
    int best = -1, distance = 0;
    // A file is opened only if it is nearer than the best so far, and counts only if it opens. For
    // weight 800 among 500, 700, 800 and 900 the first three are opened in turn and the last is
    // not. A tie stays with the earlier file.
    for (const FontFile& file : place)
        if (const int away = std::abs(file.weight - weight); best < 0 || away < distance)
            if (const int number = open_font(file); number >= 0) {
                best = number;
                distance = away;
            }
    return best;
}

int font_for(char32_t letter, const Chain& chain, int weight)
{
    int first = -1;
    for (const std::vector<FontFile>& place : chain) {
        const int number = font_at(place, weight);
        if (number < 0)
            continue;
        // Glyph 0 means that the font lacks the letter.
        if (FT_Get_Char_Index(library().fonts[size_t(number)].typeface.face, letter) != 0)
            return number;
        if (first < 0)
            first = number;
    }
    // No font has the letter: the first that opened draws its sign for a missing one. -1 means
    // that none could be opened.
    return first;
}

/// Marks that change the letter before them must be shaped together with it.
bool joins_previous(char32_t letter)
{
    return (letter >= 0x300 && letter < 0x370) || letter == 0x200d ||
           (letter >= 0xfe00 && letter < 0xfe10) || letter == 0x3099 || letter == 0x309a;
}

void shape_run(ShapedLine& line, const std::u32string& text, size_t from, size_t to, int number)
{
    hb_buffer_t* buffer = hb_buffer_create();
    // The whole text is handed over with a range, so shaping sees the neighbours of the run, and
    // clusters count from the start of the text, not of the run.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()),
                        unsigned(from), int(to - from));
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_set_language(buffer, hb_language_from_string("ja", -1));
    // Fills in only what is still unset, here the script, so direction and language must be set
    // before it.
    hb_buffer_guess_segment_properties(buffer);
    const OpenFont& font = library().fonts[size_t(number)];
    hb_shape(font.font, buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    for (unsigned i = 0; i < count; i++) {
        // Glyphs of one cluster share their letters, so the end is the start of the next different
        // cluster. With clusters 3, 3, 5 the first two glyphs both cover letters 3 and 4. Left to
        // right order keeps these starts rising.
        unsigned next = i + 1;
        while (next < count && infos[next].cluster == infos[i].cluster)
            next++;
        const int end = next < count ? int(infos[next].cluster) : int(to);
        const float em = font.typeface.units;
        line.glyphs.push_back({uint16_t(number),
                               infos[i].codepoint,
                               float(places[i].x_advance) / em,
                               {float(places[i].x_offset) / em, float(places[i].y_offset) / em},
                               int(infos[i].cluster),
                               end - int(infos[i].cluster)});
        line.width += float(places[i].x_advance) / em;
    }
    hb_buffer_destroy(buffer);
}

ShapedLine shape(const std::u32string& text, Font font, int weight)
{
    ShapedLine line;
    const Chain& chain = library().chains[int(font)];
    size_t from = 0;
    int number = -1;
    // Gathers letters while their font stays the same and shapes the run when it changes. Fonts 0,
    // 0, 1 give the runs 0 to 2 and 2 to 3, the last one after the loop. Letters for which no font
    // opens are left out.
    for (size_t i = 0; i < text.size(); i++) {
        // A joining mark keeps the font of the letter before it, even if that font lacks the mark,
        // because a run cannot span two fonts.
        const int own =
            joins_previous(text[i]) && number >= 0 ? number : font_for(text[i], chain, weight);
        if (own != number && i > from && number >= 0)
            shape_run(line, text, from, i, number);
        if (own != number)
            from = i;
        number = own;
    }
    if (number >= 0 && text.size() > from)
        shape_run(line, text, from, text.size(), number);
    return line;
}

void forget_lines()
{
    // References handed out by shape_line end here; the raised revision lets those who keep
    // results notice.
    library().lines.clear();
    library().revision++;
}

} // namespace

uint32_t font_revision()
{
    return library().revision;
}

const Typeface& typeface(uint16_t number)
{
    return library().fonts[number].typeface;
}

const ShapedLine& shape_line(std::string_view text, Font font, int weight)
{
    std::string key(text);
    key += char(font);
    // Weights within the same step of 50 share an entry: 500 and 540 both give 10.
    key += char(weight / 50);
    auto& lines = library().lines;
    // Must come before the lookup, or a line shaped without the late font would be found again.
    if (std::string& late = library().late; !late.empty() && base::has_arrived(late)) {
        late.clear();
        forget_lines();
    }
    if (const auto known = lines.find(key); known != lines.end())
        return known->second;
    // Growing the map leaves references to its lines intact, but this clearing does not. Use the
    // returned line before shaping another, or copy it.
    if (lines.size() > 20000)
        lines.clear();
    return lines[key] = shape(base::to_code_points(text), font, weight);
}

void prepend_font(const std::string& file)
{
    // The new place holds a single file, which therefore serves every weight. Of several calls the
    // last comes first in the chain.
    for (Chain& chain : library().chains)
        chain.insert(chain.begin(), {{file}});
    forget_lines();
}

FontMetrics font_metrics(const TextStyle& style)
{
    const Chain& chain = library().chains[int(style.font)];
    for (const std::vector<FontFile>& place : chain)
        // A font of a few signs does not set the height of lines.
        if (const int number = font_at(place, style.weight);
            number >= 0 && typeface(uint16_t(number)).face->num_glyphs > 200) {
            const Typeface& face = typeface(uint16_t(number));
            return {face.ascent * style.size, face.descent * style.size};
        }
    // No suitable font is there yet: size 20 gets 18 above the baseline and 4 below.
    return {style.size * 0.9f, style.size * 0.2f};
}

float text_width(std::string_view text, const TextStyle& style)
{
    const ShapedLine& line = shape_line(text, style.font, style.weight);
    // The gap counts once per glyph, after the last one as well. Outline and shadow are not
    // included.
    return line.width * style.size + style.letter_gap * float(line.glyphs.size());
}

float fitting_size(std::string_view text, const TextStyle& style, float width, float min_size)
{
    const float em = shape_line(text, style.font, style.weight).width;
    return em * style.size <= width ? style.size : std::max(min_size, std::floor(width / em));
}

} // namespace kit
