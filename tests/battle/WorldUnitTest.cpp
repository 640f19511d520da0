/*
 * Checks how a unit leads its parts and how it begins a new life. Nine telling parts stand in for
 * movement, health, attack and the others, and write each call they get into one shared string.
 * The digits give the order in which the unit is expected to call them, so a single comparison
 * covers all parts and phases. The second test uses a spawned knight from the pool instead, and
 * looks at its enemy mask and overlay.
 */
#include "battle/effects/IEffectable.h"
#include "battle/units/IAnimator.h"
#include "battle/units/IAttack.h"
#include "battle/units/IMovement.h"
#include "battle/units/IScanner.h"
#include "battle/units/IUnitController.h"
#include "battle/units/IWorldEquipments.h"
#include "progression/skills/ISkillCaster.h"
#include "tests/battle/BattleTest.h"

/// Tells what it is led to do.
template <class Role, char Name>
class TellingPart : public Component, public Role {
public:
    // Null until a test sets it, and calls are then ignored. The string belongs to the test.
    std::string* told = nullptr;

    void Initialize(WorldUnit&) override { Tell('i'); }
    void Activate() override { Tell('a'); }
    void Deactivate() override { Tell('d'); }
    void Destroy() override { Tell('x'); }

private:
    // An entry is the letter of the call, the digit of the part and a space, so initializing the
    // movement gives "i1 ".
    void Tell(char what) {
        if (told) *told += {what, Name, ' '};
    }
};

// The stubs below are private and still reachable, since callers go through the interface, where
// they are public. The same holds for the other parts.
class TellingMovement final : public TellingPart<IMovement, '1'> {
    bool IsArrived() const override { return false; }
    void SetDestination(Vec3) override {}
    void ResetDestination() override {}
    void SetPosition(Vec3) override {}
    int GetHighestMovementOrder() const override { return -1; }
    void AddAgent(IMovementAgent&) override {}
    void RemoveAgent(IMovementAgent&) override {}
};

class TellingHealth final : public TellingPart<IDamageable, '2'> {
    bool IsEmpty() const override { return true; }
    bool IsDead() const override { return false; }
    bool IsImmune(EDamageType) const override { return false; }
    int64_t GetHealth() const override { return 0; }
    int64_t GetMaxHealth() const override { return 0; }
    int64_t GetArmor() const override { return 0; }
    double GetDamageReduction() const override { return 0.0; }
    float GetNormalizedHealth() const override { return 0.0f; }
    void GetHealthAll(int64_t&, int64_t&, float&) const override {}
    // Looks for the unit on its own object, so it may be called only once a WorldUnit has been
    // added there.
    WorldUnit& GetUnit() const override { return *GetObject().GetComponent<WorldUnit>(); }
    IEffectable* GetEffectable() const override { return nullptr; }
    void SetHealthToMax(bool) override {}
    void TakeDamage(int64_t) override {}
    void TakeDamage(int64_t, double) override {}
    void Heal(int64_t, bool) override {}
    void Dead() override {}
};

class TellingAttack final : public TellingPart<IAttack, '3'> {
public:
    // Keeps the last mask it was given, for the test to read. The scanner does the same.
    LayerMask mask;

private:
    bool IsAttacking() const override { return false; }
    void SetAttackDisabled(bool) override {}
    IDamageable* GetTarget() const override { return nullptr; }
    void SetTarget(IDamageable*) override {}
    bool HasTarget() const override { return false; }
    bool IsTargetInAttackRange() const override { return false; }
    void SetTargetMask(LayerMask newMask) override { mask = newMask; }
    SceneObject* GetAttackPoint() const override { return nullptr; }
    double GetNextAttackTime() const override { return 0.0; }
    WorldUnit& GetUnit() const override { return *GetObject().GetComponent<WorldUnit>(); }
    void Attack() override {}
};

/// As in the game, the caster's own role knows nothing of units' parts.
class CasterPart : public ISkillCaster, public IUnitPart {};
class TellingCaster final : public TellingPart<CasterPart, '4'> {
    float GetCastDelay() const override { return 0.0f; }
    WorldUnit& GetUnit() const override { return *GetObject().GetComponent<WorldUnit>(); }
    HeroStats* GetHeroStats() const override { return nullptr; }
    std::vector<ISkill*> GetSkillAll() const override { return {}; }
    void CastSkillByIndex(int) override {}
    void CastSkillByIndex(int, std::function<void(ISkill*)>) override {}
    RoutineHandle StartRoutine(Routine) override { return {}; }
};

class TellingEquipments final : public TellingPart<IWorldEquipments, '5'> {
    void DeactivateSlot(int) override {}
    void SetupEquipmentPoints(const std::vector<SceneObject*>&) override {}
    bool IsValidSlot(int) const override { return false; }
    // A reference cannot be null, so with no slot to return it throws.
    WorldEquipmentSlot& GetEquipmentSlot(int) override { throw std::logic_error("none"); }
    bool Equip(int, IWorldEquipment&) override { return false; }
    void Unequip(int) override {}
    void DespawnEquipmentAll() override {}
};

class TellingEffectable final : public TellingPart<IEffectable, '6'> {
    bool IsActiveAndEnabled() const override { return false; }
    WorldUnit& GetUnit() const override { return *GetObject().GetComponent<WorldUnit>(); }
    UnitStatCollection* GetAttributeCollection() const override { return nullptr; }
    IMovement* GetMovement() const override { return nullptr; }
    IAttack* GetAttack() const override { return nullptr; }
    EEffectStatus GetStatus() const override { return EEffectStatus::None; }
    bool IsImmune(EEffectStatus) const override { return false; }
    void ApplyEffect(std::shared_ptr<IStatusEffect>) override {}
    void RemoveEffect(int) override {}
};

class TellingScanner final : public TellingPart<IScanner, '7'> {
public:
    LayerMask mask;

private:
    void SetScanMask(LayerMask newMask) override { mask = newMask; }
    Collider* Scan() override { return nullptr; }
};

class TellingAnimator final : public TellingPart<IAnimator, '8'> {
    EAnimatorState GetState() const override { return {}; }
    void SetState(EAnimatorState) override {}
    void SetLoop(std::string_view, bool) override {}
};

class TellingController final : public TellingPart<IUnitController, '9'> {};

class WorldUnitTest : public BattleTest {};

TEST_F(WorldUnitTest, LeadsItsPartsInOneOrder) {
    SceneObject& object = engine.GetScene().MakeObject("Unit");
    std::string told;
    // In whatever order they stand there.
    object.AddComponent<TellingController>().told = &told;
    object.AddComponent<TellingAnimator>().told = &told;
    auto& scanner = object.AddComponent<TellingScanner>();
    scanner.told = &told;
    object.AddComponent<TellingEffectable>().told = &told;
    object.AddComponent<TellingEquipments>().told = &told;
    object.AddComponent<TellingCaster>().told = &told;
    auto& attack = object.AddComponent<TellingAttack>();
    attack.told = &told;
    object.AddComponent<TellingHealth>().told = &told;
    object.AddComponent<TellingMovement>().told = &told;
    auto& unit = object.AddComponent<PlainUnit>();
    // Forgets whatever was told while the object was put together, so that only the unit's own
    // calls are compared.
    told.clear();

    unit.Initialize(1, nullptr, nullptr);
    unit.Activate();
    unit.OnSpawned();
    unit.Despawn(true);
    // Each phase passes through all nine parts before the next begins. Even at the end the order
    // is not reversed, and every part is deactivated before the first one is destroyed, so no part
    // loses a neighbour while it is still active.
    EXPECT_EQ(told, "i1 i2 i3 i4 i5 i6 i7 i8 i9 a1 a2 a3 a4 a5 a6 a7 a8 a9 d1 d2 d3 d4 d5 d6 d7 d8 d9 x1 x2 x3 x4 x5 x6 x7 x8 x9 ");

    // One call on the unit has to reach both parts that choose enemies, or the scanner would look
    // for others than the attack may hit.
    unit.SetEnemyMask(LayerMask(4));
    EXPECT_EQ(attack.mask, 4u);
    EXPECT_EQ(scanner.mask, 4u);
}

TEST_F(WorldUnitTest, BeginsEachLifeAnew) {
    Game& game = Play();
    PlainUnit& knight = Spawn(game, "knight");
    // The prefab's own mask is remembered first. It must not be empty, or finding it again later
    // would prove little.
    const LayerMask authored = knight.GetEnemyMask();
    EXPECT_NE(authored, 0u);
    knight.SetEnemyMask(LayerMask(4));
    knight.CreateOverlay(1);
    // A second request in the same life makes no second overlay.
    knight.CreateOverlay(1);
    EXPECT_EQ(ui.overlays.size(), 1u);
    knight.Despawn(true);
    ASSERT_EQ(&Spawn(game, "knight"), &knight);
    // The mask set by hand ended with the former life.
    EXPECT_EQ(knight.GetEnemyMask(), authored);
    knight.CreateOverlay(1);
    // The new life makes an overlay of its own. The list still holds the first one, so the count
    // is two.
    EXPECT_EQ(ui.overlays.size(), 2u);
}
