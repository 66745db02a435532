#include "ui/game/lesson_screen.h"

#include "../tools/battle_hands.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/app.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/guide/lesson_guide.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using namespace battle;
using namespace ui;
using kit::Control;
using kit::Vec2;
using tutorial::TutorialLessons;

namespace {

/// Does what the guide says where she points; what she leaves open is left to chance. A wild one
/// now and then does anything else that is allowed.
class Pupil {
public:
    Pupil(Hands& hands, Control& screen, const Json& lesson, uint32_t seed, int wild_percent)
        : hands_(hands), screen_(screen), lesson_(lesson), random_(seed),
          wild_percent_(wild_percent)
    {
        screen.each<BattleScreen>([this](BattleScreen& battle) { battle_ = &battle; });
        screen.each<LessonGuide>([this](LessonGuide& guide) { guide_ = &guide; });
    }

    void act()
    {
        const Control* const frame = screen_.find("hint_frame")->as_control();
        if (guide_->talking())
            hands_.click({640, 300});
        else if (battle_->room().stage->presents())
            hands_.click({640, 60});
        else if (frame->visible_in_tree() && random_.chance(wild_percent_)) {
            BattleHands player(hands_, *battle_, random_);
            player.give(player.choose_command(100));
        } else if (frame->visible_in_tree())
            follow(frame->canvas_rect());
        hands_.pause(.3);
    }

    std::string last_hint;

private:
    const BattleState& state() const { return battle_->session()->get_state(); }

    void follow(const kit::Rect& place)
    {
        last_hint = TutorialLessons::next_hint(lesson_, *battle_->session(), false);
        const std::string& hint = last_hint;
        const Vec2 goal = place.center();
        const auto any_card = [](const CardDef&) { return true; };
        const auto is = [](const char* id) {
            return [id](const CardDef& card) { return card.id == id; };
        };
        const auto is_a = [](CardType type) {
            return [type](const CardDef& card) { return card.type == type; };
        };
        if (hint == "make_ap" || hint == "evolve_ap")
            carry(any_card, goal);
        else if (hint == "play_monster")
            carry(is_a(CardType::MONSTER), cell(ROW_PLAYER_FIELD, false));
        else if (hint == "evolve")
            hands_.drag(goal, cell(ROW_PLAYER_FIELD, true));
        else if (hint == "super_evolve")
            hands_.drag(goal, cell(ROW_PLAYER_FIELD, true), 2);
        else if (hint == "use_arts") {
            hands_.move(goal);
            hands_.press();
            hands_.pause(1.5);
            hands_.release();
        } else if (hint == "throw_knife")
            carry(is("c_2005"), goal);
        else if (hint == "knife_enemy")
            carry(is("c_2005"), cell_in(place, true));
        else if (hint == "use_spell")
            carry(is_a(CardType::SPELL), goal);
        else if (hint == "place_anvil")
            carry(is("c_2014"), cell_in(place, false));
        else if (hint == "place_bomb")
            carry(is("tk_2014"), cell_in(place, false));
        else if (hint == "play_hunter" || hint == "play_finisher")
            carry(is(hint == "play_hunter" ? "c_2119" : "c_2086"), cell_in(place, false));
        else
            hands_.click(goal);
    }

    /// A card of that kind that can be paid; a card burnt for AP always can.
    template <class Test> void carry(Test test, Vec2 goal)
    {
        const HandFan& fan = *battle_->room().widgets.hand_fan;
        std::vector<int> places;
        for (int place = 0; place < fan.card_count(); ++place)
            if (const int index = fan.card(place).index(); index >= 0)
                if (test(*state().cards[state().hand[index]].card))
                    places.push_back(place);
        if (!places.empty())
            hands_.drag(BattleHands(hands_, *battle_, random_).card_point(any(places)), goal);
    }
    Vec2 cell(int row, bool taken) { return cell_in({0, 0, 1280, 720}, taken, row); }
    Vec2 cell_in(const kit::Rect& place, bool taken, int row = -1)
    {
        std::vector<Vec2> cells;
        for (const SlotView* slot : battle_->room().widgets.slots) {
            const DropCell at = slot->cell();
            if ((row < 0 || at.row == row) && place.contains(slot->canvas_center()) &&
                (state().row(at.row)[at.column] != NO_UNIT) == taken)
                cells.push_back(slot->canvas_center());
        }
        return cells.empty() ? place.center() : any(cells);
    }
    template <class T> T any(const std::vector<T>& list)
    {
        return list[size_t(random_.range(0, int(list.size()) - 1))];
    }

    Hands& hands_;
    Control& screen_;
    const Json& lesson_;
    base::Random random_;
    int wild_percent_;
    BattleScreen* battle_ = nullptr;
    LessonGuide* guide_ = nullptr;
};

} // namespace

TEST(LessonScreen, WhoFollowsTheGuidePassesAndNobodyIsStuck)
{
    App app(BattleData::load());
    const Json config = TutorialLessons::load_config();
    ASSERT_FALSE(TutorialLessons::lessons(config).empty());
    for (const Json* lesson : TutorialLessons::lessons(config))
        for (uint32_t seed = 1; seed <= 8; ++seed) {
            SCOPED_TRACE(get_text(*lesson, "id") + " " + std::to_string(seed));
            kit::Tree tree;
            Hands hands(tree);
            profile::PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
            LessonScreen& screen = tree.add<LessonScreen>(*lesson, profile, "");
            std::optional<LessonScreen::End> end;
            screen.finished.connect([&end](LessonScreen::End how, int) { end = how; });
            hands.pause(.2);
            const bool wild = seed > 3;
            Pupil pupil(hands, screen, *lesson, seed, wild ? 40 : 0);
            for (int i = 0; i < 600 && !end && !screen.find("again"); ++i)
                pupil.act();
            if (wild) {
                EXPECT_TRUE(end || screen.find("again")) << "after " << pupil.last_hint;
            } else {
                EXPECT_EQ(end, LessonScreen::End::PASSED) << "after " << pupil.last_hint;
            }
        }
}
