#pragma once
#include <string_view>

#include "engine/object/Component.h"

class Button;
class Template;
class UiRect;

// What lies in a chest, in a bubble above it. It goes after two seconds, with a tap, or when another one
// comes.
class TreasureInfoPanelCtrl : public Component {
public:
    FIELDS(content, cell, btnClose)
    static void show(UiRect& chest, std::string_view reward);
    void init(std::string_view reward);

private:
    void onStarted() override;

    UiRect* content = nullptr;
    const Template* cell = nullptr;  // an AwardItemView
    Button* btnClose = nullptr;
};
