// What the battle's cards make of a tower.
#include "engine/base/lists.h"
#include "game/battle/towers/TowerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/skills/TowerSkillBase.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/growth/AttributeFacts.h"

void TowerSkillBase::refresh(int skillid, bool need2ref) {
    const TowerSkillTable* const card = ExcelDB::Instance().TowerSkillTable(skillid);
    if (!card) return;
    int jewelPlace = -1;
    float jewelValue = 0.0f;
    // A jewel that gives this attribute puts its own value at that place.
    for (const std::vector<double>& jewel : numberRows(card->GemBonusId, 2)) {
        jewelValue = Attr(static_cast<int>(jewel[0])) - 1.0f;
        if (jewelValue >= 0.0f) jewelPlace = static_cast<int>(jewel[1]);
    }
    applyCard(card->Attr, jewelPlace, 100.0f * jewelValue);
    if (need2ref) renew();
}

// Entries of two numbers are for this tower, those of three begin with another one's type.
void TowerSkillBase::applyCard(const std::string& attributes, int jewelPlace, float jewelValue) {
    int place = 0;
    for (const std::vector<double>& entry : numberRows(attributes, 2)) {
        if (entry.size() > 2) {
            const int type = static_cast<int>(entry[0]);
            TowerMng::GetTowerAttr(type, table->uid)
                .AddFixedAttr(static_cast<int>(entry[1]), static_cast<float>(entry[2]));
            refreshTowers(type);
        } else {
            const int attribute = static_cast<int>(entry[0]);
            const float value = place == jewelPlace ? jewelValue : static_cast<float>(entry[1]);
            table->AddTempAttrValue(attribute, AttributeFacts::fromTable(attribute, value));
        }
        ++place;
    }
}

void TowerSkillBase::refreshTowers(int towerType) const {
    for (TowerSkillBase* tower : object().parent()->findAllInChildren<TowerSkillBase>()) {
        if (tower->m_TowerId == towerType) tower->renew();
    }
}
