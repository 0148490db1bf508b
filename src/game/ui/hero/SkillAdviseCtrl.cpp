/*
 * Fills three tabs: the first with ways to grow, the other two with skills, which are shown in one
 * shared list. The lists of skills and the ways are gathered once, when the panel starts; opening
 * a tab only switches the views and hands the shared list its ids. The rows themselves are drawn
 * by AdviceRow and SkillAdviseItemCtrl.
 */
#include <algorithm>
#include <array>
#include <vector>

#include "engine/ui/Image.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/skillTables.h"
#include "game/core/names/skills.h"
#include "game/core/parts/MyScrollView.h"
#include "game/growth/EquipManager.h"
#include "game/ui/guide/AdviceRow.h"
#include "game/ui/guide/followWay.h"
#include "game/ui/guide/waysToGrow.h"
#include "game/ui/hero/SkillAdviseItemCtrl.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/rowLooks.h"

// What would help the player now, and how skills become something better: the hero's own, and those of
// weapons.
class SkillAdviseCtrl : public Component {
public:
    FIELDS(togs, ways, myScrollView)

private:
    void onStarted() override;
    void showWays();

    std::array<std::vector<int>, 2> skills;  // behind the second tab and the third
    Tabs* togs = nullptr;
    MyScrollView* ways = nullptr;
    MyScrollView* myScrollView = nullptr;
};
COMPONENT(SkillAdviseCtrl);

namespace {
std::vector<int> skillsOfWeapons() {
    std::vector<int> skills;
    for (const EquipTable& kind : ExcelDB::Instance().EquipTable()) {
        // The order is that of the table, and weapons without a skill are left out. A skill that
        // two weapons share would be listed twice.
        if (kind.Type == EquipManager::weaponSlot && kind.SkillId != 0) skills.push_back(kind.SkillId);
    }
    return skills;
}

// Those that come first stand first.
std::vector<int> skillsOfHero(const std::vector<int>& others) {
    std::vector<const SkillTable*> found;
    for (const SkillTable& skill : ExcelDB::Instance().SkillTable()) {
        // Each level of a skill has its own row, so only the first level is taken, or one skill
        // would fill several rows.
        if (skill.Level == 1 && skill.Id <= skills::lastOfHero && std::ranges::count(others, skill.Id) == 0)
            found.push_back(&skill);
    }
    // The Id settles a tie, so skills that open at the same stage keep a fixed order.
    std::ranges::sort(found, {}, [](const SkillTable* one) { return std::pair(one->UnlockLevel, one->Id); });
    std::vector<int> skills;
    for (const SkillTable* skill : found) skills.push_back(skill->Id);
    return skills;
}
}  // namespace

void SkillAdviseCtrl::onStarted() {
    // The weapons' skills must be found first, because the hero's are those that remain once these
    // are taken out.
    skills[1] = skillsOfWeapons();
    skills[0] = skillsOfHero(skills[1]);
    showWays();
    togs->onOpen([this](int tab) {
        ways->object().setActive(tab == 0);
        myScrollView->object().setActive(tab > 0);
        if (tab == 0) return;
        // Tab 1 shows skills[0] and tab 2 shows skills[1]; tab 0 has left above, or the index
        // would be -1.
        myScrollView->SetParam(skills[tab - 1],
                               [](Object& row, int skill) { row.find<SkillAdviseItemCtrl>()->Init(skill); });
    });
}

// What he can do at once stands out.
void SkillAdviseCtrl::showWays() {
    std::vector<WayToGrow> all = waysToGrow();
    // The number is taken before the ways to earn are added, and so marks where they begin. With
    // two ready ways and three others, rows 0 and 1 stand out and 2 to 4 are plain.
    const std::size_t ready = all.size();
    std::ranges::move(waysToEarn(), std::back_inserter(all));
    std::vector<std::pair<WayToGrow, RowLook>> rows;
    for (WayToGrow& way : all)
        rows.emplace_back(std::move(way), rows.size() < ready ? RowLook::ready : RowLook::plain);
    ways->SetParam(std::move(rows), [](Object& row, const std::pair<WayToGrow, RowLook>& shown) {
        // The click keeps its own copy of the way, since it may come long after the row was
        // filled.
        row.find<AdviceRow>()->show(shown.first, [way = shown.first] { follow(way); });
        setLook(*row.find<Image>(), shown.second);
    });
}
