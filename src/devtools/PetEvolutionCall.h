#pragma once

#include "devtools/GalleryCall.h"

class Pet;
class PetData;

/// A button for the popup in which a pet gets its next shape: with a pet of its own, since none of the player's has one.
class PetEvolutionCall final : public GalleryCall {
public:
    PetEvolutionCall();
    ~PetEvolutionCall() override;

    void Fields(FieldVisitor& fields) override;

protected:
    std::unique_ptr<UIPopupArgs> MakeArgs() const override;

private:
    const PetData* _data = nullptr;
    mutable std::unique_ptr<Pet> _pet;
};
