#pragma once

#include "run/rules/run_core.h"
#include "run/shop/shop_config.h"
#include "ui/run/shop_spot.h"

namespace ui {

/// How the goods of a shop look on the shelf, and what is told about them.
class ShopGoods {
public:
    static constexpr kit::Color TOO_DEAR = kit::rgb(0xff6a5c); // of a price that cannot be paid

    explicit ShopGoods(const run::RunCore& run) : run_(run) {}

    enum class Block : uint8_t { NONE, SOLD, POOR, NO_TARGET };
    /// Why it cannot be bought now.
    Block block(const run::ShopItem& item, int purse) const;

    void show(ShopSpot& spot, const run::ShopItem& item, int purse) const;
    /// Markup for dark letters on paper. What was chosen also tells what another press does.
    std::string detail(const run::ShopItem& item, int purse, bool chosen) const;

    static std::string price_text(int price) { return "◎" + std::to_string(price); }
    /// Of the boxes of this shop.
    kit::Texture box_picture(bool open) const;

private:
    const run::ShopType& type() const;
    kit::Control& show_picture(kit::Control& content, const run::ShopItem& item,
                               kit::Vec2 room) const;
    void show_card(kit::Control& content, const run::ShopItem& item, kit::Vec2 room) const;
    void show_mark(kit::Control& content, const run::ShopItem& item, kit::Vec2 room) const;
    void show_poster(kit::Control& content, const run::ShopItem& item, kit::Vec2 room) const;
    std::string about(const run::ShopItem& item) const;
    std::string about_card(const run::ShopItem& item) const;
    std::string about_bounty(const run::ShopItem& item) const;
    std::string last_line(const run::ShopItem& item, int purse) const;

    const run::RunCore& run_;
};

} // namespace ui
