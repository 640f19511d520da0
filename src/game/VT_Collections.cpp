/*
 * Replaces the shared Collections instance with one that also holds fruits, and lists the fruits
 * after the base collections.
 */
#include "game/VT_Collections.h"

void VT_Collections::InitializeInstance() {
    // A repeated call keeps the instance and its contents.
    if (!dynamic_cast<VT_Collections*>(&Collections::GetInstance())) SetInstance(std::make_unique<VT_Collections>());
}

VT_Collections& VT_Collections::GetInstance() { return dynamic_cast<VT_Collections&>(Collections::GetInstance()); }

std::vector<const Collection*> VT_Collections::GetCollectionAll() const {
    std::vector<const Collection*> all = Collections::GetCollectionAll();
    all.push_back(&FruitCollection);
    return all;
}
