#pragma once
#include <functional>

#include "engine/object/Component.h"
#include "game/net/replies.h"

class Button;
class FigureStand;
class Text;

// How the Debate Club names somebody; who is nobody real is a stand-in.
std::string nameInClub(const UserInfo& user, bool isNpc);

// Somebody who stands in the Debate Club, in his own clothes. The first three are only looked at.
class PvpUserCtrl : public Component {
public:
    FIELDS(stand, player, strength, kettleHealth, place, btnCard, btnFight)

    void Init(const RankData& data, bool canFight, bool facesRight);
    void onFight(std::function<void(const RankData&)> call) { fight = std::move(call); }

private:
    void onCreated() override;
    void SetFigure();
    void showStrength();
    void showKettle();

    RankData shown;
    bool isToRight = false;
    std::function<void(const RankData&)> fight;

    FigureStand* stand = nullptr;
    Text* player = nullptr;
    Text* strength = nullptr;
    Text* kettleHealth = nullptr;  // none: nobody is to be challenged
    Button* btnCard = nullptr;
    Text* place = nullptr;       // none: a medal says it
    Button* btnFight = nullptr;  // none: he only stands there
};
