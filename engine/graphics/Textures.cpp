#include "engine/graphics/Textures.h"

#include <algorithm>
#include <utility>

#include "engine/graphics/PixelLoad.h"

// So much goes to the device within one frame: a phone copies it in a few milliseconds.
static constexpr size_t kBytesEachFrame = 4 << 20;
// And so much leaves it, in a millisecond or two.
static constexpr size_t kBytesGoneEachFrame = 16 << 20;
// Who comes back to a screen after a moment finds it as it was, unless that takes more memory than the second number, or
// all pictures together take more than the first. What was seen last is there in any case.
static constexpr size_t kBytes = 76 << 20, kUnseenBytes = 32 << 20, kLastSeenBytes = 8 << 20;

Textures::~Textures() {
    for (Ref<Texture>& texture : fromBundles)
        if (texture) texture->load.reset();
    unpacker.Post([this] { if (maker) maker->Leave(); });
}

DeviceTexture* Textures::Find(Texture& texture) {
    Begin(texture);
    return texture.load && !waits ? nullptr : texture.On(device);
}

void Textures::Prepare(Texture& texture) { ahead.push_back(&texture); }

void Textures::Begin(Texture& texture) {
    texture.lastSeen = frame;
    if (!texture.stored || texture.load || device.Owns(texture.onDevice.get())) return;
    texture.load = std::make_shared<PixelLoad>(texture.stored, texture.layout);
    if (std::find(fromBundles.begin(), fromBundles.end(), &texture) == fromBundles.end()) fromBundles.push_back(&texture);
    if (waits) return;
    wanted.push_back(&texture);
    UnpackWanted(OthersLeave::Perhaps);
}

// Who jumps to the other end of the park leaves many pictures behind: they go first, or for a moment all would be there.
void Textures::UnpackWanted(OthersLeave others) {
    std::erase_if(wanted, [](auto& texture) { return !texture || !texture->load; });
    size_t bytes = 0;   // there or on their way
    for (auto& texture : fromBundles) bytes += texture ? texture->layout.BytesOnDevice() : 0;
    for (auto& texture : wanted) bytes -= texture->layout.BytesOnDevice();
    auto next = wanted.begin();
    for (; next != wanted.end(); ++next) {
        bytes += (*next)->layout.BytesOnDevice();
        if (bytes > kBytes && others == OthersLeave::Perhaps) break;
        Unpack((*next)->load);
    }
    wanted.erase(wanted.begin(), next);
}

void Textures::Unpack(std::shared_ptr<PixelLoad> next) {
    if (!maker) maker = TextureMaker::For(device);
    unpacker.Post([this, load = std::move(next), maker = maker.get()]() mutable {
        if (load.use_count() > 1) load->Unpack(maker);   // else nobody wants it any more
        std::lock_guard guard(lock);
        unpacked.push_back(std::move(load));
    });
}

bool Textures::AreReady() const {
    return std::none_of(fromBundles.begin(), fromBundles.end(), [](auto& texture) { return texture && texture->load; });
}

void Textures::EachFrame() {
    ++frame;
    {
        std::lock_guard guard(lock);
        unpacked.clear();
    }
    std::erase_if(fromBundles, [&](auto& texture) { return !texture || !(texture->load || device.Owns(texture->onDevice.get())); });
    size_t left = kBytesEachFrame;
    for (Ref<Texture>& texture : fromBundles) {
        if (left == 0 || !texture->load || !texture->load->IsUnpacked()) continue;
        left -= std::min(left, texture->Copy(device, left));
        texture->lastSeen = frame;   // however long it took: it came to be seen
    }
    if (!ahead.empty() && AreReady()) {
        if (Texture* next = ahead.front()) Begin(*next);
        ahead.erase(ahead.begin());
    }
    UnpackWanted(LetGo());
}

// Those that were seen last stay.
Textures::OthersLeave Textures::LetGo() {
    std::sort(fromBundles.begin(), fromBundles.end(), [](auto& a, auto& b) { return a->lastSeen > b->lastSeen; });
    auto isInUse = [&](const Texture& texture) { return texture.load || texture.lastSeen >= frame - 1; };
    size_t inUse = 0, unseen = 0, gone = 0;
    for (Ref<Texture>& texture : fromBundles)
        if (isInUse(*texture)) inUse += texture->layout.BytesOnDevice();
    const size_t room = std::clamp(kBytes - std::min(inUse, kBytes), kLastSeenBytes, kUnseenBytes);
    for (Ref<Texture>& texture : fromBundles) {
        if (isInUse(*texture)) continue;
        unseen += texture->layout.BytesOnDevice();
        if (unseen <= room) continue;
        if (gone >= kBytesGoneEachFrame) return OthersLeave::Perhaps;
        gone += texture->layout.BytesOnDevice();
        texture->onDevice.reset();
    }
    return OthersLeave::No;
}
