#pragma once
#include "engine/object/Component.h"

class AwardItemView;
struct SevenDayServiceTable;

// A task of the first seven days, on the same object as its ClaimRow. It brings marks and something else.
class ChallengeItemCtrl : public Component {
public:
    FIELDS(second)
    void InintItem(const SevenDayServiceTable& task);

private:
    AwardItemView* second = nullptr;
};
