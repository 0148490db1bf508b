#include "game/rules/offers/purchases.h"

#include <memory>
#include <string>

#include "engine/platform/Phone.h"
#include "engine/storage/Json.h"
#include "engine/ui/touch/Pointers.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/questions.h"
#include "game/core/names/settings/shop.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/payments.h"
#include "game/core/panels/secondsToSee.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/offerDelivery.h"

namespace {
// Who buys what; the phone's maker keeps it with the payment.
std::string noteOf(const OfferOrder& order) {
    return Json()
        .set("server", ServerMng::serverId)
        .set("player", *ServerMng::Uid)
        .set("offer", order.offer)
        .set("stage", order.stage)
        .set("chosen", Json::Items(order.chosen.begin(), order.chosen.end()))
        .compact();
}

bool isOurs(const Json& note) {
    return note["server"].toInt() == ServerMng::serverId && note["player"].toInt() == ServerMng::Uid;
}

OfferOrder orderOf(const Json& note) {
    return {note["offer"].toInt(),
            note["stage"].toInt(),
            {note["chosen"][0].toText(), note["chosen"][1].toText()}};
}

// In place of the sheet that a real phone shows above the game.
void askBuyer(const std::shared_ptr<Phone::Sheet>& sheet) {
    const auto answer = [sheet](bool isAgreed) {
        return OwnedCall<>{noOwner, [sheet, isAgreed] { sheet->isAgreed = isAgreed; }};
    };
    PanelMng::ShowMsgBoxPanel(
        MsgBoxType::Spending,
        LocalLanguage::GetTipsFormat(tips::payFor, sheet->goods.price, sheet->goods.title),
        LocalLanguage::GetTips(tips::buy), answer(true), panels::loading.order + 10,
        LocalLanguage::GetTips(tips::cancel), answer(false));
}

[[maybe_unused]] const bool canAsk = [] {
    Phone::setSheet(askBuyer);
    return true;
}();

struct Till : WorldPart {
    bool isBusy = false;
};
bool& isPaying() { return World::current().part<Till>().isBusy; }

// Only one may be on its way: the save remembers no more than the last.
bool isOneUnderWay() {
    for (const Phone::Paid& paid : Phone::paid()) {
        if (isOurs(Json::parse(paid.note))) return true;
    }
    return isPaying();
}
}  // namespace

void purchases::buy(const OfferOrder& order) {
    settle();
    if (isOneUnderWay()) return Util::ShowTip(tips::paymentUnderWay);
    isPaying() = true;
    PanelMng::ShowLoadinguiPanel();
    const auto end = [](Phone::Purchase outcome) {
        isPaying() = false;
        PanelMng::HideLoading();
        Pointers::current().rest(secondsToSee);  // a tap too many shall not spend diamonds in the shop behind
        if (outcome == Phone::Purchase::Refused) Util::ShowTip(tips::paymentRefused);
        settle();
    };
    const std::string product = "offer " + std::to_string(order.offer);
    const std::string price = GameMng::IapInfo(order.offer).priceString;
    Phone::current().buy({product, GameMng::GetIapName(order.offer), price}, noteOf(order), {noOwner, end});
}

// What runs for a time from now on has to wait until somebody knows when that is.
void purchases::settle() {
    if (TimeMng::Now() <= 0) return;
    for (const Phone::Paid& paid : Phone::paid()) {
        const Json note = Json::parse(paid.note);
        if (!isOurs(note)) continue;
        if (SettingMng::Get(settings::deliveredOrder) != paid.order) {
            SettingMng::Set(settings::deliveredOrder, paid.order);
            GameMng::deliverOrder(orderOf(note), true);
            SdkMng::Instance().ReqServerUploadData(false);
        }
        if (SdkMng::Instance().IsSaved()) Phone::finish(paid.order);
    }
}
