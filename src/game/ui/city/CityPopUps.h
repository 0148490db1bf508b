#pragma once

// What greets the player in the city, one after the other: each time the last panel has been closed, the next
// one comes. Offers wait until he has closed the list that he has come back to. Once nothing is left, it
// rests until Config::hasCheckPop is cleared after a battle or by a new day.
class CityPopUps {
public:
    static void begin();  // the player has come into the city
    static void CheckPopUp();

private:
    static void showNext(bool isReading);
};
