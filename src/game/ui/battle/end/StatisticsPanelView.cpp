#include <array>

#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/damageSources.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/panels/PanelMng.h"
#include "game/ui/battle/end/SkillDamageItem.h"

// Who has done how much of all damage, in the order in which they began. Not everybody has a row.
class StatisticsPanelView : public Component {
public:
    FIELDS(trans, row)

private:
    void onStarted() override;
    void showSkills(const playerCtrl& hero);
    void showTowers(const TowerStatistics& statistics);
    void add(Object& rows, std::string name, double damage, const Picture* icon);

    struct Share {
        SkillDamageItem* row;
        std::string name;
        double damage;
        const Picture* icon;
    };
    std::array<Object*, 2> trans{};  // the rows of the hero's skills, those of the towers
    const Template* row = nullptr;
    std::vector<Share> shares;
};
COMPONENT(StatisticsPanelView);

namespace {
constexpr int mostRows = 7;                 // Kettle and six towers
constexpr int quills = 1, starQuills = 21;  // types; both deal the damage of quills

double sum(const OrderedMap<int, double>& damages) {
    double all = 0.0;
    for (const auto& [source, damage] : damages) all += damage;
    return all;
}
}  // namespace

void StatisticsPanelView::onStarted() {
    const playerCtrl* const hero = playerCtrl::Instance;
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (hero) showSkills(*hero);
    if (battle) showTowers(battle->statistics);
    const double dealt =
        (hero ? sum(hero->typeDamage) : 0.0) + (battle ? sum(battle->statistics.towerDamage) : 0.0);
    const double whole = dealt > 0.0 ? dealt : 1.0;
    for (const Share& share : shares) share.row->init(share.name, share.damage / whole, share.icon);
    for (Object* rows : trans) rows->setActive(rows->childCount() > 1);  // more than their heading
}

void StatisticsPanelView::showSkills(const playerCtrl& hero) {
    double rest = 0.0;  // of skills that he has exchanged since, and the like
    for (const auto& [type, damage] : hero.typeDamage) {
        const int own = hero.SkillIdOfType(type);
        const int skill = own == 0 && type == quills ? hero.SkillIdOfType(starQuills) : own;
        if (const SkillTable* const known = ExcelDB::Instance().SkillTable(skill))
            add(*trans[0], known->Name, damage, AssetMng::LoadSkillIcon(skill));
        else
            rest += damage;
    }
    if (rest > 0.0)
        add(*trans[0], LocalLanguage::GetTips(tips::allTheRest), rest, Assets::get<Picture>("icons/scroll"));
}

// The dragon counts among the towers, as the first of them. Beside a hero he is only told of once he has
// fought.
void StatisticsPanelView::showTowers(const TowerStatistics& statistics) {
    const double* const damage = statistics.towerDamage.find(damageSources::dragonsKey);
    if (damage || !playerCtrl::Instance) {
        add(*trans[1], LocalLanguage::GetTips(tips::dragonsShare), damage ? *damage : 0.0,
            Assets::get<Picture>("Ui/Sprites/Icon/Head/touxiang02"));
    }
    for (const auto& [kind, dealt] : statistics.towerDamage) {
        const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(kind);
        if (tower)
            add(*trans[1], tower->Name, dealt,
                AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(*tower), icons::smallTower));
    }
}

void StatisticsPanelView::add(Object& rows, std::string name, double damage, const Picture* icon) {
    if (rows.childCount() > mostRows) return;
    shares.push_back({row->create(&rows).find<SkillDamageItem>(), std::move(name), damage, icon});
}
