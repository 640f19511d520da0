#include "devtools/RegisterDevtools.h"

#include "devtools/ActionBar.h"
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
#include "devtools/PlainDamage.h"
#include "devtools/RegisterTestScenes.h"
#include "devtools/Riches.h"
#include "devtools/StageStarter.h"
#include "devtools/SkillBar.h"
#include "devtools/Skirmish.h"
#include "devtools/TestManager.h"
#include "engine/scene/Classes.h"

void RegisterDevtools(Classes& classes) {
    RegisterTestScenes(classes);
    classes.Add<ActionBar>();
    classes.Add<ClientTest>();
    classes.Add<EffectBar>();
    classes.Add<FruitBar>();
    classes.Add<Gallery>().Action("SwitchLanguage", &Gallery::SwitchLanguage);
    classes.Add<GalleryBag>();
    classes.Add<GalleryCall>();
    classes.Add<GalleryExp>();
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
    classes.Add<PlainDamageGenerator>();
    classes.Add<Riches>();
    classes.Add<StageStarter>();
    classes.Add<SkillBar>().Action("ToggleAuto", &SkillBar::ToggleAuto).Action("NextPreset", &SkillBar::NextPreset);
    classes.Add<Skirmish>();
    classes.Add<TestManager>();
}
