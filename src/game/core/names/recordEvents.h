#pragma once
#include "engine/object/Event.h"

// Events that carry more than one value. Flags are sums of the artifact rules' SuitEum, EntryEum and QuaEum.

class Object;

struct EntryAD {
    bool IsAdd;
    unsigned EEntry;
};

struct SuitAD {
    bool IsAdd;
    unsigned Suit;
};

// What the artifact list is cut down to.
struct ArtiChoosenValues {
    unsigned suit, mainEntry, mainQua;
    unsigned subEntry1, subEntry2;
    int subQua1, subQua2;
    int subNumMin1, subNumMin2;
};

struct ChooseData {
    int Seq;
    bool IsChoosen;
};

struct SubBullet {
    float x, y;
    int type, subType;
    int excepEmemyInsId;  // the enemy that it spares
};

namespace events {

inline constexpr Event<Object*> cellCentred{"ET_RefObjInCenter"};  // in a list that keeps one in the middle
inline constexpr Event<EntryAD> entryFilterTouched{"ET_RefMainEntry"};
inline constexpr Event<SuitAD> suitFilterTouched{"ET_RefSuitTypeIn"};
inline constexpr Event<unsigned> suitsChosen{"ET_RefSuitType"};  // flags
inline constexpr Event<ArtiChoosenValues> artifactFilterChosen{"ET_PackageArtiChanged"};
inline constexpr Event<ChooseData> gemChosenToMerge{"ET_GemMergeChoose"};
inline constexpr Event<SubBullet> subBulletLeft{"ET_RefSubBullet"};

}  // namespace events
