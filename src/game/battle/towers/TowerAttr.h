#pragma once
#include <array>

#include "game/growth/AttributeSet.h"
#include "game/growth/PlayerAttr.h"
#include "game/growth/TimedAttack.h"
#include "game/growth/artifactEffects.h"

// The attributes of one type of tower, of one user. TowerMng::GetTowerAttr has them; a reference stays good.
//     const float reach = TowerMng::GetTowerAttr(towerType).Attr(attributes::reach);
class TowerAttr {
public:
    // What is added on top of the base, each summed by itself.
    enum class Source { All, Artifacts, Hero, Gems };

    // Of the level that the user has, or as a preview of another one.
    void Init(int towerId, int ofUser, int atLevel = 0);
    void RefreshAttr(Values values = Values::All, Source source = Source::All, bool tell = false);
    void fit(const FittedArtifacts& artifacts);  // in place of what the save has, until the next refresh

    // Values::Added and Values::Battle include the base, too.
    float Attr(int attribute, Values values = Values::All) const;
    AttributeMap GetAttr() const;         // for PlayerAttr::GetPower: without the cards of a battle
    float MergeAdd(int attribute) const;  // what all that is added makes of it, for panels
    // Attack and health of a level, in the fourth layer; none without such a level. Below 0: the player's.
    static AttributeMap RefreshTowerLvAttrValue(int towerType, int level);

    // ---- what the cards of a battle give ----
    void AddTempAttrValue(int attribute, float value) { TempAttr.add(attribute, value); }
    void AddFixedAttr(int attribute, float value) { fixedAttr.add(attribute, value); }
    void ClearAllTempAttr() { TempAttr.clear(); }
    void ClearFixedAttr() { fixedAttr.clear(); }

    int m_towerId = 0;
    int uid = 0;
    int level = 0;  // of a preview, else 0

private:
    static constexpr int sources = 3;

    void sumBase();
    void sumArtifacts();
    void sumHero();
    void sumGems();
    float added(int attribute, int fromLayer = 0) const;

    AttributeSet BaseAttr;
    std::array<AttributeSet, sources> AddAttr;  // in the order of Source
    AttributeSet TempAttr;                      // for one battle
    AttributeSet fixedAttr;                     // the same, after all rates; shares as factors in percent
    TimedAttack timedAttack;
};
