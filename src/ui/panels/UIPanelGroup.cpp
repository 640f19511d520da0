/*
 * Gathers the panels below its container once, then passes initialization, the user and each
 * refresh on to them.
 */
#include "ui/panels/UIPanelGroup.h"

#include "engine/scene/SceneObject.h"
#include "ui/panels/UIPanel.h"

void UIPanelGroup::Fields(FieldVisitor& fields) { fields("panelContainer", _panelContainer); }

std::vector<UIPanel*> UIPanelGroup::FindPanels() const { return (_panelContainer ? *_panelContainer : GetObject()).GetComponentsOfChildren<UIPanel>(); }

void UIPanelGroup::Initialize() {
    // UITabGroup::OnCreate calls this as well as OnCreate, so a filled list is kept and no page
    // gets in twice.
    if (_panels.empty()) {
        for (UIPanel* panel : FindPanels()) _panels.push_back(panel);
    }
    for (const Ref<UIPanel>& panel : _panels) panel->Initialize();
}

void UIPanelGroup::Setup(UserClient* user) {
    for (const Ref<UIPanel>& panel : _panels) panel->Setup(user);
}

void UIPanelGroup::UpdateUI() {
    for (const Ref<UIPanel>& panel : _panels) panel->UpdateUI();
}

UIPanel& UIPanelGroup::GetPanel(size_t index) const { return *_panels.at(index); }
