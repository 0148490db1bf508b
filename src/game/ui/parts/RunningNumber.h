#pragma once
#include <string>
#include <string_view>

#include "engine/animation/Tween.h"

// On a text: the number in it runs up to a higher one, "1,240" to "1,488".
class RunningNumber : public Component {
public:
    void runTo(std::string_view words);
    void show(std::string_view words);  // at once

private:
    std::string goal;  // what it says in the end
    Tween run;
};
