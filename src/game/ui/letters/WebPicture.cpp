/*
 * Clears the image, then asks NetMng for the new one, remembering the address last wanted so that
 * late answers can be told apart.
 */
#include "game/ui/letters/WebPicture.h"

#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "game/net/NetMng.h"

COMPONENT(WebPicture);

void WebPicture::show(const std::string& address) {
    wanted = address;
    find<Image>()->setPicture(nullptr);
    // An empty address also replaces the wanted one, so a picture still on its way is dropped.
    if (address.empty()) return;
    const auto take = [this, address](const Picture& picture) {
        if (address == wanted) find<Image>()->setPicture(&picture);
    };
    NetMng::Instance().WebReqImg(address, {this, take});
}
