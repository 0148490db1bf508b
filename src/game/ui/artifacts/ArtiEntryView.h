#pragma once
#include "engine/object/Component.h"

class Image;
class Text;
struct ArtifactEntry;

// One of the further things that an artifact gives, in the colour of its quality.
class ArtiEntryView : public Component {
public:
    FIELDS(chip, icon, words, grown)
    void show(const ArtifactEntry& entry, bool hasGrown = false);

private:
    Image* chip = nullptr;
    Image* icon = nullptr;
    Text* words = nullptr;
    Object* grown = nullptr;
};
