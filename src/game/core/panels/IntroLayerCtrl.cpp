/*
 * Shows one of three pages of text in a single panel and closes it by any of its back buttons. The
 * page number is told as the panel opens, through the PANEL registration.
 */
#include "game/core/panels/IntroLayerCtrl.h"

#include "engine/ui/Button.h"
#include "game/core/names/panels/account.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"

COMPONENT(IntroLayerCtrl);
PANEL(panels::agreement, &IntroLayerCtrl::Init);

void IntroLayerCtrl::Init(int page) {
    // A number outside 0 to 2 matches no page and leaves all of them switched off.
    for (int i = 0; i < static_cast<int>(objs.size()); ++i) objs[i]->setActive(i == page);
}

void IntroLayerCtrl::onCreated() {
    for (Button* button : btnBack) button->onClick([this] { PanelMng::GoBack(*this); });
}

TOUR_STOP("ages", 50) {
    PanelMng::RemoveAllPanel();
    open(panels::agreement, IntroLayerCtrl::Ages);
}
TOUR_STOP("agreement", 51) {
    PanelMng::ClearPanels();
    open(panels::agreement, IntroLayerCtrl::Agreement);
}
TOUR_STOP("privacy", 52) {
    PanelMng::ClearPanels();
    open(panels::agreement, IntroLayerCtrl::Privacy);
}
