/*
 * Shows a long list through few cells that are handed from item to item. show stores the list's
 * count and callback, fitCells decides how many cells the window needs, and fillCells gives them
 * their items. Scrolling repeats only fillCells, a new layout both. prepare must come first: it
 * measures the step that the others divide by.
 */
#include "game/core/parts/MyScrollView.h"

#include "engine/base/Log.h"
#include "engine/template/Template.h"
#include "engine/ui/ScrollView.h"
#include "game/core/language/LocalLanguage.h"

COMPONENT(MyScrollView);

void MyScrollView::visitFields(FieldVisitor& visitor) {
    visitor.value("itemPrefab", itemPrefab);
    visitor.value("rowDistance", rowDistance);
    visitor.value("columnDistance", columnDistance);
    visitor.value("tail", tail);
    object().findOrAdd<ScrollView>().visitFields(visitor);
}

int MyScrollView::GetStartIndex() const {
    if (itemCount == 0) return 0;
    // y grows as the list scrolls up: 250 with a step of 102 and 2 columns is row 2, item 4. The
    // clamp catches a pull beyond either end.
    const int row = static_cast<int>(content->anchoredPosition().y / step.y);
    return std::clamp(row * columns, 0, itemCount - 1);
}

Object* MyScrollView::GetItemByIdx(int index) const {
    if (index < 0 || index >= itemCount) return nullptr;
    const Cell& cell = cells[index % used];
    return cell.index == index ? &cell.rect->object() : nullptr;
}

void MyScrollView::show(int count, int columnCount, int startIndex,
                        std::function<void(Object&, int)> fillCell) {
    if (!itemPrefab) return Log::errorOnce(name() + " has no itemPrefab");
    prepare();
    // Asked before itemCount and columns change, since it means the place in the old list.
    const bool staysInPlace = startIndex == GetStartIndex();
    fill = std::move(fillCell);
    itemCount = count;
    wantedColumns = columnCount;
    // The same index may mean another item now, so no cell may count as filled.
    for (Cell& cell : cells) cell.index = -1;
    fitCells();
    if (!staysInPlace) {
        view->stop();
        content->setAnchoredPosition({0.0f, static_cast<float>(startIndex / columns) * step.y});
    }
    fillCells();
}

void MyScrollView::prepare() {
    if (view) return;
    view = &object().findOrAdd<ScrollView>();
    view->onScroll([this](Vec2) { fillCells(); });
    content = &view->content();
    content->setAnchors({0.0f, 1.0f}, {1.0f, 1.0f});
    content->setPivot({0.5f, 1.0f});
    addCell();  // tells how large they are
    const Vec2 size = cells.front().rect->size() * cells.front().rect->object().scale();
    step = {std::max(size.x + columnDistance, 1.0f), std::max(size.y + rowDistance, 1.0f)};
}

void MyScrollView::addCell() {
    Object& cell = itemPrefab->create(&content->object());
    cell.add<LocalLanguage>();
    cells.push_back({&cell.findOrAdd<UiRect>()});
}

// Its window has another size.
void MyScrollView::place(const std::vector<UiRect*>&, const Rect&) {
    if (!view) return;
    fitCells();
    fillCells();
}

void MyScrollView::fitCells() {
    const Vec2 window = view->viewport().size();
    const int columnsBefore = columns, usedBefore = used;
    // n cells have n - 1 gaps, hence the added distance: a window of 640, cells of 150 and gaps of
    // 10 give 650 / 160, so 4.
    columns =
        std::clamp(static_cast<int>((window.x + columnDistance) / step.x), 1, std::max(wantedColumns, 1));
    const int rows = (itemCount + columns - 1) / columns;
    content->setSizeDelta({0.0f, rows > 0 ? rowDistance + static_cast<float>(rows) * step.y + tail : 0.0f});
    const int rowsSeen =
        static_cast<int>(std::ceil(window.y / step.y)) + 1;  // the first and last one in part
    used = std::min(itemCount, rowsSeen * columns);
    while (static_cast<int>(cells.size()) < used) addCell();
    // Another used gives items other cells and other columns give them other places, so then all
    // are filled anew. At first used is -1, so even an empty list gets past here and hides the
    // measured cell.
    if (used == usedBefore && columns == columnsBefore) return;
    int number = 0;
    for (Cell& cell : cells) {
        cell.index = -1;
        cell.rect->object().setActive(number++ < used);
    }
}

void MyScrollView::fillCells() {
    // Near the end the start is held back: with 10 items and 4 cells it is 6 at most.
    const int first = std::min(GetStartIndex(), itemCount - used);
    for (int index = first; index < first + used; ++index) {
        Cell& cell = cells[index % used];
        // When first goes from 0 to 1 with 5 cells, only item 5 is filled, into cell 0.
        if (std::exchange(cell.index, index) == index) continue;
        put(cell);
        fill(cell.rect->object(), index);
    }
}

void MyScrollView::put(const Cell& cell) const {
    // 4 columns stand at -1.5, -0.5, 0.5 and 1.5 steps from the middle.
    const float column = static_cast<float>(cell.index % columns) - 0.5f * static_cast<float>(columns - 1);
    const auto row = static_cast<float>(cell.index / columns);
    const Vec2 size = step - Vec2{columnDistance, rowDistance};
    const Vec2 centre{column * step.x, -rowDistance - row * step.y - 0.5f * size.y};
    cell.rect->setAnchor({0.5f, 1.0f});
    cell.rect->setAnchoredPosition(centre + (cell.rect->pivot() - Vec2{0.5f, 0.5f}) * size);
}
