/*
 * Holds a map from keys to whole numbers, floats or texts, and mirrors it in a file that grows by
 * one line per change. Loading replays those lines into the map; after that the map leads and the
 * file follows. A change goes into the map first, then Append adds its line, and Rewrite replaces
 * the file from the map where adding is not enough. isWhole tells whether the file has every
 * change, isSaved whether Rewrite has run since the last one. Append and Rewrite take no lock
 * themselves: their callers hold it, except while the constructor loads.
 */
#include "engine/platform/Preferences.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

// The file tells what happened, a line for each change: ["payId",5], ["volume",0.5,"float"], and ["payId"] when it was
// deleted. The last word about a key counts. Saving writes it anew with one line for each value.

static std::string LineFor(std::string_view key, const std::variant<int, float, std::string>& value) {
    // JSON has one kind of number, so a float gets a third element: 0.5 under "volume" becomes
    // ["volume",0.5,"float"]. Without it Read would take the value back as an int, and GetFloat
    // would no longer find it.
    std::string line = "[";
    AppendJsonText(line, key);
    line += ',';
    if (auto* whole = std::get_if<int>(&value)) line += std::to_string(*whole);
    if (auto* text = std::get_if<std::string>(&value)) AppendJsonText(line, *text);
    if (auto* real = std::get_if<float>(&value)) AppendJsonNumber(line, *real), line += ",\"float\"";
    return line += "]\n";
}

Preferences::Preferences(World& world) : Preferences(Files::Join(world.Part<Folders>().persistent, "preferences")) {}
Preferences::Preferences(std::string path) : path(std::move(path)) { Load(); }

void Preferences::Load() {
    auto text = Files::Read(path);
    size_t lines = 0, damaged = 0;
    for (std::string_view rest = text.bytes; !rest.empty(); ++lines) {
        // A last line without a line end gives npos: substr then takes all that is left, and the
        // rest becomes empty, which ends the loop.
        size_t end = rest.find('\n');
        if (!Read(rest.substr(0, end))) ++damaged;
        rest.remove_prefix(end == std::string_view::npos ? rest.size() : end + 1);
    }
    if (text.state == Files::ReadResult::State::Unreadable) {
        Log::Warning("{} could not be read; it is kept beside the new one", path);
        Files::Rename(path, path + ".damaged");
    }
    if (damaged) {   // copied, not renamed: the program may end before the new file stands there
        Log::Warning("{}: {} of {} lines could not be read; the old file is kept beside it", path, damaged, lines);
        // When the copy fails, the original stays as it is for now. isWhole is then false, which
        // sends the next Append to Rewrite instead of adding to a file with damaged lines.
        isWhole = Files::Write(path + ".damaged", text.bytes);
        if (!isWhole) return;   // with the next change
    }
    bool isCutOff = !text.bytes.empty() && text.bytes.back() != '\n';   // the next change would join the last one
    // Repeated changes and deletions leave dead lines behind. With 3 values, 6 lines may stay and
    // 7 are written anew; with none left, a single line is enough.
    if (damaged || isCutOff || lines > 2 * values.size()) Rewrite();
}

bool Preferences::Read(std::string_view line) {
    Json change = Json::Parse(line);
    const std::string& key = change[0].Text();
    if (!change.IsList() || !change[0].IsText()) return false;
    if (change.Size() == 1) values.erase(key);
    else if (change[1].IsText()) values[key] = change[1].Text();
    else if (!change[1].IsNumber()) return false;
    else if (change.Size() > 2) values[key] = change[1].AsFloat();
    else values[key] = change[1].AsInt();
    return true;
}

// --- values

template <class T>
T Preferences::Get(std::string_view key, T otherwise) const {
    std::lock_guard guard(lock);
    auto found = values.find(key);
    // The stored type must match exactly, nothing is converted: after SetInt("volume", 1),
    // GetFloat("volume", 0.5) gives 0.5. The pointer leads into the map, so the value is copied
    // out while the lock is held.
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}
int Preferences::GetInt(std::string_view key, int otherwise) const { return Get<int>(key, otherwise); }
float Preferences::GetFloat(std::string_view key, float otherwise) const { return Get<float>(key, otherwise); }
std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
    return Get<std::string>(key, std::string(otherwise));
}

void Preferences::Set(std::string_view key, Value value) {
    std::lock_guard guard(lock);
    auto found = values.find(key);
    // The comparison includes the type: an int 1 replaced by a float 1 is a change and is written.
    if (found != values.end() && found->second == value) return;
    // The line has to be made before the value is moved into the map.
    std::string line = LineFor(key, value);
    values.insert_or_assign(std::string(key), std::move(value));
    Append(line);
}
void Preferences::SetInt(std::string_view key, int value) { Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Set(key, value); }
void Preferences::SetText(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

bool Preferences::Has(std::string_view key) const {
    std::lock_guard guard(lock);
    return values.find(key) != values.end();
}
void Preferences::Delete(std::string_view key) {
    std::lock_guard guard(lock);
    auto found = values.find(key);
    if (found == values.end()) return;
    values.erase(found);
    std::string line = "[";
    AppendJsonText(line, key);
    Append(line += "]\n");
}
std::vector<std::string> Preferences::Keys() const {
    std::lock_guard guard(lock);
    std::vector<std::string> keys;
    // The map is ordered, so the keys come out sorted.
    for (auto& [key, value] : values) keys.push_back(key);
    return keys;
}

// --- the file

void Preferences::Append(const std::string& line) {
    // Adding a line never sets this back to true, even when the flush succeeds; a successful
    // Rewrite does, so Save still has work after an appended change.
    isSaved = false;
    // The file lacks an earlier change, and one more line would not bring that back; the whole map
    // does.
    if (!isWhole) return Rewrite();
    if (!file) file.emplace(path);
    file->Write(line);
    if (!file->Flush()) Rewrite();   // half a line may stand there now
}

void Preferences::Rewrite() {
    std::string text;
    for (auto& [key, value] : values) text += LineFor(key, value);
    file.reset();   // the next change opens the new file
    // A failure clears both flags, so the next Append or Save tries the whole file again.
    isSaved = isWhole = Files::Write(path, text);
}

bool Preferences::AreOnDisk() const {
    std::lock_guard guard(lock);
    // This is true as soon as changes are flushed to the file, even if Save has not run since.
    return isWhole;
}

void Preferences::Save() {
    std::lock_guard guard(lock);
    if (!isSaved) Rewrite();
}
