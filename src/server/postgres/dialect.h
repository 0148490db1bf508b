#pragma once
#include <string>
#include <string_view>

// Our statements in PostgreSQL's words. It counts the places for values, and names a few things otherwise
// where tables are made.
std::string toPostgres(std::string_view sql);
// A text with "?" in place of what it refuses to keep: zeros, and bytes that make no letter.
std::string wholeLetters(std::string_view text);
