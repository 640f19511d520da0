#pragma once

#include "engine/animation/Motion.h"

#include <string_view>

class Picture;

/// How the parts of a figure's picture hang together, and what the figure can do.
///
///     { "class": "Skeleton", "guid": "…", "picture": "art/figures/hero",
///       "bones": { "body": { "at": [0, 96] }, "head": { "parent": "body", "at": [0, 170] } },
///       "motionSets": ["art/figures/biped"] }
///
/// A bone's "at" is its joint, measured as the picture is: from the pivot, with y upwards. Each part of the picture
/// follows the bone of its own name unless "parts" says otherwise; "root" is the whole figure.
class Skeleton final : public Asset {
public:
    struct Bone {
        std::string parent = "root";
        Vec2 at{0.0f};
        /// Nothing for what only shows when a motion stretches it, such as the trail of a blade.
        Vec2 stretch{1.0f};
        int parentIndex = 0;

        void Fields(FieldVisitor& fields);
    };
    struct BoundCurve {
        int bone;
        BoneCurve curve;
    };
    /// A motion with what it does to the bones.
    struct BoundMotion {
        std::string_view name;
        const Motion* motion;
        std::vector<BoundCurve> turns;
        std::vector<BoundCurve> moves;
        std::vector<BoundCurve> stretches;

        void Add(int bone, const BoneTrack& track);
        /// The other bones stay as they are.
        void Apply(std::vector<BonePose>& poses, float time) const;
    };
    struct Part {
        const Picture* picture;
        int bone;
    };

    /// Parents come before their children; the first is the root.
    const std::vector<Bone>& GetBones() const { return _boneList; }
    /// Of each bone, while nothing moves it.
    const std::vector<BonePose>& GetRestPoses() const { return _restPoses; }
    /// -1 where there is none.
    int FindBone(std::string_view name) const;
    /// None where it can't do that.
    const BoundMotion* FindMotion(std::string_view name) const;
    const std::vector<BoundMotion>& GetMotions() const { return _boundMotions; }

    /// In the order in which they are drawn. Reads the picture when first asked.
    const std::vector<Part>& GetParts() const;
    /// The picture that a skin brings along for some of the parts; none where there is no such skin.
    const Picture* FindSkin(std::string_view name) const;

    void Fields(FieldVisitor& fields) override;
    void OnFieldsRead() override;

private:
    void Bind(const OrderedMap<std::string, Motion>& motions, bool isOwn);

    const Picture* _picture = nullptr;
    OrderedMap<std::string, Bone> _bones;
    /// Which bone a part follows, where that isn't the one of its name.
    OrderedMap<std::string, std::string> _partBones;
    OrderedMap<std::string, const Picture*> _skins;
    std::vector<const MotionSet*> _motionSets;
    OrderedMap<std::string, Motion> _motions;

    std::vector<Bone> _boneList;
    std::vector<BonePose> _restPoses;
    std::vector<BoundMotion> _boundMotions;
    mutable std::vector<Part> _parts;
};
