#pragma once

// Nobody is asked for money before he knows the game.
bool mayAskForMoney();
