/*
 * Sets a text into its rectangle, measures it for the layout and draws it. One _layout serves both
 * measuring and drawing: the fitting methods fill it at full size, Set fills it for a given room,
 * shrunk or cut if need be. _room tells for which room it is set, so whoever fills it otherwise
 * must reset _room, and whoever reads it for a place must call Set first. Setters that change
 * something go through Forget, which drops both remembered results.
 */
#include "engine/ui/Label.h"

#include "engine/core/Fields.h"
#include "engine/render/Affine.h"
#include "engine/render/DrawList.h"
#include "engine/render/TextMarkup.h"

#include <algorithm>
#include <cmath>

void Label::SetText(std::string_view text) {
    if (_text == text) return;
    _text = text;
    Forget();
}

std::string Label::GetPlainText() const {
    std::string plain;
    TextMarkup letters(_text, _style);
    for (char32_t letter; letters.Next(letter);) {
        // The letter's bytes are copied from the text itself. UTF-8 bytes of the form 10xxxxxx
        // continue a letter, so one stored as C3 A9 ends two bytes on.
        size_t end = letters.GetOffset() + 1;
        while (end < _text.size() && (_text[end] & 0xC0) == 0x80) ++end;
        if (letter == '\n') plain += '\n';
        else plain.append(_text, letters.GetOffset(), end - letters.GetOffset());
    }
    return plain;
}

void Label::SetColor(Color color) {
    if (_style.color == color) return;
    _style.color = color;
    Forget();
}

void Label::SetMarkup(bool hasMarkup) {
    if (_style.hasMarkup == hasMarkup) return;
    _style.hasMarkup = hasMarkup;
    Forget();
}

void Label::Forget() {
    _room.reset();
    _fitting.reset();
    MarkChanged();
}

void Label::Fields(FieldVisitor& fields) {
    Graphic::Fields(fields);
    fields("text", _text);
    _style.Fields(fields);
    fields("verticalAlign", _verticalAlign)("isWrapped", _isWrapped)("smallestSize", _smallestSize);
    fields("fitsWidth", _fitsWidth)("fitsHeight", _fitsHeight);
}

std::optional<float> Label::GetFittingWidth() {
    if (!_fitsWidth) return {};
    _room.reset();
    _layout.Set(_text, _style);
    // Rounded up so that the rectangle isn't a fraction too narrow for its own text: 120.3 becomes
    // 121.
    return std::ceil(_layout.GetSize().x);
}

std::optional<float> Label::GetFittingHeight(float width) {
    if (!_fitsHeight) return {};
    // A list asks all its rows each time one of them changes.
    if (!_fitting || _fitting->x != width) {
        _room.reset();
        _layout.Set(_text, _style, _isWrapped ? width : 0.0f);
        // Holds the width in x and the height in y. The height is that of the full text size,
        // before any shrinking.
        _fitting = {width, std::ceil(_layout.GetSize().y)};
    }
    return _fitting->y;
}

bool Label::Fits(Vec2 room) const {
    const Vec2 size = _layout.GetSize();
    // Half a unit is forgiven for rounding. Height counts only for wrapped text whose rectangle
    // doesn't follow it.
    return size.x <= room.x + 0.5f && (!_isWrapped || size.y <= room.y + 0.5f || _fitsHeight);
}

void Label::Set(Vec2 room) {
    if (_room == room) return;
    _room = room;
    TextStyle style = _style;
    _layout.Set(_text, style, _isWrapped ? room.x : 0.0f);
    while (!Fits(room) && style.size > _smallestSize) {
        // A single line tells how much too long it is.
        const float share = _isWrapped ? 0.94f : std::min(room.x / _layout.GetSize().x, 0.99f);
        // Rounding down makes each step smaller than the last, and the lower bound ends the loop.
        style.size = std::max(std::floor(style.size * share), _smallestSize);
        _layout.Set(_text, style, _isWrapped ? room.x : 0.0f);
    }
    if (!_isWrapped && !Fits(room)) {
        static constexpr std::string_view Dots = "…";
        TextLayout dots;
        dots.Set(Dots, style);
        // The nearest caret may lie beyond the point asked for, so half the text size is kept free
        // besides the dots.
        const size_t end = _layout.GetOffsetAt({room.x - dots.GetSize().x - style.size * 0.5f, 0.0f});
        _layout.Set(_text.substr(0, end) + std::string(Dots), style);
    }
}

Vec2 Label::GetCorner(const Rect& rect) const {
    // Negative where the text is larger than its rectangle; it then sticks out according to its
    // alignment.
    const Vec2 room = rect.size - _layout.GetSize();
    // A text that isn't wrapped is aligned to its own longest line, and then as a whole.
    const float x = _isWrapped ? 0.0f : room.x * 0.5f * float(_style.align);
    // The alignment's number times one half is the share of free room before the text: with 60
    // units free, 1 puts it 30 below the upper edge.
    return {rect.position.x + x, rect.GetMax().y - room.y * 0.5f * float(_verticalAlign)};
}

Vec2 Label::GetCaret(size_t offset) {
    const Rect& rect = RectTransform::Of(GetObject()).GetRect();
    // The layout may still hold a measurement, and GetCorner reads its size, so this comes first.
    Set(rect.size);
    return GetCorner(rect) + _layout.GetCaret(offset);
}

size_t Label::GetOffsetAt(Vec2 point) {
    const Rect& rect = RectTransform::Of(GetObject()).GetRect();
    Set(rect.size);
    return _layout.GetOffsetAt(point - GetCorner(rect));
}

void Label::Draw(DrawList& list, const Affine& place, const Rect& rect) {
    if (_text.empty()) return;
    Set(rect.size);
    list.DrawText(_layout, place * Affine::Move(GetCorner(rect)), GetTint());
}
