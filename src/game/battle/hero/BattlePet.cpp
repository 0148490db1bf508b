/*
 * Builds the pet of a battle and moves it with the physics steps. A new pet stays where it was
 * put, mumbles and offers itself for a try once the hero is near. After follow it runs behind him
 * instead and no longer speaks. Without a running battle or an active hero it just stands ready.
 */
#include "game/battle/hero/BattlePet.h"

#include "engine/animation/Animator.h"
#include "engine/template/Template.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/petTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/ChatObjCtrl.h"
#include "game/core/parts/limbs.h"

COMPONENT(BattlePet);

namespace {
constexpr float petMoveSpeed = 3.0f;  // units a second
constexpr float heel = 2.0f;          // so near to the hero it rests
constexpr float meeting = 1.0f;
constexpr float longestSilence = 5.0f;
constexpr float remarkSeconds = 1.5f;
constexpr Vec2 overItsHead{0.0f, 1.5f};
constexpr const char* remark = "#$*#*#@$#^@#!";  // all languages sound like that
}  // namespace

BattlePet* BattlePet::create(int petId, Vec2 place, Object& parent) {
    const PetTable* const row = ExcelDB::Instance().PetTable(petId);
    const Template* const figure = row ? AssetMng::LoadMonsterAsset(row->Prefab) : nullptr;
    // Checked before the holder is created, so a failure leaves no empty object in the parent.
    if (!figure) return nullptr;
    Object& holder = Object::create("pet", &parent);
    holder.setPosition(place);
    BattlePet& pet = holder.add<BattlePet>();
    pet.petId = petId;
    pet.model = &figure->create(&holder);
    pet.model->setScale(row->Scale);
    pet.petAnimator = pet.model->findInChildren<Animator>();
    pet.SetPetTrigger("ready");
    return &pet;
}

void BattlePet::follow() {
    isFollowing = true;
    limbs::showRims(*model);
}

void BattlePet::SetPetTrigger(std::string_view name) {
    // The steps ask for the same trigger over and over; it is passed on only when the name
    // changes. Just a view of the name is kept, so callers must pass literals or other lasting
    // text.
    if (petAnimator && std::exchange(m_LastTrigger, name) != name) petAnimator->trigger(name);
}

void BattlePet::onPhysicsStep(float seconds) {
    const playerCtrl* const hero = playerCtrl::Instance;
    if (!BaseGameCtrl::isPlaying() || !hero || !hero->object().isActive()) return SetPetTrigger("ready");
    if (isFollowing) return PetMove(hero->position(), seconds);
    PetSpeak(hero->position(), seconds);
    if (distance(hero->getCenterPos(), position()) < meeting) GameCtrl::Instance->ShowTryPet();
}

void BattlePet::PetMove(Vec2 hero, float seconds) {
    const float size = model->scale().y;
    // The size comes from y because x carries the sign of the last turn.
    model->setScale({hero.x > position().x ? -size : size, size});
    const bool isFar = distance(hero, position()) > heel;
    if (isFar) setPosition(position() + (hero - position()).normalised() * (petMoveSpeed * seconds));
    SetPetTrigger(isFar ? "run" : "ready");
}

void BattlePet::PetSpeak(Vec2 hero, float seconds) {
    silence += seconds;
    // After five seconds each step draws anew, so the pause varies by a few steps.
    if (silence < longestSilence || PoolMng::battle.whim.unit() >= 0.5f) return;
    silence = 0.0f;
    PanelMng::SpeakChat({.speaker = &object(),
                         .content = remark,
                         .offset = overItsHead,
                         .faceLeft = hero.x < position().x,
                         .lifeTime = remarkSeconds,
                         .urgency = Urgency::Chatter});
}
