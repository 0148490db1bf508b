#pragma once
#include "engine/object/Component.h"
#include "game/growth/ArtiManager.h"

class Button;
class Countdown;
class Image;
class Slider;
class Text;

// Boxes of one kind: how many wait, how far the next one is, and the suits that the player hopes for.
class ArtiBoxTrackView : public Component {
public:
    FIELDS(icon, title, left, progress, counted, btnSuits, suitNames, btnOnce, btnTen, tenText, filling,
           offer, ends)
    void show(ArtiManager::BoxTrack of);

private:
    void onCreated() override;
    void openBoxes(int count);
    void chooseSuits();
    unsigned suits() const;

    ArtiManager::BoxTrack track = ArtiManager::Level4;

    Image* icon = nullptr;
    Text* title = nullptr;
    Text* left = nullptr;
    Slider* progress = nullptr;
    Text* counted = nullptr;
    Button* btnSuits = nullptr;
    Text* suitNames = nullptr;
    Button* btnOnce = nullptr;
    Button* btnTen = nullptr;
    Text* tenText = nullptr;
    Object* filling = nullptr;  // all that is said of boxes
    Object* offer = nullptr;    // in its place where none come
    Countdown* ends = nullptr;  // only the second track ends
};
