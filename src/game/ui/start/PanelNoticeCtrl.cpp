/*
 * Fills a panel with notices, one copy of the template for each, either the single one that came
 * through InitContent or the list that MailMng holds.
 */
#include "game/ui/start/PanelNoticeCtrl.h"

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/net/MailMng.h"
#include "game/rules/GameMng.h"

COMPONENT(PanelNoticeCtrl);
PANEL(panels::notice, &PanelNoticeCtrl::InitContent);

void PanelNoticeCtrl::InitContent(const NoticeItemData& notice) { notices = {notice}; }

void PanelNoticeCtrl::onCreated() {
    btnBack->onClick([] { GameMng::GoBack(panels::notices); });
}

void PanelNoticeCtrl::onStarted() {
    // InitContent has to come before this, or its notice would replace the lines' source too late.
    if (notices.empty()) notices = MailMng::Instance().GetNoticelst();
    for (const NoticeItemData& item : notices) {
        const std::vector<Text*> texts = notice->create(content).findAllInChildren<Text>();
        // The order of the texts in the template matters: the first is the title, the last the
        // content.
        texts.front()->setText(item.title);
        texts.back()->setText(Util::WithLineBreaks(item.content));
    }
}

// The settings panel opens the notices only while this is false.
void PanelNoticeCtrl::onDestroyed() { MailMng::isShowNotice = false; }
