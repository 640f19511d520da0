#pragma once

/// What kind of play a stage is. Only normal ones lead on through the worlds.
enum class EStageType { None, Normal, Dungeon, Lucky, Overlay };
