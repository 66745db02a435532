/*
 * Edits the effects of a card, once through the editor's buttons and once through the draft behind
 * it, and compares the saved file character by character. The fixture gives each test its own copy
 * of the data, as saving writes to it. The expected text is made from the file before by inserting
 * a few members, so any other change, even in the layout, fails the test.
 */
#include "ui/workshop/card_fx_editor.h"

#include "base/files.h"
#include "base/resources.h"
#include "kit/button.h"
#include "kit/tree.h"
#include "temp_folder.h"
#include "ui/app.h"

#include <filesystem>
#include <gtest/gtest.h>

using namespace kit;
using ui::EffectDraft;

namespace {

/// Works on a copy of the game's data.
class CardFxEditorTest : public testing::Test {
protected:
    CardFxEditorTest()
    {
        namespace fs = std::filesystem;
        // Data is copied because the tests write there; assets and i18n are large and only read,
        // so links will do.
        fs::copy("data", folder_.path("data"), fs::copy_options::recursive);
        for (const char* name : {"assets", "i18n"})
            fs::create_directory_symlink(fs::absolute(name), folder_.path(name));
        // Has to come before the app is made, which loads from this root.
        base::set_resource_root(folder_.path());
        app_.emplace(battle::BattleData::load());
    }
    ~CardFxEditorTest() override
    {
        // The app goes first, while its resources can still be found. The folder itself is removed
        // after this body, when the members are destroyed.
        app_.reset();
        base::set_resource_root(".");
    }
    std::string file() const { return *base::read_file(folder_.path(EffectDraft::FILE)); }

    TempFolder folder_;
    // Optional, so that the app can be made after the folder is filled and the root is set.
    std::optional<ui::App> app_;
};

// Replaces the first occurrence. The text has to contain it, as replace throws when it gets npos
// for a position.
std::string with(std::string text, const std::string& before, const std::string& after)
{
    return text.replace(text.find(before), before.size(), after);
}

/// The first effect of this card.
constexpr const char* OWL = R"("id": "c_0004")";
constexpr const char* DRAW = R"("action": "draw", "params": {"value": 1})";

// Searches from the card's id onward, so the same action on an earlier card stays untouched. The
// members go right behind the params: with , "fx": "cut" the result reads "params": {"value": 1},
// "fx": "cut".
std::string owl_with(const std::string& file, const std::string& members)
{
    const size_t card = file.find(OWL);
    return file.substr(0, card) + with(file.substr(card), DRAW, DRAW + members);
}

} // namespace

TEST_F(CardFxEditorTest, AnEffectIsPickedSeenAndSaved)
{
    Tree tree;
    auto& editor = tree.add<ui::CardFxEditor>();
    const auto wait = [&](double seconds) {
        for (; seconds > 0; seconds -= .05)
            tree.step(.05);
    };
    const auto press = [&](const Control* control) {
        ASSERT_TRUE(control);
        tree.input(InputEvent::press(control->canvas_center()));
        tree.input(InputEvent::release(control->canvas_center()));
        wait(.2);
    };
    // Gives the last visible button with exactly this text, or null, which press then reports as a
    // failure.
    const auto button = [&](const std::string& text) {
        Button* found = nullptr;
        tree.each_node([&](Node& node) {
            if (Button* const one = dynamic_cast<Button*>(&node);
                one && one->text() == text && one->visible_in_tree())
                found = one;
        });
        return found;
    };
    wait(6);
    press(editor.find("search"));
    tree.input(InputEvent::typed("c_0004"));
    wait(.1);
    press(editor.find("fx"));
    press(button("thunder  雷"));
    ASSERT_EQ(editor.draft().count(), 1);
    // The choice shows in the loaded data at once, before anything is saved.
    EXPECT_EQ(app_->data->cards.get_card("c_0004")->effects[0].details->fx, "thunder");

    tree.input(InputEvent::key_press(Key::ESCAPE)); // does not lose it
    // Read after Escape and before saving, so the comparison below covers the save alone.
    const std::string before = file();
    press(editor.find("save"));
    EXPECT_EQ(file(), owl_with(before, R"(, "fx": "thunder")"));
    EXPECT_EQ(editor.draft().count(), 0);
}

TEST_F(CardFxEditorTest, SavingIsWholeOrNotAtAll)
{
    EffectDraft draft(app_->data);
    const EffectDraft::Slot slot = draft.slots("c_0004")[0];
    draft.set("c_0004", slot, EffectDraft::SFX, "slash");
    draft.set("c_0004", slot, EffectDraft::FX, "cut");
    draft.set("c_0004", slot, EffectDraft::HIT_FX, "claw");
    draft.set("c_0004", slot, EffectDraft::HIT_FX, ""); // as it was
    // Three fields were touched, but a field set back to its old value is no longer a change.
    EXPECT_EQ(draft.count(), 2);

    const std::string before = file();
    // Lets writing fail partway; -1 turns this off again.
    base::cut_power_after(1);
    EXPECT_FALSE(draft.save().done);
    base::cut_power_after(-1);
    EXPECT_EQ(file(), before);
    // A failed save keeps the draft, so it can be tried again below.
    EXPECT_EQ(draft.count(), 2);

    // What somebody else has written meanwhile stays.
    const std::string changed = with(before, "\"灯り番\"", "\"灯台守\"");
    base::write_file(folder_.path(EffectDraft::FILE), changed);
    EXPECT_TRUE(draft.save().done);
    // The changes go into the file as it is now, so the new name stays. They are written with fx
    // before sfx, although they were set the other way round.
    EXPECT_EQ(file(), owl_with(changed, R"(, "fx": "cut", "sfx": "slash")"));

    draft.set("c_0004", slot, EffectDraft::FX, "");
    draft.set("c_0004", slot, EffectDraft::SFX, "");
    // Goes back to what was saved last, which is cut, and not to the state at the start of the
    // test.
    EXPECT_EQ(draft.revert(), 2);
    EXPECT_EQ(EffectDraft::value(*slot.effect, EffectDraft::FX), "cut");
    draft.set("c_0004", slot, EffectDraft::FX, "");
    draft.set("c_0004", slot, EffectDraft::SFX, "");
    EXPECT_TRUE(draft.save().done);
    // An emptied field takes its member out of the file altogether, leaving no trace of the two
    // saves.
    EXPECT_EQ(file(), changed);
}
