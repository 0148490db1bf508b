#pragma once
#include "engine/object/Component.h"

// A red dot on a control, see prefabs/parts/RedDot: it is there while something waits behind that control. It
// looks once at the end of a frame in which the save has changed, or somebody has fired
// events::redDotChanged.
class RedDotReceiver : public Component {
public:
    FIELDS(redRotId, key, dot)
    void setKey(int of);

private:
    void onEnabled() override;
    void onStarted() override;
    void Refresh();

    int redRotId = 0;     // see names/redDots; 0: none
    int key = 0;          // 0: of any tower and so on
    RoutineTicket clock;  // some things become due by themselves
    Object* dot = nullptr;
};
