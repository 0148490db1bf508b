#pragma once

// The hero alone with a crowd that can take it, to look at his skills in a window. Tab gives him the next
// one, Enter its next level.
void trySkill(int skill);
