#pragma once
#include <coroutine>
#include <exception>
#include <utility>

#include "engine/object/FreeLists.h"

class Component;
struct RoutineRun;

// A function that takes game time: it waits with co_await and goes on later. Component::start runs it; it
// ends with its component or when the object is switched off. Parameters must be copies, and a lambda with
// captures must not be one.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct promise_type : FromFreeLists {
        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        auto final_suspend() noexcept {
            struct Back {
                bool await_ready() noexcept { return false; }
                std::coroutine_handle<> await_suspend(Handle done) noexcept {
                    return done.promise().finish();
                }
                void await_resume() noexcept {}
            };
            return Back{};
        }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }
        std::coroutine_handle<> finish() noexcept;

        RoutineRun* run = nullptr;
        Handle caller;  // the routine that waits for this one
        std::exception_ptr error;
    };

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) handle.destroy();
    }

    // co_await another(): runs it to its end, then goes on.
    bool await_ready() const { return !handle || handle.done(); }
    std::coroutine_handle<> await_suspend(Handle waiting);
    void await_resume() const {
        if (handle && handle.promise().error) std::rethrow_exception(handle.promise().error);
    }

private:
    friend class Scheduler;
    explicit Routine(Handle made) : handle(made) {}
    Handle handle;
};

// Which of its component's started routines is meant.
struct RoutineTicket {
    RoutineRun* run = nullptr;
    unsigned number = 0;
};

struct WaitForTime {
    double seconds;
    bool isReal;
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting) const;
    void await_resume() const {}
};

struct WaitForFrame {
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting) const;
    void await_resume() const {}
};

// Game time: stands still while the game is paused.
inline WaitForTime waitSeconds(double seconds) { return {seconds, false}; }
inline WaitForTime waitRealSeconds(double seconds) { return {seconds, true}; }
inline WaitForFrame nextFrame() { return {}; }
// Asked once a frame.
template <class Condition>
Routine waitUntil(Condition isMet) {
    while (!isMet()) co_await nextFrame();
}
