#pragma once

#include "engine/render/TextLayout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"

#include <string>
#include <string_view>

/// Shows a text. One that is too long for its rectangle gets smaller, down to `smallestSize`; what doesn't even fit
/// then ends in dots. Texts from the tables come through a LocalizedText beside it.
class Label final : public Graphic, public ILayout {
public:
    Label() : Graphic(false) {}

    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);
    /// As it is read, without its markup.
    std::string GetPlainText() const;
    /// Of its letters; the tint is laid over them.
    Color GetColor() const { return _style.color; }
    void SetColor(Color color);
    /// Off for what other people wrote: it is shown as it stands.
    void SetMarkup(bool hasMarkup);

    // For those that write into it, in the rectangle's units.
    /// The upper end of the caret before the byte at `offset`.
    Vec2 GetCaret(size_t offset);
    /// The byte whose caret is nearest.
    size_t GetOffsetAt(Vec2 point);
    float GetLineHeight() const { return _style.size * _style.lineHeight; }

    void Draw(DrawList& list, const Affine& place, const Rect& rect) override;
    std::optional<float> GetFittingWidth() override;
    std::optional<float> GetFittingHeight(float width) override;
    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override { Forget(); }

private:
    void Forget();
    void Set(Vec2 room);
    bool Fits(Vec2 room) const;
    /// The upper left corner of what is written.
    Vec2 GetCorner(const Rect& rect) const;

    std::string _text;
    TextStyle _style;
    EVerticalAlign _verticalAlign = EVerticalAlign::Middle;
    /// Lines are broken at the rectangle's width; else only where the text says so.
    bool _isWrapped = false;
    /// So that it can be read on a phone. Few texts say less: an amount is worth more whole than large.
    float _smallestSize = 28.0f;
    bool _fitsWidth = false;
    bool _fitsHeight = false;

    TextLayout _layout;
    /// What the text was set for; none when it has to be set again.
    std::optional<Vec2> _room;
    /// The width for which its height was asked last, and that height.
    std::optional<Vec2> _fitting;
};
