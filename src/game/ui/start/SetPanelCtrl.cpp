/*
 * Shows the player's picture, name, progress and id, and opens the panels for language, notices,
 * reports, gifts and accounts. The buttons get their handlers in onCreated(); what depends on the
 * player is filled in by onStarted(). Guests see the warning and the button to bind, others the
 * account part. The likes come later, when the server answers.
 */
#include <fmt/format.h>

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/LocalLanguage.h"
#include "game/core/SceneBase.h"
#include "game/core/names/tips.h"
#include "game/net/MailMng.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"

// Who plays, what can be heard, and all that has to do with the account.
class SetPanelCtrl : public SceneBase {
public:
    FIELDS(headImg, textName, textProgress, textLikes, idText, account, risk, btnLanguage, btnNotice,
           btnReport, btnCode, btnBind, btnSwitch, btnLeave)

private:
    void onCreated() override;
    void onStarted() override;
    void showPlayer();
    void showId();
    static void showAccounts(bool isBind);
    static void askToLeave();

    Image* headImg = nullptr;
    Text* textName = nullptr;
    Text* textProgress = nullptr;
    Text* textLikes = nullptr;
    Text* idText = nullptr;
    Object* account = nullptr;  // for who has one
    Object* risk = nullptr;     // for guests: what they may lose
    Button* btnLanguage = nullptr;
    Button* btnNotice = nullptr;
    Button* btnReport = nullptr;
    Button* btnCode = nullptr;  // for gifts
    Button* btnBind = nullptr;  // for guests
    Button* btnSwitch = nullptr;
    Button* btnLeave = nullptr;
};
COMPONENT(SetPanelCtrl);

namespace {
constexpr std::size_t idLetters = 6;  // the others stay secret
}  // namespace

void SetPanelCtrl::onCreated() {
    btnLanguage->onClick([] { open(panels::language); });
    btnReport->onClick([] { open(panels::report); });
    btnCode->onClick([] { open(panels::giftCode); });
    btnCode->object().setActive(Config::UseCDKey);
    btnNotice->onClick([] {
        // The flag is set and tested in one step, so a second tap opens nothing. PanelNoticeCtrl
        // clears it when it is destroyed.
        if (!std::exchange(MailMng::isShowNotice, true)) open(panels::notices);
    });
    btnBind->onClick([] { showAccounts(true); });
    btnSwitch->onClick([] { showAccounts(false); });
    btnLeave->onClick(&askToLeave);
}

void SetPanelCtrl::onStarted() {
    // Used as an index without a check, so the languages' order in Config has to agree with
    // LocalLanguage.
    const auto language = static_cast<std::size_t>(LocalLanguage::GetCurrentLanguageIndex());
    btnLanguage->object().findInChildren<Text>()->setText(Config::SuppportLanguage[language].name);
    btnBind->object().setActive(SdkMng::IsGuest());
    risk->setActive(SdkMng::IsGuest());
    account->setActive(!SdkMng::IsGuest());
    showPlayer();
    showId();
    ShowVersionTxt();
}

void SetPanelCtrl::showPlayer() {
    headImg->setPicture(AssetMng::LoadHead(SettingMng::Get(settings::headIcon)));
    textName->setText(ServerMng::GetNickName());
    // There may be no stage for the stored order; the progress then stays blank.
    const StageTable* const stage = GameMng::GetStageByOrder(SettingMng::Get(settings::highestStageOrder));
    textProgress->setText(
        stage ? LocalLanguage::GetTipsFormat(tips::progressOf, stages::name(*stage), stage->Name) : "");
    // Blank until the answer is there, so that no old or made-up number is seen.
    textLikes->setText("");
    const auto showLikes = [this](int likes) {
        textLikes->setText(LocalLanguage::GetTipsFormat(tips::likes, likes));
    };
    // Owned by this panel, because the answer writes into its text.
    ServerMng::Instance().ReqUserLikeCount(ServerMng::Uid, {this, showLikes});
}

// Guests see their uid alone. For others the account is cut: "abcdefghij" with uid 123 becomes
// "abcdef***  uid: 123". An account of exactly six letters is shown whole and gets no stars. Both
// ServerMng values are dereferenced unchecked, so they must be set before this panel starts.
void SetPanelCtrl::showId() {
    std::string id = fmt::to_string(*ServerMng::Uid);
    if (!SdkMng::IsGuest()) {
        const std::string& account = *ServerMng::UserId;
        const bool isLong = account.size() > idLetters;
        id = fmt::format("{}{}  uid: {}", account.substr(0, idLetters), isLong ? "***" : "", id);
    }
    idText->setText(LocalLanguage::GetTipsFormat(tips::userId, id));
}

// The flag reaches SwitchAccountCtrl::Init: true ties the guest's game to an account, false goes
// on with another account.
void SetPanelCtrl::showAccounts(bool isBind) { open(panels::switchAccount, isBind); }

void SetPanelCtrl::askToLeave() {
    // Runs only once the player has confirmed. The remembered account is replaced first, then the
    // game is left. It touches nothing of the panel, hence noOwner below.
    const auto leave = [] {
        SdkMng::RememberAccount("");
        SdkMng::Instance().Leave();
    };
    GameMng::ShowMsgBoxPanel(MsgBoxType::Dismissible, LocalLanguage::GetTips(tips::leaveAccount),
                             LocalLanguage::GetTips(tips::logOut), {noOwner, leave});
}
