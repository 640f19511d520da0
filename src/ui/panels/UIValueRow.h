#pragma once

#include "ui/panels/UIView.h"

#include <optional>

/// A row about something that is no lasting thing, such as a line that the server has sent: it keeps a copy.
///
///     _rows.Show(chats, [](UIChatRow& row, const Chat& chat) { row.Setup(chat); });
template <class T>
class UIValueRow : public UIView {
public:
    void Setup(T value) {
        if (_value) EndBegun();
        const bool wasRunning = IsRunning();
        _value = std::move(value);
        GetObject().SetActive(true);
        // Otherwise it begins as soon as it can be seen.
        if (wasRunning) Refresh();
    }
    const T& GetValue() const { return _value.value(); }

protected:
    bool IsEmpty() const override { return !_value; }

private:
    std::optional<T> _value;
};
