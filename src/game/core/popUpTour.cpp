/*
 * Two stops open the same message box, as a notice and as a question, each after clearing the
 * panels.
 */
#include "game/core/PanelMng.h"
#include "game/core/Tour.h"

// Every pop-up, over whatever was there before.
namespace {
void ask(MsgBoxType type) {
    PanelMng::ClearPanels();
    PanelMng::ShowMsgBoxPanel(type, "Leave this battle? The monsters will miss you.", "Stay", {},
                              orders::messageBox, "Leave");
}
}  // namespace

TOUR_STOP("message-notice", 30) { ask(MsgBoxType::Notice); }
TOUR_STOP("message-question", 31) { ask(MsgBoxType::Question); }
