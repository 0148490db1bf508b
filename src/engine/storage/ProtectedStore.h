#pragma once
#include <string>
#include <string_view>

#include "engine/storage/Json.h"

// The few texts that nobody else may read, such as what a login rests on. They lie encrypted in the data
// folder; the key lies in a file of its own that only its owner can open. There are two copies of both, and
// one heals the other, since without them the player would be a stranger. Never log what comes from here.
class ProtectedStore {
public:
    static ProtectedStore& instance();
    // Reads what the data folder holds.
    ProtectedStore();

    std::string text(std::string_view name, std::string_view missing = "") const {
        return texts[name].toText(missing);
    }
    // Written at once. False when the disk refuses: then it is only known until the game ends.
    bool set(std::string_view name, std::string_view text);

private:
    std::string key;
    bool isKeyKept = false;
    Json texts;
};
