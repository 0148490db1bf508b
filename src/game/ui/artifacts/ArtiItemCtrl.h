#pragma once
#include <functional>

#include "engine/object/Component.h"

struct SaveArtiTable;

// A cell with one of the player's artifacts: its level, its lock, and which tower has it.
class ArtiItemCtrl : public Component {
public:
    void Init(const SaveArtiTable& artifact, std::function<void()> tapped = {});
};
