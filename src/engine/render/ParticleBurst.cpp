/*
 * Draws bursts of small pictures without keeping a single particle: Play notes just a start time
 * and a seed. Each Draw works out which bursts may still live and gives DrawOne a seed made from
 * the numbers of the burst and the particle. From that seed Chance yields the same life, speed and
 * direction in each frame, so that only the age moves a particle along.
 */
#include "engine/render/ParticleBurst.h"

#include "engine/core/Fields.h"
#include "engine/core/SharedState.h"
#include "engine/core/Time.h"
#include "engine/render/Picture.h"
#include "engine/render/Pictures.h"
#include "engine/render/View.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>

/// Bursts look different from each other, without drawing on the chance that decides battles.
static SharedState<uint32_t> nextSeed;

namespace {

/// Numbers from 0 to 1, the same ones for the same seed: four out of every 64 bits.
class Chance {
public:
    explicit Chance(uint64_t seed) : _seed(seed) {}

    float Next() {
        if (_left == 0) {
            _seed += 0x9E3779B97F4A7C15u;
            _bits = (_seed ^ (_seed >> 30)) * 0xBF58476D1CE4E5B9u;
            _bits ^= _bits >> 29;
            _left = 4;
        }
        --_left;
        // The greatest is 65535/65536, so 1 itself is not reached.
        const auto number = float(_bits & 0xFFFF) / 65536.0f;
        _bits >>= 16;
        return number;
    }

private:
    uint64_t _seed;
    uint64_t _bits = 0;
    int _left = 0;
};

}

/// Directions, as exact as sparks need them.
static const std::array<Vec2, 512> directions = [] {
    std::array<Vec2, 512> all;
    for (size_t i = 0; i < all.size(); ++i) all[i] = Affine::Turn(float(i) * 360.0f / float(all.size())).x;
    return all;
}();

// Negative degrees work too: -10 gives index -14, which wraps around as size_t and, since 512
// divides the range of size_t, ends at 498.
static Vec2 Toward(float degrees) { return directions[size_t(int(degrees * (float(directions.size()) / 360.0f))) % directions.size()]; }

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

bool ParticleBurst::IsOver() const { return _interval <= 0.0f && Time::IsDue(_start + std::max(_life.from, _life.to)); }

struct ParticleBurst::Frame {
    DrawList& list;
    const Picture& picture;
    float unitsPerSize;
    Affine place;
    PictureLook look;
};

void ParticleBurst::Draw(DrawList& list, const View& view) {
    const Picture& picture = _picture ? *_picture : Pictures::Glow();
    const Frame frame{list, picture, 1.0f / picture.GetSize().x, view.GetPlace(GetTransform().GetMatrix()), GetLook()};
    const double passed = Time::Now() - _start;
    int64_t burst = 0;
    int64_t last = 0;
    if (_interval > 0.0f) {
        last = int64_t(passed / _interval);
        // The first of which one may still live.
        const double over = (passed - std::max(_life.from, _life.to)) / _interval;
        // With an interval of 1, a longest life of 1.5 and 3.4 seconds passed, `last` is 3 and
        // `over` is 1.9, so bursts 2 and 3 are drawn, at ages 1.4 and 0.4. The 1 is added because
        // a burst exactly as old as the longest life is gone already.
        burst = over < 0.0 ? 0 : int64_t(over) + 1;
    }
    for (; burst <= last; ++burst) {
        // Subtracted as doubles and only then made a float, so that ages stay fine after a long
        // time.
        const auto age = float(passed - double(burst) * _interval);
        for (int32_t i = 0; i < _count; ++i) DrawOne(frame, _seed + uint32_t(burst) * 7919u + uint32_t(i) * 104729u, age);
    }
}

void ParticleBurst::DrawOne(const Frame& frame, uint32_t seed, float age) const {
    // The order of the calls to Next decides which number goes where: one more call in between
    // changes every later trait of the particle.
    Chance chance(seed);
    const float life = _life.At(chance.Next());
    // This also catches a life of 0 before the division by it.
    if (age >= life) return;
    const float share = age / life;
    const float scale = _size.At(share) * frame.unitsPerSize;
    const float alpha = _alpha.At(share);
    if (scale <= 0.0f || alpha <= 0.0f) return;

    // Its speed falls evenly to nothing.
    const float way = _speed.At(chance.Next()) * life * (share - share * share * 0.5f);
    // At speed 2 and life 0.4 a particle ends 0.4 units away, half of what it would cover at full
    // speed. Gravity is added apart from that and isn't slowed.
    Vec2 position = Toward(_direction + (chance.Next() - 0.5f) * _spread) * way + _gravity * (age * age * 0.5f);
    // The root spreads them evenly over the disc: a quarter of them begin within half the radius.
    if (_radius > 0.0f) position += Toward(chance.Next() * 360.0f) * (std::sqrt(chance.Next()) * _radius);
    // Only the axes are scaled. The position goes through the unscaled place, so that speed and
    // radius don't depend on the size of the picture.
    Affine place{frame.place.x * scale, frame.place.y * scale, frame.place(position)};
    if (_turn.from != 0.0f || _turn.to != 0.0f) place = place * Affine::Turn(_turn.At(chance.Next()) * age);

    PictureLook look = frame.look;
    look.tint.a = uint8_t(float(frame.look.tint.a) * std::min(alpha, 1.0f) + 0.5f);
    frame.list.DrawPicture(frame.picture, place, look);
}
