#pragma once
#include <functional>
#include <string>

#include "engine/base/Log.h"
#include "engine/object/Component.h"

// A callback for an answer that comes late. It does nothing once its owner is gone; without an owner it
// always runs. What it throws is logged and ends there.
template <class... Values>
class OwnedCall {
public:
    OwnedCall() = default;
    OwnedCall(Component* owner, std::function<void(Values...)> call)
        : owner(owner), isOwned(owner != nullptr), call(std::move(call)) {}

    bool isWanted() const { return !isOwned || owner; }

    void operator()(std::type_identity_t<Values>... values) const {
        if (!call || !isWanted()) return;
        try {
            call(values...);
        } catch (...) {
            const std::exception_ptr error = std::current_exception();
            if (owner) {
                reportFailure(*owner, "callback", error);
            } else {
                Log::errorOnce("callback: " + messageOf(error));
            }
        }
    }

private:
    Ref<Component> owner;
    bool isOwned = false;
    std::function<void(Values...)> call;
};
