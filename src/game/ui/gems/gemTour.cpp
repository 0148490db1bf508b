/*
 * Puts the game into fixed gem states and shows the panels that belong to them. Stops that start
 * afresh call begin(), directly or through hatWithFourGems(), then fill the gem table with own(),
 * set() or random gems. The others only press something or add gems, so they build on what is
 * already there: gem-set presses btnMosaic without opening a panel itself. The save table is
 * shared, so gems stay in it until the next begin().
 */
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/settings/progress.h"
#include "game/core/parts/MyScrollView.h"
#include "game/core/tour/Tour.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
constexpr int hat = 2;

int own(int slot, int quality, int entry) {
    const SaveGemTable gem = GemMng::CreateGem(slot, quality, entry);
    GemMng::AddGem(gem, 0);
    return gem.Id;
}

// own() hands back only an id, so the saved row is looked up by it and passed on, not the local
// copy that own() made.
void set(int slot, int quality, int entry) {
    GemMng::ChangeRolePartGem(*ExcelDB::Instance().SaveGemTable(own(slot, quality, entry)), -1);
}

void begin() {
    GameMng::ClearPanels();
    ExcelDB::Instance().SaveGemTable().clear();
}

// Four calls of set() for the hat, the first gem locked before the others come, and a fifth gem
// that is only owned. The id of that fifth one is returned.
int hatWithFourGems() {
    begin();
    set(hat, 3, 12);
    ExcelDB::Instance().SaveGemTable().find(GemMng::gemIn(hat, 1)->Id)->LockSelf = 1;
    for (const auto& [quality, entry] : {std::pair(2, 14), {1, 15}, {2, 16}}) set(hat, quality, entry);
    return own(hat, 4, 11);
}
}  // namespace

TOUR_STOP("gem-first", 210, 1.0f) {
    begin();
    open(panels::gem, own(1, 1, 1), 0);
}
TOUR_STOP("gem", 211, 1.0f) { open(panels::gem, hatWithFourGems(), 0); }
TOUR_STOP("gem-set", 212, 1.0f) { Tour::press("btnMosaic"); }
TOUR_STOP("gem-full", 213, 1.0f) {
    hatWithFourGems();
    set(hat, 0, 2);
    open(panels::gem, own(hat, 4, 11), 0);
}
TOUR_STOP("gem-in-the-way", 213, 1.0f) {
    begin();
    set(hat, 1, 37);
    open(panels::gem, own(hat, 4, 38), 0);
}
TOUR_STOP("gem-socketed", 214, 1.0f) {
    hatWithFourGems();
    open(panels::socketedGem, GemMng::gemIn(hat, 1)->Id);
}
TOUR_STOP("gem-reroll", 215, 1.0f) {
    ItemMng::SetItem(items::gemReroll, 40, false);
    const int gem = hatWithFourGems();
    open(panels::gemReroll, gem);
}
TOUR_STOP("gem-idea", 216, 1.0f) { Tour::press("btnClear"); }
TOUR_STOP("gem-info", 217, 1.0f) {
    begin();
    open(panels::gemPreview, 51, 5, 4);
}
TOUR_STOP("gem-entries", 218, 1.0f) {
    begin();
    open(panels::gemEntries, 4, 5);
}
TOUR_STOP("gem-total", 219, 1.0f) {
    begin();
    // The second argument runs from 1 to 6, the third from 0 to 6. As 6 and 7 share no divisor,
    // all 42 pairs come up before i = 42 begins again with 1 and 0.
    for (int i = 0; i < 60; ++i) GemMng::AddGems(GemMng::GetRandomGem(1, i % 6 + 1, i % 7), 0);
    GemMng::AutoMosaic();
    open(panels::gemAttributes);
}
TOUR_STOP("gem-chances", 220, 1.0f) {
    begin();
    open(panels::drawChances);
}
TOUR_STOP("gem-merge", 221, 1.0f) {
    begin();
    // Only six pairs of arguments, so that each comes up at least six times in 40 calls.
    for (int i = 0; i < 40; ++i) GemMng::AddGems(GemMng::GetRandomGem(1, i % 3 + 1, i % 2), 0);
    open(panels::gemMerge);
}
// Five alike, one of them set.
TOUR_STOP("gem-merge-set", 220, 1.0f) {
    begin();
    set(hat, 1, 37);
    for (int i = 0; i < 4; ++i) own(hat, 1, 37);
    own(hat, 2, 38);
    open(panels::gemMerge);
}
TOUR_STOP("gem-merge-five", 222, 1.0f) {
    const MyScrollView* const gems = sceneRoot().descendant("gems")->find<MyScrollView>();
    for (int i = 0; i < 5; ++i) gems->GetItemByIdx(i)->child("GemItem")->find<Button>()->click();
}
TOUR_STOP("gem-merged", 223, 1.5f) { Tour::press("btnMerge"); }
// The first one, as a newcomer finds it on the hero's page.
TOUR_STOP("gem-waits", 224, 1.5f) {
    begin();
    own(1, 1, 1);
    SettingMng::Set(settings::highestStageOrder, 11);
    Tour::press("btnRole");
}
TOUR_STOP("gem-bag-first", 225, 1.0f) { sceneRoot().descendant("btnGems")->find<Toggle>()->setOn(true); }
TOUR_STOP("gem-bag", 226, 1.0f) {
    for (int i = 0; i < 60; ++i) GemMng::AddGems(GemMng::GetRandomGem(1, i % 6 + 1, i % 5), 0);
    GemMng::AutoMosaic();
    // These come after AutoMosaic(), which therefore has not touched them.
    for (int i = 0; i < 20; ++i) GemMng::AddGems(GemMng::GetRandomGem(1, i % 6 + 1, i % 7), 0);
}
TOUR_STOP("gem-bag-empty", 227, 1.0f) { begin(); }
