#pragma once
#include "engine/object/Component.h"

class enemyCtrl;

// What monsters mumble on their way: seldom, and far from where the player has to look. Bosses say who they
// are.
class Sayings : public Component {
private:
    void onStarted() override;
    void listenToThem();
    bool greet();  // a boss has come into view
    const enemyCtrl* anybodyAside();
    static void say(const enemyCtrl& speaker);

    int silence = 12;  // seconds; the first one need not wait so long
    int lastBoss = 0;  // the number of the one who has spoken last
};
