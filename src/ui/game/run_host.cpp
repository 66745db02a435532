#include "ui/game/run_host.h"

#include "base/format.h"
#include "base/random.h"
#include "i18n/i18n.h"
#include "ui/app.h"
#include "ui/battle/result_panel.h"

#include <iterator>

namespace ui {

namespace {

constexpr const char* STAGE_ENEMY_IDS[] = {"e_0001", "e_0002", "e_0003"};

/// For a character without a starter deck.
const run::RunState::Texts FALLBACK_DECK = {"c_0001", "c_0001", "c_0001", "c_0002", "c_0003",
                                            "c_0003", "c_0004", "c_0004", "c_0006", "c_0007",
                                            "c_0008", "c_1001", "c_1001", "c_1003", "c_1004"};

run::RunState::Texts starter_deck(const battle::CardDatabase& cards,
                                  const std::string& character_id)
{
    const battle::Character* character = cards.characters().find(character_id);
    const battle::StarterDeck* deck = character ? character->starter_deck("") : nullptr;
    if (!deck || deck->cards.empty())
        return FALLBACK_DECK;
    run::RunState::Texts ids;
    for (const battle::CardId card : deck->cards)
        ids.push_back(cards.card(card)->id);
    return ids;
}

} // namespace

void RunHost::build()
{
    fill();
    begin_run();
    every_frame(true);
}

void RunHost::on_frame(double seconds)
{
    run_.play_usec += int64_t(seconds * 1e6);
    battle_->show_run_time(double(run_.play_usec) / 1e6);
}

void RunHost::begin_run()
{
    free_children();
    battle_ = &add<BattleScreen>();
    battle_->fill();
    battle_->stage_cleared.connect(this, &RunHost::after_win);
    battle_->run_ended.connect(this, [this](const battle::BattleResult& result) {
        result.winner == battle::Side::PLAYER ? begin_run() : end_run(defeat_text(result.reason));
    });
    battle_->give_up_requested.connect(this, [this] { end_run(tr("あきらめた")); });

    const battle::CardDatabase& cards = app().data->cards;
    run_ = run::RunState::create(cards, character_id_, starter_deck(cards, character_id_));
    stage_ = 0;
    begin_stage();
}

void RunHost::begin_stage()
{
    const std::shared_ptr<const battle::BattleData>& data = app().data;
    const battle::EnemyDef* enemy = data->cards.enemies().find(STAGE_ENEMY_IDS[stage_]);
    seeds_.set_node_seed(base::fresh_seed());
    run_.last_enemy_name = enemy->name;
    battle_->start_stage({
        .setup = run::make_battle_setup(data, run_,
                                        {.enemy = {data, enemy}, .seed = seeds_.next_seed()}),
        .character_id = character_id_,
        .label = format(tr("ステージ%d"), stage_ + 1),
        .is_final = stage_ + 1 == std::size(STAGE_ENEMY_IDS),
        .run = &run_,
    });
}

void RunHost::end_run(const std::string& reason)
{
    ResultPanel& panel = add<ResultPanel>(
        tr("敗北…"), format("%s: %s", format(tr("ステージ%d"), stage_ + 1), reason), tr("最初から"));
    panel.continued.connect(this, &RunHost::begin_run);
}

void RunHost::after_win(const battle::BattleResult& result)
{
    const BattleScreen::Stage& stage = battle_->stage();
    run_.money +=
        run::battle_money(result, stage.kind, stage.floor, app().data->evaluation).total();
    run::finish_battle(run_, result);
    ++stage_;
    begin_stage();
}

} // namespace ui
