#pragma once
#include <optional>
#include <string_view>

// How a change spreads over its time. In begins slowly, Out ends slowly; those without a curve's name are
// quadratic. Back goes a little too far, Elastic swings twice, Hold stays until the end. From In on each
// curve has its three, in the same order.
enum class Ease {
    Linear,
    Hold,
    In,
    Out,
    InOut,
    InSine,
    OutSine,
    InOutSine,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
};

// From 0 to 1 for a share of the time from 0 to 1, both ends exact. Back and Elastic leave that range on
// their way.
float eased(Ease ease, float share);
// "outBack"
std::optional<Ease> parseEase(std::string_view name);
