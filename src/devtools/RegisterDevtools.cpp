#include "devtools/RegisterDevtools.h"

#include "devtools/Gallery.h"
#include "devtools/GalleryCall.h"
#include "devtools/LevelStarter.h"
#include "engine/scene/Classes.h"

void RegisterDevtools(Classes& classes) {
    classes.Add<Gallery>().Action("SwitchLanguage", &Gallery::SwitchLanguage);
    classes.Add<GalleryCall>();
    classes.Add<LevelStarter>();
}
