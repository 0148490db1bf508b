#pragma once
#include <cstdint>
#include <string>

#include "engine/object/Component.h"

class Image;
struct Picture;
class Text;

// Another player, or ours: place, face, name, level and power. What can be done with him, a template puts on
// the right.
class PlayerRow : public Component {
public:
    FIELDS(place, medal, rank, head, level, player, power, strength)

    struct Facts {
        int rank = 0;  // 0: untold
        const Picture* face = nullptr;
        std::string name;
        int level = 1;
        std::int64_t power = 0;  // 0: untold
        bool isOurs = false;
    };
    void show(const Facts& facts);

private:
    Object* place = nullptr;  // in a ranking
    Image* medal = nullptr;   // of the first three
    Text* rank = nullptr;
    Image* head = nullptr;
    Text* level = nullptr;
    Text* player = nullptr;
    Object* power = nullptr;
    Text* strength = nullptr;
};
