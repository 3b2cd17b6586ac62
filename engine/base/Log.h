#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <utility>

// The one log of the program. Any thread may write; listeners are told in the writing thread.
namespace Log {

enum class Kind { Error = 0, Assert = 1, Warning = 2, Info = 3, Exception = 4 };

struct Message {
    Kind kind;
    std::string text;
    std::string place;   // where an error came from: type, operation, object; empty when the text says it all
};

using Listener = std::function<void(const Message&)>;

void Write(Kind kind, std::string text, std::string place = {});
int AddListener(Listener listener);   // returns the number to remove it by
void RemoveListener(int id);
void Print(bool toConsole);           // on by default; tests that expect errors switch it off

inline void Info(std::string text) { Write(Kind::Info, std::move(text)); }
inline void Warning(std::string text) { Write(Kind::Warning, std::move(text)); }
inline void Error(std::string text) { Write(Kind::Error, std::move(text)); }

template <class First, class... Rest>
void Info(fmt::format_string<First, Rest...> format, First&& first, Rest&&... rest) {
    Write(Kind::Info, fmt::format(format, std::forward<First>(first), std::forward<Rest>(rest)...));
}
template <class First, class... Rest>
void Warning(fmt::format_string<First, Rest...> format, First&& first, Rest&&... rest) {
    Write(Kind::Warning, fmt::format(format, std::forward<First>(first), std::forward<Rest>(rest)...));
}
template <class First, class... Rest>
void Error(fmt::format_string<First, Rest...> format, First&& first, Rest&&... rest) {
    Write(Kind::Error, fmt::format(format, std::forward<First>(first), std::forward<Rest>(rest)...));
}

}   // namespace Log
