#pragma once

#include "engine/render/Renderer.h"

class Picture;

/// Shows a picture on its object's x-y plane.
class SpriteRenderer final : public Renderer {
public:
    enum class EMode {
        /// In its own size.
        Whole,
        /// Stretched to a size, its borders kept.
        Sliced,
    };

    const Picture* GetPicture() const { return _picture; }
    /// None shows nothing.
    void SetPicture(const Picture* picture) { _picture = picture; }
    /// In units of the world, for sliced pictures.
    void SetSize(Vec2 size) { _size = size; }
    void SetFill(const PictureFill& fill) { _fill = fill; }
    const PictureFill& GetFill() const { return _fill; }

    void Fields(FieldVisitor& fields) override;
    void Draw(DrawList& list, const View& view) override;

private:
    const Picture* _picture = nullptr;
    EMode _mode = EMode::Whole;
    Vec2 _size{1.0f};
    bool _isFlippedX = false;
    bool _isFlippedY = false;
    PictureFill _fill;
};
