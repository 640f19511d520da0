#pragma once

#include "engine/assets/Asset.h"
#include "framework/entities/EntitySpawn.h"

class InventoryItemData;
class Picture;

/// How grades look, and what a thing looks like that lies on the field.
class ItemManagerSettings final : public Asset {
public:
    int32_t GetMaxGrade() const { return _maxGrade; }
    /// How this thing lies there: money, which falls all the time, isn't heard like a rare find.
    const EntitySpawn& GetItemSpawn(const InventoryItemData& item) const { return &item == _money ? _moneySpawn : _itemSpawn; }
    /// From grade 0.
    const std::vector<const Picture*>& GetFramesAtGrade() const { return _framesAtGrade; }

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    int32_t _maxGrade = 6;
    EntitySpawn _itemSpawn;
    const InventoryItemData* _money = nullptr;
    EntitySpawn _moneySpawn;
    std::vector<const Picture*> _framesAtGrade;
};

/// They have nothing to set yet.
class PetManagerSettings final : public Asset {};
class SkillManagerSettings final : public Asset {};
