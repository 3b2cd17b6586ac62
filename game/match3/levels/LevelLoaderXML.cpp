#include "game/match3/levels/LevelLoaderXML.h"

#include <istream>
#include <iterator>
#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/platform/Files.h"

LevelLoaderXML::LevelLoaderXML(std::istream* stream) : _inputStream(stream) {
    if (!stream) throw std::invalid_argument("stream");
}
LevelLoaderXML::LevelLoaderXML(std::string filename) : _filename(std::move(filename)) {
    if (_filename.empty()) throw std::invalid_argument("filename");
}

bool LevelLoaderXML::ReadAll(std::string& source) {
    if (_inputStream) {
        source.assign(std::istreambuf_iterator<char>(*_inputStream), {});
        return true;
    }
    Files::ReadResult read = Files::Read(_filename);
    if (read.state == Files::ReadResult::State::Missing) Complain("there is no such file");
    source = std::move(read.bytes);
    return read.state == Files::ReadResult::State::Read;
}

void LevelLoaderXML::Complain(const std::string& mistake) const { Log::Error("{}: {}", _inputStream ? "Level data" : _filename, mistake); }
bool LevelLoaderXML::WriteAll(const std::string& fileName, std::string_view text) { return Files::Write(fileName, text); }
