/*
 * Builds small games with one mistake apiece and expects the stage rules to name it in the log.
 * The right game is checked first, so that a later complaint comes from a case and not from the
 * common content. Then the wrong worlds are written side by side and checked in a single pass,
 * after which the log is searched for the text of each case.
 */
#include "engine/core/Log.h"
#include "stages/RegisterStages.h"
#include "tests/stages/StageTest.h"

class StageRulesTest : public StageTest {
protected:
    // The base constructor has already written a "peak" of steps 11 to 20; this replaces it, as
    // the rules want the steps to run up to 3000.
    StageRulesTest() { WriteWorld("peak", Peak, "Normal", 1, "Hill", "{}", MakePeak(PeakStage, 11, 3000)); }

    static std::string MakePeak(uint32_t id, int32_t start, int32_t end, const std::string& more = "") {
        return MakeStage(id, "Normal", start, end, R"("waveGenerator": "data/waves")" + more);
    }
};

TEST_F(StageRulesTest, WhatWouldStopAPlayerIsReported) {
    OpenContent();
    CheckStageRules();
    EXPECT_TRUE(engine.GetAssets().GetProblems().empty());

    // Each is the second world of a game that is right otherwise.
    struct Case {
        const char* problem;
        const char* group = "Normal";
        int32_t order = 1;
        const char* level = "Hill";
        const char* locks = "{}";
        std::string stage = MakePeak(PeakStage, 11, 3000);
    };
    // The numbers follow from "grave", which has order 0 and ends with step 10: order 2 leaves 1
    // free, and a start at 12 skips step 11.
    const Case cases[] = {
        {"is none of the worldGroups", "Normol"},
        {"leaves a gap: the next free number is 1", "Normal", 2},
        {"there is no such level", "Normal", 1, "Hell"},
        {"one for each difficulty", "Normal", 1, "Hill", "{}, {}"},
        {"are used in data/grave", "Normal", 1, "Hill", "{}", MakePeak(GraveStage, 11, 3000)},
        {"should be 11", "Normal", 1, "Hill", "{}", MakePeak(PeakStage, 12, 3000)},
        {"should end with step 3000", "Normal", 1, "Hill", "{}", MakePeak(PeakStage, 11, 2000)},
        {"has no step to go back to", "Normal", 1, "Hill", "{}", MakePeak(PeakStage, 15, 3000)},
        {"drops come only beside", "Normal", 1, "Hill", "{}",
         MakePeak(PeakStage, 11, 3000, R"(, "stageRewardGenerator": {"class": "StageRewardGenerator", "stageRewards": [{"stageRewardType": "Drop"}]})")},
        {"needs a Damage or DamageTaken record", "Normal", 1, "Hill", "{}",
         MakePeak(PeakStage, 11, 3000, R"(, "stageRewardGenerator": {"class": "StageRewardGenerator", "stageRewardOffer": "Manual"})")},
    };
    for (size_t i = 0; i < std::size(cases); ++i) {
        const std::string name = fmt::format("case{}", i);
        WriteWorld(name.c_str(), 0x100 + uint32_t(i), cases[i].group, cases[i].order, cases[i].level, cases[i].locks, cases[i].stage);
        // Each case gets a list of its own, so that one mistake doesn't shift the orders and steps
        // of the next.
        WriteWorlds({"grave", name}, "data/worlds_" + name);
    }
    const Log::Capture log;
    OpenContent();
    CheckStageRules();
    for (const Case& each : cases) EXPECT_TRUE(log.Contains(each.problem)) << each.problem << "\n" << testing::PrintToString(log.GetMessages());
}
