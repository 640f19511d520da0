/*
 * Turns a tree of objects into an ordered row of pieces, each either a list of still graphics or a
 * group of living renderers, so that front and back stay right between the two. Build walks the
 * tree depth first and leaves a trace per visible object; the next Build compares against those
 * traces and copies the vertices of unchanged subtrees. Update then fills the living pieces, which
 * Build leaves empty, and Show draws the pieces in order. Build has to come before Update, since
 * only it collects the renderers.
 */
#include "engine/ui/CanvasDrawing.h"

#include "engine/core/Log.h"
#include "engine/render/Renderer.h"
#include "engine/render/Window.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"

#include <utility>

void CanvasDrawing::Build(const SceneObject& top, const Sight& above) {
    // The last result becomes the one to copy from, and the one before it lends its memory.
    std::swap(_now, _older);
    _now.pieceCount = 0;
    _now.livingCount = 0;
    _now.traces.clear();
    _clips.clear();
    Siblings older{0, _older.traces.size()};
    Add(top, above, older);
}

void CanvasDrawing::Add(const SceneObject& object, const Sight& above, Siblings& older) {
    if (!object.IsActive()) return;
    const Sight sight = above.Enter(object);
    if (sight.GetAlpha() <= 0.0f) return;
    const Trace* before = FindOlder(object, older);
    // The whole subtree is taken over without looking at it, so a change further down has to show
    // in this object's count or flag. The sight covers what comes from above.
    if (before && before->isStill && before->changes == object.GetChanges() && !object.HasChanged() && before->sight == sight) return Repeat(*before);

    const size_t index = _now.traces.size();
    const size_t livingCount = _now.livingCount;
    const size_t firstVertex = CountVertices();
    // Goes in before the children, so that a trace is followed by those below it; the rest is
    // filled in at the end.
    _now.traces.push_back({&object, object.GetChanges(), sight, 0, false, 0, 0, 0});

    if (sight.IsClipping()) {
        GetStillPiece().list.PushClip(sight.GetClip());
        _clips.push_back(sight.GetClip());
    }
    if (sight.IsDrawn()) AddOwn(object, sight);
    Siblings below = before ? Siblings{size_t(before - _older.traces.data()) + 1, before->end} : Siblings{0, 0};
    for (const auto& child : object.GetChildren()) Add(*child, sight, below);
    // If something living came last, this opens a new piece with all of _clips pushed, including
    // this one, so the pop must come before _clips shrinks.
    if (sight.IsClipping()) {
        GetStillPiece().list.PopClip();
        _clips.pop_back();
    }

    // Fetched by index only now, since the children may have made the vector move.
    Trace& trace = _now.traces[index];
    trace.end = _now.traces.size();
    trace.isStill = _now.livingCount == livingCount;
    trace.piece = _now.pieceCount - 1;
    trace.firstVertex = firstVertex;
    trace.endVertex = CountVertices();
}

void CanvasDrawing::AddOwn(const SceneObject& object, const Sight& sight) {
    for (const auto& component : object.GetComponents()) {
        if (!component->IsRunning()) continue;
        if (auto* graphic = ComponentCast<Graphic>(component.get())) {
            AddGraphic(*graphic, sight);
        } else if (auto* renderer = ComponentCast<Renderer>(component.get())) {
            GetLivingPiece().living.push_back({renderer, sight.GetAlpha(), sight.GetClip()});
            ++_now.livingCount;
        }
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

// ---- what was there already

const CanvasDrawing::Trace* CanvasDrawing::FindOlder(const SceneObject& object, Siblings& older) const {
    // Steps from sibling to sibling by skipping what lies below each. The search never goes back:
    // if A, B, C become B, A, C, then B and C are found and A is drawn anew.
    for (size_t i = older.next; i < older.end; i = _older.traces[i].end) {
        if (_older.traces[i].object != &object) continue;
        older.next = _older.traces[i].end;
        return &_older.traces[i];
    }
    return nullptr;
}

void CanvasDrawing::Repeat(const Trace& older) {
    if (older.firstVertex < older.endVertex) GetStillPiece().list.Repeat(_older.pieces[older.piece].list, older.firstVertex, older.endVertex);
    const size_t endVertex = CountVertices();
    const size_t first = &older - _older.traces.data();
    // May wrap around below zero, which unsigned sums undo: a trace from 10 to 14 that moves to 7
    // gets its end at 11.
    const size_t offset = _now.traces.size() - first;
    for (size_t i = first; i < older.end; ++i) {
        Trace& trace = _now.traces.emplace_back(_older.traces[i]);
        trace.end += offset;
        trace.piece = _now.pieceCount - 1;
        // Vertices shift likewise: 40 to 100 in the old list, with the new one ending at 160,
        // become 100 to 160.
        trace.firstVertex += endVertex - older.endVertex;
        trace.endVertex += endVertex - older.endVertex;
    }
}

// ---- pieces

CanvasDrawing::Piece& CanvasDrawing::AddPiece() {
    if (_now.pieceCount == _now.pieces.size()) _now.pieces.emplace_back();
    Piece& piece = _now.pieces[_now.pieceCount++];
    piece.list.Clear();
    piece.living.clear();
    return piece;
}

CanvasDrawing::Piece& CanvasDrawing::GetStillPiece() {
    if (_now.pieceCount > 0 && _now.pieces[_now.pieceCount - 1].living.empty()) return _now.pieces[_now.pieceCount - 1];
    Piece& piece = AddPiece();
    // A new list knows nothing of the clips that are open around it.
    for (const Rect& clip : _clips) piece.list.PushClip(clip);
    return piece;
}

CanvasDrawing::Piece& CanvasDrawing::GetLivingPiece() {
    if (_now.pieceCount > 0 && !_now.pieces[_now.pieceCount - 1].living.empty()) return _now.pieces[_now.pieceCount - 1];
    return AddPiece();
}

size_t CanvasDrawing::CountVertices() const { return _now.pieceCount > 0 ? _now.pieces[_now.pieceCount - 1].list.GetVertices().size() : 0; }

// ---- frames

void CanvasDrawing::Update(const View& view) {
    for (size_t i = 0; i < _now.pieceCount; ++i) {
        Piece& piece = _now.pieces[i];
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
    // Draws the living ones a last time; with none left in them, later updates pass these pieces
    // over and the lists stay.
    Update(view);
    for (Piece& piece : _now.pieces) piece.living.clear();
}

void CanvasDrawing::Fade(float alpha) {
    for (size_t i = 0; i < _now.pieceCount; ++i) _now.pieces[i].list.Fade(0, alpha);
}

void CanvasDrawing::Show(Window& window) const {
    for (size_t i = 0; i < _now.pieceCount; ++i) {
        if (!_now.pieces[i].list.IsEmpty()) window.Draw(_now.pieces[i].list);
    }
}
