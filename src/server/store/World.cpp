/*
 * Tells the server's time, the system clock moved by clockOffset seconds.
 */
#include "server/store/World.h"

#include <ctime>

std::int64_t World::now() const { return std::time(nullptr) + clockOffset; }
