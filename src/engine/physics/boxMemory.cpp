// Box2D asks the system for memory anew in each step of a large crowd. These two take the place of its own
// and keep what it gives back, for the next step and the next battle.
#include <box2d/b2_settings.h>

#include "engine/object/FreeLists.h"

void* b2Alloc_Default(int32 size) { return FreeLists::takeSized(static_cast<std::size_t>(size)); }
void b2Free_Default(void* memory) { FreeLists::giveSized(memory); }
