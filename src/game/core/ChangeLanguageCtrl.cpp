/*
 * Builds a list with one button for each supported language and scrolls it to the current one.
 * onCreated makes the buttons, so onStarted can already measure them. A click ends in OnClickBtn,
 * which closes the panel or stores the choice and loads the start scene. The tour stops at the end
 * open the panel and scroll through it.
 */
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "game/core/Config.h"
#include "game/core/LoadScene.h"
#include "game/core/LocalLanguage.h"
#include "game/core/PanelMng.h"
#include "game/core/Tour.h"

// All languages, each under its own name. The game starts again in the chosen one.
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

void ChangeLanguageCtrl::onCreated() {
    for (int index = 0; index < static_cast<int>(Config::SuppportLanguage.size()); ++index) {
        Object& button = language->create(&content->object());
        button.findInChildren<Text>()->setText(Config::SuppportLanguage[index].name);
        button.find<Button>()->onClick([this, index] { OnClickBtn(index); });
        if (index == currentLanguageIndex) gou->object().setParent(&button, false);
    }
}

// The current one is in sight.
void ChangeLanguageCtrl::onStarted() {
    // The new buttons have to be laid out first, as the scroll position depends on the height of
    // the content.
    Layout::arrangeAll();
    const float last = static_cast<float>(Config::SuppportLanguage.size() - 1);
    // The first language gives 1 and the last 0: of five, the one with index 1 gives 1 - 1/4 =
    // 0.75.
    content->object().findInParents<ScrollView>()->setVerticalPosition(
        1.0f - static_cast<float>(currentLanguageIndex) / last);
}

void ChangeLanguageCtrl::OnClickBtn(int index) {
    if (index == currentLanguageIndex) return PanelMng::GoBack();
    // Chosen before the scene is loaded, so that it comes up in the new language.
    LocalLanguage::choose(index);
    LoadScene::Load("StartScene");
}

namespace {
void showLanguages(float share) {
    Object* const panel = PanelMng::GetPanel(panels::language);
    if (panel) panel->findInChildren<ScrollView>()->setVerticalPosition(share);
}
}  // namespace

TOUR_STOP("languages", 45) {
    PanelMng::RemoveAllPanel();
    open(panels::language);
}
// These go on with the panel that the first stop opened; without it they do nothing.
TOUR_STOP("languages-2", 46, 0.1f) { showLanguages(0.66f); }
TOUR_STOP("languages-3", 47, 0.1f) { showLanguages(0.33f); }
TOUR_STOP("languages-4", 48, 0.1f) { showLanguages(0.0f); }
