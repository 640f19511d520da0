/*
 * Registers the chat popup and the class of its rows.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/chat/UIChatService.h"

void RegisterChatMenus(Classes& classes) {
    classes.Add<UIChatPanelChat>();
    classes.Add<UIChatService>();
}
