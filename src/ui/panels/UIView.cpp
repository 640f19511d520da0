#include "ui/panels/UIView.h"

BaseUIPart::BaseUIPart(UIView* view, std::string_view path) : _path(path) { view->_parts.push_back(this); }

void UIView::Fields(FieldVisitor& fields) {
    for (BaseUIPart* part : _parts) part->Fields(fields, GetObject());
}

void UIView::Refresh() {
    _on.Reset();
    if (!IsRunning() || IsEmpty()) return;
    Listen(_on);
    UpdateUI();
}
