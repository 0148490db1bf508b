#pragma once
#include "engine/object/Component.h"
#include "game/rules/UnlockFuncMng.h"

// Stands on a control and names the feature that it needs. Its panel hides, locks or refuses it.
class UnlockFuncCheck : public Component {
public:
    FIELDS(CheckFuncId)
    bool isOpen() const { return UnlockFuncMng::IsUnlockByGameStage(CheckFuncId); }

    int CheckFuncId = 0;  // see names/features.h
};
