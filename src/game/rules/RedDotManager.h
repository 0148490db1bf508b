#pragma once

// Which red dots are on. RedDotTable hangs them below each other: one with others below it is on when one of
// those is, as far as the player can get there. The rules of the others are told with RED_DOT.
class RedDotManager {
public:
    static bool GetRedDot(int id);
    // Its own rule. key1: of one tower, stage and so on; 0 of any.
    static bool isRedDotOn(int id, int key1);
    // What a control shows: nothing while its feature is closed.
    static bool isShown(int id, int key);
};
