#pragma once
#include <functional>

#include "engine/object/Component.h"

class Text;

// How long something still lasts, or when it comes back. It never changes its colour and never blinks.
class Countdown : public Component {
public:
    FIELDS(time)
    // Unix seconds. `over` follows if it ends while the player watches.
    void until(int second, std::function<void()> over = {});
    void stop() { end = 0; }  // the text is free for something else

private:
    void onStarted() override;
    void tick();
    void show();

    int end = 0;  // 0: nothing runs
    std::function<void()> isOver;
    Text* time = nullptr;  // else the one on the same object
};
