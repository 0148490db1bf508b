#include "game/rules/piggyBank.h"

#include "game/configdb/ExcelDB.h"
#include "game/player/rewards.h"

int piggyBank::sizeOf(const IapTable& bank) {
    const std::vector<rewards::Entry> contents = rewards::read(bank.Item);
    return contents.empty() ? 0 : contents.front().number(1);
}
