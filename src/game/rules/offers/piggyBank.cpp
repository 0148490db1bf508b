/*
 * Decides when a bank of diamonds counts as full, how it looks, and whether it may be opened. One
 * counter in the settings holds the savings, and the IapTable row supplies the size, the contents
 * and, through SetId, the setting that remembers the opening.
 */
#include "game/rules/offers/piggyBank.h"

#include "game/configdb/ExcelDB.h"
#include "game/configdb/itemTables.h"
#include "game/core/RedDot.h"
#include "game/core/names/offers/purses.h"
#include "game/core/names/redDots/shop.h"
#include "game/core/names/settings/offers.h"
#include "game/core/names/sources/shop.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"

// The size is the number in the first reward entry; a row without entries gives 0.
int piggyBank::sizeOf(const IapTable& bank) {
    const std::vector<rewards::Entry> contents = rewards::read(bank.Item);
    return contents.empty() ? 0 : contents.front().number(1);
}

void piggyBank::markSeen(const IapTable& bank) {
    // Banks follow each other by Id. The setting only rises, and stays as it is when there is no
    // next row.
    const int next = bank.Id + 1;
    if (ExcelDB::Instance().IapTable(next) && SettingMng::Get(settings::piggyBankOffer) < next)
        SettingMng::Set(settings::piggyBankOffer, next);
}

bool piggyBank::isFull(const IapTable& bank) { return SettingMng::Get(settings::piggyBank) >= sizeOf(bank); }

std::string_view piggyBank::pictureOf(const IapTable& bank) {
    constexpr int pinkOnes = 2;
    const IapTable* const first = ExcelDB::Instance().IapTable(offers::firstPiggyBank);
    // Counted from the first bank's SetId: distances 0 and 1 get the plain picture, 2 and more the
    // golden one.
    return first && bank.SetId - first->SetId >= pinkOnes ? "icons/piggy-golden" : "icons/piggy";
}

bool piggyBank::open(const IapTable& bank) {
    if (!isFull(bank) || SettingMng::GetIapCount(bank.Id) <= 0 || SettingMng::Get(bank.SetId) > 0)
        return false;
    // Marked and emptied before the reward is shown, so another call for this bank is turned away.
    SettingMng::Set(bank.SetId, 1);
    SettingMng::Set(settings::piggyBank, 0);
    GameMng::ShowRewardPanel(bank.Item, sources::piggyBank);
    return true;
}

// It has been paid for and can be opened.
RED_DOT(redDots::piggyBank) {
    const IapTable* const bank = GameMng::currentPiggyBank();
    return bank && SettingMng::GetIapCount(bank->Id) > 0 && piggyBank::isFull(*bank);
}
