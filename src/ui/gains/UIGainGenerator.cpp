/*
 * Flies pictures of a gain from a point on the interface to the widget that keeps it, and lets
 * that widget hop on each arrival. Both ways in work out where the flight begins and meet in Fly,
 * which starts one routine for each piece. Pieces are pooled: an inactive one is free, so a
 * routine has to switch its piece off when it ends. Flights go by real time.
 */
#include "ui/gains/UIGainGenerator.h"

#include "engine/animation/Tweens.h"
#include "engine/assets/Prefab.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/render/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "ui/screens/UIManager.h"

#include <glm/geometric.hpp>

#include <algorithm>

/// Units in a second; far things hurry.
static constexpr float Speed = 2400.0f;
// The offset is drawn for each axis by itself, so pieces fill a square and can land about 127
// units away, in its corners.
static constexpr float Burst = 90.0f;

void UIGainGenerator::Fields(FieldVisitor& fields) { fields("piece", _piece)("fieldContainer", _fieldContainer); }

void UIGainGenerator::OnCreate() { UIManager::GainGenerator() = this; }

void UIGainGenerator::OnDisable() {
    StopAllRoutines();
    // A stopped routine never gets to put its piece away. Left active, the piece would hang on the
    // screen and never count as free again.
    for (const Ref<SceneObject>& piece : _pieces) {
        if (piece) piece->SetActive(false);
    }
}

static Vec3 GetMiddle(const RectTransform& widget) { return widget.GetTransform().ToWorld(Vec3(widget.GetRect().GetCenter(), 0.0f)); }

void UIGainGenerator::FlyFromField(Vec3 position, const Gain& gain) {
    const Camera* camera = Camera::GetMain();
    if (camera) Fly(Interface::Get().FromPixels(camera->ToScreen(position)), _fieldContainer ? *_fieldContainer : GetObject(), gain);
}

void UIGainGenerator::FlyFromWidget(const RectTransform& widget, const Gain& gain) { Fly(GetMiddle(widget), GetObject(), gain); }

void UIGainGenerator::Fly(Vec3 place, SceneObject& container, const Gain& gain) {
    if (!IsRunning() || !gain.Kept) return;
    // A count of 3 gives delays of 0, 0.05 and 0.1 seconds. TakePiece activates what it returns,
    // so the next turn can't pick the same piece.
    for (int i = 0; i < gain.Count; ++i) StartRoutine(FlyRoutine(&TakePiece(container, gain.Icon), place, gain, float(i) * 0.05f));
}

SceneObject& UIGainGenerator::TakePiece(SceneObject& container, const Picture* icon) {
    // The parent has to match, since a piece that is used again isn't moved to another container.
    const auto isIdle = [&](const Ref<SceneObject>& piece) { return piece && !piece->IsActive() && piece->GetParent() == &container; };
    const auto idle = std::find_if(_pieces.begin(), _pieces.end(), isIdle);
    SceneObject& piece = idle == _pieces.end() ? Instantiate(*_piece, &container) : **idle;
    if (idle == _pieces.end()) _pieces.push_back(&piece);
    if (Image* image = piece.GetComponent<Image>()) image->SetPicture(icon);
    piece.SetActive(true);
    return piece;
}

// The gain is taken by value, because the routine runs on after the caller's own is gone.
Routine UIGainGenerator::FlyRoutine(Ref<SceneObject> piece, Vec3 place, Gain gain, float delay) {
    const Vec3 begin = place + (gain.Count > 1 ? Vec3(Random::Range(-Burst, Burst), Random::Range(-Burst, Burst), 0.0f) : Vec3(0.0f));
    piece->GetTransform().SetPosition(place);
    // The burst itself takes 0.2 seconds, then the share stays at 1 and the piece waits out its
    // delay where it landed.
    for (double start = Time::RealNow(); gain.Count > 1 && Time::RealNow() < start + 0.2 + delay;) {
        const float share = std::min(float(Time::RealNow() - start) / 0.2f, 1.0f);
        piece->GetTransform().SetPosition(glm::mix(place, begin, share * (2.0f - share)));
        co_await NextFrame();
    }
    const double start = Time::RealNow();
    // 1200 units take 0.25 + 0.5 = 0.75 seconds. The time is fixed here, even if the target moves
    // later.
    const float seconds = gain.Kept ? 0.25f + glm::distance(begin, GetMiddle(*gain.Kept)) / Speed : 0.0f;
    // What keeps it may move meanwhile, or be gone.
    while (gain.Kept && Time::RealNow() < start + seconds) {
        const float share = float(Time::RealNow() - start) / seconds;
        // Cubed, it starts slowly: after half the time an eighth of the way is done.
        piece->GetTransform().SetPosition(glm::mix(begin, GetMiddle(*gain.Kept), share * share * share));
        co_await NextFrame();
    }
    piece->SetActive(false);
    if (gain.Kept) Arrive(gain);
}

void UIGainGenerator::Arrive(const Gain& gain) const {
    SceneObject& kept = gain.Kept->GetObject();
    // Pieces come faster than a hop of 0.25 seconds ends, so the last one is finished before the
    // next begins.
    Tweens::CompleteAll(kept);
    Tweens::PunchScale(kept, {0.18f, 0.18f, 0.0f}, 0.25f, 6).SetRealTime();
    if (gain.Sound) Audio::Get().Play(*gain.Sound, {.volume = 0.5f});
}
