#pragma once

/// How a movement spends its time: "In" begins gently, "Out" ends gently.
enum class EEase {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    /// Swings a little past its start or its end.
    InBack,
    OutBack,
    InOutBack,
    OutElastic,
    OutBounce,
};

/// How much of the way is done after this share of the time.
float Ease(EEase ease, float share);
