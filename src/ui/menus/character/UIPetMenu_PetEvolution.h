#pragma once

#include "progression/equipment/Pet.h"
#include "ui/menus/items/UIMaterialSlot.h"
#include "ui/panels/UIWidgets.h"

/// The next shape of a pet, of which only the shadow can be seen, and what it takes.
class UIPetMenu_PetEvolution final : public UIDetail<Pet> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<Image> _glowImg{this, "Contents/Body/Head/Glow"};
    UIPart<Image> _iconImg{this, "Contents/Body/Head/Icon"};
    UIPart<UITextController> _gradeTxt{this, "Contents/Body/Head/Grade"};
    UIRows<UIMaterialSlot> _materialSlots{this, "Contents/Body/Materials", "material"};
    UIPart<UIButtonController> _evolutionBtn{this, "Contents/Body/Evolve"};
};
