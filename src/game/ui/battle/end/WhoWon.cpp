/*
 * Fills the picture of a lost battle with its land and, beside Kettle, the boss who has the most
 * health left, with name, portrait and remaining health. onStarted does it once; with no boss
 * there, Kettle stands alone in the middle.
 */
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/battle.h"

// Whoever loses reads who it was, and how much of him is left.
class WhoWon : public Component {
public:
    FIELDS(land, kettle, boss, figure, portrait, who, left, health)

private:
    void onStarted() override;
    void showLand();

    Image* land = nullptr;
    Object* kettle = nullptr;
    Object* boss = nullptr;
    Image* figure = nullptr;
    Image* portrait = nullptr;
    Text* who = nullptr;
    Text* left = nullptr;
    Slider* health = nullptr;
};
COMPONENT(WhoWon);

namespace {
// Empty places in allBoss are skipped, and of two with equal health the first stays. Null without
// a battle or a boss.
const enemyCtrl* healthiestBoss() {
    const enemyCtrl* best = nullptr;
    if (!GameCtrl::Instance) return best;
    for (const enemyCtrl* one : GameCtrl::Instance->allBoss) {
        if (one && (!best || one->curHp > best->curHp)) best = one;
    }
    return best;
}
}  // namespace

void WhoWon::onStarted() {
    showLand();
    const enemyCtrl* const winner = healthiestBoss();
    boss->setActive(winner);
    if (!winner) return kettle->setLocalPosition({0.0f, kettle->localPosition().y});
    const float share = winner->curHp / winner->maxHp;
    const EnemyTable& row = *ExcelDB::Instance().EnemyTable(winner->m_EnemyId);
    figure->setPicture(AssetMng::LoadIcon(std::to_string(winner->m_EnemyId), icons::stageBoss));
    portrait->setPicture(Assets::get<Picture>("figures/monsters/" + row.Image));
    who->setText(row.Name);
    // The fraction is cut off and 1 is the least: 0.557 reads 55, and 0.004 reads 1 instead of 0.
    // The bar takes the exact share.
    left->setText(
        LocalLanguage::GetTipsFormat(tips::healthLeft, std::max(static_cast<int>(share * 100.0f), 1)));
    health->setValue(share);
}

void WhoWon::showLand() {
    land->setPicture(Assets::get<Picture>("lands/view-" + BaseGameCtrl::land()));
    // Night battles use the same picture, only tinted.
    if (PoolMng::battle.is(Fight::Night)) land->setColor(Color::rgb(0x7C86C4));
}
