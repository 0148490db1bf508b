/*
 * Turns two kinds of settings, the star of each pet and the level of each line of lessons, into
 * attributes, power, skills and prices. A star above 0 makes a pet the player's. Questions about
 * lessons go through one lookup by type and level, and the price found there serves both
 * UpgradeTalent and the red dot. The results are worked out anew at each call, but the hero's
 * attributes are sums kept elsewhere, so a new level has to be followed by a refresh.
 */
#include "game/growth/PetMng.h"

#include <algorithm>

#include "game/configdb/ExcelDB.h"
#include "game/configdb/petTables.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes/rates.h"
#include "game/core/names/redDots/growth.h"
#include "game/core/names/settings/garden.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips/common.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/Companion.h"
#include "game/growth/PlayerAttr.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
// Null when no row has this type and level: that is how callers learn that a line has ended.
const PastureUpgradeTable* lesson(int type, int level) {
    const Table<PastureUpgradeTable>& all = ExcelDB::Instance().PastureUpgradeTable();
    const auto found = std::ranges::find_if(
        all, [=](const PastureUpgradeTable& row) { return row.Type == type && row.Lvl == level; });
    return found == all.end() ? nullptr : &*found;
}
}  // namespace

PetAttr::PetAttr(int petId, int uid) {
    const int star = SettingMng::Get(settings::petStar(petId), uid);
    // Without a star the set stays empty, and the lessons are left out too.
    if (star <= 0) return;
    const PetattrTable* const row = ExcelDB::Instance().PetattrTable(petId, star);
    if (row) AttributeFacts::addFromTable(BaseAttr, row->Attr);
    AttributeFacts::addFromTable(BaseAttr, PetMng::GetPetTalentAllAttr(PetMng::forPets, uid));
}

float PetAttr::Attr(int attribute) const {
    const float value = BaseAttr[attribute];
    const int rate = AttributeFacts::of(attribute).rate;
    if (rate <= 0) return value;
    // The rate may have a rate of its own, hence the recursion. A value of 10 with a share of 0.2
    // becomes 12, or 8 when the rate is the one for waiting.
    const float share = Attr(rate);
    return value * (rate == attributes::waitingTime ? 1.0f - share : 1.0f + share);
}

std::vector<int> PetMng::GetPetList(int uid, SortType sortType) {
    std::vector<int> pets;
    for (const PetTable& pet : ExcelDB::Instance().PetTable()) {
        if (SettingMng::Get(settings::petStar(pet.Id), uid) > 0) pets.push_back(pet.Id);
    }
    // Negated quality puts the highest first; equal ones go by id. The ids come from the same
    // table, so each has its row.
    if (sortType == BestFirst)
        std::ranges::sort(
            pets, {}, [](int pet) { return std::pair(-ExcelDB::Instance().PetTable(pet)->Quality, pet); });
    return pets;
}

int PetMng::GetPower() {
    int power = 0;
    for (const int pet : GetPetList()) {
        const int star = SettingMng::Get(settings::petStar(pet));
        if (const PetattrTable* const row = ExcelDB::Instance().PetattrTable(pet, star)) power += row->Battle;
    }
    return power;
}

int PetMng::GetPetSkill(int petId, bool isRiseStar) {
    int star = std::max(SettingMng::Get(settings::petStar(petId)), 1);  // one on trial has none yet
    // At the highest star there is no step, and the answer is the present skill.
    if (isRiseStar && star < Companion::highestStar) ++star;
    const PetattrTable* const row = ExcelDB::Instance().PetattrTable(petId, star);
    return row ? row->Skill : 0;
}

std::string PetMng::GetPetTalentAllAttr(int type, int uid) {
    // One row is enough, as it holds the total up to its level; adding earlier rows would count
    // them twice.
    const PastureUpgradeTable* const row = lesson(type, SettingMng::Get(settings::petTalent(type), uid));
    return row ? row->Allattr : "";
}

std::string_view PetMng::GetCostItem(int level, int type) {
    const PastureUpgradeTable* const row = lesson(type, level);
    return row ? std::string_view(row->Consume) : std::string_view();
}

bool PetMng::UpgradeTalent(int type, bool isFree) {
    const int next = SettingMng::Get(settings::petTalent(type)) + 1;
    const OrderedMap<int, int> price = ItemMng::GetSureItem(GetCostItem(next, type));
    // Asked before isFree, so a free level can't lead past the last one either.
    if (price.empty()) {
        Util::ShowTip(LocalLanguage::GetTips(tips::highestLevel));
        return false;
    }
    const auto& [item, count] = *price.begin();
    if (!isFree) {
        if (!ItemMng::CheckItem(item, count, true)) return false;
        ItemMng::AddItem(item, -count, sources::spent, false);
    }
    // Stored before the refresh, so that the new sum can find it.
    SettingMng::Set(settings::petTalent(type), next);
    PlayerAttr::Instance().RefreshAttr();
    return true;
}

bool PetMng::canPayTalent(int type) {
    return ItemMng::canPay(GetCostItem(SettingMng::Get(settings::petTalent(type)) + 1, type));
}

RED_DOT(redDots::petTalent, int type) {
    return type > 0 ? PetMng::canPayTalent(type)
                    : PetMng::canPayTalent(PetMng::forPets) || PetMng::canPayTalent(PetMng::forHero);
}
