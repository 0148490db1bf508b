#pragma once

// A player may like five others a day, and each of them once.
namespace dailyLikes {

bool isAnyLeft();
bool isGivenTo(int uid);  // today

}  // namespace dailyLikes
