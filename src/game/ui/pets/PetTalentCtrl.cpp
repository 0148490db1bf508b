/*
 * Lists the lessons of two lines on tabs and lets the player learn the next one. ActivePanel
 * copies the rows of one line and scrolls to the next lesson, showPrice puts its price on the
 * button, and TalentUpgrade learns it and refreshes the cells concerned. The learned level is read
 * anew from SettingMng each time, while curType and rows say which line is open. The index sums
 * rely on rows being reversed and holding one row per level from 1 up: level L stands at
 * rows.size() - L.
 */
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/colours.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/pets.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/MyScrollView.h"
#include "game/growth/PetMng.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/pets/PetTalentItemCtrl.h"

// The lessons: one line for Wren, one for all pets.
class PetTalentCtrl : public Component {
public:
    FIELDS(lessons, places, textLevel, btnHelp, btnUpgrade, sign, imgCostIcon, textCost)

private:
    void onStarted() override;
    void ActivePanel(int type);
    void showPrice();
    void TalentUpgrade();
    static std::vector<std::string> sums();

    int curType = PetMng::forHero;
    std::vector<PastureUpgradeTable> rows;  // of the open line, the highest one first

    MyScrollView* lessons = nullptr;
    Tabs* places = nullptr;
    Text* textLevel = nullptr;
    Button* btnHelp = nullptr;
    Button* btnUpgrade = nullptr;
    Image* sign = nullptr;  // of the next lesson
    Image* imgCostIcon = nullptr;
    Text* textCost = nullptr;
};
COMPONENT(PetTalentCtrl);

void PetTalentCtrl::onStarted() {
    btnUpgrade->onClick([this] { TalentUpgrade(); });
    btnHelp->onClick([] { open(panels::pastureHelp, LocalLanguage::GetTips(tips::talentSum), sums()); });
    // showPrice looks into rows, which ActivePanel fills, so a tab has to have opened before a
    // price can be drawn.
    places->onOpen([this](int tab) { ActivePanel(tab == 0 ? PetMng::forHero : PetMng::forPets); });
    redrawWithSave(*this, &PetTalentCtrl::showPrice);
}

void PetTalentCtrl::ActivePanel(int type) {
    constexpr int above = 5;  // so many that are still to come stand above the next one
    curType = type;
    rows.clear();
    std::ranges::copy_if(ExcelDB::Instance().PastureUpgradeTable(), std::back_inserter(rows),
                         [type](const PastureUpgradeTable& row) { return row.Type == type; });
    // Reversed so that the line grows upwards: learned lessons lie below, later ones above.
    std::ranges::reverse(rows);
    const int level = SettingMng::Get(settings::petTalent(type)), count = static_cast<int>(rows.size());
    // The next lesson stands at count - level - 1, and the view starts 5 cells above it. With 30
    // rows and level 10 that is 19, so it starts at 14; with level 28 the sum is -4 and becomes 0.
    // The inner max keeps the upper limit from falling below 0 when there are no rows, as
    // std::clamp demands.
    lessons->SetParam(
        rows, [](Object& cell, const PastureUpgradeTable& row) { cell.find<PetTalentItemCtrl>()->Init(row); },
        1, std::clamp(count - level - 1 - above, 0, std::max(count - 1, 0)));
    showPrice();
}

void PetTalentCtrl::showPrice() {
    const int level = SettingMng::Get(settings::petTalent(curType));
    textLevel->setText(
        LocalLanguage::GetTipsFormat(tips::lessonsLearned, level, static_cast<int>(rows.size())));
    const OrderedMap<int, int> cost = ItemMng::GetSureItem(PetMng::GetCostItem(level + 1, curType));
    btnUpgrade->object().setActive(!cost.empty());
    // Has to return before the index below: with every lesson learned, rows.size() - 1 - level
    // would wrap around, being unsigned.
    if (cost.empty()) return;
    sign->setPicture(lessonIcon(rows[rows.size() - 1 - level]));
    const auto& [item, count] = *cost.begin();
    const int owned = ItemMng::ItemCount(item);
    imgCostIcon->setPicture(AssetMng::LoadItemIcon(item));
    const std::string has = Util::FormatNum(owned);
    // Just the owned number is coloured when it falls short: with 3 of 5, the 3 is marked and " /
    // 5" stays plain.
    textCost->setText((owned < count ? Util::GetRichText(has, colours::lack) : has) + " / " +
                      Util::FormatNum(count));
}

void PetTalentCtrl::TalentUpgrade() {
    // Read before the upgrade, because afterwards the level is no longer 0.
    const bool isFirstLesson = GuideMng::IsGuiding && curType == PetMng::forHero &&
                               SettingMng::Get(settings::petTalent(curType)) == 0;
    if (!PetMng::UpgradeTalent(curType, isFirstLesson)) return;
    // Where the lesson just learned stands: with 30 rows and a level that is now 11, it is 19, and
    // the next one is 18.
    const int learned = static_cast<int>(rows.size()) - SettingMng::Get(settings::petTalent(curType));
    SoundManager::Instance().PlaySound(sounds::levelUp);
    // Both cells change their look, the new one to known and the one above it to next, but just
    // the first is celebrated. A lesson without a cell in the list at the moment is skipped.
    for (const int index : {learned, learned - 1}) {
        Object* const cell = lessons->GetItemByIdx(index);
        if (cell) cell->find<PetTalentItemCtrl>()->RefreshLevel(index == learned);
    }
    // When the next lesson has no cell, the list is set up again, which scrolls to it. At 0 the
    // line is finished and there is nothing to scroll to.
    if (learned > 0 && !lessons->GetItemByIdx(learned - 1)) ActivePanel(curType);
}

// What all lessons so far have brought.
std::vector<std::string> PetTalentCtrl::sums() {
    std::vector<std::string> texts;
    // Takes both lines, whichever tab is open.
    for (const int type : {PetMng::forHero, PetMng::forPets}) {
        for (std::string& text : lessonTexts(PetMng::GetPetTalentAllAttr(type)))
            texts.push_back(std::move(text));
    }
    // Keeps the help panel from opening without a line.
    if (texts.empty()) texts.push_back(LocalLanguage::GetTips(tips::nothingYet));
    return texts;
}
