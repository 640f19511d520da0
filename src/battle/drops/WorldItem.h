#pragma once

#include "battle/entities/IDropableObject.h"
#include "battle/entities/WorldGameEntity.h"

class InventoryItemData;
class SpriteRenderer;

/// What it looks like.
struct ItemInitializationArgs : WorldGameEntityInitializationArgs {
    explicit ItemInitializationArgs(const InventoryItemData& itemData) : itemData(itemData) {}

    const InventoryItemData& itemData;
};

/// Something that the player has won, to be seen: it bursts out, lies there for a moment, and flies to where it is
/// kept. Whoever drops it pays the reward itself.
class WorldItem : public WorldGameEntity, public IDropableObject {
public:
    void Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) override;
    void Drop(SceneObject& target) override;

    virtual const InventoryItemData* GetItemData() const { return _itemData; }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    Routine DropRoutine(Ref<SceneObject> target);
    void ShowIcon();

    // Seconds, and units a second.
    float _firstMoveDuration = 0.0f;
    float _firstMoveSpeed = 0.0f;
    float _secondMoveDelay = 1.0f;
    float _secondMoveSpeed = 0.0f;
    /// Whatever icon it shows is as tall as the authored one.
    Ref<SpriteRenderer> _sr;

    const InventoryItemData* _itemData = nullptr;
    Vec3 _oldScale{1.0f};
    float _oldHeight = 0.0f;
    RoutineHandle _dropping;
};

/// The same for money.
class CurrencyGo final : public WorldItem {};
