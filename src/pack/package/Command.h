#pragma once
#include <string>
#include <vector>

// Runs another program without a shell and answers with what it writes. Its errors go to ours. Throws when it
// can't be started or ends badly.
std::string outputOf(const std::vector<std::string>& command);
