/*
 * Draws the pages of a player's profile from a status snapshot, one for the hero and one for the
 * death tree. Setup stores the snapshot and how much of it is known, then refreshes; a page's
 * UpdateUI picks out its figures and item lists and passes them to the helpers of the shared base.
 * Pictures and promo tables come from the local data, which may lack an id or step that the
 * snapshot names.
 */
#include "ui/menus/status/UIUserStatus_Panel.h"

#include "framework/LocalizedTextKey.h"
#include "game/fruits/FruitData.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeData.h"
#include "game/VT_Collections.h"
#include "progression/growth/Promos.h"
#include "progression/growth/PromoSettings.h"
#include "progression/hero/BaseHeroData.h"
#include "progression/hero/Hero.h"
#include "progression/items/Collections.h"
#include "progression/stats/HeroStats.h"
#include "progression/stats/UnitStatCollection.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"
#include "ui/menus/status/UIUserStatus.h"

#include <fmt/format.h>

void UIUserStatus_Panel::Setup(UserClient* user, std::shared_ptr<const ShortGameState> userStatus, bool hasDetail, EKnown known) {
    // Without a status IsEmpty() is true, so nothing that asks it during the base's setup can mix
    // the former status with the new user.
    _userStatus = nullptr;
    UIPanel::Setup(user);
    _userStatus = std::move(userStatus);
    _known = known;
    _detailBtn->GetObject().SetActive(hasDetail);
    // Comes last, since drawing reads both the status and _known.
    Refresh();
}

void UIUserStatus_Panel::Listen(Subscriptions& on) {
    on += _detailBtn->GetButton().OnClickedEvent.Add([this] { HandleDetailClicked(); });
}

void UIUserStatus_Panel::ShowEntity(const Picture* icon, int64_t power, int32_t level) {
    _entityIconImg->SetPicture(icon);
    const bool isKnown = _known != EKnown::Name;
    _powerTxt->SetText(isKnown ? FlexibleNumber::ToStringFrom(power) : "?", false);
    _levelTxt->SetText(isKnown ? fmt::format("Lv. {}", level) : "Lv. ?", false);
}

void UIUserStatus_Panel::ShowTier(const PromoSettings* promos, int32_t step) {
    // Steps count from 1, the list from 0: with five promos, step 5 reads index 4, while 0 and 6
    // hide the tier. The early return below keeps such a step from reaching the index.
    const bool hasTier = promos && step >= 1 && step <= std::ssize(promos->GetPromos());
    _tierTxt->GetObject().SetActive(hasTier);
    _tierIconImg->SetEnabled(hasTier);
    if (!hasTier) return;
    const PromoData& promo = promos->GetPromos()[static_cast<size_t>(step - 1)];
    _tierTxt->SetText(promo.localizedName.strKey, true);
    _tierIconImg->SetPicture(promo.tierIcon);
}

void UIUserStatus_Panel::OpenDetail(std::string titleKey, const UnitStats& stats) const {
    std::vector<UnitStat*> attributes;
    // The popup gets bare pointers; the collection goes on owning the stats.
    for (const auto& stat : stats.GetStatCollection().GetStatAll()) attributes.push_back(stat.get());
    GetOuter<UIUserStatus>().OpenDetailPopup(std::move(titleKey), std::move(attributes));
}

void UIUserStatus_Panel::ShowSlot(UIUserStatus_ItemSlot& slot, const ShortGameState::Slot& thing, const InventoryItemData* data) {
    // An empty place and an unknown id both arrive as null, and the slot is switched off instead
    // of keeping its former item.
    if (!data) return slot.Disable();
    slot.Enable();
    slot.UpdateUI(data->GetIcon(), thing.Level, data->GetGrade(), thing.Potential);
}

void UIUserStatus_Panel::ShowSecret(std::initializer_list<SceneObject*> containers) const {
    // The line and the slots exclude each other: Name gives the unknown text, Figures the secret
    // one, and All the containers.
    _secretTxt->GetObject().SetActive(_known != EKnown::All);
    _secretTxt->SetText(_known == EKnown::Name ? "UserStatus_Unknown" : "UserStatus_Secret", true);
    for (SceneObject* container : containers) container->SetActive(_known == EKnown::All);
}

// ---- the hero

void UIUserStatus_HeroPanel::UpdateUI() {
    const ShortGameState::HeroStatus& status = GetUserStatus().HeroSts;
    const Hero& hero = GetUser()->GetHero();
    const Collections& collections = Collections::GetInstance();
    const CostumeData* costume = collections.CostumeCollection.Get(status.CostumeId);
    ShowEntity(costume ? costume->GetBodyUpperIcon() : hero.GetData().GetIcon(), status.Power, status.LevelStep);

    ShowTier(hero.GetPromos().GetSettings(), status.PromoStep);
    ShowSlots(*_equipmentContainer, status.Equipments, [&](uint32_t id) { return collections.EquipmentCollection.Get(id); });
    ShowSlots(*_skillContainer, status.Skills, [&](uint32_t id) { return collections.SkillCollection.Get(id); });
    ShowSlots(*_petContainer, GetUserStatus().PetSts.Pets, [&](uint32_t id) { return collections.PetCollection.Get(id); });
    ShowSecret({&*_equipmentContainer, &*_skillContainer, &*_petContainer});
}

// Reads the live stats of the user's hero, not the snapshot on show, so it fits only a page about
// that user himself. Setup hides the button where hasDetail is false.
void UIUserStatus_HeroPanel::HandleDetailClicked() { OpenDetail(LocalizedTextKey::UserStatus_Detail_HeroTitle, GetUser()->GetHero().GetHeroStats()); }

// ---- the death tree

void UIUserStatus_DeathTreePanel::UpdateUI() {
    const VT_ShortGameState::DeathTreeStatus& status = dynamic_cast<const VT_ShortGameState&>(GetUserStatus()).DeathTreeSts;
    const DeathTreeData& data = GetUser()->Get<DeathTree>().GetData();
    // That of another player may come from a newer game, in which there are more.
    const bool isShapeKnown = status.EvolutionStep >= 0 && status.EvolutionStep <= data.GetEvolutionSettings().maxStep;
    // The preset is looked up only for steps from 0 to maxStep, both included; otherwise the
    // picture is null.
    ShowEntity(isShapeKnown ? data.GetEvolutionPreset(status.EvolutionStep)->icon : nullptr, status.Power, status.LevelStep);
    // The evolution step doubles as the promo step, so step 0 has a shape but no tier.
    ShowTier(data.GetPromos(), status.EvolutionStep);

    const std::span<const VT_ShortGameState::Fruit> fruits = status.Fruits;
    const auto find = [](uint32_t id) { return VT_Collections::GetInstance().FruitCollection.Get(id); };
    // Places go by position: of eight fruits, 0 to 4 are branches, 5 is the body, 6 and 7 are
    // roots. The cuts need at least six entries to be valid.
    ShowSlots(*_branchContainer, fruits.first(5), find);
    ShowSlots(*_bodyContainer, fruits.subspan(5, 1), find);
    ShowSlots(*_rootContainer, fruits.last(2), find);
    ShowSecret({&*_branchContainer, &*_bodyContainer, &*_rootContainer});
}

void UIUserStatus_DeathTreePanel::HandleDetailClicked() { OpenDetail(LocalizedTextKey::UserStatus_Detail_DeathTreeTitle, GetUser()->Get<DeathTree>().GetDeathTreeStats()); }
