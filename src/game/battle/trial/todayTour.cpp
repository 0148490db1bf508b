/*
 * Plays the harder days and the bad days, all on stage 6, first at their beginning and then after
 * a while. Each battle gets an AutoPilot and a dragon whose health is filled up again, so that it
 * lasts until the later stops. Those stops do nothing themselves or add monsters to the battle
 * that is running.
 */
#include "game/battle/GameCtrl.h"
#include "game/battle/dragon/DragonCtrl.h"
#include "game/battle/trial/AutoPilot.h"
#include "game/battle/trial/stageForPictures.h"
#include "game/core/names/badDays.h"
#include "game/core/names/settings/challenges.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"

// Days that are worse than others: as they are announced, and later on.
namespace {
constexpr int stageForDays = 6;

void begin(const Fight& day) {
    if (GameCtrl* const last = GameCtrl::Instance) destroyNow(&last->object());  // with its own day
    // This runs only when the new scene is loaded, so the pilot and the timer belong to the new
    // battle and not to the last one.
    playForPictures(day, 3, [](GameCtrl& battle) {
        battle.object().add<AutoPilot>();
        battle.every(1.0f, [&battle] {  // or a beginner's battle would end before the picture
            if (DragonCtrl* const dragon = battle.m_DragonCtrl) dragon->curHp = dragon->maxHp;
        });
    });
}
void beginBadDay(int consolation, int burden, int other) {
    int place = 0;
    // The order of the arguments is the order of the slots: consolation in 0, burden in 1, the
    // other one in 2. They are written before the fight is made.
    for (const int effect : {consolation, burden, other})
        SettingMng::Set(settings::interestEffect(place++), effect);
    begin(Fight::badDay(stageForDays));
}
}  // namespace

TOUR_STOP("today-cross", 170, 2.6f) { begin(Fight::harder(stageForDays, 0)); }
TOUR_STOP("today-cross-later", 171, 12.0f) {}
TOUR_STOP("today-furious", 172, 3.0f) { begin(Fight::harder(stageForDays, 1)); }
TOUR_STOP("today-furious-later", 173, 25.0f) {}
TOUR_STOP("today-speechless", 174, 4.6f) { begin(Fight::harder(stageForDays, 2)); }
TOUR_STOP("today-speechless-later", 175, 40.0f) {}
TOUR_STOP("today-bad", 176, 3.6f) {
    beginBadDay(badDays::heavyNibs, badDays::bubbleWrap, badDays::promotionDay);
}
TOUR_STOP("today-bad-elites", 177, 3.0f) {
    // Monster 42 stands in the middle and 1.7 is one step: 40 comes to x = -3.4 and 45 to 5.1,
    // with a gap for the missing 43 and 44.
    for (const int elite : {40, 41, 42, 45})
        GameCtrl::Instance->CreateOneEnemy({1.7f * static_cast<float>(elite - 42), 7.0f}, elite, 1, "", false,
                                           0);
}
TOUR_STOP("today-bad-light", 178, 10.0f) {
    beginBadDay(badDays::strongBreeze, badDays::poorLight, badDays::soreSpot);
}
