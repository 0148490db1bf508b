/*
 * Shows what the pets have collected and for how long, and hands it over on a tap. Pasture keeps
 * the finds and the time; this panel reads them and holds no copy. redraw builds the list through
 * redrawWithSave, while a timer refreshes just the time text in between. ReceiveCollectRes takes
 * the finds out and passes them to the reward panel.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/pets.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/letters.h"
#include "game/core/names/tips/payments.h"
#include "game/core/names/tips/pets.h"
#include "game/core/panels/orders.h"
#include "game/growth/Pasture.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/parts/copies.h"

// What the pets have found waits here.
class PetWareHouseCtrl : public Component {
public:
    FIELDS(cells, cell, empty, textTip, btnReceive)

private:
    void onStarted() override;
    void redraw();
    void showTime();
    void ReceiveCollectRes();

    Object* cells = nullptr;
    const Template* cell = nullptr;
    Object* empty = nullptr;
    Text* textTip = nullptr;
    Button* btnReceive = nullptr;
};
COMPONENT(PetWareHouseCtrl);

void PetWareHouseCtrl::onStarted() {
    // Comes before the redraw is bound, since redraw reads the finds from Pasture too.
    Pasture::CheckCollectRes();
    if (GuideMng::IsGuiding) Pasture::findOne(Pasture::petAt(0));  // who learns this has not waited an hour
    btnReceive->onClick([this] { ReceiveCollectRes(); });
    redrawWithSave(*this, &PetWareHouseCtrl::redraw);
    // The time runs on without any save, so it needs a beat of its own; the cells are left alone.
    every(1.0f, [this] { showTime(); });
}

void PetWareHouseCtrl::redraw() {
    const OrderedMap<int, int> found = Pasture::found();
    showCopies<AwardItemView>(*cells, *cell, found, [](AwardItemView& shown, const auto& item) {
        shown.InitAwardItem(item.first, item.second);
    });
    empty->setActive(found.empty());
    // Grey, not hidden: ReceiveCollectRes has an answer for an empty store.
    btnReceive->setGrey(found.empty());
    showTime();
}

void PetWareHouseCtrl::showTime() {
    const auto clock = [](int seconds) { return TimeMng::FormatTime(seconds, true, false, ":"); };
    const int seconds = Pasture::secondsCollected(), all = Pasture::secondsToFill();
    // Reaching the limit exactly already counts as full. Below it, both clocks are joined into one
    // text, which then goes into the sentence.
    textTip->setText(seconds < all ? LocalLanguage::GetTipsFormat(
                                         tips::collectedFor, LocalLanguage::GetTipsFormat(
                                                                 tips::someOf, clock(seconds), clock(all)))
                                   : LocalLanguage::GetTips(tips::warehouseFull));
}

void PetWareHouseCtrl::ReceiveCollectRes() {
    const std::string found = Pasture::ReceiveCollectRes();
    // Nothing received has two reasons, and the clock tells which: if it is known, there are no
    // finds yet.
    if (found.empty()) return Util::ShowTip(TimeMng::Now() > 0 ? tips::nothingYet : tips::clockUnknown);
    // First back to the shed, then the reward, so that the reward opens where the player ends up.
    // What follows uses the local string and no member of this panel.
    if (!GuideMng::IsGuiding) GameMng::GoBack(panels::shed);  // guides show the way out
    GameMng::ShowRewardPanel(found, sources::pasture, {}, orders::popUp,
                             LocalLanguage::GetTips(tips::received));
}
