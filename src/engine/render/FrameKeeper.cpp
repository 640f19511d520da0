/*
 * Collects pointers to the lists of a frame and sums up what decides its look, so that an
 * unchanged frame is not presented again within the longest pause. Clear begins a frame and
 * Present ends it; Draw may come in between and is then not repeated.
 */
#include "engine/render/FrameKeeper.h"

#include "engine/render/Atlas.h"
#include "engine/render/DrawList.h"
#include "engine/render/Screen.h"

#include <array>
#include <bit>
#include <cstring>
#include <utility>

// Whatever the system did to the window meanwhile is mended after this time.
static constexpr std::chrono::seconds LongestPause{1};

static void Mix(uint64_t& sum, uint64_t value) {
    sum = (sum ^ value) * 0x9E3779B97F4A7C15u;
    // Multiplying carries changes only upwards; this brings the high bits back down.
    sum ^= sum >> 32;
}

static void MixAll(uint64_t& sum, const void* data, size_t size) {
    // Four sums side by side: the processor computes them at once.
    std::array<uint64_t, 4> sums{1, 2, 3, 4};
    const auto* bytes = static_cast<const char*>(data);
    for (; size >= sizeof sums; size -= sizeof sums, bytes += sizeof sums) {
        std::array<uint64_t, 4> values;
        std::memcpy(&values, bytes, sizeof values);
        for (size_t i = 0; i < sums.size(); ++i) Mix(sums[i], values[i]);
    }
    // The last bytes, fewer than 32, are filled up with zeros.
    std::array<uint64_t, 4> rest{};
    if (size > 0) std::memcpy(&rest, bytes, size);
    for (size_t i = 0; i < sums.size(); ++i) Mix(sum, sums[i] + rest[i] * 3);
}

void FrameKeeper::Clear(Color color) {
    _background = color;
    _lists.clear();
    _isDrawn = false;
}

void FrameKeeper::Draw() {
    // Only the first call after Clear draws, so all lists must be added before it.
    if (std::exchange(_isDrawn, true)) return;
    _screen.Clear(_background);
    for (const DrawList* list : _lists) _screen.Draw(*list);
}

uint64_t FrameKeeper::GetSum() const {
    uint64_t sum = std::bit_cast<uint32_t>(_background);
    Mix(sum, uint64_t(_screen.GetWidth()) << 32 | uint32_t(_screen.GetHeight()));
    for (const DrawList* list : _lists) {
        const std::span<const DrawList::Vertex> vertices = list->GetVertices();
        MixAll(sum, vertices.data(), vertices.size_bytes());
        for (const DrawList::Batch& batch : list->GetBatches()) {
            // The page takes 16 bits above the clip bit, so the three values don't overlap.
            Mix(sum, batch.firstVertex << 17 | uint64_t(batch.page) << 1 | uint64_t(batch.isClipped));
            if (batch.isClipped) MixAll(sum, &batch.clip, sizeof batch.clip);
        }
    }
    return sum;
}

void FrameKeeper::Present() {
    const uint64_t sum = GetSum();
    const auto now = std::chrono::steady_clock::now();
    // The same shapes look different once their pictures are there.
    if (sum == _shownSum && now - _shownAt < LongestPause && !Atlas::Get().HasChanges()) return;
    Draw();
    _screen.Present();
    // A skipped frame doesn't get here, so the pause counts from the last one shown.
    _shownSum = sum;
    _shownAt = now;
}
