#pragma once

#include "engine/scene/Component.h"
#include "framework/ui/ILock.h"

class UIButtonController;
class UITextController;

/// Covers something that is still closed and tells how to open it; a tap tells it again. Its owner takes the lock
/// away as soon as that opens.
class UILock final : public Component {
public:
    void SetLock(ILock* lck) { _lock = lck; }
    ILock* GetLock() const { return _lock.Get(); }
    bool IsUnlocked() const { return !_lock; }

    /// Seen only with a lock.
    void UpdateUI();
    void ShowUnlockMessage();
    void Enable();
    void Disable();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    Ref<UIButtonController> _btn;
    Ref<UITextController> _unlockTxt;
    /// In few words, which lie beside the lock and go with it.
    bool _isShort = false;
    /// Shakes when somebody taps in vain.
    Ref<SceneObject> _icon;
    Ref<ILock> _lock;
    Subscription _clicked;
};
