#include <array>

#include "engine/object/Object.h"
#include "engine/ui/Text.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/panels/gems.h"
#include "game/core/panels/Panel.h"
#include "game/growth/GemMng.h"
#include "game/ui/gems/GemFacts.h"
#include "game/ui/parts/copies.h"

// Panels that only tell.
namespace {
class GemLines : public Component {
public:
    FIELDS(lines, line, empty)

protected:
    void show(const std::vector<std::string>& all);

private:
    Object* lines = nullptr;
    const Template* line = nullptr;
    Object* empty = nullptr;
};

void GemLines::show(const std::vector<std::string>& all) {
    lines->parent()->setActive(!all.empty());
    empty->setActive(all.empty());
    showCopies<Text>(*lines, *line, all, [](Text& text, const std::string& words) { text.setText(words); });
}
}  // namespace

// What all gems that are set give together.
class PanelGemTotalAttrCtrl : public GemLines {
    void onStarted() override { show(GemMng::TotalGemAttr()); }
};
COMPONENT(PanelGemTotalAttrCtrl);

// What a gem of that slot and quality could do.
class GemAvailableEntryCtrl : public GemLines {
public:
    void Init(int part, int quality);
};
COMPONENT(GemAvailableEntryCtrl);
PANEL(panels::gemEntries, &GemAvailableEntryCtrl::Init);

void GemAvailableEntryCtrl::Init(int part, int quality) {
    std::vector<std::string> all;
    for (const auto& [entry, weight] : GemMng::GetAvailbleGemList(part, quality)) {
        all.push_back(GemMng::GetGemDes(entry, quality));
    }
    show(all);
}

// How likely a drawn gem has each quality, the best one first.
class PanelGemRandDetailCtrl : public Component {
public:
    FIELDS(names, txtlst)

private:
    void onStarted() override;

    std::array<Text*, 5> names{}, txtlst{};
};
COMPONENT(PanelGemRandDetailCtrl);

void PanelGemRandDetailCtrl::onStarted() {
    for (int i = 0; i < 5; ++i) {
        const int quality = 4 - i;
        names[i]->setText(GemFacts::nameOf(quality));
        txtlst[i]->setText(localNumbers::percent(localNumbers::text(GemMng::percentOf(quality))));
    }
}
