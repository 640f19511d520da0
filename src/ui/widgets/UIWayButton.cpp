/*
 * Turns a click into a QuestPlace made of the two names, and leads there, while enabled.
 */
#include "ui/widgets/UIWayButton.h"

#include "content/quests/QuestNavigation.h"
#include "engine/scene/SceneObject.h"

void UIWayButton::Fields(FieldVisitor& fields) { fields("menu", _menu)("tab", _tab); }

void UIWayButton::OnEnable() {
    _clicked = GetObject().GetComponent<Button>()->OnClickedEvent.Add([this] { QuestPlace{_menu, _tab}.LeadThere(); });
}
