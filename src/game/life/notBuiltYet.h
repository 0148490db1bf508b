#pragma once

// What machine players live from although they do not do it: the adverts that they watch.
namespace notBuiltYet {

void payDay(int adverts);

}  // namespace notBuiltYet
