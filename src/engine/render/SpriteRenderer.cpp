/*
 * Draws a picture at its object's place, whole or sliced to a given size, flipped and partly
 * filled as its fields say.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/core/Fields.h"
#include "engine/render/Picture.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

void SpriteRenderer::Fields(FieldVisitor& fields) {
    Renderer::Fields(fields);
    fields("picture", _picture)("mode", _mode)("size", _size)("isFlippedX", _isFlippedX)("isFlippedY", _isFlippedY);
    fields("fillFrom", _fill.from)("fill", _fill.share);
}

void SpriteRenderer::Draw(DrawList& list, const View& view) {
    if (!_picture) return;
    Affine place = view.GetPicturePlace(GetTransform().GetMatrix());
    // Turning the axis round mirrors the picture about its pivot, not about its middle.
    if (_isFlippedX) place.x = -place.x;
    if (_isFlippedY) place.y = -place.y;
    if (_mode == EMode::Whole && _fill.share >= 1.0f) return list.DrawPicture(*_picture, place, GetLook());

    if (_mode == EMode::Whole) return list.DrawPicture(*_picture, place, _picture->GetFrame(), GetLook(), _fill);
    // The pivot stays where it is in the picture.
    const Vec2 stretch = _size / view.pictureUnit / _picture->GetSize();
    list.DrawSliced(*_picture, place, {_picture->GetFrame().position * stretch, _size / view.pictureUnit}, GetLook(), _fill);
}
