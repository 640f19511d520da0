/*
 * Gathers problems in Assets from loading, pictures, texts and rules, and counts them at the end.
 */
#include "startup/ContentCheck.h"

#include "engine/assets/Assets.h"
#include "engine/render/Pictures.h"
#include "engine/ui/Texts.h"
#include "startup/RegisterAll.h"

int CheckContent() {
    Assets& assets = Assets::Get();
    // Comes first, since the later checks work on what it has loaded.
    assets.LoadAll();
    Pictures::ReadAll();
    for (const NamedText& text : assets.GetTextKeys()) {
        if (!Texts::Has(text.key)) assets.Report(text.file, text.place, "there is no text \"" + text.key + "\" in texts/");
    }
    CheckAllRules();
    return static_cast<int>(assets.GetProblems().size());
}
