/*
 * Fills one page with words and a picture, either for a row of the guide table or for a rule of a
 * stage. Init keeps the caller's callback and may halt the battle. Both buttons end in close,
 * which lets the battle go on and then reports true for continuing, false for going back.
 */
#include "game/ui/guide/PanelGuideInsideCtrl.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/core/AssetMng.h"
#include "game/core/PoolMng.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/tips/stages.h"
#include "game/rules/GameMng.h"

COMPONENT(PanelGuideInsideCtrl);
PANEL(panels::guideInside, &PanelGuideInsideCtrl::Init);
PANEL(panels::stageRule, &PanelGuideInsideCtrl::InitMechanism);

namespace {
constexpr int pictureOfRule = 26;  // added to the rule
}

void PanelGuideInsideCtrl::onCreated() {
    btnBack->onClick([this] { close(false); });
    btnContinue->onClick([this] { close(true); });
}

void PanelGuideInsideCtrl::Init(const GuideTable& guide, OwnedCall<bool> cb, bool isInside) {
    callback = std::move(cb);
    // True only if there is a battle to stop, so close resumes none that this page has not paused.
    m_IsInside = isInside && PoolMng::GetGameCtrl();
    if (m_IsInside) PoolMng::GetGameCtrl()->PauseGame(BaseGameCtrl::Hold::Lesson);
    txt_desc->setText(guide.Tip);
    img_item->setPicture(AssetMng::LoadGuideIcon(guide.AssetsPath));
}

void PanelGuideInsideCtrl::InitMechanism(int rule) {
    txt_desc->setText(LocalLanguage::GetTips(tips::stageRule(rule)));
    // Rule 1 shows picture "_27", rule 6 "_32".
    img_item->setPicture(AssetMng::LoadGuideIcon("_" + std::to_string(pictureOfRule + rule)));
    btnContinue->object().setActive(false);
}

void PanelGuideInsideCtrl::close(bool readsOn) {
    // Taken out before GoBack, so the call does not depend on the panel that held it.
    const OwnedCall<bool> done = std::move(callback);
    GameMng::GoBack(panels::guideInside);
    if (BaseGameCtrl* const battle = m_IsInside ? PoolMng::GetGameCtrl() : nullptr)
        battle->ResumeGame(BaseGameCtrl::Hold::Lesson);
    done(readsOn);
}
