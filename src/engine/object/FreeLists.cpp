/*
 * Hands out memory in steps of 32 bytes and keeps what comes back in free lists by size. Up to
 * 4064 bytes, slots are cut from 64 KiB blocks that count how many of theirs are taken; larger
 * ones come in batches from a map of lists. Whoever gives memory back must name the size it was
 * taken with, since that alone picks the list. trimAll() returns unused pages to the system but
 * keeps the addresses for later use.
 */
#include "engine/object/FreeLists.h"

#include <sys/mman.h>
#include <unistd.h>

#include <bit>
#include <cstdlib>
#include <new>
#include <utility>
#if __has_feature(address_sanitizer)
#include <sanitizer/asan_interface.h>
#include <sanitizer/lsan_interface.h>
#endif

namespace {
// Chains the instances for trimAll(). Nothing leaves the chain, so an instance must never be
// destroyed.
FreeLists* allLists = nullptr;

std::size_t roundedUp(std::size_t size, std::size_t step) { return (size + step - 1) / step * step; }

// The alignment makes this 16 bytes, so what follows it is aligned to 16 as well.
struct alignas(16) Head {
    std::size_t size;  // with this
};
}  // namespace

FreeLists::FreeLists() : nextLists(std::exchange(allLists, this)) {}

// Made with new and not deleted, so static objects that end at exit can still give memory back.
FreeLists& FreeLists::common() {
    static FreeLists* const lists = new FreeLists;
    return *lists;
}

// Few sizes, so that a list that grows finds what another one has left.
void* FreeLists::takeSized(std::size_t size) {
    // 100 bytes become 128 + 16 = 144, which take a slot of 160; sizeOf() then answers 128.
    const std::size_t whole = std::bit_ceil(size) + sizeof(Head);
    return new (common().take(whole)) Head{whole} + 1;
}

void FreeLists::giveSized(void* memory) {
    if (!memory) return;
    Head* const head = static_cast<Head*>(memory) - 1;
    common().give(head, head->size);
}

std::size_t FreeLists::sizeOf(const void* memory) {
    return memory ? (static_cast<const Head*>(memory) - 1)->size - sizeof(Head) : 0;
}

void* FreeLists::fresh(std::size_t size) {
    void* const memory = std::aligned_alloc(step, roundedUp(size, step));
    if (!memory) throw std::bad_alloc();
    return memory;
}

#if __has_feature(address_sanitizer)
// Nothing is handed out twice then, and whoever still touches what has ended is caught.
void* FreeLists::take(std::size_t size) {
    void* const memory = fresh(size);
    __lsan_ignore_object(memory);
    return memory;
}

void FreeLists::give(void* memory, std::size_t size) {
    constexpr std::size_t kept = sizeof(Slot::kept);
    // The first 16 bytes stay readable, because a Ref still looks at the id there after the end.
    ASAN_POISON_MEMORY_REGION(static_cast<Slot*>(memory)->kept + kept, size - kept);
}

void FreeLists::trimAll() {}
#else
void* FreeLists::take(std::size_t size) {
    // The size in steps, rounded up: 4064 bytes give 127, the last small place, and 4065 give 128,
    // which is large.
    const std::size_t place = (size + step - 1) / step;
    if (place >= small.size()) return takeLarge(size);
    List& list = small[place];
    Slot* const slot = list.free ? std::exchange(list.free, list.free->next) : list.cut(place * step);
    // trim() tells by this count which blocks are empty, so take() and give() must keep it exact.
    ++blockOf(slot).taken;
    return slot;
}

void FreeLists::give(void* memory, std::size_t size) {
    const std::size_t place = (size + step - 1) / step;
    const bool isSmall = place < small.size();
    Slot* const slot = static_cast<Slot*>(memory);
    // The link lies behind the first 16 bytes, so what was left in those survives.
    slot->next = std::exchange(isSmall ? small[place].free : large[place].free, slot);
    if (isSmall) --blockOf(slot).taken;
}

// Half as many again, so that a crowd that grows a little finds enough. What nobody touches takes no memory.
void* FreeLists::takeLarge(std::size_t size) {
    LargeList& list = large[(size + step - 1) / step];
    if (!list.free) {
        // With made at 0, 1, 2 and 4, the batches are 1, 1, 2 and 3 slots.
        const std::size_t whole = roundedUp(size, step), more = list.made / 2 + 1;
        char* const memory = static_cast<char*>(fresh(more * whole));
        // Linked from the back, so that the lowest address is handed out first.
        for (std::size_t i = more; i-- > 0;) {
            Slot* const slot = reinterpret_cast<Slot*>(memory + i * whole);
            slot->next = std::exchange(list.free, slot);
        }
        list.made += more;
    }
    return std::exchange(list.free, list.free->next);
}

// ---- blocks ----

FreeLists::Block* FreeLists::newBlock() {
    // 1 MiB at a time. The alignment to blockSize carries over to each of the 16 blocks, and
    // blockOf() needs it to find the header by masking.
    constexpr std::size_t atOnce = 16 * blockSize;
    static std::uintptr_t next = 0, end = 0;
    if (next == end) {
        next = reinterpret_cast<std::uintptr_t>(std::aligned_alloc(blockSize, atOnce));
        if (!next) throw std::bad_alloc();
        end = next + atOnce;
    }
    return new (reinterpret_cast<void*>(std::exchange(next, next + blockSize))) Block{};
}

FreeLists::Slot* FreeLists::List::cut(std::size_t size) {
    // What is left of the old block is too small and stays unused. After trim() has set both to 0,
    // this also leads to another block.
    if (end - uncut < size) {
        Block* const block = spare ? std::exchange(spare, spare->next) : newBlock();
        block->next = std::exchange(used, block);
        // The header takes one step of 32 bytes, so a block has room for 1023 slots of 64 bytes.
        uncut = reinterpret_cast<std::uintptr_t>(block) + roundedUp(sizeof(Block), step);
        end = reinterpret_cast<std::uintptr_t>(block) + blockSize;
    }
    return reinterpret_cast<Slot*>(std::exchange(uncut, uncut + size));
}

// ---- back to the system ----

namespace {
// All whole pages between them are zero when they are touched again.
void forget(std::uintptr_t from, std::uintptr_t to) {
    static const auto page = static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
    // Rounds inwards, so that pages shared with something else stay: with pages of 4096, 5000 to
    // 20000 becomes 8192 to 16384.
    const std::uintptr_t first = roundedUp(from, page), last = to / page * page;
    if (first < last) madvise(reinterpret_cast<void*>(first), last - first, MADV_DONTNEED);
}
}  // namespace

void FreeLists::trimAll() {
    for (FreeLists* lists = allLists; lists; lists = lists->nextLists) lists->trim();
}

void FreeLists::trim() {
    for (List& list : small) list.trim();
    for (const auto& [place, list] : large) {
        for (Slot* slot = list.free; slot; slot = slot->next) {
            const auto start = reinterpret_cast<std::uintptr_t>(slot);
            // The slot stays in its list, so its link and first 16 bytes must be spared.
            forget(start + sizeof(Slot), start + place * step);
        }
    }
}

void FreeLists::List::trim() {
    // Slots of empty blocks leave the free list first: forget() may wipe their links, and the
    // block will be cut afresh.
    for (Slot** place = &free; *place;) {
        if (blockOf(*place).taken) {
            place = &(*place)->next;
        } else {
            *place = (*place)->next;
        }
    }
    // The first used block is the one being cut. If it is about to become spare, cutting must not
    // go on in it.
    if (used && !used->taken) uncut = end = 0;
    for (Block** place = &used; *place;) {
        Block* const block = *place;
        if (block->taken) {
            place = &block->next;
            continue;
        }
        *place = block->next;
        block->next = std::exchange(spare, block);
        const auto start = reinterpret_cast<std::uintptr_t>(block);
        // The header stays, as it holds the link to the next spare block.
        forget(start + sizeof(Block), start + blockSize);
    }
}
#endif
