#pragma once
#include "engine/storage/Element.h"

// A piece of a template, as its file would write it.
inline Element element(const char* tag, std::vector<Element::Attribute> attributes,
                       std::vector<Element> parts = {}) {
    Element made;
    made.tag = tag;
    made.attributes = std::move(attributes);
    made.parts = std::move(parts);
    return made;
}
