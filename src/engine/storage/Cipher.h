#pragma once
#include <optional>
#include <string>
#include <string_view>

// Texts that only the holder of the key can read. None for a broken text and for a key of the wrong length.
namespace Cipher {
// AES-128 in CBC mode with PKCS #7, key and start 16 bytes each: the form of the encrypted local files. It
// does not notice every change that somebody else has made.
std::optional<std::string> encrypt(std::string_view text, std::string_view key, std::string_view start);
std::optional<std::string> decrypt(std::string_view bytes, std::string_view key, std::string_view start);

// AES-256 in GCM mode, key 32 bytes: for everything else. Opens only what nobody has changed.
std::optional<std::string> seal(std::string_view text, std::string_view key);
std::optional<std::string> unseal(std::string_view bytes, std::string_view key);
}  // namespace Cipher
