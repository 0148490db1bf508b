/*
 * Dresses a button for its kind: the background picture that comes nearest to its height, and the
 * outline colour of its letters.
 */
#include "game/core/parts/buttonKinds.h"

#include <fmt/format.h>

#include <array>

#include "engine/object/Object.h"
#include "engine/object/typeName.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {
// In the order of ButtonKind, whose number is the index.
constexpr std::array edges{0x7D3309, 0x143B7C, 0x6A1230, 0x5F556C};  // around their letters, as in the theme
constexpr std::array heights{60, 74, 94, 112};                       // there are pictures for
}  // namespace

void setKind(Button& button, ButtonKind kind) {
    const auto number = static_cast<std::size_t>(kind);
    const auto height = static_cast<int>(button.rect().size().y);
    // A height of 80 takes 74; at 67, as near to 60 as to 74, the first and smaller one wins.
    const int drawn = *std::ranges::min_element(heights, {}, [=](int one) { return std::abs(one - height); });
    button.image().setPicture(Assets::get<Picture>(
        fmt::format("theme/button-{}-{}", enumeratorNames<ButtonKind>()[number], drawn)));
    for (Text* words : button.object().findAllInChildren<Text>(true)) {
        TextStyle style = words->style();
        if (style.outline <= 0.0f) continue;
        style.outlineColor = Color::rgb(edges[number]);
        words->setStyle(style);
    }
}
