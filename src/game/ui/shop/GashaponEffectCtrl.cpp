#include <algorithm>
#include <functional>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/touch/Pointers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/equipTables.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/saveTables.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/features/growth.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/panels/draws.h"
#include "game/core/names/panels/gear.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/sounds/music.h"
#include "game/core/names/tips/draws.h"
#include "game/core/names/tips/gear.h"
#include "game/core/panels/secondsToSee.h"
#include "game/growth/EquipManager.h"
#include "game/growth/equipFusion.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/offers/parcels.h"
#include "game/rules/offers/runningOffers.h"
#include "game/ui/parts/offers/ParcelOpening.h"

// Parcels open, and what lay in them flies out. The player has it already.
class GashaponEffectCtrl : public Component {
public:
    FIELDS(parcel, btnFuse, btnClose, note)
    void init(int kind, std::vector<std::string> things, bool isSkipAni, bool isHasGift);

private:
    void onDestroyed() override { SoundManager::Instance().StopMusic(sounds::drawMusic); }
    void done();
    std::string adviseToFuse();
    void OnBack();

    parcels::Kind kind = parcels::Gold;
    bool isPresent = false, mayOffer = false;
    bool isPutOn = false;  // a slot was empty
    ParcelOpening* parcel = nullptr;
    Button* btnFuse = nullptr;   // what would help Wren at once
    Button* btnClose = nullptr;  // comes last
    Text* note = nullptr;
};
COMPONENT(GashaponEffectCtrl);
PANEL(panels::drawEffect, &GashaponEffectCtrl::init);

namespace {
constexpr std::string_view pictures[]{"velvet", "brown", "gold", "jewel"};

// Of as many as have come last.
bool isAnyWorn(std::size_t drawn) {
    std::vector<int> ids;
    for (const SaveEquipTable& piece : ExcelDB::Instance().SaveEquipTable()) ids.push_back(piece.Id);
    std::ranges::sort(ids, std::greater());
    ids.resize(std::min(ids.size(), drawn));
    return std::ranges::any_of(ids, EquipManager::IsEquipWeared);
}

// After gold or jewel parcels something is offered for three hours, once a day. It waits beside the map.
void offerMore(parcels::Kind kind) {
    constexpr int pause = TimeMng::daySeconds;
    const int offer = kind == parcels::Jewel ? runningOffers::JewelParcels : runningOffers::GoldParcels;
    const int start = runningOffers::startOf(offer);
    if (!UnlockFuncMng::isOpen(UnlockFuncIdx::TriggerGoodGift) ||
        TimeMng::Now() - SettingMng::Get(start) < pause)
        return;
    SettingMng::Set(start, TimeMng::Now());
    SettingMng::Set(kind == parcels::Jewel ? settings::gemDrawOffer : settings::goldDrawOffer, 0);
    GameMng::CheckGiftChange();
    runningOffers::isUnseen = true;
}
}  // namespace

void GashaponEffectCtrl::init(int drawn, std::vector<std::string> things, bool isSkipAni, bool isHasGift) {
    kind = static_cast<parcels::Kind>(drawn);
    isPutOn = kind != parcels::Jewel && isAnyWorn(things.size());
    isPresent = !isHasGift;
    mayOffer = isHasGift && (kind == parcels::Gold || kind == parcels::Jewel);
    SoundManager::Instance().PlayMusic(sounds::drawMusic);
    btnClose->onClick([this] { OnBack(); });
    btnClose->object().setActive(false);
    btnFuse->object().setActive(false);
    parcel->open(pictures[drawn - 1], things, isSkipAni, [this] { done(); });
}

void GashaponEffectCtrl::done() {
    btnClose->object().setActive(true);
    if (isPutOn || (isPresent && kind == parcels::Gold))
        return note->setText(LocalLanguage::GetTips(tips::wornAtOnce));
    const int ticket = parcels::ticketOf(kind), left = ItemMng::ItemCount(ticket);
    const ItemTable* const item = ExcelDB::Instance().ItemTable(ticket);
    const bool isNext = parcels::usualDeal(kind).item == ticket;  // some parcels take ten of them
    std::string words = kind == parcels::Jewel || parcel->holdsBetter() ? "" : adviseToFuse();
    if (item && isNext) {
        if (!words.empty()) words += "\n";
        words += LocalLanguage::GetTipsFormat(tips::ticketsLeft, item->Name, left);
    }
    note->setText(words);
}

// Gear that is weaker than what she wears makes that better: answers with the words for it, and brings the
// button where that can be done at once. Else he hears what the next ones hold.
std::string GashaponEffectCtrl::adviseToFuse() {
    const equipFusion::Plan plan =
        UnlockFuncMng::isOpen(UnlockFuncIdx::Role) ? equipFusion::mostUseful() : equipFusion::Plan{};
    if (plan.pieces.empty()) return parcels::promiseText(kind);
    // Only what comes out next: the end may be several fusions away.
    const SaveEquipTable next = equipFusion::resultOf(plan.pieces);
    btnFuse->object().setActive(true);
    btnFuse->onClick([this, pieces = plan.pieces] {
        OnBack();
        open(panels::mergeThese, pieces);
    });
    return LocalLanguage::GetTipsFormat(tips::readyToFuse, Util::GetQualityText(next.Quality, true),
                                        ExcelDB::Instance().EquipTable(next.EquipId)->Name);
}

void GashaponEffectCtrl::OnBack() {
    GameMng::GoBack(panels::drawEffect);
    Pointers::current().lengthenTap(2.0f * secondsToSee);    // below it lies the way out of the store
    if (!GameMng::GetPanel("")) fire(events::panelsClosed);  // what waits behind a present may come
    if (mayOffer) offerMore(kind);
}
