#include "game/ui/guide/AdviceRow.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/guide/waysToGrow.h"

COMPONENT(AdviceRow);

void AdviceRow::show(const WayToGrow& way, std::function<void()> go) {
    icon->setPicture(way.icon);
    advice->setText(way.advice);
    gain->object().setActive(!way.gain.empty());
    gain->setText(way.gain);
    btnGo->object().setActive(go != nullptr);
    btnGo->onClick(std::move(go));
}
