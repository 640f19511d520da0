#pragma once

#include "engine/animation/SkeletonPose.h"
#include "engine/core/Event.h"
#include "engine/render/Renderer.h"

#include <string>
#include <string_view>
#include <vector>

/// A living figure, in the world or in the interface: draws the parts of a skeleton's picture and moves them.
class SkeletonAnimation final : public Renderer {
public:
    const Skeleton* GetSkeleton() const { return _skeleton; }
    /// Another figure, which begins anew.
    void SetSkeleton(const Skeleton* skeleton);

    /// Mixes over from what it does now. What isn't looped ends in its last pose; a looped motion that is on
    /// already goes on. False, and an error in the log, where the skeleton has no such motion.
    bool Play(std::string_view motion);
    /// Looped or not, whatever the motion itself says.
    bool Play(std::string_view motion, bool isLooped);
    /// Lays a short motion on top of what it does, without ending that: it is hit and walks on.
    bool PlayOver(std::string_view motion);
    /// Empty where it does nothing.
    std::string_view GetMotion() const { return _playing ? _playing->name : std::string_view(); }

    void SetSpeed(float speed) { _speed = speed; }
    /// Stands still as it is.
    void SetPaused(bool isPaused) { _isPaused = isPaused; }

    /// Other pictures for some of its parts; none for the skeleton's own. What was attached goes. False where
    /// there is no such skin.
    bool SetSkin(std::string_view name);
    /// Shows another picture in the place of a part, with its pivot at the part's joint. None shows nothing there.
    bool SetAttachment(std::string_view part, const Picture* picture, float degrees = 0.0f, float scale = 1.0f, const Material* material = nullptr);

    /// How much of a part can be seen, besides the tint of the whole. False where there is none.
    bool SetPartAlpha(std::string_view part, float alpha);

    /// Where a bone's joint is now, in the world. An unknown one counts as the root.
    Vec3 GetBonePosition(std::string_view bone) const;

    /// A motion that isn't looped has come to its end.
    Event<> OnMotionEndedEvent;
    /// The motion got to one of its events.
    Event<const std::string&> OnMotionEvent;

    /// What its file wants of it, and its skeleton hasn't; empty where all is there.
    std::string FindProblem() const;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnAnimate() override;
    void Draw(DrawList& list, const View& view) override;

private:
    struct Piece {
        const Picture* picture;
        int bone;
        /// Among the attachments.
        int attachment = -1;
        float alpha = 1.0f;
    };
    struct Attachment {
        const Picture* picture;
        Affine offset;
        const Material* material;
    };

    /// None where there is no such part.
    Piece* FindPiece(std::string_view part);
    const Skeleton::BoundMotion* FindMotion(std::string_view name) const;
    void Begin(const Skeleton::BoundMotion& motion, bool isLooped);
    void BeginLife();
    void ResetPieces();
    void RaiseEvents(float from, float to);
    static void DrawFaded(const Piece& piece, const Affine& bone, PictureLook look, DrawList& list);
    void DrawAttachment(const Attachment& attachment, const Affine& bone, DrawList& list) const;

    const Skeleton* _skeleton = nullptr;
    std::string _motion = "idle";
    std::string _skin;
    float _speed = 1.0f;
    /// How large it is beside its picture.
    float _scale = 1.0f;
    bool _isOnRealTime = false;

    SkeletonPose _pose;
    std::vector<Piece> _pieces;
    std::vector<Attachment> _attachments;
    const Skeleton::BoundMotion* _playing = nullptr;
    float _time = 0.0f;
    /// Counts what was begun and ended, so that whoever is told of an event may begin something else or hide the figure.
    uint32_t _turn = 0;
    bool _isLooped = false;
    bool _isEnded = false;
    bool _isPaused = false;
};
