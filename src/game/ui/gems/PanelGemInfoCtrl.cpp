/*
 * Shows the facts of one gem without a lock button, reached under two panel names. One looks the
 * gem up in the save of a given user, the other is told its entry, quality and slot.
 */
#include "engine/ui/Text.h"
#include "game/configdb/PlayerSave.h"
#include "game/core/names/panels/gems.h"
#include "game/core/panels/Panel.h"
#include "game/player/UserData.h"
#include "game/ui/gems/GemFacts.h"

// A gem that somebody has or may get.
class PanelGemInfoCtrl : public Component {
public:
    FIELDS(title, gem)
    void init(int seq, int uid);
    // Such a gem need not be in any save, so a row is made up for it with id 0.
    void initDetail(int entry, int quality, int slot) { show({0, entry, quality, slot, 0}); }

private:
    void show(const SaveGemTable& shown);

    Text* title = nullptr;
    GemFacts* gem = nullptr;
};
COMPONENT(PanelGemInfoCtrl);
PANEL(panels::gemInfo, &PanelGemInfoCtrl::init);
PANEL(panels::gemPreview, &PanelGemInfoCtrl::initDetail);

void PanelGemInfoCtrl::init(int seq, int uid) {
    // If that save has no such gem, the panel is left unfilled.
    if (const SaveGemTable* const shown = UserData::saveOf(uid).saveGemTable.find(seq)) show(*shown);
}

void PanelGemInfoCtrl::show(const SaveGemTable& shown) {
    GemFacts::showTitle(*title, shown.Quality);
    gem->show(shown, false);
}
