#pragma once

#include "devtools/GalleryCall.h"

class UIBaseStatPanel;

/// A button for the popup that gives back the points of a page.
class StatResetCall final : public GalleryCall {
public:
    void Fields(FieldVisitor& fields) override;

protected:
    std::unique_ptr<UIPopupArgs> MakeArgs() const override;

private:
    /// It need not be seen.
    Ref<UIBaseStatPanel> _panel;
};
