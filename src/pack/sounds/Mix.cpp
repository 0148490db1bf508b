#include "pack/sounds/Mix.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>
#include <utility>

namespace {
constexpr float ceiling = 0.79f;    // -2 dB: packing to Ogg adds a little
constexpr std::size_t ahead = 220;  // samples: 5 ms

struct Filter {
    double b0, b1, b2, a1, a2;

    void apply(std::vector<double>& samples) const {
        double x1 = 0.0, x2 = 0.0, y1 = 0.0, y2 = 0.0;
        for (double& sample : samples) {
            const double y = b0 * sample + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            x2 = std::exchange(x1, sample);
            y2 = std::exchange(y1, y);
            sample = y;
        }
    }
};

// The head shadows highs, the ear is deaf for the lowest.
Filter headFilter() {
    const double k = std::tan(std::numbers::pi * 1681.974450955533 / rate), q = 0.7071752369554196;
    const double high = std::pow(10.0, 3.999843853973347 / 20.0), middle = std::pow(high, 0.4996667741545416);
    const double a0 = 1.0 + k / q + k * k;
    return {(high + middle * k / q + k * k) / a0, 2.0 * (k * k - high) / a0,
            (high - middle * k / q + k * k) / a0, 2.0 * (k * k - 1.0) / a0, (1.0 - k / q + k * k) / a0};
}

Filter earFilter() {
    const double k = std::tan(std::numbers::pi * 38.13547087602444 / rate), q = 0.5003270373238773;
    const double a0 = 1.0 + k / q + k * k;
    return {1.0, -2.0, 1.0, 2.0 * (k * k - 1.0) / a0, (1.0 - k / q + k * k) / a0};
}

double lufs(double power) { return -0.691 + 10.0 * std::log10(std::max(power, 1e-12)); }
}  // namespace

double loudnessOf(const Samples& samples, bool ofLoudestMoment) {
    constexpr std::size_t block = rate * 4 / 10, step = rate / 10;
    const std::size_t length = std::max(samples.size() / channels, block);
    std::vector<double> sums(length / step + 1);
    for (std::size_t channel = 0; channel < channels; ++channel) {
        std::vector<double> heard(length);
        for (std::size_t i = channel; i < samples.size(); i += channels) heard[i / channels] = samples[i];
        headFilter().apply(heard);
        earFilter().apply(heard);
        for (std::size_t i = 0; i < length; ++i) sums[i / step] += heard[i] * heard[i];
    }
    std::vector<double> powers;
    for (std::size_t i = 0; i + 4 < sums.size() + (sums.size() <= 5); ++i)
        powers.push_back((sums[i] + sums[i + 1] + sums[i + 2] + sums[i + 3]) / block);
    if (ofLoudestMoment) return lufs(*std::max_element(powers.begin(), powers.end()));
    double gate = std::pow(10.0, (-70.0 + 0.691) / 10.0), mean = 0.0;
    for (int round = 0; round < 2; ++round) {
        double sum = 0.0;
        int count = 0;
        for (const double power : powers)
            if (power > gate) sum += power, ++count;
        if (count == 0) return -70.0;
        mean = sum / count;
        gate = mean / 10.0;
    }
    return lufs(mean);
}

void setLoudness(Samples& samples, double wanted, bool isLoop) {
    const double loudness = loudnessOf(samples, !isLoop);
    if (loudness < -69.0) throw std::runtime_error("nothing is to be heard");
    const auto gain = static_cast<float>(std::pow(10.0, (wanted - loudness) / 20.0));
    const std::size_t length = samples.size() / channels;
    std::vector<float> limits(length, 1.0f);
    bool isTooLoud = false;
    for (std::size_t i = 0; i < samples.size(); ++i) {
        samples[i] *= gain;
        if (std::abs(samples[i]) <= ceiling) continue;
        limits[i / channels] = std::min(limits[i / channels], ceiling / std::abs(samples[i]));
        isTooLoud = true;
    }
    if (!isTooLoud) return;
    // The lowest limit of the neighbourhood, then its mean: it comes and goes softly and is never too high.
    const auto at = [length](std::size_t i) { return i % length; };
    std::vector<float> lowest(length, 1.0f);
    for (std::size_t i = 0; i < length; ++i) {
        if (limits[i] == 1.0f) continue;
        for (std::size_t j = 0; j <= 2 * ahead; ++j) {
            float& place = lowest[at(i + length + j - ahead)];
            place = std::min(place, limits[i]);
        }
    }
    double sum = 0.0;
    for (std::size_t j = 0; j <= 2 * ahead; ++j) sum += lowest[at(length * 2 + j - ahead)];
    for (std::size_t i = 0; i < length; ++i) {
        const auto factor = static_cast<float>(sum / (2 * ahead + 1));
        for (std::size_t channel = 0; channel < channels; ++channel)
            samples[i * channels + channel] *= factor;
        sum += lowest[at(i + ahead + 1)] - lowest[at(i + length * 2 - ahead)];
    }
}
