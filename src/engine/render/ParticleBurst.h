#pragma once

#include "engine/render/Renderer.h"

class Picture;

/// A handful of small pictures that fly apart when the object is enabled: sparks, dust, leaves. Where each one is
/// follows from its number and the time, so that nothing is kept or moved between frames.
class ParticleBurst final : public Renderer {
public:
    /// Once more from the beginning.
    void Play();
    /// The last one is gone; never so for bursts that repeat.
    bool IsOver() const;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void Draw(DrawList& list, const View& view) override;

private:
    struct Range {
        float from;
        float to;

        void Fields(FieldVisitor& fields);
        float At(float share) const { return from + (to - from) * share; }
    };

    /// What all particles of one frame share.
    struct Frame;

    void DrawOne(const Frame& frame, uint32_t seed, float age) const;

    /// None: a soft spot of light.
    const Picture* _picture = nullptr;
    int32_t _count = 8;
    /// Seconds between bursts; 0 for a single one.
    float _interval = 0.0f;
    /// Seconds that one lives.
    Range _life{0.3f, 0.5f};
    /// Where they begin: anywhere within this distance.
    float _radius = 0.0f;
    /// In degrees; 90 is upwards.
    float _direction = 90.0f;
    float _spread = 360.0f;
    /// At the begin; they slow down until they stand still.
    Range _speed{1.0f, 3.0f};
    Vec2 _gravity{0.0f};
    /// From the begin of its life to the end.
    Range _size{0.3f, 0.0f};
    Range _alpha{1.0f, 1.0f};
    /// Degrees a second.
    Range _turn{0.0f, 0.0f};

    double _start = 0.0;
    uint32_t _seed = 0;
};
