/*
 * BundleWriter gathers files into blocks and Pack turns them into one compressed byte string;
 * PackedSource opens such a file, reads its index at once and unpacks blocks on demand. Both sides
 * must agree on the order of the numbers and texts in the index, as nothing in it names its
 * fields. Sizes that come from the file are checked before memory is asked for or a block is used.
 * Errors travel as exceptions inside and become a text or an empty result in OpenBundle and
 * RecipeOfBundle.
 */
#include "engine/assets/Bundle.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zstd.h>

#include <cstdint>
#include <cstring>
#include <mutex>
#include <stdexcept>
#include <utility>

namespace {

constexpr std::string_view kMark = "BUNDLE1\n";
constexpr size_t kRecipeSize = 32;
// 8 bytes of mark, 32 of recipe and two numbers of 4 make 48, so the packed index begins at byte
// 48.
constexpr size_t kHeaderSize = kMark.size() + kRecipeSize + 2 * sizeof(uint32_t);
constexpr size_t kSharedBlockSize = 128 << 10;
constexpr size_t kLargestBlock = 512 << 20;   // a damaged size must not ask for all memory
constexpr int kCompression = 9;

// Only the two sizes are stored in the file; ReadIndex gets the offset by adding up the packed
// sizes of the blocks before.
struct Block {
    uint64_t offset;
    uint32_t packed, size;
};

// --- writing

void AppendNumber(std::string& out, size_t number) {
    // Each number takes four bytes in the machine's own byte order, which IndexReader::Number
    // copies back. A larger one throws, as cutting it short would give an index that points
    // elsewhere.
    if (number > UINT32_MAX) throw std::length_error("too large for a bundle");
    auto small = static_cast<uint32_t>(number);
    out.append(reinterpret_cast<const char*>(&small), sizeof small);
}
void AppendText(std::string& out, const std::string& text) {
    AppendNumber(out, text.size());
    out += text;
}

std::string Compress(std::string_view bytes) {
    std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> context(ZSTD_createCCtx(), ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_compressionLevel, kCompression);
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_checksumFlag, 1);
    // The bound covers the worst case, in which the packed bytes outgrow the input; the string is
    // cut to the real size afterwards.
    std::string packed(ZSTD_compressBound(bytes.size()), '\0');
    size_t size = ZSTD_compress2(context.get(), packed.data(), packed.size(), bytes.data(), bytes.size());
    if (ZSTD_isError(size)) throw std::runtime_error(ZSTD_getErrorName(size));
    packed.resize(size);
    return packed;
}

// --- reading

// Asked before there is memory for it: a few bytes can claim any size, but not hold it. No four of them say more than
// one of the compression's own blocks.
void CheckSize(std::string_view packed, size_t size) {
    // With 100 packed bytes the most that is accepted is 100 / 4 + 1 = 26 times 128 KiB, or 3.25
    // MiB. A frame that is broken or doesn't state its size yields a huge special value, which
    // differs from every size the index may give.
    if (ZSTD_getFrameContentSize(packed.data(), packed.size()) != size || size > (packed.size() / 4 + 1) * ZSTD_BLOCKSIZE_MAX)
        throw std::runtime_error("a block has another size than the index says");
}

// The caller provides at least `size` bytes of room. The checksum written by Compress is verified
// here, so damaged content ends in an exception.
void Decompress(std::string_view packed, void* bytes, size_t size) {
    CheckSize(packed, size);
    size_t got = ZSTD_decompress(bytes, size, packed.data(), packed.size());
    if (ZSTD_isError(got)) throw std::runtime_error(ZSTD_getErrorName(got));
}
std::string Decompress(std::string_view packed, size_t size) {
    // The overload below checks again, but by then the string would already have been allocated.
    CheckSize(packed, size);
    std::string bytes(size, '\0');
    Decompress(packed, bytes.data(), size);
    return bytes;
}

// The numbers and texts of an index, which may be damaged.
struct IndexReader {
    // A view of what is still unread. The string behind it must outlive the reader and the views
    // that Take returns.
    std::string_view rest;
    std::string_view Take(size_t size) {
        if (size > rest.size()) throw std::runtime_error("the index is cut off");
        std::string_view taken = rest.substr(0, size);
        rest.remove_prefix(size);
        return taken;
    }
    uint32_t Number() {
        uint32_t number;
        // A number can follow a text of any length and so lie at an unaligned address; copying it
        // avoids reading through a misaligned pointer.
        std::memcpy(&number, Take(sizeof number).data(), sizeof number);
        return number;
    }
    std::string Text() { return std::string(Take(Number())); }
};

class OpenFile {
 public:
    explicit OpenFile(const std::filesystem::path& path) : file(::open(path.c_str(), O_RDONLY | O_CLOEXEC)) {
        // A constructor that throws has no destructor run, so close is not called with an invalid
        // descriptor.
        if (file < 0) throw std::runtime_error(std::strerror(errno));
    }
    ~OpenFile() { ::close(file); }
    OpenFile(const OpenFile&) = delete;

    uint64_t Size() const {
        struct stat facts;
        return ::fstat(file, &facts) == 0 ? static_cast<uint64_t>(facts.st_size) : 0;
    }
    std::string Read(uint64_t offset, size_t size) const {
        std::string bytes(size, '\0');
        for (size_t done = 0; done < size;) {
            // pread takes its own offset and leaves the file position alone, so threads can share
            // the descriptor. It may return fewer bytes than asked for, hence the loop; zero means
            // that the file ended too early.
            ssize_t got = ::pread(file, &bytes[done], size - done, static_cast<off_t>(offset + done));
            if (got < 0 && errno == EINTR) continue;
            if (got < 0) throw std::runtime_error(std::strerror(errno));
            if (got == 0) throw std::runtime_error("the file is cut off");
            done += static_cast<size_t>(got);
        }
        return bytes;
    }

 private:
    int file;
};

class PackedSource : public ContentSource {
 public:
    explicit PackedSource(const std::filesystem::path& path) : name(path.filename().string()), file(path) {
        ReadIndex();
    }

    std::string Read(size_t index) const override {
        const Spot& spot = spots.at(index);
        return Naming(index, [&] {
            // A file that fills its block needs no cut and no cache, so several threads can unpack
            // such files at the same time.
            if (IsAlone(index)) return Unpack(blocks[spot.block]);
            std::lock_guard guard(lock);
            if (lastBlock != spot.block) {
                // The bytes are replaced before the number. If Unpack throws, both still describe
                // the block from before, and the next read isn't given the wrong content.
                lastBytes = Unpack(blocks[spot.block]);
                lastBlock = spot.block;
            }
            return lastBytes.substr(spot.offset, files[index].size);
        });
    }
    // `bytes` must have room for the file's size from the index. A file with a block of its own is
    // unpacked straight into it; one from a shared block goes through Read and a copy.
    void ReadInto(void* bytes, size_t index) const override {
        if (!IsAlone(index)) return ContentSource::ReadInto(bytes, index);
        Naming(index, [&] { Decompress(ReadPacked(blocks[spots[index].block]), bytes, files[index].size); });
    }

 private:
    // What goes wrong says in which file.
    template <class Work>
    std::invoke_result_t<Work> Naming(size_t index, Work&& work) const {
        try {
            return work();
        } catch (const std::exception& error) {
            throw std::runtime_error(fmt::format("{}, {}: {}", name, files[index].place, error.what()));
        }
    }

    struct Spot {
        uint32_t block, offset;
    };
    static constexpr uint32_t kNone = UINT32_MAX;

    // ReadIndex has made sure that offset and size stay within the block, so a file of the block's
    // full size must start at 0.
    bool IsAlone(size_t index) const { return files[index].size == blocks[spots[index].block].size; }
    std::string ReadPacked(const Block& block) const { return file.Read(block.offset, block.packed); }
    std::string Unpack(const Block& block) const { return Decompress(ReadPacked(block), block.size); }

    void ReadIndex() {
        const std::string header = file.Read(0, kHeaderSize);
        if (!header.starts_with(kMark)) throw std::runtime_error("this is no bundle");
        const uint64_t fileSize = file.Size();
        IndexReader sizes{std::string_view(header).substr(kMark.size() + kRecipeSize)};
        uint32_t packed = sizes.Number(), size = sizes.Number();
        // The packed size is held against the real file and the unpacked one against a fixed
        // limit, before either is used to allocate.
        if (packed > fileSize || size > kLargestBlock) throw std::runtime_error("the index is damaged");
        const std::string bytes = Decompress(file.Read(kHeaderSize, packed), size);

        IndexReader index{bytes};
        uint64_t offset = kHeaderSize + packed;
        for (uint32_t count = index.Number(); count > 0; --count) {
            // Braces evaluate their parts from left to right, so the packed size is read before
            // the unpacked one, as Pack writes them. Parentheses would not guarantee that.
            Block block{offset, index.Number(), index.Number()};
            offset += block.packed;
            // The offset has already moved past this block, so the test covers its last byte.
            if (offset > fileSize || block.size > kLargestBlock) throw std::runtime_error("the file is cut off");
            blocks.push_back(block);
        }
        for (uint32_t count = index.Number(); count > 0; --count) {
            Spot spot{index.Number(), index.Number()};
            uint32_t length = index.Number();
            // The sum is made in 64 bits: in 32, an offset of 4294967295 and a length of 1 would
            // wrap to 0 and pass.
            if (spot.block >= blocks.size() || uint64_t{spot.offset} + length > blocks[spot.block].size)
                throw std::runtime_error("the index is damaged");
            std::string path = index.Text(), ending = index.Text(), place = index.Text();
            spots.push_back(spot);
            files.push_back({std::move(path), std::move(ending), std::move(place), length});
        }
    }

    std::string name;
    OpenFile file;
    std::vector<Block> blocks;
    std::vector<Spot> spots;

    // Small files are read one after the other: the block they share is unpacked once.
    mutable std::mutex lock;
    mutable std::string lastBytes;
    mutable uint32_t lastBlock = kNone;
};

}   // namespace

OpenedBundle OpenBundle(const std::filesystem::path& file) {
    try {
        return {std::make_unique<PackedSource>(file), {}};
    } catch (const std::exception& error) {
        return {nullptr, fmt::format("{}: {}", file.string(), error.what())};
    }
}

// Reads the header only, so it is cheap and says nothing about whether the index or the blocks are
// intact. A missing file, a short one and one with another mark all give an empty string.
std::string RecipeOfBundle(const std::filesystem::path& file) {
    try {
        std::string header = OpenFile(file).Read(0, kHeaderSize);
        if (header.starts_with(kMark)) return header.substr(kMark.size(), kRecipeSize);
    } catch (const std::exception&) {   // there is none
    }
    return {};
}

void BundleWriter::Add(std::string path, std::string ending, std::string place, std::string_view bytes) {
    bool isLarge = bytes.size() > kSharedBlockSize;
    // Files of 100 and 20 KiB share a block; 10 KiB more would make 130, over the 128 allowed, and
    // open the next. A file of 200 KiB gets its own block, and whatever follows finds that one too
    // full.
    if (blocks.empty() || isLarge || blocks.back().size() + bytes.size() > kSharedBlockSize) blocks.emplace_back();
    // The entry is made before the bytes are appended, as the block's size up to now is the file's
    // offset in it.
    entries.push_back({{std::move(path), std::move(ending), std::move(place), bytes.size()},
                       blocks.size() - 1,
                       blocks.back().size()});
    blocks.back() += bytes;
}

// Blocks are compressed first, because the index in front of them needs their packed sizes. The
// order of the numbers here is the one that ReadIndex expects.
std::string BundleWriter::Pack(std::string_view recipe) const {
    // The header has a fixed size, so a recipe of another length would shift everything behind it.
    if (recipe.size() != kRecipeSize) throw std::invalid_argument("a recipe has 32 bytes");
    std::string index, packedBlocks;
    AppendNumber(index, blocks.size());
    for (const std::string& block : blocks) {
        std::string packed = Compress(block);
        AppendNumber(index, packed.size());
        AppendNumber(index, block.size());
        packedBlocks += packed;
    }
    AppendNumber(index, entries.size());
    for (const Entry& entry : entries) {
        AppendNumber(index, entry.block);
        AppendNumber(index, entry.offset);
        AppendNumber(index, entry.file.size);
        for (const std::string& text : {entry.file.path, entry.file.ending, entry.file.place}) AppendText(index, text);
    }
    std::string packedIndex = Compress(index);
    std::string whole(kMark);
    whole += recipe;
    AppendNumber(whole, packedIndex.size());
    AppendNumber(whole, index.size());
    return whole + packedIndex + packedBlocks;
}
