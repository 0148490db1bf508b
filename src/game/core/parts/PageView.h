#pragma once
#include "engine/ui/UiPart.h"
#include "engine/ui/touch/Handlers.h"

class ScrollView;
class Template;

// Pages side by side, each as wide as the window: a swipe ends on one of them. A page is made when the one
// before it is reached.
//     <PageView name="story" size="640 800"><Template name="defPage"><Image size="640
//     800"/></Template></PageView>
class PageView final : public UiPart {
public:
    using CreateItemCall = std::function<void(Object& page, int index)>;

    void InitPage(int maxPageNum, CreateItemCall fillPage);
    void SetPageIndex(int index);  // glides there
    int currentPageIndex() const { return current; }
    void onPageChanged(std::function<void(int index)> call) { changed.set(std::move(call)); }

    void visitFields(FieldVisitor& visitor) override;

private:
    void makePagesTo(int index);
    void snap();

    const Template* defPage = nullptr;
    ScrollView* view = nullptr;
    UiRect* content = nullptr;
    CreateItemCall fill;
    Handlers<int> changed;
    int pageCount = 0;
    int made = 0;
    int current = -1;
};
