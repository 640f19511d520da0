/*
 * Turns what was read of a skeleton into forms that are quick to use while figures move: a flat
 * list of bones with parent indices, a rest pose for each, and motions whose tracks are tied to
 * bone indices. OnFieldsRead builds them in that order, because Bind looks names up in the bone
 * list. The picture's parts are matched to bones when GetParts is first asked, and are then kept
 * for later calls.
 */
#include "engine/animation/Skeleton.h"

#include "engine/core/Fields.h"
#include "engine/core/Log.h"
#include "engine/render/Picture.h"

#include <algorithm>

void Skeleton::Bone::Fields(FieldVisitor& fields) { fields("parent", parent)("at", at)("stretch", stretch); }

void Skeleton::Fields(FieldVisitor& fields) {
    fields("picture", _picture)("bones", _bones)("parts", _partBones)("skins", _skins)("motionSets", _motionSets)("motions", _motions);
}

void Skeleton::OnFieldsRead() {
    // The root takes index 0 ahead of the entries of `_bones`, so bone i of this list is entry i -
    // 1 there. FindBone counts on that.
    _boneList.assign(1, Bone());
    for (auto& [name, bone] : _bones) {
        // FindBone looks only as far as the list is filled, so a parent must come earlier in
        // `_bones`. This is what lets a pose be worked out in one pass, parents first.
        bone.parentIndex = FindBone(bone.parent);
        if (bone.parentIndex < 0) throw ReadError("bones/" + name + ": there is no bone \"" + bone.parent + "\" before it");
        _boneList.push_back(bone);
    }
    _restPoses.clear();
    for (const Bone& bone : _boneList) _restPoses.push_back({0.0f, Vec2(0.0f), bone.stretch});
    // Own motions take the place of shared ones.
    for (const MotionSet* set : _motionSets) Bind(set->GetMotions(), false);
    Bind(_motions, true);
}

void Skeleton::Bind(const OrderedMap<std::string, Motion>& motions, bool isOwn) {
    for (const auto& [name, motion] : motions) {
        if (motion.seconds <= 0.0f) throw ReadError("motions/" + name + ": lasts no time");
        // Holds a view of the name and a pointer to the motion, not copies, so the map has to
        // outlive it.
        BoundMotion bound{name, &motion, {}, {}, {}};
        for (const auto& [boneName, track] : motion.bones) {
            if (!track.IsInOrder()) throw ReadError("motions/" + name + "/" + boneName + ": times go back");
            const int bone = FindBone(boneName);
            if (bone >= 0) bound.Add(bone, track);
            else if (isOwn) throw ReadError("motions/" + name + ": there is no bone \"" + boneName + "\"");
        }
        // Where two sets both have a "walk", the later one stays.
        std::erase_if(_boundMotions, [&](const BoundMotion& older) { return older.name == name; });
        _boundMotions.push_back(std::move(bound));
    }
}

void Skeleton::BoundMotion::Add(int bone, const BoneTrack& track) {
    const float loop = motion->isLooped ? motion->seconds : 0.0f;
    std::vector<Vec3> degrees;
    // Filled up with a zero so that one kind of curve serves turns too; Apply takes x back out.
    for (const Vec2 entry : track.turn) degrees.emplace_back(entry, 0.0f);
    if (!degrees.empty()) turns.push_back({bone, BoneCurve(degrees, loop)});
    if (!track.move.empty()) moves.push_back({bone, BoneCurve(track.move, loop)});
    if (!track.stretch.empty()) stretches.push_back({bone, BoneCurve(track.stretch, loop)});
}

void Skeleton::BoundMotion::Apply(std::vector<BonePose>& poses, float time) const {
    for (const auto& [bone, curve] : turns) poses[bone].turn = curve.At(time).x;
    for (const auto& [bone, curve] : moves) poses[bone].move = curve.At(time);
    for (const auto& [bone, curve] : stretches) poses[bone].stretch = curve.At(time);
}

int Skeleton::FindBone(std::string_view name) const {
    if (name == "root") return 0;
    for (size_t i = 1; i < _boneList.size(); ++i) {
        if ((_bones.begin() + i - 1)->first == name) return int(i);
    }
    return -1;
}

const Skeleton::BoundMotion* Skeleton::FindMotion(std::string_view name) const {
    const auto found = std::find_if(_boundMotions.begin(), _boundMotions.end(), [&](const BoundMotion& bound) { return bound.name == name; });
    return found == _boundMotions.end() ? nullptr : &*found;
}

const std::vector<Skeleton::Part>& Skeleton::GetParts() const {
    if (!_parts.empty() || !_picture) return _parts;
    for (const auto& part : _picture->GetParts()) {
        const std::string* other = _partBones.Find(part->GetId());
        const int bone = FindBone(other ? *other : part->GetId());
        // An unknown bone gives -1, which becomes 0 below, so the part still shows and follows the
        // root.
        if (bone < 0) Log::Error(GetPath() + ": no bone for the part \"" + part->GetId() + "\"");
        _parts.push_back({part.get(), std::max(bone, 0)});
    }
    return _parts;
}

const Picture* Skeleton::FindSkin(std::string_view name) const {
    const Picture* const* skin = _skins.Find(std::string(name));
    return skin ? *skin : nullptr;
}
