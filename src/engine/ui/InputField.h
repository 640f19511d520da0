#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

#include <string>
#include <string_view>

class Button;
class Label;
struct InputEvent;

/// A line that the player writes. A syllable that is still being put together belongs to the text already, so that
/// none is lost when the player taps a button instead of finishing it.
class InputField final : public Control {
public:
    /// The text is another one, whoever has changed it.
    Event<const std::string&> OnTextChangedEvent;

    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);
    void Clear() { SetText(""); }
    /// The most that can be written, in UTF-16 units; 0 for no limit.
    void SetLimit(int limit) { _limit = limit; }

    bool HasFocus() const { return static_cast<bool>(_input); }
    /// From now on it takes what is written.
    void Focus();
    void Leave();

    void OnPointerClick(const PointerEvent& event) override;
    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    void Handle(InputEvent& event);
    void HandleKey(const InputEvent& event);
    void Submit();
    /// Puts it in the place of the unfinished syllable, as much of it as fits.
    void Write(std::string_view text, bool isFinished);
    void Erase(size_t from, size_t to);
    void Show();
    void PlaceCaret();

    int32_t _limit = 0;
    Ref<Label> _label;
    Ref<RectTransform> _caret;
    /// Shown while it is empty.
    Ref<SceneObject> _whenEmpty;
    /// Shown while it has the focus.
    Ref<SceneObject> _whenFocused;
    /// The one that Enter taps.
    Ref<Button> _submitBtn;

    std::string _text;
    /// In bytes; the unfinished syllable ends there.
    size_t _caretAt = 0;
    size_t _unfinished = 0;
    double _blinkStart = 0.0;
    Subscription _input;
};
