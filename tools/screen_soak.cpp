/*
 * Plays battles with made-up pointer and key input, partly random and partly to carry out a chosen
 * command, and compares the widgets with the engine's state whenever the screen has come to rest.
 * main reads the options, points the user's data folder at a temporary one and hands over to
 * Crowd. Crowd::play opens one Arena after another; in each, play_battle settles the screen, acts,
 * settles again and leaves the result for the next battle. Differences, hang-ups and log lines all
 * end in fault(), which counts them and prints the first ones. The count decides the exit code.
 */
#include "base/format.h"
#include "base/log.h"
#include "base/random_picks.h"
#include "battle/state/event_log.h"
#include "hands/arena.h"
#include "hands/battle_hands.h"
#include "kit/machine/platform.h"
#include "kit/tree/tree.h"
#include "players/options.h"
#include "players/random_battle.h"
#include "ui/app.h"
#include "ui/battle/battle_log.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/ends/stage_keeper.h"
#include "ui/battle/events/god_landing_view.h"
#include "ui/battle/hand/ap_panel.h"
#include "ui/battle/hand/deck_view.h"
#include "ui/battle/hand/grave_view.h"
#include "ui/battle/hand/hand_fan.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/battle/header/enemy_header.h"
#include "ui/battle/header/evolve_button.h"
#include "ui/battle/header/player_side.h"
#include "ui/card/keyword_popup.h"
#include "ui/look/hp_bar.h"
#include "ui/look/ui_theme.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <typeinfo>
#include <unistd.h>

namespace {

using namespace kit;
using battle::BattleCommand;
using battle::CommandKind;

constexpr const char* USAGE = R"(
Plays runs on the battle screen as people do: by pointer and keys, with purpose and without.
Whenever the screen has come to rest, it must show what the engine says, and nothing may be left
over.

    screen_soak [--battles N] [--seed N] [--verbose]
)";

// Measured in time given to the tree, not by the clock on the wall: at .05 a step, come_to_rest
// gives up after about 12000 steps. The count begins anew with each call.
constexpr double LONGEST_SHOW = 600; // seconds that the events of one command may take
// Later faults are still counted and still make the run fail; they are just not printed.
constexpr int SHOWN_FAULTS = 25;

// Holds the tree in a base class because bases are built before members and in the order they are
// listed. Hands is given tree_ in Crowd's constructor, so the tree has to be there first, and it
// also outlives Hands.
struct OwnTree {
    Tree tree_;
};

// The gestures and the passing of time (click, drag, key, step, pause) come from Hands. One
// random_ drives the choices made here, and host_ is the screen they are aimed at.
class Crowd : OwnTree, Hands {
public:
    Crowd(uint32_t seed, bool verbose) : Hands(tree_), random_(seed), seed_(seed), verbose_(verbose)
    {
        // The level is ignored, so even a plain informative line counts as a fault. The sink keeps
        // this, and fault() reads host_ and seed_, which are set by the time the body runs.
        base::set_log_sink([this](base::LogLevel, const std::string& line) { fault(line); });
    }
    // A line logged later would otherwise call into an object that is gone.
    ~Crowd() { base::set_log_sink({}); }

    void play(int battles)
    {
        while (battles_ < battles) {
            host_ = &tree_.add<Arena>(random_.chance(50) ? "ch_0001" : "ch_0002");
            step(.05);
            // The parts are compared between battles of one screen, so a new screen starts without
            // a measure and takes it from its first battle.
            first_parts_.clear();
            // Two to six battles share a screen, so that what one leaves behind meets the next. A
            // battle that cannot go on ends the screen early.
            for (int left = random_.range(2, 6); left > 0 && battles_ < battles; --left)
                if (!play_battle())
                    break;
            // Whatever is going on, the screen may be closed.
            for (int left = random_.range(0, 12); left > 0 && !stuck_; --left)
                act_wildly();
            host_->free();
            // fault() tests host_ before it asks for the battle, so a line logged while the tree
            // settles is printed without a turn.
            host_ = nullptr;
            // Being stuck belongs to the screen just closed; the next one may be acted on again.
            stuck_ = false;
            let_go();
            // Two seconds in all, for whatever takes a few frames to go before the nodes are
            // counted.
            for (int frame = 0; frame < 20; ++frame)
                step(.1);
            // The first screen lets the tree make layers that stay.
            const size_t left = count_nodes();
            // The mark is 0 until one screen has been closed, so the first count is only taken
            // down. Then it moves along with each count: after 40, 43 and 43 nodes there is one
            // fault, about 3 nodes, and not a second one for the same three.
            if (empty_tree_ > 0 && left > empty_tree_)
                fault(base::format("closing the screen leaves %d nodes", int(left - empty_tree_)));
            empty_tree_ = left;
        }
    }

    int battles() const { return battles_; }
    using Hands::events;
    int faults() const { return faults_; }

private:
    // ---- What lies where

    ui::BattleRoom& room() { return host_->battle().room(); }
    ui::BattleWidgets& widgets() { return room().widgets; }
    // Follows the pointer without a test, so the room must have a session. come_to_rest looks at
    // the pointer itself before it asks whether the battle is over.
    const battle::BattleSession& session() { return *room().session; }

    // Made anew for each call, since host_ changes with every screen.
    BattleHands battle_hands() { return {*this, host_->battle(), random_}; }
    Vec2 card_point(int place) { return battle_hands().card_point(place); }
    ui::SlotView& any_slot() { return battle_hands().any_slot(); }
    Vec2 anywhere()
    {
        // Asked for each time, because act_wildly may have resized the tree since the last
        // gesture.
        const Vec2 size = tree_.size();
        return {float(random_.real()) * size.x, float(random_.real()) * size.y};
    }

    // ---- A battle

    /// False when this run cannot go on.
    bool play_battle()
    {
        if (!come_to_rest())
            return false;
        // Done at rest, and followed by another wait, since the new battle has an opening of its
        // own to show.
        if (random_.chance(50))
            invite_guest();
        if (!come_to_rest())
            return false;
        // Has to come at the same moment of every battle, at rest and before the first move, or
        // the counts could not be compared.
        check_leftovers();
        ++battles_;
        const int turn_limit = session().plan().balance.turn_limit;
        for (int moves = 0; !session().is_finished(); ++moves) {
            // Allows forty rounds for each turn the rules permit; with a limit of 10 turns it
            // gives up in round 401. A round is one command or a burst of one to eight wild acts.
            if (moves > 40 * turn_limit) {
                fault("the battle never ends");
                return false;
            }
            if (random_.chance(25)) {
                for (int left = random_.range(1, 8); left > 0; --left)
                    act_wildly();
            } else {
                put_away_popups();
                // Putting popups away presses keys and lets time pass, so the battle may have
                // ended since the loop last asked.
                if (!session().is_finished())
                    play_command(battle_hands().choose_command(30));
            }
            // One round in five goes on without waiting, so that the next input falls among events
            // that are still playing.
            if (random_.chance(80) && !come_to_rest())
                return false;
        }
        if (!come_to_rest())
            return false;
        return leave_result();
    }

    /// The next battle is against anyone, with any deck.
    void invite_guest()
    {
        // The seed of the setup is itself drawn from random_, so the guest follows from the seed
        // of the run.
        replace_battle(host_->battle(), players::random_setup(
                                            ui::app().data, uint32_t(random_.range(1, 1'000'000))));
        step(.05);
    }

    /// Does it by hand; the engine must get just this command.
    void play_command(const BattleCommand& command)
    {
        // Reached after a round that did not wait for rest. The chosen command is dropped and
        // something random done in its place.
        if (room().playback_state.playing)
            return act_wildly();
        // An empty text means that the command went through; otherwise it tells what went wrong,
        // and the circumstances are added.
        if (const std::string wrong = battle_hands().give(command); !wrong.empty())
            fault(wrong + state_of_things());
    }

    // ---- Without purpose

    void act_wildly()
    {
        // Sixteen equally likely numbers. Whatever is done here may hit a popup, an animation or
        // nothing, and no result is checked; the next come_to_rest judges what became of the
        // screen.
        switch (random_.range(0, 15)) {
        case 0:
            click(anywhere());
            break;
        case 1:
            click(anywhere(), PointerButton::RIGHT);
            break;
        case 2:
            drag(anywhere(), anywhere());
            break;
        // Two numbers lead here, so dragging a card to a slot comes up twice as often as any other
        // act.
        case 3:
        case 4:
            drag(any_card(), any_slot().canvas_center());
            break;
        case 5:
            drag(any_card(), widgets().enemy->bar().canvas_center());
            break;
        case 6:
            // Both ends are picked separately, so the drag may end at the card it began with, or
            // up to 120 below it.
            drag(any_card(), any_card() + Vec2{0, float(random_.range(0, 120))});
            break;
        case 7:
            click(any_card(), random_.chance(50) ? PointerButton::LEFT : PointerButton::RIGHT);
            break;
        case 8:
            click(any_slot().canvas_center(),
                  random_.chance(50) ? PointerButton::LEFT : PointerButton::RIGHT);
            break;
        case 9: {
            constexpr Key KEYS[] = {Key::SPACE, Key::SPACE, Key::ESCAPE, Key::LEFT,
                                    Key::RIGHT, Key::ENTER, Key::TAB};
            // The range includes both ends, hence the 1 taken off. SPACE stands twice in the list
            // and comes up in two of seven draws.
            key(KEYS[random_.range(0, int(std::size(KEYS)) - 1)]);
            break;
        }
        case 10: {
            // Gathered first and clicked afterwards, because a click may change the very tree that
            // each_below is walking through.
            std::vector<Button*> buttons;
            each_below<Button>(host_->battle(), [&](Button& button) {
                if (button.visible_in_tree())
                    buttons.push_back(&button);
            });
            click(base::one_of(buttons, random_)->canvas_center());
            break;
        }
        case 11:
            click(random_.chance(50) ? widgets().hand->deck().pile_rect().center()
                                     : widgets().actions->grave().canvas_center());
            break;
        case 12:
            drag(widgets().actions->evolve().canvas_center(), any_slot().canvas_center(),
                 random_.chance(30) ? 1 : 0);
            break;
        case 13:
            // Changes the size in the middle of whatever is going on. Gestures take their points
            // from the tree and the widgets when they are made, so they follow.
            tree_.resize(canvas_size_for(
                {float(random_.range(640, 2600)), float(random_.range(480, 1500))}));
            break;
        case 14: // picks something up and forgets it for a while
            move(any_card());
            // No release comes after this, so the next act may begin with something still held.
            // come_to_rest and put_away_popups start with let_go() for that reason.
            press();
            move(anywhere());
            break;
        case 15:
            // Each tap picks its card anew, so the six may fall on different cards.
            for (int taps = 6; taps > 0; --taps)
                click(any_card());
            break;
        }
        // The two draws are independent. In 36 of 100 cases (40% of 90%) no time passes at all,
        // and the next act meets the same frame.
        if (random_.chance(60))
            step(random_.range(1, 15) / 60.);
        if (random_.chance(10))
            pause(random_.range(1, 40) * .1);
    }

    Vec2 any_card()
    {
        // With an empty hand the range would run from 0 to -1, so any point of the screen serves
        // instead.
        const int count = widgets().hand->fan().card_count();
        return count == 0 ? anywhere() : card_point(random_.range(0, count - 1));
    }

    // ---- At rest

    bool come_to_rest()
    {
        let_go();
        // quiet adds up only steps without a break, and a busy one sets it back to 0. A gap
        // between two batches of events that is shorter than .3 seconds therefore does not pass
        // for rest.
        double waited = 0, quiet = 0;
        for (; quiet < .3; waited += .05) {
            if (waited > LONGEST_SHOW) {
                const int index = room().playback_state.index;
                // fault() knows this message by its opening words, "the events", and lists the
                // last events after it when asked to be verbose. Both places must change together.
                fault(base::format(
                    "the events never end (%d beside them, %d waiting, time x%.2f): %d of %d, %s%s",
                    room().playback_state.async_anims,
                    int(room().playback_state.queued_batches.size()), tree_.time_scale(), index,
                    session().event_count(),
                    battle::describe(session().log(), session().log()[index]), state_of_things()));
                // Tells play() to close this screen without acting on it any further.
                stuck_ = true;
                return false;
            }
            step(.05);
            // Someone may have given up in the settings: what follows waits for presses.
            if (waited > 30 && !room().playback_state.playing && random_.chance(5))
                click(tree_.size() * Vec2{.5f, .9f});
            const bool over = room().session && session().is_finished();
            const Control* boss = nullptr;
            each_below<ui::GodLandingView>(host_->battle(),
                                           [&](ui::GodLandingView& talk) { boss = &talk; });
            if (boss) { // it waits after each line, and something may lie over it
                // Finds what a click in the middle would meet. If that is part of the talk, the
                // click moves the talk on; otherwise something covers it, and Escape is tried on
                // that.
                const Control* const under = tree_.under(tree_.size() / 2);
                if (under && under->is_inside(*boss))
                    click(tree_.size() / 2);
                else
                    key(Key::ESCAPE);
            }
            // While the battle goes on, a stage being presented or a result button means that more
            // is to come. Once it is over the result stays until pressed, so counting it as busy
            // would keep the loop going to its limit.
            const bool busy = room().playback_state.playing ||
                              (!over && (room().stage->presents() || host_->find("result_button")));
            quiet = busy ? 0 : quiet + .05;
        }
        pause(2); // what runs beside the events ends, too
        put_away_popups();
        check_screen();
        return true;
    }

    bool has_popup()
    {
        return host_->battle().has_popup() || widgets().keyword_popup->is_open() ||
               widgets().log->visible();
    }

    /// As someone does who only wants to see the board again. A press right after one that closed
    /// something would not count.
    void put_away_popups()
    {
        let_go();
        pause(.5);
        // Stops with the battle: what lies over a result is left to leave_result, which presses
        // Escape now and then.
        for (int tries = 0; has_popup() && !session().is_finished(); ++tries) {
            // Thirteen tries, half a second apart, before it is called a fault.
            if (tries > 12) {
                fault("something lies over the board and does not go away");
                return;
            }
            // Key and click take turns, so that a popup which answers to only one of them still
            // goes away.
            if (tries % 2 == 0)
                key(Key::ESCAPE);
            else
                click({3, 3});
            pause(.5);
        }
    }

    // Goes from the inside out: first the room's view against the session, then hand, numbers and
    // slots against the engine's state. A fault does not end the check, so one cause may be
    // reported several times. It only makes sense at rest, as the engine is ahead of the screen
    // while events play.
    void check_screen()
    {
        if (const std::string difference = room().view.difference_to(session());
            !difference.empty())
            fault("the board is out of step: " + difference);
        const battle::BattleState& state = session().state();
        const ui::HandFan& fan = widgets().hand->fan();
        // The counts are compared first, which keeps state.hand[place] within its range below.
        // Cards are matched by copy and place, so the right cards in another order are a fault
        // too, as is a card that cannot be picked up.
        bool same_hand = fan.card_count() == state.hand.size();
        for (int place = 0; same_hand && place < fan.card_count(); ++place)
            same_hand =
                fan.card(place).state().copy == state.hand[place] && fan.card(place).pickable();
        if (!same_hand)
            fault(base::format("the hand shows %d cards of %d, or others", fan.card_count(),
                               state.hand.size()));
        if (!fan.visible_in_tree())
            fault("the hand is hidden");
        const ui::ApPanel::Numbers& numbers = widgets().actions->ap().numbers();
        expect("AP", numbers.ap, state.ap);
        expect("hand count", numbers.hand, state.hand.size());
        expect("gold", numbers.gold, state.gold);
        expect("deck", widgets().hand->deck().count(), state.deck.size());
        const std::string hp =
            base::format("HP %d / %d", state.player_hero.hp, state.player_hero.max_hp);
        // Searching backwards from position 0 can only match at the very start, so this asks
        // whether the text begins with hp. More may follow it.
        if (widgets().side->hp_text().rfind(hp, 0) != 0)
            fault("shown is " + widgets().side->hp_text() + " for " + hp);
        // The board gives out pointers to const, while check_slot takes a plain reference; it only
        // reads from it.
        for (const ui::SlotView* slot : widgets().board->slots())
            check_slot(*const_cast<ui::SlotView*>(slot));
        if (widgets().input_blocker->visible())
            fault("the screen stays shut off");
        if (!session().is_finished() && !widgets().actions->end_turn().enabled())
            fault("the turn cannot be ended");
    }

    void check_slot(ui::SlotView& slot)
    {
        const auto [row, column] = slot.cell();
        // Null for an empty cell; then only the pose and the place of the slot are checked.
        const battle::BattleUnit* const unit =
            session().find_unit(session().state().row(row)[size_t(column)]);
        const ui::CardInfo& shown = slot.face().info();
        const std::string where = base::format("cell %d,%d ", row, column);
        if (unit) {
            if (shown.card != unit->card)
                fault(where + "shows another card");
            // The engine may hold less than nothing after a heavy blow: with current_hp at -3, the
            // slot has to show 0.
            expect((where + "HP").c_str(), shown.hp, std::max(0, unit->current_hp));
            if (unit->card->type == battle::CardType::MONSTER)
                expect((where + "ATK").c_str(), shown.atk, std::max(0, unit->current_atk));
        }
        if (session().is_finished())
            return; // the last dead have faded
        // Animations must leave a slot as they found it: fully opaque, upright and at its own
        // size. Scale and rotation may be off by .01, opacity by nothing.
        if (slot.opacity() < 1 || std::abs(slot.scale().x - 1) > .01f ||
            std::abs(slot.rotation()) > .01f)
            fault(base::format("%sis left at opacity %.2f, scale %.2f, rotation %.2f", where,
                               slot.opacity(), slot.scale().x, slot.rotation()));
        const Rect rect = slot.rect();
        if (!widgets().board->area().grown(1).contains(rect.center()))
            fault(where + "lies beside the board");
    }

    void expect(const char* what, int shown, int actual)
    {
        if (shown != actual)
            fault(base::format("%s: shown %d, actual %d", what, shown, actual));
    }

    /// A screen that has played many battles has no more parts than one that has played its first.
    /// Some are only made when first needed, and stay: one of a kind.
    void check_leftovers()
    {
        std::map<std::string, int> parts;
        for (const Control* layer : {static_cast<Control*>(&host_->battle()), widgets().anim_layer})
            for (const auto& child : layer->children()) {
                // On a reference to a polymorphic object typeid names the real class; on the
                // pointer it would name the same type for every child.
                const kit::Node& part = *child;
                ++parts[typeid(part).name()];
            }
        if (first_parts_.empty())
            first_parts_ = parts;
        // Looking up a kind that was not there before enters it with 0, so a single newcomer
        // passes and two do not. With 3 at first, 4 is accepted and 5 is a fault.
        for (const auto& [kind, count] : parts)
            if (int& first = first_parts_[kind]; count > first + 1) {
                fault(base::format("%d %s at the start of a battle, not %d", count, kind, first));
                // Raises the measure, so that the same surplus is not reported again in every
                // later battle.
                first = count;
            }
    }

    /// Presses as people do who have seen enough.
    bool leave_result()
    {
        // Only compared, never followed, since the session may be gone by then. A new one could
        // happen to get the same address, which is why the loop also asks whether the present one
        // is finished.
        const battle::BattleSession* const over = host_->battle().session();
        for (int presses = 0; host_->battle().session() == over && session().is_finished();
             ++presses) {
            // Twenty-one presses, each after a second of waiting, have changed nothing.
            if (presses > 20) {
                fault("nothing follows the result");
                return false;
            }
            pause(1);
            if (presses % 4 == 3)
                key(Key::ESCAPE); // the settings may lie over it
            click(tree_.size() * Vec2{.5f, .9f});
        }
        return true;
    }

    // ---- Counting

    template <class T, class F> static void each_below(Node& node, F&& f)
    {
        // Goes depth first and offers a node before what lies below it. The node it starts from is
        // not offered.
        for (size_t i = 0; i < node.children().size(); ++i) {
            Node& child = *node.children()[i];
            if (T* const wanted = dynamic_cast<T*>(&child))
                f(*wanted);
            each_below<T>(child, f);
        }
    }

    size_t count_nodes()
    {
        size_t count = 0;
        tree_.each_node([&](Node&) { ++count; });
        return count;
    }

    std::string state_of_things()
    {
        const Control* const under = tree_.under(tree_.pointer());
        // The values meet the text by position alone, so a new one needs its place in both.
        return base::format(
            " (evolve %d %d, dragged %d, hovered %d, selected %d, dragging %d, canvas %.0fx%.0f, at %.0f,%.0f, playing %d, popup %d, shut off %d, hand %d, AP %d, above %s)",
            int(room().targeting_state.evolve_hint), int(widgets().actions->evolve().enabled()),
            room().hand_state.dragged, widgets().hand->fan().hovered(),
            widgets().hand->fan().selected(), int(tree_.dragging()), tree_.size().x, tree_.size().y,
            tree_.pointer().x, tree_.pointer().y, int(room().playback_state.playing),
            int(has_popup()), int(widgets().input_blocker->visible()),
            session().state().hand.size(), session().state().ap,
            under ? typeid(*under).name() : "nothing");
    }

    void list_events()
    {
        const battle::EventLog& log = session().log();
        // The last 60 events, or all of a shorter log: with 75 it starts at number 15.
        for (int number = std::max(0, log.count() - 60); number < log.count(); ++number)
            std::printf("    %d %s\n", number, battle::describe(log, log[number]).c_str());
        const battle::BattleState& state = session().state();
        std::printf("    HP shown %d %d, actual %d %d\n", room().view.player.hp,
                    room().view.enemy.hp, state.player_hero.hp, state.enemy_hero.hp);
        for (const auto& [id, unit] : room().view.units)
            std::printf("    shown %d %s %d,%d\n", id, unit.card->id.c_str(), unit.row,
                        unit.column);
        // Cells without a unit find nothing and are left out. The same fields are printed for
        // shown and actual units, to be laid side by side.
        for (const int row : {0, 1, 2})
            for (const battle::UnitId id : session().state().row(row))
                if (const battle::BattleUnit* unit = session().find_unit(id))
                    std::printf("    actual %d %s %d,%d alive %d\n", id, unit->card->id.c_str(),
                                unit->row, unit->column, int(unit->alive));
    }

    void fault(const std::string& text)
    {
        // Counted before the test, so that silent faults reach the total as well.
        if (++faults_ > SHOWN_FAULTS)
            return;
        const battle::BattleSession* const battle = host_ ? host_->battle().session() : nullptr;
        // The text made by base::format lives until the whole printf call is done, so its c_str()
        // may be used here but not kept.
        std::printf(
            "seed %u, battle %d, event %d%s: %s\n", seed_, battles_, events(),
            battle ? base::format(", %s turn %d", battle->setup().enemy->id, battle->state().turn)
                         .c_str()
                   : "",
            text.c_str());
        if (verbose_ && battle && (text.find("BattleScreen") == 0 || text.find("the events") == 0))
            list_events();
        // Whatever was found has to be readable even if the program crashes right afterwards.
        std::fflush(stdout);
    }

    // Added to the tree and released with free(); null between two screens.
    Arena* host_ = nullptr;
    base::Random random_;
    // Kept only to be printed with each fault, so that the run can be started again with it.
    uint32_t seed_;
    bool verbose_;
    bool stuck_ = false;
    std::map<std::string, int> first_parts_; // by kind
    size_t empty_tree_ = 0;                  // nodes
    int battles_ = 0, faults_ = 0;
};

} // namespace

int main(int count, char** arguments)
{
    int battles = 30;
    uint32_t seed = 1;
    bool verbose = false;
    players::read_options(count, arguments, USAGE,
                          {{"--battles", &battles}, {"--seed", &seed}, {"--verbose", &verbose}});
    base::repeat_chance(seed);
    // Whoever presses everything also presses what is in the settings: not in the player's own.
    const std::filesystem::path home =
        std::filesystem::temp_directory_path() / base::format("screen_soak_%d", int(getpid()));
    // XDG_DATA_HOME names the folder for a user's own data, and the 1 replaces a value already
    // set. This comes before the App is made, and the process number in the path keeps runs at the
    // same time apart.
    setenv("XDG_DATA_HOME", home.c_str(), 1);
    ui::App app(battle::BattleData::load());
    // Takes over the log before the theme is installed, so lines logged by that count as faults
    // too. Being declared after app, it is also destroyed before it.
    Crowd crowd(seed, verbose);
    ui::UiTheme::install();
    crowd.play(battles);
    std::filesystem::remove_all(home);
    std::printf("screen_soak: battles %d events %d faults %d\n", crowd.battles(), crowd.events(),
                crowd.faults());
    return crowd.faults() == 0 ? 0 : 1;
}
