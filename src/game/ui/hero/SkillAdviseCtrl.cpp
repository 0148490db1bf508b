#include <algorithm>
#include <array>
#include <vector>

#include "game/configdb/ExcelDB.h"
#include "game/core/MyScrollView.h"
#include "game/growth/EquipManager.h"
#include "game/ui/hero/SkillAdviseItemCtrl.h"
#include "game/ui/parts/Tabs.h"

// How skills become something better, and what they need for it: the hero's own, and those of weapons.
class SkillAdviseCtrl : public Component {
public:
    FIELDS(togs, myScrollView)

private:
    void onStarted() override;

    std::array<std::vector<int>, 2> skills;  // behind each tab
    Tabs* togs = nullptr;
    MyScrollView* myScrollView = nullptr;
};
COMPONENT(SkillAdviseCtrl);

namespace {
constexpr int lastOfHero = 133;  // others belong to whoever comes along

std::vector<int> skillsOfWeapons() {
    std::vector<int> skills;
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        if (kind.Type == EquipManager::weaponSlot && kind.SkillId != 0) skills.push_back(kind.SkillId);
    }
    return skills;
}

// Those that come first stand first.
std::vector<int> skillsOfHero(const std::vector<int>& others) {
    std::vector<const SkillTable*> found;
    for (const SkillTable& skill : ExcelDB::Instance().SkillTable()) {
        if (skill.Level == 1 && skill.Id <= lastOfHero && std::ranges::count(others, skill.Id) == 0)
            found.push_back(&skill);
    }
    std::ranges::sort(found, {}, [](const SkillTable* one) { return std::pair(one->UnlockLevel, one->Id); });
    std::vector<int> skills;
    for (const SkillTable* skill : found) skills.push_back(skill->Id);
    return skills;
}
}  // namespace

void SkillAdviseCtrl::onStarted() {
    skills[1] = skillsOfWeapons();
    skills[0] = skillsOfHero(skills[1]);
    togs->onOpen([this](int tab) {
        myScrollView->SetParam(skills[tab],
                               [](Object& row, int skill) { row.find<SkillAdviseItemCtrl>()->Init(skill); });
    });
}
