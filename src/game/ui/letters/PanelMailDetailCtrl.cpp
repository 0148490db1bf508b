/*
 * Shows a single mail and lets the player claim what it holds. init() writes the words, which stay
 * as they are, and asks MailMng to mark the mail as read; redraw() deals with the rewards and
 * buttons, which change once they are claimed. Only the mail's number is kept, and the mail is
 * looked up anew each time.
 */
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/tips/serverLetters.h"
#include "game/net/MailMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/parts/RewardRow.h"

// One mail: its words, and what is in the envelope. Whoever opens it has read it.
class PanelMailDetailCtrl : public Component {
public:
    FIELDS(card, cardPicture, title, content, rewardNode, rewards, btnGet, btnGood)
    void init(int mail);

private:
    void onCreated() override;
    void onStarted() override { redrawWithSave(*this, &PanelMailDetailCtrl::redraw); }
    void redraw();
    void showCard(const std::string& letter);

    int mailId = 0;
    Object* card = nullptr;  // of Great-Aunt Bellows
    Image* cardPicture = nullptr;
    Text* title = nullptr;
    Text* content = nullptr;
    Object* rewardNode = nullptr;
    RewardRow* rewards = nullptr;
    Button* btnGet = nullptr;
    Button* btnGood = nullptr;
};
COMPONENT(PanelMailDetailCtrl);
PANEL(panels::mail, &PanelMailDetailCtrl::init);

void PanelMailDetailCtrl::onCreated() {
    btnGet->onClick([this] { MailMng::Instance().DoReqActMails(mailId, MailMng::Claimed); });
}

void PanelMailDetailCtrl::init(int mail) {
    mailId = mail;
    const MailItemData* const data = MailMng::Instance().GetMail(mailId);
    // The number is already stored, and redraw() copes with a mail that is not found: it hides the
    // rewards and leaves the closing button.
    if (!data) return;
    title->setText(LocalLanguage::GetTipsFromString(data->title));
    content->setText(Util::WithLineBreaks(LocalLanguage::GetTipsFromString(data->content)));
    showCard(data->title);
    // Comes last, so that nothing here reads data after the request has gone out.
    MailMng::Instance().DoReqActMails(mailId, MailMng::Read);
}

void PanelMailDetailCtrl::showCard(const std::string& letter) {
    constexpr int regions = 15;
    // A postcard is known by its title, which is then the tip number of a region's card written as
    // text. The title for region 5 stops the search at 5 and loads "post/card-5"; any other title
    // runs on to 16, which hides the card.
    int region = 1;
    while (region <= regions && letter != std::to_string(tips::regionCard(region))) ++region;
    card->setActive(region <= regions);
    if (card->isActive())
        cardPicture->setPicture(Assets::get<Picture>("post/card-" + std::to_string(region)));
}

void PanelMailDetailCtrl::redraw() {
    const MailItemData* const mail = MailMng::Instance().GetMail(mailId);
    const bool isFull = mail && MailMng::isFor(*mail, MailMng::Claimed);
    rewardNode->setActive(mail && !mail->item.empty());
    if (mail) rewards->show(mail->item, !isFull);
    // Exactly one of the two buttons is visible: claim while something can be claimed, otherwise
    // the other.
    btnGet->object().setActive(isFull);
    btnGood->object().setActive(!isFull);
}
