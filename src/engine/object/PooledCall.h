#pragma once
#include <concepts>
#include <memory>
#include <utility>

#include "engine/object/FreeLists.h"

// A callback that may carry more than a std::function does without asking the system for memory. It cannot be
// copied.
template <class... Values>
class PooledCall {
public:
    PooledCall() = default;
    template <std::invocable<Values...> Call>
    PooledCall(Call call) : kept(new Holder<Call>(std::move(call))) {}

    explicit operator bool() const { return kept != nullptr; }
    void operator()(Values... values) const { kept->run(values...); }

private:
    struct Kept : FromFreeLists {
        virtual ~Kept() = default;
        virtual void run(Values... values) = 0;
    };
    template <class Call>
    struct Holder final : Kept {
        explicit Holder(Call told) : call(std::move(told)) {}
        void run(Values... values) override { call(values...); }
        Call call;
    };

    std::unique_ptr<Kept> kept;
};
