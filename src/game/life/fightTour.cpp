#include "game/battle/GameCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/items.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sources/battles.h"
#include "game/core/names/sources/draws.h"
#include "game/core/tour/Tour.h"
#include "game/life/strengthen.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/grantRewards.h"

// Whole fights, as somebody sees them who has come that far: in full swing, with the last boss as he enters,
// and a little later.
namespace {
// What ten victories on each stage pay, and its chests.
void comeThrough(const StageTable& stage) {
    constexpr float victories = 10.0f;
    SettingMng::Set(settings::highestStageOrder, stage.Order);
    SettingMng::Set(settings::highestStage, stage.Id);
    ItemMng::AddItem(items::gold,
                     static_cast<int>(victories * stage.GoldReward * static_cast<float>(stage.Gold)),
                     sources::stage, false);
    for (const std::string& chest : {stage.Reward1, stage.Reward2, stage.Reward3})
        grantRewards(chest, sources::chest);
    strengthen();
}

void fight(int stage) {
    ExcelDB::Instance().LoadDataDB();
    for (int before = 1; before < stage; ++before) comeThrough(*ExcelDB::Instance().StageTable(before));
    playForPictures(stage, 1, [](GameCtrl& battle) {
        battle.choices.adviser = AutoPilot::choose;
        battle.object().add<AutoPilot>();
    });
}
}  // namespace

static const bool areFightsShown = [] {
    // With the seconds until the last boss comes.
    constexpr std::pair<int, float> stages[] = {{3, 180.0f},  {8, 210.0f},  {12, 240.0f},
                                                {19, 270.0f}, {28, 240.0f}, {55, 240.0f}};
    int number = 900;
    for (const auto& [stage, length] : stages) {
        const std::string name = "fight-" + std::to_string(stage);
        Tour::add({name, number++, [stage] { fight(stage); }, 0.6f * length});
        Tour::add({name + "-boss", number++, [] {}, 0.4f * length + 2.0f});
        Tour::add({name + "-boss-fights", number++, [] {}, 4.0f});
    }
    return true;
}();
