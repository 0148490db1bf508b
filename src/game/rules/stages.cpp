#include "game/rules/stages.h"

#include "game/configdb/ExcelDB.h"

namespace {
constexpr int lastMainStage = 900;  // errands have higher numbers
}

const StageTable* stages::ofOrder(int order) {
    const Table<StageTable>& all = ExcelDB::Instance().StageTable();
    const StageTable* stage = all.find(1);
    // A road that leads back to itself has no more steps than there are stages.
    for (std::size_t steps = 0; stage && stage->Order != order; ++steps) {
        stage = steps < all.size() ? all.find(stage->Next) : nullptr;
    }
    return stage;
}

std::string stages::name(const StageTable& stage) {
    if (stage.Id <= lastMainStage) return std::to_string(stage.Id);
    if (stage.Before <= lastMainStage) return std::to_string(stage.Before) + "-1";
    return std::to_string(stage.Next - 1) + "-2";
}

std::string stages::nameOfOrder(int order) {
    for (const StageTable& stage : ExcelDB::Instance().StageTable()) {
        if (stage.Order == order) return name(stage);
    }
    return "1";
}
