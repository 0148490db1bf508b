/*
 * Wraps OpenSSL's digests, key derivation and random source so that callers deal only in strings.
 * Each function makes a string of the needed size first and lets the library write straight into
 * it, so the sizes here must fit what the library writes. The results are raw bytes that may
 * contain zeros; hex and base64 make text of them.
 */
#include "engine/storage/Hash.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include <memory>
#include <stdexcept>

namespace Hash {
namespace {
const unsigned char* bytesOf(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* bytesOf(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string digest(const EVP_MD* kind, std::string_view text) {
    std::string result(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    EVP_Digest(text.data(), text.size(), bytesOf(result), &size, kind, nullptr);
    // The buffer fits the largest digest and is cut to the real size: 16 bytes for MD5, 20 for
    // SHA-1.
    result.resize(size);
    return result;
}
}  // namespace

std::string md5Hex(std::string_view text) { return hex(digest(EVP_md5(), text)); }
std::string sha1(std::string_view text) { return digest(EVP_sha1(), text); }

std::string sha1(std::istream& stream) {
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> sum{EVP_MD_CTX_new(), EVP_MD_CTX_free};
    EVP_DigestInit_ex(sum.get(), EVP_sha1(), nullptr);
    std::string piece(1 << 16, '\0');
    // The last, short read already sets the stream's fail state, so the count decides and not the
    // stream. 70000 bytes come as 65536, then 4464, then 0.
    while (stream.read(piece.data(), static_cast<std::streamsize>(piece.size())), stream.gcount() > 0)
        EVP_DigestUpdate(sum.get(), piece.data(), static_cast<std::size_t>(stream.gcount()));
    std::string result(EVP_MD_CTX_get_size(sum.get()), '\0');
    EVP_DigestFinal_ex(sum.get(), bytesOf(result), nullptr);
    return result;
}

std::string hmacSha256(std::string_view key, std::string_view text) {
    std::string result(32, '\0');
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), bytesOf(text), text.size(), bytesOf(result),
         nullptr);
    return result;
}

std::string password(std::string_view password, std::string_view salt) {
    std::string result(32, '\0');
    // Needs about 128 * 16384 * 8 bytes = 16 MiB, below the limit of 64 MiB; work of 1 << 16 would
    // pass it. Other numbers give other results, so digests kept earlier would no longer match.
    constexpr std::uint64_t work = 1 << 14, blockSize = 8, lanes = 1, mostMemory = 64 << 20;
    EVP_PBE_scrypt(password.data(), password.size(), bytesOf(salt), salt.size(), work, blockSize, lanes,
                   mostMemory, bytesOf(result), result.size());
    return result;
}

bool areSame(std::string_view digest, std::string_view other) {
    // CRYPTO_memcmp reads the same count from both, so the sizes must agree first.
    return digest.size() == other.size() && CRYPTO_memcmp(digest.data(), other.data(), digest.size()) == 0;
}

std::string hex(std::string_view bytes) {
    constexpr char digits[] = "0123456789abcdef";
    std::string result;
    result.reserve(2 * bytes.size());
    for (const char byte : bytes) {
        // A negative char would give a negative place in digits.
        const auto value = static_cast<unsigned char>(byte);
        result += {digits[value >> 4], digits[value & 15]};
    }
    return result;
}

std::string base64(std::string_view bytes) {
    // 4 bytes need 8 letters, so 9 are reserved, and resize drops the zero again.
    std::string result((bytes.size() + 2) / 3 * 4 + 1, '\0');  // with room for the library's zero at the end
    result.resize(EVP_EncodeBlock(bytesOf(result), bytesOf(bytes), static_cast<int>(bytes.size())));
    return result;
}

std::string randomBytes(std::size_t count) {
    std::string result(count, '\0');
    if (RAND_bytes(bytesOf(result), static_cast<int>(count)) != 1)
        throw std::runtime_error("no source of chance");
    return result;
}
}  // namespace Hash
