/*
 * Tests how damage in a dungeon counts towards rank rewards: how full the bar is at a given total,
 * and what is sent when the dungeon is left. The fixture itself takes the place of the progress
 * service, so what the processor reports lands in sent as processor id and number text. A
 * processor gets its goals first and is then either fed a packet or activated.
 */
#include "app/LoadState.h"
#include "net/services/IRankRewardProcessor.h"
#include "online/IRankRewardProgress.h"
#include "records/values/ObjectFactory.h"
#include "records/values/ObscuredFlexibleNumber.h"
#include "records/values/Packet.h"
#include "tests/stages/StageTest.h"

/// The dungeon of the stage tests, whose damage counts for everybody.
class WorldBossTest : public StageTest, public Lifetime, public IRankRewardProgress {
protected:
    WorldBossTest() {
        WriteWorld("pit", Pit, "Daily", 0, "Hill", "{}", MakeStage(PitStage, "Dungeon", 1, 3, R"("waveGenerator": "data/crowd", "timer": 30, "stageRecords": [{"stageRecordType": "Damage"}])"),
                   R"("maxEnter": 9)");
        // The record is planted before a test plays, so 1234 is the best damage the processor
        // finds.
        server.stages.stages[PitStage].stageRecords.emplace_back().highestRecord.values = {1'234};
        Use(*this);
    }

    Task<> AddRankRewardProgressAsync(uint32_t processorId, FlexibleNumber progress) override {
        sent.emplace_back(processorId, progress.ToStringNumberOnly());
        co_return;
    }

    static std::unique_ptr<IRankRewardProcessor> MakeProcessor(const std::vector<int64_t>& goals) {
        RankRewardProcessorData data;
        data.id = 7;
        data.stageId = PitStage;
        for (const int64_t goal : goals) data.rewards.emplace_back().goal = ObscuredFlexibleNumber(goal);
        auto processor = ObjectFactory::NewObject<IRankRewardProcessor>("WorldBossProcessorClient");
        processor->Initialize(data);
        return processor;
    }

    std::vector<std::pair<uint32_t, std::string>> sent;
};

TEST_F(WorldBossTest, TheBarHasTheSameWayToEachGoal) {
    struct Case {
        std::vector<int64_t> goals;
        int64_t total;
        double bar;
        int reached;
    };
    // With two goals each stretch fills half the bar, however far apart they are: 3'000 gives 0.5
    // + 0.5 * 2'000 / 4'000 = 0.75. Past the last goal the bar stays at 1, and without goals it is
    // 0.
    for (const Case& each : std::vector<Case>{{{1'000, 5'000}, 0, 0.0, 0}, {{1'000, 5'000}, 500, 0.25, 0}, {{1'000, 5'000}, 3'000, 0.75, 1},
                                              {{1'000, 5'000}, 5'000, 1.0, 2}, {{1'000, 5'000}, 90'000, 1.0, 2}, {{}, 10, 0.0, 0}}) {
        SCOPED_TRACE(each.total);
        const auto processor = MakeProcessor(each.goals);
        Packet packet;
        ObscuredFlexibleNumber(each.total).WritePacketShortly(packet);
        processor->ReadPacket(packet);
        EXPECT_DOUBLE_EQ(processor->GetWeightedNormalizedRewardProgress(), each.bar);
        for (int i = 0; i < std::ssize(each.goals); ++i) EXPECT_EQ(processor->IsReached(i), i < each.reached);
    }
}

TEST_F(WorldBossTest, TheBestDamageIsSentWheneverTheStageIsLeft) {
    Play();
    const auto processor = MakeProcessor({1'000});
    processor->Activate();
    LoadState::Set(ELoadState::Run);
    EXPECT_TRUE(Load(Grave, 1));
    // The pit hasn't been left yet. The loop then leaves it twice with the same record, and an
    // unchanged best is sent again rather than held back.
    EXPECT_TRUE(sent.empty());
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(Load(Pit, 1));
        EXPECT_TRUE(Load(Grave, 1));
    }
    EXPECT_EQ(sent, (decltype(sent){{7, "1234"}, {7, "1234"}}));
}
