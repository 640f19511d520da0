#pragma once

#include "engine/assets/Asset.h"
#include "framework/entities/EntitySpawn.h"
#include "framework/ui/PopupPreset.h"
#include "framework/ui/UIAlert_PopupArgs.h"

#include <memory>
#include <string_view>
#include <vector>

/// The common dialog, and all that it is used for, by tags.
class AlertSettings final : public Asset {
public:
    const EntitySpawn& GetAlertPopupSpawn() const { return _alertPopupSpawn; }
    /// A copy, with its own message; none for an unknown tag.
    std::unique_ptr<UIAlert_PopupArgs> MakeArgs(std::string_view tag) const;

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _alertPopupSpawn;
    std::vector<PopupPreset<UIAlert_PopupArgs>> _alertPopupPresets;
};
