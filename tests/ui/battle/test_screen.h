/*
 * Sets up a small battle and lets a test act as the player's pointer. The constructor builds the
 * setup, lets the test change it, starts the stage and waits for the opening. After that, input
 * reaches the tree as events and time passes only when a helper steps the tree, so a test decides
 * how far playback has come.
 */
#pragma once

#include "battle/small_data.h"
#include "kit/tree/tree.h"
#include "ui/app.h"
#include "ui/battle/battle_screen.h"
#include "ui/battle/board/slot_view.h"

#include <functional>

/// A battle screen without a window, played by pointer. The hand is as the test says; two enemies
/// stand in the middle of both of their rows.
class TestScreen {
public:
    using Change = std::function<void(battle::BattleSetup&)>;

    // Data given by a test must hold a card "fox" and an enemy "moths", because deck and enemy are
    // looked up by these ids. The change runs after the defaults are filled in and so can replace
    // each of them.
    explicit TestScreen(std::vector<std::string> hand, int ap = 9, const Change& change = {},
                        const char* data = DATA)
        : app(small_data(data))
    {
        const auto setup = std::make_shared<battle::BattleSetup>();
        setup->data = app.data;
        // Points at the enemy inside the card data while sharing ownership of the whole data, so
        // the enemy stays valid as long as the setup does.
        setup->enemy = {app.data, app.data->cards.enemies().find("moths")};
        setup->player_deck = battle::BattleSetup::deck_from_ids(std::vector<std::string>(8, "fox"));
        setup->stats = battle::PlayerStats::defaults();
        setup->initial_hand = std::move(hand);
        setup->initial_ap_override = ap;
        if (change)
            change(*setup);
        screen.fill();
        screen.start_stage({.setup = setup});
        wait(5);
    }

    // Rounds to whole frames of .05: wait(.1) makes two steps, and anything under .025 makes none.
    void wait(double seconds)
    {
        for (int frames = int(seconds / .05 + .5); frames > 0; --frames)
            tree.step(.05);
    }
    // The short step lets the screen take in the new pointer position before a press follows.
    void move(kit::Vec2 to)
    {
        tree.input(kit::InputEvent::motion(to));
        tree.step(.01);
    }
    // Leaves the button down until release() is called, which also allows a second for the
    // consequences.
    void press(kit::Vec2 at)
    {
        move(at);
        tree.input(kit::InputEvent::press(at));
    }
    void release()
    {
        tree.input(kit::InputEvent::release(tree.pointer()));
        wait(1);
    }
    // Stops halfway so that the screen sees movement with the button held, not a single jump to
    // the goal.
    void drag(kit::Vec2 from, kit::Vec2 to)
    {
        press(from);
        move(from + (to - from) / 2);
        move(to);
        release();
    }

    const battle::BattleState& state() const { return screen.session()->state(); }
    kit::Vec2 cell(int row, int column) { return room().slot(row, column)->canvas_center(); }
    ui::BattleRoom& room() { return screen.room(); }

    // The order matters: the app must exist before the screen is made, and the tree, which owns
    // the screen, goes before the app.
    ui::App app;
    kit::Tree tree;
    ui::BattleScreen& screen = tree.add<ui::BattleScreen>();

    // Dart, net, spark and willow each have a different target mode, while rain and storm need no
    // target. The storm's four hits mix two effects.
    static constexpr const char* DATA = R"({
        "keywords": {"keywords": []},
        "cards": [
            {"id": "fox", "name": "狐", "type": 1, "cost": 1, "atk": 1, "hp": 4},
            {"id": "moth", "name": "蛾", "type": 1, "cost": 1, "atk": 1, "hp": 9, "class": -1},
            {"id": "rain", "name": "雨", "type": 2, "cost": 1,
             "effects": [{"trigger": "on_cast", "target": "self_hero", "action": "heal", "params": {"value": 1}}]},
            {"id": "dart", "name": "矢", "type": 2, "cost": 1, "target_mode": "enemy_any",
             "effects": [{"trigger": "on_cast", "target": "chosen", "action": "damage", "params": {"value": 2}}]},
            {"id": "net", "name": "網", "type": 2, "cost": 1, "target_mode": "enemy_unit",
             "effects": [{"trigger": "on_cast", "target": "chosen", "action": "damage", "params": {"value": 2}}]},
            {"id": "spark", "name": "火", "type": 2, "cost": 1, "target_mode": "enemy_cell",
             "effects": [{"trigger": "on_cast", "action": "ignite", "params": {"area": "chosen_column", "value": 1}}]},
            {"id": "storm", "name": "嵐", "type": 2, "cost": 1, "effects": [
             {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "fx": "thunder", "params": {"value": 1}},
             {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "fx": "thunder", "params": {"value": 1}},
             {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "fx": "burn", "params": {"value": 1}},
             {"trigger": "on_cast", "target": "enemy_hero", "action": "damage", "fx": "thunder", "params": {"value": 1}}]},
            {"id": "willow", "name": "柳", "type": 2, "cost": 1, "target_mode": "enemy_slot",
             "effects": [{"trigger": "on_cast", "action": "ignite", "params": {"area": "chosen_column", "value": 1}}]}],
        "enemies": [{"id": "moths", "name": "蛾の群れ", "hp": 30, "spawns": [
            {"announce_turn": 1, "column": 2, "card_id": "moth"}]}]})";
};
