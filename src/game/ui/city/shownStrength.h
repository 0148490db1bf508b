#pragma once

// Notes in the save how strong hero and dragon are. Others read it on our card, and our towers count with it
// in their debates.
void noteShownStrength();
