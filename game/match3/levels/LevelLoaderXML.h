#pragma once

#include <iosfwd>
#include <string>
#include <string_view>

#include "engine/base/Xml.h"

// Reads or writes one object as an XML file.
class LevelLoaderXML {
 public:
    explicit LevelLoaderXML(std::istream* stream);    // one of them must be there
    explicit LevelLoaderXML(std::string filename);

    template <class T>
    [[nodiscard]] bool Load(T& object) {   // false, and a line in the log, when there is no such file or it is something else
        std::string source, mistake;
        if (!ReadAll(source)) return false;
        bool isRead = Xml::Read(source, object, mistake);
        if (!isRead) Complain(mistake);
        return isRead;
    }
    // The file holds either all of the old text or all of the new one.
    template <class T>
    [[nodiscard]] static bool Save(const T& object, const std::string& fileName) {
        return WriteAll(fileName, Xml::Write(object));
    }

 private:
    bool ReadAll(std::string& source);
    void Complain(const std::string& mistake) const;
    static bool WriteAll(const std::string& fileName, std::string_view text);

    std::string _filename;
    std::istream* _inputStream = nullptr;
};
