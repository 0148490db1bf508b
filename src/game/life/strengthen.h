#pragma once

// Makes of what the player owns all that the panels let him make of it, by the functions that they call: he
// opens parcels, wears the best, fuses and merges, fits antiques into towers, and raises whatever is the
// cheapest for its kind until he can pay for nothing more.
void strengthen();
