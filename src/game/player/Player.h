#pragma once
#include <memory>
#include <typeindex>
#include <unordered_map>

// What the game knows of a player beside his save: sums, caches, friends, offers, what he has been shown. It comes
// when somebody first asks for it and ends with the player's stay, so that the next one begins with nothing of it.
class PlayerPart {
public:
    virtual ~PlayerPart() = default;
};

class Player {
public:
    // Ours: Player::part<Friends>(). With a user id that of somebody else, whose save has been fetched.
    template <class Part>
    static Part& part(int uid = 0) {
        std::unique_ptr<PlayerPart>& known = partsOf(uid)[typeid(Part)];
        if (!known) known = std::make_unique<Part>();
        return static_cast<Part&>(*known);
    }

    static void leave();           // ours goes, and with him all others: another server knows others by their ids
    static void forget(int uid);  // a newer save of his has come

private:
    using Parts = std::unordered_map<std::type_index, std::unique_ptr<PlayerPart>>;
    class All;
    static Parts& partsOf(int uid);
};
