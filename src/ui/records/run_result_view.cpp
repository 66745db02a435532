#include "ui/records/run_result_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/text_styles.h"

#include <cmath>

namespace ui {

using namespace kit;

Task<> RunResultView::play()
{
    fill().pointer(Pointer::TAKE);
    GachaResultView& charms = add<GachaResultView>(reveal());
    const auto unwanted = co_await charms.closed;
    if (unwanted && !std::get<0>(*unwanted).empty())
        sold.emit(std::get<0>(*unwanted));
    charms.hide();
    if (!options_.offers.empty()) {
        CardRewardView& cards = add<CardRewardView>(options_.offers, options_.holdings);
        cards.taken.connect(this, [this](const std::string& card) { card_taken.emit(card); });
        co_await cards.closed;
    }
    closed.emit();
}

GachaResultView::Options RunResultView::reveal() const
{
    constexpr Color NOTE = rgb(0xfff0a8), OVERFLOWN{1, .65f, .3f}, WARNING{1, .45f, .45f};
    GachaResultView::Options shown{.charms = options_.charms, .title = options_.title};
    shown.title_style = {.size = 34, .color = options_.cleared ? GOLD : rgb(0xd0d2dc)};
    shown.tile_height = 165;
    using Then = GachaResultView::Options::Then;
    shown.then = options_.offers.empty() ? Then::GO_HOME : Then::GO_ON;
    const auto add_line = [&shown](const std::string& text, float size, const Color& color) {
        if (!text.empty())
            shown.header.emplace_back(text, body_style(size, color));
    };
    add_line(options_.progress, 20, WHITE);
    add_line(options_.difficulty, 16, WHITE.faded(.75f));
    add_line(
        format(tr("ショップのお金 +◎%d(合計 ◎%d)"), options_.money_gained, options_.money_total),
        20, GOLD);
    std::string charms = options_.charms.empty()
                             ? tr("お守りは手に入らなかった")
                             : format(tr("手に入れたお守り(%d個)"), options_.charms.size());
    if (const double points = options_.charm_points; points >= 0)
        charms += format(tr("  お守りポイント %s"), std::abs(points - std::round(points)) < 1e-5
                                                        ? std::to_string(std::llround(points))
                                                        : format("%.1f", points));
    add_line(charms, 18, WHITE);
    if (!options_.offers.empty())
        add_line(format(tr("このあと、階層突破のプレミアムカードを%d枚選べます"),
                        options_.offers.size()),
                 17, NOTE);
    if (options_.sold_overflow > 0)
        add_line(format(tr("※持ちきれなかった%d個は、その場で売ってお金に換えました"),
                        options_.sold_overflow),
                 15, OVERFLOWN);
    add_line(options_.over_limit, 15, WARNING);
    return shown;
}

} // namespace ui
