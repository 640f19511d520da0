/*
 * Holds what a stat slot shows, and the widgets to show it with. SetAttribute stores a value and
 * UpdateUI draws from it, so the two are called in that order. The getters hand out the texts, so
 * that others can write into them.
 */
#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/Component.h"

#include <string>

class Image;
class Picture;
class UITextController;

enum class UIAttributeSlotTarget { None, Attribute, AttackType };

/// One stat and its value.
struct AttributeSlotValue {
    // Not owned: the picture has to outlive its use by the slot.
    const Picture* Icon = nullptr;
    /// A key.
    std::string LocalizedName;
    double CurrentValue = 0.0;
    double NextValue = 0.0;
};

/// Names a stat beside its value.
class UIAttributeSlot final : public Component {
public:
    // Only stores the value; the widgets keep their old content until UpdateUI.
    void SetAttribute(AttributeSlotValue att) { _attribute = std::move(att); }
    void UpdateUI();

    UIAttributeSlotTarget GetTarget() const { return _target; }
    const std::string& GetAttributeName() const { return _attributeName; }
    UITextController* GetNameTxt() const { return _nameTxt.Get(); }
    UITextController* GetValueTxt() const { return _valueTxt.Get(); }
    UITextController* GetNextValueTxt() const { return _nextValueTxt.Get(); }

    void Fields(FieldVisitor& fields) override;

private:
    // Left at None, UpdateUI returns before it touches a widget.
    UIAttributeSlotTarget _target = UIAttributeSlotTarget::None;
    std::string _attributeName;
    bool _formatNumber = false;
    bool _showNextValue = false;
    Ref<Image> _iconImg;
    Ref<UITextController> _nameTxt;
    Ref<UITextController> _valueTxt;
    Ref<UITextController> _nextValueTxt;
    AttributeSlotValue _attribute;
};
