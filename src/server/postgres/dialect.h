#pragma once
#include <string>
#include <string_view>

// Our statements in PostgreSQL's words. It counts the places for values, and names a few things otherwise
// where tables are made.
std::string toPostgres(std::string_view sql);
