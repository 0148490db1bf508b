/*
 * Shows the mails in a scrolling list, with counts and buttons for acting on many at once. On
 * start the list is placed at the first mail that can still be read or claimed; later redraws keep
 * the place where the player has scrolled to. The buttons only send requests to MailMng, and
 * redraw() reads the counts from there again.
 */
#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/buttons.h"
#include "game/core/names/tips/letters.h"
#include "game/core/panels/orders.h"
#include "game/core/parts/MyScrollView.h"
#include "game/net/MailMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/letters/MailItemCtrl.h"

// The mail box. It opens where something waits for the player.
class PanelMailCtrl : public Component {
public:
    FIELDS(mails, nothing, news, newsText, btnGetAll, gifts, btnDeleteAll)

private:
    void onCreated() override;
    void onStarted() override;
    void redraw();
    void showMails(int first);
    static int firstWaiting(const std::vector<MailItemData>& list);

    MyScrollView* mails = nullptr;
    Object* nothing = nullptr;
    Object* news = nullptr;
    Text* newsText = nullptr;
    Button* btnGetAll = nullptr;
    Text* gifts = nullptr;  // how many mails hold something
    Button* btnDeleteAll = nullptr;
};
COMPONENT(PanelMailCtrl);

void PanelMailCtrl::onCreated() {
    // Zero stands where the panel of a single mail passes that mail's number.
    btnGetAll->onClick([] { MailMng::Instance().DoReqActMails(0, MailMng::Claimed); });
    btnDeleteAll->onClick([] {
        // Captures nothing and is passed with noOwner, so the answer does not need this panel.
        const auto clear = [] { MailMng::Instance().DoReqActMails(0, MailMng::Deleted); };
        GameMng::ShowMsgBoxPanel(MsgBoxType::Question, LocalLanguage::GetTips(tips::deleteRead),
                                 LocalLanguage::GetTips(tips::confirm), {noOwner, clear}, orders::messageBox,
                                 LocalLanguage::GetTips(tips::cancel));
    });
}

void PanelMailCtrl::onStarted() {
    // The place must be set before redraw() is hooked up, because redraw() takes its start from
    // the list itself.
    showMails(firstWaiting(MailMng::Instance().GetMailList()));
    redrawWithSave(*this, &PanelMailCtrl::redraw);
}

void PanelMailCtrl::redraw() {
    const MailMng& box = MailMng::Instance();
    const int unread = box.countFor(MailMng::Read), full = box.countFor(MailMng::Claimed);
    nothing->setActive(!box.HasMail());
    news->setActive(unread > 0);
    newsText->setText(LocalLanguage::GetTipsFormat(tips::newMails, unread));
    btnGetAll->object().setActive(full > 0);
    gifts->setText(std::to_string(full));
    btnDeleteAll->object().setActive(box.countFor(MailMng::Deleted) > 0);
    // Hands the list its own start index back, so that new data does not throw the player to the
    // top.
    showMails(mails->GetStartIndex());
}

void PanelMailCtrl::showMails(int first) {
    mails->SetParam(
        MailMng::Instance().GetMailList(),
        [](Object& cell, const MailItemData& mail) { cell.find<MailItemCtrl>()->Init(mail); }, 1, first);
}

int PanelMailCtrl::firstWaiting(const std::vector<MailItemData>& list) {
    // If the first two mails are done with and the third is unread, the result is 2. An empty
    // list, or one where nothing waits, gives 0.
    const auto first = std::ranges::find_if(list, [](const MailItemData& mail) {
        return MailMng::isFor(mail, MailMng::Read) || MailMng::isFor(mail, MailMng::Claimed);
    });
    return first == list.end() ? 0 : static_cast<int>(first - list.begin());
}
