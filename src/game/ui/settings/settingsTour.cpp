/*
 * Leads a tour through the settings panels, with stops 520 to 528. Some stops open a panel with
 * nothing else around it, others type into the panel that the stop before has opened and so can't
 * stand alone.
 */
#include "engine/ui/InputField.h"
#include "game/core/names/panels/account.h"
#include "game/core/names/panels/people.h"
#include "game/core/names/settings/account.h"
#include "game/core/tour/Tour.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

namespace {
void openAlone(const Panel<>& panel) {
    GameMng::ClearPanels();
    open(panel);
}

void type(const Panel<>& panel, std::string_view text) {
    // The panel must be open already, because the result is used without a test.
    GameMng::GetPanel(panel)->findInChildren<InputField>()->setText(text);
}
}  // namespace

TOUR_STOP("settings", 520) { openAlone(panels::settings); }
TOUR_STOP("settings-name", 521) { openAlone(panels::rename); }
TOUR_STOP("settings-name-later", 522) {
    // With 3 renames the price has reached its highest, 200 diamonds.
    SettingMng::Set(settings::renameCount, 3);
    type(panels::rename, "Wren of Much");
}
TOUR_STOP("settings-friends-code", 523) { openAlone(panels::referralCode); }
TOUR_STOP("settings-password", 524) { openAlone(panels::bindAccount); }
TOUR_STOP("settings-password-typed", 525) {
    // Each input gets the same word, so the two passwords agree.
    for (InputField* input : GameMng::GetPanel(panels::bindAccount)->findAllInChildren<InputField>())
        input->setText("thermos");
}
TOUR_STOP("settings-delete", 526) { openAlone(panels::deleteAccount); }
// The confirm button wakes up only when the typed text equals the whole number.
TOUR_STOP("settings-delete-sure", 527) { type(panels::deleteAccount, std::to_string(*ServerMng::Uid)); }
TOUR_STOP("settings-review", 528) { openAlone(panels::review); }
