#pragma once

#include "engine/core/Fields.h"

#include <string>

/// Arguments of a popup that data keeps under a name. Each opening takes a copy.
template <class T>
class PopupPreset {
public:
    const std::string& GetPopupTag() const { return _popupTag; }
    const T& GetPopupArgs() const { return _popupArgs; }

    void Fields(FieldVisitor& fields) { fields("popupTag", _popupTag)("popupArgs", _popupArgs); }

private:
    std::string _popupTag;
    T _popupArgs;
};
