/*
 * Shows two tracks of boxes, an offer and a guide of several pages. onStarted() decides once
 * whether anything is sold; the tracks are then redrawn with the save. The help button starts
 * ShowGuide(), which passes itself on as the answer to each page until the last one is over.
 */
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/offers.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/tips/artifacts.h"
#include "game/growth/ArtiManager.h"
#include "game/player/firstHour.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/artifacts/ArtiBoxTrackView.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/parts/PriceButton.h"

// Boxes with artifacts, which tasks fill. The better ones are open for thirty days after a purchase.
class PanelArtiGiftCtrl : public Component {
public:
    FIELDS(tracks, btnBuy, buyCanGetTxt, btnRandDetails, btnHelp)

private:
    void onCreated() override;
    void onStarted() override;
    void ShowGuide(int page);

    bool m_isGuide = false;  // a guide waits for the end of the pages

    std::array<ArtiBoxTrackView*, 2> tracks{};
    PriceButton* btnBuy = nullptr;
    Text* buyCanGetTxt = nullptr;
    Button* btnRandDetails = nullptr;
    Button* btnHelp = nullptr;
};
COMPONENT(PanelArtiGiftCtrl);

namespace {
constexpr int firstPage = 41, lastPage = 43;  // of GuideTable
}

void PanelArtiGiftCtrl::onCreated() {
    btnRandDetails->onClick([] { open(panels::artifactChances); });
    btnHelp->onClick([this] { ShowGuide(firstPage); });
    listen(events::guideOpensArtifact, [this] { m_isGuide = true; });
}

void PanelArtiGiftCtrl::onStarted() {
    const bool isSold = mayAskForMoney();
    btnBuy->object().parent()->setActive(isSold);
    btnBuy->offer(Price::money(offers::artifactBoxes));
    buyCanGetTxt->setText(LocalLanguage::GetTipsFormat(tips::buyBoxes, 10));
    redrawWithSave(*this, [this, isSold] {
        // Boxes that are left keep the second track in sight even where nothing is sold.
        tracks[1]->object().setActive(isSold || ArtiManager::boxesLeft(ArtiManager::Level5) > 0);
        tracks[0]->show(ArtiManager::Level4);
        tracks[1]->show(ArtiManager::Level5);
    });
}

void PanelArtiGiftCtrl::ShowGuide(int page) {
    // Reading on goes from 41 to 42 and 43; after that, or when the player stops early, 44 comes
    // in and skips this branch to reach the end below.
    if (page <= lastPage)
        return GuideMng::Instance().ShowGuideInsideSpec(
            page, {this, [this, page](bool readsOn) { ShowGuide(readsOn ? page + 1 : lastPage + 1); }},
            false);
    // If only the help button asked for the pages, the panel stays open. Clearing the flag keeps a
    // later look at the help from finishing a step again.
    if (!std::exchange(m_isGuide, false)) return;
    GameMng::GoBack(*this);
    GuideMng::Instance().FinishStep(-1);
}
