/*
 * Offers the pack that belongs to the stage given by stagePacks::ofLastRegion. Everything is
 * filled in once in onStarted: the stage gives boss, colour and name, its IapId leads to the pack
 * with title, rewards and price. The panel closes if either is missing, or once an offer has been
 * bought.
 */
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/offers.h"
#include "game/core/names/icons.h"
#include "game/core/names/tips/offers.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/stagePacks.h"
#include "game/rules/stages.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"

// A boss has been calmed, and leaves his luggage to the player, for a price.
class PanelStageSuggestCtrl : public Component {
public:
    FIELDS(titleText, imgBossBg, imgBoss, words, rewards, price)

private:
    void onStarted() override;

    Text* titleText = nullptr;
    Image* imgBossBg = nullptr;
    Image* imgBoss = nullptr;
    Text* words = nullptr;
    RewardRow* rewards = nullptr;
    PriceButton* price = nullptr;
};
COMPONENT(PanelStageSuggestCtrl);

void PanelStageSuggestCtrl::onStarted() {
    const StageTable* const stage = stagePacks::ofLastRegion();
    // A missing stage ends up as a missing pack, so the one check below covers both before either
    // pointer is used.
    const IapTable* const pack = stage ? ExcelDB::Instance().IapTable(stage->IapId) : nullptr;
    if (!pack) return GameMng::GoBack(object().name());
    titleText->setText(GameMng::GetIapName(pack->Id));
    imgBossBg->setColor(stagePacks::colourOf(*stage));
    imgBoss->setPicture(AssetMng::LoadIcon(std::to_string(stage->ShowBoss), icons::stageBoss));
    words->setText(LocalLanguage::GetTipsFormat(tips::stagePackWords, stages::name(*stage)));
    rewards->show(pack->Item);
    // Buying goes by the stage, not by the pack alone. Its id is copied, so the handler keeps no
    // pointer into the table.
    price->offer(Price::money(pack->Id), [stage = stage->Id] { stagePacks::buy(stage); });
    // The id that comes with the event is not looked at: whichever offer was bought, the panel
    // goes.
    listen(events::offerBought, [this](int) { GameMng::GoBack(object().name()); });
}
