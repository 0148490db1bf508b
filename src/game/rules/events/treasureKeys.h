#pragma once
#include <string>
#include <string_view>

class Random;

// While the treasure is hidden, one victory in ten finds a key, up to a limit. Answers with how many so many
// victories have found, and books them.
int findTreasureKeys(int victories, Random& chance);
bool canFindTreasureKeys();

// Where else keys come from. Whatever is taken is marked, granted and shown in one go, and only if it is due.
namespace treasureKeys {

bool isOfUse(std::string_view reward);  // keys open nothing while Lost Property is closed
// Then they turn into gold at once, so whoever gives one gives that.
inline constexpr int goldEach = 10000;  // players are told beforehand, by text 3189
std::string ofUse(std::string_view reward);

inline constexpr int diamondsEach = 100, soldADay = 30;

bool hasAdvertKey();  // one a day
void takeAdvertKey();

int ofCrown(int crown);  // what each of the three cards brings; once, while the treasure is hidden
bool isCrownOwned(int crown);
bool isCrownTaken(int crown);
void takeOfCrown(int crown);

int leftToday();   // for diamonds
int affordable();  // of those
void buy(int count);

inline constexpr int unlimited = -1;
int offersLeft(int offer);  // how often it can still be bought

}  // namespace treasureKeys
