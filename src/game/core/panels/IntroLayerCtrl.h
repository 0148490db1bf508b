#pragma once
#include <array>

#include "engine/object/Object.h"

class Button;

// What the player agrees to, to be read at leisure.
class IntroLayerCtrl : public Component {
public:
    enum Page { Ages, Agreement, Privacy };

    FIELDS(btnBack, objs)
    void Init(int page);

private:
    void onCreated() override;

    std::array<Button*, 3> btnBack{};
    std::array<Object*, 3> objs{};  // the pages
};
