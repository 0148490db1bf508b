// What a look at all red dots takes for a player who owns thousands of things and has nothing left to do, so
// that every rule has to walk to its end.
#include "battlefield.h"
#include "game/configdb/PlayerSave.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/textTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/redDots/battles.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/RedDotManager.h"
#include "report.h"

namespace {
// Starts from an empty save, so the fixed ids below cannot clash with rows already there.
void fill(ExcelDB& db) {
    db.ownSave().clear();
    for (int slot = 1; slot <= 6; ++slot) {
        db.SaveEquipTable().Insert({slot, slot * 6, 9, 0});
        db.SaveRole1Table().Insert({slot, slot});
        for (int socket = 1; socket <= 5; ++socket) {
            // Gives 11 to 65, a different number for each slot and socket. These stay clear of the
            // slots 1 to 6, used as keys in the same role table, and of the gems that start at 100
            // below.
            const int place = slot * 10 + socket;
            db.SaveGemTable().Insert({place, socket, 6, slot, 1});
            db.SaveRole1Table().Insert({place, place});
        }
    }
    for (int id = 100; id < 1100; ++id) db.SaveEquipTable().Insert({id, id % 36 + 1, 4, 0});
    // As 30 is a multiple of 6, gems with the same second value also share the fourth: ids 100 and
    // 130 both get 50 and 5. So the 3000 gems fall into 30 kinds of 100 each.
    for (int id = 100; id < 3100; ++id) db.SaveGemTable().Insert({id, 40 + id % 30, 5, id % 6 + 1, 1});
    for (int id = 1; id <= 2000; ++id) db.SaveArtiTable().Insert({id, 1, 5, 15, 4, "1|2|3.5", 0, 99, 0});
    SettingMng::Set(settings::highestStage, 300);
    SettingMng::Set(settings::highestStageOrder, 300);
    SettingMng::Set(settings::playerLevel, 80);
}
}  // namespace

int main() {
    // Has to come before fill: it loads the tables and turns the app to an emptied temporary
    // folder, while fill clears and rewrites the save.
    if (!battlefield::prepare("dots")) return 1;
    World world;
    ExcelDB& db = ExcelDB::Instance();
    fill(db);
    // One line for each dot, named by its number, so that a slow rule can be told from the others.
    for (const int dot :
         {redDots::equip, redDots::gems, redDots::gemMerge, redDots::equipMerge, redDots::towerCell,
          redDots::artifactPart(1), redDots::towerTech, redDots::difficulties, redDots::achievement})
        report("dot-" + std::to_string(dot), milliseconds, 1000, [dot](int) { return RedDot::isOn(dot, 0); });
    report("save-compare", milliseconds, 1000, [&db](int) { return db.ownSave().hasChanged(); });
    // One run asks for each row of the table, so its time stands for a whole look and not for a
    // single dot.
    report("all-dots", milliseconds, 1000, [&db](int) {
        int on = 0;
        for (const RedDotTable& row : db.RedDotTable()) on += RedDot::isOn(row.Id, 0);
        return on;
    });
    report("city-tabs", milliseconds, 1000, [](int) {
        int on = 0;
        // The five pages are summed within one run, so the time is that of all of them together.
        for (const int page :
             {UnlockFuncIdx::Perform, UnlockFuncIdx::Combat, UnlockFuncIdx::Role, UnlockFuncIdx::Store, 13})
            on += RedDotManager::isShown(page, 0);
        return on;
    });
}
