/*
 * Edits one line of UTF-8 text at a caret kept as a byte offset. Focus makes a field the single
 * one that listens to input; events then go through Handle to Write, Erase or the caret keys, and
 * Show brings label and caret up to date. Text still being composed stands in _text as well: it is
 * the last _unfinished bytes before the caret, which the next Write replaces. _caretAt has to lie
 * on the begin of a letter or at the end.
 */
#include "engine/ui/InputField.h"

#include "engine/core/Fields.h"
#include "engine/core/SharedState.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"

#include <algorithm>
#include <cmath>
#include <utility>

/// Who takes what is written.
static SharedState<Ref<InputField>> focused;

// ---- letters in UTF-8

static bool IsBegin(char byte) { return (byte & 0xC0) != 0x80; }

/// The begin of the letter before this place, and behind the one that begins there.
static size_t GetBefore(std::string_view text, size_t at) {
    // Steps back one byte, then on over continuation bytes; at 0 it stays at 0.
    if (at > 0) --at;
    while (at > 0 && !IsBegin(text[at])) --at;
    return at;
}
static size_t GetBehind(std::string_view text, size_t at) {
    if (at < text.size()) ++at;
    while (at < text.size() && !IsBegin(text[at])) ++at;
    return at;
}

/// What isn't in the first plane, such as most emoji, takes two units in UTF-16.
static int CountUnits(std::string_view text) {
    int units = 0;
    // A two-byte letter gives 1, a four-byte one 2, and continuation bytes nothing.
    for (const char byte : text) units += IsBegin(byte) ? 1 + ((byte & 0xF8) == 0xF0) : 0;
    return units;
}

/// On one line, and no longer than allowed.
static std::string Trim(std::string_view text, int units) {
    std::string trimmed;
    for (size_t at = 0; at < text.size();) {
        const size_t end = GetBehind(text, at);
        const std::string_view letter = text.substr(at, end - at);
        at = end;
        // The cast matters where char is signed: bytes from 0x80 up would be negative and be taken
        // for control characters.
        if (static_cast<unsigned char>(letter[0]) < ' ' || letter[0] == 0x7F) continue;
        units -= CountUnits(letter);
        // A letter is taken whole or not at all: with one unit left, an emoji of two ends the text
        // here.
        if (units < 0) break;
        trimmed += letter;
    }
    return trimmed;
}

// ---- the text

void InputField::Fields(FieldVisitor& fields) {
    Control::Fields(fields);
    fields("text", _text)("limit", _limit)("label", _label)("caret", _caret)("whenEmpty", _whenEmpty)("whenFocused", _whenFocused)("submitBtn", _submitBtn);
}

void InputField::SetText(std::string_view text) {
    // Comes before the comparison, so that even the same text ends a composition.
    _unfinished = 0;
    if (_text == text) return;
    _text = text;
    _caretAt = _text.size();
    Show();
    OnTextChangedEvent(_text);
}

void InputField::Write(std::string_view text, bool isFinished) {
    const std::string before = _text;
    // After "ab" and an unfinished "k", a composition "ka" takes out 1 byte, puts in 2 and leaves
    // the caret at 4.
    _caretAt -= _unfinished;
    _text.erase(_caretAt, _unfinished);
    // Counted after the erasing, so the unfinished part doesn't use up its own room. With "ab" and
    // a limit of 5, 3 units are left.
    const std::string written = Trim(text, _limit > 0 ? _limit - CountUnits(_text) : INT_MAX);
    _text.insert(_caretAt, written);
    _caretAt += written.size();
    _unfinished = isFinished ? 0 : written.size();
    Show();
    if (_text != before) OnTextChangedEvent(_text);
}

void InputField::Erase(size_t from, size_t to) {
    if (from == to) return;
    _text.erase(from, to - from);
    _caretAt = from;
    Show();
    OnTextChangedEvent(_text);
}

// ---- the focus

void InputField::Focus() {
    if (HasFocus() || !IsReady()) return;
    // Must go before the new field is set, as Leave clears the focus and stops the text input.
    if (*focused) (*focused)->Leave();
    *focused = this;
    _input = Input::Get().GetEvent().Add([this](InputEvent& event) { Handle(event); });
    Interface& interface = Interface::Get();
    // The layout has to be up to date before the field's pixels are asked for.
    interface.Arrange();
    Input::Get().StartTextInput(interface.GetPixels(RectTransform::Of(GetObject())));
    Show();
}

void InputField::Leave() {
    if (!HasFocus()) return;
    _input.Reset();
    *focused = nullptr;
    _unfinished = 0;
    Input::Get().StopTextInput();
    Show();
}

void InputField::OnCreate() {
    _caretAt = _text.size();
    if (_label) _label->SetMarkup(false);
    Show();
}

void InputField::OnDisable() {
    Leave();
    Control::OnDisable();
}

void InputField::OnPointerClick(const PointerEvent& event) {
    Focus();
    if (!HasFocus() || !_label) return;
    // What was being composed stays as ordinary text, since the caret may now be elsewhere.
    _unfinished = 0;
    _caretAt = std::min(_label->GetOffsetAt(Vec2(_label->GetTransform().ToLocal(Vec3(event.position, 0.0f)))), _text.size());
    Show();
}

void InputField::Handle(InputEvent& event) {
    switch (event.kind) {
    case EInput::PointerDown: {
        const std::vector<SceneObject*> objects = Interface::Get().GetObjectsAt(event.position);
        if (objects.empty() || (objects.front() != &GetObject() && !objects.front()->IsBelow(GetObject()))) Leave();
        // Returns without marking the event as taken: a press may end the focus but isn't used up
        // here.
        return;
    }
    case EInput::Text: Write(event.text, true); break;
    case EInput::Composition: Write(event.text, false); break;
    case EInput::KeyDown: HandleKey(event); break;
    default: return;
    }
    event.isTaken = true;
}

// Who writes goes on writing, unless that has closed what the field lies in.
void InputField::Submit() {
    if (!_submitBtn) return Leave();
    if (_submitBtn->IsReady()) _submitBtn->OnPointerClick({});
}

void InputField::HandleKey(const InputEvent& event) {
    // It only ends the syllable.
    const bool endsSyllable = std::exchange(_unfinished, 0) > 0;
    switch (event.key) {
    // At the begin of the text both offsets are 0, and Erase does nothing.
    case EKey::Backspace: return Erase(GetBefore(_text, _caretAt), _caretAt);
    case EKey::Delete: return Erase(_caretAt, GetBehind(_text, _caretAt));
    case EKey::Left: _caretAt = GetBefore(_text, _caretAt); break;
    case EKey::Right: _caretAt = GetBehind(_text, _caretAt); break;
    case EKey::Home: _caretAt = 0; break;
    case EKey::End: _caretAt = _text.size(); break;
    case EKey::V:
        if (event.hasControl) Write(Input::Get().GetClipboard(), true);
        return;
    case EKey::Enter:
        if (!endsSyllable) Submit();
        return;
    case EKey::Escape: return Leave();
    default: return;
    }
    Show();
}

// ---- the look

void InputField::Show() {
    if (_label) _label->SetText(_text);
    if (_whenEmpty) _whenEmpty->SetActive(_text.empty());
    if (_whenFocused) _whenFocused->SetActive(HasFocus());
    if (_caret) _caret->GetObject().SetActive(HasFocus());
    // Starts the blinking anew, so the caret is seen right after a change: OnUpdate shows it for
    // the first 0.6 of every second.
    _blinkStart = Time::RealNow();
    if (HasFocus() && _label && _caret) PlaceCaret();
    else if (_label) RectTransform::Of(_label->GetObject()).SetAnchoredPosition(Vec2(0.0f));
}

void InputField::PlaceCaret() {
    // The text may just have changed, and the caret's place depends on the layout.
    Interface::Get().Arrange();
    const Vec2 top = _label->GetCaret(_caretAt);
    _caret->GetTransform().SetLocalPosition({top.x, top.y - _label->GetLineHeight() * 0.5f, 0.0f});

    // The label lies in a window as wide as the field, and moves so that the caret is seen.
    RectTransform& rect = RectTransform::Of(_label->GetObject());
    const RectTransform* view = rect.GetParent();
    if (!view) return;
    const float caret = top.x - rect.GetRect().position.x;
    const float room = view->GetSize().x - _caret->GetSize().x;
    float x = std::clamp(rect.GetAnchoredPosition().x, room - caret, -caret + std::min(caret, room));
    x = std::clamp(x, std::min(room - rect.GetSize().x, 0.0f), 0.0f);
    rect.SetAnchoredPosition({x, 0.0f});
}

void InputField::OnUpdate() {
    if (!HasFocus() || !_caret) return;
    _caret->GetObject().SetActive(std::fmod(Time::RealNow() - _blinkStart, 1.0) < 0.6);
}
