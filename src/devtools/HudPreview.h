#pragma once

#include "engine/scene/Component.h"

class InventoryItemData;

/// Shows the screen over a battle without a stage, which pays the player now and then.
class HudPreview final : public Component {
public:
    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    Routine PlayRoutine();

    const InventoryItemData* _gold = nullptr;
};
