#pragma once
#include <cstddef>

// Counts what a thread takes from the system. Everything passes through malloc, also what libraries ask for.
// Others don't count: SDL's mixer copies each piece of music as it plays it, 43 times a second. To be
// included by one source alone.
static thread_local long allocations = 0;

extern "C" {
void* __libc_malloc(std::size_t size);
void* __libc_memalign(std::size_t alignment, std::size_t size);
void* malloc(std::size_t size) {
    ++allocations;
    return __libc_malloc(size);
}
void* aligned_alloc(std::size_t alignment, std::size_t size) {
    ++allocations;
    return __libc_memalign(alignment, size);
}
}
