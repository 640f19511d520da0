/*
 * Enters the components and generators of the devtools in the given registry, so that they can be
 * made from content. RegisterDevtools is the way in: it first lets RegisterTestScenes add its
 * share, then adds its own classes, some with named actions bound to their methods. Classes that
 * no content uses go into a separate function, which is handed to the registry as spares.
 */
#include "devtools/RegisterDevtools.h"

#include "devtools/ActionBar.h"
#include "devtools/BetaTestManager.h"
#include "devtools/ClientTest.h"
#include "devtools/EffectBar.h"
#include "devtools/FruitBar.h"
#include "devtools/Gallery.h"
#include "devtools/GalleryBag.h"
#include "devtools/GalleryCall.h"
#include "devtools/GalleryExp.h"
#include "devtools/GalleryGrowth.h"
#include "devtools/GalleryHero.h"
#include "devtools/GalleryWardrobe.h"
#include "devtools/HudPreview.h"
#include "devtools/LevelStarter.h"
#include "devtools/LineState.h"
#include "devtools/Loot.h"
#include "devtools/ModuleBar.h"
#include "devtools/ObjectBar.h"
#include "devtools/PetEvolutionCall.h"
#include "devtools/PlainDamage.h"
#include "devtools/ProductDetailCall.h"
#include "devtools/RegisterTestScenes.h"
#include "devtools/Riches.h"
#include "devtools/ServerTest.h"
#include "devtools/StageStarter.h"
#include "devtools/SkillBar.h"
#include "devtools/SkillDetailCall.h"
#include "devtools/Skirmish.h"
#include "devtools/StatResetCall.h"
#include "devtools/TestManager.h"
#include "engine/scene/Classes.h"

/// Ready, but no content uses them yet.
static void RegisterSpareDevtools(Classes& classes) {
    // A class that content begins to use belongs in RegisterDevtools instead; it should stand in
    // just one of the two functions.
    classes.Add<BetaTestManager>();
}

void RegisterDevtools(Classes& classes) {
    // The test scenes keep their own list, with spares of their own, so a class from there must
    // not be added again below.
    RegisterTestScenes(classes);
    classes.Add<ActionBar>();
    // Each action ties a piece of text to a method. The compiler checks the method but not the
    // text, so renaming a method leaves the text as it was, and a slip in the text goes unnoticed
    // here. Throughout this function both are spelled alike.
    classes.Add<ClientTest>()
        .Action("TestAddPlayerExp", &ClientTest::TestAddPlayerExp)
        .Action("TestDeathTreeExp", &ClientTest::TestDeathTreeExp)
        .Action("TestAddCurrency", &ClientTest::TestAddCurrency)
        .Action("TestAcquireSkill", &ClientTest::TestAcquireSkill)
        .Action("TestAcquireFruit", &ClientTest::TestAcquireFruit)
        .Action("TestAcquireEquipment", &ClientTest::TestAcquireEquipment)
        .Action("TestAcquireCostume", &ClientTest::TestAcquireCostume)
        .Action("TestAcquirePet", &ClientTest::TestAcquirePet)
        .Action("TestEquipSkill", &ClientTest::TestEquipSkill)
        .Action("TestEquipBranchFruit", &ClientTest::TestEquipBranchFruit)
        .Action("TestEquipPet", &ClientTest::TestEquipPet)
        .Action("TestClearGuideQuest", &ClientTest::TestClearGuideQuest)
        .Action("TestTutorialStepCompleted", &ClientTest::TestTutorialStepCompleted)
        .Action("TestDay", &ClientTest::TestDay)
        .Action("TestBonusReward", &ClientTest::TestBonusReward)
        .Action("TestEvent", &ClientTest::TestEvent)
        .Action("TestWorldBoss", &ClientTest::TestWorldBoss)
        .Action("SaveLocal", &ClientTest::SaveLocal)
        .Action("TestStageClear", &ClientTest::TestStageClear)
        .Action("TestJumpStage", &ClientTest::TestJumpStage)
        .Action("TestWaveStart", &ClientTest::TestWaveStart)
        .Action("TestRegenSoul", &ClientTest::TestRegenSoul)
        .Action("TestConsumeSoul", &ClientTest::TestConsumeSoul)
        .Action("ResetSkillCoolTime", &ClientTest::ResetSkillCoolTime)
        .Action("TestCadaver", &ClientTest::TestCadaver)
        .Action("TestDestroyCadaverAll", &ClientTest::TestDestroyCadaverAll)
        .Action("TestEnemyDead", &ClientTest::TestEnemyDead)
        .Action("TestSpeed", &ClientTest::TestSpeed)
        .Action("TestStatusEffect", &ClientTest::TestStatusEffect)
        .Action("TestStatusEffect2", &ClientTest::TestStatusEffect2)
        .Action("TestDeathTreeFruit", &ClientTest::TestDeathTreeFruit)
        .Action("TestPooling", &ClientTest::TestPooling)
        .Action("TestMovement", &ClientTest::TestMovement)
        .Action("TestCircularMovement", &ClientTest::TestCircularMovement)
        .Action("TestFollowPet", &ClientTest::TestFollowPet)
        .Action("HandlePlusBtnClicked", &ClientTest::HandlePlusBtnClicked)
        .Action("HandleMinusBtnClicked", &ClientTest::HandleMinusBtnClicked)
        .Action("TestHealthBar", &ClientTest::TestHealthBar)
        .Action("TestSound", &ClientTest::TestSound)
        .Action("TestReward", &ClientTest::TestReward)
        .Action("OpenWorldPopup", &ClientTest::OpenWorldPopup)
        .Action("TestNumber", &ClientTest::TestNumber)
        .Action("TestChatKr", &ClientTest::TestChatKr)
        .Action("FindAudioClip", &ClientTest::FindAudioClip)
        .Action("TestAuth", &ClientTest::TestAuth);
    classes.Add<EffectBar>();
    classes.Add<FruitBar>();
    // Only methods that are to be reached by name need an action. A class without any, such as the
    // GalleryBag below, is just added.
    classes.Add<Gallery>().Action("SwitchLanguage", &Gallery::SwitchLanguage);
    classes.Add<GalleryBag>();
    classes.Add<GalleryCall>();
    classes.Add<GalleryExp>();
    // The actions are chained onto the result of Add, so they belong to the class added at the
    // start of the statement. A new line for another class has to go after the semicolon, not
    // between them.
    classes.Add<GalleryGrowth>()
        .Action("GainGold", &GalleryGrowth::GainGold)
        .Action("GainItem", &GalleryGrowth::GainItem)
        .Action("OpenFewRewards", &GalleryGrowth::OpenFewRewards)
        .Action("OpenManyRewards", &GalleryGrowth::OpenManyRewards);
    classes.Add<GalleryHero>().Action("WinFight", &GalleryHero::WinFight);
    classes.Add<GalleryWardrobe>()
        .Action("OpenChest", &GalleryWardrobe::OpenChest)
        .Action("TakeLevelReward", &GalleryWardrobe::TakeLevelReward)
        .Action("WearBest", &GalleryWardrobe::WearBest)
        .Action("Synthesize", &GalleryWardrobe::Synthesize)
        .Action("UseNextPreset", &GalleryWardrobe::UseNextPreset);
    classes.Add<HudPreview>();
    classes.Add<LevelStarter>();
    classes.Add<LineState>();
    classes.Add<Loot>();
    classes.Add<ModuleBar>();
    classes.Add<ObjectBar>();
    // Derives from GalleryCall, which is added above, yet needs its own entry: each concrete class
    // is registered by itself, as are ProductDetailCall and SkillDetailCall.
    classes.Add<PetEvolutionCall>();
    // The generator is registered, not PlainDamage: that one can only be constructed with a
    // dealer, which is known no sooner than GenerateDamageProcessor is called.
    classes.Add<PlainDamageGenerator>();
    classes.Add<ProductDetailCall>();
    classes.Add<Riches>();
    classes.Add<ServerTest>();
    classes.Add<StageStarter>();
    // Both actions may come before the bar has found its player; they do nothing until then.
    classes.Add<SkillBar>().Action("ToggleAuto", &SkillBar::ToggleAuto).Action("NextPreset", &SkillBar::NextPreset);
    classes.Add<SkillDetailCall>();
    classes.Add<Skirmish>();
    classes.Add<StatResetCall>();
    classes.Add<TestManager>();
    // Hands over the function itself without calling it, so the registry decides what becomes of
    // the spares.
    classes.AddSpares(RegisterSpareDevtools);
}
