#include "bench/Allocations.h"
#include "bench/Ratio.h"
#include "engine/assets/Assets.h"
#include "engine/Engine.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/ParticleBurst.h"
#include "engine/render/Pictures.h"
#include "engine/render/RegisterRender.h"
#include "engine/render/TextLayout.h"
#include "engine/render/View.h"
#include "engine/scene/Scene.h"

#include <array>
#include <cmath>
#include <filesystem>
#include <memory>
#include <string>

namespace {

/// A figure whose parts all move.
class Puppet final : public Renderer {
public:
    const Picture* figure = nullptr;

    void Draw(DrawList& list, const View& view) override {
        const Affine place = view.GetPicturePlace(GetTransform().GetMatrix());
        float angle = 0.0f;
        for (const auto& part : figure->GetParts()) {
            angle += 1.0f;
            const Vec2 joint = part->GetFrame().GetCenter();
            list.DrawPicture(*part, place * Affine::Move(joint) * Affine::Turn(angle) * Affine::Move(-joint), GetLook());
        }
    }
};

/// A busy battle: 300 figures of many parts that all move, 300 bursts, and a screen full of panels and texts.
class BusyFrame {
public:
    BusyFrame() {
        RegisterRender(_engine.GetClasses());
        _engine.GetAssets().Open(Assets::FindFolder());
        Pictures::SetCacheFolder(std::filesystem::temp_directory_path() / "barrowlight-bench");
        const Quat tilt = FromDegrees({-45.0f, 0.0f, 0.0f});
        SceneObject& camera = _engine.GetScene().MakeObject("Camera");
        camera.GetTransform().SetLocal({0.0f, -10.0f, -10.0f}, tilt, Vec3(1.0f));
        camera.AddComponent<Camera>();

        static constexpr const char* figures[] = {"art/figures/hero", "art/figures/skeleton", "art/figures/ghoul"};
        for (int i = 0; i < 300; ++i) {
            const Vec3 place(float(i % 20) * 0.4f - 4.0f, float(i / 20) - 7.0f, 0.0f);
            SceneObject& figure = _engine.GetScene().MakeObject("Figure");
            figure.GetTransform().SetLocal(place, tilt, Vec3(0.4f));
            figure.AddComponent<Puppet>().figure = Pictures::Get(figures[i % 3]);
            _figures.push_back(&figure);
            SceneObject& burst = _engine.GetScene().MakeObject("Burst");
            burst.GetTransform().SetLocalPosition(place);
            burst.AddComponent<ParticleBurst>();
        }
        for (size_t i = 0; i < _labels.size(); ++i) _labels[i].Set("영혼 " + std::to_string(i * 997), {.size = 32.0f});
    }

    void Prepare() {
        _time += 1.0f / 60.0f;
        for (SceneObject* figure : _figures) figure->GetTransform().SetPosition(figure->GetTransform().GetPosition() + Vec3(std::sin(_time) * 0.01f, 0.0f, 0.0f));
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

    const DrawList& GetList() const { return _list; }

private:
    Engine _engine{Clock::EKind::Virtual};
    std::vector<SceneObject*> _figures;
    std::array<TextLayout, 100> _labels;
    DrawList _list;
    float _time = 0.0f;
};

void PrepareFrames(benchmark::State& state) {
    BusyFrame frame;
    frame.Prepare();
    for (auto _ : state) frame.Prepare();
}

void FillArrays(benchmark::State& state) {
    BusyFrame frame;
    frame.Prepare();
    std::vector<DrawList::Vertex> vertices(frame.GetList().GetVertices().size());
    std::vector<uint16_t> indices(frame.GetList().GetIndices().size());
    float number = 0.0f;
    for (auto _ : state) {
        number += 1.0f;
        for (DrawList::Vertex& vertex : vertices) vertex = {{number, number}, {number, number}, {}};
        for (uint16_t& index : indices) index = uint16_t(number);
        benchmark::DoNotOptimize(vertices.data());
        benchmark::DoNotOptimize(indices.data());
        benchmark::ClobberMemory();
    }
}

double CountFrameAllocations() {
    BusyFrame frame;
    for (int i = 0; i < 10; ++i) frame.Prepare();
    const int64_t before = CountAllocations();
    for (int i = 0; i < 100; ++i) frame.Prepare();
    return double(CountAllocations() - before);
}

}

static const Ratio frame("frame of 300 figures, 300 effects and the interface", 20.0, PrepareFrames, FillArrays);
static const Figure allocations("allocations in 100 such frames", 0.0, CountFrameAllocations);
