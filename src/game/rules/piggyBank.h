#pragma once
struct IapTable;

namespace piggyBank {
int sizeOf(const IapTable& bank);     // how many diamonds fill it
void markSeen(const IapTable& bank);  // the next one is news again
}  // namespace piggyBank
