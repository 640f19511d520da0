#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

class Enhancement;
class EnhancementSettings;
class IEnhancable;

namespace NewModels {
struct Enhancements;
}

/// All enhancements of one owner, in the order of the data.
class Enhancements {
public:
    /// Without settings there is nothing to enhance.
    Enhancements(const EnhancementSettings* settings, IEnhancable& enhancable);
    ~Enhancements();

    /// None for an id that isn't there.
    Enhancement* GetEnhancement(uint32_t id) const;
    /// Those that are shown together.
    std::vector<Enhancement*> GetEnhancementsByTag(std::string_view tag) const;

    void LoadPersistentDataNew(const NewModels::Enhancements& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::Enhancements& data) const;

private:
    std::vector<std::unique_ptr<Enhancement>> _enhancements;
};
