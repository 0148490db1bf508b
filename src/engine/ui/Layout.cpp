/*
 * Gives rectangles their places and sizes, once for all changes of a frame. touch() puts a layout
 * into the queue and passes the word to the layout around it; the queue then calls arrange() on
 * each. That first fits the layout's own size, then hands the collected parts and the padded area
 * to place(). Lines, grids and fitters differ in place() and contentSize(), and lines and grids
 * align by contentSize(), so the two have to agree.
 */
#include "engine/ui/Layout.h"

#include "engine/base/Log.h"
#include "engine/object/World.h"

// Layouts that wait for the end of the frame. What fits its own content comes before what stands around it.
struct LayoutQueue : WorldPart {
    static LayoutQueue& current() { return World::current().part<LayoutQueue>(); }
    void afterFrame() override { run(); }
    void run() {
        constexpr std::size_t most = 100'000;
        // Goes by index, since arranging may append layouts and so move the vector's storage. What
        // is appended is still handled in this run.
        for (std::size_t i = 0; i < waiting.size(); ++i) {
            if (i == most) {
                Log::errorOnce("layouts never come to rest");
                break;
            }
            Layout* const layout = waiting[i];
            if (!layout) continue;
            guarded(*layout, "layout", [layout] { layout->arrange(); });  // a scroll view calls its handlers
            layout->isWaiting = false;  // not before: placing the parts has touched it
        }
        waiting.clear();
    }

    std::vector<Ref<Layout>> waiting;
};

void Layout::onEnabled() {
    // Inner layouts find this one through the pointer on its rectangle, in touch() and
    // isSizedFromOutside().
    rect().layout = this;
    LayoutQueue::current();
    touch();
}

void Layout::onDisabled() {
    rect().layout = nullptr;
    isWaiting = false;
}

// Queues itself before the layout around it, so that the outer one measures sizes which the inner
// one has already fitted. A layout that waits already passes nothing on, which also ends the
// climb.
void Layout::touch() {
    if (isWaiting || !isWorking()) return;
    isWaiting = true;
    LayoutQueue::current().waiting.emplace_back(this);
    const UiRect* const around = rect().outer();
    if (around && around->layout) around->layout->touch();  // we may want another size now
}

void Layout::arrangeAll() { LayoutQueue::current().run(); }

void Layout::setPadding(float left, float bottom, float right, float top) {
    padding = {left, bottom, right, top};
    touch();
}

void Layout::setAlign(Align across, VerticalAlign down) {
    align = across;
    vertical = down;
    touch();
}

void Layout::setFits(bool width, bool height) {
    fitsWidth = width;
    fitsHeight = height;
    touch();
}

void Layout::visitFields(FieldVisitor& visitor) {
    visitor.value("padding", padding);
    visitor.value("align", align);
    visitor.value("vertical", vertical);
    visitor.value("fitsWidth", fitsWidth);
    visitor.value("fitsHeight", fitsHeight);
    // Comes after the fields, since a visitor that writes them changes the arrangement.
    touch();
}

// Leaves out parts that are switched off, have no rectangle or ask to be ignored. The order of the
// children becomes the order in the line or grid.
void Layout::collect(std::vector<UiRect*>& parts) const {
    for (const Object* part : object().children()) {
        UiRect* const inner = part->isSelfActive() ? part->find<UiRect>() : nullptr;
        const LayoutElement* const element = inner ? part->find<LayoutElement>() : nullptr;
        if (inner && !(element && element->isIgnored())) parts.push_back(inner);
    }
}

Vec2 Layout::preferredSize(float width) {
    std::vector<UiRect*> parts;
    collect(parts);
    // A width of 0 means no limit, so a real limit must not shrink to 0: a width of 100 with 120
    // of padding leaves 1.
    const float inner = width > 0.0f ? std::max(width - paddingSize().x, 1.0f) : 0.0f;
    return contentSize(parts, inner) + paddingSize();
}

// Whoever sizes us has asked already how wide we want to be, and may have less room: we would never agree.
bool Layout::isSizedFromOutside() const {
    // arrangedBy is written when the layout around arranges its parts. Until that has happened,
    // this one still finds its own width.
    const UiRect* const around = rect().outer();
    return around && around->layout && rect().arrangedBy == around->layout && around->layout->setsWidths();
}

void Layout::arrange() {
    // onDisabled() clears the flag but leaves the entry in the queue, which then does nothing
    // here. The same goes for a second entry after switching off and on again, unless something
    // has touched the layout in between.
    if (!isWaiting) return;
    const bool findsWidth = fitsWidth && !isSizedFromOutside();
    if (findsWidth || fitsHeight) {
        // Where the width is not ours to find, the height is asked for at the present width,
        // because text that wraps gets higher as it gets narrower.
        const Vec2 now = rect().size(), wanted = preferredSize(findsWidth ? 0.0f : now.x);
        rect().setSize({findsWidth ? wanted.x : now.x, fitsHeight ? wanted.y : now.y});
    }
    std::vector<UiRect*> parts;
    collect(parts);
    for (UiRect* part : parts) part->arrangedBy = this;
    // Read after setSize(), which may have changed it.
    const Rect area = rect().area();
    place(parts, {area.min + Vec2{padding[0], padding[1]}, area.max - Vec2{padding[2], padding[3]}});
}

void Layout::put(UiRect& part, Vec2 lowerLeft) {
    // The area is measured from the part's own origin. If it begins at (-50, -20), a lower left
    // corner at (10, 10) needs the local position (60, 30).
    part.object().setLocalPosition(lowerLeft - part.area().min);
}

Vec2 Layout::aligned(Vec2 size, const Rect& space) const {
    // Alignments 0, 1 and 2 become shares 0, 0.5 and 1 of the free space; the vertical one is
    // turned round, as y grows upwards. A size of 40 in 100 begins at 0, 30 or 60. With a share of
    // 0.5, what is too large sticks out equally on both sides.
    const Vec2 share{static_cast<float>(align) / 2.0f, 1.0f - static_cast<float>(vertical) / 2.0f};
    return space.min + (space.size() - size) * share;
}

// ---- lines ----

COMPONENT(VerticalLayout);
COMPONENT(HorizontalLayout);

void LineLayout::setSpacing(float units) {
    spacing = units;
    touch();
}

void LineLayout::setSizesParts(bool width, bool height) {
    sizesWidth = width;
    sizesHeight = height;
    touch();
}

void LineLayout::setStretchesParts(bool width, bool height) {
    stretchesWidth = width;
    stretchesHeight = height;
    touch();
}

void LineLayout::visitFields(FieldVisitor& visitor) {
    visitor.value("spacing", spacing);
    visitor.value("sizesWidth", sizesWidth);
    visitor.value("sizesHeight", sizesHeight);
    visitor.value("stretchesWidth", stretchesWidth);
    visitor.value("stretchesHeight", stretchesHeight);
    Layout::visitFields(visitor);
}

Vec2 LineLayout::ownSize(UiRect& part) const {
    // The remembered size holds only while the part still has the size that stretch() gave it.
    // Stretched from 50 to 80 it counts as 50; if something else has since made it 60, it counts
    // as 60.
    const auto known = std::ranges::find_if(
        stretched, [&part](const Stretched& one) { return one.part == &part && one.size == part.size(); });
    return known == stretched.end() ? part.size() : known->own;
}

void LineLayout::stretch(UiRect& part, Vec2 size) {
    // Must be read before the old entry goes and the size changes. The new entry keeps the size
    // read back from the part, because ownSize() compares for equality.
    const Vec2 own = ownSize(part);
    std::erase_if(stretched, [&part](const Stretched& one) { return !one.part || one.part == &part; });
    part.setSize(size);
    stretched.push_back({&part, own, part.size()});
}

Vec2 LineLayout::wantedSize(UiRect& part, float width) const {
    Vec2 size = ownSize(part);
    // The width is settled before the height, which may depend on it. In a column 200 wide, a part
    // that wants 260 gets 200 and is asked for its height at 200. In a row the width sets no limit
    // here; place() shortens the longest part instead.
    const bool takesAll = goesDown && stretchesWidth && width > 0.0f;
    if (sizesWidth && !takesAll) size.x = part.preferredSize(0.0f).x;
    if (takesAll || (goesDown && sizesWidth && width > 0.0f && size.x > width)) size.x = width;
    if (sizesHeight) size.y = part.preferredSize(size.x).y;
    return size;
}

Vec2 LineLayout::contentSize(const std::vector<UiRect*>& parts, float width) {
    Vec2 all;
    for (UiRect* part : parts) {
        const Vec2 size = wantedSize(*part, width);
        all = goesDown ? Vec2{std::max(all.x, size.x), all.y + size.y}
                       : Vec2{all.x + size.x, std::max(all.y, size.y)};
    }
    // Three parts with a spacing of 10 have gaps of 20. The lower bound of 1 keeps the unsigned
    // subtraction from wrapping when there are no parts.
    const float gaps = spacing * static_cast<float>(std::max<std::size_t>(parts.size(), 1) - 1);
    return all + (goesDown ? Vec2{0.0f, gaps} : Vec2{gaps, 0.0f});
}

void LineLayout::place(const std::vector<UiRect*>& parts, const Rect& space) {
    if (parts.empty()) return;
    Vec2 needed = contentSize(parts, space.width());
    UiRect* givesWay = nullptr;  // what is longest, when all together are too long
    const Vec2 lacking = needed - space.size();
    const bool mayGive = goesDown ? sizesHeight : sizesWidth;
    // A row 300 wide without spacing, whose parts want 200, 80 and 60, is 40 over: the first gets
    // 160. Parts that keep their own size don't give way, and the line then runs over.
    const float over = mayGive ? std::max(goesDown ? lacking.y : lacking.x, 0.0f) : 0.0f;
    if (over > 0.0f) {
        givesWay = *std::ranges::max_element(parts, {}, [&](UiRect* part) {
            return goesDown ? wantedSize(*part, space.width()).y : wantedSize(*part, 0.0f).x;
        });
        (goesDown ? needed.y : needed.x) -= over;
    }
    const Vec2 left = space.size() - needed;
    const bool sharesRest = goesDown ? stretchesHeight && left.y > 0.0f : stretchesWidth && left.x > 0.0f;
    // Two parts of 100 in a space of 300 get 50 more each. Of the two components only the one
    // along the line is used below.
    const Vec2 more = sharesRest ? left / static_cast<float>(parts.size()) : Vec2{};
    const Vec2 begin = aligned(sharesRest ? space.size() : needed, space);
    // The upper left corner of what is left.
    Vec2 cursor{begin.x, begin.y + (sharesRest ? space.height() : needed.y)};
    for (UiRect* part : parts) {
        Vec2 size = wantedSize(*part, space.width());
        if (part == givesWay) {
            float& length = goesDown ? size.y : size.x;
            length = std::max(length - over, 1.0f);
        }
        if (goesDown) {
            size = {stretchesWidth ? space.width() : size.x, size.y + more.y};
        } else {
            size = {size.x + more.x, stretchesHeight ? space.height() : size.y};
        }
        // stretch() notes the size from before, so the next pass shares out from there and not
        // from the enlarged size.
        sharesRest ? stretch(*part, size) : part->setSize(size);
        // Across the line each part is aligned by itself; along it the cursor decides.
        const Vec2 own = aligned(size, space);
        put(*part, goesDown ? Vec2{own.x, cursor.y - size.y} : Vec2{cursor.x, own.y});
        cursor += goesDown ? Vec2{0.0f, -size.y - spacing} : Vec2{size.x + spacing, 0.0f};
    }
}

// ---- cells ----

COMPONENT(GridLayout);

void GridLayout::setCells(Vec2 size, Vec2 gaps, int count) {
    cell = size;
    spacing = gaps;
    columns = count;
    touch();
}

void GridLayout::visitFields(FieldVisitor& visitor) {
    visitor.value("cell", cell);
    visitor.value("spacing", spacing);
    visitor.value("columns", columns);
    visitor.value("centresRest", centresRest);
    Layout::visitFields(visitor);
}

int GridLayout::columnsFor(float width) const {
    if (columns > 0) return columns;
    if (width <= 0.0f) return 1 << 20;  // nobody sets a limit
    // A row has one gap fewer than cells, so one gap is added to the width: 320 with cells of 100
    // and gaps of 10 makes 330 / 110 = 3. The 0.01 keeps rounding from losing a column that just
    // fits.
    return std::max(1, static_cast<int>((width + spacing.x + 0.01f) / std::max(cell.x + spacing.x, 1.0f)));
}

Vec2 GridLayout::sizeOf(int across, int down) const {
    return (cell + spacing) * Vec2{static_cast<float>(across), static_cast<float>(down)} - spacing;
}

Vec2 GridLayout::contentSize(const std::vector<UiRect*>& parts, float width) {
    const int count = static_cast<int>(parts.size()), across = std::min(columnsFor(width), count);
    // Rounds the rows up: 7 parts in 3 columns take 3. Without parts, across is 0 and must not
    // divide.
    return count == 0 ? Vec2{} : sizeOf(across, (count + across - 1) / across);
}

void GridLayout::place(const std::vector<UiRect*>& parts, const Rect& space) {
    const Vec2 size = contentSize(parts, space.width());
    const int across = columnsFor(space.width());
    const Vec2 begin = aligned(size, space);
    // 7 parts in 3 columns leave a rest of 1. With cells of 100 and gaps of 10 the free width is
    // 320 - 100 = 220, so centring moves that part in by 110. A single row needs none of this,
    // since its size already counts only its own parts.
    const int count = static_cast<int>(parts.size()), rest = count > across ? count % across : 0;
    const float free = rest > 0 ? size.x - sizeOf(rest, 1).x : 0.0f;
    for (int i = 0; i < count; ++i) {
        // The far corner of the cell, counted from the upper left; the cell's own lower left
        // corner follows from it.
        const Vec2 last = sizeOf(i % across + 1, i / across + 1);
        const float inwards = centresRest && i >= count - rest ? free / 2.0f : 0.0f;
        parts[i]->setSize(cell);
        put(*parts[i], {begin.x + last.x - cell.x + inwards, begin.y + size.y - last.y});
    }
}

// ---- single parts ----

COMPONENT(SizeFitter);
COMPONENT(LayoutElement);

Vec2 SizeFitter::contentSize(const std::vector<UiRect*>&, float width) {
    Vec2 wanted;
    for (Component* component : object().components()) {
        UiPart* const part = dynamic_cast<UiPart*>(component);
        // Asking itself would come back here without end.
        if (!part || part == this) continue;
        wanted = larger(wanted, part->preferredSize(width));
    }
    return wanted;
}

void LayoutElement::visitFields(FieldVisitor& visitor) {
    visitor.value("preferredSize", wanted);
    visitor.value("ignoresLayout", standsAside);
    rect().touchLayouts();
}
