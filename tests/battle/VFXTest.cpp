/*
 * Spawns effects in each way the interface offers and checks which of them the player's setting
 * suppresses, when they end and whether a pooled one starts afresh.
 */
#include "battle/effects/VFX.h"
#include "tests/battle/BattleTest.h"

class VFXTest : public BattleTest {
protected:
    Game& game = Play();
    const EntitySpawn spark = GetSpawn("spark");
    SceneObject& parent = engine.GetScene().MakeObject("Parent");
};

TEST_F(VFXTest, ThePlayerCanTurnOffWhatOnlyDecorates) {
    using EKind = VFX::EKind;
    const auto count = [&] {
        // The first four are made whatever the setting. The other five are decorations, by name or
        // by being spawned asynchronously without a parent.
        const Ref<VFX> effects[] = {
            VFX::Spawn(spark), VFX::Spawn(spark, &parent), VFX::Spawn(spark, Vec3(1.0f)), VFX::SpawnAsync(spark, &parent).GetResult(),
            VFX::Spawn(spark, EKind::Decoration), VFX::Spawn(spark, &parent, EKind::Decoration), VFX::SpawnAsync(spark).GetResult(),
            VFX::SpawnAsync(spark, Vec3(1.0f)).GetResult(), VFX::SpawnAsync(spark, Vec3(1.0f), Vec3(2.0f)).GetResult()};
        std::string made;
        for (const Ref<VFX>& effect : effects) made += effect ? '1' : '0';
        return made;
    };
    EXPECT_EQ(count(), "111111111");
    VFX::SetGlobalEnabled(false);
    EXPECT_EQ(count(), "111100000");
    // The setting spares plain spawns, so it is the empty spawn that yields nothing here.
    EXPECT_FALSE(VFX::Spawn(EntitySpawn()));
}

TEST_F(VFXTest, EndsByItselfOrWithWhatItHangsOn) {
    const Ref<VFX> large = VFX::SpawnAsync(spark, Vec3(0.0f), Vec3(3.0f)).GetResult();
    EXPECT_EQ(large->GetTransform().GetLocalScale(), Vec3(3.0f));
    // A spark lasts about half a second: it is there at 0.45 and gone at 0.55.
    engine.RunFor(0.45);
    EXPECT_FALSE(large->IsInPool());
    engine.RunFor(0.1);
    EXPECT_TRUE(large->IsInPool());
    // The pool hands back the same effect, and its scale of 3 must not stay.
    ASSERT_EQ(VFX::Spawn(spark), large);
    EXPECT_EQ(large->GetTransform().GetLocalScale(), Vec3(1.0f));

    const Ref<VFX> ember = VFX::Spawn(GetSpawn("ember"), &parent);
    // An ember has no end of its own within this time, and goes only when its parent is switched
    // off.
    engine.RunFor(2.0);
    EXPECT_FALSE(ember->IsInPool());
    parent.SetActive(false);
    EXPECT_TRUE(ember->IsInPool());
}
