/*
 * Draws one day of the sign-in page in one of three states: signed, due or still to come.
 * InitSignInItem may be called again at each redraw, as it sets every part anew, while the tap
 * handler is given separately.
 */
#include "game/ui/tasks/SignInItemCtrl.h"

#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/tasks.h"
#include "game/rules/tasks/signIns.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/rowLooks.h"

COMPONENT(SignInItemCtrl);

void SignInItemCtrl::InitSignInItem(int id, State type) {
    setLook(*find<Image>(), type == Signed ? RowLook::done : type == Due ? RowLook::ready : RowLook::plain);
    day->setText(type == Due ? LocalLanguage::GetTips(tips::today)
                             : LocalLanguage::GetTipsFormat(tips::dayNumber, id));
    day->setColor(*Theme::color(type == Signed ? "textSoft" : "text"));
    rewards->show(signIns::present(id), type == Signed);
    // The handler sits on this button, so days that aren't due can't be tapped though they have
    // one, too.
    btnToday->object().setActive(type == Due);
}

void SignInItemCtrl::onTap(std::function<void()> call) { btnToday->onClick(std::move(call)); }
