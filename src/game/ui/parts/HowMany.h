#pragma once
#include <functional>

#include "engine/object/Component.h"

class Button;
class Text;

// The player takes one, some or all of what there is.
//     howMany->limit(ItemMng::ItemCount(items::chosenEquipBox));  // again when that has changed
class HowMany : public Component {
public:
    FIELDS(countText, btnMinus, btnAdd, btnMax)
    void limit(int most);  // who could have none still sees 1
    int count() const { return chosen; }
    void onChange(std::function<void()> call) { changed = std::move(call); }

private:
    void onCreated() override;
    void choose(int count);

    int chosen = 1, most = 1;
    std::function<void()> changed;
    Text* countText = nullptr;
    Button* btnMinus = nullptr;
    Button* btnAdd = nullptr;
    Button* btnMax = nullptr;
};
