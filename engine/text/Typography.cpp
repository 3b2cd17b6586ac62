#include "engine/text/Typography.h"

void Typography::SetLanguage(std::string code) {
    if (code == language) return;
    language = std::move(code);
    ++changes;
}

void Typography::SetStyle(const std::string& name, std::string tags) {
    styles[name] = std::move(tags);
    ++changes;
}

const std::string* Typography::FindStyle(const std::string& name) const {
    auto found = styles.find(name);
    return found == styles.end() ? nullptr : &found->second;
}

void Typography::SetIcons(std::function<TextIcon(const std::string&)> measure) {
    measureIcon = std::move(measure);
    ++changes;
}
