#pragma once

#include "framework/ui/IAbility.h"
#include "ui/panels/UIRows.h"

class Image;
class UILock;
class UITextController;

/// Shows one ability: what it does, for whom, and whether it is still closed.
class UIAbilitySlot : public UIRow<IAbility> {
public:
    /// Below this level it says what it will be.
    void SetLeastLevel(int32_t level) { _leastLevel = level; }
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    /// Only abilities of this stat say whom they are for.
    std::string _targetAbilityStatName;
    int32_t _leastLevel = 0;
    Ref<Image> _iconImg;
    Ref<UITextController> _targetTxt;
    Ref<UITextController> _txt;
    Ref<UILock> _lock;
};
