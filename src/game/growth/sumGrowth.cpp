/*
 * Adds up a hero's attributes from starting values, pets, skins, gems, equipment and stage gifts.
 * sumGrowth starts with an empty Growth and hands it, or its base, to one helper after the other.
 * What belongs to the hero for good goes into base, while gem effects and the further attributes
 * of equipment go into added. Values leaves out work for the half that is not wanted, but
 * equipment writes to both, so the other half is then filled in part and must not be taken for a
 * full sum.
 */
#include "game/growth/sumGrowth.h"

#include "engine/base/lists.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/petTables.h"
#include "game/configdb/saveTables.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/settings/pets.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/skins.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/EquipManager.h"
#include "game/growth/GemMng.h"
#include "game/growth/PetMng.h"
#include "game/player/SettingMng.h"

namespace {
bool addPets(AttributeSet& base, int uid) {
    bool hasPet = false;
    for (const int pet : PetMng::GetPetList(uid)) {
        const int star = SettingMng::Get(settings::petStar(pet), uid);
        const PetattrTable* const row = ExcelDB::Instance().PetattrTable(pet, star);
        // A pet without a row for its star gives nothing and does not count for hasPet either.
        if (!row) continue;
        hasPet = true;
        const PetAttr gifts = PetMng::GetPetAttr(pet, uid);
        // The row says which attributes the pet gives; how much comes from gifts, not from the
        // second number.
        for (const std::vector<double>& entry : numberRows(row->Attr, 2)) {
            const int attribute = static_cast<int>(entry[0]);
            base.add(attribute, gifts.Attr(attribute));  // what it has learned counts, too
        }
    }
    return hasPet;
}

void addSkins(AttributeSet& base, int uid) {
    for (int skin = 1; skin <= 4; ++skin) {
        const int star = SettingMng::Get(settings::skinStar(skin), uid);
        if (star < 1) continue;
        // The row of the present star is added alone, without those of the stars below it.
        if (const SkinUpgradeTable* const row = ExcelDB::Instance().SkinUpgradeTable(skin, star)) {
            AttributeFacts::addFromTable(base, row->Attr);
        }
    }
}

void addGems(Growth& growth, int uid, Values values) {
    if (values != Values::Added) {
        for (const SaveGemTable* const gem : GemMng::setGems(uid)) GemMng::addBase(growth.base, *gem);
    }
    // Effects are not even worked out when base is wanted, so added and timedAttack get nothing
    // from gems.
    if (values == Values::Base) return;
    const GemEffects effects = GemMng::effectsFor(gemTargets::hero, uid);
    growth.added.merge(effects.attributes);
    growth.timedAttack = effects.timedAttack;
}

void addEquipment(Growth& growth, int uid) {
    for (int slot = 1; slot <= EquipManager::slots; ++slot) {
        const SaveEquipTable* const worn = EquipManager::wornIn(slot, uid);
        if (!worn) continue;
        const EquipManager::MainValue main =
            EquipManager::GetEquipAttrFromEquipId(worn->EquipId, worn->Quality, uid);
        // Without a main attribute there is nothing to add to base, but the others still count.
        if (main.attribute > 0) growth.base.add(main.attribute, static_cast<float>(main.value));
        growth.added.merge(EquipManager::EquipAttr2(worn->EquipId, worn->Quality));
    }
}

// What the difficulties of a stage give for good: "kind|row of ChallengeAttrTable|value".
struct StageGift {
    int stage = 0, difficulty = 0, attribute = 0;
    float value = 0.0f;
};

void readStageGift(std::vector<StageGift>& gifts, int stage, int difficulty, std::string_view text) {
    for (const std::vector<double>& gift : numberRows(text, 3)) {
        // The first number of an entry is not used. "1|7|50" takes row 7, and 50 goes through
        // fromTable for the attribute which that row names. An entry without a row is dropped.
        const int kind = static_cast<int>(gift[1]);
        const ChallengeAttrTable* const row = ExcelDB::Instance().ChallengeAttrTable(kind);
        const float value = row ? AttributeFacts::fromTable(row->AttrId, static_cast<float>(gift[2])) : 0.0f;
        if (row) gifts.push_back({stage, difficulty, row->AttrId, value});
    }
}

// Read once: there are about a thousand, and each change of growth adds them up.
const std::vector<StageGift>& stageGifts() {
    static std::vector<StageGift> gifts;
    // The list stays for the whole run, so later changes to the tables don't reach it. If nothing
    // was found, the next call reads again.
    if (!gifts.empty()) return gifts;
    for (const StageTable& stage : ExcelDB::Instance().StageTable()) {
        // Difficulties count from 0, the columns from 1.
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
        // With 8 as the highest stage, the gifts of stages 5 to 8 come into question.
        if (gift.stage < firstStage || gift.stage > lastStage) continue;
        if (SettingMng::GetStageState(gift.stage, gift.difficulty, uid) < rewardTaken) continue;
        // Asked last, as it looks up to three difficulties up for one gift.
        if (isOpen(gift.stage, gift.difficulty, uid)) sum.add(gift.attribute, gift.value);
    }
    base.merge(sum);
}
}  // namespace

Growth sumGrowth(int uid, Values values) {
    Growth growth;
    if (values != Values::Added) {
        // This must come first: set replaces what is there, while all that follows adds to it.
        for (const AttrTable& row : ExcelDB::Instance().AttrTable()) growth.base.set(row.Id, row.InitValue);
        growth.hasPet = addPets(growth.base, uid);
        AttributeFacts::addFromTable(growth.base, PetMng::GetPetTalentAllAttr(PetMng::forHero, uid));
        addSkins(growth.base, uid);
    }
    addGems(growth, uid, values);
    addEquipment(growth, uid);
    if (values != Values::Added) addStageGifts(growth.base, uid);
    return growth;
}
