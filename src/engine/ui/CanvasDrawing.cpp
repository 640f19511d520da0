#include "engine/ui/CanvasDrawing.h"

#include "engine/core/Log.h"
#include "engine/render/Renderer.h"
#include "engine/render/Window.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Sight.h"

void CanvasDrawing::Build(const SceneObject& top, const Sight& above) {
    _pieceCount = 0;
    _clips.clear();
    Add(top, above);
}

void CanvasDrawing::Add(const SceneObject& object, const Sight& above) {
    if (!object.IsActive()) return;
    const Sight sight = above.Enter(object);
    if (sight.GetAlpha() <= 0.0f) return;
    if (sight.IsClipping()) {
        GetStillPiece().list.PushClip(sight.GetClip());
        _clips.push_back(sight.GetClip());
    }
    for (const auto& component : object.GetComponents()) {
        if (!sight.IsDrawn() || !component->IsRunning()) continue;
        if (auto* graphic = ComponentCast<Graphic>(component.get())) AddGraphic(*graphic, sight);
        else if (auto* renderer = ComponentCast<Renderer>(component.get())) GetLivingPiece().living.push_back({renderer, sight.GetAlpha(), sight.GetClip()});
    }
    for (const auto& child : object.GetChildren()) Add(*child, sight);
    if (sight.IsClipping()) {
        GetStillPiece().list.PopClip();
        _clips.pop_back();
    }
}

void CanvasDrawing::AddGraphic(Graphic& graphic, const Sight& sight) {
    const Rect& rect = RectTransform::Of(graphic.GetObject()).GetRect();
    // Texts may reach over their rectangle a little.
    constexpr float Margin = 64.0f;
    const Rect bounds = sight.GetPlace().GetBounds(rect);
    if (sight.GetClip().Intersect({bounds.position - Margin, bounds.size + 2.0f * Margin}).IsEmpty()) return;

    DrawList& list = GetStillPiece().list;
    const size_t before = list.GetVertices().size();
    list.SetPixelsPerUnit(sight.GetPixelsPerUnit());
    try {
        graphic.Draw(list, sight.GetPlace(), rect);
    } catch (...) {
        Log::CaughtError("CanvasDrawing::AddGraphic");
    }
    list.Fade(before, sight.GetAlpha());
}

CanvasDrawing::Piece& CanvasDrawing::AddPiece() {
    if (_pieceCount == _pieces.size()) _pieces.emplace_back();
    Piece& piece = _pieces[_pieceCount++];
    piece.list.Clear();
    piece.living.clear();
    return piece;
}

CanvasDrawing::Piece& CanvasDrawing::GetStillPiece() {
    if (_pieceCount > 0 && _pieces[_pieceCount - 1].living.empty()) return _pieces[_pieceCount - 1];
    Piece& piece = AddPiece();
    for (const Rect& clip : _clips) piece.list.PushClip(clip);
    return piece;
}

CanvasDrawing::Piece& CanvasDrawing::GetLivingPiece() {
    if (_pieceCount > 0 && !_pieces[_pieceCount - 1].living.empty()) return _pieces[_pieceCount - 1];
    return AddPiece();
}

void CanvasDrawing::Update(const View& view) {
    for (size_t i = 0; i < _pieceCount; ++i) {
        Piece& piece = _pieces[i];
        if (piece.living.empty()) continue;
        piece.list.Clear();
        for (const Living& living : piece.living) {
            Renderer* renderer = living.renderer.Get();
            if (!renderer || !renderer->IsRunning()) continue;
            const size_t before = piece.list.GetVertices().size();
            piece.list.PushClip(living.clip);
            piece.list.SetPixelsPerUnit(view.scale);
            try {
                renderer->Draw(piece.list, view);
            } catch (...) {
                Log::CaughtError("CanvasDrawing::Update");
            }
            piece.list.PopClip();
            piece.list.Fade(before, living.alpha);
        }
    }
}

void CanvasDrawing::Freeze(const View& view) {
    Update(view);
    for (Piece& piece : _pieces) piece.living.clear();
}

void CanvasDrawing::Fade(float alpha) {
    for (size_t i = 0; i < _pieceCount; ++i) _pieces[i].list.Fade(0, alpha);
}

void CanvasDrawing::Show(Window& window) const {
    for (size_t i = 0; i < _pieceCount; ++i) {
        if (!_pieces[i].list.IsEmpty()) window.Draw(_pieces[i].list);
    }
}
