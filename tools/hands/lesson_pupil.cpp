/*
 * Plays a lesson through its real screen with simulated gestures and tells whether it comes to its
 * end. take sets up the tree, the screen and a pupil, then calls act until the lesson finishes, a
 * node named again turns up or the rounds run out. act clicks away talk and scenes, then follows
 * the guide's hint or, for a wild pupil, sometimes gives a command that BattleHands picks. The
 * pupil's choices draw on one generator, seeded in the constructor.
 */
#include "hands/lesson_pupil.h"

#include "base/format.h"
#include "base/random_picks.h"
#include "charm/charm_defs.h"
#include "tutorial/tutorial_lessons.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"

LessonPupil::LessonPupil(Hands& hands, ui::LessonScreen& screen, const tutorial::Lesson& lesson,
                         uint32_t seed, int wild_percent)
    : hands_(hands), screen_(screen), lesson_(lesson), random_(seed), wild_percent_(wild_percent)
{
    // Both pointers stay null unless the screen has built these parts already, which is why take
    // pauses before it makes the pupil.
    screen.each<ui::BattleScreen>([this](ui::BattleScreen& battle) { battle_ = &battle; });
    screen.each<ui::LessonGuide>([this](ui::LessonGuide& guide) { guide_ = &guide; });
}

std::string LessonPupil::take(const tutorial::Lesson& lesson, uint32_t seed, bool wild,
                              bool by_finger)
{
    kit::Tree tree;
    Hands hands(tree);
    if (by_finger)
        hands.use_finger();
    profile::PlayerProfile profile(std::make_shared<charm::CharmDefs>(), "");
    ui::LessonScreen& screen = tree.add<ui::LessonScreen>(lesson, profile, "");
    std::optional<ui::LessonScreen::End> end;
    screen.finished.connect([&end](ui::LessonScreen::End how, int) { end = how; });
    hands.pause(.2);
    LessonPupil pupil(hands, screen, lesson, seed, wild ? 40 : 0);
    // With a pause of .3 s in each act, 600 rounds are at least three minutes of game time.
    for (int i = 0; i < 600 && !end && !screen.find("again"); ++i)
        pupil.act();
    // A wild pupil may lose, so any end will do for it, while one who follows the guide has to
    // pass. Running out of rounds is a failure for both.
    if (end == ui::LessonScreen::End::PASSED || (wild && (end || screen.find("again"))))
        return {};
    return base::format("%s with seed %d%s%s %s after the hint %s", lesson.id, int(seed),
                        wild ? ", wild" : "", by_finger ? ", by finger," : "",
                        end || screen.find("again") ? "is lost" : "leads nowhere", pupil.hint_);
}

std::string LessonPupil::progress() const
{
    // Before there is a session the count stands at 0, since there is nothing to ask.
    return base::format("%s %d", hint_, ready() ? battle_->session()->command_count() : 0);
}

void LessonPupil::act()
{
    // The frame has to exist even while it is hidden, as its visibility is read below.
    const kit::Control* const frame = screen_.find("hint_frame")->as_control();
    // One thing a round, talk before scenes before hints; when none applies, only time passes.
    if (guide_->talking())
        hands_.click({640, 300});
    else if (battle_->room().stage->presents())
        hands_.click({640, 60});
    else if (frame->visible_in_tree() && random_.chance(wild_percent_)) {
        // wild_percent_ decides whether the hint is left at all; the 100 then makes the command
        // itself a wild one.
        BattleHands player(hands_, *battle_, random_);
        player.give(player.choose_command(100));
    } else if (frame->visible_in_tree())
        follow(frame->canvas_rect());
    hands_.pause(.3);
}

void LessonPupil::follow(const kit::Rect& place)
{
    using battle::CardDef;
    using battle::CardType;
    // Asked anew each time, because the state has moved on. progress and the message of take use
    // the stored hint too.
    hint_ = lesson_.next_hint(*battle_->session(), false);
    const kit::Vec2 goal = place.center();
    const auto any_card = [](const CardDef&) { return true; };
    // The pointer is captured, not the text, so the id has to outlive the test; the literals below
    // do.
    const auto is = [](const char* id) {
        return [id](const CardDef& card) { return card.id == id; };
    };
    const auto is_a = [](CardType type) {
        return [type](const CardDef& card) { return card.type == type; };
    };
    // For most hints the frame marks the target. For the two evolve hints the drag starts there
    // instead and ends on a taken cell of the player's field, held for 2 s when it is a super
    // evolve. A hint not named here gets a click in the middle of the frame.
    if (hint_ == "make_ap" || hint_ == "more_ap" || hint_ == "evolve_ap")
        carry(any_card, goal);
    else if (hint_ == "play_monster")
        carry(is_a(CardType::MONSTER), cell(battle::ROW_PLAYER_FIELD, false));
    else if (hint_ == "evolve")
        hands_.drag(goal, cell(battle::ROW_PLAYER_FIELD, true));
    else if (hint_ == "super_evolve")
        hands_.drag(goal, cell(battle::ROW_PLAYER_FIELD, true), 2);
    else if (hint_ == "use_arts") {
        // Held in one spot for 1.5 s, which a click would not do.
        hands_.move(goal);
        hands_.press();
        hands_.pause(1.5);
        hands_.release();
    } else if (hint_ == "throw_knife")
        carry(is("c_2005"), goal);
    else if (hint_ == "knife_enemy")
        carry(is("c_2005"), cell_in(place, true));
    else if (hint_ == "use_spell")
        carry(is_a(CardType::SPELL), goal);
    else if (hint_ == "place_anvil")
        carry(is("c_2014"), cell_in(place, false));
    else if (hint_ == "place_bomb")
        carry(is("tk_2014"), cell_in(place, false));
    else if (hint_ == "play_hunter" || hint_ == "play_finisher")
        carry(is(hint_ == "play_hunter" ? "c_2119" : "c_2086"), cell_in(place, false));
    else
        hands_.click(goal);
}

template <class Test> void LessonPupil::carry(Test test, kit::Vec2 goal)
{
    const ui::HandFan& fan = battle_->room().widgets.hand->fan();
    std::vector<int> places;
    // place is where the card lies in the fan, index where it is in the state's hand, below 0 for
    // a card without one. The test needs the index, the drag the place.
    for (int place = 0; place < fan.card_count(); ++place)
        if (const int index = fan.card(place).index(); index >= 0)
            if (test(*state().cards[state().hand[index]].card))
                places.push_back(place);
    // Without a fitting card nothing is dragged, and the next act asks for the hint again.
    if (!places.empty())
        hands_.drag(
            BattleHands(hands_, *battle_, random_).card_point(base::one_of(places, random_)), goal);
}

kit::Vec2 LessonPupil::cell_in(const kit::Rect& place, bool taken, int row)
{
    // A row below 0 stands for any row. cell passes the whole 1280 by 720, so there only the row
    // and whether the cell is taken decide.
    std::vector<kit::Vec2> cells;
    for (const ui::SlotView* slot : battle_->room().widgets.board->slots()) {
        const ui::DropCell at = slot->cell();
        if ((row < 0 || at.row == row) && place.contains(slot->canvas_center()) &&
            (state().row(at.row)[at.column] != battle::NO_UNIT) == taken)
            cells.push_back(slot->canvas_center());
    }
    // With no fitting cell the gesture still goes to the middle of the place.
    return cells.empty() ? place.center() : base::one_of(cells, random_);
}
