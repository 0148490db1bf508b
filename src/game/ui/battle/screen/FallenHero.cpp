/*
 * Covers the time between the hero's fall and her return. RoleDie sets the seconds, shows the
 * mask, names who hit her last and lets her speak; from then on countDown takes a second off with
 * each tick and revives her at the end. The mask is also the state: while it is hidden, the ticks
 * do nothing. The end of the battle hides it, which stops the count without reviving her.
 */
#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/configdb/enemyTables.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleCourse.h"
#include "game/core/names/events/fighters.h"
#include "game/core/names/tips/battle.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/ChatObjCtrl.h"
#include "game/ui/battle/monsterFace.h"

// While the hero is down: who won against her, what she says to that, and the seconds until she is back.
class FallenHero : public Component {
public:
    FIELDS(roleMask, deadTime, whoWon, whoWonText)

private:
    void onCreated() override;
    void RoleDie();
    void showWhoWon();
    void DeadPlayerSpeak(const std::string& content, OwnedCall<> done = {});
    void countDown();

    Object* roleMask = nullptr;  // all that is shown
    Text* deadTime = nullptr;
    Image* whoWon = nullptr;
    Text* whoWonText = nullptr;
    // The seconds still to wait, which count only while roleMask is active.
    int m_RecoverCD = 0;
};
COMPONENT(FallenHero);

namespace {
constexpr Vec2 overHerFace{20.0f, 45.0f};  // clear of the seconds
}  // namespace

void FallenHero::onCreated() {
    if (PoolMng::battle.is(Fight::Debate)) return;  // nobody gets up again there
    listen(events::roleDied, [this](int) { RoleDie(); });
    listen(events::fallenHeroSpeaks,
           [this](const std::string& content, const OwnedCall<>& done) { DeadPlayerSpeak(content, done); });
    listen(events::battleOver, [this](bool) { roleMask->setActive(false); });
    // The timer runs from the start and not from her fall, so the first second of a count may be
    // shorter than the others.
    every(1.0f, [this] { countDown(); });
}

void FallenHero::RoleDie() {
    m_RecoverCD = playerCtrl::secondsDown();
    deadTime->setText(std::to_string(m_RecoverCD));
    roleMask->setActive(true);
    showWhoWon();
    if (!PoolMng::battle.is(Fight::First))
        PanelMng::ShowHintOnce("lookAround", LocalLanguage::GetTips(tips::lookAround));
    DeadPlayerSpeak(LocalLanguage::GetTips(tips::whileWrenIsDown(PoolMng::battle.whim.below(6))));
}

// So that the player knows what to keep away from.
void FallenHero::showWhoWon() {
    // Monsters are told by negative numbers: -7 looks up row 7, while anything above zero becomes
    // 0.
    const EnemyTable* const monster =
        ExcelDB::Instance().EnemyTable(-std::min(playerCtrl::Instance->whoHitLast(), 0));
    whoWon->object().setActive(monster);
    // Without a row there is neither face nor name to show, so the text only says that she is
    // down.
    if (!monster) return whoWonText->setText(LocalLanguage::GetTips(tips::wrenIsDown));
    showFace(*whoWon, *monster);
    whoWonText->setText(LocalLanguage::GetTipsFormat(tips::wrenWasHitBy, monster->Name));
}

void FallenHero::DeadPlayerSpeak(const std::string& content, OwnedCall<> done) {
    // The mask is the speaker, so it has to be active by now; RoleDie shows it before she says
    // anything.
    PanelMng::SpeakChat({.speaker = roleMask,
                         .content = content,
                         .offset = overHerFace,
                         .faceLeft = false,
                         .isUI = true,
                         .cb = std::move(done)});
}

void FallenHero::countDown() {
    // While the battle is paused the seconds stand still.
    if (!roleMask->isActive() || !BaseGameCtrl::isPlaying()) return;
    playerCtrl* const hero = playerCtrl::Instance;
    const bool isDown = hero && !hero->object().isActive();  // else somebody has helped her up
    deadTime->setText(std::to_string(--m_RecoverCD));
    // From 3 the ticks show 2 and 1, and the third one reaches 0 and goes on to revive her. If she
    // is up already, the first tick ends the wait, whatever is left of it.
    if (isDown && m_RecoverCD > 0) return;
    roleMask->setActive(false);
    // Somebody who was helped up in the meantime is not revived a second time.
    if (isDown) hero->Revive(1.0f, true);
}
