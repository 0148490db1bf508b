#pragma once
struct IapTable;

namespace piggyBank {
int sizeOf(const IapTable& bank);  // how many diamonds fill it
}
