#pragma once
#include "game/battle/CollideObject.h"

class Slider;

// Kettle, who must not fall. One for each side.
class DragonCtrl : public CollideObject {
public:
    FIELDS_AFTER(CollideObject, hpSlider)

    int uid = 0;  // whose: 0 ours, else the opponent's user id
    Slider* hpSlider = nullptr;

    // ---- what a record holds besides its health ----
    float curAtkOver = 0.0f;
    float InvincibleTimes = 0.0f;  // seconds
    int ReviveAtkTimes = 0;
    int TotalKillEnemy = 0;
    void ReLoadInvincibStatus(int seconds);

    // ---- where monsters go in tower mode: down to its line, then to itself ----
    static constexpr Vec2 DownVec2{0.0f, -1.0f};
    float TargetLineY = 0.0f;

    // ---- what it gives the hero while both stand together ----
    bool skill3 = false;
    float skill3per = 0.0f;

    void init(int levelTime, bool islv1, int ofUser);
    void EnterAddHp(float hp);
    void addHpPercent(float rate) { EnterAddHp(maxHp * rate); }
    void Revive();
    void CountEnemy(int grade);  // a kill
    void GemAddHpByTimeGone();   // every minute
    void RemoveTouchingEnemy(int insId);
};
