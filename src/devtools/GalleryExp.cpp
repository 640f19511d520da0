/*
 * Lets a button add experience to the local hero and shows his level. The click only adds; the
 * text follows the change event, so gains from elsewhere show too.
 */
#include "devtools/GalleryExp.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/LocalizedText.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "state/UserClient.h"

void GalleryExp::Fields(FieldVisitor& fields) { fields("text", _text)("gain", _gain); }

void GalleryExp::OnEnable() { StartRoutine(FollowRoutine()); }

Routine GalleryExp::FollowRoutine() {
    // Waits only if no user is active yet.
    if (!UserClient::IsLocalActive()) co_await Until(UserClient::IsLocalActive);
    LevelSystem& level = UserClient::GetLocal()->GetHero().GetLevelSystem();
    _whileEnabled += GetObject().GetComponent<Button>()->OnClickedEvent.Add([this, &level] { level.AddExp(_gain); });
    _whileEnabled += level.OnExpChangedEvent.Add([this, &level] { Show(level); });
    // The event tells of changes alone, so the first values are shown here.
    Show(level);
}

void GalleryExp::Show(const LevelSystem& level) {
    _text->SetParameter("Level", std::to_string(level.GetStep()));
    _text->SetParameter("Exp", std::to_string(level.GetExp()));
}
