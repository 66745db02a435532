/*
 * Shows one text area that switches between the list of credits and the full licences. `open`
 * starts on the list, and the switch button calls `show_text` with the opposite of `license_`,
 * which changes the text, the picture and the button's caption together. The list is built with
 * markup from the table in `sections`, while the licences are read from resource files and
 * escaped.
 */
#include "ui/home/credits_view.h"

#include "base/resources.h"
#include "base/text.h"
#include "i18n/i18n.h"
#include "kit/widgets/picture.h"
#include "kit/widgets/rich_text.h"
#include "kit/widgets/scroll_area.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <vector>

namespace ui {

using namespace kit;

namespace {

struct Entry {
    const char* name;
    const char* by;
    const char* license;
};
struct Section {
    const char* head;
    std::vector<Entry> items;
    const char* note = "";
};

// Built on the first call and then kept. The table holds the untranslated strings; `credits_text`
// translates them each time it runs, so the stored table does not depend on the language.
const std::vector<Section>& sections()
{
    static const std::vector<Section> all = {
        {"ゲームの土台",
         {{"SDL 2", "Sam Lantinga and contributors", "zlib License"}},
         "FreeType・HarfBuzz・nlohmann/json・curl・zlib・PCRE2・libsodium・stb・Emscripten・musl・LLVM "
         "のライセンスは「ライセンス全文」にあります"},
        {"フォント",
         {{"Reggae One", "The Reggae Project Authors", "SIL Open Font License 1.1"},
          {"M PLUS 1", "The M+ FONTS Project Authors", "SIL Open Font License 1.1"},
          {"Noto Sans CJK", "Adobe, Google", "SIL Open Font License 1.1"}},
         "足りない記号は DejaVu Sans で表示します"},
        {"絵・画面", {{"ルミンテイル", "このゲームのために描いたものです", "All rights reserved"}}},
        {"光と煙", {{"ルミンテイル", "このゲームのために描いたものです", "All rights reserved"}}},
        {"音楽",
         {{"MuseScore General", "S. Christian Collins, Michael Cowgill, Frank Wen", "MIT License"}},
         "曲はこのゲームのために作り、この音源で演奏しています"},
        {"効果音",
         {{"MuseScore General", "S. Christian Collins, Michael Cowgill, Frank Wen",
           "MIT License"}}},
    };
    return all;
}

// Paths without folder and ending: `license_text` turns "licenses/curl" into
// "assets/licenses/curl.txt". The order here is the order on screen.
constexpr const char* LICENSES[] = {
    "licenses/reggae", "licenses/mplus",      "licenses/noto-cjk",     "licenses/dejavu-core",
    "licenses/sdl2",   "licenses/freetype",   "licenses/harfbuzz",     "licenses/nlohmann-json",
    "licenses/curl",   "licenses/zlib",       "licenses/pcre2",        "licenses/libsodium",
    "licenses/stb",    "licenses/emscripten", "bgm/soundfont_license",
};

} // namespace

// The three members are references and so must be bound here. `text_` is created inside `scroll_`,
// which therefore has to be initialized, and declared in the class, before it.
CreditsView::CreditsView()
    : Fluent(tr("クレジット")), parade_(content().add<Picture>("assets/ui/credits.png")),
      scroll_(content().add<ScrollArea>().expand()), text_(scroll_.add<RichText>())
{
    stays();
    name("CreditsView");
    content().min_size({704, 500});
    parade_.min_height(155);
    TextStyle bold = body_style(20);
    bold.weight = 800;
    text_.style(body_style(18), bold).wrap(Wrap::PHRASES);
    add_button("閉じる", RaisedButtonStyle::look(RaisedButtonStyle::BACK))
        .min_size({160, 44})
        .pressed.connect(this, &CreditsView::close);
    // The text area is still empty at this point; `show_text` fills it and needs `switch_` to be
    // set.
    switch_ = &add_button("ライセンス全文").min_width(200);
    switch_->pressed.connect(this, [this] { show_text(!license_); });
}

void CreditsView::open()
{
    show_text(false);
    Popup::open();
}

void CreditsView::show_text(bool license)
{
    license_ = license;
    parade_.visible(!license);
    text_.text(license ? license_text() : credits_text());
    // The two texts differ in length, so the old scroll position would mean nothing in the new
    // one.
    scroll_.to_top();
    switch_->text(license ? "一覧に戻る" : "ライセンス全文");
}

std::string CreditsView::credits_text()
{
    std::string text;
    for (const Section& section : sections()) {
        text += "[b][color=#ffd933]" + tr(section.head) + "[/color][/b]\n";
        for (const Entry& entry : section.items)
            text += tr(entry.name) + " — " + tr(entry.by) + "\n[color=#a0a8c0]" + entry.license +
                    "[/color]\n";
        // `note` defaults to "" and not to null, so reading its first character is valid and tells
        // whether there is one.
        if (*section.note)
            text += "[color=#a0a8c0]" + tr(section.note) + "[/color]\n";
        text += "\n";
    }
    return text;
}

std::string CreditsView::license_text()
{
    std::vector<std::string> texts;
    // A file that cannot be read or is empty is skipped, and so leaves no stray separator in the
    // joined text.
    for (const char* name : LICENSES)
        if (const auto text = base::read_resource("assets/" + std::string(name) + ".txt");
            text && !text->empty())
            texts.push_back(*text);
    // The widget reads markup such as [b], so brackets in a licence must be escaped to appear as
    // plain text.
    return escape_markup(base::join(texts, "\n――――――――\n\n"));
}

} // namespace ui
