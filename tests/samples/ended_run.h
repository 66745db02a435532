/*
 * Puts together a finished run by hand and closes it with the real close_run, so samples of what
 * follows a run need no played game. The constructor fills a local run first, as a victory, then
 * overwrites parts of it for a defeat. Closing comes last because it works from the finished run,
 * and closing keeps the result after that run is gone.
 */
#pragma once

#include "samples/sample_player.h"
#include "ui/game/run_reports.h"

/// A player home from a run that a god has ended well, or an early enemy badly, and all that came
/// of it.
struct EndedRun : SamplePlayer {
    profile::RunClosing closing;

    explicit EndedRun(bool won = true) : SamplePlayer(12)
    {
        run::RunCore run;
        run.data = data->run;
        run.map_index = 3;
        run.end = run::RunEnd{.cleared = true, .god_result = "slain"};
        run::RunState& state = run.state;
        // Replaces the whole state, so it must come before the values below.
        state = run::RunState::create(data->cards(), "ch_0001", {});
        for (const battle::CardDef* card : data->cards().cards())
            if (state.deck.size() < 24)
                state.deck.push_back({.card_id = card->id});
        state.relic_ids = {"r_0001", "r_0002", "r_0003", "r_0005", "r_0007"};
        // Microseconds: 2292 seconds, or 38 minutes and 12 seconds.
        state.play_usec = 2'292'000'000;
        state.money = 842;
        state.alert_points = 14;
        // The numbers agree with each other: 9 + 8 + 4 ranks make the 21 battles won.
        state.stats = {{"money_earned", 1842}, {"enemies_killed", 143}, {"battles_won", 21},
                       {"battles", 21},        {"damage_dealt", 1510},  {"damage_taken", 51},
                       {"max_hit", 28},        {"overkill", 96},        {"cards_played", 204},
                       {"evolves", 17},        {"turns", 88},           {"best_battle_score", 93},
                       {"rank_s", 9},          {"rank_a", 8},           {"rank_b", 4},
                       {"elites_won", 5},      {"bosses_won", 3}};
        // Deck, money, play time and alert points stay as set above. The stats are replaced as a
        // whole, so keys not named here are gone.
        if (!won) {
            run.map_index = 0;
            run.end = run::RunEnd{.reason = "hp"};
            state.relic_ids.clear();
            state.stats = {{"money_earned", 42}, {"battles", 2}, {"battles_won", 1}, {"rank_c", 1}};
        }
        // A fixed seed gives close_run the same random numbers each time.
        base::Random random(11);
        closing = profile::close_run(*data, profile, run, random);
    }
};
