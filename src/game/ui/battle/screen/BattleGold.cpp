#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/itemTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/events/bosses.h"
#include "game/core/names/icons.h"
#include "game/rules/tasks/dailyErrands.h"

// What the battle has brought so far: gold, or what an errand is for. Bars of bosses take its place.
class BattleGold : public Component {
public:
    FIELDS(treasure, goldCount)

private:
    void onCreated() override;
    void onStarted() override;

    Image* treasure = nullptr;
    Text* goldCount = nullptr;
};
COMPONENT(BattleGold);

void BattleGold::onCreated() {
    if (PoolMng::battle.is(Fight::First)) return object().setActive(false);  // it pays nothing
    listen(events::battleGoldChanged, [this](int gold) { goldCount->setText(Util::FormatNum(gold)); });
    listen(events::bossesStand, [this](bool doStand) { object().setActive(!doStand); });
}

void BattleGold::onStarted() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    const int counted = DailyErrand::treasureOf(BaseGameCtrl::stage());
    goldCount->setText(Util::FormatNum(battle->GetItem(counted)));  // it may go on after a restart
    if (const ItemTable* const item = ExcelDB::Instance().ItemTable(counted))
        treasure->setPicture(AssetMng::LoadIcon(item->Icon, icons::item));
}
