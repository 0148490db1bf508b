#pragma once

class Object;
struct Picture;

// What a cell says about the thing in it, each corner with one task: upper left who has it or where it
// belongs, upper right what is to be done, lower left the lock, lower right how many. Most cells of a list
// have none, so a mark is made when it is first shown. They stand in prefabs/parts/marks.
enum class Mark {
    Better,  // than what is worn
    Fresh,   // never looked at
    Ticked,
    Chosen,
    Ready,  // waits for the player
    Taken,
    Closed
};

void showMark(Object& cell, Mark mark, bool isOn = true);
void showOwner(Object& cell, const Picture* face);  // none: nobody has it
void showStars(Object& cell, int stars);            // of five
void hideMarks(Object& cell);
