#include "ui/panels/UIView.h"

#include "engine/ui/Interface.h"

BaseUIPart::BaseUIPart(UIView* view, std::string_view path) : _path(path) { view->_parts.push_back(this); }

void UIView::Fields(FieldVisitor& fields) {
    for (BaseUIPart* part : _parts) part->Fields(fields, GetObject());
}

void UIView::Refresh() {
    _on.Reset();
    if (!IsRunning() || IsEmpty()) return;
    Subscriptions on;
    Listen(on);
    // What it did there may have hidden it.
    if (!IsRunning()) return;
    // Or refreshed it already, and nothing shall be heard twice.
    _on = std::move(on);
    UpdateUI();
}

void UIView::EndBegun() {
    StopAllRoutines();
    Interface::Get().EndPresses(GetObject());
}
