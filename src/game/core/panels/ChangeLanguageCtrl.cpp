/*
 * Fills a list with one button for each supported language, sorted by name, and hangs the mark on
 * the button of the language in use. The buttons are built as the panel is created; once it starts
 * they are laid out and the list is scrolled to the mark. A tap on another language stores the
 * choice and loads the start scene, while a tap on the current one just closes the panel.
 */
#include <unicode/coll.h>

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/languages.h"
#include "game/core/names/panels/account.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/tour/Tour.h"

// The languages that have texts, each under its own name. The game starts again in the chosen one.
class ChangeLanguageCtrl : public Component {
public:
    FIELDS(content, language, gou)

private:
    void onCreated() override;
    void onStarted() override;
    void OnClickBtn(int index);

    int currentLanguageIndex = LocalLanguage::GetCurrentLanguageIndex();
    UiRect* content = nullptr;
    const Template* language = nullptr;  // its button
    UiRect* gou = nullptr;               // the mark on the current one
};
COMPONENT(ChangeLanguageCtrl);

namespace {
// Their places in Config::SuppportLanguage, in the order of their own alphabets.
std::vector<int> offered() {
    const auto& all = Config::SuppportLanguage;
    std::vector<int> places;
    for (int index = 0; index < static_cast<int>(all.size()); ++index)
        if (languages::isSupportLanguage(all[index].number)) places.push_back(index);
    UErrorCode error = U_ZERO_ERROR;
    const std::unique_ptr<icu::Collator> order(icu::Collator::createInstance(icu::Locale::getRoot(), error));
    // Only the places are sorted, so each number still points into Config::SuppportLanguage, which
    // is what the click passes on. Without a collator every comparison is false: all names count
    // as equal and the sort still ends.
    std::ranges::sort(places, [&](int one, int other) {
        return order && order->compareUTF8(all[one].name, all[other].name, error) == UCOL_LESS;
    });
    return places;
}
}  // namespace

void ChangeLanguageCtrl::onCreated() {
    for (const int index : offered()) {
        Object& button = language->create(&content->object());
        button.findInChildren<Text>()->setText(Config::SuppportLanguage[index].name);
        button.find<Button>()->onClick([this, index] { OnClickBtn(index); });
        if (index == currentLanguageIndex) gou->object().setParent(&button, false);
    }
}

// The current one is in sight.
void ChangeLanguageCtrl::onStarted() {
    Layout::arrangeAll();
    // At least 1, so that a single button does not divide by zero. With five buttons and the mark
    // on the third, last is 4 and current is 2, which gives 1 - 2/4 = 0.5.
    const int last = std::max(content->object().childCount() - 1, 1);
    // The place among the sorted buttons, not the index in Config.
    const int current = gou->object().parent()->siblingIndex();
    content->object().findInParents<ScrollView>()->setVerticalPosition(1.0f - static_cast<float>(current) /
                                                                                  static_cast<float>(last));
}

void ChangeLanguageCtrl::OnClickBtn(int index) {
    if (index == currentLanguageIndex) return PanelMng::GoBack(*this);
    LocalLanguage::choose(index);
    LoadScene::Load("StartScene");
}

TOUR_STOP("languages", 45) {
    PanelMng::RemoveAllPanel();
    open(panels::language);
}
