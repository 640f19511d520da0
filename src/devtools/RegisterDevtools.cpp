#include "devtools/RegisterDevtools.h"

#include "devtools/Gallery.h"
#include "devtools/GalleryBag.h"
#include "devtools/GalleryCall.h"
#include "devtools/GalleryExp.h"
#include "devtools/GalleryGrowth.h"
#include "devtools/GalleryHero.h"
#include "devtools/HudPreview.h"
#include "devtools/LevelStarter.h"
#include "devtools/LineState.h"
#include "devtools/Loot.h"
#include "devtools/PlainDamage.h"
#include "devtools/StageStarter.h"
#include "devtools/SkillBar.h"
#include "devtools/Skirmish.h"
#include "engine/scene/Classes.h"

void RegisterDevtools(Classes& classes) {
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
    classes.Add<HudPreview>();
    classes.Add<LevelStarter>();
    classes.Add<LineState>();
    classes.Add<Loot>();
    classes.Add<PlainDamageGenerator>();
    classes.Add<StageStarter>();
    classes.Add<SkillBar>().Action("ToggleAuto", &SkillBar::ToggleAuto).Action("NextPreset", &SkillBar::NextPreset);
    classes.Add<Skirmish>();
}
