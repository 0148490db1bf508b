#pragma once
#include <vector>

// Which rows of which pages are taken. Everything lies in strips as wide as a page: most of what is loaded
// together fills some pages and a part of one more, whose other rows then serve somebody else.
class PageSpace {
public:
    struct Strip {
        int page = -1;
        int y = 0;
        int height = 0;
    };

    explicit PageSpace(int pageHeight) : pageHeight(pageHeight) {}
    Strip take(int height);  // where the least is left over
    void giveBack(const Strip& strip);

    bool isInUse(int page) const { return page < static_cast<int>(strips.size()) && !strips[page].empty(); }
    int pagesInUse() const;

private:
    Strip bestGap(int height) const;
    int freePage() const;

    int pageHeight;
    std::vector<std::vector<Strip>> strips;  // by page, from above
};
