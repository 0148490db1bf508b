#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// The one log. It goes to the standard error stream, to a file, or to whoever listens.
namespace Log {
void info(std::string_view text);
void error(std::string_view text);
// For trouble that would come back with every frame: the same text is written once a run.
void errorOnce(const std::string& text);

// Errors since the start, for the tour and for tests.
int errorCount();
void setOn(bool on);
// From now on into that file, which begins anew; the one before stays beside it, with ".last" behind its
// name. When it can't be opened, all stays as it was.
void writeTo(const std::string& file);
// Should the program crash, its last line says why, and the lines before it where.
void keepCrashes();

// Takes over the log while it lives, so that a test can read what was said. Forgets what errorOnce has seen.
class Catcher {
public:
    Catcher();
    ~Catcher();
    Catcher(const Catcher&) = delete;
    Catcher& operator=(const Catcher&) = delete;

    const std::vector<std::string>& errors() const { return caught; }
    // How many errors contain this text.
    int count(std::string_view part) const;

private:
    friend void error(std::string_view text);
    std::vector<std::string> caught;
    Catcher* outer = nullptr;
};
}  // namespace Log
