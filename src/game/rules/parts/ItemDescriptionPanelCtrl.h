#pragma once
#include <array>
#include <string>
#include <string_view>

#include "engine/object/Object.h"

class Button;
class Text;
class UiRect;

// Says what something is, beside it. It goes after two seconds, with a tap, or when another one comes.
class ItemDescriptionPanelCtrl : public Component {
public:
    FIELDS(texts, btn)
    // None when there is no such panel.
    static ItemDescriptionPanelCtrl* showBeside(const UiRect& control);
    void init(int itemId, std::string words = {});  // else what the table says of it; and where it comes from
    void initText(std::string_view text1, std::string_view text2);

private:
    void onStarted() override;
    void onClose() { destroy(&object()); }

    std::array<Text*, 2> texts{};  // what it is called, and what it is
    Button* btn = nullptr;
};
