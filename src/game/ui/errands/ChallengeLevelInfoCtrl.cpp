/*
 * Shows one stage at one difficulty and starts the battle for it. init receives stage and
 * difficulty from whoever opens the panel, keeps them in members and fills the view, boss,
 * payment, lasting gift and rules from them. The start button carries a price in stamina; a tap
 * leads to setOut, which takes the stamina and sends the player into the battle.
 */
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/battle/stage/today.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/enemyTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/names/icons.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/sources/battles.h"
#include "game/core/panels/Panel.h"
#include "game/player/ItemMng.h"
#include "game/rules/stages.h"
#include "game/ui/errands/AttrItemView.h"
#include "game/ui/errands/difficulties.h"
#include "game/ui/parts/PriceButton.h"
#include "game/ui/parts/RewardRow.h"

// What is worse about a stage on a higher difficulty, what it pays once, and the way in.
class ChallengeLevelInfoCtrl : public Component {
public:
    FIELDS(titleText, view, boss, diffText, tmpText, items, attribute, gift, btnStart)
    void init(int stage, int diff);

private:
    void showPlace();
    void showRules();
    void setOut();

    int m_Stage = 0, m_Diff = 0;
    // Set by the first setOut and not set back by init.
    bool hasStarted = false;
    Text* titleText = nullptr;
    Image* view = nullptr;  // of the place
    Image* boss = nullptr;
    Text* diffText = nullptr;
    std::vector<Text*> tmpText;  // a line for each rule
    RewardRow* items = nullptr;
    AttrItemView* attribute = nullptr;
    Text* gift = nullptr;
    PriceButton* btnStart = nullptr;
};
COMPONENT(ChallengeLevelInfoCtrl);
PANEL(panels::difficulties, &ChallengeLevelInfoCtrl::init);

// Stage and difficulty are stored before anything else, because showPlace, showRules and setOut
// read them from the members and get no arguments.
void ChallengeLevelInfoCtrl::init(int stage, int diff) {
    m_Stage = stage;
    m_Diff = diff;
    titleText->setText(difficulties::title(stage));
    diffText->setText(difficulties::name(diff));
    showPlace();
    // The second argument tells the row whether this stage has already paid out at this
    // difficulty.
    items->show(difficulties::things(diff), difficulties::state(stage, diff) == difficulties::Paid);
    attribute->Init(difficulties::giftEntry(stage, diff));
    gift->setText(difficulties::gift(stage, diff));
    showRules();
    // The leading :: is needed: within this class, items means the reward row and hides the
    // namespace of that name. setOut needs it for the same reason.
    btnStart->offer(Price::things(::items::stamina, Config::PowerCost), [this] { setOut(); });
}

void ChallengeLevelInfoCtrl::showPlace() {
    const StageTable* const stage = ExcelDB::Instance().StageTable(m_Stage);
    const EnemyTable* const last = stage ? stages::bossOf(*stage) : nullptr;
    // Without a row for the stage, the picture is left as it was.
    if (stage) view->setPicture(Assets::get<Picture>("lands/view-" + stage->ChallengeLevel));
    // Switches the parent, so whatever frames the boss vanishes with him when the stage has none.
    boss->object().parent()->setActive(last);
    if (last) boss->setPicture(AssetMng::LoadIcon(std::to_string(last->Id), icons::stageBoss));
}

void ChallengeLevelInfoCtrl::showRules() {
    for (int i = 0; i < static_cast<int>(tmpText.size()); ++i) {
        Text& line = *tmpText[i];
        line.object().parent()->setActive(i < rulesOfDifficulty(m_Diff));
        const TodaysChange rule = ruleOfDifficulty(i);
        line.setText(rule.name + ": " + rule.words);
    }
}

void ChallengeLevelInfoCtrl::setOut() {
    if (std::exchange(hasStarted, true)) return;  // a second tap comes before the scene has changed
    // Takes the same Config::PowerCost that init put on the button; the two must stay alike, or
    // the player pays another price than the one shown. Placed after the check for a second tap,
    // so the stamina goes only once.
    ItemMng::AddItem(::items::stamina, -Config::PowerCost, sources::difficulty, true);
    Fight::harder(m_Stage, m_Diff).setOut();
}
