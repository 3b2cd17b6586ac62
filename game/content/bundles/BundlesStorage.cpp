/*
 * Keeps one vector of bundle records and turns it from and into a JSON list. Loading takes the
 * file's text, reads one record per member, derives its download address and full version, and
 * appends it unless the name is already there. A mistake in the text is logged and ends the
 * reading, so the vector may then hold just the members that came before it.
 */
#include "game/content/bundles/BundlesStorage.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "game/core/GeneralSettings.h"

BundlesStorage::BundlesStorage(std::string path, int majorBundleVersion)
    : Path(std::move(path)), MajorBundleVersion(majorBundleVersion) {}

// Walks the vector from its start. The result points into the vector, so adding a bundle or
// clearing the list can make it invalid.
const BundleParams* BundlesStorage::Find(std::string_view bundleName) const {
    auto found = std::find_if(_bundles.begin(), _bundles.end(), [&](auto& bundle) { return bundle.name == bundleName; });
    return found == _bundles.end() ? nullptr : &*found;
}

void BundlesStorage::AddBundleParams(BundleParams bundle) {
    if (Find(bundle.name)) return;
    DebugLog("添加:{}", bundle.name);
    _bundles.push_back(std::move(bundle));
}

std::string BundlesStorage::GetFilePath() const { return fmt::format("{}/bundles_{}.json", Path, MajorBundleVersion); }

// --- reading and writing

static uint32_t ReadCrc(const Json& json) {
    std::string text = json.AsText();
    uint32_t crc = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), crc);
    // The whole text must be a number that fits 32 bits: "4294967295" passes, "4294967296" is out
    // of range, and "12a" stops before the end of the text.
    if (error != std::errc() || end != text.data() + text.size() || text.empty())
        throw std::runtime_error(fmt::format("'{}' is no checksum", text));
    return crc;
}

// A bundle is written as its version alone, or as a record: {"v": 5, "fs": 1024, "crc": "4294967295", "isExist": "True"}.
static BundleParams ReadBundle(const Json& json) {
    BundleParams bundle;
    bundle.name = json.name;
    // Here 0 means that no version is known yet: a lone 5 returns at once with size and checksum
    // still 0, a record goes on to its fields, and a lone 0 is refused.
    bundle.version = json.IsObject() ? 0 : json.AsInt();
    if (bundle.version) return bundle;
    if (!json.IsObject()) throw std::runtime_error(fmt::format("'{}' has neither version nor record", json.name));
    bundle.version = json["v"].AsInt();
    bundle.filesize = json["fs"].AsInt();
    bundle.crc = ReadCrc(json["crc"]);
    bundle.isExist = json["isExist"].AsBool();
    return bundle;
}

bool BundlesStorage::Deserialize(std::string_view text) {
    Clear();
    try {
        std::string error;
        Json list = Json::Parse(text, &error);
        if (!error.empty()) throw std::runtime_error(error);
        if (!list["data"].IsObject()) throw std::runtime_error("there is no 'data'");
        GeneralSettings* settings = GeneralSettings::Find();
        std::string server = settings ? settings->GetBaseURL() : "";
        for (const Json& member : list["data"]) {
            BundleParams bundle = ReadBundle(member);
            bundle.fileName = fmt::format("{}v2-bundles/android/gv{}/v{}/{}.bundle", server, MajorBundleVersion, bundle.version, bundle.name);
            // Major version 34 and version 5 give 3400005, so a higher major version outweighs any
            // bundle version below 100000.
            bundle.fullVersion = bundle.version + MajorBundleVersion * 100000;
            AddBundleParams(std::move(bundle));
        }
    } catch (const std::exception& error) {
        Log::Error("Exception reading bundles json {}", error.what());
        return false;
    }
    return IsLoaded();
}

std::string BundlesStorage::Serialize() const {
    Json list = Json::Object();
    list.Set("status", "ok");
    Json& data = list.Set("data", Json::Object());
    for (const BundleParams& bundle : _bundles) {
        // Written as a record even if the bundle was read as a lone version. Address and full
        // version are left out because reading derives them again.
        Json& record = data.Set(bundle.name, Json::Object());
        record.Set("v", bundle.version);
        record.Set("fs", bundle.filesize);
        record.Set("crc", std::to_string(bundle.crc));
        record.Set("isExist", bundle.isExist ? "True" : "False");
    }
    return list.Write();
}

bool BundlesStorage::LoadFromFile() {
    Files::ReadResult file = Files::Read(GetFilePath());
    // An empty read must not reach Deserialize, which clears the list before it parses.
    return !file.bytes.empty() && Deserialize(file.bytes);
}
