/*
 * Registers tour stops that bring up guide pointers, news and lessons as a newcomer meets them.
 * Most go through show, which puts the progress back to stage order 1, waits, and then opens
 * something over a city without panels. The battle stop prepares its own settings and starts a
 * fight instead. Stops write to the player's settings and items, so a later one can find them
 * changed.
 */
#include "game/battle/GameCtrl.h"
#include "game/core/LoadScene.h"
#include "game/core/names/items.h"
#include "game/core/names/materials.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/settings/progress.h"
#include "game/core/tour/Tour.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/guide/newsKinds.h"

// Over a newcomer's city.
namespace {
constexpr float untilThere = 1.5f, shown = 2.2f;  // seconds

void show(const std::function<void()>& open) {
    // The scene is loaded only when the order differs, yet the delay runs in both cases. The
    // callback keeps its own copy of open, since it runs after show has returned.
    if (SettingMng::Get(settings::highestStageOrder) != 1) {
        SettingMng::Set(settings::highestStageOrder, 1);
        LoadScene::Load("MainCityScene");
    }
    GuideMng::Instance().after(untilThere, [open] {
        GameMng::ClearPanels();
        open();
    });
}

void pointAt(const std::string& control, int guide, int step) {
    show([=] { open(panels::guide, control, guide, step); });
}

void announce(int kind, int id) {
    show([=] { GameMng::ShowGuideTipPanel(kind, id, {}); });
}
}  // namespace

TOUR_STOP("tutorial-menu", 340, shown) { pointAt("btnStore", 11, 1); }
TOUR_STOP("tutorial-map", 341, shown) { pointAt("Panel_Combat/btnPresents", 20, 1); }
TOUR_STOP("tutorial-door", 342, shown) { pointAt("btnMainCity", 8, 1); }
TOUR_STOP("tutorial-news-feature", 343, shown) {
    ItemMng::SetItem(items::gold, 30'000, false);  // who can't pay isn't led there
    announce(newsKinds::feature, 6);
}
TOUR_STOP("tutorial-news-opened", 343, shown) {
    // With 2 here, the next show sets the order back to 1 and loads the city anew.
    SettingMng::Set(settings::highestStageOrder, 2);
    Tour::press("btnShow");
}
TOUR_STOP("tutorial-news-tower", 344, shown) { announce(newsKinds::tower, 2); }
TOUR_STOP("tutorial-news-skill", 345, shown) { announce(newsKinds::skill, 15); }
TOUR_STOP("tutorial-page", 346, shown) {
    show([] { GuideMng::Instance().ShowGuideInsideSpec(41, {}, false); });
}
TOUR_STOP("tutorial-rule", 347, shown) {
    show([] { open(panels::stageRule, 3); });
}
// Two delays of 1.5 seconds run one after the other, so this stop gets 3.7 seconds instead of 2.2.
// The tech panel has to stand first, as the guide points at a button inside it.
TOUR_STOP("tutorial-price", 348, shown + untilThere) {
    ItemMng::SetItem(items::techStone, 20, false);
    show([] {
        open(panels::tech, 1);
        GuideMng::Instance().after(
            untilThere, [] { open(panels::guide, std::string("Panel_TechUpgrade/btnUpgrade"), 6, 4); });
    });
}
// The battle stands while Madam's first lesson points somewhere.
TOUR_STOP("tutorial-battle", 349, 3.0f) {
    // The pet and its unexplained lesson are set before setOut, so that the battle starts with
    // them.
    SettingMng::Set(settings::battlePet, pets::madam);
    SettingMng::Set(settings::cardPetExplained, 0);
    CacheUserData::UpdateGameData("");
    Fight::at(6).setOut();
}
