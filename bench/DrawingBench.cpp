/*
 * Measures what it costs to prepare a crowded frame up to its lists of vertices and batches, and
 * counts its draw calls, uploads and allocations. The constructor builds the scene, hands the
 * engine a drawing function and runs until the pictures are there; from then on each frame that
 * the engine runs fills the world's list and prepares the interface. The time is compared with
 * that of writing equally many vertices into a plain array.
 */
#include "bench/Allocations.h"
#include "bench/FillVertices.h"
#include "bench/FullInterface.h"
#include "bench/Ratio.h"
#include "engine/animation/Skeleton.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"
#include "engine/Engine.h"
#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/ParticleBurst.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Interface.h"
#include "startup/RegisterAll.h"

#include <nlohmann/json.hpp>

#include <filesystem>
#include <optional>

namespace {

/// A busy battle: 300 walking figures, 300 bursts that repeat, and the interface, of which a number changes.
class BusyFrame {
public:
    BusyFrame() {
        RegisterAll(_engine.GetClasses());
        _engine.GetAssets().Open(Assets::FindFolder());
        Pictures::SetCacheFolder(std::filesystem::temp_directory_path() / "barrowlight-bench");
        // The camera and the figures share this tilt, so the figures face the camera squarely.
        const Quat tilt = FromDegrees({-45.0f, 0.0f, 0.0f});
        SceneObject& camera = _engine.GetScene().MakeObject("Camera");
        camera.GetTransform().SetLocal({0.0f, -10.0f, -10.0f}, tilt, Vec3(1.0f));
        camera.AddComponent<Camera>();

        static constexpr const char* figures[] = {"art/figures/hero.skeleton", "art/figures/skeleton.skeleton", "art/figures/ghoul.skeleton"};
        const auto burst = nlohmann::ordered_json::parse(R"({"count": 8, "interval": 0.5, "life": {"from": 0.5, "to": 0.5}})");
        for (int i = 0; i < 300; ++i) {
            SceneObject& object = _engine.GetScene().MakeObject("Figure");
            // Rows of 20, centred roughly on the origin: x goes from -4 to 3.6 and y from -7 to 7,
            // as 300 figures fill 15 rows.
            object.GetTransform().SetLocal({float(i % 20) * 0.4f - 4.0f, float(i / 20) - 7.0f, 0.0f}, tilt, Vec3(0.4f));
            SkeletonAnimation& figure = object.AddComponent<SkeletonAnimation>();
            figure.SetSkeleton(&_engine.GetAssets().Require<Skeleton>(figures[i % 3]));
            figure.Play("walk");
            JsonFieldReader reader(burst, [](const std::string&, const std::string&) {});
            object.AddComponent<ParticleBurst>().Fields(reader);
        }
        // Needs the engine and its open assets, and must be there before the first frame is drawn,
        // because Draw changes it.
        _interface.emplace();
        // The function keeps a pointer to this object, which therefore has to stay where it was
        // made.
        _engine.SetDrawing([this] { Draw(); });
        // Until every size of every picture was drawn once.
        _engine.RunFor(2.1);
    }

    void Prepare() { _engine.RunFrame(); }
    // The world's list is the one left by the last frame, while the interface is drawn anew into a
    // list of its own for the count.
    size_t CountVertices() const { return _world.GetVertices().size() + _interface->Draw().GetVertices().size(); }
    size_t CountBatches() const { return _world.GetBatches().size() + _interface->Draw().GetBatches().size(); }

private:
    void Draw() {
        _world.Clear();
        Camera::DrawAll(_world);
        _interface->Change();
        _engine.GetInterface().Prepare();
    }

    // Declared first and so destroyed last, because the interface keeps pointers to objects in the
    // engine's scene.
    Engine _engine{Clock::EKind::Virtual};
    std::optional<FullInterface> _interface;
    DrawList _world;
};

void PrepareFrames(benchmark::State& state) {
    BusyFrame frame;
    for (auto _ : state) frame.Prepare();
}

// The temporary frame lives until FillVertices returns, but only its count is used.
void FillArrays(benchmark::State& state) { FillVertices(state, BusyFrame().CountVertices()); }

double CountDrawCalls() { return double(BusyFrame().CountBatches()); }

/// Pictures and letters that come new to the graphics card.
double CountUploads() {
    BusyFrame frame;
    // Goes over all pages of the atlas, takes the changes that wait there and gives their number.
    const auto take = [] {
        size_t count = 0;
        for (size_t page = 0; page < Atlas::Get().GetPageCount(); ++page) count += Atlas::Get().TakeChanges(page).size();
        return count;
    };
    // Throws away what the set-up left behind, so that only changes from the 100 frames are
    // counted.
    take();
    for (int i = 0; i < 100; ++i) frame.Prepare();
    return double(take());
}

double CountFrameAllocations() {
    BusyFrame frame;
    const int64_t before = CountAllocations();
    for (int i = 0; i < 100; ++i) frame.Prepare();
    // The sum over all 100 frames, so a single allocation in one of them is enough to show.
    return double(CountAllocations() - before);
}

}

static const Ratio frame("frame of 300 figures, 300 effects and the interface", 20.0, PrepareFrames, FillArrays);
static const Figure drawCalls("draw calls of that frame", 10.0, CountDrawCalls);
static const Figure uploads("uploads in 100 such frames", 0.0, CountUploads);
static const Figure allocations("allocations in 100 such frames", 0.0, CountFrameAllocations);
