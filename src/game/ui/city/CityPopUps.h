#pragma once

// What greets the player in the city. At the start of the game that is one thing at most, such as a present.
// After a battle it is one after the other: each time the last panel has been closed, the next one comes. An
// offer is among them after a defeat on the road or at the end of a region, once a day at most: whoever has
// won goes on, and whoever has come back to a list reads it. Once nothing is left, it rests until
// Config::hasCheckPop is cleared after a battle or by a new day.
class CityPopUps {
public:
    static void begin();  // the player has come into the city
    static void CheckPopUp();

private:
    static void greetFirst();
    static void showNext(bool isReading);
};
