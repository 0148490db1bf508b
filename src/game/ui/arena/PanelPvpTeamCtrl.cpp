/*
 * Shows the team chosen for the arena and lets the player change it. One kind of cell serves the
 * weapon, the places and the candidates: factsOf looks up a kind and an id in the tables, show
 * draws the result, and describe tells more of it in a note. The choice itself is held by
 * arenaTeam; the panel keeps just the kind whose candidates are listed. A tap on a candidate
 * toggles it there, and redraw, handed to redrawWithSave, draws places and candidates anew from
 * it.
 */
#include <array>

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/arena/arenaTeam.h"
#include "game/battle/towers/TowerMng.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/arena.h"
#include "game/core/names/tips/counts.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/tour/marks.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"
#include "game/ui/battle/skillLooks.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"

namespace {
// What a cell shows of a skill, a habit or a tower.
struct TeamFacts {
    // Null marks an empty cell: show hides the frame and draws a hole when there is no icon.
    const Picture* icon = nullptr;
    std::string name, words;
    int level = 0;  // 0: it has none
    // Towers and empty cells keep this value, as factsOf gives them no quality of their own.
    int quality = 3;
};

// A line for each star of a habit.
std::string whatItRaises(int habit) {
    // Each line begins with its own line break, so the result can be appended to other words as it
    // is, and a habit that raises nothing adds nothing.
    std::string lines;
    for (const int level : {6, 7}) {
        if (const SkillTable* const skill = ExcelDB::Instance().SkillTable(arenaTeam::raisedBy(habit, level)))
            lines += "\n" + LocalLanguage::GetTipsFormat(tips::valueOf, std::string(skill->Name),
                                                         LocalLanguage::GetTipsFormat(tips::level, level));
    }
    return lines;
}

// "Heavier, and wider." alone compares with nothing.
std::string withNumber(int skill, std::string_view words) {
    // The words of the table stay on top; what changes and its value follow on a line of their
    // own.
    const skillLooks::Change all = skillLooks::whole(skill);
    return std::string(words) + "\n" + LocalLanguage::GetTipsFormat(tips::valueOf, all.what, all.next);
}

// An id without a row gives empty facts, with neither icon nor name, which show and describe take
// for an empty cell.
TeamFacts factsOf(arenaTeam::Kind kind, int id) {
    ExcelDB& tables = ExcelDB::Instance();
    if (kind == arenaTeam::Tower) {
        const TowerInfoTable* const row = tables.TowerInfoTable(id);
        if (!row) return {};
        return {AssetMng::LoadIcon(TowerMng::GetTowerLookIcon(*row), icons::smallTower), row->Name, row->Des};
    }
    // Rows and looks are read for the id that arenaTeam::reached gives, while whatItRaises needs
    // the habit's own id.
    const int reached = arenaTeam::reached(id);
    // Skills and habits share this path whatever the kind says: what the passive table does not
    // know is looked up among the skills below. The level is 0 here, so a habit's cell shows no
    // level.
    if (const PassiveSkillTable* const row = tables.PassiveSkillTable(reached))
        return {AssetMng::LoadSkillIcon(reached), row->Name, withNumber(reached, row->Des) + whatItRaises(id),
                0, skillLooks::skill(reached).quality};
    const SkillTable* const row = tables.SkillTable(reached);
    if (!row) return {};
    return {AssetMng::LoadSkillIcon(reached), row->Name, withNumber(reached, row->Des), row->Level,
            skillLooks::skill(reached).quality};
}
}  // namespace

// A place of the team, or somebody who could take one.
class PanelPvpSkillItem : public Component {
public:
    FIELDS(frame, icon, level, words, better)

    // 0: nobody, with the name of the place instead.
    void show(arenaTeam::Kind kind, int id, const std::string& place = {});
    void onTap(std::function<void()> call);
    void describe(const std::string& remark = {}) const;

private:
    // Kept from the last show, so that describe can speak of the cell without another look into
    // the tables.
    TeamFacts shown;
    Image* frame = nullptr;
    Image* icon = nullptr;
    Text* level = nullptr;  // that the chosen habits reach
    Text* words = nullptr;
    std::array<Object*, 2> better{};  // levels 6 and 7, which a habit opens
};
COMPONENT(PanelPvpSkillItem);

void PanelPvpSkillItem::show(arenaTeam::Kind kind, int id, const std::string& place) {
    shown = factsOf(kind, id);
    frame->object().setActive(shown.icon);
    frame->setPicture(AssetMng::LoadQualitySprite(shown.quality));
    icon->setPicture(shown.icon);
    find<Image>()->setPicture(Assets::get<Picture>(shown.icon ? "theme/inset" : "theme/hole"));
    // The parent is switched, not the text alone, so that what surrounds the number disappears
    // with it.
    level->object().parent()->setActive(shown.level > 0);
    level->setText(std::to_string(shown.level));
    words->setStyle(shown.icon ? "strong" : "label");
    // The name of the place stands in when nobody was found; candidates are shown without one.
    words->setText(shown.name.empty() ? place : shown.name);
    // An empty place has id 0 and must not be asked what it raises.
    const bool isHabit = kind == arenaTeam::Habit && id > 0;
    better[0]->setActive(isHabit && arenaTeam::raisedBy(id, 6) > 0);
    better[1]->setActive(isHabit && arenaTeam::raisedBy(id, 7) > 0);
}

void PanelPvpSkillItem::onTap(std::function<void()> call) { find<Button>()->onClick(std::move(call)); }

void PanelPvpSkillItem::describe(const std::string& remark) const {
    // An empty place has nothing to tell, so a tap there opens no note.
    if (shown.name.empty()) return;
    // With a level the title joins name and level; with level 0 it is the bare name. A remark goes
    // on a new line below the description.
    if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(find<Button>()->rect()))
        note->initText(shown.level > 0 ? LocalLanguage::GetTipsFormat(
                                             tips::together, shown.name,
                                             LocalLanguage::GetTipsFormat(tips::level, shown.level))
                                       : shown.name,
                       remark.empty() ? shown.words : shown.words + "\n" + remark);
}

// Puts together who goes to the Debate Club.
class PanelPvpTeamCtrl : public Component {
public:
    FIELDS(weapon, skills, habits, towers, places, candidates, candidate)

private:
    void onStarted() override;
    void redraw();
    void showPlaces(arenaTeam::Kind kind, const std::vector<PanelPvpSkillItem*>& items);
    void showCandidates();
    void tapped(const PanelPvpSkillItem& item, int id);

    // Follows the open tab; showCandidates and tapped both read it.
    arenaTeam::Kind kind = arenaTeam::Skill;  // who is to choose from
    PanelPvpSkillItem* weapon = nullptr;
    std::vector<PanelPvpSkillItem*> skills, habits, towers;  // places
    Tabs* places = nullptr;                                  // kinds to choose from
    Object* candidates = nullptr;
    const Template* candidate = nullptr;
};
COMPONENT(PanelPvpTeamCtrl);

void PanelPvpTeamCtrl::onStarted() {
    // The weapon's skill comes from arenaTeam::weaponSkill and is not chosen here, so a tap just
    // describes it.
    weapon->onTap([this] { weapon->describe(); });
    places->onOpen([this](int tab) {
        // The tabs have to stand in the order of arenaTeam::Kind, since the index of the tab is
        // taken for the kind.
        kind = static_cast<arenaTeam::Kind>(tab);
        showCandidates();
    });
    redrawWithSave(*this, &PanelPvpTeamCtrl::redraw);
}

void PanelPvpTeamCtrl::redraw() {
    weapon->show(arenaTeam::Skill, arenaTeam::weaponSkill());
    showPlaces(arenaTeam::Skill, skills);
    showPlaces(arenaTeam::Habit, habits);
    showPlaces(arenaTeam::Tower, towers);
    showCandidates();
}

void PanelPvpTeamCtrl::showPlaces(arenaTeam::Kind ofKind, const std::vector<PanelPvpSkillItem*>& items) {
    // Indexed by the kind, so the order has to follow the values of arenaTeam::Kind.
    constexpr std::array names{tips::mainSkill, tips::passiveSkill, tips::arenaTowerSlot};
    int place = 0;
    for (PanelPvpSkillItem* const item : items) {
        // Places are counted from 0 but named from 1: three of them end in 1, 2 and 3, while a
        // single one gets no number.
        const std::string number = items.size() > 1 ? " " + std::to_string(place + 1) : "";
        item->show(ofKind, arenaTeam::chosen(ofKind, place), LocalLanguage::GetTips(names[ofKind]) + number);
        item->onTap([this, item, ofKind] {
            // Turns to the tab of this kind, so that those who could take the place are listed
            // beside it.
            places->open(ofKind);
            item->describe();
        });
        ++place;
    }
}

void PanelPvpTeamCtrl::showCandidates() {
    // The kind is read from the member, so a change of tab must set it before this runs.
    showCopies<PanelPvpSkillItem>(*candidates, *candidate, arenaTeam::candidates(kind),
                                  [this](PanelPvpSkillItem& item, int id) {
                                      item.show(kind, id);
                                      showMark(item.object(), Mark::Ticked, arenaTeam::isIn(kind, id));
                                      // The handler goes to the same cell that it refers to; the
                                      // id is copied because it is a parameter of this call.
                                      item.onTap([this, &item, id] { tapped(item, id); });
                                  });
}

void PanelPvpTeamCtrl::tapped(const PanelPvpSkillItem& item, int id) {
    // The toggle comes first, as its result decides the remark: false means that no place was
    // free, and the note says so below the description.
    item.describe(arenaTeam::toggle(kind, id) ? "" : LocalLanguage::GetTips(tips::slotsFull));
}
