#pragma once
#include <string>
#include <vector>

#include "engine/object/Object.h"

class Button;
class Template;
class Text;
class UiRect;

// Shows what the player has just been given. GameMng::ShowRewardPanel has granted it by then.
class GetItemPopupPanelCtrl : public Component {
public:
    FIELDS(title, content, cell, btnBack)
    void init(const std::vector<std::string>& rewards);
    void SetTitle(std::string_view text);

private:
    void onCreated() override;

    Text* title = nullptr;
    UiRect* content = nullptr;
    const Template* cell = nullptr;  // an AwardItemView
    Button* btnBack = nullptr;
};
