#pragma once

/// What a record counts: the step reached, the damage dealt to a boss, what was earned, or the strength of the blows
/// that the tree took.
enum class EStageRecordType { None, Step, Damage, Reward, DamageTaken };
