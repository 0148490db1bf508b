#pragma once

class Random;

// While the treasure is hidden, one victory in ten finds a key, up to a limit. Answers with how many so many
// victories have found, and books them.
int findTreasureKeys(int victories, Random& chance);
