#pragma once

#include "engine/core/Math.h"
#include "engine/render/DrawList.h"
#include "engine/scene/Component.h"

#include <vector>

class Material;
struct View;

/// Base of the components that show something in the world: sprites, skeletons, lines, particles, texts. Cameras
/// draw those that are running: lower sorting orders first, then what is farther away.
class Renderer : public Component {
public:
    /// Adds what it looks like now.
    virtual void Draw(DrawList& list, const View& view) = 0;

    Color GetTint() const { return _tint; }
    void SetTint(Color tint) { _tint = tint; }
    /// None: the picture as it is.
    const Material* GetMaterial() const { return _material; }
    void SetMaterial(const Material* material) { _material = material; }
    int GetSortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order) { _sortingOrder = order; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    /// Those that are running now, in no order.
    static const std::vector<Renderer*>& GetRunning();
    /// Grows from one that is enabled to the next.
    uint32_t GetTurn() const { return _turn; }

protected:
    PictureLook GetLook() const;

private:
    Color _tint;
    const Material* _material = nullptr;
    int32_t _sortingOrder = 0;
    size_t _place = 0;
    uint32_t _turn = 0;
};

/// Implemented by components that draw the renderers below them themselves, such as a canvas of the interface.
/// Cameras leave those out.
class IRendererHost {
public:
    virtual ~IRendererHost() = default;
};
