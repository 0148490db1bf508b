#pragma once
#include <string>
#include <vector>

#include "engine/storage/JsonRecord.h"

// What the publisher arranges outside the game: a page with a picture, and an address to go to.
struct JsonHuodong {
    std::string title, content;
    std::string jpgUrl, jumpUrl;

    JSON_FIELDS(title, content, jpgUrl, jumpUrl)
};

namespace publisherEvents {

std::vector<JsonHuodong> all();  // as GameMng::HuodongString tells them
// In the browser. They have been looked at today.
void visit(const JsonHuodong& event);

}  // namespace publisherEvents
