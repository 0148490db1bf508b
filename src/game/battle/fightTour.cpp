#include "game/battle/GameCtrl.h"
#include "game/battle/StageRun.h"
#include "game/battle/stageForPictures.h"
#include "game/core/Tour.h"

// Whole fights, as somebody a little stronger than most sees them: in full swing, with the last boss as he
// enters, and a little later.
namespace {
constexpr float power = 1.5f;

void fight(int stage) {
    StageRun player;
    player.stage = stage;
    player.growth = PlayerGrowth::average(stage, power);
    player.prepare();
    playForPictures(stage, 1, [](GameCtrl& battle) {
        battle.adviser = AutoPilot::choose;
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
