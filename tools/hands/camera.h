#pragma once

#include "kit/tree_program.h"
#include "ui/battle/battle_screen.h"

#include <functional>
#include <string>
#include <vector>

/// Steps time, moves the pointer and takes pictures, as a player with a camera would.
class Camera {
public:
    Camera(kit::TreeProgram& program, std::string folder, bool stills = false);

    void wait(double seconds);
    void wait_for_events(const ui::BattleRoom& room);
    /// What an animation brings in the end.
    const kit::Control& wait_for(const kit::Control& screen, std::string_view name);

    void move(kit::Vec2 to);
    void press() { program_.tree().input(kit::InputEvent::press(pointer_)); }
    void release() { program_.tree().input(kit::InputEvent::release(pointer_)); }
    void click(const kit::Control& control);

    void picture(const std::string& name);
    /// How many screens the fullest frame of that time fills.
    void measure(const std::string& name, double seconds);
    /// What a player has seen after one, two and three tenths of a second.
    void take_stills(const std::string& name, double seconds);
    /// Twelve small pictures of what happens in that time, side by side. Without a folder for them
    /// it measures.
    void film(const std::string& name, double seconds, kit::Vec2 size = {1280, 720});

private:
    std::string path(const std::string& name) const { return folder_ + "/" + name + ".png"; }

    kit::TreeProgram& program_;
    std::string folder_;
    bool stills_;
    kit::Vec2 pointer_{};
};

/// Which pictures the player of the program asked for; all, when none is named.
struct Wanted {
    std::vector<std::string> names;

    bool has(const std::string& name) const;
};

/// A program that takes pictures of battles: `NAME --pictures FOLDER [WIDTHxHEIGHT] [PICTURE…]`.
/// `NAME --stills …` takes three large pictures of each film's first moments, `NAME --fill
/// [PICTURE…]` tells how much each film would fill instead.
/// `shoot(camera, screen, wanted)` finds the first battle just begun. Without data of its own it is
/// one of the game's. MAT=f0ead8 lays a mat of that colour under the cards.
int run_camera(int count, char** arguments,
               const std::function<void(Camera&, ui::BattleScreen&, const Wanted&)>& shoot,
               std::shared_ptr<const battle::BattleData> data = nullptr);
