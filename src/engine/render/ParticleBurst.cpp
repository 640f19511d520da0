#include "engine/render/ParticleBurst.h"

#include "engine/core/Fields.h"
#include "engine/core/SharedState.h"
#include "engine/core/Time.h"
#include "engine/render/Picture.h"
#include "engine/render/Pictures.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>

/// Bursts look different from each other, without drawing on the chance that decides battles.
static SharedState<uint32_t> nextSeed;

namespace {

/// Numbers from 0 to 1, the same ones for the same seed.
class Chance {
public:
    explicit Chance(uint32_t seed) : _bits(seed) {}

    float Next() {
        _bits += 0x9E3779B9u;
        uint32_t mixed = (_bits ^ (_bits >> 16)) * 0x85EBCA6Bu;
        mixed = (mixed ^ (mixed >> 13)) * 0xC2B2AE35u;
        return float((mixed ^ (mixed >> 16)) >> 8) / float(1 << 24);
    }

private:
    uint32_t _bits;
};

}

void ParticleBurst::Range::Fields(FieldVisitor& fields) { fields("from", from)("to", to); }

void ParticleBurst::Fields(FieldVisitor& fields) {
    Renderer::Fields(fields);
    fields("picture", _picture)("count", _count)("interval", _interval)("life", _life)("radius", _radius);
    fields("direction", _direction)("spread", _spread)("speed", _speed)("gravity", _gravity);
    fields("size", _size)("alpha", _alpha)("turn", _turn);
}

void ParticleBurst::OnEnable() {
    Renderer::OnEnable();
    Play();
}

void ParticleBurst::Play() {
    _start = Time::Now();
    _seed = (*nextSeed)++ * 0x10001u;
}

bool ParticleBurst::IsOver() const { return _interval <= 0.0f && Time::Now() - _start >= std::max(_life.from, _life.to); }

void ParticleBurst::Draw(DrawList& list, const View& view) {
    const double passed = Time::Now() - _start;
    const double longest = std::max(_life.from, _life.to);
    int64_t burst = 0;
    int64_t last = 0;
    if (_interval > 0.0f) {
        last = int64_t(passed / _interval);
        burst = std::max<int64_t>(int64_t((passed - longest) / _interval), 0);
    }
    for (; burst <= last; ++burst) {
        const auto age = float(passed - double(burst) * _interval);
        for (int32_t i = 0; i < _count; ++i) DrawOne(list, view, _seed + uint32_t(burst) * 7919u + uint32_t(i) * 104729u, age);
    }
}

void ParticleBurst::DrawOne(DrawList& list, const View& view, uint32_t seed, float age) const {
    Chance chance(seed);
    const float life = _life.At(chance.Next());
    if (age >= life) return;
    const float share = age / life;
    const float angle = glm::radians(_direction + (chance.Next() - 0.5f) * _spread);
    const float startAngle = chance.Next() * 2.0f * glm::pi<float>();
    const float startDistance = std::sqrt(chance.Next()) * _radius;
    // Its speed falls evenly to nothing.
    const float way = _speed.At(chance.Next()) * life * (share - share * share * 0.5f);
    const Vec2 position = Vec2(std::cos(startAngle), std::sin(startAngle)) * startDistance + Vec2(std::cos(angle), std::sin(angle)) * way + _gravity * (age * age * 0.5f);

    const Picture& picture = _picture ? *_picture : Pictures::Glow();
    const float scale = _size.At(share) / picture.GetSize().x;
    if (scale <= 0.0f) return;
    PictureLook look = GetLook();
    look.tint = look.tint.WithAlpha(_alpha.At(share) * look.tint.a / 255.0f);
    const Affine place = view.GetPlace(GetTransform().GetMatrix()) * Affine::Move(position);
    list.DrawPicture(picture, place * Affine::Turn(_turn.At(chance.Next()) * age) * Affine::Scale(Vec2(scale)), look);
}
