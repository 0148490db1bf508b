#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"
#include "engine/base/Vec2.h"
#include "game/core/Question.h"

// Small services that all of the game uses.
namespace Util {
// ---- a line that floats up and fades ----
void ShowTip(int tip);
void ShowTip(std::string_view text);
void HideTips();  // for something to look at

// ---- texts ----
std::string FormatNum(int number);                   // 9999, 12K, 1.23M
std::string FormatPower(std::int64_t power);         // 48,210, as the language writes it
std::string TimeString(int seconds, bool needHour);  // 62:05 or 01:02:05
std::string GetRichText(std::string_view text, std::string_view color);
std::string GetQualityText(int quality, bool withColor);     // of equipment
std::string GetGemQualityText(int quality, bool withColor);  // 0 to 6
std::string WithLineBreaks(std::string text);                // the server writes each as a backslash and an n
// The number in a shop's price, whatever stands before and after it; 0 when there is none.
float GetPriceFromString(std::string_view price);

// ---- encrypted texts, in a folder for each account ----
struct Account {
    int server;
    std::string user;
};
// Who is logged in; answered by the account.
inline Question<std::optional<Account>()> account{"account"};
bool WriteFile(std::string_view file, std::string_view text);
// None when there is no such file, or somebody has spoilt it.
std::optional<std::string> ReadDecryptedText(std::string_view file);
bool SaveFileExists(std::string_view file);

// ---- files of the data folder, by names below it; false when there was nothing to do it with ----
bool StreamingCopyToPersistent(std::string_view source, std::string_view target);  // out of the package
bool Copy2Persistent(std::string_view source, std::string_view target);
bool DeleteCacheRoot(std::string_view folder);
bool DeleteAllFile(std::string_view folder);  // at any depth; the folders stay
bool DirectoryContainsPrefix(std::string_view folder, std::string_view prefix);  // a folder that begins so

// ---- flags in a number, 1 to 32 ----
bool GetBit(int value, int bitPosition);
int SetBit(int value, int bitPosition, bool isOn);

// ---- attributes ----
// Adds the second ones to the first; slowNeighbours is a factor.
void AttrAdd(OrderedMap<int, float>& attributes, const OrderedMap<int, float>& added);

// ---- geometry ----
float getRadius2D(Vec2 from, Vec2 to);  // radians; straight down when both are the same
inline float getAngle2D(Vec2 from, Vec2 to) { return degrees(getRadius2D(from, to)); }
Vec2 VectorRotate(Vec2 vector, float radians);
// The direction, turned by a right angle to the side on which b lies from a.
Vec2 GetNormalDir(Vec2 a, Vec2 b, Vec2 direction);
// What the main camera sees, less a margin. Nothing without a camera.
Rect ViewRect(float margin);
// On the canvas: the figure that the view follows. What is written over a battle keeps off it.
std::optional<Rect> WatchedFigure();
// Where the way from a to b crosses the border first, tried in the order left, top, right, bottom.
std::optional<Vec2> GetIntersectPoint(Vec2 a, Vec2 b, const Rect& border);
// Enemies come from a strip outside the view: along the edge that a ray from the origin leaves through.
std::optional<Rect> GetSpawnRect(Vec2 direction, const Rect& view);
// The same from the middle of the view. None to be found: the middle itself.
Rect GetSpawnRec2(Vec2 direction, const Rect& view);
}  // namespace Util
