/*
 * Runs typed cheat texts against a fresh panel test world and reads the item counts and save
 * tables to see what was given. The cases share one save, so their order matters. A second test
 * opens the debug panel with the tester flag on and then off.
 */
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/ui/PanelTest.h"
#include "game/ui/debug/cheats.h"

using CheatsTest = PanelTest;

TEST_F(CheatsTest, GiveWhatIsTyped) {
    const int qualities = static_cast<int>(db.EquipQualityTable().size());
    const int gems = static_cast<int>(db.GemTable().size());
    // The last three numbers are running totals, not gains: a refused text repeats the row above.
    // Quality 0 stands for all of them, so "3,0,2" adds 2 * qualities to the one piece from "3,5".
    const struct {
        bool (*cheat)(std::string_view text);
        const char* text;
        bool isDone;
        int diamonds, equips, gems;
    } cases[] = {
        {cheats::setItem, "1,5000", true, 5000, 0, 0},
        {cheats::setItem, "1，300", true, 300, 0, 0},
        {cheats::setItem, "1", false, 300, 0, 0},
        {cheats::setItem, "1,many", false, 300, 0, 0},
        {cheats::giveEquip, "3,5", true, 300, 1, 0},
        {cheats::giveEquip, "3,0,2", true, 300, 1 + 2 * qualities, 0},
        {cheats::giveEquip, "999,5", false, 300, 1 + 2 * qualities, 0},
        {cheats::giveGem, "3,4,52", false, 300, 1 + 2 * qualities, 0},
        {cheats::giveGem, "0|5|0", true, 300, 1 + 2 * qualities, gems},
        {cheats::enterBattle, "99999", false, 300, 1 + 2 * qualities, gems},
    };
    // Pieces already in the save are subtracted below; gems are compared directly, so that table
    // has to start empty.
    const int worn = static_cast<int>(db.SaveEquipTable().size());
    for (const auto& [cheat, text, isDone, diamonds, equips, gemCount] : cases) {
        EXPECT_EQ(cheat(text), isDone) << text;
        EXPECT_EQ(ItemMng::ItemCount(items::diamonds), diamonds) << text;
        EXPECT_EQ(static_cast<int>(db.SaveEquipTable().size()) - worn, equips) << text;
        EXPECT_EQ(static_cast<int>(db.SaveGemTable().size()), gemCount) << text;
    }
    cheats::removeGems();
    EXPECT_EQ(db.SaveGemTable().size(), 0u);
}

TEST_F(CheatsTest, AreForTestersOnly) {
    for (const bool isTester : {true, false}) {
        Config::Testing = isTester;
        open(panels::debugCity);
        world.run(0.5f);
        EXPECT_EQ(GameMng::GetPanel(panels::debugCity) != nullptr, isTester);
    }
}
