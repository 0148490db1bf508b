/*
 * Fills the shared upgrade dialog for one idea and decides what its button does. The facts come
 * from factsOf, which reads level, price and needs at each call. The button calls raise: with all
 * needs met it buys the level, otherwise goTo follows the unmet needs from idea to idea and takes
 * the player to the one to raise first, or to a tower.
 */
#include <algorithm>

#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/city.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/icons.h"
#include "game/core/names/materials.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/names/tips/towers.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/skillLooks.h"
#include "game/ui/parts/growth/UpgradeDialog.h"

// What the next level of an idea for towers changes.
class TechUpgradePanelCtrl : public Component {
public:
    void init(int skillId);
};
COMPONENT(TechUpgradePanelCtrl);

PANEL(panels::tech, &TechUpgradePanelCtrl::init);

namespace {
std::string whatItDoes(const TowerTechTable& tech, int level) {
    // A level without a row gives an empty text.
    const TowerTechUpgradeTable* const row = ExcelDB::Instance().TowerTechUpgradeTable(tech.Id, level);
    return row ? GString::Format(tech.Des, row->Value1, row->Value2) : "";
}

// Some ideas only let a card turn up in battles. What it does there; nothing for the others.
std::string whatItsCardDoes(const TowerTechTable& tech) {
    const auto& cards = ExcelDB::Instance().TowerSkillTable();
    // The first card that needs this idea stands for it, even if more rows name it.
    const auto card =
        std::ranges::find_if(cards, [&tech](const TowerSkillTable& one) { return one.NeedId == tech.Id; });
    if (card == cards.end()) return "";
    const TowerInfoTable* const tower = ExcelDB::Instance().TowerInfoTable(card->AdditionId);
    const std::string effect = skillLooks::towerEffect(*card);
    return tower ? LocalLanguage::GetTipsFormat(tips::valueOf, std::string(tower->Name), effect) : effect;
}

UpgradeDialog::Facts factsOf(const TowerTechTable& tech) {
    // A price of 0 leaves the cost and the missing needs empty. A price of 20 is written as the
    // number of techStone, a bar and 20.
    const int level = TowerMng::GetTechLevel(tech.Id), price = TowerMng::CalculateCostCoin(tech.Id);
    const std::string card = whatItsCardDoes(tech);
    return {.title = tech.Name,
            .words = card.empty() ? whatItDoes(tech, level) : card,
            .thing = AssetMng::LoadIcon(tech.Icon, icons::tech),
            .quality = 3,
            .level = std::to_string(level),
            .cost = price > 0 ? std::to_string(items::techStone) + "|" + std::to_string(price) : "",
            .nextTitle = LocalLanguage::GetTipsFormat(tips::levelNext, level + 1),
            .nextWords = whatItDoes(tech, level + 1),
            .missing = price > 0 ? TowerMng::needsOf(tech.Id).words : ""};
}

// To the first idea or tower on the way there that can be raised now.
void goTo(TowerMng::TechNeeds needs) {
    GameMng::GoBack(panels::tech);
    // Say idea 9 waits for 6, and 6 for 3, which lacks nothing: the loop passes 6 and opens 3. If
    // 3 waited for a tower, its needs would name no idea and the loop would end at that tower.
    // Unmet needs must not run in a circle, or it would not end.
    while (needs.tech > 0) {
        const TowerMng::TechNeeds before = TowerMng::needsOf(needs.tech);
        if (before.words.empty()) return open(panels::tech, needs.tech);
        needs = before;
    }
    fire(events::growthShown, UnlockFuncIdx::Tower);
    fire(events::towerTouched, needs.tower);
}

bool raise(int tech) {
    const TowerMng::TechNeeds needs = TowerMng::needsOf(tech);
    if (needs.words.empty()) return TowerMng::TechUpgrade(tech);
    goTo(needs);
    // False, as nothing was bought here.
    return false;
}
}  // namespace

void TechUpgradePanelCtrl::init(int skillId) {
    const TowerTechTable* const tech = ExcelDB::Instance().TowerTechTable(skillId);
    if (!tech) return;
    find<UpgradeDialog>()->show([tech] { return factsOf(*tech); }, [skillId] { return raise(skillId); });
}
