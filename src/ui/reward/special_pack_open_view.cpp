#include "ui/reward/special_pack_open_view.h"

#include "battle/rarity.h"
#include "ui/app.h"
#include "ui/card/ability_icon.h"
#include "ui/card/relic_icon.h"
#include "ui/look/palette.h"
#include "ui/reward/pack_fx.h"
#include "ui/reward/pack_picture.h"

namespace ui {

using namespace kit;

namespace {

constexpr Vec2 PACK{230, 319};
constexpr float TILE = 96, FAST_FORWARD = 2;
constexpr double SHAKE_SEC = .32, RISE_SEC = .42, RISE_GAP = .07, FALL_SEC = .34, FALL_GAP = .12;

} // namespace

battle::Rarity PackItem::rarity() const
{
    return relic ? relic->rarity : app().data->marks.get_def(mark).rarity;
}

SpecialPackOpenView::SpecialPackOpenView(run::PackInfo pack, std::vector<PackItem> items,
                                         std::vector<Vec2> targets, float land_size)
    : pack_(std::move(pack)), items_(std::move(items)), targets_(std::move(targets)),
      land_size_(land_size)
{
    fill().pointer(Pointer::TAKE).depth(10);
}

void SpecialPackOpenView::build()
{
    ColorRect& dusk = add<ColorRect>(BLACK.with_alpha(.35f));
    dusk.fill();
    tween(dusk).pause(RISE_SEC + SHAKE_SEC + .4).then().opacity(0, .3);
    body_ = &add<Control>();
    body_->place({size().x / 2 - PACK.x / 2, size().y * .52f - PACK.y / 2, PACK.x, PACK.y});
    body_->add<PackPicture>(pack_).fill();
    body_->add<PackFrame>(pack_.type);
    for (const PackItem& item : items_)
        tiles_.push_back(&add_tile(item));
    start(run());
}

void SpecialPackOpenView::on_input(InputEvent& event)
{
    if (!event.is_press())
        return;
    if (pace_.speed() < FAST_FORWARD)
        pace_.speed(FAST_FORWARD);
    else
        pace_.skipping(true);
    event.take();
}

void SpecialPackOpenView::play(const char* sound) const
{
    if (!pace_.hurried())
        app().sfx.play(sound);
}

Control& SpecialPackOpenView::add_tile(const PackItem& item)
{
    const Color light = rgb(battle::rarity_color(item.rarity()));
    Panel& tile = add<Panel>(Box{.fill = rgb(0x1a1c29),
                                 .border = 3,
                                 .border_color = light,
                                 .radius = 10,
                                 .shadow = {light.with_alpha(.6f), {}, 10}});
    tile.size({TILE, TILE}).opacity(0);
    if (item.relic)
        tile.add<RelicIcon>(*item.relic, TILE - 12).place({6, 6, TILE - 12, TILE - 12});
    else
        tile.add<AbilityIcon>(app().data->marks.usual(item.mark), TILE - 12)
            .place({6, 6, TILE - 12, TILE - 12});
    return tile;
}

Task<> SpecialPackOpenView::run()
{
    pace_.tween(*body_).opacity(1, .12).from(0);
    co_await pace_.tween(*body_).scale(1, .18, BACK_OUT).from(Vec2{.6f, .6f});
    Tween tremble = pace_.tween(*body_);
    for (int i = 0; i < 6; ++i)
        tremble.rotation(i % 2 ? -.06f : .06f, SHAKE_SEC / 7).then();
    co_await tremble.rotation(0, SHAKE_SEC / 7);
    co_await burst({size().x / 2, body_->position().y + PACK.y * .3f});
    pace_.tween(*body_).opacity(0, .18);
    for (size_t i = 0; i < items_.size(); ++i) {
        start(fall(i));
        co_await pace_.wait_or_skip(FALL_GAP);
    }
    co_await wait(FALL_SEC + .15 + (pace_.skipping() ? 0 : .5));
    finished.emit();
}

Task<> SpecialPackOpenView::burst(Vec2 mouth)
{
    play(pack_.open_sfx.c_str());
    if (!pace_.hurried())
        PackFx::open(FxLayer(*this, pace_.speed()), mouth, PackPicture::color_of(pack_));
    play("item_rise");
    const float middle = float(items_.size() - 1) / 2;
    for (size_t i = 0; i < tiles_.size(); ++i) {
        Control& tile = *tiles_[i];
        const double delay = RISE_GAP * double(i);
        tile.position(mouth - Vec2{TILE, TILE} / 2).opacity(1);
        pace_.tween(tile)
            .position({mouth.x + (float(i) - middle) * 150 - TILE / 2, -1.6f * TILE}, RISE_SEC,
                      QUAD_IN)
            .delay(delay);
        pace_.tween(tile).scale(1, RISE_SEC / 2).from(Vec2{.3f, .3f}).delay(delay);
        pace_.tween(tile).rotation((float(i) - 1) * .5f, RISE_SEC).delay(delay);
    }
    co_await pace_.wait_or_skip(RISE_SEC + RISE_GAP * double(items_.size()));
}

Task<> SpecialPackOpenView::fall(size_t index)
{
    Control& tile = *tiles_[index];
    const Vec2 target = (index < targets_.size() ? from_canvas(targets_[index]) : size() / 2) -
                        Vec2{TILE, TILE} / 2;
    const float tilt = index % 2 ? .06f : -.06f;
    tile.position({target.x, -1.6f * TILE}).rotation(index % 2 ? -.2f : .25f);
    pace_.tween(tile).scale(land_size_ / TILE, FALL_SEC).rotation(tilt, FALL_SEC);
    co_await pace_.tween(tile).y(target.y, FALL_SEC, QUAD_IN);
    play("item_land");
    landed.emit(int(index));
    pace_.tween(tile).rotation(0, .12, BACK_OUT).opacity(0, .2);
}

} // namespace ui
