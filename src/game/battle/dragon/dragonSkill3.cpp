/*
 * Ties the dragon to the hero of his side with a drawn band while the two are close. Each physics
 * step measures from the effect's place to the hero's centre and stores the result in
 * ctrl->skill3. ShowEffect then switches the band and its looping sound, and only a visible band
 * is turned and stretched. The extra damage is not dealt here.
 */
#include "game/battle/dragon/dragonSkill3.h"

#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/GString.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/PanelMng.h"

COMPONENT(dragonSkill3);

namespace {
constexpr Vec2 heart{0.0f, 1.2f};  // from his feet
constexpr float longest = 10.0f, noticed = 3.0f;
constexpr float lineLength = 6.0f;  // as it is drawn
}  // namespace

void dragonSkill3::init(int skillId, int ofUser) {
    DragonSkillBase::init(skillId, ofUser);
    // A further init keeps the band that exists instead of spawning a second one.
    if (!m_Effect) m_Effect = PoolMng::Instance().SpawnSkill(infoTable->MainPrefab, position() + heart);
    if (m_Effect) m_Effect->setActive(false);
}

void dragonSkill3::onPhysicsStep(float) {
    // Outside of play the last state stays as it is, but a dead dragon still gets through, so that
    // his band and its sound end.
    if (!m_Effect || (!BaseGameCtrl::isPlaying() && !ctrl->IsDead)) return;
    const playerCtrl* const hero = PoolMng::GetGameCtrl()->GetPlayerCtrl(ctrl->inTeam1);
    const Vec2 from = m_Effect->position(), to = hero ? hero->getCenterPos() : from;
    const float length = distance(from, to);
    ctrl->skill3 = !ctrl->IsDead && hero && hero->object().isActive() && length < longest;
    ShowEffect(ctrl->skill3);
    if (!ctrl->skill3) return;
    m_Effect->setRotation(Util::getAngle2D(from, to) + 90.0f);
    // At a distance of 3 the line is scaled to 0.5. The end is moved instead, so it keeps its
    // size.
    m_Effect->child("line")->setScale({1.0f, length / lineLength});
    m_Effect->child("end")->setLocalPosition({0.0f, -length});
    // The exchange stands last, so the one hint is not used up while the hero is too near or
    // belongs to the other side.
    if (length > noticed && ctrl->inTeam1 && !std::exchange(isNoticed, true)) explain();
}

// Nobody guesses what a band between the two is good for.
void dragonSkill3::explain() const {
    PanelMng::ShowHintOnce("warmCompany",
                           LocalLanguage::GetTipsFormat(tips::valueOf, std::string(infoTable->Name),
                                                        GString::Format(infoTable->Des, table->Damage)));
}

void dragonSkill3::ShowEffect(bool show) {
    // This is asked in each step. Without the comparison the looping sound would be started anew
    // every time.
    if (!m_Effect || m_Effect->isSelfActive() == show) return;
    m_Effect->setActive(show);
    if (show) {
        SoundManager::Instance().PlaySound(sounds::pact, true);
    } else {
        SoundManager::Instance().StopLoopSound(sounds::pact);
    }
}
