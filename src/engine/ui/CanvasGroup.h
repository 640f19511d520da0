#pragma once

#include "engine/scene/Component.h"

/// Fades, freezes or opens to the pointer everything from its object down. What several groups say adds up. What can't
/// be seen at all isn't hit either.
class CanvasGroup final : public Component {
public:
    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha);
    /// Buttons and their like can be used; otherwise they still stop the pointer.
    bool IsUsable() const { return _isUsable; }
    void SetUsable(bool isUsable) { _isUsable = isUsable; }
    /// Pointers stop at what is solid in it.
    bool IsSolid() const { return _isSolid; }
    void SetSolid(bool isSolid) { _isSolid = isSolid; }

    /// What this object and those above say together.
    static bool AllUsable(const SceneObject& object);

    void Fields(FieldVisitor& fields) override;

private:
    float _alpha = 1.0f;
    bool _isUsable = true;
    bool _isSolid = true;
};
