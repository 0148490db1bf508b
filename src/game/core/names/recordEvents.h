#pragma once
#include "engine/object/Event.h"

// Events that carry more than one value. Flags are sums of the artifact rules' SuitEum, EntryEum and QuaEum.

class Object;

// What the artifact list is cut down to.
struct ArtiChoosenValues {
    unsigned suit = 1, mainEntry = 1, mainQua = 30;
    // Two rules about further entries: which count, how good they must be, and how many there are.
    unsigned subEntry1 = 2046, subEntry2 = 2046;
    int subQua1 = 5, subQua2 = 5;
    int subNumMin1 = 0, subNumMin2 = 0;
};

struct ChooseData {
    int Seq;
    bool IsChoosen;
};

namespace events {

inline constexpr Event<Object*> cellCentred{"ET_RefObjInCenter"};  // in a list that keeps one in the middle
inline constexpr Event<ChooseData> gemChosenToMerge{"ET_GemMergeChoose"};

}  // namespace events
