#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/battle/towers/TowerAttr.h"

struct TowerInfoTable;
struct TowerTechUpgradeTable;

// What towers are between battles: their levels, the techs, their looks and their attributes. Their type is a
// row of TowerInfoTable. `uid` names another player, whose save has been fetched; 0 is ours. Its sources are
// its themes.
class TowerMng {
public:
    // ---- levels ----
    static int GetLevel(int towerType, int uid = 0);
    static void SetLevel(int towerType, int level);
    static bool AddLevel(int towerType, int levels);  // false, and no change, beyond its highest one
    static bool isCanUpgradeTowerLv(int nextLv);      // the ladders reach that high
    static bool GetIsTowerUnlock(int towerType);
    static bool CanUpgradeTower(const TowerInfoTable& tower);  // a level, now
    // Why it can't rise, whatever gold there is; empty when it can.
    static std::string whatHoldsBack(const TowerInfoTable& tower);
    // Pays for the next level and gives it. If that can't be, the player is told why, and nothing changes.
    static bool BuyLevel(int towerType);
    static void beginAtBaseLevels();  // no tower that is open is lower

    // ---- techs ----
    static int GetTechLevel(int techId, int uid = 0);
    static void SetTechLevel(int techId, int level);
    static bool AddTechLevel(int techId, int levels);  // false, and no change, beyond its last one
    static float GetTechValue(int techId, bool isValue1 = true);
    static int CalculateCostCoin(int techId);  // of the next level; 0 after the last
    static bool IsTechUnlock(int techId, bool showTip);
    static bool CanUpgradeTowerTech(int techId);  // a level, now
    // Pays for the next level and gives it. If that can't be, the player is told why, and nothing changes.
    static bool BuyTech(int techId);
    static int GetTechPower();            // fighting power of all that has been learnt
    static std::string techResetPrice();  // plain items, see player/rewards.h; empty while it is free
    // Takes all techs back, as far as no tower stands on them, and gives what they cost. False when there is
    // nothing to take back or too little to pay with.
    static bool ResetTechs();
    static AttributeMap RefreshTechAttrValue();  // damage of the elements
    // What a tech is worth at a level, or else at its first; none below that.
    static const TowerTechUpgradeTable* techRow(int techId, int level);

    // ---- in a battle ----
    static int GetTowerCost(int towerId);
    static std::vector<int> GetSkillsOfTower(int towerType);  // up to seven cards by chance, in their order

    // ---- looks: they grow with the levels ----
    static std::string GetTowerLook(int towerType, int uid = 0);
    static std::string GetTowerLookIcon(const TowerInfoTable& tower);
    static std::string GetTowerLookIcon(int towerType);

    // ---- attributes ----
    static constexpr int allTowers = -1;
    // With a level: a preview, good until the next one.
    static TowerAttr& GetTowerAttr(int towerId, int uid = 0, int level = 0);
    static void RefreshTowerAttr(int uid = 0, int towerId = allTowers, Values values = Values::All,
                                 TowerAttr::Source source = TowerAttr::Source::All, bool tell = false);
    static void FollowHero();  // his attributes have changed
    static void RefreshArtiAttr(int towerId, int uid = 0);
    static void ClearAllTowerTempAttr();  // after a battle

    static inline PlayerValue<int> Power{-1};  // fighting power of our towers; -1 until it is first summed
    static void RefreshTowerPower(bool refresh);

    // ---- artifacts: parts 1 to 4 ----
    static constexpr int noArtifact = -1;
    // In that part, or in the first filled one for 0. allTowers: of the first tower that has one there.
    static int FindArtiInTower(int towerId, int part);
    static bool FindCanUpArtiInTower(int towerId = allTowers);
    // Whether a tower would be better with one that waits in the bag, or with another level of its own.
    static bool HasAvailableArti(const TowerInfoTable& tower);
    static bool HasAvailableArti(const TowerInfoTable& tower, int part);

private:
    struct Towers {
        std::map<int, TowerAttr> byType;
    };
};
