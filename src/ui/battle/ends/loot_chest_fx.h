#pragma once

#include "kit/kit.h"
#include "run/rewards/chest_opening.h"

#include <functional>
#include <vector>

namespace ui {

/// After a won battle its chests open one after the other, with a list of what they held. Ends a
/// moment after the last one, or by a press, which first opens those that are left.
class LootChestFx : public kit::Control {
public:
    kit::Signal<> finished; // once

    explicit LootChestFx(std::vector<run::ChestContent> contents) : contents_(std::move(contents))
    {
    }

    static kit::Texture texture_for(battle::Rarity rarity, bool open);
    static kit::Color rarity_color(battle::Rarity rarity);
    /// A chest hops out of a beaten enemy, hovers and flies to where it is counted.
    static void drop(kit::Control& layer, battle::Rarity rarity, kit::Vec2 from, kit::Vec2 to,
                     float speed, std::function<void()> arrived);

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    class Aura;
    struct Chest {
        kit::Picture* picture = nullptr;
        Aura* aura = nullptr;
        kit::Label* popup = nullptr;
    };

    void add_list();
    void add_chest(size_t index);
    kit::Task<> run();
    void open_next(bool animated);
    void close();

    std::vector<run::ChestContent> contents_;
    std::vector<Chest> chests_;
    kit::Column* list_ = nullptr;
    size_t opened_ = 0;
    bool closed_ = false;
};

/// How many chests the enemies have left in this battle, with the finest of them.
class ChestCounter : public kit::Fluent<ChestCounter, kit::Row> {
public:
    ChestCounter();

    void show_chests(const std::vector<battle::Rarity>& chests);

private:
    kit::Picture& icon_;
    kit::Label& count_;
};

} // namespace ui
