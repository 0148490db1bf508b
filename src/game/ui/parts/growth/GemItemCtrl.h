#pragma once
#include <functional>

#include "engine/object/Component.h"

class AwardItemView;

// The cell of a gem, see prefabs/parts/GemItem. A tap tells all about it.
class GemItemCtrl : public Component {
public:
    // One that somebody has; 0 is us. inReward: it is only looked at.
    void Init(int seq, bool inReward = false, int uid = 0);
    void InitWithDetail(int entry, int quality, int part);  // any like that
    int Seq() const { return seq; }                         // 0: only a kind is shown
    AwardItemView& view() const;

private:
    int seq = 0;
};
