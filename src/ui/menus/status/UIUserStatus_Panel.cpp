#include "ui/menus/status/UIUserStatus_Panel.h"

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

void UIUserStatus_Panel::Setup(UserClient* user, std::shared_ptr<const ShortGameState> userStatus, bool hasDetail) {
    _userStatus = nullptr;
    UIPanel::Setup(user);
    _userStatus = std::move(userStatus);
    _detailBtn->GetObject().SetActive(hasDetail);
    Refresh();
}

void UIUserStatus_Panel::Listen(Subscriptions& on) {
    on += _detailBtn->GetButton().OnClickedEvent.Add([this] { HandleDetailClicked(); });
}

void UIUserStatus_Panel::ShowEntity(const Picture* icon, int64_t power, int32_t level) {
    _entityIconImg->SetPicture(icon);
    _powerTxt->SetText(FlexibleNumber::ToStringFrom(power), false);
    _levelTxt->SetText(fmt::format("Lv. {}", level), false);
}

void UIUserStatus_Panel::ShowTier(std::string_view nameKey, const Picture* icon) {
    _tierTxt->GetObject().SetActive(!nameKey.empty());
    _tierTxt->SetText(nameKey, true);
    _tierIconImg->SetEnabled(!nameKey.empty());
    _tierIconImg->SetPicture(icon);
}

void UIUserStatus_Panel::ShowSlot(UIUserStatus_ItemSlot& slot, const ShortGameState::Slot& thing, const InventoryItemData* data) {
    if (!data) return slot.Disable();
    slot.Enable();
    slot.UpdateUI(data->GetIcon(), thing.Level, data->GetGrade(), thing.Potential);
}

// ---- the hero

void UIUserStatus_HeroPanel::UpdateUI() {
    const ShortGameState::HeroStatus& status = GetUserStatus().HeroSts;
    const Hero& hero = GetUser()->GetHero();
    const Collections& collections = Collections::GetInstance();
    const CostumeData* costume = collections.CostumeCollection.Get(status.CostumeId);
    ShowEntity(costume ? costume->GetBodyUpperIcon() : hero.GetData().GetIcon(), status.Power, status.LevelStep);

    const PromoSettings* settings = hero.GetPromos().GetSettings();
    const bool hasTier = settings && status.PromoStep >= 1 && status.PromoStep <= std::ssize(settings->GetPromos());
    const PromoData* promo = hasTier ? &settings->GetPromos()[static_cast<size_t>(status.PromoStep - 1)] : nullptr;
    ShowTier(promo ? std::string_view(promo->localizedName.strKey) : "", promo ? promo->tierIcon : nullptr);

    ShowSlots(*_equipmentContainer, status.Equipments, [&](uint32_t id) { return collections.EquipmentCollection.Get(id); });
    ShowSlots(*_skillContainer, status.Skills, [&](uint32_t id) { return collections.SkillCollection.Get(id); });
    ShowSlots(*_petContainer, GetUserStatus().PetSts.Pets, [&](uint32_t id) { return collections.PetCollection.Get(id); });
}

void UIUserStatus_HeroPanel::HandleDetailClicked() {
    std::vector<UnitStat*> attributes;
    for (const auto& stat : GetUser()->GetHero().GetHeroStats().GetStatCollection().GetStatAll()) attributes.push_back(stat.get());
    GetOuter<UIUserStatus>().OpenDetailPopup("UserStatus_Detail_HeroTitle", std::move(attributes));
}
