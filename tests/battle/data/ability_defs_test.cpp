/*
 * Checks the marks that cards carry: how they are read from text, shown, added up, merged and
 * offered to a card. Lists are written as JSON text, go through list() into marks and come back
 * through text_of() or names() as one string, so a comparison covers order as well as content. The
 * tests share one set of data, so a change to a mark there can alter the expected results of
 * several tests.
 */
#include "battle/data/ability_defs.h"
#include "battle/small_data.h"
#include "log_capture.h"

#include <gtest/gtest.h>

using namespace battle;

namespace {

// A card takes 2 marks and 1 curse here. Candidates are expected in the order of this list.
const std::shared_ptr<const BattleData> DATA = small_data(R"({
    "keywords": {"keywords": [{"id": "barrier", "name": "バリア", "value": true}, {"id": "sturdy", "name": "不屈"},
                              {"id": "effect_resist", "name": "効果耐性", "value": true}]},
    "cards": [
        {"id": "monster", "hp": 1, "effects": [{"trigger": "on_summon", "action": "draw"}]},
        {"id": "plain", "hp": 1}, {"id": "bare", "hp": 1, "no_marks": true},
        {"id": "weapon", "type": 2, "cost": 5, "tags": ["weapon"], "effects": [{"trigger": "on_cast", "action": "damage"}]}],
    "abilities": {"max_per_card": 2, "max_curses_per_card": 1, "abilities": [
        {"id": "sharp", "group": "atk", "name": "研ぎ1", "weapon_name": "刃1", "text": "ATK+1、11ターンの間。",
         "applies": ["monster", "weapon"], "value": 1},
        {"id": "sharper", "group": "atk", "applies": ["monster", "weapon"], "value": 2},
        {"id": "walled", "group": "barrier", "applies": ["monster"], "keyword": "barrier", "keyword_value": 2},
        {"id": "sturdy", "group": "sturdy", "applies": ["monster"], "keyword": "sturdy", "icon": "不屈"},
        {"id": "effect_resist", "group": "resist", "applies": ["monster"], "keyword": "effect_resist", "keyword_value": 1},
        {"id": "twice", "group": "replay", "applies": ["monster"], "needs_trigger": true},
        {"id": "both", "group": "both", "applies": ["monster"], "event_only": true, "stat": "atk", "value": 3,
         "parts": [{"stat": "atk"}, {"stat": "hp", "value": 1}, {"keyword": "barrier"}]},
        {"id": "lost", "group": "lost", "rarity": "balance_breaker", "applies": ["monster"]},
        {"id": "rust", "group": "rust", "curse": true, "applies": ["monster"], "stat": "atk", "value": -1}]}})");
// This refers into DATA and has to stay below it, as objects at this level are set up from top to
// bottom.
const AbilityDefs& MARKS = DATA->marks;

MarkList list(const char* texts)
{
    return MARKS.parse_list(Json::parse(texts));
}

std::string text_of(const MarkList& marks)
{
    Json texts = Json::array();
    for (const Mark& mark : marks)
        texts.push_back(MARKS.text_of(mark));
    return texts.dump();
}

const CardDef* card(const char* id)
{
    return DATA->cards.get_card(id);
}

std::string names(const std::vector<MarkId>& marks)
{
    std::string names;
    for (const MarkId mark : marks)
        names += (names.empty() ? "" : " ") + MARKS.get_def(mark).id;
    return names;
}

} // namespace

TEST(AbilityDefs, SavedMarksKeepTheirAmount)
{
    LogCapture log;
    // An amount equal to the mark's own is not written, so "sharp@1" becomes "sharp" and
    // "walled@2" becomes "walled". The id healthy is read as effect_resist, an amount that is no
    // number counts as 0, and one too large stops at the greatest int, with the second @ ignored.
    EXPECT_EQ(
        text_of(list(
            R"(["sharp", "sharp@1", "chest_hp@3", "up_cost@-1", "healthy@2", "walled@2", "sharp@x",
                              "gone", "sharp@99999999999@5"])")),
        R"(["sharp","sharp","chest_hp@3","up_cost@-1","effect_resist@2","walled","sharp@0","sharp@2147483647"])");
    // Only the unknown id is logged; the odd amounts pass silently.
    EXPECT_EQ(log.lines, std::vector<std::string>{"AbilityDefs: unknown mark 'gone'"});
}

TEST(AbilityDefs, NamesAndTextsShowTheAmount)
{
    const Mark sharp = MARKS.parse("sharp@3");
    EXPECT_EQ(MARKS.display_name(sharp), "研ぎ3");
    EXPECT_EQ(MARKS.display_name(sharp, card("weapon")), "刃3");
    EXPECT_EQ(MARKS.text(sharp), "ATK+3、11ターンの間。"); // other numbers stay
    // The amount of up_cost is a reduction, so -2 is shown as a cost raised by 2.
    EXPECT_EQ(MARKS.display_name(MARKS.parse("up_cost@-2")), "コスト+2");
    // The hidden chest_hp is left out, and sturdy, which has no name in the data, is shown by its
    // id.
    EXPECT_EQ(MARKS.names_text(list(R"(["sharp", "chest_hp", "sturdy"])")), "研ぎ1 / sturdy");
    EXPECT_EQ(MARKS.hidden_text(list(
                  R"(["rarity_up@2", "up_atk@3", "sharp", "chest_cost", "one_shot@2", "fused"])")),
              "レアリティ+2 / ATK+3 / コスト-1");
    // The icon is the first character of "不屈", not its first byte.
    EXPECT_EQ(MARKS.icon_char(MARKS.find("sturdy")), "不");
}

TEST(AbilityDefs, SumsOfAListCountEveryMark)
{
    struct Case {
        const char* marks;
        int atk, hp;
        const char* keywords;
    };
    // The first row is 1 + 5 + 2 - 1 = 7. Barrier amounts add up, 2 + 3 = 5, while a second sturdy
    // changes nothing because that keyword has no value. In "both@5" the amount reaches only the
    // atk part; hp and barrier stay at 1.
    const Case cases[] = {
        {R"(["sharp", "sharper@5", "chest_atk@2", "rust"])", 7, 0, ""},
        {R"(["walled", "walled@3", "sturdy", "sturdy"])", 0, 0, "バリア5 / 不屈"},
        {R"(["both"])", 3, 1, "バリア1"}, // parts take the place of its own stat
        {R"(["both@5"])", 5, 1, "バリア1"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.marks);
        const MarkList marks = list(c.marks);
        EXPECT_EQ(MARKS.total(marks, MarkStat::ATK), c.atk);
        EXPECT_EQ(MARKS.total(marks, MarkStat::HP), c.hp);
        EXPECT_EQ(DATA->keywords.line(MARKS.keywords_of(marks)), c.keywords);
    }
    // The results are held within bounds: 1 - 3 becomes 0 for atk, 1 - 5 becomes 1 for hp, and
    // GOLD raised by 5 stops at LEGEND.
    EXPECT_EQ(MARKS.atk_with(1, list(R"(["rust@-3"])")), 0);
    EXPECT_EQ(MARKS.hp_with(1, list(R"(["up_hp@-5"])")), 1);
    EXPECT_EQ(MARKS.rarity_with(Rarity::GOLD, list(R"(["rarity_up@5"])")), Rarity::LEGEND);
    EXPECT_EQ(AbilityDefs::step_rarity(Rarity::BALANCE_BREAKER, 1), Rarity::BALANCE_BREAKER);
}

TEST(AbilityDefs, ListsMergeByGroup)
{
    struct Case {
        const char* first;
        const char* second;
        const char* merged;
    };
    // Marks of one group become one, which keeps the id and the place of the first: sharp 1 and
    // sharper 2 give sharp@3. A mark without an amount, such as sturdy, stays as it is, and groups
    // that are new go to the end.
    const Case cases[] = {
        {R"(["sharp", "sturdy"])", R"(["sharper"])", R"(["sharp@3","sturdy"])"},
        {R"(["walled"])", R"(["walled@4"])", R"(["walled@6"])"},
        {R"(["sturdy"])", R"(["sturdy"])", R"(["sturdy"])"},
        {R"(["rarity_up"])", R"(["fused", "rarity_up@2"])", R"(["rarity_up@3","fused"])"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.first);
        EXPECT_EQ(text_of(MARKS.merge(list(c.first), list(c.second))), c.merged);
    }

    MarkList marks = list(R"(["sharp", "chest_hp", "sturdy", "chest_hp@2"])");
    // Both chest_hp marks are gathered into one, 1 + 2 + 1 = 4. Taking 4 away again leaves 0, and
    // the mark disappears from the list.
    MARKS.add_hidden(marks, MARKS.hidden().chest_hp, 1);
    EXPECT_EQ(text_of(marks), R"(["sharp","sturdy","chest_hp@4"])");
    MARKS.add_hidden(marks, MARKS.hidden().chest_hp, -4);
    EXPECT_EQ(text_of(marks), R"(["sharp","sturdy"])");
}

TEST(AbilityDefs, CardsTakeOnlyWhatFits)
{
    struct Case {
        const char* card;
        const char* owned;
        const char* candidates;
    };
    // An owned mark shuts out its whole group, so sharp also removes sharper. Two marks fill the
    // card, but the hidden chest_hp and the curse rust take no room. The marks both and lost,
    // being event_only and a balance breaker, are not offered here.
    const Case cases[] = {
        {"monster", "[]", "sharp sharper walled sturdy effect_resist twice"},
        {"plain", "[]", "sharp sharper walled sturdy effect_resist"}, // nothing to play twice
        {"monster", R"(["sharp"])", "walled sturdy effect_resist twice"},
        {"monster", R"(["sharp", "chest_hp", "rust"])", "walled sturdy effect_resist twice"},
        {"monster", R"(["sharp", "walled"])", ""},
        {"weapon", "[]", "sharp sharper"},
        {"bare", "[]", ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(std::string(c.card) + c.owned);
        EXPECT_EQ(names(MARKS.candidates(card(c.card), list(c.owned))), c.candidates);
    }
    const MarkList full = list(R"(["sharp", "walled"])");
    // The last two arguments let even a full card take more, and both and lost are now offered;
    // sharper stays out, as its group is taken.
    EXPECT_EQ(names(MARKS.candidates(card("monster"), full, false, true, 3)),
              "sturdy effect_resist twice both lost");
    EXPECT_EQ(names(MARKS.candidates(card("monster"), full, true)),
              "rust"); // curses have their own limit
    EXPECT_FALSE(MARKS.can_curse(card("monster"), list(R"(["rust"])")));
    // A mark can be attached directly although candidates() did not list it for this card, but a
    // hidden mark cannot, and without a card the answer is false.
    EXPECT_TRUE(MARKS.can_attach(card("plain"), {}, MARKS.find("lost")));
    EXPECT_FALSE(MARKS.can_attach(card("plain"), {}, MARKS.hidden().chest_hp));
    EXPECT_FALSE(MARKS.can_attach(nullptr, {}, MARKS.find("sharp")));
}

TEST(AbilityDefs, AOneShotHalvesWhatTheCardCostsNow)
{
    struct Case {
        const char* owned;
        int reduction; // 0: no mark
    };
    // The weapon costs 5, so a reduction of 3 leaves 2. With up_cost@3 it costs 2 and 1 is taken
    // off; with up_cost@5 nothing is left to halve. A card that has one_shot already gets no
    // second one.
    const Case cases[] = {
        {"[]", 3}, {R"(["up_cost@3"])", 1}, {R"(["up_cost@5"])", 0}, {R"(["one_shot@2"])", 0}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.owned);
        const Mark mark = MARKS.one_shot_mark(card("weapon"), list(c.owned));
        EXPECT_EQ(mark.id == MarkId::NONE ? 0 : mark.value, c.reduction);
    }
}
