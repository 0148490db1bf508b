/*
 * Shows a guest in the town for each country whose last stage is won, and lets him speak when he
 * is touched. Redraw walks through the stage table and picks the last main stage of each region;
 * its Map leads to the guest, its boss to the words. It is tied to the save, so a guest appears
 * once his country is won.
 */
#include "engine/object/Object.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/story.h"
#include "game/core/panels/PanelMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/stages.h"
#include "game/ui/parts/moves.h"

// The bosses of the countries that have been won. They have come to the capital for tea.
class TownGuests : public Component {
public:
    FIELDS(guests)

private:
    void onStarted() override { redrawWithSave(*this, &TownGuests::redraw); }
    void redraw();
    static void answer(Object& guest, const EnemyTable& boss);

    std::vector<Object*> guests;  // in the order of the countries
};
COMPONENT(TownGuests);

void TownGuests::redraw() {
    const int won = SettingMng::Get(settings::highestStage);
    for (const StageTable& stage : ExcelDB::Instance().StageTable()) {
        // Map counts from 1, so Map 1 is guest 0. A Map of 0 would wrap to a huge number, which
        // the check below turns away like a country without a guest.
        const std::size_t country = static_cast<std::size_t>(stage.Map) - 1;
        if (stage.Id > errands::lastMainStage || country >= guests.size() || !stages::isLastOfRegion(stage))
            continue;
        Object& guest = *guests[country];
        guest.setActive(stage.Id <= won);
        // The reference binds to the guest himself and not to the loop's variable, so it holds
        // after the loop. Guest and table row must live as long as the button can be pressed.
        if (const EnemyTable* const boss = stages::bossOf(stage))
            guest.findInChildren<Button>(true)->onClick([&guest, boss] { answer(guest, *boss); });
    }
}

void TownGuests::answer(Object& guest, const EnemyTable& boss) {
    moves::squash(guest);
    PanelMng::ShowHint(LocalLanguage::GetTipsFormat(tips::valueOf, std::string(boss.Name),
                                                    LocalLanguage::GetTips(tips::monsterSays(boss.Id))));
}
