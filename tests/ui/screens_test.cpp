// Whatever is in the list of screens keeps to what all screens have in common.

#include "battle/data/battle_data.h"
#include "i18n/i18n.h"
#include "kit/machine/platform.h"
#include "kit/tree/tree.h"
#include "kit/widgets/scroll_area.h"
#include "samples/samples.h"
#include "ui/app.h"
#include "ui/look/ui_theme.h"

#include <gtest/gtest.h>

using namespace kit;

namespace {

// Decodes the three-byte characters of UTF-8 and looks for hiragana, katakana or kanji. For 日, the
// bytes e6 97 a5 give 6 << 12 | 0x17 << 6 | 0x25 = 0x65e5, which lies among the kanji.
bool has_japanese(std::string_view text)
{
    // Written as i + 2 < size because size() - 2 would wrap around for texts shorter than two
    // bytes.
    for (size_t i = 0; i + 2 < text.size(); ++i) {
        const auto byte = [&](size_t at) { return int(uint8_t(text[at])); };
        // Three-byte characters start with the bits 1110. The bytes that follow start with 10, so
        // they are passed over here as well.
        if ((byte(i) & 0xf0) != 0xe0)
            continue;
        const int letter = (byte(i) & 15) << 12 | (byte(i + 1) & 63) << 6 | (byte(i + 2) & 63);
        if ((letter >= 0x3041 && letter <= 0x30fa) || (letter >= 0x4e00 && letter <= 0x9fff))
            return true;
    }
    return false;
}

/// What the player reads on it; empty for all that has no text.
std::string text_of(const Node& node)
{
    // Labels and buttons hold the source text and are translated here; rich text is stripped of
    // its markup instead.
    if (const auto* label = dynamic_cast<const Label*>(&node))
        return tr(label->text());
    if (const auto* button = dynamic_cast<const Button*>(&node))
        return tr(button->text());
    if (const auto* text = dynamic_cast<const RichText*>(&node))
        return plain_text(text->text());
    return {};
}

bool scrolls(const Node& node)
{
    // Starts with the node itself, so a scroll area counts as scrolling too.
    const Node* up = &node;
    while (up && !dynamic_cast<const ScrollArea*>(up))
        up = up->parent();
    return up;
}

/// A language is called by its own name everywhere.
bool names_a_language(const std::string& text)
{
    const std::vector<std::string> locales = I18n::available_locales();
    return std::any_of(locales.begin(), locales.end(),
                       [&](const auto& locale) { return I18n::locale_name(locale) == text; });
}

// Checks a node and then all below it. Failures are added without stopping, so one run lists
// everything that is wrong on a screen.
void look_at(const Node& node, const Rect& window)
{
    const Control* const control = node.as_control();
    // Returns before the children, so whatever lies under a hidden or fully transparent control is
    // left out as well. Nodes that are no controls are passed through to their children.
    if (control && (!control->visible() || control->opacity() == 0))
        return;
    const std::string text = text_of(node);
    // Buttons without text are checked too, as they also have to be within reach. Everything that
    // gets in here has to be a control, since control is used unchecked from here on.
    if (!text.empty() || dynamic_cast<const Button*>(&node)) {
        const Rect place = control->canvas_rect();
        // Both corners have to lie within the window, with a tolerance of 1 for rounding. What
        // scrolls may lie outside.
        if (!scrolls(node) && !(window.grown(1).contains(place.position()) &&
                                window.grown(1).contains({place.right(), place.bottom()})))
            ADD_FAILURE() << "outside the window: " << text;
        // Only the width is compared: a text that needs 101 in a control of 100 passes, one that
        // needs 102 does not.
        if (control->needed_size().x > control->size().x + 1)
            ADD_FAILURE() << "does not fit: " << text;
        if (!I18n::is_source_locale() && has_japanese(text) && !names_a_language(text))
            ADD_FAILURE() << "no translation: " << text;
    }
    for (const auto& child : node.children())
        look_at(*child, window);
}

class Screens : public testing::TestWithParam<Sample> {};

TEST_P(Screens, FitEveryWindowInEveryLanguage)
{
    for (const std::string& locale : I18n::available_locales()) {
        // Comes before the app and the page, so that texts put together while they are made are in
        // this language already.
        I18n::apply_locale(locale);
        ui::App app(battle::BattleData::load());
        for (const Vec2 size :
             {Vec2{1280, 720}, Vec2{1280, 800}, Vec2{1920, 1080}, Vec2{1024, 1366}}) {
            SCOPED_TRACE(locale + " " + std::to_string(int(size.x)) + "x" +
                         std::to_string(int(size.y)));
            Tree tree(canvas_size_for(size));
            ui::UiTheme::install();
            SamplePage& page = tree.add<SamplePage>();
            GetParam().make(page);
            page.made();
            // Gives the sample the time it asks for, so that its screen has settled before it is
            // looked at.
            for (double time = 0; time < GetParam().seconds; time += .05)
                tree.step(.05);
            look_at(page, page.area());
            // The same page has to lay itself out anew; it is not made again.
            tree.resize(canvas_size_for({1280, 720})); // as when a tablet is turned
            tree.step(.05);
            look_at(page, page.area());

            // Escape may have to close something on top first, so up to four presses are allowed,
            // with time after each for it to go.
            for (int i = 0; i < 4 && !page.left() && page.has_way_out(); ++i) {
                tree.input(InputEvent::key_press(Key::ESCAPE));
                tree.step(.4);
            }
            EXPECT_TRUE(page.left() || !page.has_way_out()) << "Escape leads nowhere";
        }
    }
}

// The sample's name becomes part of the test's name, so it may hold only letters, digits and
// underscores and must not occur twice.
INSTANTIATE_TEST_SUITE_P(All, Screens, testing::ValuesIn(Samples::all()),
                         [](const auto& row) { return row.param.name; });

} // namespace
