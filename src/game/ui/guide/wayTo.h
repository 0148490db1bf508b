#pragma once

// Where the player does what a statistic counts, or a setting when that is 0. Tasks, achievements and
// missions lead there.
bool isWayKnown(int statistic, int setting = 0);
// Closes all panels and turns to the right page of the city and the right part of it; or says what opens it.
void showWayTo(int statistic, int setting = 0);
// The same, for the shelf that sells this item: diamonds or gold.
void showWayToMore(int item);
