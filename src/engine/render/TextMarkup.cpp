/*
 * Walks through UTF-8 text, gives one character per call and applies the tags between them to the
 * present look. Next tries a tag at each '<' and falls back to reading it as a letter, so unknown
 * markup stays visible. Open remembers the look before its change, and Close takes one such change
 * back. Look and offset belong to the character just given, so they have to be read before Next is
 * called again.
 */
#include "engine/render/TextMarkup.h"

#include "engine/core/Numbers.h"

#include <algorithm>

TextMarkup::TextMarkup(std::string_view text, const TextStyle& style)
    : _text(text), _hasMarkup(style.hasMarkup), _look{style.color, style.size, style.isBold} {}

bool TextMarkup::Next(char32_t& character) {
    while (_at < _text.size()) {
        // Set anew after each tag, so in "<b>x" the letter has offset 3, not 0.
        _offset = _at;
        if (_hasMarkup && _text[_at] == '<') {
            character = 0;
            if (TakeTag(character)) {
                if (character) return true;
                continue;
            }
        }
        character = TakeCharacter();
        if (character == '\t') character = ' ';
        // Other control characters are dropped, so "\r\n" gives a single line break.
        if (character >= ' ' || character == '\n') return true;
    }
    _offset = _at;
    return false;
}

bool TextMarkup::TakeTag(char32_t& character) {
    const size_t end = _text.find('>', _at);
    // Whenever this fails, _at has not moved, and Next can read the '<' as a letter.
    if (end == std::string_view::npos) return false;
    const std::string_view tag = _text.substr(_at + 1, end - _at - 1);
    if (tag == "br") character = '\n';
    else if (!(tag.starts_with('/') ? Close(tag.substr(1)) : Open(tag))) return false;
    _at = end + 1;
    return true;
}

bool TextMarkup::Open(std::string_view tag) {
    // Changes go to a copy, so a tag with a bad value leaves both the look and the list as they
    // were.
    Look look = _look;
    ETag kind;
    if (tag == "b") {
        kind = ETag::Bold;
        look.isBold = true;
    } else if (tag.starts_with("color=")) {
        kind = ETag::Color;
        if (!look.color.FromFieldText(tag.substr(6))) return false;
    } else if (tag.starts_with("size=")) {
        kind = ETag::Size;
        look.size = ParseNumber<float>(tag.substr(5)).value_or(0.0f);
        // A size that can't be read became 0 above and is refused here, as is NaN.
        if (!(look.size >= 1.0f && look.size <= 1000.0f)) return false;
    } else {
        return false;
    }
    _changes.push_back({kind, _look});
    _look = look;
    return true;
}

bool TextMarkup::Close(std::string_view tag) {
    const ETag kind = tag == "b" ? ETag::Bold : tag == "color" ? ETag::Color : ETag::Size;
    if (kind == ETag::Size && tag != "size") return false;
    // Takes the newest change of this kind, even if others were opened later. Only its own
    // property is restored, so closing bold inside a colour keeps the colour.
    const auto found = std::find_if(_changes.rbegin(), _changes.rend(), [&](const Change& change) { return change.tag == kind; });
    if (found == _changes.rend()) return false;
    switch (kind) {
        case ETag::Color: _look.color = found->before.color; break;
        case ETag::Size: _look.size = found->before.size; break;
        case ETag::Bold: _look.isBold = found->before.isBold; break;
    }
    // A reverse iterator's base lies one further on, so the base of the next one is the found
    // change itself.
    _changes.erase(std::next(found).base());
    return true;
}

char32_t TextMarkup::TakeCharacter() {
    static constexpr char32_t Broken = 0xFFFD;
    const auto lead = static_cast<unsigned char>(_text[_at++]);
    if (lead < 0x80) return lead;
    const int more = lead >= 0xF0 && lead < 0xF8 ? 3 : lead >= 0xE0 ? 2 : lead >= 0xC0 ? 1 : 0;
    if (more == 0 || lead >= 0xF8) return Broken;
    // Keeps the payload bits of the first byte. For C3 A9 one byte follows and the mask is 0x1F: 3
    // shifted by 6, joined with 0x29, gives 0xE9.
    char32_t character = lead & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        // A byte that doesn't continue the character is not consumed, so it is read as the
        // beginning of the next one.
        if (_at == _text.size() || (_text[_at] & 0xC0) != 0x80) return Broken;
        character = character << 6 | (_text[_at++] & 0x3F);
    }
    return character;
}
