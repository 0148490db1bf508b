#pragma once
#include "engine/object/Component.h"

// What a figure gets at every tenth level, each time a new picture: flowers and flags around a tower, or what
// Kettle wears. They lie in the folder `drawings` by number up to `last`; `setting` is where the level
// stands.
//     <Sprite with="Trimmings" setting="16" drawings="figures/dragon/worn" last="9"/>
class Trimmings final : public Component {
public:
    static void showOf(int uid, Object& figure);  // figures show the levels of the player himself until then

    void visitFields(FieldVisitor& visitor) override;

private:
    void onStarted() override;
    void redraw();

    int setting = 0;
    std::string drawings;
    int last = 0;
    int owner = 0;
    int shown = 0;
};
