/*
 * Gives the player another name at a price that rises with the number of renames. The panel shows
 * the price and sends the request. When the answer comes, takeAnswer closes the panel and tells
 * the result, while the booking for "changename" writes the name, counts the rename and takes the
 * diamonds. The booking uses nothing of the panel, so it doesn't matter whether that is still
 * open.
 */
#include <fmt/format.h>

#include <algorithm>

#include "engine/base/letters.h"
#include "engine/base/lists.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/account.h"
#include "game/core/names/items.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/settings/account.h"
#include "game/core/names/sources.h"
#include "game/core/names/tips/account.h"
#include "game/net/OnceRequests.h"
#include "game/player/CacheUserData.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/ui/parts/PriceButton.h"

namespace {
constexpr int dearestRename = 2, diamondsPerRename = 100;

// The first one is free, the second costs less than all others.
int renamePrice() {
    // Renames counted as 0, 1, 2 and 3 cost 0, 100, 200 and again 200 diamonds; the clamp also
    // turns a negative count into a free rename.
    return std::clamp(SettingMng::Get(settings::renameCount), 0, dearestRename) * diamondsPerRename;
}

// Called only for answers that are not fine. A number without a case of its own gets the general
// tip.
int refusal(int answer) {
    switch (answer) {
        case 2:
            return tips::nameTaken;
        case 4:
            return tips::nameForbidden;
        case 5:
            return tips::nameTooLong;
        default:
            return tips::nameFailed;
    }
}

void takeAnswer(const JsonCommonData& reply) {
    GameMng::HideLoading();
    if (reply.isFine()) GameMng::GoBack(panels::rename);
    ServerMng::ShowNotice(LocalLanguage::GetTips(reply.isFine() ? tips::nameChanged : refusal(reply.rlt)));
}

void tellOfSilence() {
    GameMng::HideLoading();
    ServerMng::ShowNotice(LocalLanguage::GetTips(tips::nameLate));
}
}  // namespace

// The diamonds go with the server's yes, whenever it comes.
BOOKING("changename", const Json& asked, const Json&) {
    // The price has to be read before the count goes up: afterwards the first rename would cost
    // 100 instead of nothing.
    const int price = renamePrice();
    // The new name is taken from what was asked, not from the answer.
    ServerMng::NickName = asked["nickname"].toText();
    CacheUserData::UpdateName(*ServerMng::NickName);
    SettingMng::Add(settings::renameCount, 1);
    if (price > 0) ItemMng::AddItem(items::diamonds, -price, sources::spent, true);
    // The settings panel listens for this and writes the new name.
    fire(events::userInfoChanged);
}

// Gives the player another name, if the server agrees.
class ChangeNamePanelCtrl : public Component {
public:
    FIELDS(input, letters, nowName, count, btnConfirm)

private:
    void onStarted() override;
    void countLetters();
    void redraw();
    void change();

    InputField* input = nullptr;
    Text* letters = nullptr;  // typed, of those that fit
    Text* nowName = nullptr;
    Text* count = nullptr;
    PriceButton* btnConfirm = nullptr;
};
COMPONENT(ChangeNamePanelCtrl);

void ChangeNamePanelCtrl::onStarted() {
    redrawWithSave(*this, &ChangeNamePanelCtrl::redraw);
    input->onChange([this](const std::string&) { countLetters(); });
    // The callback tells of later changes only, so the first count is written by hand.
    countLetters();
}

void ChangeNamePanelCtrl::countLetters() {
    // Only characters that beginsLetter accepts are counted, so the number can be smaller than the
    // size of the text.
    const auto typed = std::ranges::count_if(input->text(), beginsLetter);
    letters->setText(fmt::format("{}/{}", typed, input->mostCharacters()));
}

void ChangeNamePanelCtrl::redraw() {
    nowName->setText(ServerMng::GetNickName());
    count->setText(LocalLanguage::GetTipsFormat(tips::renames, SettingMng::Get(settings::renameCount)));
    const int price = renamePrice();
    // The booking works out its price with the same function, so what is shown is what is taken as
    // long as the count hasn't changed in between.
    btnConfirm->offer(price > 0 ? Price::things(items::diamonds, price) : Price::free(),
                      [this] { change(); });
}

void ChangeNamePanelCtrl::change() {
    // Blanks at the ends are cut off first, so "Wren" with a blank behind it is still the old name
    // and is refused.
    const std::string name(trimmed(input->text()));
    if (name.empty() || name == *ServerMng::NickName) return Util::ShowTip(tips::nameMissing);
    if (GameMng::IsShowingLoading()) return;  // two taps are one request
    // Until the last one is answered, another costs more than its button says, and could be undone by it.
    if (!OnceRequests::notes("changename").empty()) return tellOfSilence();
    GameMng::ShowLoadinguiPanel();
    ServerMng::Instance().ReqChangeName(name, {noOwner, takeAnswer}, {noOwner, tellOfSilence});
}
