#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/battle/towers/TowerAttr.h"

struct TowerInfoTable;
struct TowerTechUpgradeTable;

// What towers are between battles: their levels, the techs, their looks and their attributes. Their type is a
// row of TowerInfoTable. `uid` names another player, whose save has been fetched; 0 is ours. Its sources are
// its themes.
namespace TowerMng {
// ---- levels ----
int GetLevel(int towerType, int uid = 0);
void SetLevel(int towerType, int level);
bool AddLevel(int towerType, int levels);  // false, and no change, beyond its highest one
bool isCanUpgradeTowerLv(int nextLv);      // the ladders reach that high
bool GetIsTowerUnlock(int towerType);
std::optional<int> priceOfLevel(const TowerInfoTable& tower);  // gold for the next one, if there is one
bool CanUpgradeTower(const TowerInfoTable& tower);             // a level, now
// Why it can't rise, whatever gold there is; empty when it can.
std::string whatHoldsBack(const TowerInfoTable& tower);
// Pays for the next level and gives it. If that can't be, the player is told why, and nothing changes.
bool BuyLevel(int towerType);
void beginAtBaseLevels();  // no tower that is open is lower

// ---- techs ----
int GetTechLevel(int techId, int uid = 0);
void SetTechLevel(int techId, int level);
bool AddTechLevel(int techId, int levels);  // false, and no change, beyond its last one
float GetTechValue(int techId, bool isValue1 = true);
int CalculateCostCoin(int techId);  // of the next level; 0 after the last
bool IsTechUnlock(int techId, bool showTip);
struct TechNeeds {
    std::string words;        // what has to be raised first; none when it is open
    int tech = 0, tower = 0;  // the first of that
};
TechNeeds needsOf(int techId);
bool CanUpgradeTowerTech(int techId);  // a level, now
// Pays for the next level and gives it. If that can't be, the player is told why, and nothing changes.
bool TechUpgrade(int techId);
int GetTechPower();            // fighting power of all that has been learnt
std::string techResetPrice();  // plain items, see player/rewards.h; empty while it is free
// Takes all techs back, as far as no tower stands on them, and gives what they cost. False when there is
// nothing to take back or too little to pay with.
bool ResetTechs();
// Once for each player: takes all techs back, and answers with the bricks that TowerTechReturnTable gives.
int ReturnTechs();
AttributeMap RefreshTechAttrValue();  // damage of the elements
// What a tech is worth at a level, or else at its first; none below that.
const TowerTechUpgradeTable* techRow(int techId, int level);

// ---- in a battle ----
int GetTowerCost(int towerId);
std::vector<int> GetSkillsOfTower(int towerType);  // up to seven cards by chance, in their order

// ---- looks: they grow with the levels ----
std::string GetTowerLook(int towerType, int uid = 0);
std::string GetTowerLookIcon(const TowerInfoTable& tower);
std::string GetTowerLookIcon(int towerType);

// ---- attributes ----
inline constexpr int allTowers = -1;
// With a level: a preview, good until the next one.
TowerAttr& GetTowerAttr(int towerId, int uid = 0, int level = 0);
void RefreshTowerAttr(int uid = 0, int towerId = allTowers, Values values = Values::All,
                      TowerAttr::Source source = TowerAttr::Source::All, bool tell = false);
void FollowHero();  // his attributes have changed
void RefreshArtiAttr(int towerId, int uid = 0);
void ClearAllTowerTempAttr();  // after a battle

inline PlayerValue<int> Power{-1};  // fighting power of our towers; -1 until it is first summed
void RefreshTowerPower(bool refresh);

// ---- artifacts: parts 1 to 4 ----
inline constexpr int noArtifact = -1;
// In that part, or in the first filled one for 0. allTowers: of the first tower that has one there.
int FindArtiInTower(int towerId, int part);
bool FindCanUpArtiInTower(int towerId = allTowers);
// Whether a tower would be better with one that waits in the bag, or with another level of its own.
bool HasAvailableArti(const TowerInfoTable& tower);
bool HasAvailableArti(const TowerInfoTable& tower, int part);
}  // namespace TowerMng
