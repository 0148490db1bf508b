/*
 * Keeps the values in a vector with the id as index, which grows on writing but not on reading.
 */
#pragma once
#include <vector>

// Attribute values by id. Whoever has none reads 0.
class AttributeSet {
public:
    float operator[](int id) const {
        return id >= 0 && id < static_cast<int>(values.size()) ? values[static_cast<std::size_t>(id)] : 0.0f;
    }
    void set(int id, float value) {
        if (id < 0) return;
        // Ids skipped on the way are filled with 0, which reads like having none.
        if (id >= static_cast<int>(values.size())) values.resize(static_cast<std::size_t>(id) + 1);
        values[static_cast<std::size_t>(id)] = value;
    }

private:
    std::vector<float> values;
};
