#pragma once
#include "engine/object/Component.h"

class Image;
class Text;
struct ArtifactEntry;

// One of the further things that an artifact gives, in the colour of its quality.
class ArtiEntryView : public Component {
public:
    FIELDS(chip, icon, words, grown)
    void show(const ArtifactEntry& entry);
    // What has become of it. before: null for a new one.
    void showChange(const ArtifactEntry& entry, const ArtifactEntry* before);

private:
    void write(const ArtifactEntry& entry, std::string_view amount);

    Image* chip = nullptr;
    Image* icon = nullptr;
    Text* words = nullptr;
    Object* grown = nullptr;
};
