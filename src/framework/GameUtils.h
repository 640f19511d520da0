#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Routine.h"

#include <array>
#include <functional>
#include <string>
#include <string_view>

/// What many corners of the game share: colours, tags and layers by name, small texts, plane geometry and chance.
/// Angles are in degrees and the game's plane is x-y, unless a name says otherwise.
namespace GameUtils {

namespace Colors {
inline constexpr std::string_view WhiteColorHex = "#FFFFFF";
inline constexpr std::string_view DeactivatedGrayColorHex = "#C7C7C7";
inline constexpr std::string_view NextValueGreenColorHex = "#92ed39";
inline constexpr std::string_view BuyBrownColorHex = "#391a00";
inline constexpr std::string_view BuyBlueColorHex = "#032647";
inline constexpr std::string_view CurrencyShortageRedColorHex = "#FF3434";
inline constexpr std::array<std::string_view, 6> GradeColorsHex = {"#FFFFFF", "#0ae319", "#156dff", "#7523dc", "#ffcc00", "#ff0000"};
inline constexpr std::string_view RedFlashColorHex = "#FF4C4C";
inline constexpr Color RedFlashColor{0xFF, 0x4C, 0x4C, 0xFF};

/// Transparent black for a text that is no colour.
Color GetColorFromHex(std::string_view hex);
}

namespace Tags {
inline constexpr std::string_view Hero = "Hero";
inline constexpr std::string_view DeathTree = "DeathTree";
inline constexpr std::string_view Boss = "Boss";
inline constexpr std::string_view Enemy = "Enemy";
inline constexpr std::string_view StaticCanvas = "StaticCanvas";
inline constexpr std::string_view DynamicCanvas = "DynamicCanvas";
inline constexpr std::string_view Any = "Any";
inline constexpr std::string_view Promo = "Promo";
inline constexpr std::string_view Evolution = "Evolution";
inline constexpr std::string_view Ticket = "Ticket";
inline constexpr std::string_view Daily = "Daily";
inline constexpr std::string_view Record = "Record";
inline constexpr std::string_view Dps = "Dps";
inline constexpr std::string_view Equipment = "Equipment";
inline constexpr std::string_view Weapon = "Weapon";
inline constexpr std::string_view Necklace = "Necklace";
inline constexpr std::string_view Ring = "Ring";
inline constexpr std::string_view Skill = "Skill";
inline constexpr std::string_view Pet = "Pet";
inline constexpr std::string_view Fruit = "Fruit";
inline constexpr std::string_view Branch = "Branch";
inline constexpr std::string_view Body = "Body";
inline constexpr std::string_view Root = "Root";
inline constexpr std::string_view Enhancement = "Enhancement";
inline constexpr std::string_view Cadaver = "Cadaver";
inline constexpr std::string_view Soul = "Soul";
}

namespace Layers {
inline constexpr int UI = 5;
inline constexpr int Enemy = 9;
inline constexpr int EnemyDetector = 10;
inline constexpr int Friendly = 11;
inline constexpr int Loading = 29;
inline constexpr int OverlayWorld = 30;
inline constexpr int PowerSave = 31;
inline constexpr uint32_t EnemyFlag = 1u << Enemy;
inline constexpr uint32_t FriendlyFlag = 1u << Friendly;
}

/// With at most one decimal.
std::string ToDecimalString(double value);
/// A hundred times the value with at most one decimal, and "%".
std::string ToPercentString(double value);

Vec2 RotateByRadians(Vec2 v, float radians);
/// About the z axis.
Vec3 RotateByDegrees(Vec3 v, float degrees);
/// A further turn about the rotation's own z axis.
Quat RotateZAxis(Quat rotation, float degrees);
Vec2 ToVectorFromAngle(float degrees);
/// From -180 to 180.
float ToAngleFromDirection(Vec2 direction);

/// From `min` up to but not including `max`, evenly, and never `except`.
int32_t GetRandomExcept(int32_t min, int32_t max, int32_t except);
/// True with this chance: never for 0, always for more than 1.
bool IsRandomTrigger(float rate);
Vec2 GetRandomPointInsideCircle(Vec2 center, float radius);
Vec2 GetRandomPointOnCircleEdge(Vec2 center, float radius);
Vec3 GetRandomPointOnCircleEdge(float radius);
/// Around the pivot: its angle is that of the current point turned by a random one, its distance is random.
Vec3 GetNextRandomPointByDegree(Vec3 currentPoint, Vec3 pivotPoint, float minDegree, float maxDegree, float minDistance, float maxDistance);

/// Waits in game time, then runs the action.
Routine DelayActionRoutine(float delay, std::function<void()> action);

}

namespace VectorExtension {
/// For each component, `min` counts first.
Vec3 Clamp(Vec3 v, Vec3 min, Vec3 max);
}

namespace RandomUtils {
/// Each component by itself.
Vec3 RandomVector3(Vec3 min, Vec3 max);
}
