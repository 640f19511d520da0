#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "framework/ui/IAbility.h"

class Image;
class UILock;
class UITextController;

/// Shows one ability: what it does, for whom, and whether it is still closed. Without one it is hidden.
class UIAbilitySlot : public Component {
public:
    virtual void Setup(IAbility* ability);
    virtual void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _unlocked.Reset(); }

protected:
    UITextController* GetTxt() const { return _txt.Get(); }
    UILock* GetLock() const { return _lock.Get(); }
    virtual void HandleUnlocked();

private:
    void Follow();

    /// Only abilities of this stat say whom they are for.
    std::string _targetAbilityStatName;
    Ref<Image> _iconImg;
    Ref<UITextController> _targetTxt;
    Ref<UITextController> _txt;
    Ref<UILock> _lock;
    Ref<IAbility> _ability;
    Subscription _unlocked;
};
