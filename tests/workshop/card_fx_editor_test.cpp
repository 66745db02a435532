/*
 * Checks that effects chosen in the editor are shown, played and written into the card file
 * without disturbing the rest of its text. EffectMaker drives the tool by pointer and keys, and
 * looks for lightning among the pictures in the tree. The EffectDraft test works on the draft
 * directly, through a failed save, a change by somebody else and a revert. Both work on a
 * DataCopy, which has to exist before the data is loaded.
 */
#include "workshop/card_fx_editor.h"

#include "base/files.h"
#include "hands/battle_hands.h"
#include "kit/widgets/picture.h"
#include "ui/battle/board/slot_view.h"
#include "ui/fx/fx_layer.h"
#include "workshop/maker.h"
#include "workshop/sandbox_battle.h"

using namespace kit;
using workshop::EffectDraft;

namespace {

std::string with(std::string text, const std::string& before, const std::string& after)
{
    // A text that isn't found gives npos, and replace() then throws, so a changed data file fails
    // the test instead of passing unnoticed.
    return text.replace(text.find(before), before.size(), after);
}

/// The first effect of this card.
constexpr const char* OWL = R"("id": "c_0004")";
// The brace that closes the effect is left out, so that new members can be put directly behind the
// params.
constexpr const char* DRAW = R"("action": "draw", "params": {"value": 1})";

std::string owl_with(const std::string& file, const std::string& members)
{
    // The search for DRAW starts at this card, since an earlier card may hold the same words.
    const size_t card = file.find(OWL);
    return file.substr(0, card) + with(file.substr(card), DRAW, DRAW + members);
}

std::string cards_in(const DataCopy& copy)
{
    return copy.tree.read(EffectDraft::FILE);
}

struct EffectMaker : Maker<workshop::CardFxEditor> {
    EffectMaker() : Maker(6) {}

    /// Whether lightning strikes within the next seconds.
    bool sees_lightning()
    {
        const Texture streaks[] = {ui::FxLayer::picture("spark_05"),
                                   ui::FxLayer::picture("spark_06")};
        bool seen = false;
        // 80 steps of .05 make 4 seconds, in steps short enough to catch a picture that shows only
        // briefly. The loop goes on after a hit, so the next call looks at a later time.
        for (int frame = 0; frame < 80; ++frame) {
            hands.step(.05);
            tree.each_node([&](Node& node) {
                if (const Picture* const picture = dynamic_cast<Picture*>(&node))
                    seen |= picture->texture() == streaks[0] || picture->texture() == streaks[1];
            });
        }
        return seen;
    }

    /// Takes the chosen card into the hand and from there onto the player's row.
    void play_card(int column)
    {
        press("手札へ");
        hands.pause(2);
        ui::BattleScreen& battle = tool.battle().screen();
        base::Random random(1);
        BattleHands player(hands, battle, random);
        // The card just taken is expected at the end of the hand.
        hands.drag(player.card_point(int(battle.session()->state().hand.size()) - 1),
                   battle.room().slot(battle::ROW_PLAYER_FIELD, column)->canvas_center());
    }
};

/// What the check of all data says about this tree.
std::string faults_of(const TempFolder& tree)
{
    // data_check is expected in the same folder as the running test program.
    const std::string program =
        std::filesystem::read_symlink("/proc/self/exe").replace_filename("data_check");
    std::system((program + " " + tree.path() + " > " + tree.path("log")).c_str());
    return tree.read("log");
}

} // namespace

TEST(CardFxEditor, AnEffectIsPickedPlayedAndSaved)
{
    const DataCopy copy;
    EffectMaker maker;
    maker.press("search");
    maker.type("c_0004");
    maker.play_card(0);
    EXPECT_FALSE(maker.sees_lightning());

    maker.press("fx");
    maker.press("thunder  雷");
    EXPECT_TRUE(maker.sees_lightning()); // shown at once
    maker.hands.key(Key::SPACE);
    EXPECT_TRUE(maker.sees_lightning()); // and again
    maker.play_card(1);
    EXPECT_TRUE(maker.sees_lightning());

    maker.hands.key(Key::ESCAPE); // does not lose it
    ASSERT_EQ(maker.tool.draft().count(), 1);
    // Both are taken before saving, so faults that the data already has don't count against the
    // save.
    const std::string before = cards_in(copy), faults = faults_of(copy.tree);
    ASSERT_NE(faults.find("data_check: records"), std::string::npos);
    maker.press("save");
    EXPECT_EQ(cards_in(copy), owl_with(before, R"(, "fx": "thunder")"));
    EXPECT_EQ(maker.tool.draft().count(), 0);
    EXPECT_EQ(faults_of(copy.tree), faults);
}

TEST(EffectDraft, SavingIsWholeOrNotAtAll)
{
    const DataCopy copy;
    EffectDraft draft(battle::BattleData::load());
    const EffectDraft::Slot slot = draft.slots("c_0004")[0];
    draft.set("c_0004", slot, EffectDraft::SFX, "slash");
    draft.set("c_0004", slot, EffectDraft::FX, "cut");
    draft.set("c_0004", slot, EffectDraft::HIT_FX, "claw");
    draft.set("c_0004", slot, EffectDraft::HIT_FX, ""); // as it was
    EXPECT_EQ(draft.count(), 2);

    const std::string before = cards_in(copy);
    // The save has to fail while writing, and then neither the file nor the two open changes may
    // be lost.
    base::cut_power_after(1);
    EXPECT_FALSE(draft.save().done);
    base::cut_power_after(-1);
    EXPECT_EQ(cards_in(copy), before);
    EXPECT_EQ(draft.count(), 2);

    // What somebody else has written meanwhile stays.
    const std::string changed = with(before, "\"灯り番\"", "\"灯台守\"");
    base::write_file(copy.tree.path(EffectDraft::FILE), changed);
    EXPECT_TRUE(draft.save().done);
    // The members come as fx, sfx, although sfx was set first.
    EXPECT_EQ(cards_in(copy), owl_with(changed, R"(, "fx": "cut", "sfx": "slash")"));

    draft.set("c_0004", slot, EffectDraft::FX, "");
    draft.set("c_0004", slot, EffectDraft::SFX, "");
    // Only the two clearings are dropped. What was saved before them, "cut", is the value again.
    EXPECT_EQ(draft.revert(), 2);
    EXPECT_EQ(EffectDraft::value(*slot.effect, EffectDraft::FX), "cut");
    draft.set("c_0004", slot, EffectDraft::FX, "");
    draft.set("c_0004", slot, EffectDraft::SFX, "");
    EXPECT_TRUE(draft.save().done);
    // Clearing takes the whole member out, comma included, so the text is again the one from
    // before the save.
    EXPECT_EQ(cards_in(copy), changed);
}
