/*
 * Lays out a row of packs, waits until one is pressed by the player or by a timer, and answers
 * with that pack's index. Control runs through ask: it builds the packs disabled, plays the
 * entrance and a quest popup where there are any, then enables the packs and waits on chosen_. The
 * setting for opening packs decides which of them can be pressed and whether the first one presses
 * itself. packs_ keeps the order of the options from left to right, and the later steps need at
 * least one entry in it.
 */
#include "ui/reward/reward_row_view.h"

#include "base/text.h"
#include "run/rewards/pack_texts.h"
#include "ui/app.h"
#include "ui/look/ember_ui.h"
#include "ui/look/night_rays.h"
#include "ui/look/text_styles.h"
#include "ui/news/quest_popup.h"
#include "ui/reward/pack_aura.h"
#include "ui/reward/pack_picture.h"
#include "ui/settings/game_settings.h"

#include <algorithm>

namespace ui {

using namespace kit;
using run::PackOmen;

namespace {

constexpr Vec2 PACK{270, 374};
constexpr float GAP = 48, ROW_WIDTH = 1100, MIDDLE_Y = 380;

/// Where the packs stand when there are that many.
std::vector<Rect> places(int count)
{
    // Packs shrink only when the row would grow past ROW_WIDTH: three keep their 270 and start at
    // x 187, four get (1100 - 144) / 4 = 239 and start at x 90. The height follows the width, so
    // the proportions stay.
    const float width = std::min(PACK.x, (ROW_WIDTH - GAP * float(count - 1)) / float(count));
    const float height = width * PACK.y / PACK.x;
    const float row = width * float(count) + GAP * float(count - 1);
    std::vector<Rect> places;
    for (int i = 0; i < count; ++i)
        places.push_back(
            {(1280 - row) / 2 + (width + GAP) * float(i), MIDDLE_Y - height / 2, width, height});
    return places;
}

std::string open_mode()
{
    return std::string(game_settings().chosen(GameSettings::PACK_OPEN).id);
}

} // namespace

Task<run::Answer> RewardRowView::ask(const run::Moment& now)
{
    // A copy, because the coroutine still reads it after its waits, when the moment it came from
    // need not live any longer. The moment has to hold a RewardRow.
    const run::RewardRow row = *now.as<run::RewardRow>();
    sheet_ = &add<Sheet>();
    sheet_->add<NightRays>(Vec2{640, MIDDLE_Y});
    if (row.packs.empty())
        co_return co_await leave_empty();

    if (row.packs.size() > 1) {
        TextStyle style = title_style(62);
        style.color = {1, .82f, .25f};
        style.outline = 14;
        style.outline_color = {.3f, .08f, 0};
        title_ = &sheet_->add<Label>("BONUS CHANCE！！！", style);
        title_->align(CENTER).place({40, 76, 1200, 90});
        tween(*title_)
            .tint({1.25f, 1.2f, 1}, .5, SINE_IN_OUT)
            .then()
            .tint(WHITE, .5, SINE_IN_OUT)
            .loop();
    }
    const std::vector<Rect> where = places(int(now.options.size()));
    for (size_t i = 0; i < now.options.size(); ++i)
        add_pack(row, now.options[i].pick.index, where[i]);
    const std::string mode = open_mode();
    const bool several = packs_.size() > 1;
    // A first press starts them off. Then they follow, but the player may still take another.
    const bool chooses = mode == "choose" && several;
    // With "choose" and several packs the timer runs only when row.first is false, and "click"
    // never starts it. Otherwise the first pack opens itself, also a single one under "choose",
    // which is why that case shows no hint.
    const bool opens_itself = chooses ? !row.first : mode != "click";
    hint_ = &sheet_->add<Label>(mode == "auto" ? "左のパックから順に、自動で開けます。"
                                : !several ? "クリックで開ける。"
                                : mode == "click" ? "左のパックから順に、クリックで開ける。"
                                                  : "好きなパックをクリックで開ける。",
                                strong_style(22, {1, .92f, .5f}));
    hint_->align(CENTER).place({40, 610, 1200, 36}).visible(mode != "choose" || several);

    if (row.first && several)
        co_await fly_in();
    if (!row.claims.empty()) {
        QuestPopup& popup = add<QuestPopup>(row.claims);
        co_await popup.closed;
        popup.free();
    }
    // The packs are enabled before the timer starts. The timer waits at least once before it
    // presses, so chosen_ is already awaited by then.
    activate();
    if (opens_itself)
        start(open_first(chooses ? 1.2 : row.first ? .6 : .05, chooses));
    const std::optional<int> chosen = co_await chosen_;
    run::Answer answer;
    answer.picks.push_back({chosen.value_or(packs_[0].index)});
    co_return answer;
}

// The index is the pack's place in row.packs and goes back in the answer. Its place in packs_
// follows the options and may differ.
void RewardRowView::add_pack(const run::RewardRow& row, int index, const Rect& place)
{
    const run::RewardRow::Pack& pack = row.packs[size_t(index)];
    const run::PackInfo info = run_.data->packs->pack_info(pack.id, run_.state.class_id);
    Button& button = sheet_->add<Button>("", ButtonLook::bare());
    button.place(place).name("pack" + std::to_string(index)).cursor(Cursor::HAND);
    button.tooltip(
        base::join(run::info_lines(info, run_.data->battle->tags, true, row.legend_bonus), "\n"));
    Control* aura = nullptr;
    if (pack.omen != PackOmen::NONE)
        aura = &button.add<PackAura>(pack.omen == PackOmen::RAINBOW, place.size());
    button.add<PackPicture>(info).fill();
    button.enabled(false);
    // All buttons are disabled before the signal goes out, so a second press cannot choose another
    // pack.
    button.pressed.connect(this, [this, index] {
        for (const Pack& each : packs_)
            each.button->enabled(false);
        chosen_.emit(index);
    });
    button.pointer_entered.connect(this, [&button] {
        if (button.enabled())
            tween(button).scale(1.04f, .08);
    });
    button.pointer_left.connect(this, [&button] { tween(button).scale(1, .08); });
    packs_.push_back({index, &button, aura, place.position()});
}

void RewardRowView::activate()
{
    const bool in_turn = open_mode() != "choose";
    for (size_t i = 0; i < packs_.size(); ++i) {
        const bool open = i == 0 || !in_turn;
        packs_[i].button->enabled(open).tint(open ? WHITE : Color{.55f, .55f, .6f});
    }
    activated.emit();
}

/// Not while the guide has a word to say, nor while the pointer is on its way to another one.
Task<> RewardRowView::open_first(double seconds, bool chooses)
{
    Button& pack = *packs_[0].button;
    Vec2 pointer{};
    // The pointer is read before the wait and compared after it, so in a free choice a pointer
    // that ends up elsewhere starts the 1.2 s again. The pack must also be what the tree finds at
    // the pack's own centre.
    do {
        pointer = tree().pointer();
        co_await wait(seconds);
    } while (tree().under(pack.canvas_center()) != &pack ||
             (chooses && tree().pointer() != pointer));
    pack.press();
}

/// One pack was sure; the others come flying.
Task<> RewardRowView::fly_in()
{
    const float width = packs_[0].button->size().x;
    // Left edge of a pack in a centred row of that many. At a width of 270 the first stands at 505
    // when alone, at 346 beside a second and at 187 among three, which is where places() had put
    // it.
    const auto row_x = [&](size_t place, size_t count) {
        const float row = width * float(count) + GAP * float(count - 1);
        return (1280 - row) / 2 + (width + GAP) * float(place);
    };
    const auto light_up = [](const Pack& pack, double delay) {
        if (pack.aura)
            tween(*pack.aura).opacity(1, .3).from(0).delay(delay);
    };
    hint_->opacity(0);
    for (size_t i = 1; i < packs_.size(); ++i)
        packs_[i].button->opacity(0);
    Button& first = *packs_[0].button;
    first.position({row_x(0, 1), packs_[0].home.y});
    tween(first).scale(1, .22, BACK_OUT).from(Vec2{.6f, .6f});
    tween(first).opacity(1, .12).from(0);
    light_up(packs_[0], 0);

    const float title_y = title_->position().y;
    title_->position({title_->position().x, title_y - 540});
    co_await wait(.3);
    app().sfx.play("pack_shake");
    tween(*title_)
        .y(title_y, .45, BOUNCE_OUT)
        .then()
        .scale(1.15f, .08)
        .then()
        .scale(1, .18, BACK_OUT);
    co_await wait(.4);
    for (size_t i = 1; i < packs_.size(); ++i) {
        Button& pack = *packs_[i].button;
        // Those already there slide to their places in the longer row while the new one comes in
        // from the right.
        for (size_t before = 0; before < i; ++before)
            tween(*packs_[before].button).x(row_x(before, i + 1), .2, QUAD_OUT);
        app().sfx.play("pack_glint");
        pack.opacity(1);
        // light_up raises the glow only after .2 s, when the pack has slid in; until then it is
        // kept dark.
        if (packs_[i].aura)
            packs_[i].aura->opacity(0);
        tween(pack)
            .x(row_x(i, i + 1), .2, BACK_OUT)
            .from(1600)
            .then()
            .scale({1.1f, .92f}, .05)
            .then()
            .scale(1, .12, BACK_OUT);
        light_up(packs_[i], .2);
        co_await wait(.3);
    }
    tween(*hint_).opacity(1, .25);
}

Task<run::Answer> RewardRowView::leave_empty()
{
    sheet_->add<Label>("もらえるパックがありません", title_style(28))
        .align(CENTER)
        .place({140, 300, 1000, 50});
    Button& next = sheet_->add<Button>("次へ", EmberUi::button());
    next.name("next").place({540, 380, 200, 50});
    co_await next.pressed;
    // No pick at all, since there is no pack that an index could name.
    co_return run::Answer();
}

} // namespace ui
