#pragma once
#include <string>
#include <string_view>

// Codes that bring something, each once. Some are in the game itself, the server knows the others.
namespace giftCodes {

std::string plain(std::string_view typed);  // as it goes to the server: without blanks

// What came of one of the game's own. The reward is granted and shown.
enum class Answer { NotOurs, Given, Used, NeedsStage, NeedsPurchase };
Answer tryOwn(std::string_view typed);
inline constexpr int stageNeeded = 5;

// Of those that the server has taken, as the player typed them.
bool IsUsed(std::string_view typed);
void remember(std::string_view used);

}  // namespace giftCodes
