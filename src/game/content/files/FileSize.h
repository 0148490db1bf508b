#pragma once
#include <string>

class FileSize {
public:
    // For people: "1.50MB".
    static std::string KBConversionMB(float size);
};
