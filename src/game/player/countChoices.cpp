/*
 * Turns the text of a drawn count into choices with weights, which can be summed for a draw or
 * averaged by meanCount.
 */
#include "game/player/countChoices.h"

#include <algorithm>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"

std::vector<CountChoice> countChoices(std::string_view count) {
    if (count.find_first_of(":#") == std::string_view::npos) return {{parseInt(count).value_or(0), 1}};
    std::vector<CountChoice> choices;
    for (const std::string_view pair : split(count, '#')) {
        const std::vector<std::string_view> numbers = split(pair, ':');
        // A pair that has not exactly two parts is left out, so the list can end up empty.
        if (numbers.size() != 2) continue;
        // Weights come with tables and from the server: their sum must fit.
        const int weight = std::clamp(parseInt(numbers[1]).value_or(0), 0, 1'000'000);
        choices.push_back({parseInt(numbers[0]).value_or(0), weight});
    }
    return choices;
}

int sumOfWeights(const std::vector<CountChoice>& choices) {
    int sum = 0;
    for (const CountChoice& choice : choices) sum += choice.weight;
    return sum;
}

float meanCount(std::string_view count) {
    const std::vector<CountChoice> choices = countChoices(count);
    // At least 1, so that nothing is divided by 0 when the weights add up to 0. "100:7#500:3"
    // gives 70 + 150 = 220.
    const float weights = static_cast<float>(std::max(sumOfWeights(choices), 1));
    float mean = 0.0f;
    for (const auto& [value, weight] : choices)
        mean += static_cast<float>(value) * static_cast<float>(weight) / weights;
    return mean;
}
