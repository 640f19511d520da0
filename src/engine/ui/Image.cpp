/*
 * Draws a picture in one of three ways: sliced where it has borders, stretched over the rectangle,
 * or fitted into it. The setters compare first and mark a change only where something differs.
 */
#include "engine/ui/Image.h"

#include "engine/core/Fields.h"
#include "engine/render/Material.h"
#include "engine/render/Picture.h"

#include <algorithm>

void Image::SetPicture(const Picture* picture) {
    if (_picture == picture) return;
    _picture = picture;
    MarkChanged();
}

void Image::SetMaterial(const Material* material) {
    if (_material == material) return;
    _material = material;
    MarkChanged();
}

void Image::SetFill(float share) {
    // What is no number counts as nothing.
    share = share > 0.0f ? std::min(share, 1.0f) : 0.0f;
    if (_fill.share == share) return;
    _fill.share = share;
    MarkChanged();
}

void Image::Fields(FieldVisitor& fields) {
    Graphic::Fields(fields);
    fields("picture", _picture)("material", _material)("fillFrom", _fill.from)("fill", _fill.share);
    fields("isStretched", _isStretched)("borderScale", _borderScale);
}

static bool HasBorder(const Picture& picture) {
    const PictureBorder& border = picture.GetBorder();
    return border.left + border.right + border.top + border.bottom > 0.0f;
}

void Image::Draw(DrawList& list, const Affine& place, const Rect& rect) {
    if (!_picture) return;
    const PictureLook look = _material ? _material->GetLook(GetTint()) : PictureLook{GetTint()};
    // Borders go first, so _isStretched makes no difference for such a picture.
    if (HasBorder(*_picture)) return list.DrawSliced(*_picture, place, rect, look, _fill, _borderScale);
    if (_isStretched) return list.DrawPicture(*_picture, place, rect, look, _fill);

    const Vec2 own = _picture->GetSize();
    // The smaller ratio fits both ways: 200 by 100 in 300 by 300 gives min(1.5, 3) = 1.5, so 300
    // by 150, with 75 left above and below.
    const Vec2 size = own * std::min(rect.size.x / own.x, rect.size.y / own.y);
    list.DrawPicture(*_picture, place, {rect.GetCenter() - size * 0.5f, size}, look, _fill);
}
