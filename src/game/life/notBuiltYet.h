#pragma once

// What adverts pay machine players, as long as those can't watch any.
namespace notBuiltYet {

void payDay(int adverts);  // so many of them

}  // namespace notBuiltYet
