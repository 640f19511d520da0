/*
 * Lays its text out late: a changed text or newly read fields only clear _isSet, and the next Draw
 * of a text that isn't empty rebuilds the layout.
 */
#include "engine/render/WorldText.h"

#include "engine/core/Fields.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

void WorldText::SetText(std::string_view text) {
    if (_text == text) return;
    _text = text;
    _isSet = false;
}

void WorldText::Fields(FieldVisitor& fields) {
    Renderer::Fields(fields);
    fields("text", _text)("width", _width);
    _style.Fields(fields);
}

void WorldText::Draw(DrawList& list, const View& view) {
    if (_text.empty()) return;
    if (!_isSet) _layout.Set(_text, _style, _width);
    _isSet = true;
    const Vec2 size(_width > 0.0f ? _width : _layout.GetSize().x, _layout.GetSize().y);
    const Affine place = view.GetPicturePlace(GetTransform().GetMatrix());
    // A layout of 200 by 40 starts at (-100, 20), which centres it on the object.
    list.DrawText(_layout, place * Affine::Move({-size.x * 0.5f, size.y * 0.5f}), GetTint());
}
