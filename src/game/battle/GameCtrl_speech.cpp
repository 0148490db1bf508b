/*
 * Lets the hero and the dragon speak in bubbles and lays a trail from the hero to where he should
 * go. The trail is one object: ShowDirectionTo sets its target and spawns it if needed,
 * AdjustJiantou redraws it on the physics steps of a running battle, and RemoveDirection gives it
 * back to the pool. speakAtTheStart sets up the first lines as timers and listeners.
 */
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/WayTrail.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/stage/DropObject.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/ChatObjCtrl.h"
#include "game/rules/tasks/dailyErrands.h"

// What is said in a battle, and what points somewhere.

namespace {
constexpr float longSentence = 5.0f;  // seconds
constexpr float belowKettle = 5.0f;
constexpr float overHisHat = 1.1f;

std::string tip(int id) { return LocalLanguage::GetTips(id); }
}  // namespace

// ---- speech ----

void GameCtrl::PlayerSpeak(const std::string& content, float seconds, OwnedCall<> done, Urgency urgency) {
    playerCtrl* const hero = playerCtrl::Instance;
    // A fallen hero carries no bubble, so text and callback go out with an event instead; seconds
    // and urgency are dropped on this way.
    if (!hero || !hero->object().isActive()) return fire(events::fallenHeroSpeaks, content, std::move(done));
    const float toKettle = m_DragonCtrl ? m_DragonCtrl->position().x - hero->position().x : 0.0f;
    PanelMng::SpeakChat({.speaker = &hero->object(),
                         .content = content,
                         .offset = hero->getTopPos() - hero->position() + Vec2{0.0f, overHisHat},
                         .faceLeft = toKettle > 0.0f,  // away from his face
                         .lifeTime = seconds,
                         .urgency = urgency,
                         .cb = std::move(done)});
}

void GameCtrl::DragonSpeak(const std::string& content, float seconds, Vec2 beside) {
    if (!m_DragonCtrl || !m_DragonCtrl->object().isActive()) return;
    const playerCtrl* const hero = playerCtrl::Instance;
    const bool isWrenAtRight = hero && hero->position().x > m_DragonCtrl->position().x;
    // The offset is meant for a hero at the left, or none: when he stands at the right, its x is
    // mirrored, so {2, 1} becomes {-2, 1}.
    PanelMng::SpeakChat({.speaker = &m_DragonCtrl->object(),
                         .content = content,
                         .offset = beside * Vec2{isWrenAtRight ? -1.0f : 1.0f, 1.0f},
                         .faceLeft = isWrenAtRight,
                         .lifeTime = seconds});
}

// ---- a trail from the hero to where he is wanted ----

void GameCtrl::ShowDirectionTo(Vec2 place) {
    // The target changes even if the trail is there already, so a later call redirects the same
    // object.
    targetingPos = place;
    if (!jiantouObj)
        jiantouObj = PoolMng::Instance().Spawn(AssetMng::LoadUIAsset("wayTrail"), place, 0.0f, &object());
    AdjustJiantou();
}

void GameCtrl::AdjustJiantou() {
    const playerCtrl* const hero = playerCtrl::Instance;
    WayTrail* const trail = jiantouObj && hero ? jiantouObj->find<WayTrail>() : nullptr;
    if (trail) trail->lead(hero->getCenterPos(), targetingPos);
}

void GameCtrl::RemoveDirection() {
    if (Object* const trail = jiantouObj) PoolMng::Instance().Despawn(*trail);
}

// Spares a trail that meanwhile leads elsewhere. The comparison is with the last target, so the
// place has to be the one given to ShowDirectionTo.
void GameCtrl::RemoveDirectionTo(Vec2 place) {
    if (targetingPos == place) RemoveDirection();
}

// Whoever is far away may not see that a raid has reached him.
void GameCtrl::callToKettle() {
    PlayerSpeak(tip(tips::toTheEgg), longSentence, {}, Urgency::Alarm);
    leadToKettle();
}

void GameCtrl::leadToKettle() {
    constexpr float untilTheyAreThere = 16.0f;
    if (!m_DragonCtrl || newGuideMode) return;
    ShowDirectionTo(m_DragonCtrl->position());
    // Without this, calls at seconds 0 and 10 would lose their trail at 16 through the first
    // timer, instead of at 26.
    stop(endOfTrail);  // that of an earlier call
    endOfTrail = after(untilTheyAreThere, [this] { RemoveDirection(); });
}

// ---- Kettle has something to say ----

void GameCtrl::speakAtTheStart() {
    constexpr int firstWordsStage = 2;
    if (stage() == firstWordsStage)
        after(1.0f, [this] { DragonSpeak(tip(tips::dragonGreets), longSentence); });
    if (isTrialStage()) after(0.5f, [this] { ExperienceEquipAndSkill(); });
    // announceDay takes any diff() below 0 for a bad day, so this condition has to rule out
    // ordinary days.
    if (diff() >= 0 || PoolMng::battle.is(Fight::BadDay)) after(0.2f, [this] { announceDay(); });
    const DailyErrand* const errand = DailyErrand::find(stage());
    if (!errand) return;
    listen(events::battleSecond, [this, errand](int second) {  // the first one comes after the cards
        if (second == 1) DragonSpeak(tip(errand->words), longSentence);
    });
}

// Before the screen has told all of it, line by line.
void GameCtrl::announceDay() {
    constexpr float shortSentence = 2.4f;
    PlayerSpeak(tip(diff() >= 0 ? tips::difficultyBegins(diff()) : tips::badDayBegins), shortSentence);
}

// He lends a weapon. Until the hero has fetched it, nobody comes.
void GameCtrl::ExperienceEquipAndSkill() {
    // Has to come before isExperience is set: that flag holds back clock and waves in
    // onPhysicsStep, and without a dragon nothing would be dropped to fetch.
    if (!m_DragonCtrl) return;
    isExperience = true;
    DragonSpeak(tip(stage() == swordTrial ? tips::dragonLends1 : tips::dragonLends2), longSentence);
    // With the dragon at {0, 0}, the weapon and the end of the trail lie at {0, -5}.
    const Vec2 place = m_DragonCtrl->position() - Vec2{0.0f, belowKettle};
    DropItem(DropObject::trial, place);
    ShowDirectionTo(place);
    listen(events::trialWeaponPicked, [this] { RemoveDirection(); });
}
