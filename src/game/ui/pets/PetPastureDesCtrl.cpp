/*
 * Fills a panel with a title and shows the given texts through copies of one line template; the
 * lessons screen opens it through panels::pastureHelp with the sums of what was learned.
 */
#include "engine/ui/Text.h"
#include "game/core/names/panels/pets.h"
#include "game/core/panels/PanelMng.h"
#include "game/ui/parts/copies.h"

// Some lines to read.
class PetPastureDesCtrl : public Component {
public:
    FIELDS(textTitle, lines, line)
    void Init(const std::string& title, const std::vector<std::string>& texts) {
        textTitle->setText(title);
        showCopies<Text>(*lines, *line, texts,
                         [](Text& shown, const std::string& text) { shown.setText(text); });
    }

private:
    Text* textTitle = nullptr;
    Object* lines = nullptr;
    const Template* line = nullptr;
};
COMPONENT(PetPastureDesCtrl);
PANEL(panels::pastureHelp, &PetPastureDesCtrl::Init);
