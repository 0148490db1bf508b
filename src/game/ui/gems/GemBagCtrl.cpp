/*
 * Shows the gem bag for one slot or for all, with marks on the gems worth a look. Being enabled
 * sets the view back to all slots and notes how far the player had looked. A touched slot comes in
 * as an event, and showSlot narrows the list to it and opens the gem panel. redraw builds the list
 * from the save and from slot, and fillPlace compares gem ids with seen, so both fields have to be
 * set before the places are filled.
 */
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/names/events/gear.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/settings/bags.h"
#include "game/core/names/settings/flags.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/gems.h"
#include "game/growth/GemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/gems/gemPlace.h"
#include "game/ui/parts/growth/bagList.h"

// The gems that the player has, but has not set.
class GemBagCtrl : public Component {
public:
    FIELDS(btnAutoMosaic, btnFusion_gem, gems, note, empty, btnMoreGems)

private:
    void onStarted() override;
    void onEnabled() override;
    void showSlot(int touched);
    void redraw();
    void fillPlace(Object& place, const SaveGemTable* gem) const;
    void BtnAutoMosaicClick();

    int slot = 0;  // whose gems are shown; 0: all
    int seen = 0;  // the last gem that was there when the player looked before

    Button* btnAutoMosaic = nullptr;
    Button* btnFusion_gem = nullptr;
    MyScrollView* gems = nullptr;
    Object* note = nullptr;
    Object* empty = nullptr;  // says that there is none, and where some are to be had
    Button* btnMoreGems = nullptr;
};
COMPONENT(GemBagCtrl);

void GemBagCtrl::onEnabled() {
    slot = 0;
    // Kept in a field, so that later redraws mark the same gems as new until the bag is enabled
    // again.
    seen = lookInto(settings::lastGemSeen, settings::lastGem);
}

void GemBagCtrl::onStarted() {
    btnAutoMosaic->onClick([this] { BtnAutoMosaicClick(); });
    btnFusion_gem->onClick([] { open(panels::gemMerge); });
    btnMoreGems->onClick([] { open(panels::gemDraw); });
    listen(events::equipTouchedForGems, [this](int touched) { showSlot(touched); });
    redrawWithSave(*this, &GemBagCtrl::redraw);
}

void GemBagCtrl::showSlot(int touched) {
    slot = touched;
    // redraw reads slot, so slot has to be set first.
    redraw();
    // Slot 0 means all and has no sockets of its own. For any slot above it the panel gets gem 0,
    // and so shows the sockets alone.
    if (slot > 0) open(panels::gem, 0, slot);
}

void GemBagCtrl::redraw() {
    // Gems that are set count here too, so the word about having none stays away when there is
    // merely nothing left to set.
    const bool hasAny = !ExcelDB::Instance().SaveGemTable().isEmpty();
    gems->object().setActive(hasAny);
    empty->setActive(!hasAny);
    // The better gems are worked out once per redraw; the test then just looks for each gem among
    // them.
    const auto isBetter = [better = GemMng::betterGems(slot)](const SaveGemTable* gem) {
        return std::ranges::count(better, gem) > 0;
    };
    showBag(*gems, *note, betterFirst(GemMng::GetGemList(slot, GemMng::BestFirst, false, false), isBetter),
            panels::gemDraw, [this](Object& place, const SaveGemTable* gem) { fillPlace(place, gem); });
    // Has to come after showBag, which is handed the note as well and may turn it on.
    if (!hasAny) note->setActive(false);  // the other one says so
}

void GemBagCtrl::fillPlace(Object& place, const SaveGemTable* gem) const {
    const GemItemCtrl* const cell = fillGemPlace(place, gem);
    // With seen at 40, gem 41 counts as new and gem 40 does not.
    if (cell) showNews(cell->object(), GemMng::wouldHelp(*gem), gem->Id > seen);
}

void GemBagCtrl::BtnAutoMosaicClick() {
    if (GemMng::AutoMosaic()) return SoundManager::Instance().PlaySound(sounds::ring);
    Util::ShowTip(tips::gemsWellSet);
}
