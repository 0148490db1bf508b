#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <map>

// Memory by size, used again and again: a warm game allocates nothing, and what has ended can still be looked
// at. Its first 16 bytes stay as they were left; at the end of a scene they may become zero.
class FreeLists {
public:
    FreeLists();  // never ends
    // Of all who need no lists of their own.
    static FreeLists& common();

    void* take(std::size_t size);
    void give(void* memory, std::size_t size);

    // The same from the common ones, for libraries that don't say how much they give back.
    static void* takeSized(std::size_t size);
    static void giveSized(void* memory);
    static std::size_t sizeOf(const void* memory);  // as much as was asked for, or more

    // Pages in which nothing lives go back to the system. That takes a while: between two scenes.
    static void trimAll();

private:
    struct Slot {
        char kept[16];
        Slot* next;
    };
    // Its slots follow. It lies at a multiple of its size, so that each slot finds it.
    struct Block {
        Block* next;
        int taken;  // slots
    };
    struct List {
        Slot* free = nullptr;
        Block* used = nullptr;  // the first one is still being cut
        Block* spare = nullptr;
        std::uintptr_t uncut = 0, end = 0;

        Slot* cut(std::size_t size);
        void trim();
    };
    static constexpr std::size_t step = 32;
    static constexpr std::size_t blockSize = 64 << 10;

    static Block& blockOf(const Slot* slot) {
        return *reinterpret_cast<Block*>(reinterpret_cast<std::uintptr_t>(slot) & ~(blockSize - 1));
    }
    static Block* newBlock();
    static void* fresh(std::size_t size);
    struct LargeList {
        Slot* free = nullptr;
        std::size_t made = 0;
    };
    void* takeLarge(std::size_t size);
    void trim();

    std::array<List, 128> small{};
    std::map<std::size_t, LargeList> large;
    FreeLists* nextLists;
};

// Heirs are made and end often, and take their memory from the common lists.
struct FromFreeLists {
    static void* operator new(std::size_t size) { return FreeLists::common().take(size); }
    static void operator delete(void* memory, std::size_t size) { FreeLists::common().give(memory, size); }
};
