#pragma once

// Sets in one number, as filters and settings of artifacts keep them.

struct QuaEum {
    static constexpr unsigned all = 30;  // 2 to 5; none is worse
    static constexpr unsigned of(int quality) {
        return quality >= 2 && quality <= 5 ? 1u << (quality - 1) : 1;
    }
    static constexpr bool IsHasQ(unsigned set, int quality) { return (set & of(quality)) != 0; }
};

struct EntryEum {
    static constexpr unsigned None = 1;  // nothing was chosen: every entry will do
    static constexpr unsigned all = 2046;
    static constexpr unsigned of(int entry) { return entry >= 2 && entry <= 10 ? 1u << entry : 2; }
    static constexpr bool IsHasEntry(unsigned set, int entry) { return (set & (None | of(entry))) != 0; }
};

struct SuitEum {
    static constexpr int suits = 5;
    static constexpr unsigned None = 1;  // alone: every suit will do
    static constexpr unsigned of(int suit) { return suit >= 1 && suit <= suits ? 1u << suit : None; }
    static constexpr bool IsHasSuitType(unsigned set, int suit) {
        return set == None || (set & of(suit)) != 0;
    }
};

// What the bag shows.
struct ArtiChoosenValues {
    unsigned suit = SuitEum::None, mainEntry = EntryEum::None, mainQua = QuaEum::all;
    // Two rules about further entries: which of them count, how good they must be, and how many there must
    // be. The last two as places in their lists, where the sixth quality is any.
    unsigned subEntry1 = EntryEum::all, subEntry2 = EntryEum::all;
    int subQua1 = 5, subQua2 = 5;
    int subNumMin1 = 0, subNumMin2 = 0;
};
