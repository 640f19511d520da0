#pragma once

#include "engine/scene/Component.h"

#include <memory>

class Game;
class InventoryItemData;

/// Shows the screen over the battle without a stage: an empty game is loaded, and pays the player now and then.
class HudPreview final : public Component {
public:
    HudPreview();
    ~HudPreview() override;

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;

private:
    Routine PlayRoutine();

    const InventoryItemData* _gold = nullptr;
    std::unique_ptr<Game> _game;
};
