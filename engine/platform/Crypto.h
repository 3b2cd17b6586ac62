#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// All of it takes and gives plain bytes; only base64 and hexadecimal texts are texts.
namespace Crypto {

std::string Sha1(std::string_view bytes);     // 20 bytes
std::string Sha256(std::string_view bytes);   // 32 bytes
std::string Md5(std::string_view bytes);      // 16 bytes
uint32_t Crc32(std::string_view bytes);

// AES-256 in CBC mode with PKCS#7 padding: a key of 32 bytes, a first vector of 16. Deciphering gives nothing when the
// padding shows that the key is wrong or the bytes are damaged.
std::string Encipher(std::string_view plain, std::string_view key, std::string_view vector);
std::optional<std::string> Decipher(std::string_view enciphered, std::string_view key, std::string_view vector);

std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);   // white space is passed over
std::string ToHex(std::string_view bytes);                      // lower case

std::string NewId();   // 32 random hexadecimal digits in groups of 8-4-4-4-12

}   // namespace Crypto
