/*
 * Builds the panel that closes a battle. The constructor lays out the title, then either the score
 * or the reason for the defeat, and last a button. Pressing it only emits continued; the panel
 * stays until its owner frees it, as StageKeeper::show_result does after waiting for that signal.
 */
#include "ui/battle/result_panel.h"

#include "base/format.h"
#include "i18n/i18n.h"
#include "ui/look/ember_ui.h"
#include "ui/look/text_styles.h"

namespace ui {

using namespace kit;

namespace {

Color rank_color(char rank)
{
    // Ranks other than S, A and B share the quiet colour of secondary text.
    return rank == 'S' ? BRIGHT_GOLD : rank == 'A' ? ATTACK : rank == 'B' ? LINK : SECOND_TEXT;
}

} // namespace

std::string defeat_text(battle::EndReason reason)
{
    // Reasons other than TIME_UP and FATIGUE read as plain loss of health.
    return reason == battle::EndReason::TIME_UP   ? tr("時間切れ")
           : reason == battle::EndReason::FATIGUE ? tr("疲労で体力が0")
                                                  : tr("体力が0");
}

ResultPanel::ResultPanel(const battle::BattleResult& result, const std::string& title, const std::string& button)
{
    fill().depth(90).pointer(Pointer::TAKE);
    add<ColorRect>(rgb(0x0b0820, .62f)).fill();
    // The offsets are half the size, 280 of 560 and 40 of 80, which puts the middle of the panel
    // on its anchor.
    panel_ = &add<Panel>(EmberUi::panel()).place(MIDDLE, {-280, -40, 560, 80}).keep(CENTER, CENTER);
    Column& column = panel_->add<Column>(10);
    column.add<Label>(title).style(title_style(44)).align(CENTER);
    column.add<Divider>();
    // Only a win of the player has a score; any other winner value leads to the defeat text.
    if (result.winner == battle::Side::PLAYER)
        add_score(column, result.evaluation);
    else
        column.add<Label>(defeat_text(result.reason)).style(strong_style(22, SECOND_TEXT)).align(CENTER);
    Button& next = column.add<Button>(button, EmberUi::button(ButtonSize::WIDE, 22));
    next.name("result_button").shrink_x().pressed.connect(this, [this] { continued.emit(); });
}

void ResultPanel::add_score(Column& column, const battle::Evaluation& evaluation)
{
    Row& top = column.add<Row>(18);
    top.shrink_x();
    TextStyle rank = title_style(72);
    rank.color = rank_color(evaluation.rank);
    rank.outline = 10;
    top.add<Label>(std::string(1, evaluation.rank)).style(rank).shrink_y();
    top.add<Label>(format(tr("%d点"), evaluation.score)).style(strong_style(30)).shrink_y();
    for (const battle::ScoreItem& item : evaluation.items) {
        Row& row = column.add<Row>(12);
        // The shared minimum width lets the details of all items start at the same x, as long as
        // no label is wider.
        row.add<Label>(item.label).style(strong_style(16)).min_width(190);
        // Takes the spare width, which pushes the points to the right end of the row.
        row.add<Label>(item.detail).style(body_style(14, SECOND_TEXT)).expand_x().shrink_y();
        row.add<Label>(format("+%d", item.points)).style(strong_style(17, BRIGHT_GOLD));
    }
}

} // namespace ui
