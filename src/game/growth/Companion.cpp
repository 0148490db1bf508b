/*
 * Looks up pets and clothes, and raises and chooses them. A Companion holds only id and kind; its
 * star and whether it is chosen live in the settings, so copies of it agree. The row of a star
 * gives its price and gifts: raise pays the price of the next row, then counts the star, and at
 * last has the hero's attributes worked out again.
 */
#include "game/growth/Companion.h"

#include <algorithm>

#include "engine/object/Component.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/petTables.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/rewards.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/settings/skins.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips/pets.h"
#include "game/core/names/tips/skins.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

// Both tables have a row for each star, and mean the same by these columns.
template <class Column>
auto Companion::read(int star, Column column) const {
    const PetattrTable* const pet = kind == Pet ? ExcelDB::Instance().PetattrTable(id, star) : nullptr;
    if (pet) return column(*pet);
    const SkinUpgradeTable* const skin =
        kind == Skin ? ExcelDB::Instance().SkinUpgradeTable(id, star) : nullptr;
    // Without a row the answer is the empty value of the column's type, such as "" or 0.
    // `decltype` only asks for the type, so the null `pet` is not touched.
    return skin ? column(*skin) : decltype(column(*pet))();
}

std::vector<Companion> Companion::all(Kind kind) {
    if (kind == Skin) return {skin(1), skin(4)};  // the others are prepared
    std::vector<Companion> pets;
    for (const PetTable& row : ExcelDB::Instance().PetTable()) pets.push_back(pet(row.Id));
    return pets;
}

int Companion::starSetting() const { return kind == Pet ? settings::petStar(id) : settings::skinStar(id); }
int Companion::choiceSetting() const { return kind == Pet ? settings::battlePet : settings::wornSkin; }

std::string Companion::name() const {
    const PetTable* const pet = kind == Pet ? ExcelDB::Instance().PetTable(id) : nullptr;
    if (kind == Skin) return LocalLanguage::GetTips(tips::skinName(id));  // its table knows two languages
    return pet ? std::string(pet->Name) : "";
}

std::string Companion::figure() const {
    const PetTable* const pet = kind == Pet ? ExcelDB::Instance().PetTable(id) : nullptr;
    // Skin 0 has no numbered picture and takes the plain figure.
    return pet ? pet->Prefab : id > 0 ? "Zhujue/pifu0" + std::to_string(id) : "Zhujue/zhujueqietu2";
}

std::string Companion::icon() const {
    const PetTable* const pet = kind == Pet ? ExcelDB::Instance().PetTable(id) : nullptr;
    return pet ? pet->Icon : "0" + std::to_string(id);
}

int Companion::star() const { return SettingMng::Get(starSetting()); }

std::string Companion::gifts(int star) const {
    return read(std::max(star, 1), [](const auto& row) { return row.Attr; });
}

AttributeSet Companion::changeByStar() const {
    // A row holds the whole gift of its star, not the step: 10 at star 2 and 15 at star 3 make a
    // change of 5. At star 0 nothing is taken off, because gifts would answer with star 1 and the
    // change would come out as 0.
    AttributeSet now, change;
    if (star() > 0) AttributeFacts::addFromTable(now, gifts(star()));
    AttributeFacts::addFromTable(change, gifts(star() + 1));
    now.forEach([&change](int attribute, float value) { change.add(attribute, -value); });
    return change;
}

int Companion::GetDressUpSkill(int skin, int star) {
    const SkinUpgradeTable* const row = ExcelDB::Instance().SkinUpgradeTable(skin, std::max(star, 1));
    return row ? row->ReplaceSkill : 0;
}

// Past the last star there is no row, so the price is empty, and raise takes that as the sign that
// all stars are reached.
std::string Companion::price() const {
    return read(star() + 1, [](const auto& row) { return row.Consume; });
}

bool Companion::raise() const {
    const OrderedMap<int, int> cost = ItemMng::GetSureItem(price());
    if (cost.empty()) {
        Util::ShowTip(LocalLanguage::GetTips(tips::highestStar));
        return false;
    }
    // Only the first item is checked and paid, so a price names a single one.
    const auto& [item, count] = *cost.begin();
    // The last point at which raise can refuse; up to here nothing has changed.
    if (!ItemMng::CheckItem(item, count, true)) return false;
    ItemMng::AddItem(item, -count, sources::spent, false);
    SettingMng::Add(starSetting(), 1);
    // The star is read anew after the rise, so 1 means that it has just been gained.
    if (kind == Skin && star() == 1) takeSkillAlong();
    if (kind == Pet && star() == 1)  // others hear of a new friend
        ItemMng::logChange(sources::spent, rewards::Pet, std::to_string(id) + "|1", 1);
    PlayerAttr::Instance().RefreshAttr();
    return true;
}

// The skill of a new coat comes along at once, if there is a place for it.
void Companion::takeSkillAlong() const {
    for (const int slot : {0, 1, 2}) {
        // Takes the first free slot of the three and stops there; if all are full, the player's
        // choice stays as it is.
        if (SettingMng::Get(settings::skinSkill(slot)) == 0)
            return SettingMng::Set(settings::skinSkill(slot), GetDressUpSkill(id, star()));
    }
}

bool Companion::isChosen() const { return SettingMng::Get(choiceSetting()) == id; }

// With false the choice falls back to 0, no pet or the first coat, whichever one was chosen
// before.
void Companion::choose(bool comesAlong) const {
    SettingMng::Set(choiceSetting(), comesAlong ? id : 0);
    if (kind == Skin) fire(events::skinWorn);
}
