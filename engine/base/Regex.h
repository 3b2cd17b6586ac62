#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// A regular expression over UTF-8 texts. One that cannot be understood is told in the log and matches nothing.
class Regex {
 public:
    explicit Regex(std::string_view pattern);
    bool IsValid() const { return code != nullptr; }

    bool IsIn(std::string_view text) const;                                  // anywhere
    std::vector<std::string> Find(std::string_view text) const;              // the first match, then its groups; empty without one
    using Answer = std::function<std::string(const std::vector<std::string>& match)>;
    std::string Replace(std::string_view text, const Answer& answer) const;  // every match

 private:
    template <class Found>
    bool Search(std::string_view text, size_t from, Found&& found) const;
    std::shared_ptr<void> code;
};
