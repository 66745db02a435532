/*
 * Shows what the enemies' blows will do, and decides when. hear() notes the kind of pointer and
 * the start and end of a press; update() times that press, asks is_wanted(), and has the overlay
 * told anew only if is_stale() finds a change. forecast() turns the hits in room_.outlook into
 * arrows, one entry for each struck unit on the board, a summary for the hero, and the places that
 * texts must leave free. The outlook is only read here, so it must have been worked out
 * beforehand.
 */
#include "ui/battle/moves/enemy_forecast.h"

#include "base/contains.h"
#include "base/format.h"
#include "i18n/i18n.h"
#include "kit/tree/tree.h"
#include "kit/widgets/button.h"
#include "ui/battle/board/board_keeper.h"
#include "ui/battle/board/board_view.h"
#include "ui/battle/board/slot_view.h"
#include "ui/battle/event_colors.h"
#include "ui/battle/hand/hand_zone.h"
#include "ui/battle/header/action_row.h"
#include "ui/battle/header/end_turn_button.h"
#include "ui/settings/game_settings.h"

#include <algorithm>
#include <cmath>

namespace ui {

using namespace battle;
using namespace kit;
using Line = EnemyDamageOverlay::Line;

namespace {

constexpr Color HERO_HIT{.66f, .3f, 1}, UNIT_HIT{1, .25f, .62f}, FATAL{1, .2f, .25f};
constexpr float SMALL_TEXT = 26;
constexpr float DEAD_TEXT = 44; // low enough to stand below the badges of empty cells
constexpr float UNIT_NUMBER = 30, UNIT_TEXT = 20;
constexpr float HERO_DROP = 26; // arrows at the hero end this far below the board
constexpr float UNIT_DROP = 24; // and those at a unit above its face
constexpr Vec2 SUMMARY_CORNER{6, 4};
constexpr float STUB_LENGTH = 90;
constexpr Vec2 NUMBER{52, 16}; // the digits of ATK and HP, in the lower corners of a unit
constexpr Vec2 NUMBER_OUT{2, 2};

} // namespace

// ---- When it shows

void EnemyForecast::hear(const InputEvent& event)
{
    // Made-up events do not tell which device the player uses, so they leave by_finger_ alone.
    if (event.is_pointer() && !event.made_up)
        by_finger_ = event.touch;
    if (event.is_press() && event.touch && room_.widgets.actions->end_turn().contains(event.point))
        pressed_sec_ = 0;
    // Only a real release ends the hold; a made-up one would otherwise hide the forecast under a
    // finger that still rests there.
    if (event.is_release() && !event.made_up) {
        pressed_sec_ = -1;
        held_ = false;
    }
}

void EnemyForecast::watch_finger(double seconds)
{
    // held_ stops the clock after the first success, so the press is released once and not on each
    // further frame. Without hits there is nothing to show, and the press stays an ordinary one.
    if (pressed_sec_ < 0 || held_ || room_.outlook.hits.empty())
        return;
    pressed_sec_ += seconds;
    // With a limit of .5 s and frames of .2 s, the third frame reaches .6 and counts as long.
    if (pressed_sec_ < game_settings().long_press_sec())
        return;
    held_ = true;
    tree().release_pressed(); // this press only asks
}

bool EnemyForecast::is_wanted() const
{
    const Button& button = room_.widgets.actions->end_turn();
    // The session is tested first because is_finished() needs one.
    if (!room_.session || room_.playback_state.playing || room_.session->is_finished() ||
        !button.enabled() || tree().dragging())
        return false;
    const std::string_view when = game_settings().chosen(GameSettings::ENEMY_DAMAGE).id;
    // For "confirm", hovering counts only with a mouse, since a tap can leave the button hovered.
    // Any other setting shows nothing.
    return when == "always" || (when == "confirm" && (held_ || (button.hovered() && !by_finger_)));
}

void EnemyForecast::update(double seconds)
{
    watch_finger(seconds);
    const bool wanted = is_wanted();
    // is_stale() stores what it compares, so it may run only when the forecast is really told. A
    // change while hidden is then still found at the next showing.
    if (wanted && is_stale())
        room_.widgets.enemy_damage->tell(forecast());
    room_.widgets.enemy_damage->shown(wanted);
}

bool EnemyForecast::is_stale()
{
    const TurnOutlook& outlook = room_.outlook;
    const int hp = room_.view.player.hp;
    const Rect row = own_row();
    std::vector<Rect> texts = board_texts();
    // The rectangles are compared too, because a new layout moves the arrows even when the battle
    // stands still.
    if (outlook == told_ && hp == told_hp_ && row == told_row_ && texts == told_texts_)
        return false;
    told_ = outlook;
    told_hp_ = hp;
    told_row_ = row;
    told_texts_ = std::move(texts);
    return true;
}

// ---- What it says

Rect EnemyForecast::own_row() const
{
    return room_.widgets.board->rows_rect(ROW_PLAYER_FIELD, ROW_PLAYER_FIELD);
}

std::vector<Rect> EnemyForecast::board_texts() const
{
    std::vector<Rect> texts;
    for (const auto& [id, unit] : room_.view.units)
        if (SlotView* cell = room_.slot_of(id)) {
            const Rect card = cell->face().canvas_rect();
            // For a face from x 100 to 180 with its bottom at 200, the numbers lie at x 98 and
            // 130, both at y 186: each reaches 2 beyond the corner.
            const float y = card.bottom() + NUMBER_OUT.y - NUMBER.y;
            texts.push_back({card.x - NUMBER_OUT.x, y, NUMBER.x, NUMBER.y});
            texts.push_back({card.right() + NUMBER_OUT.x - NUMBER.x, y, NUMBER.x, NUMBER.y});
        }
    // Badges without width show nothing and need no room.
    for (const SlotView* cell : room_.widgets.board->slots())
        if (cell->cell().row == ROW_PLAYER_FIELD)
            for (const StatusBadges* badges : {&cell->badges(), &cell->cell_badges()})
                if (const Rect place = badges->canvas_rect(); place.w > 0)
                    texts.push_back(place);
    return texts;
}

/// Blows of enemies who have yet to appear come from nowhere, all at the same place: they are one.
std::vector<EnemyHit> EnemyForecast::shown_hits() const
{
    // A blow with a status or a broken barrier keeps its own entry, since the sum below would lose
    // that part.
    const auto from_nowhere = [this](const EnemyHit& hit) {
        return hit.target_id == HERO_TARGET && hit.status == Status::NONE &&
               hit.barrier_breaks <= 0 && !source_cell(hit);
    };
    std::vector<EnemyHit> hits;
    for (const EnemyHit& hit : room_.outlook.hits) {
        // Blows of 3 and 4 from nowhere become one of 7 in the place of the first; it is deadly or
        // uncertain if either was.
        const auto first =
            from_nowhere(hit) ? std::find_if(hits.begin(), hits.end(), from_nowhere) : hits.end();
        if (first == hits.end()) {
            hits.push_back(hit);
            continue;
        }
        first->amount += hit.amount;
        first->killed |= hit.killed;
        first->random |= hit.random;
    }
    return hits;
}

EnemyDamageOverlay::Forecast EnemyForecast::forecast() const
{
    EnemyDamageOverlay::Forecast forecast;
    std::vector<UnitId> victims;
    // goes_on is false only for the line that opens the summary.
    const auto add_to_sum = [&sum = forecast.summary](Line line) {
        line.size = SMALL_TEXT;
        line.goes_on = !sum.empty();
        sum.push_back(std::move(line));
    };
    int hero_loss = 0;
    bool dead = false;
    for (const EnemyHit& hit : shown_hits()) {
        const bool at_hero = hit.target_id == HERO_TARGET;
        dead |= is_fatal(hit);
        // Hits at units without a cell are skipped altogether, because shown_hit() and victim()
        // use the cell unchecked. The hero's loss includes poison and fire, which get no arrow.
        if (at_hero)
            hero_loss += hit.amount;
        else if (!room_.slot_of(hit.target_id))
            continue;
        else if (!base::contains(victims, hit.target_id))
            victims.push_back(hit.target_id);
        // Status damage at the hero becomes a line of the summary; at a unit, victim() tells it.
        if (hit.status == Status::NONE)
            forecast.hits.push_back(shown_hit(hit));
        else if (const std::optional<Line> wound = status_line(hit); at_hero && wound)
            add_to_sum(*wound);
    }
    for (const UnitId unit : victims)
        forecast.victims.push_back(victim(unit));
    if (hero_loss > 0) {
        // With 20 HP and a loss of 6 this says 14. A deadly outlook always says 0, whatever the
        // sum.
        const int left = dead ? 0 : std::max(0, room_.view.player.hp - hero_loss);
        add_to_sum({format(tr("本体 −%d → 残りHP %d"), hero_loss, left), dead ? FATAL : WHITE});
        if (dead) {
            // The old first line now follows the new one, so its flag must change before the
            // insertion.
            forecast.summary.front().goes_on = true;
            forecast.summary.insert(forecast.summary.begin(), {"DEAD!!", FATAL, DEAD_TEXT});
        }
        // A single blow needs no number of its own.
        const auto has_number = [](const EnemyDamageOverlay::Hit& hit) {
            return !hit.lines.empty();
        };
        // The number is dropped only if it repeats the sum: a lone −6 goes, but −2 and −4 stay
        // beside a sum of 6, and so does a number with a question mark or a barrier line.
        const auto first = std::find_if(forecast.hits.begin(), forecast.hits.end(), has_number);
        if (first != forecast.hits.end() && first->lines.size() == 1 &&
            first->lines[0].text == format("−%d", hero_loss))
            first->lines.clear();
        const Rect row = own_row();
        forecast.summary_corner = Vec2{row.right(), row.bottom()} - SUMMARY_CORNER;
    }
    forecast.right = own_row().right();
    forecast.kept_free = board_texts();
    for (const auto& [id, unit] : room_.view.units)
        if (SlotView* cell = room_.slot_of(id))
            forecast.faces.push_back(cell->face().canvas_rect());
    forecast.kept_free.push_back(room_.widgets.actions->canvas_rect());
    forecast.kept_free.push_back(room_.widgets.hand->canvas_rect());
    return forecast;
}

const SlotView* EnemyForecast::source_cell(const EnemyHit& hit) const
{
    // An attacker that will advance from standby is shown where it will strike from: with
    // to_column 2, the cell in column 2 of the enemy's field. A negative column means that it
    // stays.
    const SlotView* cell = room_.slot_of(hit.source_id);
    if (cell && cell->cell().row == ROW_ENEMY_STANDBY)
        for (const EnemyAdvance& advance : room_.outlook.advances)
            if (advance.unit_id == hit.source_id && advance.to_column >= 0)
                return room_.slot(ROW_ENEMY_FIELD, advance.to_column);
    return cell;
}

EnemyDamageOverlay::Hit EnemyForecast::shown_hit(const EnemyHit& hit) const
{
    const Rect row = own_row();
    const bool at_hero = hit.target_id == HERO_TARGET;
    // The target must have a cell; forecast() has sorted out the others.
    const Rect target = at_hero ? Rect{} : room_.slot_of(hit.target_id)->canvas_rect();
    EnemyDamageOverlay::Hit shown;
    if (at_hero)
        shown.lines = hero_lines(hit);
    shown.color = is_fatal(hit) ? FATAL : at_hero ? HERO_HIT : UNIT_HIT;
    shown.to = at_hero ? Vec2{row.center().x, row.bottom() + HERO_DROP}
                       : Vec2{target.center().x, target.y + UNIT_DROP};
    const SlotView* source = source_cell(hit);
    if (!source) {
        // Half a column to the left: 50 in a row 500 wide with 5 columns.
        if (at_hero) // between two columns, whose arrows stay readable
            shown.to.x -= row.w / float(2 * room_.session->plan().columns);
        shown.from = shown.to - Vec2{0, STUB_LENGTH};
        return shown;
    }
    // Blows at the hero and at a unit from the same attacker stand side by side.
    const Rect cell = source->canvas_rect();
    // In a cell 100 wide, arrows from the field start 10 right of the centre for the hero and 10
    // left for a unit; from standby, 12 and 32 left.
    const float aside =
        (source->cell().row == ROW_ENEMY_STANDBY ? -.22f : 0) + (at_hero ? .1f : -.1f);
    shown.from = cell.center() + Vec2{cell.w * aside, 0};
    // Arrows at the hero fall straight down. One at a unit does so if it starts within the
    // target's width, and otherwise slants to its centre.
    if (at_hero || std::abs(shown.from.x - target.center().x) < target.w / 2)
        shown.to.x = shown.from.x;
    return shown;
}

bool EnemyForecast::is_fatal(const EnemyHit& hit) const
{
    // A killing blow at the hero counts only if the whole outlook is a loss.
    return hit.target_id == HERO_TARGET && hit.killed && room_.outlook.lose;
}

/// One number for all blows: three little ones beside each other would have to be added up.
EnemyDamageOverlay::Victim EnemyForecast::victim(UnitId unit) const
{
    EnemyDamageOverlay::Victim victim{.card = room_.slot_of(unit)->face().canvas_rect()};
    int blows = 0;
    bool random = false;
    std::vector<Line> others;
    for (const EnemyHit& hit : room_.outlook.hits) {
        if (hit.target_id != unit)
            continue;
        if (hit.killed)
            victim.fall = tr("倒れる");
        // Poison and fire keep their own lines and stay out of the sum of blows.
        if (std::optional<Line> line = status_line(hit)) {
            others.push_back(*line);
            continue;
        }
        if (std::optional<Line> line = barrier_line(hit))
            others.push_back(*line);
        blows += hit.amount;
        random |= hit.random;
    }
    // Blows of 2 and 3, one of them random, read −5 with a question mark.
    if (blows > 0)
        victim.lines.push_back(
            {format("−%d", blows) + (random ? "?" : ""), UNIT_HIT.lightened(.45f), UNIT_NUMBER});
    // Replaces the size barrier_line() chose for the hero, as less room is left on a unit.
    for (Line& line : others) {
        line.size = UNIT_TEXT;
        victim.lines.push_back(std::move(line));
    }
    return victim;
}

std::optional<Line> EnemyForecast::status_line(const EnemyHit& hit) const
{
    // Empty for other statuses and for hits that take nothing, so callers can treat those as
    // blows.
    if ((hit.status != Status::POISON && hit.status != Status::FIRE) || hit.amount <= 0)
        return {};
    const bool poison = hit.status == Status::POISON;
    return Line{format(poison ? tr("毒%d") : tr("炎%d"), hit.amount) + (hit.random ? "?" : ""),
                poison ? POISON_COLOR : FIRE_COLOR};
}

std::optional<Line> EnemyForecast::barrier_line(const EnemyHit& hit) const
{
    if (hit.barrier_breaks <= 0)
        return {};
    const KeywordDef* barrier = room_.session->setup().data->keywords.get_def(KeywordId::BARRIER);
    const std::string text =
        hit.barrier_left > 0 ? format(tr("バリア残%d"), hit.barrier_left) : tr("バリア破壊!");
    // If the hit also has a number, the question mark stands there instead. Without a definition
    // of the keyword the line is white.
    return Line{text + (hit.random && hit.amount <= 0 ? "?" : ""),
                (barrier ? rgb(barrier->color) : WHITE).lightened(.3f), SMALL_TEXT};
}

std::vector<Line> EnemyForecast::hero_lines(const EnemyHit& hit) const
{
    std::vector<Line> lines;
    // May stay empty, for a hit that neither breaks a barrier nor takes HP; the arrow then has no
    // text.
    if (const std::optional<Line> line = barrier_line(hit))
        lines.push_back(*line);
    if (hit.amount > 0)
        lines.push_back(
            {format("−%d", hit.amount) + (hit.random ? "?" : ""), HERO_HIT.lightened(.45f)});
    return lines;
}

} // namespace ui
