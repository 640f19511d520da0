/*
 * Plays a skeleton's motions on one figure and draws its parts where the bones have carried them.
 * Play picks a motion and sets the clock to 0; OnAnimate moves the clock on, hands the time to
 * `_pose` and raises the events it passed; Draw asks `_pose` for the bones. `_pieces` runs
 * parallel to the skeleton's parts and holds what skins, attachments and alphas change. A listener
 * may begin another motion or hide the figure, so `_turn` is compared before more events go out.
 */
#include "engine/animation/SkeletonAnimation.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/render/DrawList.h"
#include "engine/render/Material.h"
#include "engine/render/Picture.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

/// How long one motion takes to pass into the next.
static constexpr float MixSeconds = 0.12f;

void SkeletonAnimation::Fields(FieldVisitor& fields) {
    Renderer::Fields(fields);
    fields("skeleton", _skeleton)("motion", _motion)("skin", _skin)("speed", _speed)("scale", _scale)("isOnRealTime", _isOnRealTime);
}

std::string SkeletonAnimation::FindProblem() const {
    if (!_skeleton) return "";
    if (!_motion.empty() && !_skeleton->FindMotion(_motion)) return "there is no motion \"" + _motion + "\"";
    if (_skin.empty()) return "";
    const Picture* skin = _skeleton->FindSkin(_skin);
    if (!skin) return "there is no skin \"" + _skin + "\"";
    const std::vector<Skeleton::Part>& parts = _skeleton->GetParts();
    for (const auto& worn : skin->GetParts()) {
        // SetSkin walks the skeleton's own parts, so it would pass over a skin part with any other
        // id without a word.
        const bool isKnown = std::ranges::any_of(parts, [&](const Skeleton::Part& part) { return part.picture->GetId() == worn->GetId(); });
        if (!isKnown) return "the skin \"" + _skin + "\" has a part \"" + worn->GetId() + "\", which the skeleton's picture lacks";
    }
    return "";
}

void SkeletonAnimation::OnCreate() { SetSkeleton(_skeleton); }

void SkeletonAnimation::SetSkeleton(const Skeleton* skeleton) {
    _skeleton = skeleton;
    // It points into the old skeleton. The pieces must be rebuilt before the skin is put on: if
    // the new skeleton lacks that skin, SetSkin changes nothing and the plain pieces stay.
    _playing = nullptr;
    ++_turn;
    _pose.SetSkeleton(skeleton);
    ResetPieces();
    if (!_skin.empty()) SetSkin(_skin);
    if (IsRunning()) BeginLife();
}

void SkeletonAnimation::OnEnable() {
    Renderer::OnEnable();
    BeginLife();
}

void SkeletonAnimation::OnDisable() {
    Renderer::OnDisable();
    // The next life of a pooled figure doesn't begin where this one lies.
    _playing = nullptr;
    // If a listener hid the figure during OnAnimate, the changed count stops it before it reads
    // `_playing`, which is now null.
    ++_turn;
    _pose.SetSkeleton(_skeleton);
}

void SkeletonAnimation::BeginLife() {
    // An animator may have chosen already.
    if (_skeleton && !_playing && !_motion.empty()) Play(_motion);
    // A motion that isn't looped keeps its start, for beginning in the middle would cut it short.
    if (!_playing || !_isLooped) return;
    // Figures that appear together shouldn't breathe together.
    const float phase = float(GetTurn() % 1000) * 0.618f;
    // Only the fraction counts: a turn of 3 gives 1.854, so a motion of 2 seconds begins at 0.854
    // * 2 = 1.708.
    _time = (phase - std::floor(phase)) * _playing->motion->seconds;
    // A mix of no length replaces the one that Begin asked for, so the figure appears in its
    // motion at once. SetMotion puts the time back to 0, so SetTime has to follow.
    _pose.SetMotion(_playing, 0.0f);
    _pose.SetTime(_time);
}

// ---- what it does

const Skeleton::BoundMotion* SkeletonAnimation::FindMotion(std::string_view name) const {
    const Skeleton::BoundMotion* found = _skeleton ? _skeleton->FindMotion(name) : nullptr;
    if (!found) Log::Error("SkeletonAnimation :: " + (_skeleton ? _skeleton->GetPath() : "no skeleton") + " has no motion \"" + std::string(name) + "\"");
    return found;
}

bool SkeletonAnimation::Play(std::string_view motion) {
    const Skeleton::BoundMotion* found = FindMotion(motion);
    if (found) Begin(*found, found->motion->isLooped);
    return found;
}

bool SkeletonAnimation::Play(std::string_view motion, bool isLooped) {
    const Skeleton::BoundMotion* found = FindMotion(motion);
    if (found) Begin(*found, isLooped);
    return found;
}

bool SkeletonAnimation::PlayOver(std::string_view motion) {
    const Skeleton::BoundMotion* found = FindMotion(motion);
    // Only the pose knows of the overlay. `_playing`, the clock and `_turn` stay as they are, and
    // the overlay's own events aren't raised.
    if (found) _pose.SetOverlay(found);
    return found;
}

void SkeletonAnimation::Begin(const Skeleton::BoundMotion& motion, bool isLooped) {
    // Asking for the same loop in every frame doesn't restart it. A strike that isn't looped fails
    // this test and begins again from 0.
    if (&motion == _playing && isLooped && _isLooped) return;
    _pose.SetMotion(&motion, MixSeconds);
    _playing = &motion;
    _isLooped = isLooped;
    _isEnded = false;
    _time = 0.0f;
    ++_turn;
}

void SkeletonAnimation::OnAnimate() {
    const float passed = (_isOnRealTime ? Time::RealDelta() : Time::Delta()) * _speed;
    if (_isPaused || passed <= 0.0f) return;
    // Comes before the test for the end, so that a mix or an overlay still runs out on a figure
    // whose motion is over.
    _pose.Pass(passed);
    if (!_playing || _isEnded) return;

    const float seconds = _playing->motion->seconds;
    const float from = _time;
    const float to = _time + passed;
    const bool isEnd = to >= seconds;
    // From 0.9 with 0.3 passed in a motion of 1 second, a loop goes on at 0.2, while any other
    // stays at 1.0, its last pose.
    _time = !isEnd ? to : _isLooped ? std::fmod(to, seconds) : seconds;
    _isEnded = isEnd && !_isLooped;
    _pose.SetTime(_time);

    const uint32_t turn = _turn;
    RaiseEvents(from, std::min(to, seconds));
    // The rest of the way after the loop has come round. It starts below 0 so that an event at
    // time 0 is raised too.
    if (isEnd && _isLooped && turn == _turn) RaiseEvents(-1.0f, _time);
    if (_isEnded && turn == _turn) OnMotionEndedEvent();
}

void SkeletonAnimation::RaiseEvents(float from, float to) {
    const uint32_t turn = _turn;
    for (const MotionEvent& event : _playing->motion->events) {
        // After `from`, up to and including `to`: an event right on the border between two frames
        // belongs to the earlier one and isn't raised twice.
        if (event.time <= from || event.time > to) continue;
        OnMotionEvent(event.name);
        if (turn != _turn) return;
    }
}

// ---- how it looks

void SkeletonAnimation::ResetPieces() {
    _pieces.clear();
    _attachments.clear();
    if (!_skeleton) return;
    // One piece for each part, in the same order. FindPiece depends on this when it takes a part's
    // index for the piece's.
    for (const Skeleton::Part& part : _skeleton->GetParts()) _pieces.push_back({part.picture, part.bone});
}

bool SkeletonAnimation::SetSkin(std::string_view name) {
    const Picture* skin = _skeleton && !name.empty() ? _skeleton->FindSkin(name) : nullptr;
    // An unknown name leaves the figure untouched. Beyond this point the pieces begin anew, so
    // alphas set earlier are lost along with the attachments.
    if (!skin && !name.empty()) return false;
    ResetPieces();
    _skin = name;
    if (!skin) return true;
    for (Piece& piece : _pieces) {
        // A part that the skin doesn't bring keeps the skeleton's own picture.
        if (const Picture* part = skin->FindPart(piece.picture->GetId())) piece.picture = part;
    }
    return true;
}

SkeletonAnimation::Piece* SkeletonAnimation::FindPiece(std::string_view part) {
    if (!_skeleton) return nullptr;
    const std::vector<Skeleton::Part>& parts = _skeleton->GetParts();
    const auto found = std::find_if(parts.begin(), parts.end(), [&](const Skeleton::Part& own) { return own.picture->GetId() == part; });
    return found == parts.end() ? nullptr : &_pieces[found - parts.begin()];
}

bool SkeletonAnimation::SetPartAlpha(std::string_view part, float alpha) {
    Piece* piece = FindPiece(part);
    if (piece) piece->alpha = alpha;
    return piece;
}

bool SkeletonAnimation::SetAttachment(std::string_view part, const Picture* picture, float degrees, float scale, const Material* material) {
    Piece* piece = FindPiece(part);
    if (!piece) return false;
    const Vec2 joint = _skeleton->GetBones()[piece->bone].at;
    int& index = piece->attachment;
    // A part keeps its slot, so a second attachment replaces the first. A null picture fills the
    // slot as well, and Draw then leaves the place empty instead of going back to the part's
    // picture.
    if (index < 0) {
        index = int(_attachments.size());
        _attachments.emplace_back();
    }
    // Read from the right: scaled, turned, then moved to where the joint was drawn. From there the
    // bone's place carries it like any part.
    _attachments[index] = {picture, Affine::Move(joint) * Affine::Turn(degrees) * Affine::Scale(Vec2(scale)), material};
    return true;
}

Vec3 SkeletonAnimation::GetBonePosition(std::string_view bone) const {
    if (!_skeleton) return GetTransform().GetPosition();
    const int index = std::max(_skeleton->FindBone(bone), 0);
    // The joint as it was drawn goes through the bone to where it is now, then from picture units
    // to those of the object, and last into the world.
    return GetTransform().ToWorld(Vec3(_pose.GetBones()[index](_skeleton->GetBones()[index].at) * _scale * View().pictureUnit, 0.0f));
}

void SkeletonAnimation::Draw(DrawList& list, const View& view) {
    const Affine place = view.GetPicturePlace(GetTransform().GetMatrix()) * Affine::Scale(Vec2(_scale));
    const std::vector<Affine>& bones = _pose.GetBones();
    const PictureLook look = GetLook();
    for (const Piece& piece : _pieces) {
        const Affine bone = place * bones[piece.bone];
        // Stretched to nothing.
        if (bone.x == Vec2(0.0f)) continue;
        if (piece.attachment >= 0) DrawAttachment(_attachments[piece.attachment], bone, list);
        else if (piece.alpha >= 1.0f) list.DrawPicture(*piece.picture, bone, look);
        else DrawFaded(piece, bone, look, list);
    }
}

void SkeletonAnimation::DrawFaded(const Piece& piece, const Affine& bone, PictureLook look, DrawList& list) {
    // `look` is a copy, so the fading stays with this piece: a tint alpha of 200 and a piece alpha
    // of 0.5 give 100.
    look.tint.a = uint8_t(float(look.tint.a) * piece.alpha);
    list.DrawPicture(*piece.picture, bone, look);
}

void SkeletonAnimation::DrawAttachment(const Attachment& attachment, const Affine& bone, DrawList& list) const {
    const auto& [picture, offset, material] = attachment;
    if (picture) list.DrawPicture(*picture, bone * offset, material ? material->GetLook(GetTint()) : GetLook());
}
