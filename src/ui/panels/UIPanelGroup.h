#pragma once

#include "engine/scene/Component.h"

#include <vector>

class UIPanel;
class UserClient;

/// The pages of a menu: what lies directly below one object.
class UIPanelGroup : public Component {
public:
    void Initialize();
    void Setup(UserClient* user);
    void UpdateUI();

    UIPanel& GetPanel(size_t index) const;
    const std::vector<Ref<UIPanel>>& GetPanels() const { return _panels; }

    /// Also in a prefab.
    std::vector<UIPanel*> FindPanels() const;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override { Initialize(); }

private:
    /// None: this object.
    Ref<SceneObject> _panelContainer;
    std::vector<Ref<UIPanel>> _panels;
};
