#pragma once

// Whoever shows something that depends on the language. Components below the window registry are told of a switch.
struct ILocalize {
    virtual ~ILocalize() = default;
    virtual void OnLanguageSwitch() = 0;
};
