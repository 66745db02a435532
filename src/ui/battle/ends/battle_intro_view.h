#pragma once

#include "kit/kit.h"
#include "ui/look/character_art.h"

#include <functional>
#include <string>

namespace ui {

/// BATTLE START: the enemy on the left, the player's character on the right, and a red slash
/// between them. Then the screen fades to the board, and the character flies to its place there. A
/// press ends it at once. Frees itself.
class BattleIntroView : public kit::Control {
public:
    kit::Signal<> revealed; // the board may be shown
    kit::Signal<> finished;

    struct Options {
        std::string enemy_name;
        std::string danger; // its letter
        kit::Texture enemy;
        std::string player_name;
        std::string character_id;
        CharacterArt::Settings art;
        bool low = false;          // few HP
        kit::Rect character_place; // where it flies, on the canvas
        float speed = 1;
    };
    explicit BattleIntroView(Options options) : options_(std::move(options)) {}

    void skip();

protected:
    void build() override;
    void on_frame(double seconds) override;
    void on_input(kit::InputEvent& event) override;

private:
    void add_names();
    void add_slash();
    void add_character();
    void flicker(kit::Control& control, float pale, float paler, float reach);
    kit::Task<> run();
    void reveal();
    void end();

    Options options_;
    kit::Control* ground_ = nullptr;
    kit::Control* sides_ = nullptr;
    kit::Sheet* frame_ = nullptr; // in its own large pixels
    kit::Control* enemy_ = nullptr;
    kit::Control* texts_ = nullptr;
    kit::Control* slash_ = nullptr;
    kit::Control* versus_ = nullptr;
    kit::Control* character_ = nullptr;
    double next_flicker_ = 0;
    bool revealed_ = false;
    bool finished_ = false;
};

} // namespace ui
