#pragma once
#include "engine/object/Component.h"

class Button;
class Image;
struct SaveGemTable;

// A place for a gem, and the thread from there to what it serves. See prefabs/gems/Socket.
class GemDescItemCtrl : public Component {
public:
    FIELDS(thread, dots, shine, rim, btn, icon, deed, lockIcon)

    void Init(const SaveGemTable* gem);    // none: it is free
    void expect(const SaveGemTable& gem);  // this one would come here
    void mark();                           // its gem is in the way of another, or would go for it
    Button& Btn() const { return *btn; }

private:
    Image* thread = nullptr;
    Object* dots = nullptr;  // in place of the thread, as long as the gem is still to come
    Image* shine = nullptr;
    Object* rim = nullptr;
    Button* btn = nullptr;
    Image* icon = nullptr;
    Image* deed = nullptr;
    Object* lockIcon = nullptr;
};
