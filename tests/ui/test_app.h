/*
 * Gives tests an app and a tree built from a handful of cards written out below, without reading
 * the game's own card files. Making a TestApp also makes the app that ui::app() returns, so code
 * under test finds it by the usual way. Tests add their nodes to the tree and step it themselves.
 */
#pragma once

#include "battle/small_data.h"
#include "kit/tree/tree.h"
#include "ui/app.h"

/// What screens find around them, with a few cards of every sort and no window.
struct TestApp {
    ui::App app{small_data(DATA)};
    kit::Tree tree;

    // The cards name each other in a circle: fox calls pup, pup names fox and bell, and bell calls
    // fox again, so whatever follows such links has to cope with coming back. Tests refer to these
    // ids, and some to the missing fields, such as star without atk and hp.
    static constexpr const char* DATA = R"({
        "keywords": {
            "keywords": [
                {"id": "guardian", "name": "守護", "color": "#7fb4ff", "text": "かばう。"},
                {"id": "barrier", "name": "バリア", "value": true, "color": "#80b0ff", "text": "{X}回防ぐ。"},
                {"id": "pierce", "name": "貫通", "color": "#ff9a62", "text": "突き抜ける。", "detail": "オブジェクトは素通り。"},
                {"id": "link", "name": "連携", "battle_count": true, "color": "#ffd966", "text": "数える。"}],
            "statuses": {
                "poison": {"name": "毒", "stack": true, "color": "#b56be0", "text": "減る。"},
                "fire": {"name": "炎", "stack": true, "color": "#ff7a3c", "text": "燃える。"}}},
        "abilities": {"abilities": [
            {"id": "atk_1", "group": "atk", "name": "研ぎ", "applies": ["monster"], "value": 1, "text": "ATK+1。"},
            {"id": "shield", "group": "shield", "name": "盾持ち", "applies": ["monster"], "keyword": "guardian", "text": "《守護》。"}]},
        "tags": {"animal": "動物"},
        "cards": [
            {"id": "fox", "name": "灯籠狐", "type": 1, "rarity": "gold", "cost": 3, "atk": 2, "hp": 4, "tags": ["animal"],
             "keywords": {"pierce": 1},
             "text": "登場時: {card:pup}を呼ぶ。《バリア1》を得る。", "evolve_text": "1枚引く。",
             "unlocks": [{"floor": 2, "text": "2枚引く。"}, {"floor": 3, "text": "3枚引く。"}]},
            {"id": "pup", "name": "仔狐", "type": 1, "rarity": "bronze", "cost": 1, "atk": 1, "hp": 1, "text": "{card:fox}の子。{card:bell}で呼べる。"},
            {"id": "bell", "name": "呼び鈴", "type": 3, "rarity": "silver", "cost": 2, "hp": 3, "text": "倒れたとき: {card:fox}を呼ぶ。"},
            {"id": "star", "name": "流れ星", "type": 2, "rarity": "bronze", "cost": 1, "text": "3ダメージ。"}]})";

    // Goes through ui::app(), so a TestApp has to be alive. The result is dereferenced unchecked:
    // the id has to be one of those in DATA.
    static const battle::CardDef& card(std::string_view id)
    {
        return *ui::app().data->cards.get_card(id);
    }
};
