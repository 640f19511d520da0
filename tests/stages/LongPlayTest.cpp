#include "engine/core/Random.h"
#include "stages/progress/StageSettings.h"
#include "stages/waves/Wave.h"
#include "tests/stages/StageTest.h"

/// Somebody fights for hours, and nobody looks.
class LongPlayTest : public StageTest {
protected:
    static constexpr int Minutes = 60;
    static constexpr uint32_t Ruin = 0x13;

    LongPlayTest() { WriteManagers(R"({"bossFallDuration": 0.8})"); }

    /// A world whose level isn't there.
    void WriteRuin() {
        WriteWorld("ruin", Ruin, "Normal", 2, "Nowhere", "{}", MakeStage(0x23, "Normal", 21, 30, R"("waveGenerator": "data/waves", "timer": 20)"));
        WriteWorlds({"grave", "peak", "pit", "ruin"});
    }

    /// Somebody wants to be elsewhere, and doesn't ask whether it is a good moment.
    void LoadAnything() {
        const uint32_t worlds[] = {Grave, Peak, Pit, Ruin, 999};
        GetManager().LoadStageAsync(GetUser(), worlds[Random::Range(0, 5)], Random::Range(0, 2), Random::Range(-1, 22));
    }

    /// The player wants the next stage, and at times changes his mind for a while.
    void ChangeMode() { GetUser().GetStageProgresses().GetStageSettings().ToggleStageMode(Random::Unit() < 0.8); }

    /// So many loads are asked for in each frame, also while a boss falls.
    void PlayForHours(double loads = 0.0) {
        // Each kill is worth two gold for each step, whoever hears of it first.
        int64_t earned = 0, finished = 0;
        const Subscription counts[] = {
            Wave::OnUnitDespawnedEvent->Add([&](WorldEnemy&) { earned += 2 * GetStage().GetStep(); }),
            Stage::OnStageFinishedEvent->Add([&](bool, IStage&) { ++finished; }),
        };
        size_t objects = 0;
        for (int minute = 0; minute < Minutes; ++minute) {
            const int64_t finishedBefore = finished;
            for (int frame = 0; frame < 3'600; ++frame) {
                engine.RunFrame();
                if (Random::Unit() < 0.05 && GameSceneController::HasInstance()) Kill();
                if (frame % 600 == 0) ChangeMode();
                if (Random::Unit() < loads) LoadAnything();
            }
            ASSERT_GT(finished, finishedBefore) << "stands still in minute " << minute << ", at step " << GetStage().GetStep() << " of " << GetStage().GetId()
                << (GetManager().IsStageLoading() ? ", loading" : "") << (GetStage().IsStarted() ? ", started" : "") << (GetStage().IsFinished() ? ", finished" : "") << ", with " << GetEnemies().size();
            if (minute == Minutes / 4) objects = engine.GetScene().GetObjectCount();
        }
        EXPECT_EQ(GetGold(), earned);
        EXPECT_LT(engine.GetScene().GetObjectCount(), objects + 100);
    }
};

TEST_F(LongPlayTest, AsItComes) {
    Play();
    PlayForHours();
}

TEST_F(LongPlayTest, WithLoadsAtBadMoments) {
    WriteRuin();
    Play();
    const auto sometimes = [this](WorldEnemy&) {
        if (Random::Unit() < 0.01) LoadAnything();
        if (Random::Unit() < 0.001) LoadAnything();
    };
    const Subscription moments[] = {Wave::OnUnitSpawnedEvent->Add(sometimes), Wave::OnUnitDespawnedEvent->Add(sometimes),
                                    Stage::OnStageFinishedEvent->Add([this](bool, IStage&) {
                                        if (Random::Unit() < 0.05) LoadAnything();
                                    })};
    PlayForHours(0.01);
}
