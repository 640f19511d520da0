#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

class UIGame_Equipments;
class UITabGroup;
class UITextController;

/// All quick bars, of which one is shown. Menus borrow them, to show and to change there what is worn:
///
///     _bar = &group.ActivateEquipmentsGroupTemporarily(EEquipmentsType::Skill, *_barContainer);     when the page is shown
///     group.ResetEquipmentsGroupParent();                                                           in its OnDisable
class UIGame_EquipmentsGroup final : public Component {
public:
    /// In the order of the bars below the container.
    enum class EEquipmentsType { Skill, Pet, FruitBranch, FruitBody, FruitRoot, Max };

    UIGame_Equipments& GetEquipments(EEquipmentsType type) const { return *_equipments.at(size_t(type)); }
    const std::vector<Ref<UIGame_Equipments>>& GetEquipmentsAll() const { return _equipments; }
    EEquipmentsType GetActiveEquipmentsType() const { return _activeEquipmentsType; }

    /// Shows that bar.
    UIGame_Equipments& ActivateEquipmentsGroup(EEquipmentsType type);
    /// The same, in the middle of that container.
    UIGame_Equipments& ActivateEquipmentsGroupTemporarily(EEquipmentsType type, SceneObject& parent);
    /// Back over the battle, with the bar that was shown there.
    void ResetEquipmentsGroupParent();

    /// "Preset_FruitRoot"
    std::string GetActivePresetLocalizedKey() const;
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _tabChanged.Reset(); }

private:
    bool IsAtHome() const;
    void MoveTo(SceneObject& parent);
    void HandleTabChanged();

    Ref<SceneObject> _container;
    Ref<UITabGroup> _presetSelectionTabGroup;
    Ref<UITextController> _activeEquipmentsNameTxt;

    std::vector<Ref<UIGame_Equipments>> _equipments;
    Ref<SceneObject> _home;
    EEquipmentsType _activeEquipmentsType = EEquipmentsType::Skill;
    EEquipmentsType _typeAtHome = EEquipmentsType::Skill;
    Subscription _tabChanged;
};
