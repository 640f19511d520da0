#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/RectTransform.h"

struct Affine;
class DrawList;

/// Base of what is seen of the interface: pictures and texts. They fill their rectangle; of several objects the later
/// ones lie in front, and children in front of their parent.
class Graphic : public Component {
public:
    using Needs = RectTransform;

    Color GetTint() const { return _tint; }
    void SetTint(Color tint);

    /// Pointers stop at it. Those that don't are for show only.
    bool IsSolid() const { return _isSolid; }
    void SetSolid(bool isSolid) { _isSolid = isSolid; }

    /// `place` leads from the rectangle's own units to pixels.
    virtual void Draw(DrawList& list, const Affine& place, const Rect& rect) = 0;

    void Fields(FieldVisitor& fields) override;

protected:
    explicit Graphic(bool isSolid) : _isSolid(isSolid) {}

    /// It looks different now.
    void MarkChanged();

private:
    Color _tint;
    bool _isSolid;
};
