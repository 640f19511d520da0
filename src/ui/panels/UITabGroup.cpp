/*
 * Keeps at most one tab active and shows the page with the same index. OnCreate gathers the tabs,
 * makes them all inactive and initializes the pages; later changes go through ActivateTab, which
 * ends the old tab, begins the new one, switches the pages and then tells the listeners. Tabs and
 * pages are matched by number alone.
 */
#include "ui/panels/UITabGroup.h"

#include "engine/scene/SceneObject.h"
#include "framework/Debugger.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UITab.h"

#include <algorithm>

void UITabGroup::Fields(FieldVisitor& fields) {
    fields("panelGroup", _panelGroup)("deactivateOnActivatedClick", _deactivateOnActivatedClick);
    fields("activateOnAwake", _activateOnAwake)("activateIndexOnAwake", _activateIndexOnAwake)("tabContainer", _tabContainer);
}

std::vector<UITab*> UITabGroup::FindTabs() const { return (_tabContainer ? *_tabContainer : GetObject()).GetComponentsOfChildren<UITab>(); }

// Searches both containers anew instead of using the stored lists, which are empty before
// OnCreate.
bool UITabGroup::HasAllPages() const { return !_panelGroup || _panelGroup->FindPanels().size() == FindTabs().size(); }

void UITabGroup::OnCreate() {
    for (UITab* tab : FindTabs()) _tabs.push_back(tab);
    for (const Ref<UITab>& tab : _tabs) {
        tab->Initialize(*this);
        // Brings the look in line with the flag, and also runs the actions bound to deactivation.
        tab->OnDeactivated();
    }
    if (_panelGroup) {
        _panelGroup->Initialize();
        // With 3 tabs and 2 pages it ends here, so no tab is activated even if _activateOnAwake is
        // set.
        if (_panelGroup->GetPanels().size() != _tabs.size()) return Debugger::LogError("Panel Count Is NOT Valid!!!");
    }
    if (_activateOnAwake) ActivateTab(_activateIndexOnAwake);
}

void UITabGroup::ActivateTab(const UITab& tab) {
    const auto found = std::find(_tabs.begin(), _tabs.end(), &tab);
    if (found != _tabs.end()) ActivateTab(static_cast<int>(found - _tabs.begin()));
}

void UITabGroup::ActivateTab(int index, bool notify) {
    if (index < 0 || size_t(index) >= _tabs.size()) return;
    const Ref<UITab> before = _activatedTab;
    const bool isSame = before && before->GetIndex() == index;
    if (isSame && !_deactivateOnActivatedClick) return;
    // The old one first: what it borrowed has to be back before the new one wants it.
    if (before) before->OnDeactivated();
    // A second tap gets this far only with _deactivateOnActivatedClick; then no tab is active, and
    // ShowPage hides every page.
    _activatedTab = isSame ? nullptr : _tabs[size_t(index)];
    if (_activatedTab) _activatedTab->OnActivated();
    ShowPage();
    if (notify) OnActivatedTabChangedEvent();
}

void UITabGroup::ShowPage() {
    if (!_panelGroup) return;
    const int active = _activatedTab ? _activatedTab->GetIndex() : -1;
    const std::vector<Ref<UIPanel>>& panels = _panelGroup->GetPanels();
    for (size_t i = 0; i < panels.size(); ++i) {
        if (int(i) == active) panels[i]->Show();
        else panels[i]->Hide();
    }
}

void UITabGroup::Clear() {
    if (_activatedTab) _activatedTab->OnDeactivated();
    _activatedTab = nullptr;
    OnActivatedTabChangedEvent();
}

void UITabGroup::Setup(UserClient* user) {
    for (const Ref<UITab>& tab : _tabs) tab->Setup(user);
}

void UITabGroup::UpdateUI() {
    for (const Ref<UITab>& tab : _tabs) tab->UpdateUI();
}

void UITabGroup::Open(UserClient* user) {
    Setup(user);
    UpdateUI();
    // Without notify, so listeners don't hear of this first tab.
    if (!_activatedTab) ActivateTab(0, false);
}

size_t UITabGroup::GetActivatedIndex() const { return _activatedTab ? size_t(_activatedTab->GetIndex()) : 0; }

UITab& UITabGroup::GetTab(size_t index) const { return *_tabs.at(index); }

bool UITabGroup::IsActivatedPanel(const UIPanel& panel) const { return _activatedTab && _activatedTab->GetIndex() == panel.GetIndex(); }
