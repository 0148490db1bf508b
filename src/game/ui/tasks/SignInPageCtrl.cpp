/*
 * Shows the seven sign-in days, the chests for the total of signatures and a postcard, all redrawn
 * together from the signIns rules. The sign button and the days share GetAward, which signs and
 * shows the reward but draws nothing on the page itself; that is left to Refresh, bound to the
 * save at the start.
 */
#include <algorithm>

#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRect.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/taskTables.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/sources/presents.h"
#include "game/core/names/tips/tasks.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/tasks/signIns.h"
#include "game/ui/parts/ChestTrack.h"
#include "game/ui/parts/Countdown.h"
#include "game/ui/tasks/SignInItemCtrl.h"

// Coming to work: the seven days, the chests for having come often, and a postcard for each time.
class SignInPageCtrl : public Component {
public:
    FIELDS(ends, track, list, days, view, greeting, btnSign)

private:
    void onStarted() override;
    void Refresh();
    void UIChange();
    void showPostcard();
    void GetAward();

    Countdown* ends = nullptr;
    ChestTrack* track = nullptr;  // until all are open
    UiRect* list = nullptr;
    std::vector<SignInItemCtrl*> days;
    Image* view = nullptr;
    Text* greeting = nullptr;
    Button* btnSign = nullptr;
};
COMPONENT(SignInPageCtrl);

void SignInPageCtrl::onStarted() {
    btnSign->onClick([this] { GetAward(); });
    // Each day gets the handler once; InitSignInItem decides at each redraw which day's button is
    // there to be tapped.
    for (SignInItemCtrl* day : days) day->onTap([this] { GetAward(); });
    redrawWithSave(*this, &SignInPageCtrl::Refresh);
}

void SignInPageCtrl::Refresh() {
    const int done = signIns::signedDays();
    const bool isDue = signIns::isDue();
    for (int day = 1; day <= static_cast<int>(days.size()); ++day) {
        // With 3 days signed and one due, days 1 to 3 are Signed, 4 is Due and 5 to 7 are Later.
        // When none is due, day 4 is Later as well.
        const bool isNext = isDue && day == done + 1;
        days[day - 1]->InitSignInItem(day, day <= done ? SignInItemCtrl::Signed
                                           : isNext    ? SignInItemCtrl::Due
                                                       : SignInItemCtrl::Later);
    }
    btnSign->object().setActive(isDue);
    ends->until(TimeMng::NextDay());
    UIChange();
    showPostcard();
}

void SignInPageCtrl::UIChange() {
    const signIns::Chests all = signIns::chests();
    // Once all chests are claimed, the track goes and the list of days takes the whole parent.
    // Returning here also spares the track a redraw that nobody would see.
    if (std::ranges::all_of(all, [](const SgininRewardTable* chest) { return signIns::isClaimed(*chest); })) {
        track->object().setActive(false);
        return list->fillParent();
    }
    std::vector<ChestTrack::Chest> boxes;
    for (const SgininRewardTable* chest : all)
        boxes.push_back({chest->TimeValue, chest->Reward, signIns::isClaimed(*chest)});
    // The chests are read afresh at the tap, so box must mean the same place in that list as in
    // the boxes drawn here.
    track->show(signIns::total(), boxes, [](int box) { signIns::take(*signIns::chests().at(box)); });
}

// The next one comes with the next signature.
void SignInPageCtrl::showPostcard() {
    constexpr int postcards = 14;
    // Cards count from 0 and pictures from 1. A total of 13 gives card 13 and picture 14; a total
    // of 14 starts over with card 0 and picture 1.
    const int card = signIns::total() % postcards;
    view->setPicture(Assets::get<Picture>("postcards/" + std::to_string(card + 1)));
    greeting->setText(LocalLanguage::GetTips(tips::greeting(card)));
}

void SignInPageCtrl::GetAward() {
    const std::string reward = signIns::sign();
    // An empty text means that nothing was signed, and then no reward panel opens.
    if (!reward.empty()) GameMng::ShowRewardPanel(reward, sources::signIn);
}
