/*
 * Shows a piece of gear that is not in the player's bag, from nothing but its kind and quality.
 * Opened as a plain preview it has no buy button; opened with a price it offers one, and buying
 * pays, hands out the piece, tells the caller and closes the panel. Each redraw compares the piece
 * with the worn gear again, and where it is no better, explains what it could be fused with.
 */
#include "engine/object/Object.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/rewards.h"
#include "game/core/names/sources/shop.h"
#include "game/core/names/tips/gear.h"
#include "game/core/names/tips/kinds.h"
#include "game/growth/EquipManager.h"
#include "game/growth/equipFusion.h"
#include "game/player/ItemMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/growth/EquipView.h"

// A piece of equipment that the player may get. A shop also sells it here.
class EquipAwardPreview : public Component {
public:
    FIELDS(btnBuy, use)
    void init2(int id, int quality);
    void SetPrice(int id, int quality, int diamonds, const OwnedCall<>& bought);

private:
    void onStarted() override { redrawWithSave(*this, &EquipAwardPreview::redraw); }
    void redraw();
    static std::string useOf(const SaveEquipTable& piece);

    int m_EquipId = 0, m_Quality = 0;
    PriceButton* btnBuy = nullptr;
    Text* use = nullptr;  // what it is good for, though Wren wears something better
};
COMPONENT(EquipAwardPreview);
PANEL(panels::equipPreview, &EquipAwardPreview::init2);
PANEL(panels::buyEquip, &EquipAwardPreview::SetPrice);

// Also hides the buy button, so SetPrice has to call this first and show the button afterwards.
void EquipAwardPreview::init2(int id, int quality) {
    m_EquipId = id;
    m_Quality = quality;
    btnBuy->object().parent()->setActive(false);
}

// What is worn there may be changed from here, too.
void EquipAwardPreview::redraw() {
    // Made up for the display and never stored; only its kind and quality are filled in.
    const SaveEquipTable piece{0, m_EquipId, m_Quality, 0};
    find<EquipView>()->show(piece);
    // For something better than the worn piece no further reason is needed, so the line is hidden.
    use->object().setActive(!EquipManager::isBetterThanWorn(piece));
    use->setText(useOf(piece));
}

std::string EquipAwardPreview::useOf(const SaveEquipTable& piece) {
    const EquipTable* const kind = ExcelDB::Instance().EquipTable(piece.EquipId);
    const equipFusion::Recipe recipe = equipFusion::recipeOf(piece);
    // Without a known kind or a recipe there is nothing to tell, and the line stays blank.
    if (!kind || recipe.pieces == 0) return "";
    return LocalLanguage::GetTipsFormat(
        tips::fusesWithOthers, recipe.pieces, Util::GetQualityText(piece.Quality, false),
        recipe.isBySlot ? LocalLanguage::GetTips(tips::slotName(kind->Type)) : std::string(kind->Name),
        static_cast<int>(equipFusion::allThatFit(piece).size()));
}

void EquipAwardPreview::SetPrice(int id, int quality, int diamonds, const OwnedCall<>& bought) {
    init2(id, quality);
    btnBuy->object().parent()->setActive(true);
    // Everything is captured by value, because the tap comes long after this call has returned.
    btnBuy->offer(Price::things(items::diamonds, diamonds), [=, this] {
        ItemMng::AddDiamond(-diamonds, sources::shop, true);
        GameMng::ShowRewardPanel(rewards::text(rewards::Equip, {id, quality}), sources::shop);
        bought();
        // Comes last: this handler and its copy of bought hang on a button of the very panel that
        // goes away.
        destroy(&object());
    });
}
