/*
 * Breaks text into lines, places the letters and translates between byte offsets and caret
 * positions. Set hands the text to a TextSetter, which takes letters from the markup one by one,
 * moves a pen along, carries the last word down when a line gets too wide and aligns the lines at
 * the end. A letter's x counts from its line and a line's x from the box, so a position needs both
 * added. Centred text may be set several times at different widths, and the last run is what
 * stays.
 */
#include "engine/render/TextLayout.h"

#include "engine/core/Fields.h"
#include "engine/render/Fonts.h"
#include "engine/render/TextMarkup.h"

#include <algorithm>
#include <cmath>

void TextStyle::Fields(FieldVisitor& fields) {
    fields("size", size)("isBold", isBold)("color", color)("align", align)("lineHeight", lineHeight)("hasMarkup", hasMarkup)("outline", outline)("outlineColor", outlineColor);
}

/// Sets one text: letters into lines no longer than `width`, and these into a box as wide as `room`.
class TextSetter {
public:
    TextSetter(TextLayout& layout, const TextStyle& style, float width, float room) : _layout(layout), _style(style), _width(width), _room(room) {}

    void Run(std::string_view text) {
        TextMarkup markup(text, _style);
        char32_t character;
        while (markup.Next(character)) {
            if (character == '\n') {
                // The break is not stored as a letter; its offset becomes the end of the line. An
                // empty line takes its height from the present look.
                EndLine(uint32_t(_layout._letters.size()), uint32_t(markup.GetOffset()), markup.GetLook().size);
                continue;
            }
            AddLetter(character, markup.GetLook(), uint32_t(markup.GetOffset()));
            BreakWhereTooWide();
        }
        // The last line has no break to end it. An empty text gets its one line here too.
        EndLine(uint32_t(_layout._letters.size()), uint32_t(markup.GetOffset()), markup.GetLook().size);
        Align();
    }

    /// Whether a word was too long for its line.
    bool HasCutWord() const { return _hasCutWord; }

private:
    static bool IsSpace(char32_t character) { return character == ' ' || character == 0x3000; }
    /// Chinese and Japanese are written without spaces. Korean has them.
    static bool MayBreakAfter(char32_t character) {
        return IsSpace(character) || character == '-' || (character > 0x3000 && character < 0xAC00) || (character >= 0xF900 && character < 0xFB00);
    }

    void AddLetter(char32_t character, const TextMarkup::Look& look, uint32_t offset) {
        // Kerning needs a letter before this one, on the same line and of the same weight.
        if (_layout._letters.size() > _lineBegin) {
            const TextLayout::Letter& last = _layout._letters.back();
            if (last.isBold == look.isBold) _x += Fonts::GetKerning(last.character, character, look.isBold) * look.size;
        }
        const float advance = Fonts::GetAdvance(character, look.isBold) * look.size;
        _layout._letters.push_back({character, _x, advance, look.size, look.color, offset, look.isBold});
        _x += advance;
    }

    void BreakWhereTooWide() {
        const auto& letters = _layout._letters;
        // Half a unit of grace, so that a box of exactly the measured width holds its text.
        if (_width <= 0.0f || _x <= _width + 0.5f || IsSpace(letters.back().character)) return;
        // Walks back from the letter that sticks out to the nearest place that allows a break. If
        // the last letter of "one two" is too wide, this goes from 6 to 4, behind the space, and
        // "two" moves down.
        const uint32_t last = uint32_t(letters.size()) - 1;
        uint32_t begin = last;
        while (begin > _lineBegin && !MayBreakAfter(letters[begin - 1].character)) --begin;
        // A word that is wider than the whole line is broken where it ends.
        if (begin == _lineBegin) {
            begin = last;
            _hasCutWord = true;
        }
        // A single letter wider than the line stays, since ending the line before it would only
        // add an empty one.
        if (begin == _lineBegin) return;
        EndLine(begin, letters[begin].offset, letters[begin].size);
    }

    /// The line ends before letter `end`; those from there on move to the next.
    void EndLine(uint32_t end, uint32_t endOffset, float sizeIfEmpty) {
        auto& letters = _layout._letters;
        float size = 0.0f;
        // The largest letter decides the height of the line.
        for (uint32_t i = _lineBegin; i < end; ++i) size = std::max(size, letters[i].size);
        if (size == 0.0f) size = sizeIfEmpty;
        // Spaces at the end don't count for the width, or they would push centred and
        // right-aligned lines to the left.
        uint32_t inkEnd = end;
        while (inkEnd > _lineBegin && IsSpace(letters[inkEnd - 1].character)) --inkEnd;
        const float width = inkEnd == _lineBegin ? 0.0f : letters[inkEnd - 1].x + letters[inkEnd - 1].advance;
        const float height = size * _style.lineHeight;
        // The x is a placeholder until Align. With size 32 and a line height of 1.25 the line is
        // 40 high; its middle lies 20 below the top, and the baseline is set from there.
        _layout._lines.push_back({_lineBegin, end, endOffset, 0.0f, _top, _top - height * 0.5f - Fonts::Middle * size, width, height});
        _top -= height;
        _lineBegin = end;
        if (end == letters.size()) {
            _x = 0.0f;
            return;
        }
        // Carried letters keep their distances, and the pen moves with them: letters at 50 and 60
        // with the pen at 70 become 0 and 10 with the pen at 20.
        const float moved = letters[end].x;
        for (uint32_t i = end; i < letters.size(); ++i) letters[i].x -= moved;
        _x -= moved;
    }

    void Align() {
        float longest = 0.0f;
        for (const TextLayout::Line& line : _layout._lines) longest = std::max(longest, line.width);
        const float room = _room > 0.0f ? _room : longest;
        const float share = _style.align == ETextAlign::Left ? 0.0f : _style.align == ETextAlign::Center ? 0.5f : 1.0f;
        // In a room of 200, a line of 120 leaves 80 free: it begins at 0 on the left, 40 in the
        // centre and 80 on the right.
        for (TextLayout::Line& line : _layout._lines) line.x = (room - line.width) * share;
        _layout._size = {longest, -_top};
    }

    TextLayout& _layout;
    const TextStyle& _style;
    // Where lines break. It differs from _room, in which they are aligned, while Set tries
    // narrower widths.
    float _width;
    float _room;
    bool _hasCutWord = false;
    float _x = 0.0f;
    float _top = 0.0f;
    uint32_t _lineBegin = 0;
};

void TextLayout::Set(std::string_view text, const TextStyle& style, float width) {
    _outline = style.outline;
    _outlineColor = style.outlineColor;
    // Starts over at each call, as the setter only appends. Alignment uses the full width whatever
    // the line width, so narrower lines stay centred in the same box.
    const auto set = [&](float lineWidth) {
        _letters.clear();
        _lines.clear();
        TextSetter setter(*this, style, lineWidth, width);
        setter.Run(text);
        return !setter.HasCutWord();
    };
    const bool isWhole = set(width);
    const size_t lineCount = _lines.size();
    // Evening out is only for centred text of several lines in a given width. If a word had to be
    // cut even at full width, no narrower one would pass the test below.
    if (!isWhole || style.align != ETextAlign::Center || width <= 0.0f || lineCount < 2) return;
    // In the middle, lines of one length look best, and no word is left alone below the others.
    static constexpr int Steps = 5;
    float tooNarrow = width * 0.5f;
    float enough = width;
    // Halves the range between a width that fails and one that works. For 400 it tries 300, then
    // 250 or 350, and ends with a range of 6.25. The last try may have failed, so the text is set
    // once more at the width that worked.
    for (int i = 0; i < Steps; ++i) {
        const float tried = (tooNarrow + enough) * 0.5f;
        const bool fits = set(tried) && _lines.size() == lineCount;
        (fits ? enough : tooNarrow) = tried;
    }
    set(enough);
}

Vec2 TextLayout::GetCaret(size_t offset) const {
    if (_lines.empty()) return Vec2(0.0f);
    for (size_t i = 0; i < _lines.size(); ++i) {
        const Line& line = _lines[i];
        // The end of a broken line is the begin of the next.
        const bool isBroken = i + 1 < _lines.size() && line.endLetter < _letters.size() && _letters[line.endLetter].offset == line.endOffset;
        // In "ab cd" broken behind the space, offset 3 is both the end of the first line and the
        // place of 'c', and the second line gets it. In "ab<br>cd" offset 2 belongs to the tag, so
        // it stays on the first line.
        if (offset > line.endOffset || (offset == line.endOffset && isBroken)) continue;
        for (uint32_t at = line.firstLetter; at < line.endLetter; ++at) {
            // An offset inside a tag or a character of several bytes goes to the next letter on
            // the line.
            if (_letters[at].offset >= offset) return {line.x + _letters[at].x, line.top};
        }
        const float end = line.endLetter > line.firstLetter ? _letters[line.endLetter - 1].x + _letters[line.endLetter - 1].advance : 0.0f;
        return {line.x + end, line.top};
    }
    // Offsets behind the text get the caret at its end. The call can't repeat itself, because the
    // last line accepts its own end.
    return GetCaret(_lines.back().endOffset);
}

size_t TextLayout::GetOffsetAt(Vec2 point) const {
    for (const Line& line : _lines) {
        // A point above all lines counts for the first, one below them for the last.
        if (point.y < line.top - line.height && &line != &_lines.back()) continue;
        for (uint32_t at = line.firstLetter; at < line.endLetter; ++at) {
            // The middle of a letter decides: for one 10 wide that begins at 20, points left of 25
            // give the place before it.
            if (point.x < line.x + _letters[at].x + _letters[at].advance * 0.5f) return _letters[at].offset;
        }
        return line.endOffset;
    }
    // Reached only when there are no lines.
    return 0;
}
