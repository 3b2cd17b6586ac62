/*
 * Reads a story from disk into a flat list of steps, with loops and played files already written
 * out. SplitLines strips remarks and joins bar lines to their step; Reader then copies the plain
 * steps and carries out the lines that steer. Loops go from ReadBlock through RepeatBlock back
 * into ReadBlock and share the position next, so the outer block goes on behind the inner one's
 * end. A played file gets a Reader of its own, but its steps land in the same list.
 */
#include "game/devtools/stories/StoryFile.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Json.h"
#include "engine/platform/Files.h"
#include "game/devtools/stories/Sentence.h"
#include "game/devtools/stories/StoryFailure.h"

namespace {

[[noreturn]] void Fail(const StoryStepLine& line, const std::string& why) { throw StoryFailure(line.Place() + ": " + why); }

std::string Trim(std::string_view text) {
    size_t first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
    return first == std::string_view::npos ? "" : std::string(text.substr(first, last - first + 1));
}

std::string WithoutRemark(const std::string& line) {
    bool isQuoted = false;
    for (size_t i = 0; i < line.size(); ++i) {
        if (line[i] == '"' && (i == 0 || line[i - 1] != '\\')) isQuoted = !isQuoted;
        // Only a '#' at the start of the line or between two spaces begins a remark, so "event
        // FINISH#2" stays whole.
        if (line[i] == '#' && !isQuoted && (i == 0 || (line[i - 1] == ' ' && line.substr(i, 2) == "# "))) return line.substr(0, i);
    }
    return line;
}

// Lines with a bar in front belong to the step above them: together they are one text.
std::vector<StoryStepLine> SplitLines(const std::string& file, std::string_view text) {
    std::vector<StoryStepLine> lines;
    std::string below;
    auto closeText = [&] {
        if (below.empty()) return;
        lines.back().text += " ";
        AppendJsonText(lines.back().text, std::string_view(below).substr(1));
        below.clear();
    };
    for (int number = 1; !text.empty(); ++number) {
        size_t end = std::min(text.find('\n'), text.size());
        std::string line = Trim(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
        // Comes before remarks are removed, so a '#' in such a text stays. Blank lines and remarks
        // between bar lines do not end the text, since closeText runs only before a new step and
        // after the last line.
        if (line.starts_with('|') && !lines.empty()) {
            below += "\n" + line.substr(std::min<size_t>(line.starts_with("| ") ? 2 : 1, line.size()));
            continue;
        }
        line = Trim(WithoutRemark(line));
        if (line.empty()) continue;
        closeText();
        lines.push_back({file, number, line});
    }
    closeText();
    return lines;
}

class Reader {
 public:
    explicit Reader(const std::string& file, int depth = 0) : depth(depth) {
        auto read = Files::Read(file);
        if (!read) throw StoryFailure(file + ": there is no such story");
        // Stops a story that plays itself, directly or through others; 20 files deep is still
        // allowed.
        if (depth > 20) throw StoryFailure(file + ": begins with itself");
        lines = SplitLines(file, read.bytes);
        folder = std::filesystem::path(file).parent_path();
    }

    void ReadAll(std::vector<StoryStepLine>& steps) {
        ReadBlock(steps, nullptr);
    }

 private:
    void ReadBlock(std::vector<StoryStepLine>& steps, const StoryStepLine* opened) {
        static const SentencePattern kRepeat("repeat {count} times"), kForEach("for each {name} in {values}"),
            kEnd("end [repeat|for each]"), kFirst("first play {file}");
        while (next < lines.size()) {
            const StoryStepLine& line = lines[next++];
            // Each form of end closes the innermost open block, whichever kind opened it.
            if (kEnd.Match(line.text)) {
                if (!opened) Fail(line, "there is nothing to end here");
                return;
            }
            if (auto repeat = kRepeat.Match(line.text)) {
                auto count = AsNumber(repeat->words["count"]);
                if (!count || *count < 0) Fail(line, "how often?");
                // "repeat 3 times" becomes three empty values without a name, so the block is
                // copied three times unchanged.
                RepeatBlock(steps, line, "", std::vector<std::string>(static_cast<size_t>(*count)));
            } else if (auto each = kForEach.Match(line.text)) {
                // The values keep their quotes until SplitValues has parted them; unquoting "a b",
                // "c" as a whole would take off only the first and the last quote.
                RepeatBlock(steps, line, "{" + each->words["name"] + "}", SplitValues(each->words.AsWritten("values")));
            } else if (auto first = kFirst.Match(line.text)) {
                Reader(folder / first->words["file"], depth + 1).ReadAll(steps);
            } else {
                steps.push_back(line);
            }
        }
        if (opened) Fail(*opened, "there is no 'end' to this");
    }

    void RepeatBlock(std::vector<StoryStepLine>& steps, const StoryStepLine& opened, const std::string& name,
                     const std::vector<std::string>& values) {
        std::vector<StoryStepLine> block;
        ReadBlock(block, &opened);
        for (const std::string& value : values)
            for (StoryStepLine step : block) {
                // Inner loops and played files are written out by now, so the name is replaced in
                // their steps as well. Going on behind the inserted value keeps a value that
                // contains the name from being replaced again. The empty name of a repeat must not
                // be searched for: it would be found without end.
                for (size_t at = 0; !name.empty() && (at = step.text.find(name, at)) != std::string::npos; at += value.size())
                    step.text.replace(at, name.size(), value);
                steps.push_back(std::move(step));
            }
    }

    static std::vector<std::string> SplitValues(const std::string& text) {
        std::vector<std::string> values;
        // With <= an empty text still gives one empty value; "a,,b" gives three, the middle one
        // empty.
        for (size_t at = 0; at <= text.size();) {
            size_t end = std::min(text.find(',', at), text.size());
            values.push_back(Unquote(Trim(std::string_view(text).substr(at, end - at))));
            at = end + 1;
        }
        return values;
    }

    std::vector<StoryStepLine> lines;
    std::filesystem::path folder;
    size_t next = 0;
    int depth;
};

}   // namespace

std::vector<StoryStepLine> ReadStory(const std::string& file) {
    std::vector<StoryStepLine> steps;
    Reader(file).ReadAll(steps);
    return steps;
}
