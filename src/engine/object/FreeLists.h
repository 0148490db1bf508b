#pragma once
#include <array>
#include <cstddef>
#include <cstdlib>
#include <map>
#include <new>
#if __has_feature(address_sanitizer)
#include <sanitizer/asan_interface.h>
#include <sanitizer/lsan_interface.h>
#endif

// Memory by size that is never given back to the system: a warm game allocates nothing, and what has ended
// can still be looked at. The first 16 bytes stay as they were left.
class FreeLists {
public:
#if __has_feature(address_sanitizer)
    // Nothing is handed out twice then, and whoever still touches what has ended is caught.
    void* take(std::size_t size) {
        void* const memory = fresh(size);
        __lsan_ignore_object(memory);
        return memory;
    }
    void give(void* memory, std::size_t size) {
        ASAN_POISON_MEMORY_REGION(static_cast<Slot*>(memory)->kept + sizeof(Slot::kept),
                                  size - sizeof(Slot::kept));
    }
#else
    void* take(std::size_t size) {
        Slot*& free = listFor(size);
        if (!free) return fresh(size);
        Slot* const slot = free;
        free = slot->next;
        return slot;
    }
    void give(void* memory, std::size_t size) {
        Slot*& free = listFor(size);
        Slot* const slot = static_cast<Slot*>(memory);
        slot->next = free;
        free = slot;
    }
#endif

private:
    struct Slot {
        char kept[16];
        Slot* next;
    };
    static constexpr std::size_t step = 32;

    Slot*& listFor(std::size_t size) {
        const std::size_t place = (size + step - 1) / step;
        return place < small.size() ? small[place] : large[place];
    }
    static void* fresh(std::size_t size) {
        void* const memory = std::aligned_alloc(step, (size + step - 1) / step * step);
        if (!memory) throw std::bad_alloc();
        return memory;
    }

    std::array<Slot*, 128> small{};
    std::map<std::size_t, Slot*> large;
};
