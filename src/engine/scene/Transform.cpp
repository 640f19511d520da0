/*
 * Keeps a scene object's local position, rotation and scale, and works out its world matrix only
 * on demand. A change marks the transform and everything below it as stale and tells the watchers.
 * The next call of GetMatrix or GetVersion then runs Update, which asks the parent for its matrix
 * first, so a whole chain of stale parents is refreshed from the top down.
 */
#include "engine/scene/Transform.h"

#include "engine/scene/SceneObject.h"

#include <glm/gtc/matrix_inverse.hpp>
#include <glm/matrix.hpp>

#include <cmath>
#include <utility>

void Transform::SetLocalPosition(Vec3 position) {
    if (_localPosition == position) return;
    _localPosition = position;
    MarkMoved();
}

void Transform::SetLocalRotation(Quat rotation) {
    if (_localRotation == rotation) return;
    _localRotation = rotation;
    MarkMoved();
}

void Transform::SetLocalScale(Vec3 scale) {
    if (_localScale == scale) return;
    _localScale = scale;
    MarkMoved();
}

// Doesn't compare with the old values as the single setters do, so it counts as a move even when
// nothing differs.
void Transform::SetLocal(Vec3 position, Quat rotation, Vec3 scale) {
    _localPosition = position;
    _localRotation = rotation;
    _localScale = scale;
    MarkMoved();
}

Quat Transform::GetRotation() const {
    const Transform* parent = GetParent();
    return parent ? parent->GetRotation() * _localRotation : _localRotation;
}

Vec3 Transform::GetScale() const {
    const Transform* parent = GetParent();
    return parent ? parent->GetScale() * _localScale : _localScale;
}

void Transform::SetPosition(Vec3 position) {
    const Transform* parent = GetParent();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(Quat rotation) {
    const Transform* parent = GetParent();
    // World rotation is parent * local, so the parent's inverse on the left leaves the local part.
    SetLocalRotation(parent ? glm::inverse(parent->GetRotation()) * rotation : rotation);
}

Vec3 Transform::ToWorld(Vec3 localPoint) const { return Vec3(GetMatrix() * glm::vec4(localPoint, 1.0f)); }

Vec3 Transform::ToLocal(Vec3 worldPoint) const {
    const glm::mat4& matrix = GetMatrix();
    // The world itself, in which most things stand.
    if (matrix == glm::mat4(1.0f)) return worldPoint;
    // Something scaled to nothing has no inside: every point is its own place.
    if (std::abs(glm::determinant(glm::mat3(matrix))) < 1e-12f) return Vec3(0.0f);
    return Vec3(glm::affineInverse(matrix) * glm::vec4(worldPoint, 1.0f));
}

const Transform* Transform::GetParent() const {
    const SceneObject* parent = _object.GetParent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::MarkMoved() {
    MarkStale();
    _object.MarkChanged();
}

void Transform::MarkStale() {
    // Relies on everything below a stale transform being stale already, which holds because Update
    // refreshes the parent before the child.
    if (_isStale) return;
    _isStale = true;
    TellWatchers();
    for (const auto& child : _object.GetChildren()) child->GetTransform().MarkStale();
}

// The link is inside the watcher itself, so a watcher can be in one list at a time, and only once.
void Transform::AddWatcher(PlaceWatcher& watcher) { watcher._nextWatcher = std::exchange(_watchers, &watcher); }

void Transform::RemoveWatcher(PlaceWatcher& watcher) {
    for (PlaceWatcher** link = &_watchers; *link; link = &(*link)->_nextWatcher) {
        if (*link != &watcher) continue;
        *link = watcher._nextWatcher;
        return;
    }
}

void Transform::TellWatchers() const {
    for (PlaceWatcher* watcher = _watchers; watcher; watcher = watcher->_nextWatcher) watcher->OnPlaceChanged();
}

void Transform::Update() const {
    glm::mat4 local = glm::mat4_cast(_localRotation);
    // Scaling the columns equals rotation * scale: a point is scaled first, then turned, then
    // moved.
    local[0] *= _localScale.x;
    local[1] *= _localScale.y;
    local[2] *= _localScale.z;
    local[3] = glm::vec4(_localPosition, 1.0f);
    const Transform* parent = GetParent();
    _matrix = parent ? parent->GetMatrix() * local : local;
    _isStale = false;
    ++_version;
}
