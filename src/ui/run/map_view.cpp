/*
 * Shows the map between two steps of a run and turns one press into the answer. ask() redraws the
 * panels from the shared run core, starts the news as a task of its own and waits on picked_,
 * which the road, the reroll button and the shop button all feed. The core is held by const
 * reference, so a change to the run leaves here as an answer or, from the makers' menu, as a
 * signal. Pointing at the road fills the two labels at the foot, and asking about an enemy opens a
 * popup.
 */
#include "ui/run/map_view.h"

#include "base/format.h"
#include "base/platform.h"
#include "i18n/i18n.h"
#include "kit/widgets/popup_menu.h"
#include "run/map/map_config.h"
#include "run/rules/node_battle.h"
#include "run/rules/run_contracts.h"
#include "run/rules/run_figures.h"
#include "ui/card/enemy_detail_popup.h"
#include "ui/look/cloth_panel.h"
#include "ui/look/curtain.h"
#include "ui/look/raised_button_style.h"
#include "ui/look/readable.h"
#include "ui/look/text_styles.h"
#include "ui/news/alert_bulletin.h"
#include "ui/news/quest_popup.h"
#include "ui/run/boss_popup.h"
#include "ui/run/map_texts.h"

namespace ui {

using namespace kit;
using run::Act;

namespace {

// FOOT is the height of the strip along the bottom edge. The reroll, shop and debug buttons are
// placed from it too, so changing it moves them along.
constexpr float FOOT = 64, LEFT = 14, LEFT_WIDTH = 216, RIGHT_WIDTH = 300, SHOP_X = 284;

Box foot_cloth()
{
    Box box;
    box.fill = {rgb(0x1c194a, .72f), rgb(0x14123a, .95f)};
    box.border = {0, 1, 0, 0};
    box.border_color = GOLD;
    // The left margin is the button's own offset and width plus the same gap again: if readable()
    // leaves 216 as it is, the words start at 244.
    box.margin = {2 * LEFT + readable(LEFT_WIDTH), 8, 20, 8}; // right of the button
    return box;
}

} // namespace

// Members are built in the order the header declares them, not in the order written here. left_
// has to precede quests_ and alert_, which are added into it, and line_ has to precede hint_,
// which is added to its parent.
MapView::MapView(const run::RunCore& core)
    : core_(core), road_(add<RoadView>(core)), bar_(add<RunBar>(core, *this)),
      left_(add<Column>(10)), quests_(left_.add<QuestBoard>(core)),
      reroll_(add<Button>("", RaisedButtonStyle::look(RaisedButtonStyle::CHOSEN, TEXT, 17))),
      alert_(left_.add<AlertPanel>(core)),
      shop_(add<Button>("お店に戻る",
                        RaisedButtonStyle::look(RaisedButtonStyle::QUIET, TEXT, readable(17)))),
      boss_(add<BossPanel>(core)), guide_(add<MapGuide>(core)),
      line_(add<Panel>(foot_cloth()).add<Column>(0).add<Label>()),
      hint_(line_.parent()->add<Label>())
{
    fill().name("map");
    road_.fill().name("road");
    left_.place({LEFT, 62, readable(LEFT_WIDTH), 0});
    // -286 + 272 leaves 14 free at the right edge, the same as LEFT on the other side.
    boss_.place(TOP_RIGHT, {-286, 62, 272, 0});
    guide_.place(BOTTOM_RIGHT, {-RIGHT_WIDTH, -530, RIGHT_WIDTH, 530});
    // From the label up: its parent is the column, and the parent of that is the cloth panel,
    // which is what gets placed across the whole width.
    line_.parent()
        ->parent()
        ->as_control()
        ->place(BOTTOM_LEFT, {0, -FOOT, 0, FOOT})
        .span({0, 1, 1, 0}, {0, -FOOT, 0, 0})
        .keep(BEGIN, END);
    line_.style(strong_style(17)).align(CENTER).shrink_to(13);
    hint_.style(body_style(std::min(readable(14), 17.f), SECOND_TEXT))
        .align(CENTER)
        .wrap(Wrap::PHRASES);

    // Beside the words about the road: above, it would seem to bring new quests.
    reroll_.place(BOTTOM_LEFT, {LEFT, 9 - FOOT, readable(LEFT_WIDTH), FOOT - 18}).name("reroll");
    // The foot panel was added after this button and takes up the same strip, so the button has to
    // be raised above it.
    reroll_.to_front();
    // The price is worked out anew at the press, since the money and the bonus may have changed.
    // With too little money nothing is emitted, so ask() goes on waiting; money equal to the price
    // is enough.
    reroll_.pressed.connect(this, [this] {
        const int price = core_.map.reroll_price(run::RunFigures(core_).map_reroll_free_bonus());
        if (price > core_.state.money)
            guide_.say("poor");
        else
            picked_.emit({0, Act::REROLL});
    });
    // On a phone the column has no room left.
    shop_.min_size({readable(190), readable(46)}).name("reenter");
    shop_.place(BOTTOM_LEFT, {readable(SHOP_X), -FOOT - 14, 0, 0}).keep(BEGIN, END);
    shop_.pressed.connect(this, [this] { picked_.emit({0, Act::REENTER}); });
    // Before and after are the same points and no buff is new, so the bulletin shows the present
    // state without a rise. It frees itself once closed, as nobody awaits it here.
    alert_.clicked.connect(this, [this] {
        AlertBulletin& list = add<AlertBulletin>(
            *core_.data, core_.state,
            AlertBulletin::Rise{core_.state.alert_points, core_.state.alert_points, 0});
        list.closed.connect(&list, &Node::free);
    });
    boss_.clicked.connect(this, [this] { open_boss_info(*this, core_); });
    road_.chosen.connect(this, [this](int node) { picked_.emit({node}); });
    road_.pointed.connect(this, &MapView::describe);
    road_.asked.connect(this, &MapView::open_enemy);
    if (base::is_development_build())
        add_makers_menu();
}

void MapView::add_makers_menu()
{
    // The other items are numbered by their index in the elite list, so a negative number cannot
    // clash with them.
    constexpr int GODS = -1;
    PopupMenu& menu = add<PopupMenu>();
    const std::vector<run::PoolEnemy>& elites = core_.map.config->elite_enemies;
    for (size_t i = 0; i < elites.size(); ++i) {
        const auto& [id, weight, first, last] = elites[i];
        const battle::EnemyDef* enemy = core_.data->battle->cards.enemies().find(id);
        // Floors are counted from 0 and shown from 1. With maps = 3, first 0 and last 1 read as 1
        // to 2, while a last of 3 leaves the range open.
        std::string floors = format(tr("%d層〜"), first + 1);
        if (last < core_.map.config->maps)
            floors += format(tr("%d層"), last + 1);
        menu.item(int(i),
                  format(tr("中ボス: %s %s (%s)"), floors, enemy ? tr(enemy->name) : "?", id));
    }
    if (!core_.on_god_floor())
        menu.item(GODS, tr("3階層を強制突破(4階層へ)"));
    // The index is looked up in the config again here, so the list must keep its order while the
    // menu exists.
    menu.chosen.connect(this, [this](int item) {
        if (item == GODS)
            gods_wanted.emit();
        else
            elite_wanted.emit(core_.map.config->elite_enemies[size_t(item)].id);
    });
    Button& button = add<Button>("DEBUG").name("makers");
    button.place(BOTTOM_LEFT, {14, -FOOT - 44, 90, 34});
    button.pressed.connect(this, [&menu, &button] { menu.open(button.canvas_rect().position()); });
}

void MapView::refresh()
{
    const run::RunMap& map = core_.map;
    const int bonus = run::RunFigures(core_).map_reroll_free_bonus();
    const int free_left = map.free_rerolls_left(bonus);
    // As long as a free reroll is left, the button tells how many; after that it tells the price.
    // Whether the player can pay is checked when it is pressed.
    reroll_.text(free_left > 0 ? format(tr("再抽選(無料 残り%d回)"), free_left)
                               : format(tr("再抽選 ◎%d"), map.reroll_price(bonus)));
    reroll_.enabled(map.can_reroll());
    shop_.visible(!core_.shop.type.empty());
    bar_.refresh();
    quests_.refresh();
    alert_.refresh();
    boss_.refresh();
    road_.show_offers();
}

Task<run::Answer> MapView::ask(const run::Moment& now)
{
    // A copy, because now is only a reference and this task sleeps until the player picks.
    const run::MapOpen open = *now.as<run::MapOpen>();
    refresh();
    // Reads the flag and clears it in one go: the guide is silent only in the ask() right after a
    // reroll.
    if (!std::exchange(rerolled_, false)) // she has just spoken of it
        guide_.look_around();
    // Started, not awaited: this task goes on to wait for a pick while the news is still up.
    start(tell_news(open));
    const std::optional<run::Pick> pick = co_await picked_;
    // After a reroll the view stays up for the next ask(), which brings the new offers; any other
    // pick fades it out before the answer is given.
    rerolled_ = pick->act == Act::REROLL;
    if (rerolled_)
        guide_.say("reroll");
    else
        co_await fade_out();
    run::Answer answer;
    answer.picks.push_back(*pick);
    co_return answer;
}

/// Quests first, then how far the island has woken.
Task<> MapView::tell_news(run::MapOpen open)
{
    // open comes by value, since this task runs beside ask() and must not lean on its locals. Each
    // popup is awaited and freed before the next one is added.
    if (!open.claims.empty()) {
        QuestPopup& popup = add<QuestPopup>(open.claims);
        co_await popup.closed;
        popup.free();
    }
    if (open.alert.new_buffs > 0) {
        const AlertBulletin::Rise rise{open.alert.before_points, open.alert.after_points,
                                       open.alert.new_buffs};
        AlertBulletin& bulletin = add<AlertBulletin>(*core_.data, core_.state, rise);
        alert_rose.emit();
        co_await bulletin.closed;
        bulletin.free();
    }
    tree().ignore_stray_presses(); // they would choose a way, or pay for others again
    news_told.emit();
}

void MapView::describe(int node)
{
    // A negative node means that none is pointed at, so the labels go back to the general advice.
    if (node < 0) {
        line_.text("進む道を選んでください");
        hint_.text(road_.touched()
                       ? "アイコンをタップすると、中身が分かります(長押しで敵の詳細)"
                       : "アイコンにカーソルを合わせると、中身が分かります(右クリックで敵の詳細)");
        return;
    }
    const std::string text = describe_node(core_, core_.map.nodes[size_t(node)]);
    // The first line of the text becomes the headline and the rest goes into the hint. Without a
    // line break end is npos, substr() takes the whole text, and the hint holds only how to go on.
    const size_t end = text.find('\n');
    line_.as_typed(text.substr(0, end));
    std::string hint = tr(road_.touched() ? "もう一度タップで進む" : "クリックで進む");
    if (core_.map.nodes[size_t(node)].is_battle())
        hint += " / " + tr(road_.touched() ? "長押しで敵の詳細" : "右クリックで敵の詳細");
    if (end == text.npos) {
        hint_.as_typed(hint);
        return;
    }
    const std::string more = text.substr(end + 1);
    hint = "(" + hint + ")";
    const auto fits = [this](const std::string& words) {
        return text_width(words, hint_.style()) <= hint_.size().x;
    };
    // A break is put in only where it helps. In a label 600 wide, words of 500 and a hint of 200
    // get a line each; words of 700 wrap anyway, so the hint just follows them.
    hint_.as_typed(more + (fits(more) && !fits(more + "    " + hint) ? "\n" : "    ") + hint);
}

/// Arrows lead from there through all enemies on offer.
void MapView::open_enemy(int id)
{
    const run::RunMap& map = core_.map;
    const bool growth = core_.data->contracts->enemy_hp_growth(core_.state.contracts);
    std::vector<EnemyDetailPopup::Entry> entries;
    int at = -1;
    for (const int offer : map.offers) {
        const run::MapNode& node = map.nodes[size_t(offer)];
        const battle::EnemyDef* enemy = core_.data->battle->cards.enemies().find(node.enemy_id);
        // Offers without a known enemy get no entry, so at counts entries and not offers: if the
        // offers are 4, 7 and 9 and 7 is no battle, asking for 9 gives 1.
        if (!node.is_battle() || !enemy)
            continue;
        if (offer == id)
            at = int(entries.size());
        // The node's scales are known exactly, so both ends of the popup's range get the same
        // figures.
        const run::EnemyScale scale{node.atk_scale, node.hp_scale};
        const double unit_hp =
            map.config->unit_hp_scale(map.map_index, node.row, node.kind, growth);
        entries.push_back({.enemy = enemy,
                           .kind = run::EnemyCodex::kind_at(node.kind),
                           .map_index = map.map_index,
                           .first = scale,
                           .last = scale,
                           .unit_hp_first = unit_hp,
                           .unit_hp_last = unit_hp,
                           .notes = harder_by(core_, node),
                           .alert_notes = alert_notes(core_),
                           .muster = run::muster_at(core_, node)});
    }
    // The node asked about is no battle, or its enemy is unknown: nothing opens.
    if (at < 0)
        return;
    Control& line = *line_.parent()->as_control();
    // The popup is made at the first use and kept, so its closed signal is connected just once.
    if (!enemy_popup_) {
        enemy_popup_ = &add<EnemyDetailPopup>();
        enemy_popup_->closed.connect(this, [&line] { line.show(); });
    }
    line.hide(); // the popup has a hint of its own there
    enemy_popup_->open(std::move(entries), at);
}

} // namespace ui
