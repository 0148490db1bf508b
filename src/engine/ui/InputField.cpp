/*
 * Edits one line of UTF-8 text: written holds the bytes, and caret is a byte offset that stands
 * between whole characters. A tap starts a routine that reads the input events once a frame until
 * editing ends. Typing, erasing and setText() all meet in change(), which keeps the limit, moves
 * the caret, refreshes the label and tells the handlers. What is seen is worked out anew from
 * written by show() and placeCaret(), so changes belong in written, not in the label.
 */
#include "engine/ui/InputField.h"

#include "engine/base/letters.h"
#include "engine/input/Input.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/Text.h"

COMPONENT(InputField);

namespace {
constexpr float edge = 16.0f;  // between the frame and the text
constexpr float caretWidth = 3.0f;
constexpr double blinkSeconds = 0.5;

// Steps back at least one byte and on over those that continue a letter: in "é", two bytes, it
// goes from 2 to 0. At 0 it stays.
std::size_t characterBefore(const std::string& text, std::size_t place) {
    while (place > 0 && !beginsLetter(text[--place])) {
    }
    return place;
}

// May read the byte at size(), which std::string holds as a zero; the end itself stays where it
// is.
std::size_t characterAfter(const std::string& text, std::size_t place) {
    while (place < text.size() && !beginsLetter(text[++place])) {
    }
    return std::min(place, text.size());
}

int characterCount(std::string_view text) {
    return static_cast<int>(std::count_if(text.begin(), text.end(), beginsLetter));
}

// Line breaks and tabs go too, since the field has one line. The cast keeps bytes from 0x80 on,
// which would be negative in a signed char and count as controls.
std::string withoutControls(std::string_view text) {
    std::string clean(text);
    std::erase_if(clean, [](char byte) { return static_cast<unsigned char>(byte) < ' ' || byte == '\x7F'; });
    return clean;
}

// Hebrew, Arabic and their neighbours: their lead bytes are D6 to DF.
bool runsFromRight(std::string_view text) {
    // The first letter decides; digits and blanks are passed over, so "12 שלום" runs from the
    // right.
    const auto letter = std::find_if(text.begin(), text.end(), [](char byte) {
        return std::isalpha(static_cast<unsigned char>(byte)) || static_cast<unsigned char>(byte) >= 0xC3;
    });
    return letter != text.end() && static_cast<unsigned char>(*letter) >= 0xD6 &&
           static_cast<unsigned char>(*letter) <= 0xDF;
}

// As the field sees it, which may be mirrored itself.
bool beginsRight(std::string_view text) {
    // On a mirrored sheet the sides swap: Hebrew begins at the field's own left there, Latin at
    // its right.
    return !text.empty() && runsFromRight(text) != Canvas::isMirrored();
}
}  // namespace

void InputField::onCreated() {
    object().findOrAdd<Image>();
    const auto part = [this](const char* name) {
        Object* const known = object().descendant(name);
        return known ? known->find<Text>() : nullptr;
    };
    if (!label) label = part("text");
    if (!placeholder) placeholder = part("placeholder");
    Object& view = window();
    if (!label) label = &Object::create("text", &view).add<Text>();
    label->object().setParent(&view, false);
    if (written.empty()) written = label->text();
    TextStyle style = label->style();
    style.wraps = style.isRich = false;
    style.smallest = 1.0f;
    label->setStyle(style);
    if (placeholder) {
        placeholder->object().setParent(&view, false);
        placeholder->rect().fillParent();
        placeholder->setAlign(Align::Left);
    }
    // Must come before show(), which places the mark only if there is one.
    addCaret(style);
    show();
}

// Cuts off what is too long, but not the frame around it.
Object& InputField::window() {
    if (Object* const known = object().child("Viewport")) return *known;
    Object& view = Object::create("Viewport", &object());
    view.add<RectMask>().rect().fillParent();
    view.find<UiRect>()->setOffsets({edge, 0.0f}, {-edge, 0.0f});
    return view;
}

void InputField::addCaret(const TextStyle& style) {
    caretMark = label->object().child("caret");
    if (!caretMark) caretMark = &Object::create("caret", &label->object());
    Image& mark = caretMark->findOrAdd<Image>();
    mark.setColor(style.color);
    mark.setCatchesTouches(false);
    mark.rect().setSize({caretWidth, style.size * 1.2f});
    caretMark->setActive(false);
}

void InputField::visitFields(FieldVisitor& visitor) {
    object().findOrAdd<Image>().visitFields(visitor);
    visitor.value("text", label);
    visitor.value("placeholder", placeholder);
    visitor.value("limit", limit);
    visitor.value("password", isPassword);
    visitor.value("interactable", isUsable);
}

// The size may be too large once controls or the limit took something away; change() cuts it to
// the end.
void InputField::setText(std::string_view text) { change(withoutControls(text), text.size()); }

void InputField::setPassword(bool isHidden) {
    isPassword = isHidden;
    show();
}

void InputField::setInteractable(bool isInteractable) {
    isUsable = isInteractable;
    if (!isUsable) endEditing();
}

// ---- editing ----

void InputField::onPointerClick(const Pointer& pointer) {
    if (!isUsable || !CanvasGroup::allowsUse(object())) return;
    beginEditing();
    const float place = label->object().toLocal(pointer.place).x - label->rect().area().min.x;
    const bool fromRight = beginsRight(written);
    const float wanted = fromRight ? label->rect().size().x - place : place;
    std::size_t next = 0;
    while (next < written.size()) {  // the gap that lies nearest
        const std::size_t after = characterAfter(written, next);
        // With gaps at 0, 10 and 30, a tap at 18 passes the middle 5 but not 20, so the caret goes
        // to the gap at 10.
        if ((widthOf(next) + widthOf(after)) / 2.0f > wanted) break;
        next = after;
    }
    caret = next;
    placeCaret();
}

void InputField::beginEditing() {
    if (editing || !isWorking()) return;
    editing = true;
    caret = written.size();
    Input::current().setTyping(true);
    show();
    start(edit());
}

void InputField::endEditing() {
    // Clearing the flag first makes a second call return at once, so the handlers hear of one end.
    if (!std::exchange(editing, false)) return;
    Input::current().setTyping(false);
    caretMark->setActive(false);
    show();
    ended.call(written);
}

Routine InputField::edit() {
    const double begin = World::current().realSeconds();
    while (editing) {
        co_await nextFrame();
        if (!editing) break;
        guarded(*this, "a handler", [this] { takeEvents(); });  // whose fault must not end the editing
        const double since = World::current().realSeconds() - begin;
        // Shown for half a second, hidden for half: at 1.3 seconds the rest is 0.3, so it is seen.
        // The check keeps it hidden if the events have just ended the editing.
        if (editing) caretMark->setActive(std::fmod(since, 2.0 * blinkSeconds) < blinkSeconds);
    }
}

void InputField::takeEvents() {
    for (const InputEvent& event : Input::current().events()) {
        if (event.kind == InputEvent::Typed) insert(event.text);
        if (event.kind == InputEvent::KeyDown) takeKey(event.key);
        if (event.kind == InputEvent::Press && !rect().contains(event.place)) endEditing();
        // What comes after the end in the same frame is no longer for this field.
        if (!editing) return;
    }
}

void InputField::takeKey(Key key) {
    switch (key) {
        case Key::Enter:
        case Key::Back:
            return endEditing();
        case Key::Backspace:
            return erase(characterBefore(written, caret), caret);
        case Key::Delete:
            return erase(caret, characterAfter(written, caret));
        case Key::Left:
            caret = characterBefore(written, caret);
            break;
        case Key::Right:
            caret = characterAfter(written, caret);
            break;
        case Key::Home:
            caret = 0;
            break;
        case Key::End:
            caret = written.size();
            break;
        default:
            return;
    }
    placeCaret();
}

void InputField::insert(std::string_view text) {
    std::string added = withoutControls(text);
    while (limit > 0 && !added.empty() && characterCount(written) + characterCount(added) > limit) {
        // The new text is what gets shortened, so nothing behind the caret is lost: with a limit
        // of 5, "xyz" put into the middle of "abcd" gives "abxcd".
        added.resize(characterBefore(added, added.size()));
    }
    change(written.substr(0, caret) + added + written.substr(caret), caret + added.size());
}

void InputField::erase(std::size_t from, std::size_t to) {
    change(written.substr(0, from) + written.substr(to), from);
}

void InputField::change(std::string text, std::size_t nextCaret) {
    while (limit > 0 && characterCount(text) > limit) text.resize(characterBefore(text, text.size()));
    caret = std::min(nextCaret, text.size());
    if (text == written) return;
    written = std::move(text);
    show();
    // Called last, when text, caret and label agree, and not at all for an unchanged text.
    changed.call(written);
}

// ---- what is seen ----

std::string InputField::shownText(std::size_t bytes) const {
    const std::string part = written.substr(0, bytes);
    if (!isPassword) return part;
    std::string dots;
    // One dot for each character, not byte, so byte offsets into written still give the right
    // width.
    for (int count = characterCount(part); count > 0; --count) dots += "•";
    return dots;
}

// A sign at the end, since blanks there have no width of their own.
float InputField::widthOf(std::size_t bytes) const {
    const auto width = [this](const std::string& text) {
        return TextLayout::measure(text, label->style(), {}).size().x;
    };
    return bytes == 0 ? 0.0f : width(shownText(bytes) + "|") - width("|");
}

void InputField::show() {
    if (!label) return;
    label->setText(shownText(written.size()));
    if (placeholder) placeholder->object().setActive(written.empty() && !editing);
    placeCaret();
}

// The text stands at its beginning; while it is too long, the caret stays in sight.
void InputField::placeCaret() {
    if (!caretMark) return;
    // The caret's width is kept free, so it can still be seen behind the last character.
    const float room = rect().size().x - 2.0f * edge - caretWidth, whole = widthOf(written.size()),
                before = widthOf(caret);
    const bool fromRight = beginsRight(written);
    // With room for 300 and a text of 500, a caret at 400 hides 100; the most is 200, where the
    // end shows. Without editing the beginning is shown.
    const float hidden = editing ? std::clamp(before - room, 0.0f, std::max(whole - room, 0.0f)) : 0.0f;
    UiRect& line = label->rect();
    const Vec2 side{fromRight ? 1.0f : 0.0f, 0.5f};
    line.setAnchor(side);
    line.setPivot(side);
    line.setSize({std::max(whole, 1.0f), rect().size().y});
    line.setAnchoredPosition({fromRight ? hidden : -hidden, 0.0f});
    UiRect& mark = *caretMark->find<UiRect>();
    mark.setAnchor(side);
    mark.setPivot(side);
    // Counts from the side where the text begins, as the label does.
    mark.setAnchoredPosition({fromRight ? -before : before, 0.0f});
}
