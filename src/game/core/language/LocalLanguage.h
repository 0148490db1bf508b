#pragma once
#include <string>
#include <string_view>

#include "engine/object/Component.h"
#include "game/core/language/GString.h"

// What the game says, in the player's language, by number: GetTips(tips::confirm). The numbers stand in
// names/tips/, the texts in assets/tables/texts/, first thing in each file; comments name what {0} and so on
// are filled with. Texts that only the panels' templates show, text="#2101", have no name. As a component it
// turns the keys in a template's texts, such as "#1077", into words; every panel gets one.
class LocalLanguage : public Component {
public:
    // "#" and the number for a tip that has no text.
    static std::string GetTips(int tip);
    template <class... Values>
    static std::string GetTipsFormat(int tip, const Values&... values) {
        return GString::Format(GetTips(tip), values...);
    }
    // Servers send a tip with up to four texts to fill in, "12#Wren#7", or plain words.
    static std::string GetTipsFromString(std::string_view text);

    // The place of the player's choice, or else of the device's language, in Config::SuppportLanguage.
    static int GetCurrentLanguageIndex();
    // Remembers the choice. Screens that are open keep their words.
    static void choose(int index);
    static void ResetLanguage();

private:
    void onCreated() override;
    void ReplaceLanguage() const;

    static inline bool isReady = false;
};
