/*
 * Lets the player pay for a new entry for a gem, then take it or keep the old one. ClearGem draws
 * a new entry, which GemMng holds as the paid one while the gem itself stays as it was. Refresh
 * shows both side by side and picks the buttons by whether such an entry is waiting. ReplaceGem
 * writes it into the gem, ClosePanel asks before giving it up, and both end in leave, which
 * forgets it.
 */
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/EventRecord.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/materials/jewels.h"
#include "game/core/names/panels/gems.h"
#include "game/core/names/sounds/growth.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/gems.h"
#include "game/core/panels/orders.h"
#include "game/core/panels/secondsToSee.h"
#include "game/growth/GemMng.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/runningOffers.h"
#include "game/ui/gems/GemFacts.h"
#include "game/ui/parts/CostView.h"
#include "game/ui/parts/moves.h"

// A gem has another idea. It keeps its own until the player prefers the new one.
class PanelGemClearEntryCtrl : public Component {
public:
    FIELDS(title, gem, idea, price, btnClear, btnContinue, btnReplace, btnClose, btnInfo)
    void init(int gemId) { m_Seq = gemId; }

private:
    void onStarted() override;
    void Refresh();
    void ClearGem();
    void ReplaceGem();
    void ClosePanel();
    void leave(std::string_view how);

    int m_Seq = 0;

    Text* title = nullptr;
    GemFacts* gem = nullptr;
    GemFacts* idea = nullptr;
    CostView* price = nullptr;
    Button* btnClear = nullptr;
    Button* btnContinue = nullptr;  // the same once more
    Button* btnReplace = nullptr;
    Button* btnClose = nullptr;
    Button* btnInfo = nullptr;
};
COMPONENT(PanelGemClearEntryCtrl);
PANEL(panels::gemReroll, &PanelGemClearEntryCtrl::init);

void PanelGemClearEntryCtrl::onStarted() {
    btnClear->onClick([this] { ClearGem(); });
    btnContinue->onClick([this] { ClearGem(); });
    btnReplace->onClick([this] { ReplaceGem(); });
    btnClose->onClick([this] { ClosePanel(); });
    btnInfo->onClick([this] {
        // Looked up at the tap, so that the list of entries fits the gem as it is then.
        const SaveGemTable* const shown = ExcelDB::Instance().SaveGemTable(m_Seq);
        if (shown) open(panels::gemEntries, shown->Part, shown->Quality);
    });
    redrawWithSave(*this, &PanelGemClearEntryCtrl::Refresh);
}

void PanelGemClearEntryCtrl::Refresh() {
    const SaveGemTable* const shown = ExcelDB::Instance().SaveGemTable(m_Seq);
    if (!shown) return;
    // 0 means that no new entry is waiting for this gem.
    const int newEntry = GemMng::paidEntry(m_Seq);
    GemFacts::showTitle(*title, shown->Quality);
    gem->show(*shown, false);
    // A copy of the row with just the entry exchanged, so the new idea can be drawn like a real
    // gem without touching the save.
    SaveGemTable other = *shown;
    other.Entry = newEntry;
    newEntry > 0 ? idea->show(other, false) : idea->showUnknown(*shown);
    price->show(items::gemReroll, GemMng::rerollPrice(shown->Quality));
    // Before the first draw there is one button to pay; once an entry waits, the choice is between
    // drawing again and taking it.
    btnClear->object().setActive(newEntry == 0);
    for (const Button* button : {btnContinue, btnReplace}) button->object().setActive(newEntry > 0);
}

void PanelGemClearEntryCtrl::ClearGem() {
    // Nothing was drawn, so there is no sound, no move and nothing to refresh.
    if (GemMng::GetGemNewEntryBySeq(m_Seq) <= 0) return;  // else it is paid for
    SoundManager::Instance().PlaySound(sounds::merged);
    moves::upgraded(idea->object());
    // Brings the two buttons up first; the pause below is then set on buttons that are on show.
    Refresh();
    // Nobody pays for the next one, or takes this, before he has read it.
    for (Button* const button : {btnContinue, btnReplace}) button->wakeForNewTapsIn(secondsToSee);
}

void PanelGemClearEntryCtrl::ReplaceGem() {
    // The waiting entry has to be read before leave, which forgets it.
    GemMng::ReplaceEntry(m_Seq, GemMng::paidEntry(m_Seq));
    SoundManager::Instance().PlaySound(sounds::takenOff);
    leave("宝石洗练后替换");
}

void PanelGemClearEntryCtrl::ClosePanel() {
    // With nothing waiting there is nothing to lose, so no question is asked.
    if (GemMng::paidEntry(m_Seq) == 0) return GameMng::GoBack(*this);
    GameMng::ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::keepOldEntry),
                             LocalLanguage::GetTips(tips::confirm),
                             {this, [this] { leave("宝石洗练后放弃"); }}, orders::messageBox,
                             LocalLanguage::GetTips(tips::cancel));
}

void PanelGemClearEntryCtrl::leave(std::string_view how) {
    EventRecord::TrackEvent("button_click", "name", how);
    // Both ways out pass here, taken or given up, so that an entry already dealt with is not
    // offered again.
    GemMng::forgetPaidEntry();
    GameMng::GoBack(panels::gemReroll);
    if (ItemMng::renewMaterialOffer()) runningOffers::isUnseen = true;
}
