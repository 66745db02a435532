/*
 * Checks which save files count as a run to go on with, and where the file of a profile lies. Raw
 * texts are written to a temporary folder, so broken files can be tried too.
 */
#include "run/state/run_save.h"

#include "base/files.h"
#include "temp_folder.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using run::RunSave;

TEST(RunSave, OnlyWholeRunsOfThisVersionGoOn)
{
    const TempFolder folder;
    const std::string path = folder.path("run.json");
    const struct {
        const char* text;
        bool is_run;
    } cases[] = {
        {R"({"version": 1, "run": {"money": 3}})", true},
        {R"({"version": 2, "run": {}})", false},
        {R"({"version": 1, "run": []})", false},
        {R"([1])", false},
        {R"({"version": 1, "run")", false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.text);
        folder.write("run.json", c.text);
        // The file is there in each case, so exists has to parse it and ask for version 1 and an
        // object as run. The last text breaks off and must give false, not an exception.
        EXPECT_EQ(RunSave::exists(path), c.is_run);
    }

    // Version 2 was refused above, yet 7 loads, so the number given by the caller does not decide.
    EXPECT_TRUE(RunSave::save_data(path, {{"version", 7}, {"run", {{"money", 5}}}}));
    EXPECT_EQ((*RunSave::load_data(path))["run"]["money"], 5);
    folder.write("run.json", R"({"version": 1, "run": {}, "phase": "final",
                                 "battle_commands": [{"kind": "end_turn"}]})");
    const Json at_gate = *RunSave::load_data(path);
    EXPECT_EQ(at_gate["phase"], RunSave::PHASE_GOD_GATE);
    EXPECT_FALSE(at_gate.contains("battle_commands")) << "the next fight would begin with them";
    RunSave::clear(path);
    EXPECT_FALSE(base::file_exists(path));
}

TEST(RunSave, EveryProfileHasItsOwn)
{
    const std::string own = RunSave::path_for_profile();
    EXPECT_EQ(RunSave::path_for_profile(base::user_path("profile.json")), own);
    // The dot in the folder name must not be taken for the start of the ending.
    EXPECT_EQ(RunSave::path_for_profile("/a.b/save3.json"), "/a.b/save3_run.json");
}
