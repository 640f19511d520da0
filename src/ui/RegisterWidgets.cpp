/*
 * Enters the UI components into a Classes registry, one Add for each type. RegisterWidgets adds
 * the main list itself and hands RegisterSpareWidgets over as a function, so the spares stay a
 * list of their own. The two lists share nothing but the registry, and a type stands in just one
 * of them.
 */
#include "ui/RegisterWidgets.h"

#include "engine/scene/Classes.h"
#include "ui/abilities/UIAbilitySlot.h"
#include "ui/abilities/UIAbilitySlotGroup.h"
#include "ui/abilities/UIAttributeSlot.h"
#include "ui/bars/UIBar.h"
#include "ui/gains/UIGainGenerator.h"
#include "ui/marks/Burst.h"
#include "ui/marks/Nudge.h"
#include "ui/marks/Spin.h"
#include "ui/marks/UILock.h"
#include "ui/marks/UINotification.h"
#include "ui/numbers/UIDamageFloatingPopup.h"
#include "ui/numbers/UIFloatingPopupGenerator.h"
#include "ui/rewards/UIReward.h"
#include "ui/rewards/UIReward_PanelSlot.h"
#include "ui/widgets/PointerButton.h"
#include "ui/widgets/PointerDownUpHandler.h"
#include "ui/widgets/UIActivator.h"
#include "ui/widgets/UIAdButtonController.h"
#include "ui/widgets/UIAutoToggleController.h"
#include "ui/widgets/UIBuyButtonController.h"
#include "ui/widgets/UIScrollBlock.h"
#include "ui/widgets/UISliderController.h"
#include "ui/widgets/UISpendablePointerButtonController.h"
#include "ui/widgets/UIWayButton.h"

/// Ready, but no content uses them yet.
static void RegisterSpareWidgets(Classes& classes) {
    classes.Add<PointerDownUpHandler>();
    classes.Add<UIAdButtonController>();
    classes.Add<UIAttributeSlot>();
    // A base and its derived types are added separately: UIBar is a spare, while UISkillBar, which
    // derives from it, stands in the main list.
    classes.Add<UIBar>();
    classes.Add<UIBuyButtonController>();
    classes.Add<UICriticalFloatingPopup>();
    classes.Add<UIFloatingPopup>();
    classes.Add<UILevelBar>();
    classes.Add<UIScrollBlock>();
}

void RegisterWidgets(Classes& classes) {
    classes.Add<Burst>();
    classes.Add<Nudge>();
    classes.Add<PointerButton>();
    classes.Add<Spin>();
    classes.Add<UIAbilitySlot>();
    classes.Add<UIAbilitySlotGroup>();
    // An action ties a string to a method. The string doesn't follow the method, so renaming
    // Enable in C++ leaves the action's name as it was.
    classes.Add<UIActivator>().Action("Enable", &UIActivator::Enable).Action("Disable", &UIActivator::Disable);
    classes.Add<UIAutoToggleController>();
    classes.Add<UIDamageFloatingPopup>();
    classes.Add<UIFloatingPopupGenerator>();
    classes.Add<UIGainGenerator>();
    classes.Add<UILock>();
    classes.Add<UINotification>();
    classes.Add<UIReward>();
    classes.Add<UIRewardSlot>();
    classes.Add<UIReward_PanelSlot>();
    classes.Add<UISkillBar>();
    classes.Add<UISlicedBar>();
    classes.Add<UISliderController>();
    classes.Add<UISpendablePointerButtonController>();
    classes.Add<UIToggleController>();
    classes.Add<UIWayButton>();
    // Passed as a function, not called here: when and whether the spares are added is up to
    // AddSpares.
    classes.AddSpares(RegisterSpareWidgets);
}
