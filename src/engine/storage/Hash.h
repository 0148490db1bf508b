#pragma once
#include <istream>
#include <string>
#include <string_view>

// Digests. They answer with bytes, for hex or base64, unless their name says otherwise.
namespace Hash {
std::string md5Hex(std::string_view text);  // lower-case, as peers compare it
std::string sha1(std::string_view text);
std::string sha1(std::istream& stream);  // to its end, however long it is
std::string hmacSha256(std::string_view key, std::string_view text);
// Slow on purpose: what a server may keep of a password, together with its random salt.
std::string password(std::string_view password, std::string_view salt);

// Takes as long wherever they differ, so that nobody can find a digest letter by letter.
bool areSame(std::string_view digest, std::string_view other);

std::string hex(std::string_view bytes);
std::string base64(std::string_view bytes);
// From the system's source of chance, for keys and ids that nobody can guess.
std::string randomBytes(std::size_t count);
}  // namespace Hash
