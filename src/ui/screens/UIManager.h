#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/Singleton.h"
#include "ui/screens/UI.h"

#include <memory>
#include <vector>

class AlertSettings;
class GameUi;
class UIFloatingPopupGenerator;
class UIGainGenerator;
class UIMessageGenerator;
class UIOverlayGenerator;
class UIPopupOpener;

/// Where the interface finds its own parts: the loaded screens, the opener of popups, and the generators of toasts,
/// numbers, overlays and gains. These may be asked for at any time, also before and after the manager itself, which comes
/// with the first level that has an interface. The floors below speak to GameUi instead.
class UIManager final : public Singleton<UIManager> {
public:
    UIManager();
    ~UIManager() override;

    // ---- screens
    static void AddUI(UI& ui);
    static void RemoveUI(UI& ui);
    /// In the order in which they were loaded.
    static const std::vector<UI*>& GetLoadedUIAll();
    static UI& GetLoadedUIByIndex(size_t index) { return *GetLoadedUIAll().at(index); }
    /// The first of this class, or none.
    template <class T>
    static T* GetLoadedUIFirst() {
        for (UI* ui : GetLoadedUIAll()) {
            if (T* found = ComponentCast<T>(ui)) return found;
        }
        return nullptr;
    }
    /// Whether the screens can be used, as far as their canvases have a group.
    static void SetInteractableEnabled(bool isEnabled);

    // ---- what shows things
    /// Each new manager brings a new one. Throws before the first.
    static UIPopupOpener& GetPopupOpener();
    static bool HasPopupOpener();
    /// Each of these puts itself here when it is created, and reads as none once it is gone.
    static Ref<UIMessageGenerator>& MessageGenerator();
    static Ref<UIFloatingPopupGenerator>& FloatingPopupGenerator();
    static Ref<UIOverlayGenerator>& OverlayGenerator();
    static Ref<UIGainGenerator>& GainGenerator();

    const AlertSettings* GetAlertSettings() const { return _alertSettings; }
    const EntitySpawn& GetRewardPopup() const { return _rewardPopup; }
    const EntitySpawn& GetAdvertisement() const { return _advertisement; }
    /// What covers the game while a stage is loaded.
    const EntitySpawn& GetLoadingSpawn() const { return _loadingSpawn; }
    /// On a canvas that is always there; none: like any popup.
    SceneObject* GetAlertContainer() const { return _alertContainer.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;

private:
    const AlertSettings* _alertSettings = nullptr;
    Ref<SceneObject> _alertContainer;
    EntitySpawn _rewardPopup;
    EntitySpawn _advertisement;
    EntitySpawn _loadingSpawn;
    std::unique_ptr<GameUi> _gameUi;
};
