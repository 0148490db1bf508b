/*
 * Shows who plays and leads on to the panels around the account. The buttons get their actions in
 * onCreated; onStarted writes the language and the version and asks the server for the likes. All
 * that depends on the save or the account is written by redraw, which runs through redrawWithSave
 * and again when the user's info changes. Parts that don't concern this player, such as the
 * warning for guests, are switched off there.
 */
#include <fmt/format.h>

#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/MPackageSetting.h"
#include "game/core/SceneBase.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/panels/shop.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/people.h"
#include "game/net/MailMng.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/rules/parts/heroFigure.h"
#include "game/rules/stages.h"

namespace {
constexpr std::size_t idLetters = 6;                  // the others stay secret
constexpr std::string_view invitingChannel = "6035";  // where friends' codes are given out
constexpr int lastInvitedLevel = 5;

// Nobody knows his account's id by heart, but where he has it.
std::string shownAccount() {
    // Guests are answered first, so a service is named only for those who have logged in with one.
    if (SdkMng::IsGuest()) return LocalLanguage::GetTips(tips::guest);
    const std::string& id = *ServerMng::UserId;
    // An id "abcdefgh" is shown as "abcdef***"; one of six characters or fewer is shown whole and
    // without stars.
    const std::string shortId = id.size() > idLetters ? id.substr(0, idLetters) + "***" : id;
    // Whatever isn't Apple is called Google here, so a third service would need a case of its own.
    return fmt::format("{} {}", SdkMng::usedService() == Account::Apple ? "Apple" : "Google", shortId);
}

bool mayUseFriendsCode() {
    // All three must hold: the package belongs to the inviting channel, no code has been used yet,
    // and the level is at most 5. A player of level 5 may still enter a code, one of level 6 may
    // not.
    return MPackageSetting::ZORVEK_AppID == invitingChannel && SettingMng::Get(settings::referralUsed) <= 0 &&
           SettingMng::Get(settings::playerLevel) <= lastInvitedLevel;
}

// Both redraw, which hides the survey when this is empty, and the button, which opens it, read the
// address here, so they can't disagree about its source.
std::string surveyPage() { return Settings::text("links.survey"); }

void askToLeave() {
    // Handed to the message box as its action, so nobody is logged out by the press on btnLeave
    // alone. It uses nothing of the panel and needs no owner.
    const auto leave = [] { SdkMng::Instance().Leave(); };
    GameMng::ShowMsgBoxPanel(MsgBoxType::Dismissible, LocalLanguage::GetTips(tips::leaveAccount),
                             LocalLanguage::GetTips(tips::logOut), {noOwner, leave});
}
}  // namespace

// Who plays, what can be heard, and all that has to do with the account.
class SetPanelCtrl : public SceneBase {
public:
    FIELDS(btnHead, btnName, textName, textLevel, textProgress, textLikes, textNumber, language, btnLanguage,
           account, btnSwitch, liked, likes, btnLiked, invitation, btnInvite, elsewhere, btnElsewhere, survey,
           btnSurvey, risk, btnBind, btnNotice, btnCode, btnReport, btnLeave)

private:
    void onCreated() override;
    void onStarted() override;
    void redraw();
    void askForLikes();

    Button* btnHead = nullptr;
    Button* btnName = nullptr;
    Text* textName = nullptr;
    Text* textLevel = nullptr;
    Text* textProgress = nullptr;
    Text* textLikes = nullptr;
    Text* textNumber = nullptr;
    Text* language = nullptr;
    Button* btnLanguage = nullptr;
    Text* account = nullptr;
    Button* btnSwitch = nullptr;
    Object* liked = nullptr;  // the way to the ranking
    Text* likes = nullptr;
    Button* btnLiked = nullptr;
    Object* invitation = nullptr;  // for those who have a friend's code
    Button* btnInvite = nullptr;
    Object* elsewhere = nullptr;  // what the publisher arranges outside the game
    Button* btnElsewhere = nullptr;
    Object* survey = nullptr;
    Button* btnSurvey = nullptr;
    Object* risk = nullptr;     // for guests: what they may lose ...
    Button* btnBind = nullptr;  // ... and how they don't
    Button* btnNotice = nullptr;
    Button* btnCode = nullptr;
    Button* btnReport = nullptr;
    Button* btnLeave = nullptr;
};
COMPONENT(SetPanelCtrl);

void SetPanelCtrl::onCreated() {
    btnHead->onClick([] { open(panels::headIcon); });
    btnName->onClick([] { open(panels::rename); });
    btnLanguage->onClick([] { open(panels::language); });
    // This button and btnBind open the same panel; the flag tells it whether a guest came to bind
    // his game (true) or someone wants to switch (false).
    btnSwitch->onClick([] { open(panels::switchAccount, false); });
    btnBind->onClick([] { open(panels::switchAccount, true); });
    btnLiked->onClick([] { open(panels::rankingOf, boards::Likes); });
    btnInvite->onClick([] { open(panels::referralCode); });
    btnElsewhere->onClick([] { open(panels::publisherEvents); });
    btnSurvey->onClick([] { Device::openAddress(surveyPage()); });
    btnNotice->onClick(&MailMng::openNotices);
    btnCode->onClick([] { open(panels::giftCode); });
    btnReport->onClick([] { open(panels::report); });
    btnLeave->onClick(&askToLeave);
}

void SetPanelCtrl::onStarted() {
    language->setText(Config::SuppportLanguage[LocalLanguage::GetCurrentLanguageIndex()].name);
    ShowVersionTxt();
    // Asked here and not in redraw, or each change of the save would send another request.
    askForLikes();
    redrawWithSave(*this, &SetPanelCtrl::redraw);
    // The name is kept by ServerMng, and its change is told by this event, which the booking of a
    // rename fires.
    listen(events::userInfoChanged, [this] { redraw(); });
}

void SetPanelCtrl::redraw() {
    btnHead->image().setPicture(heroFigure::faceOf(0));
    textName->setText(ServerMng::GetNickName());
    textLevel->setText(fmt::to_string(SettingMng::Get(settings::playerLevel)));
    textNumber->setText(fmt::to_string(*ServerMng::Uid));
    // The save holds only the order of the highest stage; stages::progress turns it into the text.
    textProgress->setText(stages::progress(SettingMng::Get(settings::highestStageOrder)));
    account->setText(shownAccount());
    // This switch comes from the configuration and is the same for whoever plays; the ones below
    // depend on the player or on what is on offer.
    btnCode->object().setActive(Config::UseCDKey);
    liked->setActive(UnlockFuncMng::IsUnlockByRoleLv(UnlockFuncIdx::Ranking));
    invitation->setActive(mayUseFriendsCode());
    // An empty string means that there is nothing to lead to, so the entry disappears.
    elsewhere->setActive(!GameMng::HuodongString.empty());
    survey->setActive(!surveyPage().empty());
    // The warning and the button that helps against it hang on the same condition and have to
    // change together.
    risk->setActive(SdkMng::IsGuest());
    btnBind->object().setActive(SdkMng::IsGuest());
}

// Nothing stands there until the server has answered.
void SetPanelCtrl::askForLikes() {
    for (Text* const text : {textLikes, likes}) text->setText("");
    const auto show = [this](int count) {
        textLikes->setText(fmt::to_string(count));
        likes->setText(LocalLanguage::GetTipsFormat(tips::likes, count));
    };
    // The callback writes into two texts of this panel, so the panel is named as its owner, unlike
    // the callbacks that use noOwner. No callback is given for a failure: the texts then stay
    // empty.
    ServerMng::Instance().ReqUserLikeCount(ServerMng::Uid, {this, show});
}
