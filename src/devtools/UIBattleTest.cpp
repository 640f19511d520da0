/*
 * Turns clicks and two toggles into orders for the TestSceneController, and shows the chosen skill
 * with its level and awakening. The choice is kept as an index alone and the list of skills is
 * asked for anew at each use, so GetHeroSkill may find nothing there.
 */
#include "devtools/UIBattleTest.h"

#include "devtools/TestSceneController.h"
#include "progression/skills/ItemSkill.h"

#include <fmt/format.h>

void UIBattleTest::Listen(Subscriptions& on) {
    const auto onClick = [&on](const UIButtonController& button, std::function<void()> action) { on += button.GetButton().OnClickedEvent.Add(std::move(action)); };
    onClick(*_attackBtn, [] { TestSceneController::GetInstance().AttackScarecrow(); });
    onClick(*_castBtn, [this] { Cast(); });
    onClick(*_leftBtn, [this] { Choose(_skillIndex - 1); });
    onClick(*_rightBtn, [this] { Choose(_skillIndex + 1); });
    // The labels are written in UpdateUI alone, so it has to follow the change.
    onClick(*_skillLevelUpBtn, [this] {
        TestSceneController::GetInstance().LevelUpUpHeroSkillAll();
        UpdateUI();
    });
    onClick(*_skillAwakeningUpBtn, [this] {
        TestSceneController::GetInstance().AwakeningUpHeroSkillAll();
        UpdateUI();
    });
}

void UIBattleTest::Choose(int32_t skillIndex) {
    const auto count = static_cast<int32_t>(TestSceneController::GetInstance().GetHeroSkillAll().size());
    // Adding count first keeps a step left of 0 from turning negative: of 5 skills, (-1 + 5) % 5
    // is 4, and a step right of 4 gives 10 % 5 = 0. With an empty list the index stays, and
    // nothing is divided by zero.
    if (count > 0) _skillIndex = (skillIndex + count) % count;
    UpdateUI();
}

ItemSkill* UIBattleTest::GetHeroSkill() const {
    const std::vector<ItemSkill*> skills = TestSceneController::GetInstance().GetHeroSkillAll();
    // A negative index would become a huge size_t, so this one comparison covers both ends.
    return size_t(_skillIndex) < skills.size() ? skills[size_t(_skillIndex)] : nullptr;
}

void UIBattleTest::Cast() const {
    if (ItemSkill* skill = GetHeroSkill()) TestSceneController::GetInstance().CastAtScarecrow(*skill);
}

void UIBattleTest::UpdateUI() {
    // Without a skill the icon and the name stay as they were; the two numbers are written
    // regardless.
    if (const ItemSkill* skill = GetHeroSkill()) {
        _skillIconImg->SetPicture(skill->GetIcon());
        _skillNameTxt->SetText(skill->GetLocalizedName().strKey, true);
    }
    const TestSceneController& scene = TestSceneController::GetInstance();
    _skillLevelTxt->SetText(fmt::format("현 레벨: {}", scene.GetHeroSkillLevel()), false);
    _skillAwakeningTxt->SetText(fmt::format("현 각성: {}", scene.GetHeroSkillAwakening()), false);
}

void UIBattleTest::OnUpdate() {
    // While a toggle is on, its order is repeated at each update, not just given once at the
    // switch.
    if (_autoAttackToggle->IsOn()) TestSceneController::GetInstance().AttackScarecrow();
    if (_autoSkillBtn->IsOn()) Cast();
}
