#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/marks.h"
#include "game/core/names/events.h"
#include "game/core/names/sounds.h"
#include "game/core/names/tips.h"
#include "game/growth/GemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/gems/gemPlace.h"
#include "game/ui/parts/bagList.h"

// The gems that the player has, but has not set.
class GemBagCtrl : public Component {
public:
    FIELDS(btnAutoMosaic, btnFusion_gem, gems, empty)

private:
    void onStarted() override;
    void onEnabled() override { slot = 0; }
    void showSlot(int touched);
    void redraw();
    void BtnAutoMosaicClick();

    int slot = 0;  // whose gems are shown; 0: all

    Button* btnAutoMosaic = nullptr;
    Button* btnFusion_gem = nullptr;
    MyScrollView* gems = nullptr;
    Object* empty = nullptr;
};
COMPONENT(GemBagCtrl);

namespace {
void fillPlace(Object& place, const SaveGemTable* gem) {
    const GemItemCtrl* const cell = fillGemPlace(place, gem);
    if (cell) showMark(cell->object(), Mark::Better, GemMng::fitOf(*gem).socket > 0);
}
}  // namespace

void GemBagCtrl::onStarted() {
    btnAutoMosaic->onClick([this] { BtnAutoMosaicClick(); });
    btnFusion_gem->onClick([] { open(panels::gemMerge); });
    listen(events::equipTouchedForGems, [this](int touched) { showSlot(touched); });
    redrawWithSave(*this, &GemBagCtrl::redraw);
}

void GemBagCtrl::showSlot(int touched) {
    slot = touched;
    redraw();
    if (slot > 0) open(panels::gem, 0, slot);
}

void GemBagCtrl::redraw() {
    const bool hasAny = !ExcelDB::Instance().SaveGemTable().isEmpty();
    gems->object().setActive(hasAny);
    empty->setActive(!hasAny);
    showBag(*gems, GemMng::GetGemList(slot, GemMng::BestFirst, false, false), fillPlace);
}

void GemBagCtrl::BtnAutoMosaicClick() {
    if (GemMng::AutoMosaic()) return SoundManager::Instance().PlaySound(sounds::ring);
    Util::ShowTip(tips::gemsWellSet);
}
