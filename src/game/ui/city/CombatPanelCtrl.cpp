/*
 * Builds the scrolling page of one region and leads the player from page to page. RefreshStages()
 * copies the progress from the save into curOrder and maxMapIdx; ShowMap() then swaps the page
 * under land, and ShowLevels() fills it with buttons, clouds and the hero. The hero's place
 * follows the copied curOrder, so it moves on only after RefreshStages() has run again. Pointing
 * and scrolling look up their parts in MapObj each time, because a change of page destroys the old
 * one.
 */
#include "game/ui/city/CombatPanelCtrl.h"

#include <algorithm>
#include <ranges>

#include "engine/render/Pictures.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/tips/stages.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"
#include "game/ui/city/BtnLevelCtrl.h"
#include "game/ui/city/RegionMap.h"
#include "game/ui/city/ScrollViewNevigation.h"
#include "game/ui/city/stageFacts.h"
#include "game/ui/parts/growth/ResistanceView.h"

COMPONENT(CombatPanelCtrl);

namespace {
constexpr int firstSteps = 3;                 // so many stages a hand shows the way
constexpr int stagesAhead = 6;                // so far the player sees beyond the last victory
constexpr float landBeyond = 360.0f;          // above the last stage that is shown
constexpr float cloudsBeyond = 230.0f;        // and above the balloon over that stage
constexpr Vec2 besideStage{-102.0f, -46.0f};  // there the hero has his feet

// The stages of a region, in the order of the road.
std::vector<const StageTable*> stagesOf(int region) {
    std::vector<const StageTable*> all;
    for (const StageTable& stage : ExcelDB::Instance().StageTable()) {
        if (stage.Map == region && stage.Order > 0) all.push_back(&stage);
    }
    // The rows may stand in any order in the table, but ShowLevels() takes front() and back() for
    // the two ends of the road.
    std::ranges::sort(all, {}, &StageTable::Order);
    return all;
}

// The furthest that the player has come to.
int lastRegion() {
    const StageTable* const next = stages::next();
    // When there is no next stage, Config::StageCount serves as a stage Id, and the region of that
    // stage is the furthest.
    return GameMng::GetMapIdx(next ? next->Id : Config::StageCount);
}

// Names a group of pictures, such as "road3" for region 3. LoadScene gets the same name that
// ShowMap() releases later, so both have to come from here.
std::string roadThrough(int region) { return "road" + std::to_string(region); }

// Only stores the function while the program starts. lastRegion() runs when the function is
// called, and so goes by the progress of that moment.
[[maybe_unused]] const bool isRoadKnown = [] {
    LoadScene::placeOf["MainCityScene"] = [] { return std::vector{roadThrough(lastRegion())}; };
    return true;
}();
}  // namespace

void CombatPanelCtrl::onCreated() {
    btn_NextMap->onClick([this] { OnNextMap(); });
    btn_PreMap->onClick([this] { OnPreMap(); });
    btnMyPackage->onClick([] { open(panels::bag); });
    // The first page has to stand before onStarted(), since arrive() reads the name and the number
    // of its region.
    RefreshStages();
}

void CombatPanelCtrl::onStarted() {
    if (stageFacts::hasReachedRegion()) start(arrive());
    pointAtNextStage();
    listen(events::panelsClosed, [this] { pointAtNextStage(); });  // they have covered the hand
    listen(events::pointAtStage, [this](int stage) { pointAt(stage); });
}

void CombatPanelCtrl::pointAtNextStage() {
    const StageTable* const next = GameMng::GetStageByOrder(curOrder + 1);
    // With 0, 1 or 2 as curOrder the hand points at the stages of order 1, 2 or 3; from 3 on it
    // stays away.
    if (next && curOrder < firstSteps) pointAt(next->Id);
}

// The clouds part, and everybody reads where he is before anything else opens. Whoever has read it taps.
Routine CombatPanelCtrl::arrive() {
    constexpr float longEnough = 4.2f;
    const auto leave = [this] { arrival->object().setActive(false); };
    txtArrival->setText(txtRegion->text());
    txtArrivalWords->setText(LocalLanguage::GetTips(tips::arrival(curMapIdx)));
    arrival->object().setActive(true);
    arrival->onClick(leave);
    // A tap does not call this off. If it comes after one, it hides what is hidden already.
    after(longEnough, leave);
    SoundManager::Instance().PlaySound(std::string(sounds::reveal) + "5");
    co_await waitUntil([this] { return !arrival->object().isSelfActive(); });
    // Gives the same signal as closed panels do: the hand is shown anew, and the city goes on with
    // its pop-ups.
    fire(events::panelsClosed);
}

void CombatPanelCtrl::pointAt(int stage) {
    const int region = GameMng::GetMapIdx(stage);
    // A region beyond maxMapIdx is not opened; the hand is then asked for on the page that is
    // there.
    if (region != curMapIdx && region <= maxMapIdx) ShowMap(region);
    MapObj->find<ScrollViewNevigation>()->ShowHandToStage(stage);
}

void CombatPanelCtrl::RefreshStages() {
    curOrder = SettingMng::Get(settings::highestStageOrder);
    maxMapIdx = lastRegion();
    ShowMap(maxMapIdx);
}

void CombatPanelCtrl::ShowMap(int region) {
    const Template* const source = AssetMng::LoadPrefab("UIPrefabs/Scroll_map" + std::to_string(region));
    // Nothing has changed up to here: without a prefab the old page stays, and curMapIdx still
    // fits it.
    if (!source) return;
    destroyNow(MapObj);
    // curMapIdx still names the old region here. If the same page is built again, its pictures are
    // kept, as they are needed at once.
    if (curMapIdx != region) Pictures::current().releaseGroup(roadThrough(curMapIdx));
    MapObj = &source->create(land);
    curMapIdx = region;
    btn_NextMap->object().setActive(region < maxMapIdx);
    btn_PreMap->object().setActive(region > 1);
    txtRegion->setText(LocalLanguage::GetTips(tips::regionName(region)));
    ShowLevels(stagesOf(region));
}

void CombatPanelCtrl::ShowLevels(const std::vector<const StageTable*>& all) {
    if (all.empty()) return;
    resistance->object().parent()->setActive(!all.front()->EnemyResistance.empty());
    resistance->Init(all.front()->EnemyResistance);
    RegionMap& road = *MapObj->findInChildren<RegionMap>();
    road.Init(all);
    // With curOrder 7 on a road that ends at 20, the stages up to 13 are shown. On a page left
    // behind the end of the road is the smaller number, so all of it is.
    const int last =
        Config::WatchMode ? all.back()->Order : std::min(all.back()->Order, curOrder + stagesAhead);
    fitLand(road.GetStagePos(last).y, last == all.back()->Order && curMapIdx < maxMapIdx);
    Object* const stages = MapObj->descendant("stages");
    const auto isErrand = [](const StageTable* stage) { return errands::isBesideRoad(stage->Id); };
    // Siblings that come later are drawn on top. With stages 1, 2 and 3, of which 2 is an errand,
    // they are added as 2, 3, 1.
    for (const bool areErrands : {true, false}) {                    // they cover nobody's name
        for (const StageTable* stage : all | std::views::reverse) {  // what stands lower is nearer
            if (isErrand(stage) == areErrands && stage->Order <= last)
                addStage(*stage, road.GetStagePos(stage->Order), *stages);
        }
    }
    // There is no button when the hero's stage is on another page; then nothing is scrolled to
    // him.
    Object* const here = stageButton(placeOfHero());
    if (!here) return;
    here->setSiblingIndex(stages->childCount() - 1);  // nobody's medal covers the name of the next one
    MapObj->find<ScrollViewNevigation>()->Nevigate(*here->find<UiRect>());
}

// Before the next stage, and on the last one when there is no other.
int CombatPanelCtrl::placeOfHero() const {
    return GameMng::GetStageByOrder(curOrder + 1) ? curOrder + 1 : curOrder;
}

Object* CombatPanelCtrl::stageButton(int order) const {
    const StageTable* const stage = GameMng::GetStageByOrder(order);
    // Finds the button by the name that addStage() gives it, so the two must agree.
    return stage ? MapObj->descendant("lv" + std::to_string(stage->Id)) : nullptr;
}

void CombatPanelCtrl::addStage(const StageTable& stage, Vec2 place, Object& stages) {
    const bool isErrand = errands::isBesideRoad(stage.Id);
    const Template* const source =
        AssetMng::LoadPrefab(isErrand ? "UIPrefabs/BtnLevelSmall" : "UIPrefabs/BtnLevel");
    if (!source) return;
    Object& button = source->create(&stages);
    button.setName("lv" + std::to_string(stage.Id));
    button.setLocalPosition(place);
    const bool isNext = stage.Order == curOrder + 1;
    const bool isHint = stage.Order == SettingMng::Get(settings::newStageOrder);
    if (BtnLevelCtrl* const view = button.find<BtnLevelCtrl>()) {
        // With curOrder 5, stage 6 is the next one and open, and 7 is locked unless
        // Config::WatchMode is on.
        view->Init(stage.Id, stage.Order > curOrder + 1 && !Config::WatchMode, isHint, isNext);
    }
    // Comes after setLocalPosition(), because placeHero() reads the place from the button.
    if (stage.Order == placeOfHero()) placeHero(button);
}

// What the player has not reached yet lies under clouds.
void CombatPanelCtrl::fitLand(float lastStage, bool isOpenEnded) {
    ScrollView& view = *MapObj->find<ScrollView>();
    const float end = MapObj->descendant("road")->localPosition().y + lastStage;
    // If the road lies at 100 and the last stage at 1500, end is 1600 and the height 1960. A short
    // road is stretched to the window, and then there is nothing to scroll.
    const float window = view.viewport().size().y, height = std::max(end + landBeyond, window);
    view.content().setHeight(height);
    view.setDirections(false, height > window);
    Object* const clouds = MapObj->descendant("clouds");
    clouds->setActive(!isOpenEnded);
    // In that example 1960 - 1600 - 230 leaves clouds of 130. They are never lower, since the
    // height is at least end + 360.
    clouds->find<UiRect>()->setHeight(height - end - cloudsBeyond);
}

void CombatPanelCtrl::placeHero(const Object& stage) {
    for (const auto& [part, away] : {std::pair{"light", Vec2{}}, std::pair{"hero", besideStage}}) {
        Object* const found = MapObj->descendant(part);
        found->setActive(true);
        found->setLocalPosition(stage.localPosition() + away);
    }
}

// The button belongs to the page and is gone with the next ShowMap(), so nobody may keep it for
// longer.
Object* CombatPanelCtrl::GetLastLevObj() {
    if (curOrder == 0) return nullptr;
    const int region = GameMng::GetMapIdx(SettingMng::Get(settings::highestStage));
    if (region != curMapIdx) ShowMap(region);
    Object* const button = stageButton(curOrder);
    // ShowLevels() has scrolled to the hero, who mostly stands one stage further; this brings the
    // stage that was won into view.
    if (button) MapObj->find<ScrollViewNevigation>()->Nevigate(*button->find<UiRect>());
    return button;
}
