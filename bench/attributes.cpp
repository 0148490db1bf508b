// What a hit pays for its attributes, in a battle and outside, beside a bare array; and what a change of
// growth costs.
#include "game/core/names/attributes.h"
#include "battlefield.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/towers/TowerMng.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "report.h"

namespace {
// The references are fetched once, outside the timed calls. Only "tower-found" looks its tower up
// each time, so its distance from "tower-attack" is the price of the lookup.
void reportReads(const std::string& place) {
    constexpr int times = 10'000'000;
    PlayerAttr& hero = PlayerAttr::Instance();
    DragonAttr& dragon = DragonAttr::Instance();
    const TowerAttr& tower = TowerMng::GetTowerAttr(1);
    // Walks through the attributes 20 to 59, a different one each call: i = 47 reads 27. The
    // "attack" lines read the same one every time.
    report(place + "-hero-any", nanoseconds, times, [&](int i) { return hero.Attr(20 + i % 40); });
    report(place + "-hero-attack", nanoseconds, times, [&](int) { return hero.Attr(attributes::attack); });
    report(place + "-tower-any", nanoseconds, times, [&](int i) { return tower.Attr(20 + i % 40); });
    report(place + "-tower-attack", nanoseconds, times, [&](int) { return tower.Attr(attributes::attack); });
    report(place + "-tower-found", nanoseconds, times,
           [](int) { return TowerMng::GetTowerAttr(1).Attr(attributes::attack); });
    report(place + "-dragon-attack", nanoseconds, times,
           [&](int) { return dragon.Attr(attributes::attack); });
}
}  // namespace

int main() {
    if (!battlefield::prepare("attributes")) return 1;
    World world;
    SettingMng::Set(settings::highestStage, 300);
    // Three difficulties for each of 300 stages make 900 states, written before PlayerAttr::Init
    // and the first reading.
    for (int stage = 1; stage <= 300; ++stage) {
        for (int difficulty = 0; difficulty < 3; ++difficulty)
            SettingMng::SetStageState(stage, difficulty, 2);
    }
    PlayerAttr::Init();

    // The floor for the "any" lines: the same walk over 20 to 59, well within the 200 elements,
    // but with no call to Attr.
    const std::vector<float> bare(200, 1.0f);
    report("bare-array", nanoseconds, 10'000'000, [&bare](int i) { return bare[20 + i % 40]; });
    reportReads("city");
    // Runs 200 times instead of 10,000,000, as each round refreshes the attributes instead of
    // reading one.
    report("city-change-of-growth", nanoseconds, 200, [](int) {
        PlayerAttr::Instance().RefreshAttr();
        return *PlayerAttr::Power;
    });
    battlefield::open(world);
    // The same reads with a battle open. reportReads fetches its references anew, so none is kept
    // from the city.
    reportReads("battle");
}
