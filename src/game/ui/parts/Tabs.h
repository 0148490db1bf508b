#pragma once
#include <functional>
#include <vector>

#include "engine/object/Component.h"

class Toggle;

// Toggles side by side, one of which is on: flat ones on paper, or those of the thumb bar.
//     tabs->onOpen([this](int page) { show(page); });
class Tabs : public Component {
public:
    FIELDS(tabs)
    // Called at once for the one that is open, and for each that opens from then on.
    void onOpen(std::function<void(int index)> call);
    // Each shows its page and hides the others, before the call.
    void turnPages(std::vector<Object*> pages, std::function<void(int index)> call = {});
    void open(int index);
    int current() const;

private:
    void onCreated() override;

    std::vector<Toggle*> tabs;
    std::function<void(int)> opened;
};
