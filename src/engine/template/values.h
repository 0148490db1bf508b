#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Name.h"
#include "engine/base/Vec2.h"

// How attributes write values. Each answers false, and leaves the field as it is, when the text is none of
// its kind.
bool readValue(std::string_view text, bool& field);  // true, false
bool readValue(std::string_view text, int& field);
bool readValue(std::string_view text, float& field);
bool readValue(std::string_view text, std::string& field);
bool readValue(std::string_view text, Name& field);
bool readValue(std::string_view text, Vec2& field);  // "640 420", or one number for both
// A colour of the theme or "#FFC42E", then its alpha: "ink 0.3".
bool readValue(std::string_view text, Color& field);
// One of the names, such as "left" or "Left".
bool readChoice(std::string_view text, std::span<const std::string_view> names, int& field);

// The items of a list: with blanks between them, or with commas when an item itself has blanks.
std::vector<std::string> splitList(std::string_view text);

// "theme/frame" is short for "Assets/theme/frame.png".
std::string contentPath(std::string_view text, std::string_view ending);
// File name without folder and ending.
std::string_view stemOf(std::string_view path);
