#pragma once

#include "kit/kit.h"
#include "run/rules/run_core.h"
#include "run/shop/shop_config.h"
#include "ui/run/shop_spot.h"

namespace ui {

class CardDetailPopup;
class Keeper;
class RunHud;
class SpeechBubble;

/// A run's shop. It stays while pickers lie over it, and shows each moment anew.
class ShopView : public kit::Control {
public:
    explicit ShopView(const run::RunCore& run) : run_(run) {}

    /// For `ShopOpen`, and for the relic that comes out of a box or as thanks.
    kit::Task<run::Answer> ask(const run::Moment& now);
    const std::string& last_line() const { return last_line_; } // of the keeper

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;
    void on_early_input(kit::InputEvent& event) override;

private:
    kit::Task<run::Answer> reveal(const run::Moment& now);
    void add_keeper();
    void add_status();
    void add_buttons();
    const run::ShopConfig& config() const { return *run_.data->shop; }
    const run::ShopType& type() const { return config().type_info(run_.shop.type); }
    const run::ShopItem& item(const ShopSpot& spot) const
    {
        return run_.shop.items[size_t(spot.item().index)];
    }
    void place_spots();
    void refresh();
    void press(ShopSpot& spot);
    void press_reroll();
    void select(ShopSpot* spot);
    void point_at(const ShopSpot* spot);
    void show_detail(); // of what is pointed at, else of what was chosen
    void zoom(const ShopSpot& spot);
    void count_money();
    /// What was bought goes where it now belongs.
    void fly_home(ShopSpot& spot);

    void say(run::ShopTalk talk);
    void say_line(const std::string& line);
    kit::Task<> idle();

    const run::RunCore& run_;
    kit::Signal<run::Answer> answered;
    std::vector<ShopSpot*> spots_;
    ShopSpot* selected_ = nullptr;
    const ShopSpot* pointed_ = nullptr;
    std::string last_line_;
    int shown_money_ = -1;
    kit::Routine idle_;

    kit::Sheet* sheet_ = nullptr;
    Keeper* keeper_ = nullptr;
    kit::Control* grid_ = nullptr;
    kit::Label* hp_ = nullptr;
    kit::Label* money_ = nullptr;
    RunHud* hud_ = nullptr;
    SpeechBubble* bubble_ = nullptr;
    kit::Button* reroll_ = nullptr;
    kit::Panel* detail_ = nullptr;
    kit::RichText* detail_text_ = nullptr;
    CardDetailPopup* cards_ = nullptr;
};

} // namespace ui
