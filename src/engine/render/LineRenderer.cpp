/*
 * Brings the points to the screen and passes them on as a line, with widths and repeat scaled to
 * pixels.
 */
#include "engine/render/LineRenderer.h"

#include "engine/core/Fields.h"
#include "engine/render/Picture.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

void LineRenderer::SetPoint(size_t index, Vec3 point) {
    // Setting index 3 of an empty line makes four equal points.
    if (index >= _points.size()) _points.resize(index + 1, point);
    _points[index] = point;
}

void LineRenderer::Fields(FieldVisitor& fields) {
    Renderer::Fields(fields);
    fields("points", _points)("isInWorld", _isInWorld)("startWidth", _startWidth)("endWidth", _endWidth)("picture", _picture)("repeat", _repeat);
}

void LineRenderer::Draw(DrawList& list, const View& view) {
    if (_points.size() < 2) return;
    // Keeps its memory for the next frame.
    _onScreen.clear();
    for (const Vec3 point : _points) _onScreen.push_back(view.ToScreen(_isInWorld ? point : GetTransform().ToWorld(point)));
    const float start = _startWidth * view.scale;
    const float end = _endWidth * view.scale;
    // A repeat of 0 stays 0 when scaled, and so still stretches the picture.
    if (_picture) list.DrawLine(_onScreen, start, end, GetLook(), *_picture, _repeat * view.scale);
    else list.DrawLine(_onScreen, start, end, GetLook());
}
