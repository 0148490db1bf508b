#include "game/core/Tour.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"

TOUR_STOP("piggy-bank-fills", 65, 0.6f) {
    GameMng::ClearPanels();
    SettingMng::Set(settings::piggyBank, 1350);
    open(panels::piggyBankFills, 450, {});
}
TOUR_STOP("piggy-bank", 66) {
    GameMng::ClearPanels();
    open(panels::piggyBank);
}
TOUR_STOP("out-of-diamonds", 67) {
    GameMng::ClearPanels();
    ItemMng::CheckItem(items::diamonds, 1000000, true);
}
