#pragma once

#include "ui/numbers/UIFloatingPopup.h"

/// The number of a hit or a heal; that of a critical hit also says by how much it was multiplied.
class UIDamageFloatingPopup final : public UIFloatingPopup {
public:
    using UIFloatingPopup::Initialize;
    void Initialize(int32_t instanceId, const FloatingPopupArgs& popupArgs) override;

    void Fields(FieldVisitor& fields) override;

private:
    Ref<WorldText> _criticalTxt;
    int32_t _criticalDecimalPoint = 1;
};

/// A number whose second text is to be seen again in each new life.
class UICriticalFloatingPopup final : public UIFloatingPopup {
public:
    using UIFloatingPopup::Initialize;
    void Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) override;

    void Fields(FieldVisitor& fields) override;

private:
    Ref<WorldText> _criticalTxt;
};
