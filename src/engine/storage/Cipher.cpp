/*
 * Encrypts and decrypts whole texts with OpenSSL. Each call makes a Run, which holds the context
 * and remembers in isFine whether every step so far has worked; over() then gives the result or
 * none. Sealed bytes are the nonce, the tag and the encrypted text in this order, and unseal()
 * takes them apart by these fixed sizes.
 */
#include "engine/storage/Cipher.h"

#include <openssl/evp.h>

#include <memory>

#include "engine/storage/Hash.h"

namespace Cipher {
namespace {
constexpr std::size_t nonceSize = 12, tagSize = 16;
enum class Way { Decrypt, Encrypt };

// One run of a cipher over a whole text.
class Run {
public:
    Run(const EVP_CIPHER* kind, Way way, std::string_view key, std::string_view start) {
        // OpenSSL gets bare pointers and reads as many bytes as the cipher needs, so both lengths
        // must be checked before it is called.
        isFine =
            key.size() == static_cast<std::size_t>(EVP_CIPHER_get_key_length(kind)) &&
            start.size() == static_cast<std::size_t>(EVP_CIPHER_get_iv_length(kind)) &&
            EVP_CipherInit_ex(context.get(), kind, nullptr, data(key), data(start), way == Way::Encrypt) == 1;
    }
    // Works once for each Run, as the final step ends the operation.
    std::optional<std::string> over(std::string_view text) {
        // Padding can add up to a block: in CBC mode 5 bytes become 16, and 16 become 32. The
        // result is cut to its true length below.
        std::string result(text.size() + EVP_MAX_BLOCK_LENGTH, '\0');
        auto* const target = reinterpret_cast<unsigned char*>(result.data());
        int body = 0, rest = 0;
        isFine =
            isFine &&
            EVP_CipherUpdate(context.get(), target, &body, data(text), static_cast<int>(text.size())) == 1 &&
            EVP_CipherFinal_ex(context.get(), target + body, &rest) == 1;
        if (!isFine) return std::nullopt;
        result.resize(static_cast<std::size_t>(body + rest));
        return result;
    }
    // There is a tag only after over() has finished an encryption.
    std::string tag() {
        std::string result(tagSize, '\0');
        EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_AEAD_GET_TAG, tagSize, result.data());
        return result;
    }
    // Must come before over(), whose final step compares the tag and fails if it differs; the
    // decrypted text is then dropped.
    void expectTag(std::string tag) {
        if (isFine) EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_AEAD_SET_TAG, tagSize, tag.data());
    }

private:
    static const unsigned char* data(std::string_view text) {
        return reinterpret_cast<const unsigned char*>(text.data());
    }
    std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context{EVP_CIPHER_CTX_new(),
                                                                       EVP_CIPHER_CTX_free};
    bool isFine = false;
};
}  // namespace

// The start is not part of the result, so the caller has to keep it for decrypt().
std::optional<std::string> encrypt(std::string_view text, std::string_view key, std::string_view start) {
    return Run(EVP_aes_128_cbc(), Way::Encrypt, key, start).over(text);
}

std::optional<std::string> decrypt(std::string_view bytes, std::string_view key, std::string_view start) {
    return Run(EVP_aes_128_cbc(), Way::Decrypt, key, start).over(bytes);
}

std::optional<std::string> seal(std::string_view text, std::string_view key) {
    const std::string nonce = Hash::randomBytes(nonceSize);  // never twice with one key
    Run run(EVP_aes_256_gcm(), Way::Encrypt, key, nonce);
    const std::optional<std::string> bytes = run.over(text);
    // A text of 5 bytes gives 12 + 16 + 5 = 33.
    return bytes ? std::optional(nonce + run.tag() + *bytes) : std::nullopt;
}

std::optional<std::string> unseal(std::string_view bytes, std::string_view key) {
    // Keeps the substr() calls below within the bytes. Exactly 28 are allowed: they are a sealed
    // empty text.
    if (bytes.size() < nonceSize + tagSize) return std::nullopt;
    Run run(EVP_aes_256_gcm(), Way::Decrypt, key, bytes.substr(0, nonceSize));
    run.expectTag(std::string(bytes.substr(nonceSize, tagSize)));
    return run.over(bytes.substr(nonceSize + tagSize));
}
}  // namespace Cipher
