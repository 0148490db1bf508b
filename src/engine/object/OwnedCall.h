#pragma once
#include <functional>
#include <string>

#include "engine/base/Log.h"
#include "engine/object/Component.h"

// In place of an owner, where a callback runs whatever has ended meanwhile.
struct NoOwner {};
inline constexpr NoOwner noOwner;

// A callback for an answer that comes late, with the component that it belongs to. Once that is gone it does
// nothing. What it throws is logged and ends there.
//     server.ask("friends", {this, [this](const Friends& all) { show(all); }});
template <class... Values>
class OwnedCall {
public:
    OwnedCall() = default;
    OwnedCall(Component* owner, std::function<void(Values...)> call)
        : owner(owner), isOwned(true), call(std::move(call)) {}
    OwnedCall(NoOwner, std::function<void(Values...)> call) : call(std::move(call)) {}
    OwnedCall(std::nullptr_t, std::function<void(Values...)>) = delete;

    explicit operator bool() const { return call != nullptr; }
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
