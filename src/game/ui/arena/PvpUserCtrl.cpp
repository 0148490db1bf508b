/*
 * Shows one person of the arena: name, rank, strength and a dressed figure. Init fills in what the
 * ranking already tells, then asks the server for that person's save. When it arrives, the figure
 * is dressed and showKettle compares both sides; when it fails, just the figure appears. Rank and
 * fight button are optional parts, and without the button nothing is compared.
 */
#include "game/ui/arena/PvpUserCtrl.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/tips/arena.h"
#include "game/core/parts/FigureStand.h"
#include "game/net/ServerMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/parts/heroFigure.h"

COMPONENT(PvpUserCtrl);

namespace {
constexpr float heroSize = 64.0f;  // of a unit, in pixels, on a stand of the usual width
}

std::string nameInClub(const UserInfo& user, bool isNpc) {
    return isNpc ? LocalLanguage::GetTips(tips::arenaNpc) : ServerMng::nameOf(user);
}

void PvpUserCtrl::onCreated() {
    btnCard->onClick([this] {
        if (shown.IsNpc != 1) open(panels::player, shown.UserData.Uid);
    });
    // A callback must have been given through onFight before the tap, since calling an empty
    // std::function throws.
    if (btnFight) btnFight->onClick([this] { fight(shown); });
}

void PvpUserCtrl::Init(const RankData& data, bool canFight, bool facesRight) {
    // Kept because the taps and the server's reply come later and read it.
    shown = data;
    isToRight = facesRight;
    player->setText(nameInClub(data.UserData, data.IsNpc == 1));
    if (place) place->setText(LocalLanguage::GetTipsFormat(tips::placeOfOpponent, data.Rank));
    if (btnFight) btnFight->object().setActive(canFight);
    // Runs before the request, so that colours and health of somebody shown earlier do not stay
    // while the reply is awaited.
    showStrength();
    // Without his save he stands there in the clothes of the first day.
    ServerMng::Instance().ReqUserData(data.UserData.Uid,
                                      {this,
                                       [this] {
                                           SetFigure();
                                           showKettle();
                                       }},
                                      {this, [this] { SetFigure(); }});
}

void PvpUserCtrl::showStrength() {
    const int power = shown.UserData.FightPower;
    // A strength of 0 or less counts as unknown.
    strength->setText(power > 0 ? Util::FormatPower(power) : "???");
    // Where there is no fight button, kettleHealth may be null as well.
    if (!btnFight) return;
    strength->setColor(*Theme::color("textSoft"));
    kettleHealth->object().parent()->setActive(false);
}

// A debate ends when one Kettle falls: how hard a side hits and how much he can take decide it together. Each
// number is red where theirs is clearly better.
void PvpUserCtrl::showKettle() {
    if (!btnFight) return;
    constexpr float clearly = 1.1f;
    // Theirs is worked out from the uid, which is why this waits for the reply with their save.
    const DragonAttr::Strength theirs = DragonAttr::Instance().GetDragonAtkHp(0, shown.UserData.Uid),
                               ours = DragonAttr::Instance().GetDragonAtkHp();
    kettleHealth->object().parent()->setActive(theirs.health > 0);
    kettleHealth->setText(Util::FormatPower(theirs.health));
    const auto colour = [](int own, int other) {
        // Against 1000, an own 1200 leads by 1.2 and is good; 800 gives 0.8 * 1.1 = 0.88, below 1,
        // and is bad; 950 stays neutral. The lower bound of 1 avoids a division by zero.
        const float lead = static_cast<float>(own) / static_cast<float>(std::max(other, 1));
        return *Theme::color(lead > clearly ? "good" : lead * clearly < 1.0f ? "bad" : "textSoft");
    };
    strength->setColor(colour(SettingMng::Get(settings::fightPower), shown.UserData.FightPower));
    kettleHealth->setColor(colour(ours.health, theirs.health));
}

void PvpUserCtrl::SetFigure() {
    const int uid = shown.UserData.Uid;
    Object* const figure = stand->show(heroFigure::nameOf(uid), heroSize);
    if (!figure) return;
    heroFigure::dress(*figure, uid);
    const Vec2 scale = figure->scale();
    // Unmirrored the figure looks to the right; a negative width turns it to the left.
    figure->setScale({isToRight ? scale.x : -scale.x, scale.y});
}
