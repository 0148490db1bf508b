#pragma once
#include <string>
#include <string_view>
#include <vector>

// Runs another program without a shell, gives it the input to read and answers with what it writes. Its
// errors go to ours. Throws when it can't be started or ends badly.
std::string outputOf(const std::vector<std::string>& command, std::string_view input = {});
