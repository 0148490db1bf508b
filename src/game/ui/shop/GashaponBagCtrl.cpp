#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/EventRecord.h"
#include "game/core/LocalLanguage.h"
#include "game/core/Util.h"
#include "game/core/names/events.h"
#include "game/core/names/tips.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/parcels.h"
#include "game/ui/parts/PriceButton.h"

// The parcels of one kind: what is promised, what may be in them, and two ways to get some.
class GashaponBagCtrl : public Component {
public:
    FIELDS(kind, desText, btnBuyOne, btnBuyTen, countOne, countTen, btnPreview, skipAniToggle)

private:
    void onCreated() override;
    void onStarted() override;
    void Refresh();
    void offerAdvert();
    void offer(PriceButton& button, Text& count, const parcels::Deal& deal);
    void openPresent();
    void BuyOne();
    void show(const std::vector<std::string>& things, bool mayOffer) const;
    parcels::Kind own() const { return static_cast<parcels::Kind>(kind); }

    int kind = 0;             // one of parcels::Kind
    Text* desText = nullptr;  // how long the next good thing may take
    PriceButton* btnBuyOne = nullptr;
    PriceButton* btnBuyTen = nullptr;
    Text* countOne = nullptr;
    Text* countTen = nullptr;
    Button* btnPreview = nullptr;
    Toggle* skipAniToggle = nullptr;
};
COMPONENT(GashaponBagCtrl);

namespace {
// Under these names others know them: who counts presses, who shows adverts, and what the device remembers.
struct Names {
    std::string_view press, advert, skips;
};
constexpr Names names[]{{"超级装备", "", "isSkipEquipLimit"},
                        {"普通扭蛋", "普通扭蛋", "isSkipEquipNormal"},
                        {"黄金扭蛋", "黄金扭蛋", "isSkipEquipGold"},
                        {"宝石扭蛋", "", "isSkipGem"}};

std::string promiseOf(parcels::Kind kind) {
    const auto [good, best] = parcels::promise(kind);
    if (kind == parcels::Jewel)
        return LocalLanguage::GetTipsFormat(tips::sureAfter, good, Util::GetGemQualityText(2, true));
    const std::string quality = Util::GetQualityText(kind == parcels::Brown ? 2 : 4, true);
    return kind == parcels::Velvet ? LocalLanguage::GetTipsFormat(tips::sureSpecial, good, quality, best)
                                   : LocalLanguage::GetTipsFormat(tips::sureAfter, good, quality);
}
}  // namespace

void GashaponBagCtrl::onCreated() {
    btnPreview->onClick([this] {
        kind == parcels::Jewel ? open(panels::drawChances) : open(panels::limitedDrawPreview, kind);
    });
    const std::string_view key = names[kind - 1].skips;
    skipAniToggle->setOnQuietly(KeyValueStore::instance().number(key) > 0);
    skipAniToggle->onChange([key](bool isOn) { KeyValueStore::instance().set(key, isOn ? 1 : 0); });
}

void GashaponBagCtrl::onStarted() {
    redrawWithSave(*this, &GashaponBagCtrl::Refresh);
    if (kind == parcels::Gold) listen(events::guideDrawsGold, [this] { openPresent(); });
    if (kind == parcels::Jewel) listen(events::guideDrawsGem, [this] { openPresent(); });
}

void GashaponBagCtrl::Refresh() {
    const bool isOpen = kind != parcels::Jewel || UnlockFuncMng::isOpen(features::gems);
    for (PriceButton* button : {btnBuyOne, btnBuyTen}) button->object().setActive(isOpen);
    desText->setText(isOpen ? promiseOf(own()) : UnlockFuncMng::whatOpens(features::gems));
    const bool hasAdverts = parcels::comesWithAdverts(own());
    offer(*btnBuyTen, *countTen, hasAdverts ? parcels::usualDeal(own()) : parcels::greatDeal(own()));
    if (parcels::isPresent(own())) {
        countOne->setText(LocalLanguage::GetTipsFormat(tips::draw, 1));
        btnBuyOne->offer(Price::free(), [this] { openPresent(); });
    } else if (hasAdverts) {
        offerAdvert();
    } else {
        offer(*btnBuyOne, *countOne, parcels::usualDeal(own()));
    }
}

void GashaponBagCtrl::offerAdvert() {
    const int left = parcels::advertsLeft(own());
    countOne->setText(LocalLanguage::GetTipsFormat(tips::draw, 1));
    btnBuyOne->offer(Price::advert(), [this] { BuyOne(); });
    btnBuyOne->limit(std::max(left, 1));
    btnBuyOne->closeUntil(left > 0 ? 0 : TimeMng::NextDay());
}

void GashaponBagCtrl::offer(PriceButton& button, Text& count, const parcels::Deal& deal) {
    count.setText(LocalLanguage::GetTipsFormat(tips::draw, deal.count));
    button.offer(Price::things(deal.item, deal.price), [this, deal] {
        EventRecord::TrackEvent("button_click", "name", names[kind - 1].press, "count",
                                std::to_string(deal.count));
        show(parcels::buy(own(), deal), true);
    });
}

void GashaponBagCtrl::openPresent() { show(parcels::openPresent(own()), false); }

void GashaponBagCtrl::BuyOne() {
    GameMng::WatchAds({this, [this] { show(parcels::openForAdvert(own()), true); }}, names[kind - 1].advert,
                      false, true);
}

void GashaponBagCtrl::show(const std::vector<std::string>& things, bool mayOffer) const {
    if (!things.empty()) open(panels::drawEffect, kind, things, skipAniToggle->isOn(), mayOffer);
}
