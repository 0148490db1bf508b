#pragma once
#include <string>
#include <string_view>
#include <vector>

struct SaveArtiTable;

// Something that an artifact gives its tower: a row of ArtifactEntryTable and how much of it.
struct ArtifactEntry {
    int entry = 0;
    int quality = 0;  // of a further one, 1 to 5
    float value = 0.0f;
};

// The first one grows with each level. Below 0: the level that it has.
ArtifactEntry GetArtiAttr(const SaveArtiTable& artifact, int level = -1);

// The others, at most three, stand in the save as "entry|quality|value,...".
inline constexpr std::size_t mostFurtherEntries = 3;
std::vector<ArtifactEntry> furtherEntries(std::string_view text);
std::string textOf(const std::vector<ArtifactEntry>& entries);
// No more than luck and all levels can bring: the saves of others may say anything.
ArtifactEntry withinLimits(ArtifactEntry further);

// ---- by chance ----
int GetRanId(bool isMain);  // an entry
ArtifactEntry drawFurtherEntry(int artifactQuality);
float drawValue(int entry, int quality);  // of a further one, or what it grows by
