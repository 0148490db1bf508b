/*
 * Shows a gem that sits in a socket and offers to take it out or to draw a new entry for it. The
 * panel keeps just the id and looks the gem up at each redraw and tap, so it copes with a gem that
 * has gone in the meantime.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/SoundManager.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/sounds/growth.h"
#include "game/growth/GemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/gems/GemFacts.h"

// A gem that is set: it can be taken out.
class PanelGemUnRequireCtrl : public Component {
public:
    FIELDS(title, gem, btnMosaic, btnReplace)
    void init(int gemId) { seq = gemId; }

private:
    void onStarted() override;
    void redraw();
    void OnMosaic();
    void ReplaceGem();

    int seq = 0;
    Text* title = nullptr;
    GemFacts* gem = nullptr;
    Button* btnMosaic = nullptr;
    Button* btnReplace = nullptr;
};
COMPONENT(PanelGemUnRequireCtrl);
PANEL(panels::socketedGem, &PanelGemUnRequireCtrl::init);

void PanelGemUnRequireCtrl::onStarted() {
    btnMosaic->onClick([this] { OnMosaic(); });
    btnReplace->onClick([this] { ReplaceGem(); });
    redrawWithSave(*this, &PanelGemUnRequireCtrl::redraw);
}

void PanelGemUnRequireCtrl::redraw() {
    const SaveGemTable* const shown = ExcelDB::Instance().SaveGemTable(seq);
    // If the gem is gone, its facts and both buttons go too, and nothing below may read it.
    for (Object* part : {&gem->object(), &btnMosaic->object(), &btnReplace->object()}) part->setActive(shown);
    if (!shown) return;
    GemFacts::showTitle(*title, shown->Quality);
    gem->show(*shown);
    btnReplace->object().setActive(shown->Quality >= GemMng::worstToReroll);
    // false asks quietly, as a redraw should not bring up messages; the tap asks again with true.
    btnReplace->setGrey(!GemMng::IsCanReplaceEntry(seq, false));  // a tap says why
}

void PanelGemUnRequireCtrl::OnMosaic() {
    if (const SaveGemTable* const set = ExcelDB::Instance().SaveGemTable(seq)) {
        // Sockets count from 1, so 0 means none and takes the gem out.
        GemMng::ChangeRolePartGem(*set, 0);
        SoundManager::Instance().PlaySound(sounds::takenOff);
    }
    // Goes back even if there was no gem left to take out.
    GameMng::GoBack(*this);
}

void PanelGemUnRequireCtrl::ReplaceGem() {
    if (GemMng::IsCanReplaceEntry(seq, true)) open(panels::gemReroll, seq);
}
