#include "game/content/files/FileSize.h"

#include <fmt/format.h>

std::string FileSize::KBConversionMB(float size) {
    // Largest unit first, so the first share of at least 1 fits: 1572864 bytes are 0.0015 GB but
    // 1.5 MB, hence "1.50MB". Below 1024 it stays "Byte".
    constexpr std::pair<const char*, float> units[] = {{"GB", 0x1p-30f}, {"MB", 0x1p-20f}, {"KB", 0x1p-10f}};
    for (const auto& [unit, share] : units) {
        if (size * share >= 1.0f) return fmt::format("{:.2f}{}", static_cast<double>(size * share), unit);
    }
    return fmt::format("{:.2f}Byte", static_cast<double>(size));
}
