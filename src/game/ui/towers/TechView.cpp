/*
 * Draws the tree of tower ideas and keeps it in step with the save. TechView gives each child its
 * idea, lays lines from each condition to the idea that needs it and colours them by whether that
 * idea is open. Each TechSkillItemCtrl redraws itself and opens the upgrade panel on a tap. When
 * the tree is left, the number of open ideas goes into the settings if it is a new highest.
 */
#include <array>
#include <cmath>
#include <vector>

#include "engine/base/lists.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/towers.h"
#include "game/core/names/settings/towers.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"

// One idea of the tree.
class TechSkillItemCtrl : public Component {
public:
    FIELDS(icon, techLv, techName, lockIcon)
    void init(int id);

private:
    void Refresh();

    int m_SkillId = 0;
    Image* icon = nullptr;
    Text* techLv = nullptr;
    Text* techName = nullptr;
    Object* lockIcon = nullptr;
};
COMPONENT(TechSkillItemCtrl);

void TechSkillItemCtrl::init(int id) {
    m_SkillId = id;
    find<Button>()->onClick([id] { open(panels::tech, id); });
    redrawWithSave(*this, &TechSkillItemCtrl::Refresh);
}

void TechSkillItemCtrl::Refresh() {
    const TowerTechTable* const tech = ExcelDB::Instance().TowerTechTable(m_SkillId);
    if (!tech) return;
    const bool isOpen = TowerMng::IsTechUnlock(m_SkillId, false);
    const int level = TowerMng::GetTechLevel(m_SkillId);
    // The first that fits wins: a locked idea is shaded whatever its level, and an open one at
    // level 2 gets the primary look if it can be raised and the secondary one if not.
    const char* const look = !isOpen                                    ? "theme/shade"
                             : TowerMng::CanUpgradeTowerTech(m_SkillId) ? "theme/icon-button-primary"
                             : level > 0                                ? "theme/icon-button-secondary"
                                                                        : "theme/icon-button-disabled";
    find<Image>()->setPicture(Assets::get<Picture>(look));
    icon->setPicture(AssetMng::LoadIcon(tech->Icon, icons::tech));
    icon->setAlpha(isOpen ? 1.0f : 0.35f);
    techName->setText(tech->Name);
    techLv->setText(isOpen && level > 0 ? std::to_string(level) : "");
    lockIcon->setActive(!isOpen);
}

// The tree of ideas for towers, with the ways that lead from one to the next.
class TechView : public Component {
public:
    FIELDS(skills, LineObj, LineTrans, btnReset)

private:
    struct Way {
        Image* line;
        int leadsTo;
    };

    void onStarted() override;
    void onDisabled() override;
    void SetLine(int beginId, int endId);
    void Refresh();

    std::vector<Way> ways;
    Object* skills = nullptr;  // in the order of TowerTechTable
    const Template* LineObj = nullptr;
    Object* LineTrans = nullptr;
    Button* btnReset = nullptr;
};
COMPONENT(TechView);

void TechView::onStarted() {
    // Places are counted from 0 and ideas from 1, so the ids must run without gaps in the order of
    // the children.
    for (int i = 0; i < skills->childCount(); ++i) skills->child(i)->find<TechSkillItemCtrl>()->init(i + 1);
    for (const TowerTechTable& tech : ExcelDB::Instance().TowerTechTable()) {
        // Each condition is a row of two numbers. The line needs just the first, the idea it
        // starts from.
        for (const std::vector<double>& condition : numberRows(tech.CondTech, 2))
            SetLine(static_cast<int>(condition[0]), tech.Id);
    }
    btnReset->onClick([] { open(panels::techReset); });
    // Last, since Refresh colours the lines made above.
    redrawWithSave(*this, &TechView::Refresh);
}

// Straight up, or over to its branch first.
void TechView::SetLine(int beginId, int endId) {
    constexpr float turnsAbove = 78.0f, width = 7.0f;
    const Object* const begin = skills->child(beginId - 1);
    const Object* const end = skills->child(endId - 1);
    if (!begin || !end) return;
    const Vec2 from = begin->localPosition(), to = end->localPosition();
    const float turn = from.y + turnsAbove;
    // From (0, 0) to (100, 200) the corners are (0, 0), (0, 78), (100, 78) and (100, 200), which
    // makes three pieces.
    const std::array corners{from, Vec2{from.x, turn}, Vec2{to.x, turn}, to};
    for (std::size_t i = 1; i < corners.size(); ++i) {
        const Vec2 way = corners[i] - corners[i - 1];
        // An idea straight above its condition needs no way across, so the middle piece has no
        // length and is left out.
        if (way.length() == 0.0f) continue;
        Image* const line = LineObj->create(LineTrans).find<Image>();
        // One width more than the distance lets the pieces overlap at the corners: 100 across
        // becomes 107 by 7.
        line->rect().setSize({std::abs(way.x) + width, std::abs(way.y) + width});
        line->object().setLocalPosition((corners[i] + corners[i - 1]) * 0.5f);
        ways.push_back({line, endId});
    }
}

void TechView::Refresh() {
    constexpr Color lit = Color::rgb(0xFFD45C), dark = Color::rgb(0x8EA2E0, 0.6f);
    for (const Way& way : ways) way.line->setColor(TowerMng::IsTechUnlock(way.leadsTo, false) ? lit : dark);
}

// How many could be had the last time: what has opened since then is new.
void TechView::onDisabled() {
    constexpr int firstCounted = 4;
    int open = 0;
    for (int tech = firstCounted; tech <= skills->childCount(); ++tech)
        open += TowerMng::IsTechUnlock(tech, false);
    // The stored number only goes up: with 7 stored and 5 open, 7 stays.
    if (open > SettingMng::Get(settings::highestTechSum)) SettingMng::Set(settings::highestTechSum, open);
}
