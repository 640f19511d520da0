/*
 * Walks through the fields of loaded assets, nested ones included, and reports an ability whose
 * stat its owner lacks. CheckAbilityRules builds the two stat collections and starts an
 * AbilityLookup per loaded asset; the constructor does the whole walk, and the object is dropped
 * right after. The walk remembers className and judges attributeData by it, so className has to be
 * visited first.
 */
#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"
#include "framework/ContentRules.h"
#include "game/RegisterGame.h"
#include "game/stats/DeathTreeStats.h"
#include "game/stats/VT_HeroStats.h"
#include "game/VT_ClassNames.h"
#include "progression/abilities/Ability.h"
#include "progression/stats/UnitStatData.h"
#include "progression/stats/UnitStatNames.h"
#include "records/values/ObjectFactory.h"

/// Finds all abilities of an asset, wherever they stand in it, and looks for the stat that each changes.
class AbilityLookup final : public JsonFieldWriter {
public:
    AbilityLookup(const Asset& asset, const UnitStatCollection& heroStats, const UnitStatCollection& treeStats)
        : _asset(asset), _heroStats(heroStats), _treeStats(treeStats) {
        // They are only looked at.
        const_cast<Asset&>(asset).Fields(*this);
    }

private:
    void Visit(std::string_view name, std::string& value) override {
        if (name == "className") _className = value;
    }
    void VisitTextKey(std::string_view, std::string&) override {}
    void VisitAssetLink(std::string_view, const AssetLinkField&) override {}
    void VisitAsset(std::string_view name, const AssetField& field) override {
        const Asset* asset = field.get(field.pointer);
        if (!asset) return;
        if (name == "attributeData") CheckStat(*asset);
        // One that stands right here, in no file of its own.
        if (!Assets::Get().Find(asset->GetPath())) AbilityLookup(*asset, _heroStats, _treeStats);
    }

    void CheckStat(const Asset& stat) const {
        const bool isOfHero = _className == VT_ClassNames::HeroStatAbility;
        // Abilities of other classes are not checked for a stat: it is enough that the object
        // factory can make an Ability of that name.
        if (!isOfHero && _className != VT_ClassNames::DeathTreeStatAbility) {
            ContentRules::Require(_asset, ObjectFactory::GetNewObjectDelegate<Ability>(_className), "className", "there is no ability of the class \"" + _className + "\"");
            return;
        }
        // The cast to a reference throws std::bad_cast if attributeData holds something other than
        // a UnitStatData.
        const std::string& name = dynamic_cast<const UnitStatData&>(stat).GetName();
        // Every block has these, but nobody can hurt the hero.
        const bool isIdle = isOfHero && (name == UnitStatNames::Health || name == UnitStatNames::Armor || name == UnitStatNames::DamageReduction);
        // A hero ability on Health fails even if his collection has Health, while a tree ability
        // on Health passes if the tree's collection has it.
        ContentRules::Require(_asset, !isIdle && (isOfHero ? _heroStats : _treeStats).GetStatByName(name), "attributeData",
                              "the ability would do nothing: " + std::string(isOfHero ? "the hero" : "the death tree") + " has no " + name);
    }

    const Asset& _asset;
    const UnitStatCollection& _heroStats;
    const UnitStatCollection& _treeStats;
    // Starts empty for a nested asset, since that gets a lookup of its own and the outer class
    // name must not count for it.
    std::string _className;
};

void CheckAbilityRules() {
    // Both must outlive the loop, since the lookups hold references to their collections.
    VT_HeroStats heroStats;
    DeathTreeStats treeStats;
    heroStats.Initialize();
    treeStats.Initialize();
    for (const auto& entry : Assets::Get().GetEntries()) {
        if (const Asset* asset = Assets::Get().Load(*entry)) AbilityLookup(*asset, heroStats.GetStatCollection(), treeStats.GetStatCollection());
    }
}
