#pragma once
#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"
#include "game/core/TSingle.h"

// What must be said before the tables can be read: that they are missing, for example. English and Chinese
// only.
class EmbedLanguageManager : public TSingle<EmbedLanguageManager> {
public:
    EmbedLanguageManager();

    std::string GetEmbedStr(std::string_view key) const;     // empty for unknown keys
    std::string GetLanguageStr(std::string_view key) const;  // those themselves
    void AddData(std::string_view key, std::string_view english, std::string_view chinese);

private:
    struct LanguageData {
        std::string English, Chinese;
    };
    OrderedMap<std::string, LanguageData> mDatas;
};
