/*
 * Shows the hero's clothes on one page and the skills they give on another, where three places can
 * be filled. The places live in the settings, with 0 for an empty one; curIndex only remembers
 * which is filled next. A tap on a skill's row goes to FitOutSkill, which writes the setting, and
 * SkillPanel draws everything again from the settings when the save changes.
 */
#include <algorithm>
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/skillTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/icons.h"
#include "game/core/names/settings/skins.h"
#include "game/core/parts/FigureStand.h"
#include "game/core/tour/marks.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/parts/Tabs.h"
#include "game/ui/parts/copies.h"
#include "game/ui/pets/companionLooks.h"

// A skill that clothes give: it can be taken along or left at home.
class SkinSkillRow : public Component {
public:
    FIELDS(icon, words, replaces, btnFit, btnRemove)
    void show(const companionLooks::Skill& skill, bool isFitted, std::function<void()> call) {
        icon->setPicture(skill.icon);
        words->setText(skill.words);
        replaces->setText(skill.replaces);
        btnFit->object().setActive(!isFitted);
        btnRemove->object().setActive(isFitted);
        // Both buttons get the same call, since FitOutSkill finds out by itself whether to put the
        // skill in or take it out.
        btnFit->onClick(call);
        btnRemove->onClick(call);
    }

private:
    Image* icon = nullptr;
    Text* words = nullptr;
    Text* replaces = nullptr;
    Button* btnFit = nullptr;
    Button* btnRemove = nullptr;
};
COMPONENT(SkinSkillRow);

// The hero's clothes, and the three places for skills that come with them.
class DressUpCtrl : public Component {
public:
    FIELDS(places, clothes, skills, wearer, skillBtns, skillRows, skillRow, nothing)

private:
    void onStarted() override;
    void SkillPanel();
    void showSlot(int slot);
    void FitOutSkill(int skill);

    int curIndex = 0;  // the place that is filled next
    Tabs* places = nullptr;
    Object* clothes = nullptr;
    Object* skills = nullptr;
    FigureStand* wearer = nullptr;
    std::array<Button*, 3> skillBtns{};
    Object* skillRows = nullptr;
    const Template* skillRow = nullptr;
    Object* nothing = nullptr;
};
COMPONENT(DressUpCtrl);

namespace {
constexpr int skins = 4, slots = 3;

// The first place that holds this skill, or -1. Asked for 0, it finds the first empty place.
int slotOf(int skill) {
    int slot = 0;
    while (slot < slots && SettingMng::Get(settings::skinSkill(slot)) != skill) ++slot;
    return slot < slots ? slot : -1;
}

std::vector<Companion> ownedWithSkill() {
    std::vector<Companion> owned;
    for (int id = 1; id <= skins; ++id) {
        const Companion skin = Companion::skin(id);
        // Clothes need a star to be owned, and a skill above 0, as 0 stands for an empty place.
        if (skin.star() > 0 && Companion::GetDressUpSkill(id, skin.star()) > 0) owned.push_back(skin);
    }
    return owned;
}
}  // namespace

void DressUpCtrl::onStarted() {
    places->turnPages({clothes, skills});
    for (int slot = 0; slot < slots; ++slot) {
        skillBtns[slot]->onClick([this, slot] {
            // Choosing a place changes no setting, so the panel must be drawn again by hand.
            curIndex = slot;
            SkillPanel();
        });
    }
    redrawWithSave(*this, &DressUpCtrl::SkillPanel);
}

void DressUpCtrl::SkillPanel() {
    const std::vector<Companion> owned = ownedWithSkill();
    for (int slot = 0; slot < slots; ++slot) showSlot(slot);
    showCopies<SkinSkillRow>(*skillRows, *skillRow, owned, [this](SkinSkillRow& row, Companion skin) {
        // The skill depends on the stars too, so it is asked for with the present ones.
        const int skill = Companion::GetDressUpSkill(skin.id, skin.star());
        row.show(companionLooks::skill(skin), slotOf(skill) >= 0, [this, skill] { FitOutSkill(skill); });
    });
    nothing->setActive(owned.empty());
    companionLooks::stand(*wearer, Companion::skin(SettingMng::Get(settings::wornSkin)), 0.74f);
}

void DressUpCtrl::showSlot(int slot) {
    Object& icon = *skillBtns[slot]->object().child("icon");
    const int chosen = SettingMng::Get(settings::skinSkill(slot));
    const SkillTable* const row = ExcelDB::Instance().SkillTable(chosen);
    // An empty place has no row in the table, and its icon is hidden.
    icon.setActive(row);
    if (row) icon.find<Image>()->setPicture(AssetMng::LoadIcon(row->Icon, icons::skill));
    showMark(skillBtns[slot]->object(), Mark::Chosen, slot == curIndex);
}

// Into the chosen place, or out of the one where it is.
void DressUpCtrl::FitOutSkill(int skill) {
    // With places 7, 0, 0 and the second chosen, skill 9 makes them 7, 9, 0 and the third is
    // chosen next. Tapping 7 then empties the first and chooses that. When no place is empty,
    // curIndex stays, and the next skill replaces the one there.
    const int slot = slotOf(skill);
    SettingMng::Set(settings::skinSkill(slot >= 0 ? slot : curIndex), slot >= 0 ? 0 : skill);
    if (const int free = slotOf(0); free >= 0) curIndex = free;  // the next one pushes none out
}
