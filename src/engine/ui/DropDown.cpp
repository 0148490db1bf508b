/*
 * Shows one chosen text and, on a tap, builds a list of all options that is torn down again when
 * it closes. Choices made by code or by tap run through setSelectedQuietly(), which keeps the
 * index in range and refreshes the label; setSelected() adds the call to the handlers. Open rows
 * hold indexes into the options, so whatever replaces these must close the list first.
 */
#include "engine/ui/DropDown.h"

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"

COMPONENT(DropDown);

namespace {
constexpr float rowHeight = 72.0f;
constexpr int mostRows = 6;  // the others are scrolled to
}  // namespace

void DropDown::setOptions(std::vector<std::string> options) {
    close();
    texts = std::move(options);
    // The index is kept, not the text: if number 4 was chosen and three options are left, it
    // becomes 2, and no handler hears of it.
    setSelectedQuietly(chosen);
}

void DropDown::setSelected(int index) {
    const int before = chosen;
    setSelectedQuietly(index);
    // Compares after cutting, so an index beyond the end that lands on the same option calls
    // nobody.
    if (chosen != before) changed.call(chosen);
}

void DropDown::setSelectedQuietly(int index) {
    // Without options the upper limit would be -1, below the lower one, which std::clamp does not
    // allow; the inner max makes it 0.
    chosen = std::clamp(index, 0, std::max(static_cast<int>(texts.size()) - 1, 0));
    showChosen();
}

void DropDown::showChosen() {
    if (label) label->setText(texts.empty() ? "" : texts[chosen]);
}

void DropDown::visitFields(FieldVisitor& visitor) {
    Pressable::visitFields(visitor);
    object().findOrAdd<Image>().visitFields(visitor);
    visitor.value("label", label);
    visitor.value("listPicture", listPicture);
    visitor.value("listColor", listColor);
    visitor.value("options", texts);
    visitor.value("selected", chosen);
    showChosen();
}

void DropDown::onCreated() {
    object().findOrAdd<Image>();
    if (Object* const part = label ? nullptr : object().child("label")) label = part->find<Text>();
    if (!label) {
        label = &Object::create("label", &object()).add<Text>();
        label->rect().fillParent();
    }
    showChosen();
}

void DropDown::onDisabled() {
    Pressable::onDisabled();
    close();
}

void DropDown::onTap(const Pointer&) {
    if (isInteractable()) isOpen() ? close() : open();
}

// The list stands on a sheet of its own in front of the panel, where no scroll view cuts it off. A tap
// elsewhere closes it.
void DropDown::open() {
    const Canvas* const canvas = object().findInParents<Canvas>();
    if (isOpen() || texts.empty() || !canvas) return;
    Object& sheet = Object::create("List", &canvas->object());
    list = &sheet;
    sheet.add<Canvas>().setOrder(canvas->order() + 1);
    sheet.findOrAdd<UiRect>().fillParent();
    Button& cover = Object::create("Cover", &sheet).add<Button>();
    cover.rect().fillParent();
    cover.onClick([this] { close(); });

    const Rect own = rect().bounds();
    // Ten options give six rows, 432 units; two give 144.
    const float height = rowHeight * static_cast<float>(std::min<std::size_t>(texts.size(), mostRows));
    const bool hasRoomBelow = own.min.y - height > canvas->rect().bounds().min.y;
    Object& view = Object::create("View", &sheet);
    UiRect& place = view.add<UiRect>();
    place.setSize({own.width(), height});
    // The pivot is the edge that touches the control: the list hangs from the lower edge or,
    // without room, stands on the upper one.
    place.setPivot({0.5f, hasRoomBelow ? 1.0f : 0.0f});
    view.setPosition({own.centre().x, hasRoomBelow ? own.min.y : own.max.y});
    Image& ground = view.add<Image>();
    ground.setColor(listColor);
    ground.setPicture(listPicture);
    addRows(view.add<ScrollView>().content().object());
}

void DropDown::addRows(Object& content) {
    VerticalLayout& rows = content.add<VerticalLayout>();
    rows.setFits(false, true);
    rows.setStretchesParts(true, false);
    for (int i = 0; i < static_cast<int>(texts.size()); ++i) {
        Button& row = Object::create("Option", &content).add<Button>();
        row.rect().setSize({rect().size().x, rowHeight});
        row.onClick([this, i] {
            // Closes first, so handlers of the change find the list gone.
            close();
            setSelected(i);
        });
        Text& text = Object::create("text", &row.object()).add<Text>();
        text.rect().fillParent();
        text.setStyle(label->style());
        text.setText(texts[i]);
    }
}

void DropDown::close() {
    destroy(list);
    list = nullptr;
}
