#include "devtools/GalleryExp.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/LocalizedText.h"
#include "state/CloudSaveServiceClient.h"
#include "state/GameStateReplicas.h"
#include "state/records/GameStateFieldPathIds.h"

static bool HasGameState() { return CloudSaveServiceClient::HasInstance() && CloudSaveServiceClient::GetInstance().HasGameState(); }
static int64_t GetExp() { return CloudSaveServiceClient::GetInstance().GetGameState().hero.level.exp; }

void GalleryExp::Fields(FieldVisitor& fields) { fields("text", _text)("gain", _gain); }

void GalleryExp::OnEnable() {
    _clicked = GetObject().GetComponent<Button>()->OnClickedEvent.Add([this] { Gain(); });
    StartRoutine(ShowRoutine());
}

Routine GalleryExp::ShowRoutine() {
    Show(0);
    co_await Until(HasGameState);
    Show(GetExp());
}

void GalleryExp::Show(int64_t exp) { _text->SetParameter("Exp", std::to_string(exp)); }

void GalleryExp::Gain() {
    if (!HasGameState()) return;
    const int64_t exp = GetExp() + _gain;
    GameStateReplicas::AddReplica(GameStateFieldPathIds::Hero_Level_Exp_Id, LongFieldValue(exp));
    Show(exp);
}
