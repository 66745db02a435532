#pragma once

#include "hands/hands.h"
#include "ui/app.h"
#include "ui/game/game.h"
#include "ui/game/run_screen.h"
#include "ui/home/character_select_view.h"
#include "ui/home/opening_view.h"
#include "ui/home/title_view.h"
#include "ui/look/curtain.h"
#include "ui/look/navi_tip.h"

#include <gtest/gtest.h>

/// The whole game, played by pointer and keys from its title.
struct GameTest : testing::Test {
    ui::App app{battle::BattleData::load()};
    kit::Tree tree;
    Hands hands{tree};
    ui::Game& game = tree.add<ui::Game>();

    template <class Screen> bool shows()
    {
        for (int i = 0; i < 100 && (ui::fading() || !dynamic_cast<Screen*>(game.screen())); ++i)
            hands.pause(.1);
        hands.pause(1); // until it has been seen
        return dynamic_cast<Screen*>(game.screen());
    }
    /// In the settings, if they are open, or on the screen below.
    template <class T = kit::Control> T* find(std::string_view name)
    {
        T* const found = tree.layer(ui::SETTINGS).find<T>(name);
        return found ? found : tree.layer(ui::SCREENS).find<T>(name);
    }
    void press(std::string_view name)
    {
        if (const kit::Control* control = find(name))
            hands.click(control->canvas_center());
        else
            ADD_FAILURE() << "no " << name;
    }
    /// Whatever the guide has to say.
    void listen()
    {
        for (int i = 0; i < 60 && tree.layer(ui::TIPS).child_count() > 0; ++i) {
            hands.click({640, 300});
            hands.pause(.1);
        }
    }
    void choose_in_settings(const std::string& tab, const std::string& caption)
    {
        for (const std::string& wanted : {std::string("設定"), tab, caption})
            for (kit::Button* button : hands.reachable_buttons())
                if (button->text() == wanted) {
                    hands.click(button->canvas_center());
                    hands.pause(1);
                    break;
                }
    }
    /// The first one with that caption that can be pressed.
    void press_button(std::string_view caption)
    {
        for (kit::Button* button : hands.reachable_buttons())
            if (button->text() == caption) {
                hands.click(button->canvas_center());
                hands.pause(.4);
                return;
            }
        ADD_FAILURE() << "no " << caption;
    }
    void reach_home(const char* slot)
    {
        ASSERT_TRUE(shows<ui::TitleView>());
        for (int i = 0; i < 2; ++i) // a double click chooses no save
            hands.click({640, 300});
        ASSERT_TRUE(shows<ui::SaveSelectView>());
        press(slot);
        ASSERT_TRUE(shows<ui::OpeningView>());
        for (int i = 0; i < 100 && !dynamic_cast<ui::HomeView*>(game.screen()); ++i) {
            hands.click({640, 300});
            hands.pause(.3);
        }
        ASSERT_TRUE(shows<ui::HomeView>());
        EXPECT_FALSE(find("invitation")->visible()) << "the guide says one thing at a time";
        listen();
    }
    /// From home, with whoever is chosen; the guide has something to say about the road.
    void set_out()
    {
        press("btn_sortie");
        ASSERT_TRUE(shows<ui::CharacterSelectView>());
        listen();
        press("sortie");
        ASSERT_TRUE(shows<ui::RunScreen>());
    }
};
