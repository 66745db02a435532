/*
 * Shows the claims handed to the constructor as rows of tier, task and reward on a cloth panel
 * over a dimmed screen. The whole of it is built once in build(), which also starts the sound and
 * the opening movement. The button emits closed and does nothing else, so whoever shows the popup
 * has to listen to that signal.
 */
#include "ui/news/quest_popup.h"

#include "ui/app.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/text_styles.h"

#include <algorithm>
#include <functional>

namespace ui {

using namespace kit;

namespace {
constexpr int DEPTH = 120;
}

Color quest_color(run::QuestTier tier)
{
    return tier == run::QuestTier::EASY     ? Color{.55f, .85f, .55f}
           : tier == run::QuestTier::NORMAL ? Color{.45f, .7f, 1}
                                            : Color{1, .5f, .35f};
}

void QuestPopup::build()
{
    fill().depth(DEPTH).pointer(Pointer::TAKE);
    add<ColorRect>(BLACK.with_alpha(.6f)).fill();
    Box cloth = cloth_panel(28);
    cloth.border = 4;
    cloth.radius = 16;
    Panel& panel = add<Center>().fill().add<Panel>(cloth);
    Column& column = panel.add<Column>(14);
    column.min_width(560);
    TextStyle title = title_style(42);
    title.color = BRIGHT_GOLD;
    title.outline = 8;
    column.add<Label>("クエスト達成！", title).align(CENTER);
    for (const run::QuestClaim& claim : claims_) {
        Row& row = column.add<Row>(14);
        // The least width lets the task texts of all rows begin at the same place.
        row.add<Label>(run::RunQuests::tier_name(claim.tier),
                       strong_style(18, quest_color(claim.tier)))
            .min_width(72);
        row.add<Label>(claim.text, body_style(18)).wrap(Wrap::PHRASES).expand_x().min_width(240);
        row.add<Label>(claim.reward_text, strong_style(19, BRIGHT_GOLD)).align(END);
    }
    // One claim with a relic pack is enough for the hint, and it appears once however many there
    // are.
    if (std::any_of(claims_.begin(), claims_.end(), std::mem_fn(&run::QuestClaim::relic_pack)))
        column
            .add<Label>("遺物パックは、戦闘の報酬といっしょに開けます", body_style(15, SECOND_TEXT))
            .align(CENTER);
    Button& take =
        column.add<Button>("受け取る", RaisedButtonStyle::look(RaisedButtonStyle::EVOLVE));
    take.min_size({220, 52}).shrink_x().name("take");
    take.pressed.connect(this, [this] { closed.emit(); });

    app().sfx.play("jackpot");
    // Two separate tweens instead of a then(), so that growing and fading in run at the same time.
    tween(panel).scale(1, .25, BACK_OUT).from(Vec2{.6f, .6f});
    tween(panel).opacity(1, .15).from(0);
}

} // namespace ui
