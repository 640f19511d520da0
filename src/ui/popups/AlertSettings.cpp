/*
 * Finds the preset of a dialog by its tag and returns a copy of its arguments. The first match
 * counts.
 */
#include "ui/popups/AlertSettings.h"

#include <algorithm>

void AlertSettings::Fields(FieldVisitor& fields) { fields("alertPopupSpawn", _alertPopupSpawn)("alertPopupPresets", _alertPopupPresets); }

std::unique_ptr<UIAlert_PopupArgs> AlertSettings::MakeArgs(std::string_view tag) const {
    const auto preset = std::find_if(_alertPopupPresets.begin(), _alertPopupPresets.end(), [&](const auto& one) { return one.GetPopupTag() == tag; });
    if (preset == _alertPopupPresets.end()) return nullptr;
    auto args = std::make_unique<UIAlert_PopupArgs>(preset->GetPopupArgs());
    // Built from the copy's own serialized arguments, after the preset has been copied.
    args->MessageTextArgs = UITextArgs::From(args->SerializableMessageTextArgs);
    return args;
}
