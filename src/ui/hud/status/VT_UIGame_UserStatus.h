#pragma once

#include "ui/hud/status/UIGame_UserStatus.h"

/// Also shows how far the player's death tree has grown.
class VT_UIGame_UserStatus final : public UIGame_UserStatus {
public:
    void UpdateUI() override;
    /// Without a nickname it is his own.
    void OpenUserStatusPopup(const std::string& nickname) override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Follow() override;
    std::unique_ptr<ShortGameState> MakeOwnStatus() const override;

private:
    /// None where the player has no tree.
    LevelSystem* GetDeathTreeLevel() const;

    Ref<UISlicedBar> _deathTreeLevelBar;
};
