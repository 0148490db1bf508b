#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Object.h"
#include "engine/object/OwnedCall.h"

class Button;
class GridLayout;
class Image;
class ScrollView;
class Template;
class Text;

// Shows what the player has just been given. GameMng::ShowRewardPanel has granted it by then.
class GetItemPopupPanelCtrl : public Component {
public:
    FIELDS(title, petInfo, figure, textPetName, imgPetSkill, imgPetSkillIcon, textSkillLv, list, content,
           hint, cell, btnBack)
    void init(const std::vector<std::string>& rewards, const std::string& special, const OwnedCall<>& shown);
    void SetTitle(std::string_view text);

private:
    void onCreated() override;
    void add(const std::string& reward);
    void showPet(int id);
    void showSkin(int id);
    void showFriend(std::string_view prefab, std::string_view name, float scale);
    template <class Skill>
    void showSkill(const Skill& skill, int level);
    Routine showCells();

    Text* title = nullptr;
    Object* petInfo = nullptr;  // a pet or a skin, large
    Object* figure = nullptr;
    Text* textPetName = nullptr;
    Button* imgPetSkill = nullptr;  // tells what it does
    Image* imgPetSkillIcon = nullptr;
    Text* textSkillLv = nullptr;
    ScrollView* list = nullptr;
    GridLayout* content = nullptr;
    Text* hint = nullptr;
    const Template* cell = nullptr;  // an AwardItemView
    Button* btnBack = nullptr;       // the whole screen
    std::string skillName, skillEffect;
};
