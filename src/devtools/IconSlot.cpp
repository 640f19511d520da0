/*
 * Makes a named button with its icon from a prefab, under the given bar. The prefab needs a Button
 * on its root and a child called Icon with an Image, as neither is checked.
 */
#include "devtools/IconSlot.h"

#include "engine/assets/Prefab.h"
#include "engine/core/Fields.h"
#include "engine/render/Picture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

void IconSlot::Fields(FieldVisitor& fields) { fields("name", name)("icon", icon); }

Button& IconSlot::Make(const Prefab& slot, SceneObject& bar) const {
    SceneObject& made = Instantiate(slot, &bar);
    made.SetName(name);
    made.FindChild("Icon")->GetComponent<Image>()->SetPicture(icon);
    return *made.GetComponent<Button>();
}
