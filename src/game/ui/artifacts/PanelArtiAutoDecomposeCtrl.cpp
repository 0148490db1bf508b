/*
 * Shows the stored mode and quality mask on toggles and writes them back only when the player
 * confirms. onStarted() fills the labels and calls show(), which the reset button uses as well,
 * with zeros; that changes just the toggles until onSure() stores them. A mode is the index of its
 * toggle, 0 to 2, and the qualities are bits of one mask.
 */
#include <array>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/names/tips/kinds.h"
#include "game/growth/artifactFlags.h"
#include "game/player/CacheUserData.h"
#include "game/rules/GameMng.h"

// Artifacts that nobody wants are broken up by themselves: of which qualities, and when. The best ones never
// are.
class PanelArtiAutoDecomposeCtrl : public Component {
public:
    FIELDS(sinToggles, mutiToggles, btnReset, btnSure)

private:
    void onStarted() override;
    void show(int mode, unsigned qualities);
    void onSure();

    std::array<Toggle*, 3> sinToggles{};   // at once, after a day, after seven
    std::array<Toggle*, 3> mutiToggles{};  // qualities 2 to 4
    Button* btnReset = nullptr;
    Button* btnSure = nullptr;
};
COMPONENT(PanelArtiAutoDecomposeCtrl);

namespace {
// mutiToggles[0] stands for quality 2 and mutiToggles[2] for 4; quality 5 has no toggle, so
// onSure() cannot add it.
constexpr int firstQuality = 2;

void write(Toggle& toggle, std::string_view text) {
    toggle.object().child("label")->find<Text>()->setText(text);
}
}  // namespace

void PanelArtiAutoDecomposeCtrl::onStarted() {
    write(*sinToggles[1], LocalLanguage::GetTipsFormat(tips::breakUpDays, 1));
    write(*sinToggles[2], LocalLanguage::GetTipsFormat(tips::breakUpDays, 7));
    for (int i = 0; i < 3; ++i)
        write(*mutiToggles[i], LocalLanguage::GetTips(tips::qualityName(firstQuality + i)));
    show(CacheUserData::AutoDecomposeMode(), CacheUserData::AutoDeQua());
    btnReset->onClick([this] { show(0, 0); });
    btnSure->onClick([this] { onSure(); });
}

void PanelArtiAutoDecomposeCtrl::show(int mode, unsigned qualities) {
    for (int i = 0; i < 3; ++i) {
        if (i == mode) sinToggles[i]->setOn(true);
        mutiToggles[i]->setOn(QuaEum::IsHasQ(qualities, firstQuality + i));
    }
}

void PanelArtiAutoDecomposeCtrl::onSure() {
    // Built from nothing, so a quality whose toggle is off drops out: with the first and last on,
    // the mask holds 2 and 4.
    unsigned qualities = 0;
    for (int i = 0; i < 3; ++i) {
        if (mutiToggles[i]->isOn()) qualities |= QuaEum::of(firstQuality + i);
        if (sinToggles[i]->isOn()) CacheUserData::UpdateAutoDecompos(i);
    }
    CacheUserData::UpdateAutoDeQua(static_cast<int>(qualities));
    GameMng::GoBack(*this);
}
