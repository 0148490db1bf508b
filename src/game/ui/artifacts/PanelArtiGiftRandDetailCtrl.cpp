/*
 * Writes the names of both kinds of boxes and, for each, four coloured lines with a quality and
 * its chance, taken from two tables in Config. It does so once, when the panel starts.
 */
#include <array>

#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/boxes.h"
#include "game/core/names/tips/artifacts.h"
#include "game/core/names/tips/kinds.h"
#include "game/ui/artifacts/artifactWords.h"

// How likely each quality is in both kinds of boxes, the best first.
class PanelArtiGiftRandDetailCtrl : public Component {
public:
    FIELDS(titles, chances4, chances5)

private:
    void onStarted() override {
        titles[0]->setText(nameOfItem(items::artifactBox4));
        titles[1]->setText(nameOfItem(items::artifactBox5));
        show(chances4, Config::ArtiGiftLv4Rand);
        show(chances5, Config::ArtiGiftLv5Rand);
    }
    static void show(const std::array<Text*, 4>& lines, const std::array<int, 4>& chances) {
        for (int i = 0; i < 4; ++i) {
            const int quality = 5 - i;
            lines[i]->setText(
                Util::GetRichText(LocalLanguage::GetTipsFormat(
                                      tips::antiqueOf, LocalLanguage::GetTips(tips::qualityName(quality))),
                                  Config::ArtiEntryQuaColor[quality - 1]) +
                " - " + localNumbers::percent(std::to_string(chances[quality - 2])));
        }
    }

    std::array<Text*, 2> titles{};
    std::array<Text*, 4> chances4{}, chances5{};
};
COMPONENT(PanelArtiGiftRandDetailCtrl);
