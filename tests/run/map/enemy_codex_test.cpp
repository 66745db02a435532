/*
 * Builds a few enemies and a road of two maps, then checks what the codex tells about them. The
 * floors come as sections of entries, and one such entry is passed on to the functions that give
 * stats, spawns and text. At the end a copy of it gets a muster, and the text must follow that.
 */
#include "run/map/enemy_codex.h"

#include "battle/small_data.h"
#include "run/map/god_floor.h"

#include <gtest/gtest.h>

using run::EnemyCodex;

TEST(EnemyCodex, TellsWhereEnemiesAreAndHowStrong)
{
    const auto data = small_data(R"({
        "cards": [{"id": "rat", "name": "ねずみ", "type": 1, "class": 99, "atk": 2, "hp": 5}],
        "enemies": [
            {"id": "pack", "name": "群れ", "hp": 20, "spawn_copies": true, "unit_keywords": {},
             "spawns": [{"card_id": "rat", "announce_turn": 2}, {"card_id": "rat", "announce_turn": 1, "column": 3}]},
            {"id": "lone", "hp": 10},
            {"id": "gate", "hp_bars": [100, 60]},
            {"id": "unused", "hp": 5}]})");
    const run::MapConfig map = run::MapConfig::read(Json::parse(R"({
        "maps": 2, "steps": 10, "pattern": ["event", "enemy"], "difficulty": {"hp_per_row": 0.25},
        "offers": {"event": [{"kind": "event"}], "enemy": [{"kind": "battle"}]},
        "enemies": {"battle": [{"id": "pack", "weight": 3}, {"id": "lone", "max_map": 0}, {"id": "gone"}],
                    "boss": [["gate", "gone"]]}})"),
                                                    *data);
    const EnemyCodex codex(*data);
    const auto sections = codex.floors(map, {}, true);
    ASSERT_EQ(sections.size(), 3u);
    // pack, lone and gate stand on the first map; "gone" has no definition and gets no entry. On
    // the second map max_map 0 takes lone away, which leaves two.
    ASSERT_EQ(sections[0].entries.size(), 3u);
    EXPECT_EQ(sections[1].entries.size(), 2u) << "the last boss stands on all later floors";
    EXPECT_EQ(sections[2].entries[0].enemy->id, "unused");

    const EnemyCodex::Entry& pack = sections[0].entries[0];
    // The weights are 3 for pack and 1 for lone, so 3 / 4. The unknown "gone" takes no share.
    EXPECT_EQ(pack.chance, 0.75);
    // Fights come at steps 2 to 8: 1 + 0.25 * 1 at the first and 1 + 0.25 * 7 at the last.
    EXPECT_EQ(pack.first.hp, 1.25) << "the first step has no battles";
    EXPECT_EQ(pack.last.hp, 2.75) << "nor has the last one before the boss";
    EXPECT_EQ(codex.summary(sections[1].entries[0]).find("出やすさ"), std::string::npos)
        << "where it is alone";
    EXPECT_EQ(EnemyCodex::unit_stats(pack, *data->cards.get_card("rat")),
              (EnemyCodex::Stats{2, 3}));
    // The order is that of announce_turn, so the spawn written second comes first.
    EXPECT_EQ(EnemyCodex::sorted_spawns(pack)[0].column, 3);
    // Both bars count: 100 * 1.25 + 60 * 1.25 = 200.
    EXPECT_EQ(EnemyCodex::hero_hp(*sections[0].entries[2].enemy, 1.25), 200);
    EXPECT_NE(codex.detail_text(pack).find("・ねずみ ×2  ATK 2 / HP 3"), std::string::npos)
        << codex.detail_text(pack);

    EnemyCodex::Entry met = pack; // by a run whose alert has risen
    met.muster = {44, {1, 2}, std::vector(3, pack.enemy->spawns[0])};
    const std::string text = codex.detail_text(met);
    EXPECT_NE(text.find("[b]44[/b]"), std::string::npos) << text;
    EXPECT_NE(text.find("・ねずみ ×3  ATK 3 / HP 4"), std::string::npos) << text;
}
