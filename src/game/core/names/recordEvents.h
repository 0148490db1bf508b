#pragma once
#include "engine/object/Event.h"

// Events that carry more than a number or a text.

class Object;

namespace events {

inline constexpr Event<Object*> cellCentred{"ET_RefObjInCenter"};  // in a list that keeps one in the middle

}  // namespace events
