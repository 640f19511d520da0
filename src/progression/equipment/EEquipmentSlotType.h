#pragma once

#include <string>
#include <string_view>

/// What a slot is for, by name. A text rather than an enumeration, so that a game can have slots of its own.
class EEquipmentSlotType {
public:
    static constexpr std::string_view None = "None";
    static constexpr std::string_view Skill = "Skill";
    static constexpr std::string_view Weapon = "Weapon";
    static constexpr std::string_view Necklace = "Necklace";
    static constexpr std::string_view Ring = "Ring";
    static constexpr std::string_view Pet = "Pet";
    static constexpr std::string_view CostumeBody = "CostumeBody";
    static constexpr std::string_view CostumeWeapon = "CostumeWeapon";

    EEquipmentSlotType(std::string_view value = None) : _value(value) {}

    bool operator==(const EEquipmentSlotType&) const = default;

    std::string ToFieldText() const { return _value; }
    bool FromFieldText(std::string_view text) { return _value = text, true; }

private:
    std::string _value;
};
