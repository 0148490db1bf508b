// Box2D asks the system for memory anew in each step of a large crowd. These two take the place of its own
// and keep what it gives back, for the next step and the next battle.
#include <box2d/b2_settings.h>

#include <bit>

#include "engine/object/FreeLists.h"

namespace {
struct alignas(16) BlockHead {
    std::size_t size;
};
}  // namespace

void* b2Alloc_Default(int32 size) {
    const std::size_t whole = std::bit_ceil(static_cast<std::size_t>(size) + sizeof(BlockHead));
    BlockHead* const head = static_cast<BlockHead*>(FreeLists::common().take(whole));
    head->size = whole;
    return head + 1;
}

void b2Free_Default(void* memory) {
    if (!memory) return;
    BlockHead* const head = static_cast<BlockHead*>(memory) - 1;
    FreeLists::common().give(head, head->size);
}
