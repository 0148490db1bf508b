#pragma once

// The game's page in an outside shop: saying good morning there each day, telling friends, and a review. The
// settings name its addresses; what has none is not offered.
namespace community {

enum Step { CheckIn, Share, Review };

bool isThere();  // somebody has set where it is
bool isOffered(Step step);
bool isDone(Step step);  // checking in: today
void go(Step step);      // there, which is all that can be known of it

}  // namespace community
