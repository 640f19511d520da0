#pragma once

#include "engine/render/DrawList.h"
#include "engine/ui/Graphic.h"

class Material;

/// Shows a picture. One with borders is nine-sliced and fills the rectangle; any other is as large as it can be
/// without losing its shape, unless it is stretched.
class Image final : public Graphic {
public:
    Image() : Graphic(true) {}

    const Picture* GetPicture() const { return _picture; }
    /// None shows nothing.
    void SetPicture(const Picture* picture);
    const Material* GetMaterial() const { return _material; }
    void SetMaterial(const Material* material);

    /// Which share of it is shown: bars, cooldowns. A nine-sliced picture is cut, not squeezed.
    float GetFill() const { return _fill.share; }
    void SetFill(float share);

    void Draw(DrawList& list, const Affine& place, const Rect& rect) override;
    void Fields(FieldVisitor& fields) override;

private:
    const Picture* _picture = nullptr;
    const Material* _material = nullptr;
    PictureFill _fill;
    bool _isStretched = false;
    /// How large the borders of a nine-sliced picture are drawn.
    float _borderScale = 1.0f;
};
