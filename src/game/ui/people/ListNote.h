#pragma once
#include <functional>
#include <string>

#include "engine/object/Component.h"

class Button;
class Text;

// Stands in the place of a list that has nothing to show: why that is so, and what can be done about it.
class ListNote : public Component {
public:
    FIELDS(words, btnHelp, helpText)
    void hide();
    void say(const std::string& text);
    void show(int tip);
    void show(int tip, int help, std::function<void()> call);
    void showSilence(std::function<void()> askAgain);  // of the server

private:
    Text* words = nullptr;
    Button* btnHelp = nullptr;
    Text* helpText = nullptr;
};
