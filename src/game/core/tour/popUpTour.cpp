/*
 * Opens messages, tips, speech and covers one after another for the tour. Stops that need a clear
 * view remove the open panels first, while the rest draw over what the stop before has left. Their
 * numbers therefore matter: a stop with an empty body, or one that hides something, makes sense
 * only right after its partner.
 */
#include "engine/ui/Button.h"
#include "game/core/AssetMng.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/payments.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/firstBattle.h"
#include "game/core/names/tips/payments.h"
#include "game/core/names/tips/pets.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/panels/PanelTipBoxCtrl.h"
#include "game/core/panels/orders.h"
#include "game/core/parts/ChatObjCtrl.h"
#include "game/core/tour/Tour.h"

// Every pop-up, over the page that was there before.
namespace {
std::string tip(int id) { return LocalLanguage::GetTips(id); }

// Clears the panels first, so that two messages never share a picture. The type decides which kind
// of box appears around the same set of texts.
void ask(MsgBoxType type, int question) {
    PanelMng::RemoveAllPanel();
    PanelMng::ShowMsgBoxPanel(type, tip(question), tip(tips::confirm), {}, orders::messageBox,
                              tip(tips::cancel));
}
// Hands back the new box, so that another stop can point at something inside it.
Object& showTipBox() {
    PanelMng::RemoveAllPanel();
    Object& box =
        *PanelMng::SpwanFromPrefab(AssetMng::LoadPrefab("parts/TipBox"), &PanelMng::GetCanvas(orders::popUp));
    box.find<PanelTipBoxCtrl>()->Init(MsgBoxType::Question, tip(tips::leaveAccount), tip(tips::confirm), {},
                                      tip(tips::cancel), {});
    return box;
}
}  // namespace

TOUR_STOP("message-notice", 30) { ask(MsgBoxType::Notice, tips::signInFailed); }
TOUR_STOP("message-question", 31) { ask(MsgBoxType::Question, tips::quitGame); }
TOUR_STOP("message-note", 32) { ask(MsgBoxType::Dismissible, tips::quitBattle); }
TOUR_STOP("message-spending", 32) {
    PanelMng::RemoveAllPanel();
    open(panels::spending, tip(tips::raiseStar), "1|2|80", {});
}

TOUR_STOP("tip-box", 33) { showTipBox(); }

TOUR_STOP("toasts", 34, 0.4f) {
    PanelMng::RemoveAllPanel();
    Util::ShowTip(tips::limitReached);
    Util::ShowTip(tips::noAdvertNow);
}

// Removes no panels, so these lines appear over whatever is still open.
TOUR_STOP("lines", 35, 1.5f) {
    PanelMng::ShowHint(tip(tips::guideWave1));
    PanelMng::ShowRewardTip(tip(tips::limitReached));
}

TOUR_STOP("speech", 36, 0.5f) {
    // Both speeches hang on the page's canvas, with mirrored offsets of 40 to either side, and the
    // second faces the other way.
    Object& page = PanelMng::GetCanvas(orders::page);
    PanelMng::SpeakChat(
        {.speaker = &page, .content = tip(tips::guideGreeting), .offset = {-40, 200}, .isUI = true});
    PanelMng::SpeakChat({.speaker = &page,
                         .content = tip(tips::guideWalk),
                         .offset = {40, 200},
                         .faceLeft = false,
                         .isUI = true});
}
// Says nothing new, but lets 3.4 more seconds pass to show what the speeches have become.
TOUR_STOP("speech-next", 37, 3.4f) {}

// The hand needs a target, so the box is opened anew; it must contain a Button.
TOUR_STOP("markers", 38, 0.3f) { PanelMng::ShowHand(showTipBox().findInChildren<Button>()->rect()); }

TOUR_STOP("loading-cover", 39) { PanelMng::ShowLoadinguiPanel(); }
// Has to follow the stop that shows the cover, and takes it away before later stops.
TOUR_STOP("loading-cover-gone", 40, 0.3f) { PanelMng::HideLoading(); }
