#pragma once

class Image;

// The paper below one entry of a list. Those that wait for the player have a honey rim and stand first; what
// is done steps back.
enum class RowLook { plain, ready, own, done };
void setLook(Image& ground, RowLook look);
