/*
 * Makes a button for each configured power; a click generates its module and puts it on the unit
 * tagged DeathTree. _module holds the active one, so that it can be deactivated when another
 * replaces it or the bar is destroyed.
 */
#include "devtools/ModuleBar.h"

#include "battle/units/IUnitModule.h"
#include "battle/units/WorldUnit.h"
#include "engine/assets/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"

#include <utility>

ModuleBar::~ModuleBar() = default;

void ModuleBar::Fields(FieldVisitor& fields) { fields("powers", _powers)("slot", _slot)("slots", _slots); }

void ModuleBar::Power::Fields(FieldVisitor& fields) {
    IconSlot::Fields(fields);
    fields("moduleGenerator", moduleGenerator);
}

void ModuleBar::OnStart() {
    // The handlers keep the address of their entry, so _powers must not be resized once the
    // buttons exist.
    for (const Power& power : _powers) _clicks += power.Make(*_slot, *_slots).OnClickedEvent.Add([this, &power] { Give(power); });
}

void ModuleBar::OnDestroy() {
    if (const auto module = std::exchange(_module, nullptr)) module->Deactivate();
}

void ModuleBar::Give(const Power& power) {
    const SceneObject* tree = Scene::Get().FindByTag("DeathTree");
    if (!tree) return;
    // The old module stops before the new one starts, so the tree never has two from this bar. If
    // there is no tree, the old one is left as it is.
    if (_module) _module->Deactivate();
    _module = std::dynamic_pointer_cast<IUnitModule>(power.moduleGenerator->GenerateModule());
    _module->SetUnit(*tree->GetComponent<WorldUnit>());
    _module->Activate();
}
