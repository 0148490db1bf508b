#pragma once
#include <string>

#include "game/growth/ArtiManager.h"

struct ArtifactEntry;
struct Picture;

// What artifacts give, as panels say it.
std::string nameOf(const ArtifactEntry& entry);    // "Attack"
std::string nameInList(int entry);                 // "Attack (%)", since points have the same name
std::string amountOf(const ArtifactEntry& entry);  // "+6%"
std::string nameOfItem(int item);
void tellOf(const ArtiManager::Refund& gained);  // in a toast, if there is any
std::string nameOfSuit(int suit);
const Picture* pictureOfSuit(int suit);  // one of its things
// Of a set of flags, SuitEum: "Sharp Eyes, Odd Jobs", "Sharp Eyes, 3 more" or "Any".
std::string wordsOfSuits(unsigned set);
