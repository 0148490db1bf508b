#include "game/growth/PetMng.h"

#include <algorithm>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/LocalLanguage.h"
#include "game/core/RedDot.h"
#include "game/core/Util.h"
#include "game/core/names/attributes.h"
#include "game/core/names/tips.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/PlayerAttr.h"
#include "game/growth/growthSources.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"

namespace {
constexpr int forPets = 1, forHero = 2;

const PastureUpgradeTable* lesson(int type, int level) {
    const Table<PastureUpgradeTable>& all = ExcelDB::Instance().PastureUpgradeTable();
    const auto found = std::ranges::find_if(
        all, [=](const PastureUpgradeTable& row) { return row.Type == type && row.Lvl == level; });
    return found == all.end() ? nullptr : &*found;
}

int petPower() {
    int power = 0;
    for (const int pet : PetMng::GetPetList()) {
        const int star = SettingMng::Get(settings::petStar(pet));
        if (const PetattrTable* const row = ExcelDB::Instance().PetattrTable(pet, star)) power += row->Battle;
    }
    return power;
}

[[maybe_unused]] const bool petsAnswer = [] {
    growthSources::petAttribute = [](int pet, int attribute, int uid) {
        return PetMng::GetPetAttr(pet, uid).Attr(attribute);
    };
    growthSources::heroTalents = [](int uid) { return PetMng::GetPetTalentAllAttr(forHero, uid); };
    growthSources::petPower = petPower;
    return true;
}();
}  // namespace

PetAttr::PetAttr(int petId, int uid) {
    const int star = SettingMng::Get(settings::petStar(petId), uid);
    if (star <= 0) return;
    const PetattrTable* const row = ExcelDB::Instance().PetattrTable(petId, star);
    for (const std::string& gifts : {row ? row->Attr : "", PetMng::GetPetTalentAllAttr(forPets, uid)}) {
        for (const std::vector<double>& gift : numberRows(gifts, 2)) {
            const int attribute = static_cast<int>(gift[0]);
            BaseAttr.add(attribute, AttributeFacts::fromTable(attribute, static_cast<float>(gift[1])));
        }
    }
}

float PetAttr::Attr(int attribute) const {
    const float value = BaseAttr[attribute];
    const int rate = AttributeFacts::of(attribute).rate;
    if (rate <= 0) return value;
    const float share = Attr(rate);
    return value * (rate == attributes::waitingTime ? 1.0f - share : 1.0f + share);
}

std::vector<int> PetMng::GetPetList(int uid) {
    std::vector<int> pets;
    for (const PetTable& pet : ExcelDB::Instance().PetTable()) {
        if (SettingMng::Get(settings::petStar(pet.Id), uid) > 0) pets.push_back(pet.Id);
    }
    return pets;
}

std::string PetMng::GetPetTalentAllAttr(int type, int uid) {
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
    if (price.empty()) {
        Util::ShowTip(LocalLanguage::GetTips(tips::highestLevel));
        return false;
    }
    const auto& [item, count] = *price.begin();
    if (!isFree) {
        if (!ItemMng::CheckItem(item, count, true)) return false;
        ItemMng::AddItem(item, -count, sources::spent, false);
    }
    SettingMng::Set(settings::petTalent(type), next);
    PlayerAttr::Instance().RefreshAttr();
    return true;
}

RED_DOT(redDots::petTalent, int type) {
    const auto canRise = [](int one) {
        return ItemMng::canPay(PetMng::GetCostItem(SettingMng::Get(settings::petTalent(one)) + 1, one));
    };
    return type > 0 ? canRise(type) : canRise(forPets) || canRise(forHero);
}
