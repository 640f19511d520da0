#pragma once

#include "progression/equipment/CostumeData.h"
#include "progression/equipment/EquipmentData.h"
#include "progression/equipment/PetData.h"
#include "progression/items/CurrencyData.h"
#include "progression/skills/SkillData.h"

#include <memory>

/// The data that loaded levels hold, by id and kind. Each kind of data adds and removes itself.
///
///     const EquipmentData* sword = Collections::GetInstance().EquipmentCollection.Get(id);
class Collections {
public:
    static Collections& GetInstance();
    /// For a game with more kinds: at the start, before anything is loaded.
    static void SetInstance(std::unique_ptr<Collections> collections);

    Collections();
    virtual ~Collections();

    CollectionT<CurrencyData> CurrencyCollection;
    CollectionT<EquipmentData> EquipmentCollection;
    CollectionT<CostumeData> CostumeCollection;
    CollectionT<SkillData> SkillCollection;
    CollectionT<PetData> PetCollection;
    CollectionT<IRewardData> RewardCollection;

    virtual std::vector<const Collection*> GetCollectionAll() const;

    /// What a collection has of one kind, such as all rings.
    template <class Data, class Kind>
    static std::vector<const Data*> GetAllOfKind(const CollectionT<Data>& collection, Kind (Data::*getKind)() const, Kind kind) {
        std::vector<const Data*> all = collection.GetAll();
        std::erase_if(all, [=](const Data* data) { return (data->*getKind)() != kind; });
        return all;
    }
};
