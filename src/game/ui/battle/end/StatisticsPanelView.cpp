/*
 * Shows how the damage of a battle is divided between the hero's skills and the towers. Two
 * helpers turn the hero's typeDamage and the battle's towerDamage into lists of Share; onStarted
 * sorts them, finds the total and the largest single amount, and creates a SkillDamageItem for
 * each of the first rows. It reads the damage once, at the start, so later hits don't change the
 * rows. Hero or battle may be missing; groups, together and trans go by the same index, 0 for the
 * hero and 1 for the towers.
 */
#include <algorithm>
#include <array>
#include <functional>
#include <ranges>
#include <string>
#include <vector>

#include "engine/base/numbers.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/PanelMng.h"
#include "game/ui/battle/end/SkillDamageItem.h"

// Who has done how much of all damage, who did most first. Not everybody has a row.
class StatisticsPanelView : public Component {
public:
    FIELDS(trans, row)

private:
    void onStarted() override;

    std::array<Object*, 2> trans{};  // the rows of the hero's skills, those of the towers
    const Template* row = nullptr;
};
COMPONENT(StatisticsPanelView);

namespace {
constexpr int mostRows = 7;                 // Kettle and six towers
constexpr int quills = 1, starQuills = 21;  // types; both deal the damage of quills

// A row to be. The damage is still an amount here; onStarted divides it once the total of both
// groups is known.
struct Share {
    std::string name;
    double damage;
    const Picture* icon;
};

double sum(const OrderedMap<int, double>& damages) {
    double all = 0.0;
    for (const auto& [source, damage] : damages) all += damage;
    return all;
}

std::vector<Share> sharesOfSkills(const playerCtrl& hero) {
    std::vector<Share> shares;
    double rest = 0.0;  // of skills that he has exchanged since, and the like
    for (const auto& [type, damage] : hero.typeDamage) {
        const int own = hero.SkillIdOfType(type);
        // Star quills book their damage under type 1, so if he has no skill of that type, name and
        // icon come from his skill of type 21.
        const int skill = own == 0 && type == quills ? hero.SkillIdOfType(starQuills) : own;
        if (const SkillTable* const known = ExcelDB::Instance().SkillTable(skill))
            shares.push_back({std::string(known->Name), damage, AssetMng::LoadSkillIcon(skill)});
        else
            rest += damage;
    }
    if (rest > 0.0)
        shares.push_back(
            {LocalLanguage::GetTips(tips::allTheRest), rest, Assets::get<Picture>("icons/scroll")});
    return shares;
}

// The dragon counts among the towers. Beside a hero he is only told of once he has fought.
std::vector<Share> sharesOfTowers(const TowerStatistics& statistics) {
    std::vector<Share> shares;
    const double* const damage = statistics.towerDamage.find(damageSources::dragonsKey);
    if (damage || !playerCtrl::Instance) {
        shares.push_back({LocalLanguage::GetTips(tips::dragonsShare), damage ? *damage : 0.0,
                          Assets::get<Picture>("Ui/Sprites/Icon/Head/touxiang02")});
    }
    // This meets the dragon's key again. Only kinds with a row in TowerInfoTable are added, so
    // that key must have none there, or the dragon would be listed twice.
    for (const auto& [kind, dealt] : statistics.towerDamage) {
        if (const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(kind))
            shares.push_back({std::string(tower->Name), dealt,
                              AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(*tower), icons::smallTower)});
    }
    return shares;
}
}  // namespace

void StatisticsPanelView::onStarted() {
    const playerCtrl* const hero = playerCtrl::Instance;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    std::array<std::vector<Share>, 2> groups;
    if (hero) groups[0] = sharesOfSkills(*hero);
    if (battle) groups[1] = sharesOfTowers(battle->statistics);
    const double byHero = hero ? sum(hero->typeDamage) : 0.0;
    const double byOthers = battle ? sum(battle->statistics.towerDamage) : 0.0, dealt = byHero + byOthers;
    const double* const dragons =
        battle ? battle->statistics.towerDamage.find(damageSources::dragonsKey) : nullptr;
    // The dragon is left out of the towers' heading but stays in dealt: 600 by the hero, 300 by
    // towers and 100 by the dragon give headings of 60 % and 30 %, and a dragon's row of 10 %.
    const std::array together{byHero, byOthers - (dragons ? *dragons : 0.0)};
    double most = 0.0;
    for (std::vector<Share>& shares : groups) {
        std::ranges::sort(shares, std::greater(), &Share::damage);
        // After the sort the front is the largest of its group. most is the largest of both, so
        // bars can be compared across the groups.
        if (!shares.empty()) most = std::max(most, shares.front().damage);
    }
    // Before the first damage the total is 0; then everything reads 0 % instead of dividing by it.
    const auto part = [](double damage, double of) { return of > 0.0 ? damage / of : 0.0; };
    for (std::size_t group = 0; group < groups.size(); ++group) {
        Object& rows = *trans[group];
        Text& heading = *rows.findInChildren<Text>(true);
        heading.setText(LocalLanguage::GetTipsFormat(
            tips::together, heading.text(),
            localNumbers::percent(std::to_string(roundHalfEven(100.0 * part(together[group], dealt))))));
        // Cut after sorting, so the smallest go without a row; their damage still counts in dealt.
        for (const Share& share : groups[group] | std::views::take(mostRows))
            row->create(&rows).find<SkillDamageItem>()->init(share.name, part(share.damage, dealt),
                                                             part(share.damage, most), share.icon);
        rows.setActive(!groups[group].empty());
    }
}
