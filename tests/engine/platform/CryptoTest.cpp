/*
 * Compares digests, encryption, base64 and new ids with values known beforehand or with their own
 * way back. Broken input has to yield nothing rather than a wrong result.
 */
#include "engine/platform/Crypto.h"

#include <doctest/doctest.h>

using namespace Crypto;

TEST_CASE("digests are those that everybody else gets") {
    // The usual test inputs of these digests, so the values can be checked against any other
    // implementation.
    CHECK(ToHex(Sha1("abc")) == "a9993e364706816aba3e25717850c26c9cd0d89d");
    CHECK(ToHex(Sha256("abc")) == "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    CHECK(ToHex(Md5("abc")) == "900150983cd24fb0d6963f7d28e17f72");
    CHECK(Crc32("123456789") == 0xCBF43926);
}

TEST_CASE("what is enciphered comes back, and damage is noticed") {
    // The published example of the cipher.
    std::string key, vector;
    for (int i = 0; i < 16; ++i) vector += static_cast<char>(i);
    key = *FromBase64("YD3rEBXKcb4rc67whX13gR81LAc7YQjXLZgQowkU3/Q=");
    std::string plain = *FromBase64("a8G+4i5An5bpPX4Rc5MXKg==");
    // Only the first block of 16 bytes is compared, since a block of padding follows it.
    CHECK(ToHex(Encipher(plain, key, vector)).substr(0, 32) == "f58c4c04d6e5f1ba779eabfb5f7bfbd6");

    for (size_t length : {0, 1, 15, 16, 131071}) {
        CAPTURE(length);
        std::string text(length, 'x');
        std::string enciphered = Encipher(text, key, vector);
        // Padding adds at least one byte: 15 bytes become 16, but 16 become 32 and even an empty
        // text becomes 16.
        CHECK(enciphered.size() == 16 * (length / 16 + 1));
        CHECK(Decipher(enciphered, key, vector) == text);
        // One byte less leaves no whole number of blocks.
        CHECK_FALSE(Decipher(enciphered.substr(1), key, vector));
    }
    CHECK_FALSE(Decipher("", key, vector));
}

TEST_CASE("base64 both ways") {
    struct Row {
        std::string bytes, text;
    };
    // Covers one, two and no missing bytes in the last group of three, and the two characters that
    // aren't letters or digits.
    for (auto& row : {Row{"", ""}, Row{"f", "Zg=="}, Row{"fo", "Zm8="}, Row{"foo", "Zm9v"}, Row{"foob", "Zm9vYg=="},
                      Row{"\xfb\xff\xfe", "+//+"}}) {
        CAPTURE(row.text);
        CHECK(ToBase64(row.bytes) == row.text);
        CHECK(FromBase64(row.text) == row.bytes);
    }
    CHECK(FromBase64("Zm9v\r\nYg==\n") == "foob");
    // Missing, surplus or misplaced padding, data after the padding and a foreign character are
    // all refused; only line breaks, as above, are passed over.
    for (const char* broken : {"Zg", "Zg=", "Z", "Z===", "Zg==Zg==", "Zm9v!", "Zm9v====", "Zm=v"}) {
        CAPTURE(broken);
        CHECK_FALSE(FromBase64(broken));
    }
}

TEST_CASE("every new id is another one") {
    std::string id = NewId();
    CHECK(id.size() == 36);
    CHECK(id.find_first_not_of("0123456789abcdef-") == std::string::npos);
    CHECK((id[8] == '-' && id[13] == '-' && id[18] == '-' && id[23] == '-'));
    CHECK(id != NewId());
}
