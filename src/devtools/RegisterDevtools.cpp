#include "devtools/RegisterDevtools.h"

#include "devtools/Gallery.h"
#include "engine/scene/Classes.h"

void RegisterDevtools(Classes& classes) { classes.Add<Gallery>().Action("SwitchLanguage", &Gallery::SwitchLanguage); }
