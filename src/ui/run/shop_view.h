#pragma once

#include "kit/kit.h"
#include "run/run_core.h"
#include "ui/run/shop_spot.h"

namespace ui {

/// A run's shop. It stays while pickers lie over it, and shows each moment anew.
class ShopView : public kit::Control {
public:
    explicit ShopView(const run::RunCore& run) : run_(run) {}

    kit::Task<run::Answer> ask(const run::Moment& now);

protected:
    void build() override;
    void on_input(kit::InputEvent& event) override;

private:
    void talk(const std::string& key_or_line);
    kit::Rect rect(const char* key) const;
    const run::ShopItem& item(const ShopSpot& spot) const
    {
        return run_.shop.items[size_t(spot.pick().index)];
    }
    const run::Option* option(run::Pick pick) const;
    void place_spots();
    void refresh();
    void fill_spot(ShopSpot& spot);
    void press(ShopSpot& spot);
    void select(ShopSpot* spot);
    std::string block_line(const ShopSpot& spot) const;
    void show_detail();

    const run::RunCore& run_;
    run::Moment moment_;
    kit::Signal<run::Answer> answered;
    std::vector<ShopSpot*> spots_;
    ShopSpot* selected_ = nullptr;
    kit::Control* grid_ = nullptr;
    kit::Label* status_ = nullptr;
    kit::Label* bubble_ = nullptr;
    kit::Button* reroll_ = nullptr;
    kit::Panel* detail_ = nullptr;
    kit::RichText* detail_text_ = nullptr;
};

} // namespace ui
