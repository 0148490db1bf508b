#include "engine/base/lists.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/BattlePet.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/skillTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/panels/PanelMng.h"
#include "game/growth/AttributeFacts.h"
#include "game/growth/Companion.h"
#include "game/growth/PetMng.h"
#include "game/player/SettingMng.h"

// The player's pet, or one that the stage lends him.

namespace {
constexpr Vec2 besideTheHero{-1.6f, 1.1f};  // as the battle begins
}  // namespace

void GameCtrl::bringPet(const StageTable& row, bool isResumed) {
    if (IsMainStage() && row.PetId > 0)
        return CreateTryPet(row.PetId, {chance().between(-5.0f, 5.0f), chance().between(15.0f, 18.0f)});
    const int own = SettingMng::Get(settings::battlePet);
    if (own <= 0) return;
    choices.RefreshAutoState(own, false);
    myPet = BattlePet::create(own, besideTheHero, object());
    if (!myPet) return;
    myPet->follow();
    if (!isResumed) PetInit();  // else he has kept what it has lent him
}

void GameCtrl::CreateTryPet(int petId, Vec2 place) { myPet = BattlePet::create(petId, place, object()); }

void GameCtrl::PetInit() {
    myPet->follow();
    if (const int skill = PetMng::GetPetSkill(myPet->id()); skill > 0 && playerCtrl::Instance)
        playerCtrl::Instance->AddPassiveSkill(skill);
}

// Without a question there is nothing to refuse: it comes along.
void GameCtrl::ShowTryPet() {
    PauseGame(Hold::Question);
    openOr({this, [this] { TryPet(); }}, panels::petTrial, myPet->id());
}

void GameCtrl::TryPet() {
    ResumeGame(Hold::Question);
    if (!myPet || !playerCtrl::Instance) return;
    const Companion pet = Companion::pet(myPet->id());  // who has such a one knows how good it is
    for (const std::vector<double>& entry : numberRows(pet.gifts(pet.star()), 2)) {
        const int attribute = static_cast<int>(entry[0]);
        const AttrTable* const facts = ExcelDB::Instance().AttrTable(attribute);
        const double value = facts && facts->IsRate > 0 ? entry[1] / 100.0 : entry[1];
        playerCtrl::Instance->AddBattleAttr(BattleGift::Pet, attribute, static_cast<float>(value), true);
    }
    PetInit();
    letTryPetChoose();
}

void GameCtrl::letTryPetChoose() {
    choices.Skip_TowerSkill = pets::picksPlans(myPet->id());
    choices.Skip_RoleSkill = pets::picksCards(myPet->id());
}

// What it has given tells that it was accepted before a restart.
void GameCtrl::goOnWithTryPet() {
    if (!myPet || PlayerAttr::Instance().gift(BattleGift::Pet).isEmpty()) return;
    myPet->setPosition(besideTheHero);
    myPet->follow();
    letTryPetChoose();
}

void GameCtrl::NoTryPet() {
    ResumeGame(Hold::Question);
    if (myPet) destroyNow(&myPet->object());  // before it asks again
}
