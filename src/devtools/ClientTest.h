#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

class Collection;
class Equipments;
class LevelSystem;

/// Below a TestManager: gives the player what he would have to earn, at the touch of a key. Nothing is paid or checked.
class ClientTest final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    /// Binds the keys.
    void OnStart() override;

    /// So many of each.
    static void GainAll(const Collection& items, int64_t amount);

private:
    void AddExp(LevelSystem& levels) const;
    void AddCurrency() const;
    void ClearStage() const;
    void JumpStage() const;
    static void ClearGuideQuest();
    /// All of the next grade; after the last one nothing.
    static void EquipNextGrade(int32_t& lastGrade, Equipments& equipments, const Collection& items);

    double _expM = 10.0;
    int32_t _stageClear = 1;
    /// 0: a random one.
    int64_t _gainAmount = 0;
    int32_t _lastSkillGrade = -1;
    int32_t _lastFruitGrade = -1;
    int32_t _lastPetGrade = -1;
};
