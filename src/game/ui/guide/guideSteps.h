#pragma once
#include <string_view>

// What single steps of the guides mean beyond a touch. A step is named "guide|step".
namespace guideSteps {

// The player has done by himself what the rest of this guide shows.
bool isUnnecessary(std::string_view step);

// Before its control is looked for.
void prepare(std::string_view step);

// For these the control itself is not pressed: a newcomer gets the parcel for free.
bool isPresent(std::string_view step);

// Its control has been touched.
void goOnAfter(std::string_view step);

}  // namespace guideSteps
