#pragma once
#include <string_view>

#include "engine/object/Component.h"

class Template;

// How much more or less each element hurts the monsters of a stage. It is not there when all hurt alike.
class ResistanceView : public Component {
public:
    FIELDS(resisted, feared)
    void Init(std::string_view enemyResistance);  // StageTable::EnemyResistance

private:
    const Template* resisted = nullptr;
    const Template* feared = nullptr;
};
