#pragma once

#include "engine/scene/Component.h"

class DrawList;
struct View;

/// Base of the components that show something in the world: sprites, skeletons, lines, particles, texts. The
/// camera draws those that are enabled: lower sorting orders first, then what is farther away.
///
/// Below an interface canvas the canvas draws them instead, in the order of the tree.
class Renderer : public Component {
public:
    /// Adds what it looks like now; called once a frame for every camera that sees it.
    virtual void Draw(DrawList& list, const View& view) = 0;

    int GetSortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order) { _sortingOrder = order; }
    Color GetTint() const { return _tint; }
    void SetTint(Color tint) { _tint = tint; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    int32_t _sortingOrder = 0;
    Color _tint;
};
