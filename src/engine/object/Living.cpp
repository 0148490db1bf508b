#include "engine/object/Living.h"

#include "engine/object/FreeLists.h"

namespace {
FreeLists& memory() {
    static FreeLists* const lists = new FreeLists;  // nobody else's: a Ref may look there to the very end
    return *lists;
}

int UniqueID() {
    static int last = 0;
    return ++last;
}
}  // namespace

void* Living::operator new(std::size_t size) {
    Tag* const tag = static_cast<Tag*>(memory().take(size + sizeof(Tag)));
    tag->id = UniqueID();
    tag->life = 0;
    return tag + 1;
}

void Living::operator delete(void* living, std::size_t size) {
    Tag* const tag = &tagOf(living);
    tag->id = 0;
    memory().give(tag, size + sizeof(Tag));
}
