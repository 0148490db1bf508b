#pragma once
#include <functional>
#include <vector>

#include "engine/object/OwnedCall.h"

// What a control calls when something happens to it. That is one call, which the next one replaces: a cell
// that shows something else from now on simply sets it again. Others than its panel may join in as long as
// they live.
template <class... Values>
class Handlers {
public:
    void set(std::function<void(Values...)> call) { own = std::move(call); }
    void join(OwnedCall<Values...> call) {
        std::erase_if(joined, [](const OwnedCall<Values...>& one) { return !one.isWanted(); });
        joined.push_back(std::move(call));
    }
    bool empty() const { return !own && joined.empty(); }

    void call(Values... values) const {
        const std::function<void(Values...)> now = own;  // they may be set anew, or end with their control
        const std::vector<OwnedCall<Values...>> others = joined;
        if (now) now(values...);
        for (const OwnedCall<Values...>& other : others) other(values...);
    }

private:
    std::function<void(Values...)> own;
    std::vector<OwnedCall<Values...>> joined;
};
