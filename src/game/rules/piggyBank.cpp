/*
 * Tells how much fills a piggy bank and when its red dot shows. Before the bank is bought, the dot
 * depends on the id in piggyBankOffer, which markSeen moves on; afterwards on whether the savings
 * reach sizeOf.
 */
#include "game/rules/piggyBank.h"

#include "game/configdb/ExcelDB.h"
#include "game/core/RedDot.h"
#include "game/core/names/offers.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"

int piggyBank::sizeOf(const IapTable& bank) {
    const std::vector<rewards::Entry> contents = rewards::read(bank.Item);
    return contents.empty() ? 0 : contents.front().number(1);
}

void piggyBank::markSeen(const IapTable& bank) {
    const int next = bank.Id + 1;
    // The stored id only moves forward here, so looking at an older bank again changes nothing.
    if (ExcelDB::Instance().IapTable(next) && SettingMng::Get(settings::piggyBankOffer) < next)
        SettingMng::Set(settings::piggyBankOffer, next);
}

// Either it can be opened, or nobody has looked at it yet.
RED_DOT(redDots::piggyBank) {
    const IapTable* const bank = GameMng::currentPiggyBank();
    if (!bank) return false;
    if (SettingMng::GetIapCount(bank->Id) > 0)
        return SettingMng::Get(settings::piggyBank) >= piggyBank::sizeOf(*bank);
    const int unseen = SettingMng::Get(settings::piggyBankOffer);
    // While 0 is stored, the first bank is the unseen one.
    return bank->Id == (unseen > 0 ? unseen : offers::firstPiggyBank);
}
