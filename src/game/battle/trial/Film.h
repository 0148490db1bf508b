#pragma once
#include <string>

class App;

// A picture of a battle every few seconds. Only these are drawn, which is most of the work without a graphics
// card.
class Film {
public:
    Film(App& app, std::string folder);
    void watch(float seconds);  // since the battle's begin

private:
    App& app;
    std::string folder;
    float next = 0.0f;
};
