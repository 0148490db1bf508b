#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/object/Component.h"

class Template;

// Tabs for pages that others have written: there are as many as there are titles, and none for a single one.
class PageTabs : public Component {
public:
    FIELDS(tab)
    // Opens the first one.
    void show(const std::vector<std::string>& titles, std::function<void(int page)> open);

private:
    const Template* tab = nullptr;
};
