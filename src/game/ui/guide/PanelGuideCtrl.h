#pragma once
#include <array>
#include <string>

#include "engine/ui/UiRect.h"

class Button;
class Image;
class Text;

// Shows the one control that a step is about: all else is dark, a hand points at it, and a bubble says why.
// It follows its control, and a tap there is passed on to it.
class PanelGuideCtrl : public Component {
public:
    FIELDS(bg, shade, rim, touch, btnSkip, hand, tipBg, tip)

    void Init(const std::string& control, int guideId, int seq);

private:
    void onCreated() override;
    void onDestroyed() override;
    void onLateFrame(float seconds) override;
    void follow();
    void lightUp(const Rect& hole);
    void makeRoom(const Rect& control);
    void PlaceHand(const Rect& control);
    void PlaceTip(const Rect& control);
    void DoTouched();
    void close();

    Ref<UiRect> target;
    std::string m_key;  // the step
    Rect shown;         // where the control was last
    bool isHandAbove = false;

    Object* bg = nullptr;            // what makes all else dark, and takes its touches
    std::array<UiRect*, 4> shade{};  // left of the control, right, below and above
    UiRect* rim = nullptr;           // its round corners
    Button* touch = nullptr;         // over the control
    Button* btnSkip = nullptr;
    Object* hand = nullptr;
    Image* tipBg = nullptr;
    Text* tip = nullptr;
};
