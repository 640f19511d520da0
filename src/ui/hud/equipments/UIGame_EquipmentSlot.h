#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <cstdint>

class EquipmentSlot;
class IEquipment;
class Image;
class UIButtonController;
class UIGame_Equipments;
class UILock;

/// One slot of a quick bar: what is worn there, or the lock that keeps it closed.
class UIGame_EquipmentSlot : public Component {
public:
    /// Tapped while nothing waits to be put on.
    Event<UIGame_EquipmentSlot&> OnEquipmentClickedEvent;

    /// `slot` is its place in the Equipments; -1 for one that the bar doesn't need.
    virtual void Initialize(UIGame_Equipments& bar, int32_t slot);
    /// None where the player has no such slot.
    virtual void Setup(EquipmentSlot* slot);
    virtual void UpdateUI();

    /// It lights up, and a tap puts on what the bar holds ready. Locked ones stay as they are.
    virtual void ActivateEquipMode();
    virtual void DeactivateEquipMode();
    bool IsEquipModeActivated() const { return _isEquipModeActivated; }

    int32_t GetSlot() const { return _slot; }
    bool IsValid() const { return _slot >= 0; }
    bool IsEmpty() const { return !GetEquipment(); }
    virtual IEquipment* GetEquipment() const;
    UIButtonController& GetBtn() const { return *_btn; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual void HandleSlotClicked();
    void Light(bool isLit);
    void UpdateLock();
    /// An empty frame for none.
    void ShowEquipment(const IEquipment* equipment);
    bool IsUnlocked() const;
    UIGame_Equipments& GetBar() const { return *_bar; }

private:
    void FollowLock();
    void HandleUnlocked();

    Ref<Image> _frameImg;
    Ref<Image> _iconImg;
    Ref<UIButtonController> _btn;
    Ref<SceneObject> _equipModeRt;
    Ref<UILock> _lock;
    Ref<SceneObject> _unvalidGo;

    Ref<UIGame_Equipments> _bar;
    EquipmentSlot* _equipmentSlot = nullptr;
    int32_t _slot = -1;
    bool _isEquipModeActivated = false;
    Subscription _clicked;
    Subscription _unlocked;
};
