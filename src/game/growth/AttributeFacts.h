#pragma once
#include <string_view>

#include "game/growth/AttributeSet.h"

// What AttrTable says about an attribute, without its texts and without a search: every read of a value needs
// it.
struct AttributeFacts {
    float initValue = 0.0f;
    int rate = 0;  // the attribute that scales this one, 0 for none
    int power = 0;
    bool countsOnce = false;  // its power, whatever its value
    bool isShare = false;     // growth tables write it in percent

    static const AttributeFacts& of(int id) {
        if (!areRead) read();
        return all[AttributeSet::isId(id) ? id : 0];
    }
    // A value as growth tables write it.
    static float fromTable(int id, float value) { return of(id).isShare ? value / 100.0f : value; }
    static void addFromTable(AttributeSet& to, std::string_view entries);  // "attribute|value,..."

private:
    static void read();

    static AttributeFacts all[AttributeSet::limit];
    static inline bool areRead = false;
};
