/*
 * Checks how the touch of a stone knocks fruit from the slots of a tree. Each round sets up a
 * tree's slot points, hangs fruit on it and brings in two stones, with a frame after each so that
 * the trigger can fire.
 */
#include "battle/equipments/WorldEquipments.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Scene.h"
#include "startup/RegisterAll.h"
#include "tests/support/EngineTest.h"

/// A fruit that falls.
class HangingFruit final : public Component, public IWorldEquipment {
public:
    bool isGone = false;
    void OnEquipped() override {}
    void OnUnequipped() override {}
    void Despawn(bool) override { isGone = true; }
};

TEST_F(EngineTest, OneFruitIsKnockedOffAtATime) {
    RegisterAll(engine.GetClasses());
    WriteContent("tree.json", R"({"class": "Prefab", "name": "Tree", "WorldEquipments": {"maxSlotLen": 6}, "CircleCollider": {}})");
    WriteContent("stone.json", R"({"class": "Prefab", "name": "Stone", "CircleCollider": {"isTrigger": true}, "EquipmentSlotDeactivaterOnTriggerEnter": {"minSlotIndex": 2, "maxSlotIndex": 4}})");
    OpenContent();
    const Prefab& stone = engine.GetAssets().Require<Prefab>("stone");
    // Which of two fruits goes is left open below, so the round is repeated to catch a choice that
    // takes both or none.
    for (int i = 0; i < 12; ++i) {
        SceneObject& tree = Instantiate(engine.GetAssets().Require<Prefab>("tree"));
        auto& equipments = *tree.GetComponent<WorldEquipments>();
        std::vector<SceneObject*> points;
        for (int slot = 0; slot < 6; ++slot) points.push_back(&engine.GetScene().MakeObject("Point", &tree));
        points.pop_back();
        equipments.SetupEquipmentPoints(points);
        EXPECT_FALSE(equipments.IsValidSlot(0)) << "one is missing";
        // The number of points is right now, but a slot whose point is null stays unusable.
        points.push_back(nullptr);
        equipments.SetupEquipmentPoints(points);
        EXPECT_FALSE(equipments.IsValidSlot(5));

        std::vector<HangingFruit*> fruits;
        for (int slot = 0; slot < 5; ++slot) {
            fruits.push_back(&engine.GetScene().MakeObject("Fruit").AddComponent<HangingFruit>());
            if (slot < 3) EXPECT_TRUE(equipments.Equip(slot, *fruits.back()));
        }
        SceneObject& first = Instantiate(stone);
        engine.RunFrame(0.02);
        EXPECT_TRUE(fruits[2]->isGone);
        EXPECT_FALSE(fruits[0]->isGone || fruits[1]->isGone);
        // The slot that lost its fruit is closed, while 3 and 4, also in the stone's range, were
        // empty and stay open.
        EXPECT_FALSE(equipments.Equip(2, *fruits[3]));

        EXPECT_TRUE(equipments.Equip(3, *fruits[3]));
        EXPECT_TRUE(equipments.Equip(4, *fruits[4]));
        SceneObject& second = Instantiate(stone);
        engine.RunFrame(0.02);
        EXPECT_NE(fruits[3]->isGone, fruits[4]->isGone);
        // All of them appear at the same place, so a tree or stone left over could touch those of
        // the next round.
        for (SceneObject* object : {&tree, &first, &second}) object->Destroy();
        engine.RunFrame();
    }
}
