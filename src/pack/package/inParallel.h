#pragma once
#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

// Does the work for 0 up to count on all cores. The first error is thrown again at the end.
template <class Work>
void inParallel(std::size_t count, Work work) {
    std::atomic<std::size_t> next{0};
    std::exception_ptr trouble;
    std::mutex guard;
    const auto run = [&] {
        try {
            for (std::size_t i; (i = next++) < count;) work(i);
        } catch (...) {
            const std::lock_guard lock(guard);
            if (!trouble) trouble = std::current_exception();
            next = count;
        }
    };
    std::vector<std::thread> threads(
        std::min<std::size_t>(count, std::max(1u, std::thread::hardware_concurrency())));
    for (std::thread& thread : threads) thread = std::thread(run);
    for (std::thread& thread : threads) thread.join();
    if (trouble) std::rethrow_exception(trouble);
}
