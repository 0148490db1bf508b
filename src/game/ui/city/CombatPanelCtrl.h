#pragma once
#include <vector>

#include "engine/object/Object.h"

class Button;
class ResistanceView;
class Text;
struct StageTable;

// The map of the stages. Each region has a page of its own, on which the road winds upwards.
class CombatPanelCtrl : public Component {
public:
    FIELDS(land, txtRegion, arrival, txtArrival, txtArrivalWords, resistance, btn_NextMap, btn_PreMap,
           btnMyPackage)

    void RefreshStages();  // opens the page of the next stage to play
    void OnNextMap() { ShowMap(curMapIdx + 1); }
    void OnPreMap() { ShowMap(curMapIdx - 1); }
    // The button of the stage that was won last, in view; none before the first victory.
    Object* GetLastLevObj();

private:
    void onCreated() override;
    void onStarted() override;
    void pointAtNextStage();  // for whoever is new
    Routine arrive();
    void pointAt(int stage);  // also when another page is open
    void ShowMap(int region);
    void ShowLevels(const std::vector<const StageTable*>& all);
    void fitLand(float lastStage, bool isOpenEnded);
    void addStage(const StageTable& stage, Vec2 place, Object& stages);
    void placeHero(const Object& stage);
    int placeOfHero() const;               // the order of a stage
    Object* stageButton(int order) const;  // none while it is on another page or not yet in sight

    int curMapIdx = 0;  // the region that is shown
    int maxMapIdx = 0;  // the one with the next stage
    int curOrder = 0;   // of the last stage that was won
    Object* land = nullptr;
    Object* MapObj = nullptr;  // the page
    Text* txtRegion = nullptr;
    Button* arrival = nullptr;  // in another country
    Text* txtArrival = nullptr;
    Text* txtArrivalWords = nullptr;
    ResistanceView* resistance = nullptr;
    Button* btn_NextMap = nullptr;
    Button* btn_PreMap = nullptr;
    Button* btnMyPackage = nullptr;
};
