#pragma once
#include <array>
#include <bitset>

#include "engine/base/OrderedMap.h"

// Attribute values by id, in a flat array, since every hit reads a dozen. Whoever has none reads 0.
class AttributeSet {
public:
    static constexpr int limit = 256;  // all ids of AttrTable are below
    static constexpr bool isId(int id) { return id >= 0 && id < limit; }

    float operator[](int id) const { return isId(id) ? values[id] : 0.0f; }
    bool contains(int id) const { return isId(id) && isThere[id]; }
    bool isEmpty() const { return isThere.none(); }

    void set(int id, float value);  // an id that can't be is logged once
    void add(int id, float value) { set(id, (*this)[id] + value); }
    // Adds it, but for the one attribute that is a factor.
    void join(int id, float value);
    void merge(const AttributeSet& others);
    void clear() { *this = {}; }

    // Calls with id and value, in the order of the ids.
    template <class Call>
    void forEach(Call call) const {
        for (int id = 0; id < limit; ++id) {
            if (isThere[id]) call(id, values[id]);
        }
    }

private:
    std::array<float, limit> values{};
    std::bitset<limit> isThere;
};

// For panels and sums: towers have several layers in it, see TowerAttr.
using AttributeMap = OrderedMap<int, float>;
