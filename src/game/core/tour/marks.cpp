/*
 * Makes the marks of a cell when they are first needed and afterwards only switches them on and
 * off. The show functions go through one helper, which finds a mark by its child name or creates
 * it from the template of the same name. The tag it sets there is how hideMarks tells marks from
 * the cell's other children.
 */
#include "game/core/tour/marks.h"

#include <string>

#include "engine/object/typeName.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/ui/Image.h"
#include "game/core/language/LocalLanguage.h"

namespace {
const Name markTag("mark");

// None while it is off and has never been on.
Object* show(Object& cell, std::string_view name, bool isOn) {
    Object* mark = cell.child(name);
    // A mark that is to be off and doesn't exist is not made just to be hidden.
    const Template* const source =
        mark || !isOn ? nullptr : Assets::get<Template>("prefabs/parts/marks/" + std::string(name));
    if (source) {
        mark = &source->create(&cell);
        mark->add<LocalLanguage>();
        mark->setTag(markTag);
    }
    if (mark) mark->setActive(isOn);
    return mark;
}
}  // namespace

void showMark(Object& cell, Mark mark, bool isOn) {
    // The enumerator's name is both the child's name and the template's, so renaming one means
    // renaming the template.
    Object* const shown = show(cell, enumeratorNames<Mark>()[static_cast<std::size_t>(mark)], isOn);
    if (!shown) return;
    if (mark == Mark::Chosen || mark == Mark::Ready) shown->setSiblingIndex(0);  // rims lie below all else
    if (mark >= Mark::Taken) {  // the shade lies on the icon alone
        // Hidden rims count too, since they stay children. With both there the shade gets index 3,
        // with none index 1.
        const int rims = (cell.child("Chosen") ? 1 : 0) + (cell.child("Ready") ? 1 : 0);
        shown->setSiblingIndex(rims + 1);
    }
}

void showOwner(Object& cell, const Picture* face) {
    if (Object* const chip = show(cell, "Owner", face)) chip->child("face")->find<Image>()->setPicture(face);
}

void showStars(Object& cell, int stars) {
    const Object* const row = show(cell, "Stars", true);
    for (int i = 0; row && i < row->childCount(); ++i) {
        row->child(i)->find<Image>()->setPicture(
            Assets::get<Picture>(i < stars ? "icons/star" : "icons/star-empty"));
    }
}

void hideMarks(Object& cell) {
    for (Object* part : cell.children()) {
        if (part->tag() == markTag) part->setActive(false);
    }
}
