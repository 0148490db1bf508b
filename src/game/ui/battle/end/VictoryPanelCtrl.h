#pragma once
#include <string>
#include <vector>

#include "game/ui/battle/end/SettlementCtrl.h"

class GridLayout;
class Text;

// Ends every battle that was won. Its rewards are the player's already; an advert doubles them once.
class VictoryPanelCtrl : public SettlementCtrl {
public:
    FIELDS_AFTER(SettlementCtrl, trans, stageName, news, newThings, newThing, prizes, materials, forLater,
                 btnAds, onlyText)

    static void ShowReview();

private:
    void onStarted() override;
    void tellWhyNotDoubled();
    void showNews();
    void arrangeRewards();
    void showFew();
    bool isPromised(const std::string& reward) const;
    bool isSmall(const std::string& reward) const;  // and without its name
    void nameForLater() const;
    void setCells(GridLayout& cells, float size, float below) const;
    void leave() override;
    Routine reveal();
    void showNewsAndRewards();
    void fillPiggyBank();
    void OnAds();
    void showDoubled();

    std::vector<int> promised;   // items
    std::vector<UiRect*> trans;  // its parts, as they appear
    Text* stageName = nullptr;
    Object* news = nullptr;  // what the stage has promised
    Object* newThings = nullptr;
    const Template* newThing = nullptr;
    GridLayout* prizes = nullptr;     // what he has won, with names ...
    GridLayout* materials = nullptr;  // ... and what is for later
    Text* forLater = nullptr;
    Button* btnAds = nullptr;
    Text* onlyText = nullptr;  // not everything is doubled
};
