#pragma once
#include <string>
#include <string_view>

#include "engine/object/Component.h"
#include "game/core/GString.h"

// What the game says, in the player's language. As a component it turns the keys in a template's texts, such
// as "#1077", into words; every panel gets one.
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

    static inline bool isReady = false;
};
