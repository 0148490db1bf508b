#pragma once
#include <string>

#include "engine/object/Component.h"

// On an image: a picture from an address. Nothing is seen until it has come, and one that comes after another
// was asked for is not shown.
class WebPicture : public Component {
public:
    void show(const std::string& address);

private:
    std::string wanted;
};
