#pragma once
#include <functional>

#include "engine/object/Component.h"

class AwardItemView;

// The cell of a piece of equipment, see prefabs/parts/EquipItem. A tap tells all about it.
class EquipItemCtrl : public Component {
public:
    void Init(int seq, int uid = 0);       // one that somebody has; 0 is us
    void Init2(int equipId, int quality);  // any of its kind
    int Seq() const { return seq; }        // 0: only a kind is shown
    AwardItemView& view() const;
    void SetTouchCallback(std::function<void()> call);  // in place of that; from now on for all that it shows

private:
    void describe(int uid) const;

    int seq = 0;
    std::function<void()> touchCb;
};
