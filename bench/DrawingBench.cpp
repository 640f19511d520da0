#include "bench/Allocations.h"
#include "bench/Ratio.h"
#include "engine/animation/RegisterAnimation.h"
#include "engine/animation/Skeleton.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"
#include "engine/Engine.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/ParticleBurst.h"
#include "engine/render/Pictures.h"
#include "engine/render/RegisterRender.h"
#include "engine/render/TextLayout.h"
#include "engine/scene/Scene.h"

#include <nlohmann/json.hpp>

#include <array>
#include <filesystem>
#include <string>

namespace {

/// A busy battle: 300 walking figures, 300 bursts that repeat, and a screen full of panels, icons and texts.
class BusyFrame {
public:
    BusyFrame() {
        RegisterRender(_engine.GetClasses());
        RegisterAnimation(_engine.GetClasses());
        _engine.GetAssets().Open(Assets::FindFolder());
        Pictures::SetCacheFolder(std::filesystem::temp_directory_path() / "barrowlight-bench");
        const Quat tilt = FromDegrees({-45.0f, 0.0f, 0.0f});
        SceneObject& camera = _engine.GetScene().MakeObject("Camera");
        camera.GetTransform().SetLocal({0.0f, -10.0f, -10.0f}, tilt, Vec3(1.0f));
        camera.AddComponent<Camera>();

        static constexpr const char* figures[] = {"art/figures/hero.skeleton", "art/figures/skeleton.skeleton", "art/figures/ghoul.skeleton"};
        const auto burst = nlohmann::ordered_json::parse(R"({"count": 8, "interval": 0.5, "life": {"from": 0.5, "to": 0.5}})");
        for (int i = 0; i < 300; ++i) {
            SceneObject& object = _engine.GetScene().MakeObject("Figure");
            object.GetTransform().SetLocal({float(i % 20) * 0.4f - 4.0f, float(i / 20) - 7.0f, 0.0f}, tilt, Vec3(0.4f));
            SkeletonAnimation& figure = object.AddComponent<SkeletonAnimation>();
            figure.SetSkeleton(&_engine.GetAssets().Require<Skeleton>(figures[i % 3]));
            figure.Play("walk");
            JsonFieldReader reader(burst, [](const std::string&, const std::string&) {});
            object.AddComponent<ParticleBurst>().Fields(reader);
        }
        for (size_t i = 0; i < _labels.size(); ++i) _labels[i].Set("영혼 " + std::to_string(i * 997), {.size = 32.0f});
        _engine.SetDrawing([this] { Draw(); });
        // Until every size of every picture was drawn once.
        _engine.RunFor(2.1);
    }

    void Prepare() { _engine.RunFrame(); }
    const DrawList& GetList() const { return _list; }

private:
    void Draw() {
        _list.Clear();
        Camera::DrawAll(_list);
        _list.SetPixelsPerUnit(1.0f);
        const Picture& panel = *Pictures::Get("art/ui/panel");
        const Picture& icon = *Pictures::Get("art/icons/gold");
        for (size_t i = 0; i < _labels.size(); ++i) {
            const Affine place{{1.0f, 0.0f}, {0.0f, -1.0f}, {float(i % 5) * 210.0f + 20.0f, float(i / 5) * 90.0f + 90.0f}};
            _list.DrawSliced(panel, place, {{0.0f, 0.0f}, {200.0f, 80.0f}});
            _list.DrawPicture(icon, place, {{8.0f, 16.0f}, {48.0f, 48.0f}});
            _list.DrawText(_labels[i], place * Affine::Move({64.0f, 60.0f}));
        }
    }

    Engine _engine{Clock::EKind::Virtual};
    std::array<TextLayout, 100> _labels;
    DrawList _list;
};

void PrepareFrames(benchmark::State& state) {
    BusyFrame frame;
    for (auto _ : state) frame.Prepare();
}

void FillArrays(benchmark::State& state) {
    std::vector<DrawList::Vertex> vertices(BusyFrame().GetList().GetVertices().size());
    int number = 0;
    for (auto _ : state) {
        ++number;
        for (DrawList::Vertex& vertex : vertices) {
            const float next = float(++number);
            vertex = {{next, next}, {next, next}, {}};
        }
        benchmark::DoNotOptimize(vertices.data());
        benchmark::ClobberMemory();
    }
}

double CountFrameAllocations() {
    BusyFrame frame;
    const int64_t before = CountAllocations();
    for (int i = 0; i < 100; ++i) frame.Prepare();
    return double(CountAllocations() - before);
}

}

static const Ratio frame("frame of 300 figures, 300 effects and the interface", 20.0, PrepareFrames, FillArrays);
static const Figure allocations("allocations in 100 such frames", 0.0, CountFrameAllocations);
