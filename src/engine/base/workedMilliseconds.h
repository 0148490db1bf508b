#pragma once
#include <ctime>

// For how long this thread has worked. What is measured with it does not grow while the system runs others.
inline double workedMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}
