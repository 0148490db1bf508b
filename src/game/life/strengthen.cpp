#include "game/life/strengthen.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <vector>

#include "game/battle/dragon/DragonManager.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/artifactChoice.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/settings/gear.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/towers.h"
#include "game/core/names/stats/growth.h"
#include "game/growth/ArtiManager.h"
#include "game/growth/Companion.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/growth/PetMng.h"
#include "game/growth/equipFusion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/offers/parcels.h"
#include "game/ui/guide/GuideMissionMng.h"

namespace {
void openParcels() {
    for (const parcels::Kind kind : {parcels::Brown, parcels::Gold, parcels::Velvet, parcels::Jewel}) {
        if (kind == parcels::Jewel && !UnlockFuncMng::isOpen(UnlockFuncIdx::Gem)) continue;
        parcels::openPresent(kind);
        parcels::Deal deal = parcels::usualDeal(kind);
        while (deal.item == parcels::ticketOf(kind) && !parcels::buy(kind, deal).empty())
            deal = parcels::usualDeal(kind);
    }
    // Diamonds are kept for ten great ones at once.
    for (parcels::Deal ten = parcels::greatDeal(parcels::Velvet); ItemMng::ItemCount(ten.item) >= ten.price;
         ten = parcels::greatDeal(parcels::Velvet)) {
        if (parcels::buy(parcels::Velvet, ten).empty()) return;
    }
}

// ---- gear ----

int worthOf(const SaveEquipTable& piece) {
    return EquipManager::GetEquipAttrFromEquipId(piece.EquipId, piece.Quality).value;
}

// He fights in another way now and then: of the weapons that don't make his own better, the best one of
// another kind is kept.
int secondWeapon() {
    const SaveEquipTable* const worn = EquipManager::wornIn(EquipManager::weaponSlot);
    SaveEquipTable best{};
    for (const SaveEquipTable& piece :
         EquipManager::GetEquipList(EquipManager::weaponSlot, EquipManager::ByQuality, true, false)) {
        const bool isOther = worn && piece.EquipId != worn->EquipId && !equipFusion::fits(*worn, piece);
        if (isOther && (best.Id == 0 || worthOf(piece) > worthOf(best))) best = piece;
    }
    return best.Id;
}

// Of those that are as good he keeps the kind that is rarer: those have the higher numbers.
std::vector<int> nextToFuse() {
    std::vector<equipFusion::Candidate> all = equipFusion::candidates();
    std::erase_if(all, [kept = secondWeapon()](const equipFusion::Candidate& one) {
        return !one.isReady || one.piece.Id == kept;
    });
    std::ranges::sort(all, {}, [](const auto& one) { return std::pair(-one.piece.EquipId, one.piece.Id); });
    for (const equipFusion::Candidate& first : all) {
        std::vector<int> pieces{first.piece.Id};
        const std::size_t needed = static_cast<std::size_t>(equipFusion::recipeOf(first.piece).pieces);
        for (const equipFusion::Candidate& other : all) {
            const bool fits = other.piece.Id != first.piece.Id && equipFusion::fits(first.piece, other.piece);
            if (fits && pieces.size() < needed) pieces.push_back(other.piece.Id);
        }
        if (pieces.size() == needed) return pieces;
    }
    return {};
}

void fuseGear() {
    while (equipFusion::fuse(nextToFuse()) > 0) {
    }
}

void wearTheBest() {
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        const std::vector<SaveEquipTable> all =
            EquipManager::GetEquipList(slot, EquipManager::ByQuality, true, false);
        if (all.empty()) continue;
        const int best = std::ranges::max_element(all, {}, worthOf)->Id;
        if (!EquipManager::IsEquipWeared(best)) EquipManager::ChangeRoleEquip(slot, best);
    }
}

// ---- antiques ----

void openAtticBoxes() {
    for (const ArtiManager::BoxTrack track : {ArtiManager::Level4, ArtiManager::Level5})
        ArtiManager::OpenArtiGift(track, ArtiManager::boxesLeft(track));
}

// Whatever found no place makes the others better.
void improveAntiques() {
    std::vector<int> left, fitted;
    for (const SaveArtiTable& antique : ExcelDB::Instance().SaveArtiTable())
        (antique.Belongs == 0 ? left : fitted).push_back(antique.Id);
    ArtiManager::DecomposeArti(left);
    for (const int antique : fitted) {
        const SaveArtiTable* const row = ExcelDB::Instance().SaveArtiTable(antique);
        while (row && ArtiManager::EntryCanUpgrade(*row) && ArtiManager::EntryUpgrade(antique, 1)) {
        }
    }
}

// ---- what costs gold ----

struct Purchase {
    float haste;  // what was due first comes first
    std::function<bool()> buy;
};

// Levels of one kind: the first that costs gold, and those that are due in the second and in the third week.
using DueLevels = std::array<int, 3>;

// All prices climb alike with the stages at which they are due, except between these two weeks.
template <class PriceAt>
float dueAt(int price, PriceAt priceAt, const DueLevels& levels) {
    constexpr float climb = 2.5f;  // of a price that keeps its share of the gold
    const auto against = [&](int one, int level) {
        return static_cast<float>(one) / static_cast<float>(std::max(priceAt(levels[level]), 1));
    };
    const int second = priceAt(levels[1]), third = priceAt(levels[2]);
    if (price <= second) return against(price, 0);
    if (price > third) return against(second, 0) * climb * against(price, 2);
    return against(second, 0) * std::pow(climb, std::log(against(price, 1)) / std::log(against(third, 1)));
}

// What the mission on the map asks for comes before all else.
float patience(int setting, int stat = -1) {
    constexpr float hardlyAny = 1e-6f;
    const GuidedTasksTable* const mission = GuideMissionMng::GetNowIdx();
    if (!mission || GuideMissionMng::HasCompledMission()) return 1.0f;
    return (mission->StatId > 0 ? mission->StatId == stat : mission->SetId == setting) ? hardlyAny : 1.0f;
}

// Of a high slot he raises several levels at once, as each adds less to what it has.
void offerGear(std::vector<Purchase>& offers) {
    constexpr int levelsToNotice = 20;
    const auto priceAt = [](int level) {
        const EquipLevelUpTable* const row = ExcelDB::Instance().EquipLevelUpTable(level);
        return row ? row->Gold : 0;
    };
    const float wait = patience(settings::lowestWornLevel, stats::equipStrengthened);
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        const SaveEquipTable* const worn = EquipManager::wornIn(slot);
        const int levels = 1 + EquipManager::GetEquipLevelOfType(slot) / levelsToNotice;
        const EquipManager::Raise raise =
            worn ? EquipManager::nextRaise(*worn, levels) : EquipManager::Raise();
        if (EquipManager::canPay(slot, raise))
            offers.push_back({wait * dueAt(raise.gold, priceAt, {1, 8, 15}),
                              [=] { return EquipManager::buy(slot, raise); }});
    }
}

void offerTowers(std::vector<Purchase>& offers) {
    ExcelDB& db = ExcelDB::Instance();
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::Tower)) return;
    const auto priceAt = [&db](int level) {
        const TowerUpgradeTable* const row = db.TowerUpgradeTable(level);
        return row ? row->UpgradeCoin : 0;
    };
    const float wait = patience(settings::highestTowerLevel, stats::towerUpgrades);
    for (const TowerInfoTable& tower : db.TowerInfoTable()) {
        if (!TowerMng::CanUpgradeTower(tower)) continue;
        const int price = priceAt(TowerMng::GetLevel(tower.Id));
        offers.push_back({wait * dueAt(price, priceAt, {0, 11, 20}),
                          [type = tower.Id] { return TowerMng::BuyLevel(type); }});
    }
}

// What the mission asks for is saved for: until he can pay, nothing else is bought. Later levels are smaller,
// so he takes two at once.
void offerDragon(std::vector<Purchase>& offers) {
    constexpr int firstSmall = 18;
    // The last of them costs as much as one of the third week would, if it were not smaller.
    constexpr DueLevels due{2, 10, 20};
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::DragonHome)) return;
    const auto priceAt = [](int level) {
        const DragonUpgradeTable* const row = ExcelDB::Instance().DragonUpgradeTable(level);
        return row ? row->UpgradeCoin : 0;
    };
    const float wait = patience(settings::dragonLevel);
    const int levels = SettingMng::Get(settings::dragonLevel) < firstSmall ? 1 : 2;
    const auto canPay = [levels] { return DragonManager::levelsInReach() >= levels; };
    if (wait == 1.0f && !canPay()) return;
    offers.push_back({wait * dueAt(DragonManager::DragonUpgradeCost(levels), priceAt, due),
                      [=] { return canPay() && DragonManager::DragonUpgrade(levels); }});
}

bool buyNext() {
    std::vector<Purchase> offers;
    offerGear(offers);
    offerTowers(offers);
    offerDragon(offers);
    return !offers.empty() && std::ranges::min_element(offers, {}, &Purchase::haste)->buy();
}

// ---- what has a currency of its own ----

// The pet with most stars comes along. Clothes help in the wardrobe, too: Wren is seen in what she has found.
void growCompanions(Companion::Kind kind) {
    const std::vector<Companion> all = Companion::all(kind);
    for (const Companion companion : all) {
        if (ItemMng::canPay(companion.price())) companion.raise();
    }
    if (kind != Companion::Pet) return;
    const auto best = std::ranges::max_element(all, {}, &Companion::star);
    if (best != all.end() && best->star() > 0 && !best->isChosen()) best->choose(true);
}

void learn() {
    if (UnlockFuncMng::isOpen(UnlockFuncIdx::TowerTech)) {
        for (const TowerTechTable& tech : ExcelDB::Instance().TowerTechTable()) {
            if (TowerMng::CanUpgradeTowerTech(tech.Id)) TowerMng::TechUpgrade(tech.Id);
        }
    }
    for (const DragonSkillInfoTable& skill : ExcelDB::Instance().DragonSkillInfoTable()) {
        const DragonSkillTable* const next = DragonManager::nextLevel(skill);
        if (next && DragonManager::isOpen(skill) && ItemMng::canPay(next->UpgradeCost))
            DragonManager::DragonSkillUpgrade(skill.Id);
    }
    growCompanions(Companion::Skin);
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::PetPasture)) return;
    growCompanions(Companion::Pet);
    while (PetMng::canPayTalent(PetMng::forHero) && PetMng::UpgradeTalent(PetMng::forHero)) {
    }
}
}  // namespace

void strengthen() {
    openParcels();
    fuseGear();
    wearTheBest();
    if (UnlockFuncMng::isOpen(UnlockFuncIdx::Gem)) {
        GemMng::DoQuickFusion();
        GemMng::AutoMosaic();
    }
    openAtticBoxes();
    artifactChoice::fitAll();
    learn();
    while (buyNext()) {
    }
    improveAntiques();
    // On the way he has seen all that lies in his bags.
    SettingMng::Set(settings::lastEquipSeen, SettingMng::Get(settings::lastEquip));
    SettingMng::Set(settings::lastGemSeen, SettingMng::Get(settings::lastGem));
}
