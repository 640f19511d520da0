#pragma once

#include "battle/attacks/BaseAttack.h"
#include "progression/equipment/PetData.h"

class WorldPet;

/// How pets strike. One that has a mind to buys soul from the tree before each attack, and the attack grows with every
/// step that it gets; without any soul it attacks all the same.
class SoulAttack : public BaseAttack {
public:
    void Initialize(WorldUnit& unit) override;
    void Fields(FieldVisitor& fields) override;

    WorldPet& GetPet() const { return *_pet; }
    int32_t GetAwakening() const;
    /// The steps that it bought last.
    int32_t GetConsumedSoul() const { return _consumedSoul; }

protected:
    void PrepareAttack() override;

    /// How often one attack strikes; 0 or less: not at all.
    int32_t GetRepeatCount() const;
    float GetRepeatDelay() const { return _repeatDelay; }
    /// The attack point, or the pet itself.
    SceneObject& GetStrikingPoint() const;

private:
    /// By awakening. The last one also counts for all later ones; without any, it is once.
    std::vector<int32_t> _attackRepeatAtAwakening;
    /// Seconds.
    float _repeatDelay = 0.0f;

    WorldPet* _pet = nullptr;
    ESoulConsume _soulConsume = ESoulConsume::None;
    int32_t _consumedSoul = 0;
};
