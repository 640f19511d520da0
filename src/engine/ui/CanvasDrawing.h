#pragma once

#include "engine/core/Ref.h"
#include "engine/render/DrawList.h"
#include "engine/ui/Sight.h"

#include <vector>

class Graphic;
class Renderer;
class SceneObject;
class Window;

/// What one tree of canvases looks like. Pictures and texts are drawn into lists that last until something changes; then
/// only that is drawn anew, and the rest is copied. Figures and effects, which move by themselves, are drawn in between.
class CanvasDrawing {
public:
    /// `above` is what can be seen of its parent, or the window.
    void Build(const SceneObject& top, const Sight& above);
    /// Draws what moves.
    void Update(const View& view);
    /// Nothing moves any more: it no longer needs what it shows.
    void Freeze(const View& view);
    void Fade(float alpha);
    void Show(Window& window) const;
    /// What it shows was released.
    bool IsOutdated() const { return _age != *PageRegion::Age; }

private:
    struct Living {
        Ref<Renderer> renderer;
        float alpha;
        Rect clip;
    };
    /// Either one list that lasts, or what moves.
    struct Piece {
        DrawList list;
        std::vector<Living> living;
    };
    /// Where one object was drawn with all below it, whose traces follow.
    struct Trace {
        Ref<const SceneObject> object;
        uint32_t changes;
        Sight sight;
        size_t end;
        bool isStill;
        size_t piece;
        size_t firstVertex;
        size_t endVertex;
    };
    /// One building.
    struct State {
        /// Their lists keep their memory, so those that aren't used now stay.
        std::vector<Piece> pieces;
        size_t pieceCount = 0;
        size_t livingCount = 0;
        std::vector<Trace> traces;
    };
    /// The traces of some siblings.
    struct Siblings {
        size_t next;
        size_t end;
    };

    void Add(const SceneObject& object, const Sight& above, Siblings& older);
    void AddOwn(const SceneObject& object, const Sight& sight);
    void AddGraphic(Graphic& graphic, const Sight& sight);
    const Trace* FindOlder(const SceneObject& object, Siblings& older) const;
    void Repeat(const Trace& older);

    Piece& AddPiece();
    Piece& GetStillPiece();
    Piece& GetLivingPiece();
    /// Of the last piece.
    size_t CountVertices() const;

    uint32_t _age = *PageRegion::Age;
    State _now;
    /// The one before.
    State _older;
    /// While it is built.
    std::vector<Rect> _clips;
};
