/*
 * Names the wave tables in one macro list and turns a stage number into such a name. WAVE_TABLES
 * applies the macro X it is given to each name, so code needed once per table can be made by
 * defining X and expanding the list. waveTableOf follows the same pattern at run time without
 * looking at the list: 42 gives "Stage42Table", and 400 gives "Stage400Table", which the list
 * lacks.
 */
#pragma once
#include <string>

// The wave tables: one for each stage, and four that no stage chooses.
// clang-format off
#define TEN_WAVES(X, tens) \
    X(Stage##tens##0Table) X(Stage##tens##1Table) X(Stage##tens##2Table) X(Stage##tens##3Table) \
    X(Stage##tens##4Table) X(Stage##tens##5Table) X(Stage##tens##6Table) X(Stage##tens##7Table) \
    X(Stage##tens##8Table) X(Stage##tens##9Table)
// Digits are pasted on: hundreds 1 with 0 makes 10, from which TEN_WAVES makes Stage100Table to
// Stage109Table.
#define HUNDRED_WAVES(X, hundreds) \
    TEN_WAVES(X, hundreds##0) TEN_WAVES(X, hundreds##1) TEN_WAVES(X, hundreds##2) TEN_WAVES(X, hundreds##3) \
    TEN_WAVES(X, hundreds##4) TEN_WAVES(X, hundreds##5) TEN_WAVES(X, hundreds##6) TEN_WAVES(X, hundreds##7) \
    TEN_WAVES(X, hundreds##8) TEN_WAVES(X, hundreds##9)
#define WAVE_TABLES(X) \
    X(Stage1Table) X(Stage2Table) X(Stage3Table) X(Stage4Table) X(Stage5Table) X(Stage6Table) X(Stage7Table) \
    X(Stage8Table) X(Stage9Table) TEN_WAVES(X, 1) TEN_WAVES(X, 2) TEN_WAVES(X, 3) TEN_WAVES(X, 4) \
    TEN_WAVES(X, 5) TEN_WAVES(X, 6) TEN_WAVES(X, 7) TEN_WAVES(X, 8) TEN_WAVES(X, 9) HUNDRED_WAVES(X, 1) \
    HUNDRED_WAVES(X, 2) TEN_WAVES(X, 30) X(Stage310Table) X(Stage901Table) X(Stage902Table) X(Stage903Table) \
    X(Stage904Table) X(Stage905Table) X(Stage906Table) X(Stage907Table) X(Stage908Table) X(Stage909Table) \
    X(Stage910Table) X(Stage911Table) X(Stage912Table) X(Stage913Table) X(Stage914Table) X(Stage915Table) \
    X(Stage916Table) X(Stage917Table) X(Stage918Table) X(StageGoldTable) X(StageBlueprintTable) \
    X(StageArtiTable) X(StagePetTable) X(Stage555Table) X(Stage888Table) X(Stage900Table) X(Stage999Table)
// clang-format on

// The one of a stage or errand.
inline std::string waveTableOf(int stage) {
    constexpr const char* errands[] = {"StageGoldTable", "StageBlueprintTable", "StageArtiTable",
                                       "StagePetTable"};
    // The bounds go with the array: 10001 is its first entry, 10004 its fourth. Another errand
    // needs a name there and a higher bound.
    const bool isErrand = stage > 10000 && stage <= 10004;
    return isErrand ? errands[stage - 10001] : "Stage" + std::to_string(stage) + "Table";
}
