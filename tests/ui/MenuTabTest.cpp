/*
 * Checks that a tab group and the popups of its tabs stay in step: tapping a tab opens its popup,
 * and the tab is active only as long as that popup is. The fixture is itself the menu collection,
 * so the tab with a menu id gets its menu, and with it a lock, from here. The tests compare one
 * string for tab and popup, and count how often the active tab changed.
 */
#include "tests/ui/GameUiTest.h"

#include "engine/ui/Label.h"
#include "engine/ui/Texts.h"
#include "framework/ui/ILock.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopup.h"

namespace {

// Stays locked whatever is called, since Unlock says yes but changes nothing. A test lifts it by
// taking it from its menu and raising its event.
class Gate final : public Lifetime, public ILock {
public:
    bool IsUnlocked() const override { return false; }
    bool IsUnlockable() const override { return true; }
    bool Unlock() override { return true; }
    void Activate() override {}
    void Deactivate() override {}
    UITextArgs GetUnlockText() const override { return {"level 10", false}; }
    UITextArgs GetUnlockShortText() const override { return GetUnlockText(); }
};

class Menu final : public Lifetime, public IMenu {
public:
    const LocalizedString& GetLocalizedName() const override { return name; }
    ILock* GetLock() const override { return gate.get(); }
    INotification* GetNotification() const override { return nullptr; }

    LocalizedString name{"pets", "Gallery_Pets"};
    // Once this is moved away GetLock returns null, which stands for a menu without a lock.
    std::unique_ptr<Gate> gate = std::make_unique<Gate>();
};

/// Three tabs: letter, chest, and one whose menu is locked.
class MenuTabTest : public GameUiTest, public IMenuCollection {
protected:
    using GameUiTest::Get;

    MenuTabTest() {
        // Comes before OpenPage, so that the collection is in place when the tabs are built.
        Use(this);
        OpenPage(R"({"name": "Home", "RectTransform": {"bottom": 0, "height": 100}, "HorizontalLayout": {"fillsWidth": true}, "UITabGroup": {}, "children": [
            {"name": "Letters", "prefab": "ui/menu_tab", "UIMenuTab": {"popupSpawn": {"referenceGo": "dev/gallery/letter"}}},
            {"name": "Chests", "prefab": "ui/menu_tab", "UIMenuTab": {"popupSpawn": {"referenceGo": "dev/gallery/chest"}}},
            {"name": "Pets", "prefab": "ui/menu_tab", "UIMenuTab": {"menuId": "00000007-0000-0000-0000-000000000000", "popupSpawn": {"referenceGo": "dev/gallery/chest"}}}]})");
        group = &Get<UITabGroup>("Home");
        changed = group->OnActivatedTabChangedEvent.Add([this] { ++changes; });
    }

    // The id in the page starts with 00000007 and arrives here as 7. Other ids have no menu.
    IMenu* GetMenu(uint32_t menuId) override { return menuId == 7 ? &pets : nullptr; }
    IMenu* FindMenu(std::string_view) override { return nullptr; }

    std::string GetState() {
        const UITab* tab = group->GetActivatedTab();
        const UIPopup* popup = GetOpener().GetTopOpenPopup();
        // A dash stands for none, so "-:-" means that neither a tab nor a popup is left.
        return (tab ? tab->GetObject().GetName() : "-") + ":" + (popup ? popup->GetObject().GetName() : "-");
    }
    void TapTab(const std::string& name) {
        Tap("Home/" + name);
        // Popups take time to open, so the state is read only after this wait.
        engine.RunFor(0.3);
    }

    Menu pets;
    Ref<UITabGroup> group;
    int changes = 0;
    Subscription changed;
};

}

TEST_F(MenuTabTest, ATabEndsWithItsPopup) {
    TapTab("Letters");
    EXPECT_EQ(GetState(), "Letters:Letter");
    TapTab("Chests");
    EXPECT_EQ(GetState(), "Chests:Chest");
    EXPECT_EQ(changes, 2) << "the tab that was left didn't clear the group";
    // Closed from outside rather than by a tap, the popup still takes its tab along, which makes
    // the third change.
    GetOpener().GetTopOpenPopup()->Close();
    EXPECT_EQ(GetState(), "-:-");
    EXPECT_EQ(changes, 3);

    // Quicker than the first popup can open.
    group->ActivateTab(0);
    // No time passes between the two calls, so the first popup must not turn up late over the
    // second.
    group->ActivateTab(1);
    engine.RunFor(0.3);
    EXPECT_EQ(GetState(), "Chests:Chest");
    GetOpener().ClosePopupAll();
    EXPECT_EQ(GetState(), "-:-");
}

TEST_F(MenuTabTest, ALockedOneWaits) {
    group->UpdateUI();
    EXPECT_EQ(Get<Label>("Home/Pets/Face/Text").GetText(), Texts::Get("Gallery_Pets"));
    TapTab("Pets");
    EXPECT_EQ(GetState(), "-:-");
    // Its menu drops the lock before or after the tab hears of it.
    const std::unique_ptr<Gate> opened = std::move(pets.gate);
    // The menu has no lock any more when the event is raised, but the local pointer keeps the gate
    // alive for those who listen to it. The gate itself still says that it is locked, so the tab
    // can't go by that.
    opened->OnUnlockedEvent();
    TapTab("Pets");
    EXPECT_EQ(GetState(), "Pets:Chest");
}
