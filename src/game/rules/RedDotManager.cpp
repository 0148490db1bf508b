#include "game/rules/RedDotManager.h"

#include "game/configdb/ExcelDB.h"
#include "game/configdb/textTables.h"
#include "game/core/RedDot.h"
#include "game/rules/UnlockFuncMng.h"

namespace {
constexpr int deepest = 16;  // a damaged table may go round in circles

// Nobody is called to a panel that is still to come.
bool canGetThere(int dot) {
    return UnlockFuncMng::IsChildUnlockByGameStage(dot, UnlockFuncMng::waitsForLevel(dot));
}

bool isAnyOn(int dot, int depth) {
    if (depth > deepest) return false;
    bool isLeaf = true;
    for (const RedDotTable& below : ExcelDB::Instance().RedDotTable()) {
        if (below.ParentId != dot) continue;
        isLeaf = false;
        if (canGetThere(below.Id) && isAnyOn(below.Id, depth + 1)) return true;
    }
    return isLeaf && RedDot::isOn(dot, 0);
}
}  // namespace

bool RedDotManager::GetRedDot(int id) { return isAnyOn(id, 0); }

bool RedDotManager::isRedDotOn(int id, int key1) { return RedDot::isOn(id, key1); }

bool RedDotManager::isShown(int id, int key) {
    return canGetThere(id) && (key > 0 ? isRedDotOn(id, key) : GetRedDot(id));
}
