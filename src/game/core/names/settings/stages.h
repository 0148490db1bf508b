#pragma once
#include "game/core/names/besideRoad.h"

namespace settings {

// One of a stage's three rewards, by 0 to 2: 2 is taken. Errands have one.
constexpr int stageReward(int stage, int index) {
    if (errands::isBesideRoad(stage)) return 5100 + stage;
    return stage * 3 + index + (stage <= 232 ? 1097 : 9998);
}
// By difficulty 0 to 2: 1 is won, 2 has its reward taken. From the far stages on they stand elsewhere.
inline constexpr int firstFarStage = 334;
constexpr int stageState(int stage, int difficulty) {
    return stage * 3 + difficulty + (stage < firstFarStage ? 2997 : 19998);
}
inline constexpr int newStageOrder = 76;       // the stage that is marked as new
inline constexpr int skillsBuiltLast = 32003;  // in the last battle on the road: a bit for each type

}  // namespace settings
