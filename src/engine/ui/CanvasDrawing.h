#pragma once

#include "engine/core/Ref.h"
#include "engine/render/DrawList.h"

#include <vector>

class Graphic;
class Renderer;
class SceneObject;
class Sight;
class Window;
struct View;

/// What one tree of canvases looks like. Pictures and texts are drawn into lists that last until something changes;
/// figures and effects, which move by themselves, are drawn anew in between.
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

    void Add(const SceneObject& object, const Sight& above);
    void AddGraphic(Graphic& graphic, const Sight& sight);
    Piece& AddPiece();
    Piece& GetStillPiece();
    Piece& GetLivingPiece();

    /// Their lists keep their memory, so those that aren't used now stay.
    std::vector<Piece> _pieces;
    size_t _pieceCount = 0;

    /// While it is built.
    std::vector<Rect> _clips;
};
