#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"
#include "ui/popups/IUIPopupListener.h"

class StatSystem;
class UITabGroup;
class UIPanelGroup;
class UnitManager;
class UserClient;

/// The menu in which the player works on his hero, a tab for each page (`CharacterPanel` has their order). Only the page
/// that is shown is kept up. The guide quest comes along, so that the player sees how far he gets here.
class UICharacterMenu final : public Component, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void OnPopupClosed() override;

    UITabGroup& GetTabGroup() const { return *_tabGroup; }
    UIPanelGroup& GetPanelGroup() const { return *_panelGroup; }
    UserClient* GetUser() const { return _user; }

    // ---- what its pages open
    /// Asks whether to pay for having all stat points back.
    void OpenStatPointResetPopup(UnitManager& unitManager, StatSystem& stats) const;
    void OpenPromoInfoPopup() const { OpenInfoPopup(_promoInfoPopupSpawn); }
    void OpenRuneInfoPopup() const { OpenInfoPopup(_runeInfoPopupSpawn); }
    void OpenCadaverInfoPopup() const { OpenInfoPopup(_cadaverInfoPopupSpawn); }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _tabChanged.Reset(); }

private:
    void SetupActivatedPanel();
    static void OpenInfoPopup(const EntitySpawn& popup);

    Ref<SceneObject> _guideQuestTopRt;
    Ref<UITabGroup> _tabGroup;
    Ref<UIPanelGroup> _panelGroup;
    EntitySpawn _promoInfoPopupSpawn;
    EntitySpawn _runeInfoPopupSpawn;
    EntitySpawn _cadaverInfoPopupSpawn;

    UserClient* _user = nullptr;
    Subscription _tabChanged;
};
