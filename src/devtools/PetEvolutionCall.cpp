/*
 * Makes a pet of the configured kind for the local user and hands it to the detail popup.
 */
#include "devtools/PetEvolutionCall.h"

#include "progression/equipment/Pet.h"
#include "state/UserClient.h"
#include "ui/panels/UIDetail.h"

PetEvolutionCall::PetEvolutionCall() = default;
PetEvolutionCall::~PetEvolutionCall() = default;

void PetEvolutionCall::Fields(FieldVisitor& fields) {
    GalleryCall::Fields(fields);
    fields("pet", _data);
}

std::unique_ptr<UIPopupArgs> PetEvolutionCall::MakeArgs() const {
    _pet = std::make_unique<Pet>(*_data, 1);
    _pet->SetUser(*UserClient::GetLocal());
    auto args = std::make_unique<UIDetail_PopupArgs<Pet>>();
    // The pet itself stays owned by _pet, so this object must outlive the popup's use of it. A
    // further call destroys the earlier pet.
    args->Thing = _pet.get();
    return args;
}
