/*
 * Opens one pack in two moments: choose() deals the cards and waits for a pick, then show_result()
 * fades out what was not kept and tells the proceeds. The second builds on the tiles the first has
 * left in tiles_, so PackOpen must come before its PackTaken.
 */
#include "ui/run/pack_open_view.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/card/card_face.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

Task<run::Answer> PackOpenView::ask(const run::Moment& now)
{
    if (const auto* pack = now.as<run::PackOpen>())
        return choose(*pack);
    return show_result(*now.as<run::PackTaken>());
}

Task<run::Answer> PackOpenView::choose(const run::PackOpen& pack)
{
    // Clears what the last pack left, for show_result() only hides the view. tiles_ holds plain
    // pointers to these children and must be emptied with them.
    free_children();
    tiles_.clear();
    add<ColorRect>(Color{.03f, .04f, .08f}).fill();
    show();
    // The last card has no gap after it: three cards take 3 * 276 - 36 = 792, so the first starts
    // at -396 from the middle.
    const float width = 240, gap = 36, all = float(pack.cards.size()) * (width + gap) - gap;
    for (size_t i = 0; i < pack.cards.size(); ++i) {
        Button& tile = add<Button>("", ButtonLook::bare());
        tile.name("card" + std::to_string(i))
            .add<CardFace>(card_info(*run_.data->battle->cards.get_card(pack.cards[i])), 1.2f)
            .fill();
        tile.place(TOP_MIDDLE, {-all / 2 + float(i) * (width + gap), 100, width, 336});
        tile.opacity(0).pressed.connect(this, [this, i] { chosen_.emit(int(i)); });
        tiles_.push_back(&tile);
    }
    // Each fade is awaited, so the cards appear one by one, .2 s apart.
    for (Control* tile : tiles_) {
        app().sfx.play("card_flip");
        co_await tween(*tile).opacity(1, .2);
    }
    Button& none = add<Button>("全部売る", RaisedButtonStyle::look(RaisedButtonStyle::BACK));
    none.name("none").place(BOTTOM_MIDDLE, {-160, -150, 320, 48});
    none.pressed.connect(this, [this] { chosen_.emit(-1); });
    const std::optional<int> pick = co_await chosen_;
    none.free();
    run::Answer answer;
    // Selling everything sends -1, which becomes an answer without picks.
    if (pick && *pick >= 0)
        answer.picks.push_back({*pick});
    co_return answer;
}

Task<run::Answer> PackOpenView::show_result(const run::PackTaken& taken)
{
    // kept holds positions in the pack, which match tiles_ because choose() adds a tile per card
    // in order. The fades are started without waiting and run together.
    for (size_t i = 0; i < tiles_.size(); ++i)
        if (std::ranges::find(taken.kept, int(i)) == taken.kept.end())
            start([](Control& tile) -> Task<> { co_await tween(tile).opacity(0, .3); }(*tiles_[i]));
    if (taken.money)
        app().sfx.play("coin");
    add<Label>(format(tr("売却 ◎+%d(所持金 ◎%d)"), taken.money, run_.state.money), strong_style(20))
        .align(CENTER)
        .place(BOTTOM_MIDDLE, {-300, -220, 600, 40});
    Button& next = add<Button>("次へ", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN));
    next.name("next").place(BOTTOM_MIDDLE, {-160, -150, 320, 48});
    co_await next.pressed;
    hide();
    co_return run::Answer();
}

} // namespace ui
