/*
 * Makes the classes of the common screens known by type, and checks the content that uses them.
 * RegisterScreens fills the list, with the spare classes handed over apart. CheckScreenRules goes
 * through the assets and looks at menu ids, view parts, tab pages, side menus and alert presets.
 * Nothing is returned or repaired: what is wrong goes to Assets::Report with the asset's path, the
 * place in it and a text, and the check goes on.
 */
#include "ui/RegisterScreens.h"

#include "content/menus/MenuCollectionData.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Classes.h"
#include "framework/ui/AlertTags.h"
#include "ui/dialogs/AppDialogs.h"
#include "ui/dialogs/UIAdvertisement.h"
#include "ui/dialogs/UIAlert.h"
#include "ui/dialogs/UIAlert_Panel.h"
#include "ui/dialogs/UINickname.h"
#include "ui/hud/menus/UIGame_SubMenu.h"
#include "ui/hud/menus/UIGame_SubMenuGroup.h"
#include "ui/loading/Loading.h"
#include "ui/loading/TitleRankerController.h"
#include "ui/loading/UIFade.h"
#include "ui/loading/UILoading.h"
#include "ui/loading/UITitleLoadingPanel.h"
#include "ui/messages/UIMessage.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/panels/UIMenu.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/panels/UINavigation.h"
#include "ui/panels/UIPanelGroup.h"
#include "ui/panels/UITab.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/AlertSettings.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupCloser.h"
#include "ui/popups/UIPopupSize.h"
#include "ui/screens/LayoutMarkers.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"
#include "ui/screens/UIResolutionScaler.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"
#include "ui/widgets/UIDimmed.h"
#include "ui/widgets/UIReadyLook.h"

#include <algorithm>
#include <set>

/// Ready, but no content uses them yet.
static void RegisterSpareScreens(Classes& classes) {
    // A class that content begins to use belongs in the list of RegisterScreens instead.
    classes.Add<UIAppQuit>();
    classes.Add<UIAppQuitPanel>();
    classes.Add<UIAppUpdate>();
    classes.Add<UIAppUpdatePanel>();
    classes.Add<UIBetaPanel>();
    classes.Add<UIBoundScaler>();
    classes.Add<UILoadingPanel>();
    classes.Add<UIMatchParent>();
    classes.Add<UINavigation>();
    classes.Add<UIPopupSize>();
    classes.Add<UIRate>();
}

void RegisterScreens(Classes& classes) {
    classes.Add<AlertSettings>();
    classes.Add<Loading>();
    classes.Add<TitleRankerController>();
    classes.Add<UI>();
    classes.Add<UIAdvertisement>();
    classes.Add<UIAlert>();
    classes.Add<UIAlert_Panel>();
    classes.Add<UIButtonController>();
    classes.Add<UICanvasController>();
    classes.Add<UIDimmed>();
    classes.Add<UIReadyLook>();
    classes.Add<UIFade>();
    classes.Add<UILoading>();
    classes.Add<UIManager>();
    classes.Add<UIMenu>();
    classes.Add<UIMenuTab>();
    classes.Add<UIMessage>();
    classes.Add<UIMessageGenerator>();
    classes.Add<UINickname>();
    classes.Add<UIPanel>();
    classes.Add<UIPanelGroup>();
    // The action's name is a string of its own: renaming the method in the code doesn't change it,
    // and whatever asks for the action by name depends on the string.
    classes.Add<UIPopup>().Action("Close", &UIPopup::Close);
    classes.Add<UIPopupCloser>();
    classes.Add<UIResolutionScaler>();
    classes.Add<UISafeArea>();
    classes.Add<UITab>();
    classes.Add<UITabGroup>();
    classes.Add<UITextController>();
    classes.Add<UITitleLoadingPanel>();
    // Passed on as a function, not called here, which keeps the spares apart from the classes in
    // use.
    classes.AddSpares(RegisterSpareScreens);
}

// A template because UIMenu and UIMenuTab are both checked the same way; an Entry needs GetMenuId
// and GetObject.
template <class Entry>
static void CheckMenuIds(const Prefab& prefab, const std::set<uint32_t>& menuIds) {
    for (const Entry* entry : prefab.GetRoot().GetComponentsBelow<Entry>()) {
        const SerializableGuid& id = entry->GetMenuId();
        // An empty id is allowed and means that no menu is named. Otherwise the short form is
        // looked up, the same kind of number that CheckMenuIds gathers: with 3 and 5 known, 3
        // passes and 7 is reported.
        if (!id.IsEmpty() && !menuIds.contains(id.GetShortId())) Assets::Get().Report(prefab.GetPath(), entry->GetObject().GetName() + "/menuId", "there is no menu " + id.ToFieldText());
    }
}

/// A button without its menu would be open for ever.
static void CheckMenuIds() {
    // All ids are gathered before any prefab is checked. In a single pass, a prefab listed ahead
    // of the collection with its menu would be reported wrongly.
    std::set<uint32_t> menuIds;
    for (const auto& entry : Assets::Get().GetEntries()) {
        // The cast sorts the assets by type: one of another type gives null and is passed over.
        // Several collections add to the same set, where an id that occurs twice counts once.
        const auto* menus = dynamic_cast<const MenuCollectionData*>(Assets::Get().Load(*entry));
        if (!menus) continue;
        for (const MenuSettings& menu : menus->GetMenuSettingsAll()) menuIds.insert(menu.GetId());
    }
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* prefab = dynamic_cast<const Prefab*>(Assets::Get().Load(*entry));
        if (!prefab) continue;
        // Both kinds are checked against the full set, so this must stay in the second loop.
        CheckMenuIds<UIMenu>(*prefab, menuIds);
        CheckMenuIds<UIMenuTab>(*prefab, menuIds);
    }
}

static void CheckViews(const Prefab& prefab) {
    for (const UIView* view : prefab.GetRoot().GetComponentsBelow<UIView>()) {
        for (const BaseUIPart* part : view->GetParts()) {
            // Each part judges itself, and an empty text means that it found nothing. The place
            // joins the object's path and the view's class, so a UIFade at "Root/Fade" is reported
            // as "Root/Fade/UIFade"; this tells apart several views on one object.
            if (const std::string problem = part->FindProblem(); !problem.empty()) Assets::Get().Report(prefab.GetPath(), view->GetObject().GetPath() + "/" + std::string(view->GetClass().name), problem);
        }
    }
    for (const UITabGroup* tabs : prefab.GetRoot().GetComponentsBelow<UITabGroup>()) {
        // Asked of the group as a whole, since no single tab can tell that the numbers differ.
        if (!tabs->HasAllPages()) Assets::Get().Report(prefab.GetPath(), tabs->GetObject().GetPath() + "/UITabGroup", "there aren't as many pages as tabs");
    }
}

/// The screen sets up and folds away only these.
static void CheckSideMenus(const Prefab& prefab) {
    const auto* group = prefab.GetRoot().GetComponentBelow<UIGame_SubMenuGroup>();
    // Levels are left out, as are prefabs without a group, where there are no slots to compare
    // with.
    if (!group || prefab.IsLevel()) return;
    for (const UIGame_SubMenu* menu : prefab.GetRoot().GetComponentsBelow<UIGame_SubMenu>()) {
        // Compared by identity, not by name. With slots for A and B and the menus A, B and C below
        // the root, only C is reported; a copy of A would be too.
        const bool isNamed = std::ranges::any_of(group->GetMenuAll(), [&](const Ref<UIGame_SubMenu>& slot) { return slot.Get() == menu; });
        if (!isNamed) Assets::Get().Report(prefab.GetPath(), menu->GetObject().GetPath(), "is missing among the slots of the UIGame_SubMenuGroup");
    }
}

// Runs the menu ids first, on their own, because they need two passes over the assets; the other
// rules can be judged one asset at a time.
void CheckScreenRules() {
    CheckMenuIds();
    for (const auto& entry : Assets::Get().GetEntries()) {
        if (const auto* prefab = dynamic_cast<const Prefab*>(Assets::Get().Load(*entry))) {
            CheckViews(*prefab);
            CheckSideMenus(*prefab);
        }
        // Not tied to the prefab branch above: each entry is tried as alert settings as well, and
        // skipped if it is something else.
        const auto* alerts = dynamic_cast<const AlertSettings*>(Assets::Get().Load(*entry));
        if (!alerts) continue;
        for (const std::string tag : AlertTags::All) {
            // Each settings asset has to answer for every tag by itself; a preset found in another
            // one doesn't make up for it. A new tag in AlertTags::All is therefore reported until
            // each of them has its preset.
            if (!alerts->MakeArgs(tag)) Assets::Get().Report(entry->path, "alertPopupPresets", "there is no preset \"" + tag + "\": whoever opens it would wait for nothing");
        }
    }
}
