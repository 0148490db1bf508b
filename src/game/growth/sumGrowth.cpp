#include "game/growth/sumGrowth.h"

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/attributes.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/growthSources.h"
#include "game/player/SettingMng.h"

namespace {
// "attribute|value,...", as growth tables write it.
void addEntries(AttributeSet& to, std::string_view text) {
    for (const std::vector<double>& entry : numberRows(text, 2)) {
        const int attribute = static_cast<int>(entry[0]);
        to.add(attribute, AttributeFacts::fromTable(attribute, static_cast<float>(entry[1])));
    }
}

bool addPets(AttributeSet& base, int uid) {
    bool hasPet = false;
    for (int pet = 1; pet <= 5; ++pet) {
        const int star = SettingMng::Get(settings::petStar(pet), uid);
        const PetattrTable* const row = star >= 1 ? ExcelDB::Instance().PetattrTable(pet, star) : nullptr;
        if (!row) continue;
        hasPet = true;
        for (const std::vector<double>& entry : numberRows(row->Attr, 2)) {
            const int attribute = static_cast<int>(entry[0]);
            base.add(attribute, growthSources::petAttribute(pet, attribute, uid));  // its talents count, too
        }
    }
    return hasPet;
}

void addSkins(AttributeSet& base, int uid) {
    for (int skin = 1; skin <= 4; ++skin) {
        const int star = SettingMng::Get(settings::skinStar(skin), uid);
        if (star < 1) continue;
        if (const SkinUpgradeTable* const row = ExcelDB::Instance().SkinUpgradeTable(skin, star)) {
            addEntries(base, row->Attr);
        }
    }
}

bool givesPlainValue(int entry) { return entry == attributes::attack || entry == attributes::health; }

void addGemBase(AttributeSet& base, const SaveGemTable& gem) {
    const growthSources::GemBase given = growthSources::gemBase(gem.Entry, gem.Quality, gem.Part);
    if (given.attribute > 0) base.add(given.attribute, static_cast<float>(given.value));
    if (!givesPlainValue(gem.Entry)) return;
    const std::string value = growthSources::gemValue(gem.Entry, gem.Quality);
    base.add(gem.Entry, static_cast<float>(parseInt(value).value_or(0)));
}

void addGems(Growth& growth, int uid, Values values) {
    GemEffects effects;
    forEachSetGem(uid, [&](const SaveGemTable& gem) {
        if (values != Values::Added) addGemBase(growth.base, gem);
        if (values == Values::Base || givesPlainValue(gem.Entry)) return;
        const GemTable* const row = ExcelDB::Instance().GemTable(gem.Entry);
        if (!row || (row->Target != gemTargets::hero && row->Target != gemTargets::all)) return;
        growthSources::addGemEffects(gem.Entry, gem.Quality, growthSources::HeroGems, effects);
    });
    growth.added.merge(effects.attributes);
    for (const TimesAtk& bonus : effects.timedAttack) growth.timedAttack.add(bonus);
}

void addEquipment(Growth& growth, int uid) {
    const PlayerSave& save = UserData::saveOf(uid);
    for (int slot = 1; slot <= 6; ++slot) {
        const SaveRole1Table* const worn = save.saveRole1Table.find(slot);
        const SaveEquipTable* const equip = worn ? save.saveEquipTable.find(worn->Value) : nullptr;
        if (!equip || worn->Value < 1) continue;
        AttributeSet main;
        growth.added.merge(growthSources::equipAttributes(equip->EquipId, equip->Quality, main, uid));
        growth.base.merge(main);
    }
}

// What the difficulties of a stage give for good: "kind|row of ChallengeAttrTable|value".
struct StageGift {
    int stage = 0, difficulty = 0, attribute = 0;
    float value = 0.0f;
};

void readStageGift(std::vector<StageGift>& gifts, int stage, int difficulty, std::string_view text) {
    for (const std::vector<double>& gift : numberRows(text, 3)) {
        const int kind = static_cast<int>(gift[1]), value = static_cast<int>(gift[2]);
        const ChallengeAttrTable* const row = ExcelDB::Instance().ChallengeAttrTable(kind);
        if (row) gifts.push_back({stage, difficulty, row->AttrId, static_cast<float>(value)});
    }
}

// Read once: there are about a thousand, and each change of growth adds them up.
const std::vector<StageGift>& stageGifts() {
    static std::vector<StageGift> gifts;
    if (!gifts.empty()) return gifts;
    for (const StageTable& stage : ExcelDB::Instance().StageTable()) {
        readStageGift(gifts, stage.Id, 0, stage.ChallengeReward1);
        readStageGift(gifts, stage.Id, 1, stage.ChallengeReward2);
        readStageGift(gifts, stage.Id, 2, stage.ChallengeReward3);
    }
    return gifts;
}

// A difficulty opens the next one; whatever a save says about those behind a closed one does not count.
bool isOpen(int stage, int difficulty, int uid) {
    for (int before = 0; before <= difficulty; ++before) {
        if (!SettingMng::IsStageUnlock(stage, before, uid)) return false;
    }
    return true;
}

void addStageGifts(AttributeSet& base, int uid) {
    constexpr int firstStage = 5, rewardTaken = 2;
    const int lastStage = SettingMng::Get(settings::highestStage, uid);
    AttributeSet sum;
    for (const StageGift& gift : stageGifts()) {
        if (gift.stage < firstStage || gift.stage > lastStage) continue;
        if (SettingMng::GetStageState(gift.stage, gift.difficulty, uid) < rewardTaken) continue;
        if (isOpen(gift.stage, gift.difficulty, uid)) sum.add(gift.attribute, gift.value);
    }
    base.merge(sum);
}
}  // namespace

Growth sumGrowth(int uid, Values values) {
    Growth growth;
    if (values != Values::Added) {
        for (const AttrTable& row : ExcelDB::Instance().AttrTable()) growth.base.set(row.Id, row.InitValue);
        growth.hasPet = addPets(growth.base, uid);
        addEntries(growth.base, growthSources::heroTalents(uid));
        addSkins(growth.base, uid);
    }
    addGems(growth, uid, values);
    addEquipment(growth, uid);
    if (values != Values::Added) addStageGifts(growth.base, uid);
    return growth;
}
