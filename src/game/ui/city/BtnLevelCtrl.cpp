/*
 * Draws one stage button on the map and answers its tap. Init() ties it to a stage and remembers
 * whether that is locked; a tap then either names the stage that must come first or opens the
 * panel of this one. show() needs no button, so a stage can be opened the same way from elsewhere.
 */
#include "game/ui/city/BtnLevelCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/GameCtrl.h"
#include "game/configdb/stageTables.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/besideRoad.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/icons.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/settings/stages.h"
#include "game/core/names/tips/news.h"
#include "game/core/names/tips/stages.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/parts/RedDotReceiver.h"
#include "game/rules/stages.h"

COMPONENT(BtnLevelCtrl);

namespace {
// An errand is done for somebody once.
bool isErrandDone(const StageTable& stage) {
    // With 12 as the highest order, an errand of order 12 is done and one of 13 is not. Stages on
    // the road itself never count as done here.
    return errands::isBesideRoad(stage.Id) && stage.Order <= SettingMng::Get(settings::highestStageOrder);
}
}  // namespace

void BtnLevelCtrl::Init(int stage, bool lockFlag, bool isHint, bool isNew) {
    m_Stage = stage;
    const StageTable* const row = ExcelDB::Instance().StageTable(stage);
    if (!row) return;
    isLock = lockFlag;
    Button* const button = find<Button>();
    // Locked wins over new.
    button->image().setPicture(lockFlag ? lockedSprite : isNew ? newSprite : normalSprite);
    button->image().setNativeSize();
    // Errands lie close beside the road: who was helped gives his room to the others.
    tmpText->object().parent()->setActive(!lockFlag && !isErrandDone(*row));
    tmpText->setText(stages::name(*row) + ". " + std::string(row->Name));
    newText->setText(LocalLanguage::GetTips(tips::tapHint));
    newText->object().parent()->setActive(isHint && !lockFlag);
    chest->setKey(stage);
    boss->object().setActive(stages::isLastOfRegion(*row));
    if (stages::isLastOfRegion(*row)) {
        boss->setPicture(AssetMng::LoadIcon(std::to_string(row->ShowBoss), icons::stageBoss));
    }
}

void BtnLevelCtrl::onStarted() {
    // isLock is read at the tap, so a later Init() takes effect without a new handler.
    find<Button>()->onClick([this] { isLock ? tellWhatIsFirst() : open(); });
}

void BtnLevelCtrl::tellWhatIsFirst() const {
    const StageTable* const row = ExcelDB::Instance().StageTable(m_Stage);
    // Without a row for the stage before, the tap stays silent.
    const StageTable* const before = row ? ExcelDB::Instance().StageTable(row->Before) : nullptr;
    if (before) Util::ShowTip(LocalLanguage::GetTipsFormat(tips::stageNeeded, stages::name(*before)));
}

void BtnLevelCtrl::open() {
    const StageTable* const row = ExcelDB::Instance().StageTable(m_Stage);
    if (!row) return;
    if (isErrandDone(*row) && !Config::Testing) return Util::ShowTip(tmpText->text());  // nobody needs help
    newText->object().parent()->setActive(false);
    show(*row);
}

void BtnLevelCtrl::show(const StageTable& stage) {
    // Only the stage marked as new moves the mark on: at 7, showing the stage of order 7 makes it
    // 8, and showing that one again or an older one changes nothing.
    if (SettingMng::Get(settings::newStageOrder) == stage.Order) SettingMng::Add(settings::newStageOrder, 1);
    fire(events::removeMapPointer);
    ::open(panels::stageInfo, stage.Id);
}
