#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <vector>

class UIPanel;
class UIPanelGroup;
class UITab;
class UserClient;

/// A row of tabs, of which at most one is active and has its page shown. Tabs and pages are what lies directly below
/// their containers, and belong together by their order there.
class UITabGroup : public Component {
public:
    Event<> OnActivatedTabChangedEvent;

    /// An index that no tab has changes nothing, and so does the active one, unless a second tap is to end it.
    void ActivateTab(int index, bool notify = true);
    void ActivateTab(const UITab& tab);
    /// No tab is active afterwards; the pages stay as they are.
    void Clear();

    virtual void Setup(UserClient* user);
    void UpdateUI();
    /// With its menu: both of these, and the first tab is active where none was.
    void Open(UserClient* user);

    UITab& GetTab(size_t index) const;
    const std::vector<Ref<UITab>>& GetTabs() const { return _tabs; }
    /// None while no tab is active.
    UITab* GetActivatedTab() const { return _activatedTab.Get(); }
    /// The first one's while no tab is active.
    size_t GetActivatedIndex() const;
    UIPanelGroup* GetPanelGroup() const { return _panelGroup.Get(); }
    bool IsActivatedPanel(const UIPanel& panel) const;

    /// For the content check: whether each tab has its page.
    bool HasAllPages() const;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    std::vector<UITab*> FindTabs() const;
    void ShowPage();

    Ref<UIPanelGroup> _panelGroup;
    bool _deactivateOnActivatedClick = false;
    bool _activateOnAwake = false;
    int32_t _activateIndexOnAwake = 0;
    /// None: this object.
    Ref<SceneObject> _tabContainer;

    std::vector<Ref<UITab>> _tabs;
    Ref<UITab> _activatedTab;
};
