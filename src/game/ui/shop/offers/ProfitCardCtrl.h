#pragma once
#include "engine/object/Component.h"

class PriceButton;
class RewardRow;
class Text;

// An offer that pays each day: what comes at once, what follows, and for how long.
class ProfitCardCtrl : public Component {
public:
    FIELDS(iapId, titleText, desText, itemTrans1, itemTrans2, price)
    void show(int offer);

private:
    void onStarted() override;
    void Refresh();

    int iapId = 0;  // told by the template, or later
    Text* titleText = nullptr;
    Text* desText = nullptr;
    RewardRow* itemTrans1 = nullptr;  // at once
    RewardRow* itemTrans2 = nullptr;  // each day
    PriceButton* price = nullptr;
};
