#pragma once

#include "engine/render/Renderer.h"

#include <span>
#include <vector>

class Picture;

/// A line through two or more points, as wide from every side: beams, chains, trails.
class LineRenderer final : public Renderer {
public:
    void SetPoints(std::span<const Vec3> points) { _points.assign(points.begin(), points.end()); }
    void SetPoint(size_t index, Vec3 point);
    const std::vector<Vec3>& GetPoints() const { return _points; }

    void Fields(FieldVisitor& fields) override;
    void Draw(DrawList& list, const View& view) override;

private:
    std::vector<Vec3> _points;
    /// The points are the world's; else the object's own.
    bool _isInWorld = true;
    float _startWidth = 0.1f;
    float _endWidth = 0.1f;
    /// None: a plain line.
    const Picture* _picture = nullptr;
    /// The length of one picture; 0 stretches it over the whole line.
    float _repeat = 0.0f;
    std::vector<Vec2> _onScreen;
};
