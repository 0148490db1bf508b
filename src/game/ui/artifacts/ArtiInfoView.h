#pragma once
#include <array>

#include "engine/object/Component.h"

class ArtiItemCtrl;
class Image;
class Template;
class Text;
struct ArtifactTable;
struct SaveArtiTable;

// All that one artifact does, and what its suit does for a tower.
class ArtiInfoView : public Component {
public:
    FIELDS(title, owner, cell, rank, amount, entryName, entries, entry, changes, change, suitName, suitCount,
           steps, stepWords)
    // part: where it could come in place of another one, or 0.
    void show(const SaveArtiTable& artifact, int tower, int part);

private:
    void showOwner(const SaveArtiTable& artifact, int tower);
    void showSuit(const ArtifactTable& kind, int count);

    Text* title = nullptr;
    Text* owner = nullptr;  // another tower that has it
    ArtiItemCtrl* cell = nullptr;
    Image* rank = nullptr;  // its quality
    Text* amount = nullptr;
    Text* entryName = nullptr;
    Object* entries = nullptr;  // the further ones
    const Template* entry = nullptr;
    Object* changes = nullptr;  // what becomes of the tower with it
    const Template* change = nullptr;
    Text* suitName = nullptr;
    Text* suitCount = nullptr;
    std::array<Image*, 2> steps{};  // two of a suit, four of it
    std::array<Text*, 2> stepWords{};
};
