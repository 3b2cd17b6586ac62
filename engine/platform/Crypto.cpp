#include "engine/platform/Crypto.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <array>
#include <cassert>
#include <memory>
#include <stdexcept>

static const unsigned char* Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
static unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

static std::string Digest(const EVP_MD* kind, std::string_view bytes) {
    std::string digest(static_cast<size_t>(EVP_MD_size(kind)), '\0');
    if (!EVP_Digest(bytes.data(), bytes.size(), Bytes(digest), nullptr, kind, nullptr))
        throw std::runtime_error("This system has no such digest");
    return digest;
}
std::string Crypto::Sha1(std::string_view bytes) { return Digest(EVP_sha1(), bytes); }
std::string Crypto::Sha256(std::string_view bytes) { return Digest(EVP_sha256(), bytes); }
std::string Crypto::Md5(std::string_view bytes) { return Digest(EVP_md5(), bytes); }

uint32_t Crypto::Crc32(std::string_view bytes) {
    static constexpr auto kTable = [] {
        std::array<uint32_t, 256> table{};
        for (uint32_t i = 0; i < 256; ++i) {
            uint32_t rest = i;
            for (int bit = 0; bit < 8; ++bit) rest = rest & 1 ? 0xEDB88320u ^ (rest >> 1) : rest >> 1;
            table[i] = rest;
        }
        return table;
    }();
    uint32_t sum = ~0u;
    for (char c : bytes) sum = kTable[(sum ^ static_cast<unsigned char>(c)) & 0xFF] ^ (sum >> 8);
    return ~sum;
}

// --- the cipher

enum class Way { Out = 0, In = 1 };

static std::optional<std::string> Cipher(Way way, std::string_view input, std::string_view key,
                                         std::string_view vector) {
    assert(key.size() == 32 && vector.size() == 16);
    std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    std::string output(input.size() + 16, '\0');
    int length = 0, rest = 0;
    bool good =
        EVP_CipherInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, Bytes(key), Bytes(vector), static_cast<int>(way)) &&
        EVP_CipherUpdate(cipher.get(), Bytes(output), &length, Bytes(input), static_cast<int>(input.size())) &&
        EVP_CipherFinal_ex(cipher.get(), Bytes(output) + length, &rest);
    if (!good) return std::nullopt;
    output.resize(static_cast<size_t>(length + rest));
    return output;
}

std::string Crypto::Encipher(std::string_view plain, std::string_view key, std::string_view vector) {
    return Cipher(Way::In, plain, key, vector).value();
}
std::optional<std::string> Crypto::Decipher(std::string_view enciphered, std::string_view key,
                                            std::string_view vector) {
    return Cipher(Way::Out, enciphered, key, vector);
}

// --- texts

static constexpr std::string_view kDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string Crypto::ToBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()));
    return text;
}

std::optional<std::string> Crypto::FromBase64(std::string_view text) {
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    uint32_t bits = 0;
    size_t digits = 0, padding = 0;
    for (char c : text) {
        if (c == ' ' || c == '\n' || c == '\r' || c == '\t') continue;
        if (c == '=') {
            ++padding;
            continue;
        }
        size_t digit = kDigits.find(c);
        if (digit == std::string_view::npos || padding) return std::nullopt;
        bits = bits << 6 | static_cast<uint32_t>(digit);
        size_t place = digits++ % 4;
        if (place) bytes += static_cast<char>(bits >> (3 - place) * 2);
    }
    if (padding > 2 || (digits + padding) % 4) return std::nullopt;
    return bytes;
}

std::string Crypto::ToHex(std::string_view bytes) {
    std::string text;
    for (char c : bytes) {
        text += "0123456789abcdef"[static_cast<unsigned char>(c) >> 4];
        text += "0123456789abcdef"[c & 15];
    }
    return text;
}

std::string Crypto::NewId() {
    std::string bytes(16, '\0');
    if (RAND_bytes(Bytes(bytes), 16) != 1) throw std::runtime_error("This system has no random bytes");
    std::string id = ToHex(bytes);
    for (size_t at : {20, 16, 12, 8}) id.insert(at, "-");
    return id;
}
