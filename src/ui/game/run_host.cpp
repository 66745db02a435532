#include "ui/game/run_host.h"

#include "base/format.h"
#include "base/random.h"
#include "i18n/i18n.h"
#include "run/run_save.h"
#include "ui/app.h"
#include "ui/battle/ends/result_panel.h"

#include <iterator>
#include <nlohmann/json.hpp>

namespace ui {

using battle::BattleSession;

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
    if (!resume_run())
        begin_run();
    every_frame(true);
}

void RunHost::on_frame(double seconds)
{
    run_.play_usec += int64_t(seconds * 1e6);
    battle_->show_run_time(double(run_.play_usec) / 1e6);
}

/// A run may be given up in the middle of anything, so the next one gets a screen of its own.
void RunHost::add_battle()
{
    free_children();
    battle_ = &add<BattleScreen>();
    battle_->fill();
    battle_->commands_changed.connect(this,
                                      [this](const BattleSession& session) { save(&session); });
    battle_->stage_cleared.connect(this, [this](const battle::BattleResult&) { after_win(); });
    battle_->run_ended.connect(this, [this](const battle::BattleResult& result) {
        result.winner == battle::Side::PLAYER ? begin_run() : end_run(defeat_text(result.reason));
    });
    battle_->give_up_requested.connect(this, [this] { end_run(tr("あきらめた")); });
}

void RunHost::begin_run()
{
    add_battle();
    const battle::CardDatabase& cards = app().data->cards;
    run_ = run::RunState::create(cards, character_id_, starter_deck(cards, character_id_));
    stage_ = 0;
    seeds_.set_node_seed(base::fresh_seed());
    begin_stage();
}

bool RunHost::resume_run()
{
    const std::optional<Json> saved =
        save_path_.empty() ? std::nullopt : run::RunSave::load_data(save_path_);
    if (!saved)
        return false;
    run_ = run::RunState::from_json(base::get_object(*saved, "run"));
    const int stage = base::get_int(*saved, "map_index");
    if (!app().data->cards.characters().find(run_.character_id) || stage < 0 ||
        stage >= int(std::size(STAGE_ENEMY_IDS)))
        return false;
    add_battle();
    character_id_ = run_.character_id;
    stage_ = size_t(stage);
    seeds_.set_node_seed(base::get_int64(*saved, "node_seed"));
    begin_stage(std::make_shared<Json>(base::get_list(*saved, "battle_commands")));
    return true;
}

void RunHost::save(const BattleSession* session) const
{
    if (save_path_.empty())
        return;
    Json document{{"phase", run::RunSave::PHASE_NODE},
                  {"run", run_.to_json()},
                  {"map_index", stage_},
                  {"node_seed", seeds_.node_seed()}};
    if (session)
        document["battle_commands"] = session->command_dicts();
    run::RunSave::save_data(save_path_, std::move(document));
}

void RunHost::begin_stage(std::shared_ptr<const Json> resume_commands)
{
    const std::shared_ptr<const battle::BattleData>& data = app().data;
    const battle::EnemyDef* enemy = data->cards.enemies().find(STAGE_ENEMY_IDS[stage_]);
    run_.last_enemy_name = enemy->name;
    if (!resume_commands)
        save(nullptr);
    battle_->start_stage({
        .setup = run::make_battle_setup(data, run_,
                                        {.enemy = {data, enemy}, .seed = seeds_.next_seed()}),
        .character_id = character_id_,
        .label = format(tr("ステージ%d"), stage_ + 1),
        .is_final = stage_ + 1 == std::size(STAGE_ENEMY_IDS),
        .run = &run_,
        .resume_commands = std::move(resume_commands),
    });
}

void RunHost::end_run(const std::string& reason)
{
    if (!save_path_.empty())
        run::RunSave::clear(save_path_);
    ResultPanel& panel = add<ResultPanel>(
        tr("敗北…"), format("%s: %s", format(tr("ステージ%d"), stage_ + 1), reason),
        tr("最初から"));
    panel.continued.connect(this, &RunHost::begin_run);
}

void RunHost::after_win()
{
    ++stage_;
    seeds_.set_node_seed(base::fresh_seed());
    begin_stage();
}

} // namespace ui
