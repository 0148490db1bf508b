#pragma once
#include "game/configdb/Player.h"

// One value of the player under a name that many rooms know. It is written and read like a static one, which
// it has to be:
//     static inline PlayerValue<int> stage{1};  // so each player begins
template <class Value>
class PlayerValue {
public:
    explicit PlayerValue(Value first = {}) : first(std::move(first)) {}
    PlayerValue(const PlayerValue&) = delete;

    Value& operator*() const {
        if (!known) Player::keep(0, &known, std::make_unique<Player::Held<Value>>(first));
        return static_cast<Player::Held<Value>*>(known)->value;
    }
    Value* operator->() const { return &**this; }
    operator Value&() const { return **this; }
    Value& operator=(Value value) const { return **this = std::move(value); }

private:
    const Value first;
    mutable Player::AnyPart* known = nullptr;
};
