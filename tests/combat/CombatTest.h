#pragma once

#include "battle/game/GameManager.h"
#include "combat/skills/SkillAction.h"
#include "engine/core/Log.h"
#include "progression/skills/SkillActionGenerator.h"
#include "tests/battle/UnitTest.h"

/// The data of a skill action that only takes its time, or strikes a whole field dead first.
class WaitingActionGenerator final : public SkillActionGenerator {
public:
    enum class EDeed { None, Throw, EndBattle };

    float duration = 0.0f;
    EDeed deed = EDeed::None;

    std::shared_ptr<ISkillAction> GenerateSkillAction() const override;
    void Fields(FieldVisitor& fields) override {
        SkillActionGenerator::Fields(fields);
        fields("duration", duration)("deed", deed);
    }
};

class WaitingAction final : public SkillAction {
public:
    /// How often one has begun in this test, and how many are under way.
    inline static int begun = 0;
    inline static int open = 0;

    explicit WaitingAction(const WaitingActionGenerator& generator) : SkillAction(generator), _generator(generator) {}

private:
    Routine MainRoutine() override {
        ++begun;
        open += !std::exchange(_isOpen, true);
        if (_generator.deed == WaitingActionGenerator::EDeed::Throw) throw std::runtime_error("It went wrong");
        if (_generator.deed == WaitingActionGenerator::EDeed::EndBattle) GetUnit().GetGame()->DespawnGameEntityAll(true);
        if (_generator.duration > 0.0f) co_await Seconds(_generator.duration);
    }
    void CleanUp() override { open -= std::exchange(_isOpen, false); }

    const WaitingActionGenerator& _generator;
    bool _isOpen = false;
};

inline std::shared_ptr<ISkillAction> WaitingActionGenerator::GenerateSkillAction() const { return std::make_shared<WaitingAction>(*this); }

/// Units that cast and shoot.
class CombatTest : public UnitTest {
protected:
    CombatTest() {
        engine.GetClasses().Add<WaitingActionGenerator>();
        WaitingAction::begun = WaitingAction::open = 0;
    }

    void Start() {
        UnitTest::Start();
        engine.GetScene().MakeObject("GameManager").AddComponent<GameManager>();
    }

    /// What is sent at enemies, and notices them.
    void WriteObject(const std::string& name, const std::string& components) {
        WriteContent("data/" + name + ".json", R"({"class": "Prefab", "layer": "EnemyDetector", "name": ")" + name + R"(", "components": [)" + components + "]}");
    }

    /// Of the health that every unit has at first.
    static int64_t GetLoss(const WorldUnit& unit) { return 1'000 - unit.GetDamageable()->GetHealth(); }

    /// Writes down when an event comes, in seconds from now.
    Subscription Note(Event<>& event, std::vector<double>& times) {
        return event.Add([&times, start = Time::Now()] { times.push_back(Time::Now() - start); });
    }
    static void ExpectTimes(const std::vector<double>& times, const std::vector<double>& expected) {
        ASSERT_EQ(times.size(), expected.size());
        for (size_t i = 0; i < times.size(); ++i) EXPECT_NEAR(times[i], expected[i], 0.04) << i;
    }
};
