/*
 * Finds room for strips by best fit: the smallest gap that is high enough in a page already begun,
 * else the top of an empty page, else a new page at the end.
 */
#include "engine/render/PageSpace.h"

#include <algorithm>

PageSpace::Strip PageSpace::take(int height) {
    Strip strip = bestGap(height);
    if (strip.page < 0) strip = {freePage(), 0, height};
    if (strip.page == static_cast<int>(strips.size())) strips.emplace_back();
    std::vector<Strip>& page = strips[strip.page];
    // Sorted by y, because bestGap walks the strips from above and takes what lies between two of
    // them as free.
    page.insert(std::ranges::upper_bound(page, strip.y, {}, &Strip::y), strip);
    return strip;
}

void PageSpace::giveBack(const Strip& strip) {
    // Strips of a page do not overlap, so y alone tells which one is meant.
    std::erase_if(strips[strip.page], [&strip](const Strip& one) { return one.y == strip.y; });
}

int PageSpace::pagesInUse() const {
    return static_cast<int>(std::ranges::count_if(strips, [](const auto& page) { return !page.empty(); }));
}

PageSpace::Strip PageSpace::bestGap(int height) const {
    Strip best;
    // One more than a gap can have, so that even a whole page would count. Among equal gaps the
    // first one stays.
    int leastHeight = pageHeight + 1;
    for (int page = 0; page < static_cast<int>(strips.size()); ++page) {
        // Empty pages are left to freePage, so that begun ones fill up first.
        if (strips[page].empty()) continue;
        int y = 0;
        const auto look = [&](int end) {
            if (end - y < height || end - y >= leastHeight) return;
            leastHeight = end - y;
            best = {page, y, height};
        };
        for (const Strip& strip : strips[page]) {
            look(strip.y);
            y = strip.y + strip.height;
        }
        look(pageHeight);
    }
    return best;
}

int PageSpace::freePage() const {
    const auto empty = std::ranges::find_if(strips, [](const auto& page) { return page.empty(); });
    return static_cast<int>(empty - strips.begin());
}
