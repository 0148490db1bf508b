/*
 * Shows what the player has received and keeps the panel open for a short minimum time. init()
 * merges equal items, makes a cell for each reward or a figure for a pet or skin, sizes the list
 * and starts showCells(). Cells begin at scale 0 and become visible only through that routine. The
 * back button is disabled in onCreated() and enabled at the routine's end, so closing depends on
 * it running through.
 */
#include "game/rules/parts/GetItemPopupPanelCtrl.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "engine/render/SortingGroup.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sounds/rewards.h"
#include "game/core/names/tips/counts.h"
#include "game/core/panels/orders.h"
#include "game/growth/Companion.h"
#include "game/growth/PetMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/rules/parts/ItemDescriptionPanelCtrl.h"

COMPONENT(GetItemPopupPanelCtrl);
PANEL(panels::rewards, &GetItemPopupPanelCtrl::init);

namespace {
// Up to eight cells appear one by one; from nine on they all come together.
constexpr int cellsOfRow = 4, shownAtOnce = 9;
// Four rows take 632 and fit; a fifth makes 790, so the list stays at 640 and scrolls.
constexpr float rowHeight = 158.0f, highestList = 640.0f;
constexpr float cellSeconds = 0.2f, glanceSeconds = 0.8f;
constexpr int combos = 12;  // sounds, each higher than the one before
constexpr float petScale = 80.0f, skinScale = 75.0f;

// Things that come several times make one heap each.
std::vector<std::string> heaped(const std::vector<std::string>& rewards) {
    // Wide enough for a sum of many int counts.
    OrderedMap<int, std::int64_t> counts;
    const auto plainItem = [](const std::string& reward) {
        const std::vector<rewards::Entry> entries = rewards::read(reward);
        const bool isPlain = entries.size() == 1 && entries[0].isItem();
        // Whatever is not a single plain item gets id 0, which keeps it out of the heaps.
        return isPlain ? std::pair(entries[0].number(0), entries[0].number(1, 1)) : std::pair(0, 0);
    };
    for (const std::string& reward : rewards) counts[plainItem(reward).first] += plainItem(reward).second;
    std::vector<std::string> all;
    for (const std::string& reward : rewards) {
        const int item = plainItem(reward).first;
        // The first occurrence takes the whole sum and leaves 0, so later ones add nothing and the
        // order stays. Item 7 ten times, a sword and item 7 five times become fifteen of item 7
        // and the sword.
        const std::int64_t count = item > 0 ? std::exchange(counts[item], 0) : 0;
        if (item == 0) all.push_back(reward);
        if (count > 0) all.push_back(rewards::text(item, count));
    }
    return all;
}
}  // namespace

void GetItemPopupPanelCtrl::onCreated() {
    btnBack->setInteractable(false);
    btnBack->onClick([this] { GameMng::GoBack(*this); });  // not by its name: the next rewards may lie below
    // The texts are read at the tap, so they belong to the pet or skin shown last.
    imgPetSkill->onClick([this] {
        if (ItemDescriptionPanelCtrl* const note = ItemDescriptionPanelCtrl::showBeside(imgPetSkill->rect()))
            note->initText(skillName, skillEffect);
    });
}

void GetItemPopupPanelCtrl::init(const std::vector<std::string>& rewards, const std::string& special,
                                 const OwnedCall<>& shown) {
    Util::HideTips();
    // Without a special title the panel keeps the one it has.
    if (!special.empty()) SetTitle(special);
    for (const std::string& reward : heaped(rewards)) add(reward);
    // Rounded up: five cells make (5 + 3) / 4 = 2 rows. Counted from the content after adding,
    // because pets and skins leave no cell there.
    const int rows = (content->object().childCount() + cellsOfRow - 1) / cellsOfRow;
    const float height = static_cast<float>(rows) * rowHeight;
    list->rect().setHeight(std::min(height, highestList));
    list->find<Image>()->setCatchesTouches(height > highestList);  // else taps between the cells go on, too
    // With nothing but a pet or skin there are no rows, and the empty list is hidden.
    list->object().setActive(rows > 0);
    SoundManager::Instance().PlaySound(sounds::rewardShows);
    start(showCells());
    // Called as soon as the routine has been started, without waiting for the cells to appear.
    shown();
}

void GetItemPopupPanelCtrl::SetTitle(std::string_view text) { title->setText(text); }

void GetItemPopupPanelCtrl::add(const std::string& reward) {
    const std::vector<rewards::Entry> entries = rewards::read(reward);
    if (entries.empty()) return;
    if (entries.front().kind == rewards::Pet) return showPet(entries.front().number(0));
    if (entries.front().kind == rewards::Skin) return showSkin(entries.front().number(0));
    // Only rewards that are neither pet nor skin get this far, each in a copy of the template
    // cell.
    Object& copy = cell->create(&content->object());
    if (AwardItemView* const view = copy.find<AwardItemView>()) view->InitWithString(reward);
    copy.setScale(0.0f);
}

// In real time: a battle may be waiting below.
Routine GetItemPopupPanelCtrl::showCells() {
    const std::vector<Object*> cells = content->object().children();
    const bool isOneByOne = cells.size() < shownAtOnce;
    float glance = glanceSeconds;
    for (std::size_t i = 0; i < cells.size(); ++i) {
        tween(*cells[i]).scaleTo(1.0f, cellSeconds).ease(Ease::OutBack).inRealTime();
        // With many cells the loop never waits, so all of them grow at once and without combo
        // sounds.
        if (!isOneByOne) continue;
        const int combo = std::min(static_cast<int>(i) + 1, combos);
        SoundManager::Instance().PlaySound(std::string(sounds::combo) + std::to_string(combo));
        co_await waitRealSeconds(cellSeconds);
        // Time spent on cells counts towards the glance: after three of them about 0.2 seconds
        // remain, after four practically none. Shown together, they get the full 0.8.
        glance -= cellSeconds;
    }
    if (glance > 0.0f) co_await waitRealSeconds(glance);  // some taps too many would close it unseen
    tween(*hint).fadeTo(1.0f, cellSeconds).inRealTime();
    // Only now can the panel be closed, at the moment the hint begins to appear.
    btnBack->setInteractable(true);
}

// ---- who comes along ----

void GetItemPopupPanelCtrl::showPet(int id) {
    const Companion pet = Companion::pet(id);
    // Must come before showSkill(), because showFriend() hides the skill button that showSkill()
    // turns on. A pet without a skill row therefore shows none.
    showFriend(pet.figure(), pet.name(), petScale);
    if (const PassiveSkillTable* const skill = ExcelDB::Instance().PassiveSkillTable(PetMng::GetPetSkill(id)))
        showSkill(*skill, skill->Level);
}

void GetItemPopupPanelCtrl::showSkin(int id) {
    const Companion skin = Companion::skin(id);
    showFriend(skin.figure(), skin.name(), skinScale);
    // Skins are shown with their skill at level 1, while a pet's level comes from its row.
    if (const SkillTable* const skill = ExcelDB::Instance().SkillTable(Companion::GetDressUpSkill(id, 1)))
        showSkill(*skill, 1);
}

void GetItemPopupPanelCtrl::showFriend(std::string_view prefab, std::string_view name, float scale) {
    const Template* const source = AssetMng::LoadMonsterAsset(prefab);
    if (!source) return;
    // There is room for one figure, so a second pet or skin among the rewards replaces the first.
    for (Object* former : figure->children()) destroy(former);
    Object& copy = source->create(figure);
    copy.setScale(scale);
    // One step above the pop-up order, so the figure is drawn in front of the panel.
    copy.findOrAdd<SortingGroup>().setSorting("UI", orders::popUp + 1);
    for (Collider* collider : copy.findAllInChildren<Collider>())
        collider->setEnabled(false);  // it only stands here
    textPetName->setText(name);
    petInfo->setActive(true);
    imgPetSkill->object().setActive(false);
}

// Pet and skin skills come from different tables; any row with Name, Des and Icon will do. Name
// and effect are kept for the tap on the button.
template <class Skill>
void GetItemPopupPanelCtrl::showSkill(const Skill& skill, int level) {
    skillName = skill.Name;
    skillEffect = skill.Des;
    imgPetSkillIcon->setPicture(AssetMng::LoadIcon(skill.Icon, icons::skill));
    textSkillLv->setText(LocalLanguage::GetTipsFormat(tips::level, level));
    imgPetSkill->object().setActive(true);
}
