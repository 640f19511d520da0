#pragma once

#include <algorithm>
#include <cstdint>
#include <random>
#include <string>
#include <vector>

/// Input as a broken disk, a broken peer or a curious stranger would hand it in: some bytes changed, cut off,
/// doubled, or replaced by a count that lies.
template <class Bytes>
Bytes Damage(Bytes bytes, std::mt19937& random) {
    const auto place = [&] { return bytes.empty() ? 0 : random() % bytes.size(); };
    for (uint32_t times = 1 + random() % 4; times > 0; --times) {
        switch (random() % 5) {
            case 0:
                if (!bytes.empty()) bytes[place()] = static_cast<typename Bytes::value_type>(random());
                break;
            case 1: bytes.resize(place()); break;
            case 2: {
                const Bytes part(bytes.begin() + place(), bytes.end());
                bytes.insert(bytes.begin() + place(), part.begin(), part.begin() + std::min<size_t>(part.size(), random() % 64));
                break;
            }
            case 3: {
                static constexpr uint32_t counts[] = {0, 1, 0x7FFFFFFF, 0x80000000, 0xFFFFFFFF, 0x10000};
                const uint32_t count = counts[random() % std::size(counts)];
                for (size_t i = 0, at = place(); i < 4 && at + i < bytes.size(); ++i) bytes[at + i] = static_cast<typename Bytes::value_type>(count >> (8 * i));
                break;
            }
            case 4:
                if (!bytes.empty()) bytes.erase(bytes.begin() + place());
                break;
        }
    }
    return bytes;
}
