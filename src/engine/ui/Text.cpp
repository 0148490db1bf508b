/*
 * Keeps words and a style, and puts off the costly work until someone asks. Two results are
 * remembered apart from each other: the layout, good for one box size, and the preferred size,
 * good for one width. New words or a new look go through changed(), which drops both and wakes the
 * layouts around. Drawing and finding links share the one layout, so a tap is judged by the same
 * lines that are drawn.
 */
#include "engine/ui/Text.h"

#include "engine/input/Pointer.h"
#include "engine/ui/TextStyles.h"

COMPONENT(Text);
COMPONENT(TextLinks);

template <class Value>
void Text::change(Value& value, const Value& next) {
    if (value == next) return;
    value = next;
    changed();
}

void Text::changed() {
    isStale = true;
    askedWidth = -1.0f;
    if (isWorking()) rect().touchLayouts();
}

void Text::setText(std::string_view text) {
    if (words == text) return;
    words = text;
    changed();
}

void Text::setStyle(Name name) {
    styleName = name;
    setStyle(TextStyles::find(name));
}

void Text::setStyle(const TextStyle& style) {
    tint = style.color;
    TextStyle opaque = style;  // how much is seen needs no new layout
    // The look is kept at alpha 1 and the real alpha only in tint, so fading from 0.8 to 0.3
    // compares as equal in change() and keeps the layout.
    opaque.color.alpha = 1.0f;
    change(look, opaque);
}

void Text::setColor(const Color& color) {
    tint = color;
    change(look.color, color.withAlpha(1.0f));
}

void Text::setSize(float size) { change(look.size, size); }
void Text::setAlign(Align align) { change(look.align, align); }

Vec2 Text::preferredSize(float width) {
    if (width != askedWidth) {
        answeredSize = TextLayout::measure(words, look, {width, 0.0f}).size();
        askedWidth = width;
    }
    return answeredSize;
}

const TextLayout& Text::layout() {
    const Vec2 size = rect().size();
    if (!isStale && size == box) return laidOut;
    box = size;
    isStale = false;
    TextStyle seen = look;
    // shownAt() turns a mirrored text over about its centre. Words meant for the left are
    // therefore laid out at the right, and land at the left of their own space again.
    if (isMirrored) seen.align = opposite(look.align);
    laidOut.set(words, seen, size);
    return laidOut;
}

const std::string* Text::linkAt(Vec2 place) {
    const Vec2 way = object().toLocal(place) - rect().area().centre();
    // Layout places count from the centre. In a mirrored text, a touch 30 to the right of it meets
    // what was laid out 30 to the left.
    return layout().linkAt({isMirrored ? -way.x : way.x, way.y});
}

void Text::visitFields(FieldVisitor& visitor) {
    // The named style comes first because it replaces the whole look; the fields after it then
    // override parts of it. Words and look are read into copies, so that setText() and change()
    // can still compare with the old ones.
    const Name before = styleName;
    visitor.value("style", styleName);
    if (styleName != before) setStyle(styleName);
    Graphic::visitFields(visitor);
    std::string text = words;
    visitor.value("text", text);
    setText(text);
    TextStyle next = look;
    visitor.value("font", next.font);
    visitor.value("fontSize", next.size);
    visitor.value("smallest", next.smallest);
    visitor.value("wraps", next.wraps);
    visitor.value("rich", next.isRich);
    visitor.value("outline", next.outline);
    visitor.value("outlineColor", next.outlineColor);
    visitor.value("lineHeight", next.lineHeight);
    visitor.value("align", next.align);
    visitor.value("vertical", next.vertical);
    change(look, next);
}

// A list lays out only those of its hundreds of texts that are in sight.
bool Text::isCutOff(const DrawList::State& state) const {
    if (state.clip.empty()) return false;
    const Vec2 spare = Vec2{look.size, look.size} * 2.0f;  // letters may stick out
    const Rect area = rect().bounds();
    Rect hole{state.clip.front(), state.clip.front()};
    for (const Vec2 corner : state.clip) hole = hole.with(corner);
    // The margin grows with the letters: at size 20 the text counts as in sight up to 40 units
    // outside the clip's upright box.
    return !hole.overlaps({area.min - spare, area.max + spare});
}

void Text::onDraw(DrawList& list) {
    if (words.empty() || tint.alpha <= 0.0f || isCutOff(list.state())) return;
    if (std::exchange(isMirrored, list.state().isMirrored) != isMirrored) isStale = true;
    const Vec2 centre = rect().area().centre();
    layout().draw(list, shownAt(list) * Matrix::of(centre, 0.0f, {1.0f, 1.0f}), tint.alpha);
}

void TextLinks::onPointerClick(const Pointer& pointer) {
    const std::string* const link = object().find<Text>()->linkAt(pointer.place);
    if (link) tapped.call(std::string(*link));  // a handler may change the text
}
