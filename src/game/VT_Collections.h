#pragma once

#include "game/fruits/FruitData.h"
#include "progression/items/Collections.h"

/// With the fruits of the tree.
class VT_Collections final : public Collections {
public:
    /// Takes the place of the plain collections: before anything is loaded.
    static void InitializeInstance();
    static VT_Collections& GetInstance();

    CollectionT<FruitData> FruitCollection;

    std::vector<const Collection*> GetCollectionAll() const override;
};
