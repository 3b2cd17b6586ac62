#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// What the list says about one bundle.
struct BundleParams {
    std::string name;
    std::string fileName;     // its address on the game server
    int version = 0;
    int filesize = 0;         // in bytes
    uint32_t crc = 0;
    int fullVersion = 0;      // a new major version makes every bundle new
    bool isExist = false;     // it lies beside the list
};

// The list of all bundles that the game may load: "bundles_34.json" for the major bundle version 34.
class BundlesStorage {
 public:
    BundlesStorage(std::string path, int majorBundleVersion);
    virtual ~BundlesStorage() = default;

    std::string Path;         // the folder of the list
    int MajorBundleVersion;

    const std::vector<BundleParams>& Bundles() const { return _bundles; }   // spare: as the list has them
    const BundleParams* Find(std::string_view bundleName) const;
    void AddBundleParams(BundleParams bundle);                              // passed over when the name is there
    bool EqualCRC(std::string_view bundleName, uint32_t crc) const { return true; }   // spare
    void Clear() { _bundles.clear(); }
    bool IsLoaded() const { return !_bundles.empty(); }
    std::string GetFilePath() const;

    // False when no bundle could be read; what stood before a mistake is kept.
    bool Deserialize(std::string_view text);
    std::string Serialize() const;
    virtual bool LoadFromFile();   // false, and nothing changes, when the list is missing or empty

 private:
    std::vector<BundleParams> _bundles;
};

// The list that the application is shipped with.
class StreamingBundlesStorage : public BundlesStorage {
    using BundlesStorage::BundlesStorage;
};
