#pragma once

#include "framework/entities/EntitySpawn.h"
#include "ui/menus/UITabbedMenu.h"

class WorldProgress;
enum class EStageType;

/// A menu of the tree whose pages lead to worlds and costumes.
class UIDeathTreeMenu final : public UITabbedMenu {
public:
    /// The stages of a normal world; any other leads to the home menu in which it is entered.
    void OpenWorldPopup(const WorldProgress& world, EStageType stageType) const;
    void OpenCostumePopup();

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _normalWorldPopupSpawn;
    EntitySpawn _costumePopupSpawn;
};
