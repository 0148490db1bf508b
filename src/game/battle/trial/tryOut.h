#pragma once

// A quiet battle in a window, to look at one thing after the other.

// The hero's skills on a crowd that can take it. Tab gives him the next one, Enter its next level.
void trySkill(int skill);
// A monster that marches and does what it can. Right and Left bring the next one and the one before, Enter
// sends it home.
void tryMonster(int id);
